#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// A bomb ticks. Each tool gains some seconds, or more picks; when none are left the seconds are the win.
class DevAdiroBonusSceneLayer : public PicksBonusSceneLayer {
public:
    // ---- The pages lie in one layout

    void inflatePagesToLayers() override;
    BONUS_NODE(engine::Node, GameStartButton, WelcomeLayer, "TagPath", "GameStartButtonTagPath")
    BONUS_NODE(engine::Node, GameExitButton, CongratulationsLayer, "TagPath", "GameExitButtonTagPath")
    BONUS_NODE(engine::Node, BombWordTick, WelcomeLayer, "TagPath", "BombWordTick")
    BONUS_NODE(engine::Node, GameHUDContainer, GameLayer, "TagPath", "GameHUDContainer")
    BONUS_NODE(engine::Node, TaskContainer, GameLayer, "TagPath", "TaskContainer")
    BONUS_NODE(engine::Label, TimeLabel, GameHUDContainer, "TagPath", "TimeLabel")
    BONUS_NODE(engine::Node, TvRect, GameHUDContainer, "TagPath", "TvRect")
    BONUS_NODE(engine::Node, TvContainer, GameHUDContainer, "TagPath", "TvContainer")
    BONUS_NODE(engine::Label, OwnWinLabel, GameHUDContainer, "TagPath", "WinLabel")
    BONUS_NODE(engine::Label, OwnLivesLabel, GameHUDContainer, "TagPath", "LivesLabel")
    engine::Label* getWinLabel() const override;
    engine::Label* getLivesLabel() const override;

    // ---- Tools; each has a place in these three

    BONUS_NODE(engine::Node, SelectionMenuTools, GameLayer, "TagPath", "SelectionMenuTools")
    BONUS_NODE(engine::Node, SelectionMenuAnimaitions, GameLayer, "TagPath", "SelectionMenuAnimaitions")
    BONUS_NODE(engine::Node, SelectionMenuUnselectedHighlightRoot, GameLayer, "TagPath",
               "SelectionMenuUnselectedHighlightRoot")
    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* tool, const GameLottery* option, Opening opening) override;
    float getMissedItemsDuration() const override { return getSeconds("UnselectedToolAnimationDelay"); }

    // ---- The clock

    BONUS_NODE(engine::Node, TimerTick, GameLayer, "TimerTick", "TimerTick")
    GAME_SETTING(int, getBonusStartTimeValue, getInt, 0, "Bonus", "TimerTick", "BonusStartTimeValue")
    /// The seconds are what is won.
    int getTime() const { return static_cast<int>(getWinValue()); }
    engine::String* constructTimeAmountValue(double seconds);
    engine::String* constructWinAmountValue(double win);
    /// The field stays empty until the end.
    void updateWinValue() override;
    void increaseAndUpdateWinValue() override {}

    // ---- The course

    engine::Array* getAtlasDescriptorTags() const override;
    void initClickListeners() override;
    /// Only picks are: the number of picks is the server's own.
    void sendSettleBonus() override;
    void onPrepareUIComplete() override;
    bool shouldRecoverState() const override;
    void onWelcomeScreenShown() override;
    void userInput_GameplayStart(engine::Object* button);
    void onGameplayStarted() override;
    /// First a film tells how it ends.
    void showCongratulationsPage() override;
    void onCongratulationScreenShown() override;
    void onExit() override;

    GAME_SETTING(engine::Array*, getSummaryVideoArray, getArray, engine::Array::create(), "Bonus", "VideoParameters",
                 "SummaryVideoArray")
    /// From 1 on, the same for the whole game.
    int getFinalVideoNum() const;

private:
    const engine::String* getText(const char* section, const char* key) const;
    float getSeconds(const char* key) const;
    void playSoundOf(const char* key) const { playSoundEffect(getText("Sounds", key)); }
    engine::Node* getPartOf(const engine::Node* tool, const engine::Node* parts) const;
    engine::Label* writeReward(const engine::Node* tool, const GameLottery* option, const char* labelPath) const;
    engine::Node* getCounterOf(const GameLottery* option) const;
    float getFlightDuration(const engine::Node* from, const engine::Node* to) const;
    void flyReward(float);
    void rewardArrived();
    float playFilm();
    void turnTimeIntoWin(float);
    void showSummary(float) { PicksBonusSceneLayer::showCongratulationsPage(); }
    void startClock();
    void stopClock();

    WeakPointer<engine::Label> reward;
    mutable int finalVideo = 0;
};
