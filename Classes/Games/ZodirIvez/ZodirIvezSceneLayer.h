/*
 * Fills in the steps that the base class leaves to a game with falling items: the shape of the
 * field, the animations of a state's wins, and the course of a round. The overrides that answer a
 * float give the time at which their animation ends. An item that flies away reports through
 * catchBonus or catchScatter, and a banner through the callback given to showBanner.
 */
#pragma once

#include "Classes/Play/FallingItems/MatrixWinsSceneLayer.h"

/// Candy Pop: a field of sweets without corners. Those that win burst, one colour after the other.
class ZodirIvezSceneLayer : public MatrixWinsSceneLayer {
public:
    using MatrixWinsSceneLayer::init;
    bool init(GameController* controller) override;

    // ---- The field

    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    engine::Size getItemsCellSizeFromGameField(const engine::Sprite* field) const override;
    // The cells begin at the field's own origin, as they divide up its whole size.
    engine::Point getItemsStartPointFromGameField(const engine::Sprite*, const engine::Size&) const override {
        return {0, 0};
    }
    int getFallingDirection() const override { return 1; }
    bool isItemInMatrixAtIndexVisible(int cell) const override;
    engine::String* getItemsFallingSoundName() const override { return nullptr; }

    // ---- The wins of a state

    void animateWinningLines() override;
    std::span<const PayRuleColor> getPayRuleColors() const override;
    // Takes its start from the line's first item, so that the value keeps step with the burst in
    // showItemWin.
    float showLineWin(WinningLine* line, int index, const WonItem& first) override;
    float showItemWin(const WonItem& won) override;
    float didShowLineWins(float seconds) override;
    float animateWildItem(MatrixItemSprite* item, int cell) override;
    float didAnimateWildItems(const Leftovers& found, float seconds) override;
    float animateBonusItem(const SpecialItem& bonus) override;
    float animateScatterItem(const SpecialItem& scatter) override;
    // The given time is dropped. The item has already finished its flight when catchBonus calls
    // this, so there is nothing left to wait for.
    void showBonusCatchAnimation(float) override { MatrixWinsSceneLayer::showBonusCatchAnimation(0); }
    void showScatterCatchAnimation(float) override { MatrixWinsSceneLayer::showScatterCatchAnimation(0); }
    bool announcesFourInARow() const override { return true; }

    // ---- The round

    void createGUI() override;
    void onExit() override;
    void didStartNewRound() override;
    void showBonusAnimation() override;
    void showScatterAnimation() override;
    void showFreeRoundsSummary() override;

private:
    template <class T>
    T* findTransparent(int tag) const;
    // Shared by the bursts and the values of the lines; a change here moves both.
    float getWonItemDelay(const WonItem& won) const;
    void showWinValueWithUpdateStep(float delay, float duration, WinningLine* line);
    /// After its animation. Answers when it is caught.
    float flyToCatchPoint(MatrixItemSprite* item, engine::Action* first, const engine::Node* target,
                          engine::CallSelector caught);
    // A CallSelector takes no arguments, so this and catchScatter wrap the methods that want a
    // time. They run just before the item removes itself.
    void catchBonus() { showBonusCatchAnimation(0); }
    void catchScatter() { showScatterCatchAnimation(0); }
    /// After the animation of what was caught, which stays a little longer.
    void showBanner(engine::Action* animation, engine::Node* caught, float staying, engine::Node* banner,
                    engine::CallSelector ended);

    // Each may be null.
    WeakPointer<engine::Label> winLabel;
    // This and winLabel are patterns: addWinValueLabel makes the labels for a line after them, and
    // those are removed when the value has been shown.
    WeakPointer<engine::Label> winLabelOutline;
    // Gets its text and its scale from the motivation label each time one is shown.
    WeakPointer<engine::Label> motivationShadow;
    WeakPointer<engine::Sprite> bonusBanner;
    WeakPointer<engine::Sprite> scatterBanner;
    WeakPointer<engine::Sprite> flash;
};
