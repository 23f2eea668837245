/*
 * Adapts the matrix scene of falling items to this game by overriding the base's hooks, which fall
 * into three groups: showing the wins of a state, feeding the Christmas tree, and framing the
 * round. The base decides when the hooks run, and the private helpers serve them. They share a set
 * of weakly held nodes and the count of rounds for the info. The tree is part of that shared state
 * and is optional, so code that reaches it has to cope with a scene that has none.
 */
#pragma once

#include "Classes/Games/DorivaVozud/DorivaVozudChristmasTreeLayer.h"
#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Play/FallingItems/MatrixWinsSceneLayer.h"

/// Christmas Tree: Santa's baubles: those that win fly into his sack. Where the server collects them over the rounds,
/// they light a Christmas tree, which pays when it is full.
class DorivaVozudSceneLayer : public MatrixWinsSceneLayer {
public:
    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    engine::Size getItemsCellSizeFromGameField(const engine::Sprite* field) const override;
    engine::Point getItemsStartPointFromGameField(const engine::Sprite* field, const engine::Size&) const override;
    // A constant: the direction depends neither on the round nor on the state of the field.
    int getFallingDirection() const override { return 1; }
    float getFontModifierForNumberOfDigits(unsigned digits) override;

    // ---- The wins of a state

    float showLineWin(WinningLine* line, int index, const WonItem& first) override;
    float showItemWin(const WonItem& won) override;
    const Suction* getWildCardSuction() const override;
    void willDrawIn(MatrixItemSprite* neighbour) override;
    float animateWildItem(MatrixItemSprite* item, int cell) override;
    float didAnimateWildItems(const Leftovers& found, float seconds) override;
    float animateBonusItem(const SpecialItem& bonus) override;
    float animateScatterItem(const SpecialItem& scatter) override;
    void showBonusCatchAnimation(float duration) override;
    void showScatterCatchAnimation(float duration) override;
    // Hands each size on as it is, so any distinction between the sizes is left to
    // createMegaWinPopup.
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override { return createMegaWinPopup(size); }
    bool announcesFourInARow() const override { return true; }

    // ---- The tree

    /// Null where nothing is collected.
    DorivaVozudChristmasTreeLayer* getChristmasTreeLayer() const { return christmasTreeLayer; }
    void handleCashBack() override;
    void handleCashBackSummary() override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    void shareCustomTickerCoupon(const engine::String* couponId, TickerEvent* ticker) override;

    // ---- The round

    void createGUI() override;
    void didStartNewRound() override;
    void didFinishStoppingRoundAnimation() override;
    void showBonusAnimation() override;
    void showScatterAnimation() override;
    void showFreeRoundsSummary() override;
    void setInfoLayerVisible(bool visible) override;

private:
    void createTree();
    // Returns the counts by value and, being const, leaves the layer's own members as they are.
    DorivaVozudChristmasTreeLayer::Counts countCollected() const;
    void finishRound();
    void alternateInfo();
    void showWinAnimation();
    // The item is const here: it can be read for the effect but not moved or changed.
    void showSnowflakeAnimation(const engine::Node* item);
    void showWinValueWithUpdateStep(float delay, WinningLine* line);
    void presentWithText(engine::Node* caught, engine::Action* frames, engine::Node* text, engine::CallSelector ended);

    // Each may be null.
    WeakPointer<DorivaVozudChristmasTreeLayer> christmasTreeLayer;
    // Like its neighbours, a weak pointer does not keep its node alive, so test it at each use and
    // not just once after the screen was built.
    WeakPointer<engine::Label> winLabelTemplate;
    WeakPointer<engine::Label> scatterRoundsLabel;
    WeakPointer<engine::Label> bonusLabel;
    WeakPointer<engine::Sprite> winLights;
    WeakPointer<engine::Sprite> snowflakeTemplate;
    WeakPointer<engine::Sprite> santaGlow;
    WeakPointer<engine::Sprite> santa;
    WeakPointer<engine::Node> info;
    WeakPointer<engine::Node> otherInfo;
    // Belongs to this layer, so a newly made scene starts again from 0.
    int roundsWithInfo = 0;  // that is shown now
};
