#pragma once

#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

/// The player opens shells, as often as the server has given him picks. There are prizes in them, further picks, or all
/// that lies in the others. With the last pick the others open as well, but bring nothing.
///
/// Other things than shells are a game's that answers their name: keys and timelines are made of it.
///
/// In the layout a shell is a node with a button four levels below it; two levels above that one is the label with the
/// tag 5. On the same page, the node with the tag 5 has something that moves along with each shell, under its tag.
class RererazeVadeBonusSceneLayer : public SimpleBaseStrikeBonusSceneLayer {
public:
    PLAIN_OBJECT(engine::Array, ShellButtons)  // of those that are closed
    BONUS_PAGE(ForegroundLayer)
    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void startButtonClicked(engine::Object* button);
    void onGameplayStarted() override { enableShells(true); }
    void onRoundActivated() override { enableShells(true); }

    // ---- Shells

    void shellClicked(engine::Object* button);
    bool everyPickCostsALife() const override { return true; }
    bool hasPicksLeft() const override {
        return SimpleBaseStrikeBonusSceneLayer::hasPicksLeft() && !getShellButtons()->isEmpty();
    }
    void showSelectionResultAnimation() override;
    /// Opens the selected one. Answers the seconds until its value has reached its counter.
    float animateShell();
    void handleAllPicksRewardType();
    /// The win was so much before all shells opened at once. Their prizes reach the counter after the seconds.
    virtual void showAllPrizes(double /*before*/, float /*seconds*/) { updateWinValue(); }
    /// Answers the seconds that the player may look at what he has missed.
    float animateShellsForNoPicksDelayed(float delay);
    void onStateRecovered() override;

    // ---- Counters

    void updateWinValue() override;
    void increaseAndUpdateWinValue() override;
    engine::Label* getWinLabel() const override { return getTotalWinLabel(); }
    engine::Label* getLivesLabel() const override { return getPicksLabel(); }
    engine::Label* getWinPrizeLabel() const { return getTotalWinPrizeLabel(); }
    engine::String* convertToAmountString(double value) { return formatWin(value); }
    engine::String* convertToWinValueStringFormat(double value) { return formatWin(value); }

    // ---- The end

    void onCongratulationScreenShown() override;
    void backButtonClicked(engine::Object*);
    void onGameCompleted() override;

    // ---- Settings

    virtual std::string getItemName() const { return "Shell"; }
#define SHELL_KEY(before, after) (before + getItemName() + after).c_str()
#define SHELL_NODE(Type, Name, Page) BONUS_NODE(engine::Type, Name, Page, "TagPaths", #Name)
    BONUS_NODE(engine::Node, ShellsContainer, GameLayer, "TagPaths", SHELL_KEY("", "sContainer"))
    SHELL_NODE(Label, PicksLabel, GameLayer)
    SHELL_NODE(Label, TotalWinLabel, GameLayer)
    SHELL_NODE(Label, TotalWinPrizeLabel, GameLayer)
    SHELL_NODE(SpriteMenuItem, StartButton, WelcomeLayer)
    SHELL_NODE(Label, WelcomeDescriptionLabel, WelcomeLayer)  // has a place for the number of picks
    SHELL_NODE(SpriteMenuItem, BackButton, CongratulationsLayer)
#undef SHELL_NODE
    /// From a shell on.
    GAME_SETTING_FIXED(engine::Array*, getShellButtonTagPath, getTagPath, nullptr, "Bonus", "TagPaths",
                       SHELL_KEY("", "ButtonTagPath"))
    GAME_SETTING_FIXED(float, getRewardLabelMoveAnimationDuration, getFloat, 0.8f, "Bonus", "AnimationParameters",
                       "RewardLabelMoveAnimationDuration")
    GAME_SETTING_FIXED(float, getShellsForNoPicksAnimationDuration, getFloat, 4, "Bonus", "AnimationParameters",
                       SHELL_KEY("", "sForNoPicksAnimationDuration"))

    BONUS_SOUND(getBonusBackgroundMusic, "BonusBackgroundMusic")
    BONUS_SOUND(getSoundEffect_WelcomePopup, "SoundEffect_WelcomePopup")
    BONUS_SOUND(getSoundEffect_WelcomeStartButton, "SoundEffect_WelcomeStartButton")
    BONUS_SOUND(getSoundEffect_SummaryPopup, "SoundEffect_SummaryPopup")
    BONUS_SOUND(getSoundEffect_AllPicksRevealed, "SoundEffect_AllPicksRevealed")
    BONUS_SOUND(getSoundEffect_AllPrizesAwarded, "SoundEffect_AllPrizesAwarded")
    BONUS_SOUND(getSoundEffect_ChooseShell, SHELL_KEY("SoundEffect_Choose", ""))
    BONUS_SOUND(getSoundEffect_ExtraPicksRevealed, "SoundEffect_ExtraPicksRevealed")
    BONUS_SOUND(getSoundEffect_NoMorePicks, "SoundEffect_NoMorePicks")
    BONUS_SOUND(getSoundEffect_PinkMist, "SoundEffect_PinkMist")
    BONUS_SOUND(getSoundEffect_PrizeRevealed, "SoundEffect_PrizeRevealed")

    BONUS_TEXT(BonusGameplayAllPicks, "")
    BONUS_TEXT(BonusGameplayAddPicksFormat, "")
    BONUS_TEXT(BonusGameplayWinPrizeFormat, "")
    BONUS_TEXT(BonusGameplayWinMultiplierFormat, "")
#undef SHELL_KEY

protected:
    /// That the button belongs to.
    static engine::Node* findShell(engine::Node* button);

private:
    void enableShells(bool enabled);
    /// It opens next, and is no more among the closed ones.
    void selectShell(engine::SpriteMenuItem* button);
    engine::SpriteMenuItem* getLastShell() const;
    void writeContent(engine::Node* button, const GameLottery* option) const;
    void moveContent(engine::Node* button, float delay);
    /// Null when the layout has none.
    engine::Node* findCompanion(const engine::Node* shell) const;
    void runForeground(const char* timeline) const;
    void writeTotalWin();

    void openAllShells(float) { handleAllPicksRewardType(); }
    void countPrizeUp(float) { increaseAndUpdateWinValue(); }
    void openSummary(float) { showCongratulationsPage(); }

    long long shownWinPrize = 0;
};
