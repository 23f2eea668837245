#pragma once

#include "Classes/Play/Bonus/MultipliedGroupSelectionBonusSceneLayer.h"
#include "Classes/Play/Bonus/SlidingFinger.h"
#include "Classes/Utils/Sound/SoundID.h"

/// A diver swims along chests to a sunken ship. The player touches scrolls; each tells how many chests the diver goes
/// on, or that the game is over. The chest where he is then is the win.
///
/// The first step has what is in the chests, the others have the scrolls.
class RuzeruZuzaBonusSceneLayer : public MultipliedGroupSelectionBonusSceneLayer, public SlidingFingerItems {
public:
    // ---- Pages

    void inflatePagesToLayers() override;
    void onPrepareUIComplete() override;
    /// The water leaves first.
    void showWelcomePage() override {}
    void onCongratulationScreenShown() override;
    void onExitButtonClicked() override;

    // ---- Steps

    /// The last one that was played, else the first.
    void initCurrentBonusStep() override;
    bool shouldRecoverState() const override { return getStepIndex(getBonusStep()) > 0; }
    void onStateRecovered() override;
    void onGameplayStarted() override { goOn(); }
    void onNewStepStarted() override;
    bool shouldStartNewRound() override { return false; }
    void sendSettleBonus() override;
    double calculateWinSum() const override { return BaseGameBonusSceneLayer::calculateWinSum(); }

    // ---- Scrolls

    engine::Node* findItem(const engine::Touch* touch) const override;
    void highlightItem(engine::Node* scroll, bool isTouched) override;
    void pickItem(engine::Node* scroll) override;
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void ccTouchCancelled(engine::Touch* touch) override;

#define SEA_NODE(Type, Name) BONUS_NODE(engine::Type, Name, GameplayLayer, "GameplayPage", #Name "_TagPath")
    SEA_NODE(Label, TotalWinLabel)
    SEA_NODE(Node, ChestsContainerNode)
    SEA_NODE(Node, RollsContainerNode)
    SEA_NODE(Node, ArrowsContainerNode)
    SEA_NODE(Node, DiverCCB)
    SEA_NODE(Node, BigBonusWinLabelCCB)
    SEA_NODE(Node, ShipRewardLabelEndPositionNode)
    SEA_NODE(Node, TransitionCCB)
#undef SEA_NODE
#define SEA_NUMBER(getter, key) GAME_SETTING(float, getter, getFloat, 0, "Bonus", "GameplayConstants", key)
    SEA_NUMBER(getRollAnimationDuration, "rollAnimationDuration")
    SEA_NUMBER(getDiverMovementSpeed, "diverMovementSpeed")  // in points
    SEA_NUMBER(getProceedToNextBonusStepDelay, "proceedToNextBonusStepDelay")
    SEA_NUMBER(getTotalWinLabelZoomInOutDuration, "totalWinLabelZoomInOutDuration")
    SEA_NUMBER(getTotalWinLabelIncreaseDuration, "totalWinLabelIncreaseDuration")
#undef SEA_NUMBER

private:
    void curtainOpened();
    void leave();
    void goOn(float = 0);
    bool isGameOver() const;

    // ---- Chests. The last one is the ship

    std::vector<engine::Node*> getChests() const;
    engine::Node* getChest() const;
    bool isAtShip() const;
    void advance(const GameLottery* option);
    double getReachedValue() const;
    void animateDiverMovingToChestAndOpenIt(float);
    engine::Action* createWay(int from) const;
    void arrive();
    void animateChestSelection(float);
    void animateShipSelection();
    void onChestOrShipAnimationFinished();
    void finishCollecting(float) { onChestOrShipAnimationFinished(); }
    void updateTotalWinLabel();
    engine::String* formatTotal(double value);

    std::vector<engine::Node*> getScrolls() const;
    void animateRoll(engine::Node* scroll, const GameLottery* option);
    void animateArrows(const char* timeline);

    SlidingFinger finger{*this};
    WeakPointer<engine::Node> touchedScroll;
    std::vector<engine::Node*> openedChests;  // until he opens another one
    SoundID diving;
    int reached = -1;
    int before = -1;
    double shownTotal = 0;
    bool isStepStarted = false;
    bool hasBegun = false;
};
