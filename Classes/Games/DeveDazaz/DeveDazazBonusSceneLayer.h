#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// The Queen's apples. Snow White eats one after the other, until a poisoned one lets her fall asleep. Then she lies on
/// the reels, too. When it isn't the last apple that is poisoned, the Prince comes to the summary.
class DeveDazazBonusSceneLayer : public PicksBonusSceneLayer {
public:
#define APPLE_NODE(Type, Name, Page) BONUS_NODE(Type, Name, Page, "TagPaths", #Name)
    APPLE_NODE(engine::Node, EvilQueenAnimationNode, WelcomeLayer)
    APPLE_NODE(engine::Label, TotalWinLabel, GameLayer)
    APPLE_NODE(engine::Node, ApplesContainerNode, GameLayer)
    APPLE_NODE(engine::Node, DeveDazazCCB, GameLayer)
    APPLE_NODE(engine::Label, WinValueFromAppleLabel, GameLayer)
    APPLE_NODE(engine::MenuItem, BackButton, CongratulationsLayer)
    APPLE_NODE(engine::Node, CongratulationsLayerCCB, CongratulationsLayer)
    APPLE_NODE(engine::Node, DeveDazazPoisonedCongratulationsCCB, CongratulationsLayer)
    APPLE_NODE(engine::Node, PrinceCongratulationsLayerCCB, CongratulationsLayer)
    APPLE_NODE(engine::Label, CongratulationWinLabel, CongratulationsLayer)
#undef APPLE_NODE
    engine::Label* getWinLabel() const override { return getTotalWinLabel(); }
    engine::Label* getLivesLabel() const override { return nullptr; }
    engine::Label* getCongratulationsWinLabel() const override { return getCongratulationWinLabel(); }
    engine::Array* getShareCheckboxTagPath() const override;

#define APPLE_TIMELINE(name) GAME_SETTING(engine::String*, get##name, getString, nullptr, "Bonus", "Timelines", #name)
    APPLE_TIMELINE(DeveDazazEatingAppleTimelineName)
    APPLE_TIMELINE(DeveDazazVictoryTimelineName)
    APPLE_TIMELINE(DeveDazazPoisonedTimelineName)
    APPLE_TIMELINE(DeveDazazPoisonedRotationTimelineName)
    APPLE_TIMELINE(DeveDazazAppleAppeareTimelineName)
    APPLE_TIMELINE(DeveDazazAppleDisappeareTimelineName)
    /// Of an apple that nobody has picked, as its value shows.
    APPLE_TIMELINE(DeveDazazAsleepTimelineName)
#undef APPLE_TIMELINE
#define APPLE_SETTING(key, missing) \
    GAME_SETTING(float, get##key, getFloat, missing, "Bonus", "AnimationParameters", #key)
    APPLE_SETTING(FinalWinIncreaseDuration, 2)
    APPLE_SETTING(CongratsPageDelay, 2)
    APPLE_SETTING(EvilQueenChooseAppleSoundDelay, 1)
#undef APPLE_SETTING
#define APPLE_SOUND(key) BONUS_SOUND(get##key, #key)
    APPLE_SOUND(BackgroundMusic)
    APPLE_SOUND(SoundPopupWelcome)
    APPLE_SOUND(SoundEvilQueenSpeakWithMirror)
    APPLE_SOUND(SoundEvilQueenChooseApple)
    APPLE_SOUND(SoundAppleWin)
    APPLE_SOUND(SoundAppleLose)
    APPLE_SOUND(SoundPopupSummaryPoisoned)
    APPLE_SOUND(SoundPopupSummary)
    APPLE_SOUND(SoundCounterWin)
    APPLE_SOUND(SoundPopupSummaryClose)
#undef APPLE_SOUND

    // ---- Apples. A poisoned one costs the life

    /// Their buttons.
    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* button, const GameLottery* option, Opening opening) override;
    float getMissedItemsDuration() const override;
    bool everyPickCostsALife() const override { return false; }
    /// When the very first one is poisoned, there is a consolation.
    double getWinOf(const GameLottery* option) const override;
    /// It is over when only poisoned ones are left.
    bool hasPicksLeft() const override;
    /// She counts it when she has eaten.
    void increaseAndUpdateWinValue() override {}

    // ---- Pages

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void handleGameStarted();
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;
    void exitGameClicked(engine::Object* button);

private:
    bool isPoisonedBeforeLastApple() const;
    float eat(const StrongPointer<GameLottery>& option);
    void enjoy(const GameLottery* option);
    void fallAsleep();
    void prepareAppleButtonForChoosing(float);
    void showPrinceCongratulationAnimation();

    bool isPoisonedSummary = false;
};
