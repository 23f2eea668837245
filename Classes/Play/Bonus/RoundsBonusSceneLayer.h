#pragma once

#include <vector>

#include "Classes/Play/Bonus/EnemyObjectDelegate.h"
#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

/// The base of bonus games that are played in rounds, each of them a step of the server's.
///
/// A game shows them in its hooks: the intro ends in didHideIntroAnimation(), and a round goes from
/// startRoundAnimations() to stopRoundAnimations(), which ends in didStopRoundAnimations(). Its layout has four pages:
/// what lies behind all, the welcome, the rounds and the summary. Their nodes are found by the configuration.
class RoundsBonusSceneLayer : public PagedBonusSceneLayer, public EnemyObjectDelegate {
public:
    RoundsBonusSceneLayer() : PagedBonusSceneLayer(LabelTags{}) {}

    // ---- Pages

    engine::Layer* getSummaryLayer() const { return getCongratulationsLayer(); }
    void setSummaryLayer(engine::Layer* layer) { setCongratulationsLayer(layer); }
    virtual void initGameLayers();
    virtual void initGameListeners();
    /// The pages are ready, and none is shown yet.
    virtual void didLoadGameUI();

    /// Whether a new game begins there, and not with the rounds.
    virtual bool getShouldShowWelcomeLayer() const { return true; }
    virtual void showWelcomeLayer();
    virtual void willShowWelcomeLayer() {}
    virtual void hideWelcomeLayer();
    virtual void didHideWelcomeLayer() {}
    virtual void showGameplayLayer();
    virtual void willShowGameplayLayer() {}
    virtual void hideGameplayLayer();
    virtual void didHideGameplayLayer() {}
    /// Counts the win up.
    virtual void showSummaryLayer();
    virtual void willShowSummaryLayer();
    /// And the page of the rounds.
    virtual void hideSummaryLayer();
    virtual void didHideSummaryLayer() {}

    // ---- Buttons

    void setTargetForStartGameButton(engine::MenuItem* button);
    void setTargetForExitGameButton(engine::MenuItem* button);
    void startGameClicked(engine::Object* button) { handleStartGameSelection(static_cast<engine::Node*>(button)); }
    void exitGameClicked(engine::Object* button) { handleExitGameSelection(static_cast<engine::Node*>(button)); }
    void playNextRoundClicked(engine::Object* button) {
        handlePlayNextRoundSelection(static_cast<engine::Node*>(button));
    }
    virtual void handleStartGameSelection(engine::Node* button);
    virtual void handleExitGameSelection(engine::Node* button);
    virtual void handlePlayNextRoundSelection(engine::Node* button) = 0;
    /// Those that the player goes on with.
    virtual void enableGameButtons(bool) {}

    // ---- The intro

    /// Answers its length in seconds.
    virtual float showIntroAnimation();
    virtual void willShowIntroAnimation() {}
    virtual void hideIntroAnimation() {}
    virtual void didHideIntroAnimation() {}

    // ---- Rounds, counted from 0 on

    int getAllRoundsCount() const { return getStepsCount(); }
    int getCurrentRoundNumber() const;
    /// After the current one.
    int getLeftRoundsCount() const;
    /// The next step becomes the current one; after the last one nothing changes.
    void activateNextBonusRound();
    virtual void didActivateBonusRound() {}

    virtual void startPlayRound();
    /// Settles the round and counts what it has brought.
    virtual void playRound() = 0;
    virtual void sendSettleBonusWithOptionID(long id) { settleBonus(id, getCurrentRoundNumber()); }
    virtual void startRoundAnimations() { willStartRoundAnimations(); }
    virtual void willStartRoundAnimations() {}
    virtual void stopRoundAnimations() {}
    virtual void didStopRoundAnimations() = 0;
    virtual void showRoundWinResult() { willShowRoundWinResult(); }
    virtual void willShowRoundWinResult() = 0;
    virtual void hideRoundWinResult() { didHideRoundWinResult(); }
    virtual void didHideRoundWinResult() {}

    /// Counts what was won before a restart.
    virtual void recoverBonusState() = 0;
    virtual void didRecoverBonusState() {}

    // ---- Labels

    virtual void updateAllRoundsCountLabelWithValue(int count) = 0;
    virtual void updateCurrentRoundNumberLabelWithValue(int round) = 0;
    virtual void updateLeftRoundsCountLabelWithValue(int count) = 0;
    virtual void updateCurrentRoundWinLabelWithValue(double value) = 0;
    BONUS_NODE(engine::Label, AllRoundsCountLabel, GameplayLayer, "GameplayLayer", "AllRoundsCountLabel")
    BONUS_NODE(engine::Label, CurrentRoundNumberLabel, GameplayLayer, "GameplayLayer", "CurrentRoundNumberLabel")
    BONUS_NODE(engine::Label, LeftRoundsCountLabel, GameplayLayer, "GameplayLayer", "LeftRoundsCountLabel")
    BONUS_NODE(engine::Label, CurrentRoundWinLabel, GameplayLayer, "GameplayLayer", "CurrentRoundWinLabel")

    /// On the summary page.
    virtual engine::Label* getBonusWinLabel() const = 0;
    /// Has a place for the number.
    virtual const engine::String* getBonusWinFormat() const = 0;
    engine::String* constructWinAmountValue(double value);

    // ---- Settings

    BONUS_NODE(engine::SpriteMenuItem, StartGameButton, WelcomeLayer, "WelcomeLayer", "StartGameButton")
    BONUS_NODE(engine::Node, WelcomeCCB, WelcomeLayer, "WelcomeLayer", "WelcomeCCB")
    BONUS_NODE(engine::SpriteMenuItem, ExitGameButton, SummaryLayer, "SummaryLayer", "ExitGameButton")
    BONUS_NODE(engine::Node, SummaryCCB, SummaryLayer, "SummaryLayer", "SummaryCCB")
    BONUS_NODE(engine::Node, ShareCheckbox, SummaryLayer, "SummaryLayer", "ShareCheckboxTagPath")

    GAME_SETTING(float, getRoundAnimationDuration, getFloat, 0, "Bonus", "GameplayLayer", "RoundAnimationDuration")
    /// From the end of the last round on.
    GAME_SETTING(float, getSummaryLayerDelay, getFloat, 0, "Bonus", "SummaryLayer", "SummaryLayerDelay")
    virtual float getSummaryLayerCounterDelay() const { return 0; }
    GAME_SETTING(float, getWinValueIncreaseDuration, getFloat, 0, "Bonus", "SummaryLayer", "WinValueIncreaseDuration")
    BONUS_SOUND(getSoundMusic_Background, "SoundMusic_Background")
    BONUS_SOUND(getSoundEffect_Summary, "SoundEffect_Summary")
    /// How the layouts' nodes look when nothing happens with them.
    GAME_SETTING(engine::String*, getDefaultTimeline, getString, nullptr, "Bonus", "TimelineNames", "DefaultTimeline")

    void onDestroyComplete(EnemyObject*) override {}
    void onSelected(EnemyObject*) override {}
    void hideWelcomePage() override { hideWelcomeLayer(); }
    void createGUI() override;

protected:
    /// Answers the timeline's length in seconds; 0 for a missing node.
    float runTimeline(engine::Node* node, const engine::String* name) const;
    void runDefaultTimeline(engine::Node* node) const { runTimeline(node, getDefaultTimeline()); }
    template <class Value>
    static void writeValue(engine::Node* label, const engine::String* format, const Value& value) {
        const engine::String text(engine::formatText(format->getText(), value));
        setText(label, &text);
    }
    /// An option's data has lists of numbers under that name, "3,4", which stand for what it is worth. Answers one of
    /// them; the last one is never drawn from several.
    static std::vector<int> drawNumbers(const GameLottery* option, const engine::String* field);

private:
    void openGameplay();
    void leaveIntro(float) { hideIntroAnimation(); }
    void leaveRound(float) { stopRoundAnimations(); }
};

/// The name of a timeline at "Bonus"/"TimelineNames", or null.
#define BONUS_TIMELINE(Name) \
    GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Bonus", "TimelineNames", #Name)

/// A node on the page of the rounds, by its key at "Bonus"/"GameplayLayer".
#define GAMEPLAY_NODE(Type, Name) BONUS_NODE(Type, Name, GameplayLayer, "GameplayLayer", #Name)
