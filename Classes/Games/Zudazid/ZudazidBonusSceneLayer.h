/*
 * Connects the picks bonus of the base class to the nodes, texts, sounds and timings of this game.
 * Short macros build the accessors from configuration paths, and the overrides give the base its
 * knives, labels and win. Opening a knife leads to the private functions, which show what it won,
 * choose the counter it flies to and bring the multiplier up to date. The macros are undefined
 * before the private part, so new accessors belong above that point.
 */
#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// The shield maiden throws knives at a wheel. Each wins something, multiplies the whole win, or brings more knives.
class ZudazidBonusSceneLayer : public PicksBonusSceneLayer {
public:
// The accessor's name is also the last key of its path: TotalWinLabel is looked up under TagPaths
// as "TotalWinLabel". Renaming one here needs the same change in the configuration.
#define KNIFE_NODE(Type, Name, Page) BONUS_NODE(Type, Name, Page, "TagPaths", #Name)
#define KNIFE_TEXT(getter, missing, section, key) \
    GAME_SETTING(engine::String*, getter, getString, missing, "Bonus", section, key)
// Reads any float under AnimationParameters, so WinValueFlyAverageVelocity, a speed and not a
// duration, comes through it as well.
#define KNIFE_SECONDS(getter, missing, key) \
    GAME_SETTING(float, getter, getFloat, missing, "Bonus", "AnimationParameters", key)

    // ---- Pages

    KNIFE_NODE(engine::Node, WelcomePopupAnimationNode, WelcomeLayer)
    KNIFE_NODE(engine::MenuItem, StartButton, WelcomeLayer)
    KNIFE_NODE(engine::Node, SummaryPopupAnimationNode, CongratulationsLayer)
    KNIFE_NODE(engine::MenuItem, BackButton, CongratulationsLayer)
    KNIFE_NODE(engine::Label, CongratulationWinLabel, CongratulationsLayer)
    KNIFE_TEXT(getPopupDisappearTimelineName, nullptr, "Timelines", "PopupDisappearTimelineName")
    KNIFE_SECONDS(getFinalWinIncreaseDuration, 2, "FinalWinIncreaseDuration")
    BONUS_SOUND(getBackgroundMusic, "BackgroundMusic")
    BONUS_SOUND(getSoundPopupWelcome, "SoundPopupWelcome")
    BONUS_SOUND(getSoundPopupWelcomeClose, "SoundPopupWelcomeClose")
    BONUS_SOUND(getSoundPopupSummary, "SoundPopupSummary")
    BONUS_SOUND(getSoundPopupSummaryClose, "SoundPopupSummaryClose")
    BONUS_SOUND(getSoundCounterWin, "SoundCounterWin")
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void welcomeButtonClicked(engine::Object*);
    void handleGameStarted();
    void onCongratulationScreenShown() override;
    void exitGameClicked(engine::Object*);
    // Passes this game's node on under the name by which the base class asks for it.
    engine::Label* getCongratulationsWinLabel() const override { return getCongratulationWinLabel(); }

    // ---- Knives. In the wheel, and among the values, each has a place with its tag

    KNIFE_NODE(engine::Node, KnifesContainerNode, GameLayer)
    KNIFE_NODE(engine::Node, WomanThrowsNode, GameLayer)
    KNIFE_NODE(engine::Node, WheelAnimationNode, GameLayer)
    KNIFE_NODE(engine::Node, StuckedKnifesContainerNode, GameLayer)
    KNIFE_NODE(engine::Node, StuckKnifeRecoveryNode, GameLayer)
    KNIFE_TEXT(getWomanThrowsTimelineName, nullptr, "Timelines", "WomanThrowsTimelineName")
    KNIFE_SECONDS(getCongratulationPopupShowingDelay, 2, "CongratulationPopupShowingDelay")
    KNIFE_SECONDS(getRecoveryEndAnimationDelay, 1.89f, "RecoveryEndAnimationDelay")
    BONUS_SOUND(getSoundPickKnife, "SoundPickKnife")
    /// As many as have been thrown and are left.
    std::vector<engine::Node*> getItems() const override;
    // Answers a time in seconds. Whether the knife is being picked or recovered decides if the
    // throw is played.
    float openItem(engine::Node* knife, const GameLottery* option, Opening opening) override;
    void enableItems(bool enabled) override;
    void onGameplayStarted() override;

    // ---- What they win flies to its counter

    KNIFE_NODE(engine::Label, TotalWinLabel, GameLayer)
    KNIFE_NODE(engine::Label, MultiplierLabel, GameLayer)
    KNIFE_TEXT(getCongratsWinLabelFormat, engine::String::create("%s"), "Formats", "CongratsWinLabelFormat")
    KNIFE_TEXT(getKnifeMultiplierLabelFormat, engine::String::create("%s"), "Formats", "KnifeMultiplierLabelFormat")
    KNIFE_TEXT(getAddKnifeLabelFormat, engine::String::create("%s"), "Formats", "AddKnifeLabelFormat")
    KNIFE_TEXT(getUpdateBonusMultiplierFormat, engine::String::create("x%d"), "Formats", "UpdateBonusMultiplierFormat")
    KNIFE_SECONDS(getWinValueFlyAverageVelocity, 400, "WinValueFlyAverageVelocity")
    engine::Label* getWinLabel() const override { return getTotalWinLabel(); }
    // There is no number for the lives; the knives still to be seen show how many are left.
    engine::Label* getLivesLabel() const override { return nullptr; }
    /// All that have been hit, and one.
    int getKnifesMultiplier() const;
    // Bet, win and multiplier multiplied, without the fraction.
    double calculateWinSum() const override;

#undef KNIFE_NODE
#undef KNIFE_TEXT
#undef KNIFE_SECONDS

private:
    // The delay counts from the call: with 1.5 the value appears after 1.5 seconds and flies after
    // 2.3.
    float showValue(int tag, const GameLottery* option, float delay, Opening opening);
    // May be null, when an extra knife has no knife to fly to.
    const engine::Node* getCounterOf(const GameLottery* option) const;
    // Also handed to the flight of a value as its callback, so it must go on working without
    // arguments.
    void updateMultiplierBonusValue();
};
