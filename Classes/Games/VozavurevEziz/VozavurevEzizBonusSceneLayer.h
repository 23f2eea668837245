/*
 * Declares the balloon picking bonus: the nodes, settings, timelines and sounds it reads from the
 * configuration, and the steps it overrides in the picks bonus. The macros build a getter and its
 * configuration key from one name, so the two can't drift apart. The overrides lead the base to
 * this scene's labels and cards, while the private helpers carry out the opening, the flight of
 * the reward and the burst. Numbers given here as missing values are what the timings come to
 * without configuration.
 */
#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// Balloons rise over cards. One that is touched flies to the card there and bursts, and the card opens.
class VozavurevEzizBonusSceneLayer : public PicksBonusSceneLayer {
public:
// The name serves twice, in the getter and in the key under TagPaths. Changing its spelling
// changes which configuration entry is read, and that goes for the three macros below as well.
#define EZIZ_NODE(Type, Name, Page) BONUS_NODE(Type, Name, Page, "TagPaths", #Name)
// DelayBeforeCongratulationsPage, for one, becomes getDelayBeforeCongratulationsPage and is looked
// up under Bonus, AnimationParameters, with 2 as its missing value.
#define EZIZ_SETTING(Type, read, missing, key) \
    GAME_SETTING(Type, get##key, read, missing, "Bonus", "AnimationParameters", #key)
#define EZIZ_TIMELINE(key, missing) \
    GAME_SETTING(engine::String*, get##key, getString, engine::String::create(missing), "Bonus", "Timelines", #key)
#define EZIZ_SOUND(key) BONUS_SOUND(get##key, #key)

    // ---- Pages

    EZIZ_NODE(engine::MenuItem, StartButton, WelcomeLayer)
    EZIZ_NODE(engine::Label, PickCountLabel, GameLayer)
    EZIZ_NODE(engine::Label, TotalWinLabel, GameLayer)
    EZIZ_NODE(engine::MenuItem, BackButton, CongratulationsLayer)
    EZIZ_NODE(engine::Label, CongratulationsWinValueLabel, CongratulationsLayer)
    EZIZ_TIMELINE(AppearePopupTimelineName, "Appeare")
    EZIZ_TIMELINE(DisappearePopupTimelineName, "Disappeare")
    EZIZ_TIMELINE(DefaultTimelineName, "Default Timeline")
    EZIZ_SETTING(float, getFloat, 2, DelayBeforeCongratulationsPage)
    EZIZ_SOUND(BonusBackgroundMusic)
    EZIZ_SOUND(SoundEffect_Welcome)
    EZIZ_SOUND(SoundEffect_WelcomeStart)
    EZIZ_SOUND(SoundEffect_Summary)
    EZIZ_SOUND(SoundEffect_SummaryCounter)
    EZIZ_SOUND(SoundEffect_SummaryClose)
    engine::Label* getWinLabel() const override { return getTotalWinLabel(); }
    // The lives of the base are the picks in this game.
    engine::Label* getLivesLabel() const override { return getPickCountLabel(); }
    engine::Label* getCongratulationsWinLabel() const override { return getCongratulationsWinValueLabel(); }
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    // Does nothing further until chooseLives agrees.
    void startButtonClicked(engine::Object*);
    // Called when the welcome page has finished closing, so play can't begin beneath it.
    void didFinishWelcomePopupAnimation() { handleLivesSelectionComplete(); }
    void onGameplayStarted() override;
    // Delays the page and ends the supply of balloons; showSummary does the rest.
    void onCongratulationScreenShown() override;
    void backButtonClicked(engine::Object*);

    // ---- Cards. In each lie a text on its back, its open face, and what is written there

    EZIZ_NODE(engine::Node, GameCardsContainer, GameLayer)
    GAME_SETTING(engine::Size, getGameFieldDimension, getSize, engine::Size(5, 4), "Bonus", "GameFieldDimension")
    EZIZ_SETTING(engine::Array*, getArray, nullptr, AvailableMultipliersForCards)
    EZIZ_SETTING(int, getInt, 4, GameCardMultiplierLabelTag)
    GAME_SETTING(int, getRewardLabel_PercentOfGameCardSize, getInt, 80, "Bonus", "RewardLabel_PercentOfGameCardSize")
    EZIZ_SETTING(float, getFloat, 0.4f, DelayBeforeRewardLabelMove)
    EZIZ_SETTING(float, getFloat, 0.6f, RewardLabelMoveAnimationDuration)
    std::vector<engine::Node*> getItems() const override;
    // Answers the seconds until the reward has landed, or 0 where nothing flies. The option must
    // stay alive for that time.
    float openItem(engine::Node* card, const GameLottery* option, Opening opening) override;
    // Each pick has its own holder and its own flying label, so a second one can start while the
    // first is still on its way.
    bool opensOneAtATime() const override { return false; }
    // Agrees with openItem, which leaves missed cards closed and answers 0.
    float getMissedItemsDuration() const override { return 0; }
    /// They count when their reward arrives.
    void increaseAndUpdateWinValue() override {}

    // ---- Balloons

    EZIZ_SETTING(engine::Array*, getArray, nullptr, ColumnXCoorditanes)
    EZIZ_SETTING(float, getFloat, 4, BallonMoveAnimationDuration)
    EZIZ_SETTING(float, getFloat, 0.3f, BallonSlowingAnimationDuration)
    EZIZ_SETTING(engine::Size, getSize, engine::Size(), BalloonButtonSize)
    EZIZ_SETTING(engine::Point, getPoint, engine::Point(112, 61), BalloonButtonPositionInContainer)
    EZIZ_SETTING(engine::String*, getString,
                 engine::String::create("vozavureveziz/images/animations/baloon_anim/balloon_explode_00000.png"),
                 HartBalloonFrameNamePath)
    EZIZ_SETTING(engine::String*, getString,
                 engine::String::create("vozavureveziz/images/animations/baloon_anim/balloon_explode_%05d.png"),
                 HartBalloonAnimationFormat)
    EZIZ_SETTING(int, getInt, 27, ExplodeBalloonAnimationFramesCount)
    EZIZ_SETTING(int, getInt, 60, ExplodeBalloonAnimationFPS)
    EZIZ_SOUND(SoundEffect_SelectBalloon)
    void startHartBalloonsAnimation(float);
    // Expects the item inside a menu inside a holder, as startHartBalloonsAnimation builds it.
    void ballonButtonClicked(engine::Object* balloon);
    /// The one that a balloon there rises to; null for none.
    engine::Node* getGameCardInCoords(engine::Point place) const;

#undef EZIZ_NODE
#undef EZIZ_SETTING
#undef EZIZ_TIMELINE
#undef EZIZ_SOUND

private:
    // Frames divided by rate. Both openItem and burstBalloon use it, which keeps the card's
    // turning in the middle of the burst when the settings change.
    float getExplodeBalloonAnimationDuration() const;
    // True when no closed card is left in the column. The cards' container must exist; the caller
    // checks that first.
    bool isColumnExcluded(int column) const;
    // Swaps the balloon for the film and lets the holder remove itself afterwards.
    void burstBalloon(engine::Node* holder);
    void showCard(engine::Node* card, const GameLottery* option);
    // Ends in rewardArrived on every path, with or without a flight.
    void flyReward(engine::Node* card, const GameLottery* option);
    void rewardArrived();
    // The float is the scheduler's elapsed time and isn't used.
    void showSummary(float);
};
