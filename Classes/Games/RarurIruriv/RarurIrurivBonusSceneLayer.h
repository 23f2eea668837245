/*
 * Declares a bonus scene in which a sliding finger chooses among dancers and the rewards are
 * summed up until the picks run out. The touch handlers only pass the finger on; it comes back
 * through findItem, highlightItem and pickItem, where the rules of the game are applied. The
 * remaining picks decide whether a new round starts or the game moves to its last step. The other
 * overrides lead from the welcome page through settling and recovery to the summary.
 */
#pragma once

#include <set>

#include "Classes/Play/Bonus/MultipliedGroupSelectionBonusSceneLayer.h"
#include "Classes/Play/Bonus/SlidingFinger.h"

/// A dance floor. The first step says how many dancers the player may ask; each brings coins, a multiplier or free
/// rounds. A further step only shows what the others would have brought.
class RarurIrurivBonusSceneLayer : public MultipliedGroupSelectionBonusSceneLayer, public SlidingFingerItems {
public:
// Appends "TagPath" to the key by joining string literals: "picksLabel" becomes
// "picksLabelTagPath". The key must therefore be a literal, not a variable.
#define DISCO_NODE(Type, Name, Layer, page, key) BONUS_NODE(engine::Type, Name, Layer, page, key "TagPath")
    DISCO_NODE(Node, CashWinAmountLabelCCB, GameplayLayer, "GameplayPage", "cashWinLabelCCB")
    DISCO_NODE(Node, MultiplierAmountLabelCCB, GameplayLayer, "GameplayPage", "multiplierLabelCCB")
    DISCO_NODE(Node, FreeSpinsAmountLabelCCB, GameplayLayer, "GameplayPage", "freeSpinsLabelCCB")
    DISCO_NODE(Label, PicksCountLabel, GameplayLayer, "GameplayPage", "picksLabel")
    DISCO_NODE(Node, PickRewardLabelsNode, GameplayLayer, "GameplayPage", "pickRewardLabelsNode")
    DISCO_NODE(Node, CashWinFieldAnimationCCB, GameplayLayer, "GameplayPage", "cashWinFieldAnimationCCB")
    DISCO_NODE(Node, AnimatedDancersCCBNode, GameplayLayer, "GameplayPage", "dancersCCBNode")
    DISCO_NODE(Label, CongratsWinFreeSpinsWithMultLabel, CongratulationsLayer, "CongratulationPage",
               "congratsWinFreeSpinsWithMultLabel")
    DISCO_NODE(Node, FloorCCB, BackgroundLayer, "BackgroundPage", "froorCCB")
#undef DISCO_NODE
#define DISCO_SECONDS(getter, key) GAME_SETTING(float, getter, getFloat, 0, "Bonus", "GameplayConstants", key)
    DISCO_SECONDS(getProceedToNextRoundDelay, "proceedToNextRoundDelay")
    DISCO_SECONDS(getShowCongratulationsPageDelay, "showCongratulationsPageDelay")
    DISCO_SECONDS(getCongratsWinLabelIncreaseDuration, "congratsWinLabelIncreaseDuration")
#undef DISCO_SECONDS

    // ---- What has been won; the base has the coins

    long long getPicksAmount() const { return picksAmount; }
    long long getFreeSpinsAmount() const { return freeSpinsAmount; }
    // What has been collected on top of 1, so 1 means that no multiplier was found.
    int getBonusGameMultiplier() const { return bonusGameMultiplier; }
    double calculateWinSum() const override;
    void onGameCompleted() override;

    // ---- Dancers

    engine::Node* findItem(const engine::Touch* touch) const override;
    void highlightItem(engine::Node* dancer, bool isTouched) override;
    void pickItem(engine::Node* dancer) override;
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch*) override { finger.leave(); }
    // Kept apart from lifting the finger, so that an interrupted touch needn't end like a finished
    // one.
    void ccTouchCancelled(engine::Touch*) override { finger.cancel(); }

    // ---- The course of the game

    void inflatePagesToLayers() override;
    void onPrepareUIComplete() override;
    void showWelcomePage() override;
    void startButtonClicked(engine::Object* button) override;
    void onGameplayStarted() override;
    // Opens the floor for one pick; pickItem closes it again.
    void onNewRoundStarted() override { newRoundStarted = true; }
    bool shouldStartNewRound() override { return picksAmount > 0; }
    float getDelayForProceedToNextBonusStep() override { return 1.5f; }
    void onNewStepStarted() override;
    void sendSettleBonus() override;
    void onStateRecovered() override;
    void showCongratulationsPage() override;
    engine::String* constructWinCalcDescrValue() override;

private:
    // The values index the colour table in animateDancerCCB, so a new look needs a colour in the
    // same place.
    enum class Look { Idle, Touched, Picked };
    static void animateDancerCCB(engine::Node* dancer, Look look);
    std::vector<engine::Node*> getDancers() const;
    engine::Node* getRewardLabel(const engine::Node* dancer) const;
    void count(const GameLottery* option);
    engine::Node* getCounter(const GameLottery* option) const;
    void showReward(engine::Node* dancer, const GameLottery* option);
    void sendRewardToCounter(engine::Node* label, const GameLottery* option);
    void updateCounter(const engine::Node* counter);
    void updateHUDLabels();
    void updatePicksCountLabel();
    void showRestUnselectedRewardLabels();
    // Wraps proceedToNextRound in the signature that scheduleOnce calls; the elapsed time isn't
    // needed. sumUp does the same for the congratulations page.
    void goOn(float) { proceedToNextRound(); }
    void sumUp(float) { showCongratulationsPage(); }
    engine::String* getTextOfGame(const char* ending) const;

    // Bound to this scene, which it calls back as its SlidingFingerItems.
    SlidingFinger finger{*this};
    // Used for membership tests only; the scene graph owns the dancers, and nothing is called
    // through these pointers.
    std::set<const engine::Node*> pickedDancers;
    // Remaining picks, not those made: set from the first step, then lowered by each live or
    // recovered pick.
    long long picksAmount = 0;
    long long freeSpinsAmount = 0;
    // Starts at 1 because it is a factor of the win sum; with 0 a game without multipliers would
    // pay nothing.
    int bonusGameMultiplier = 1;
    // False until the first round starts and again after each accepted pick; meanwhile findItem
    // yields no dancer.
    bool newRoundStarted = false;
};
