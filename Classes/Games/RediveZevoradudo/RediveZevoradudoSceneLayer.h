/*
 * Holds the settings, nodes and running state of a scene that shows wins step by step and fills a
 * cashback meter. The macros make getters that read the configuration by a path of keys, most with
 * a value for a missing key, so that times and looks can change without code. Control enters
 * through animateWinningLines and passes from timer to timer through the private steps; the fields
 * from currentStep to waitsForPopup carry what these timers share. The second public part belongs
 * to the meter, which the steps reach through addCollectedButterfly and showCashbackPopup.
 */
#pragma once

#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Games/Shared/ConfiguredItemsSceneLayer.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"

/// Easter Bunny: a bunny's eggs: it throws golden ones, which turn others wild, those that win fly off one after the
/// other, and butterflies fill a meter. The configuration says in which order that happens.
class RediveZevoradudoSceneLayer : public ConfiguredItemsSceneLayer {
public:
    RediveZevoradudoSceneLayer();

    // ---- The field

    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    MatrixPayLineSprite* createPayLineSprite(engine::Sprite* line) override;
    // The raised field hangs in the control bar and not in the game field, so places have to be
    // converted between the two.
    engine::Node* getParentOfRaisedGameField() const override { return getControlBar(); }
    // False for null, for butterflies and for names that contain Bonus or Scatter. Lines with such
    // a pay rule launch no eggs.
    bool isEggItem(const engine::String* pseudo) const;

    // ---- What each state shows

    GAME_SETTING(engine::Array*, getMatrixStateAnimationSteps, getArray, engine::Array::create(), "Game",
                 "MatrixStateAnimationSteps")
    void animateWinningLines() override;

// Puts getTiming_ before the name: DelayBetweenEggLaunches becomes
// getTiming_DelayBetweenEggLaunches, which is 0.3 seconds when the key is missing.
#define STEP_TIME(getter, missing, key) \
    GAME_SETTING(float, getTiming_##getter, getFloat, missing, "Game", "Matrix", "Timings", key)
    STEP_TIME(DelayBetweenLineHighlights, 0.3f, "DelayBetweenLineHighlights")
    STEP_TIME(HighlightAnimationDuration, 0.3f, "HighlightAnimationDuration")
    STEP_TIME(DelayBetweenEggLaunches, 0.3f, "DelayBetweenEggLaunches")
    STEP_TIME(MotivatorScalingInDuration, 0.3f, "MotivatorScalingInDuration")
    STEP_TIME(MotivatorFadingOutDuration, 0.3f, "MotivatorFadingOutDuration")
    STEP_TIME(MotivatorPresentationDuration, 1, "MotivatorPresentationDuration")
#undef STEP_TIME
    GAME_SETTING(engine::String*, getMotivationLabelsLocaliztionKeyFormat, getString, engine::String::create("%u"),
                 "Game", "Matrix", "MotivationLabelsLocaliztionKeyFormat")
    /// By the items' names.
    GAME_SETTING(engine::Dictionary*, getLineWinRewardColors, getDictionary, nullptr, "Game", "Matrix",
                 "LineWinRewardColors")

#define EGGS_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "GoldenEggsFeature", __VA_ARGS__)
    EGGS_SETTING(engine::String*, getEasterBunnyAppearTimelineName, getString, nullptr, "TimelineNames",
                 "EasterBunnyAppearTimelineName")
    EGGS_SETTING(engine::String*, getEasterBunnyDisappearTimelineName, getString, nullptr, "TimelineNames",
                 "EasterBunnyDisappearTimelineName")
    EGGS_SETTING(engine::String*, getEasterBunnyThrowingTimelineName, getString, nullptr, "TimelineNames",
                 "EasterBunnyThrowingTimelineName")
    EGGS_SETTING(float, getGoldenEggsSpawnDelay, getFloat, 1, "FlightParameters", "GoldenEggsSpawnDelay")
    EGGS_SETTING(engine::Point, getGoldenEggsInitialVelocity, getPoint, engine::Point(), "FlightParameters",
                 "GoldenEggsInitialVelocity")
    EGGS_SETTING(float, getGoldenEggsAverageVelocity, getFloat, 1, "FlightParameters", "GoldenEggsAverageVelocity")
#undef EGGS_SETTING

    // Each may be null.
    GAME_NODE(engine::Node, EggsDestinationNode, ControlBar, "TagPaths", "EggsDestinationNode")
    GAME_NODE(engine::Node, LineWinDestinationNode, ControlBar, "TagPaths", "LineWinDestinationNode")
    GAME_NODE(engine::Node, BonusIntroductionCCB, LayerGame, "TagPaths", "BonusIntroductionCCB")
    GAME_NODE(engine::Node, EasterBunnyCCB, LayerGame, "GoldenEggsFeature", "TagPaths", "EasterBunnyCCB")
    GAME_NODE(engine::Sprite, GoldenEggSprite, EasterBunnyCCB, "GoldenEggsFeature", "TagPaths", "GoldenEggSprite")
    engine::Label* getLineWinTemplateLabel() const override;

    // The sounds have no default, so playSound has to take null where one isn't configured.
    GAME_SOUND(getSoundEggsFalling, nullptr, "EggsFalling")
    GAME_SOUND(getSoundRandomWilds, nullptr, "RandomWilds")
    GAME_SOUND(getSoundBonusIconWin, nullptr, "BonusIconWin")
    GAME_SOUND(getSoundCrossIconsWin, nullptr, "CrossIconsWin")
    GAME_SOUND(getSoundEggIconWin, nullptr, "EggIconWin")
    GAME_SOUND(getSoundScatterIconWin, nullptr, "ScatterIconWin")

    // ---- What a round leads to

    void showBonusAnimation() override;
    // Has to end with didFinishScatterAnimation, even when there is nothing to show.
    void showScatterAnimation() override;
    void showScatterWelcome() override;
    void showFreeRoundsSummary() override;
    /// Only a whole row is announced.
    bool hasMultipleInARowWin() const override { return longestSequence == getNumberOfColumns(); }
    // 0 until a line of five or more has been highlighted in this round.
    int howMuchInARow() const override { return longestSequence; }
    // Shows the win value of the gameplay engine, not that of the longest line.
    void showMultipleInARowWinPopup() override { showMultipleInARowTicker(getGameplayEngine()->getWinValue()); }

    void createGUI() override;
    // The base class goes first; after it the longest row starts again from 0.
    void willStartNewRound() override;

private:
    // Named here and completed in the .cpp, so only code there can look inside.
    struct AnimationStep;
    // The size comes from the definition, so the end of the array is known only behind it.
    static const AnimationStep steps[];
    struct WonEgg;

    // Reached through finishAnimationStep, which drops calls that come too late. Calling it
    // straight from a step would skip that test.
    void proceedToNextAnimationStep();
    /// Another step, or a later state, doesn't hear it.
    void finishAnimationStep(float delay);
    // A method in the table of steps takes nothing and has to lead to finishAnimationStep, at once
    // or by a timer. Without that the chain stands still and the next matrix state never comes.
    void throwGoldenEggs();
    // Leaves out the spawn delay in its answer; the caller adds it.
    float throwGoldenEgg(MatrixItemSprite* target);
    void animateButterflies();
    void highlightWinningEggs();
    void destroyWinningEggs();
    void animateBonusCatch();
    void animateScatterCatch();
    void openCashbackPopup();

    // Changes no state of the scene. An entry may have the cell -1, which stands for wins without
    // an egg of their own.
    std::vector<WonEgg> collectWonEggs() const;
    // Without a goal the item flies to the origin of its parent. Who launches must not end the
    // step himself, since the last launch does.
    void launch(MatrixItemSprite* item, const WonEgg& won, float delay, const engine::Node* goal);
    // Books the win and shows its label, so it must run once for each line.
    void addWinOfWinningLine(WinningLine* line);
    void showMotivation();
    // Takes a test of the base item, such as isBonus, so that both catches share one way to go.
    void burst(bool (MatrixItemSprite::*isWanted)() const, const engine::String* sound);
    // Answers 0 for null, so callers needn't test the node.
    float flyToCenter(engine::Node* caught);
    // The seconds that the timeline takes; 0 without a layout or a name.
    float runTimeline(engine::Node* layout, const engine::String* name) const;

    // The place in the configured list of steps; -1 before the first.
    int currentStep = -1;
    // Only counts up and isn't reset with currentStep, because timers left from an earlier state
    // must not find their number again.
    int startedSteps = 0;  // of the game
    // Launches that were ordered but haven't begun, not eggs in the air. At 0 the last one knows
    // that it has to end the step.
    int flightsToCome = 0;
    // In seconds since the round started, so that launches at different moments can be compared.
    float latestArrival = 0;
    // Either 0 or at least 5, and compared with the number of columns to announce a whole row.
    int longestSequence = 0;
    // True while the chain stands still for the popup. cashbackPopupClosed clears it and lets the
    // chain go on.
    bool waitsForPopup = false;

public:
    // ==== RediveZevoradudoCashMeter.cpp
    //
    // A meter fills with butterflies over the rounds, while the server collects coins. When it is full, the player
    // picks a butterfly, which multiplies the coins.

#define CASHBACK_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "CashBackFeature", key)
    // These keys lie under Game and CashBackFeature. The item class has a getter for
    // CashBackCriteriaString of its own, with the same default text, so the scene and the item
    // each read theirs.
    CASHBACK_SETTING(engine::String*, getCrossRoundAccumulatorField, getString, engine::String::create("Cross"),
                     "CrossRoundAccumulatorField")
    CASHBACK_SETTING(engine::String*, getPaytableRuleForCashback, getString, engine::String::create("Cross"),
                     "PaytableRuleForCashback")
    CASHBACK_SETTING(engine::String*, getCrossRoundPayTableItem, getString, engine::String::create("CrossRound"),
                     "CrossRoundPayTableItem")
    CASHBACK_SETTING(engine::String*, getCashBackCriteriaString, getString, engine::String::create("CashBack"),
                     "CashBackCriteriaString")
    CASHBACK_SETTING(engine::String*, getButterfliesCounterFormat, getString, engine::String::create("%d / %d"),
                     "ButterfliesCounterFormat")
    CASHBACK_SETTING(engine::String*, getAccumulatedCashbackFormat, getString, engine::String::create("%s"),
                     "AccumulatedCashbackFormat")
    CASHBACK_SETTING(engine::String*, getButterflyTimelineName, getString, nullptr, "ButterflyTimelineName")
    CASHBACK_SETTING(engine::String*, getInvasionTimelineName, getString, nullptr, "InvasionTimelineName")
    CASHBACK_SETTING(engine::String*, getSparksTimelineName, getString, nullptr, "SparksTimelineName")
    CASHBACK_SETTING(engine::String*, getButterflySparklesConfig, getString, nullptr, "ButterflySparklesConfig")
    CASHBACK_SETTING(float, getButterflySparklesDelay, getFloat, 0, "ButterflySparklesDelay")
    CASHBACK_SETTING(float, getCashMeterRisingDuration, getFloat, 0.6f, "CashMeterRisingDuration")
    CASHBACK_SETTING(float, getCashValueRisingDuration, getFloat, 0.6f, "CashValueRisingDuration")
    /// The meter's picture covers what is still empty.
    CASHBACK_SETTING(bool, shouldRevertDirection, getBool, true, "ShouldRevertDirection")
#undef CASHBACK_SETTING
    GAME_SOUND(getSoundCashMeterUpdated, nullptr, "CashMeterUpdated")
    GAME_SOUND(getSoundButterfliesInvasion, nullptr, "ButterfliesInvasion")

    // Each may be null.
#define CASHBACK_NODE(Type, Name, Container) \
    GAME_NODE(engine::Type, Name, Container, "CashBackFeature", "TagPaths", #Name)
    CASHBACK_NODE(Label, AccumulatedCashLabel, ForegroundLayer)
    CASHBACK_NODE(Label, ButterfliesCounterLabel, ForegroundLayer)
    CASHBACK_NODE(Node, CashMeterContainer, ForegroundLayer)
    CASHBACK_NODE(Sprite, CashMeterSampleSprite, CashMeterContainer)
    CASHBACK_NODE(Node, AnimatedSparksCCB, CashMeterContainer)
    CASHBACK_NODE(Node, ButterflyMoverNode, CashMeterContainer)
    CASHBACK_NODE(Node, CashMeterButterfly, ButterflyMoverNode)
    CASHBACK_NODE(Node, ButterflySparklesHolder, ButterflyMoverNode)
    CASHBACK_NODE(Node, CashbackInvasionCCB, LayerGame)
#undef CASHBACK_NODE

    // ---- Butterflies

    bool isCashbackItem(const engine::String* pseudo) const;
    // The popup step opens only at exactly this count.
    int getMaxCollectedButterflies() const;
    int getCollectedButterfliesFromLastResponse() const;
    int getCollectedButterflies() const { return collectedButterflies; }
    // Takes the whole count, not a difference. The first one after a start comes without
    // animation, those of arriving butterflies with it.
    void setCollectedButterflies(int count, bool animated);
    // Called by a timer when a butterfly arrives, so the count grows one by one during the flights
    // and not when the result comes.
    void addCollectedButterfly() { setCollectedButterflies(collectedButterflies + 1, true); }
    engine::String* formatAccumulatedCashbackValue(double value);

    // ---- The coins are paid

    /// Once a result. False when it has been shown.
    bool showCashbackPopup();
    // Has to be called when the popup is gone; a chain that waits for it doesn't go on otherwise.
    void cashbackPopupClosed();
    void handleCashBack() override;
    /// The player gets his coins.
    void finishCashback();
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    void onEnter() override;
    void stopRoundAnimation() override;

private:
    /// Of the last result; else 1.
    int getCashbackMultiplier() const;
    int countButterfliesToCome() const;
    // Called by createGUI when the base class has built its part, and before the first count is
    // set.
    void createMeter();
    void updateCollectedCasback();
    void flutter();

    StrongPointer<CollectedCashback> collectedCashback;
    CashbackPayout payout;
    // Held weakly: it doesn't keep the node alive and reads null once that is gone, so test it
    // before use.
    WeakPointer<engine::ProgressTimer> meter;
    WeakPointer<engine::ParticleSystem> sparkles;
    // Taken from the last response when the scene is built, then raised by each butterfly that
    // arrives.
    int collectedButterflies = 0;
    bool popupWasShown = false;
};
