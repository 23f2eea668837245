#pragma once

#include "Classes/Games/RediveZevoradudo/RediveZevoradudoCashMeterSceneLayer.h"

/// A bunny's eggs: it throws golden ones, which turn others wild, those that win fly off one after the other, and
/// butterflies fill a meter. The configuration says in which order that happens.
class RediveZevoradudoSceneLayer : public RediveZevoradudoCashMeterSceneLayer {
public:
    // ---- The field

    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    MatrixPayLineSprite* createPayLineSprite(engine::Sprite* line) override;
    engine::Node* getParentOfRaisedGameField() const override { return getControlBar(); }
    bool isEggItem(const engine::String* pseudo) const;

    // ---- What each state shows

    GAME_SETTING(engine::Array*, getMatrixStateAnimationSteps, getArray, engine::Array::create(), "Game",
                 "MatrixStateAnimationSteps")
    void animateWinningLines() override;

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

    GAME_SOUND(getSoundEggsFalling, nullptr, "EggsFalling")
    GAME_SOUND(getSoundRandomWilds, nullptr, "RandomWilds")
    GAME_SOUND(getSoundBonusIconWin, nullptr, "BonusIconWin")
    GAME_SOUND(getSoundCrossIconsWin, nullptr, "CrossIconsWin")
    GAME_SOUND(getSoundEggIconWin, nullptr, "EggIconWin")
    GAME_SOUND(getSoundScatterIconWin, nullptr, "ScatterIconWin")

    // ---- What a round leads to

    void showBonusAnimation() override;
    void showScatterAnimation() override;
    void showScatterWelcome() override;
    void showFreeRoundsSummary() override;
    void cashbackPopupClosed() override;
    /// Only a whole row is announced.
    bool hasMultipleInARowWin() const override {
        return longestSequence == getNumberOfColumns();
    }
    int howMuchInARow() const override {
        return longestSequence;
    }
    void showMultipleInARowWinPopup() override {
        showMultipleInARowTicker(getGameplayEngine()->getWinValue());
    }

    void createGUI() override;
    void willStartNewRound() override;

private:
    struct AnimationStep;
    static const AnimationStep steps[];
    struct WonEgg;

    void proceedToNextAnimationStep();
    /// Another step, or a later state, doesn't hear it.
    void finishAnimationStep(float delay);
    void throwGoldenEggs();
    float throwGoldenEgg(MatrixItemSprite* target);
    void animateButterflies();
    void highlightWinningEggs();
    void destroyWinningEggs();
    void animateBonusCatch();
    void animateScatterCatch();
    void openCashbackPopup();

    std::vector<WonEgg> collectWonEggs() const;
    void launch(MatrixItemSprite* item, const WonEgg& won, float delay, const engine::Node* goal);
    void addWinOfWinningLine(WinningLine* line);
    void showMotivation();
    void burst(bool (MatrixItemSprite::*isWanted)() const, const engine::String* sound);
    float flyToCenter(engine::Node* caught);
    float runTimeline(engine::Node* layout, const engine::String* name) const;

    int currentStep = -1;
    int startedSteps = 0;  // of the game
    int flightsToCome = 0;
    float latestArrival = 0;
    int longestSequence = 0;
    bool waitsForPopup = false;
};
