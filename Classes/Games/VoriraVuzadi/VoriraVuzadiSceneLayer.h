#pragma once

#include "Classes/Play/FallingItems/MatrixWinsSceneLayer.h"

/// Temple of Masks: the masks of a temple: those that win break, and their flames fly to the win field. Wild masks set
/// the others on fire.
class VoriraVuzadiSceneLayer : public MatrixWinsSceneLayer {
public:
    // ---- The field

    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    engine::Size getItemsCellSizeFromGameField(const engine::Sprite* field) const override;
    engine::Point getItemsStartPointFromGameField(const engine::Sprite* field, const engine::Size&) const override;
    int getFallingDirection() const override { return 1; }
    void startRandomizing() override {}
    void buildInitialMatrixState(bool random) override;
    float hideItems(float duration) override;
    void hideAllLines(bool animated) override;
    void onLinesCountChange() override;

    // ---- The wins of a state

    float showLineWin(WinningLine* line, int index, const WonItem& first) override;
    float showItemWin(const WonItem& won) override;
    float animateWildItem(MatrixItemSprite* item, int cell) override;
    float didAnimateWildItems(const Leftovers& found, float seconds) override;
    float animateBonusItem(const SpecialItem& bonus) override;
    float animateScatterItem(const SpecialItem& scatter) override;
    void showBonusCatchAnimation(float) override { MatrixWinsSceneLayer::showBonusCatchAnimation(0); }
    void showScatterCatchAnimation(float) override { MatrixWinsSceneLayer::showScatterCatchAnimation(0); }
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    bool announcesFourInARow() const override { return true; }

    // ---- The round

    void createGUI() override;
    void onExit() override;
    void didStartNewRound() override;
    void stopRoundAnimation() override;
    void didFailRound() override;
    void showBonusAnimation() override;
    void showScatterAnimation() override;
    void showFreeRoundsSummary() override;

private:
    void startWaitingAnimation(float = 0);
    /// Answers when it is there.
    float flyToCatchNode(MatrixItemSprite* item, engine::Action* first, float flight, const engine::Node* target,
                         engine::CallSelector caught);
    void catchBonus() { showBonusCatchAnimation(0); }
    void catchScatter() { showScatterCatchAnimation(0); }
    void runGlowAnimationAction(float delay, float duration);
    /// Both places are on the screen.
    void runFlameAction(engine::Point from, engine::Point to, float duration, float delay);
    void showWinValueWithUpdateStep(float delay, WinningLine* line);

    // Each may be null.
    WeakPointer<engine::Label> winLabelTemplate;
    WeakPointer<engine::Label> scatterRoundsLabel;
    WeakPointer<engine::Sprite> linesOverlay;
    WeakPointer<engine::Sprite> waitingSprite;
    WeakPointer<engine::Sprite> glowSprite;
    WeakPointer<engine::Sprite> bonusBanner;
    WeakPointer<engine::Sprite> bonusSpinner;
    WeakPointer<engine::Sprite> scatterBall;
    WeakPointer<engine::Sprite> flameTemplate;
    WeakPointer<engine::Sprite> powder;
    float glowScale = 0;
    // On the screen: who burns, and whom he sets on fire.
    std::vector<engine::Point> wildPlaces;
    std::vector<engine::Point> otherPlaces;
};
