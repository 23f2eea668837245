/*
 * Declares the bonus layer: getters for its nodes, overrides of the base's steps, and the state
 * that links touch and shot. The base drives the course through the overrides; the private methods
 * add the timelines, sounds and aiming. The fields are few because most nodes are reached through
 * the getters declared by the macros.
 */
#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

// The name of the getter is also its key below "TagPaths": HeartsContainer is found under the key
// "HeartsContainer". Renaming one means renaming the other in the configuration.
#define ARUVERI_NODE(Type, Name, Container) BONUS_NODE(Type, Name, Container, "TagPaths", #Name)

/// The player chooses a cupid, which has his arrows, and shoots them at hearts: he aims while his finger is down, and
/// shoots as he lifts it over one.
class RezividizAruveriBonusSceneLayer : public PicksBonusSceneLayer {
public:
    // ---- The choice of arrows

    ARUVERI_NODE(engine::Node, LivesSelectionCupidsContainer, WelcomeLayer)
    ARUVERI_NODE(engine::Node, LivesSelectionCupidsMenu, WelcomeLayer)
    ARUVERI_NODE(engine::Node, LivesSelectionLabelsContainer, WelcomeLayer)
    void handleLivesSelection(engine::Object* button);

    // ---- The game

    ARUVERI_NODE(engine::Node, HUDContainer, GameLayer)
    ARUVERI_NODE(engine::Node, HUDUpdatingCCB, HUDContainer)
    ARUVERI_NODE(engine::Node, LivesLabelCCB, HUDContainer)
    ARUVERI_NODE(engine::Node, WinLabelCCB, HUDContainer)
    BONUS_NODE(engine::Label, ShownLives, LivesLabelCCB, "TagPaths", "LivesLabel")
    BONUS_NODE(engine::Label, ShownWin, WinLabelCCB, "TagPaths", "WinLabel")
    ARUVERI_NODE(engine::Node, HeartsContainer, GameLayer)
    ARUVERI_NODE(engine::Node, ArmedCupidContainer, GameLayer)
    ARUVERI_NODE(engine::Node, ArmedCupidCCB, ArmedCupidContainer)
    ARUVERI_NODE(engine::MenuItem, ExitGameButton, CongratulationsLayer)
    engine::Label* getLivesLabel() const override { return getShownLives(); }
    // Like getLivesLabel, it gives the base a label nested in one of the HUD's nodes.
    engine::Label* getWinLabel() const override { return getShownWin(); }

    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* heart, const GameLottery* option, Opening opening) override;
    // In seconds; 0 when the setting is missing.
    float getMissedItemsDuration() const override {
        return getConfiguration()->getFloat(0, "Bonus", "CongratulationPageShowingDelay");
    }

    // Answers true in any case; whether the touch does something is decided by isPickDue.
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void ccTouchCancelled(engine::Touch* touch) override;

    // ---- The course

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void showWelcomePage() override;
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;
    /// When the reward has arrived.
    void increaseAndUpdateWinValue() override {}

private:
    float getParameter(const char* key) const;
    float play(engine::Node* node, const char* timelineKey) const;
    void playSoundOf(const char* key) const;
    engine::Label* findLabelBelow(const engine::Node* node, const char* pathKey) const;
    std::vector<engine::Node*> getCupidButtons() const;
    void animateCupidSelection(int cupid, const GameLottery* option, bool isChosen);
    void showOtherLives(float);

    void aim(const engine::Touch* touch);
    void highlight(engine::Node* heart);
    void openHeart(engine::Node* heart, const GameLottery* option) const;
    float sendReward(const engine::Node* heart, float delay);
    void rewardArrived();
    void exitGameClicked(engine::Object* button);

    engine::Node* getCounter() const;

    // Null while no closed heart is aimed at. aim sets it through highlight, and both ends of a
    // touch clear it.
    WeakPointer<engine::Node> selectedHeart;  // below the finger
    // Kept from the shot until rewardArrived hides it.
    WeakPointer<engine::Node> shotHeart;
    // The place among the buttons, kept for showOtherLives, which runs a second later.
    int chosenCupid = 0;
};

#undef ARUVERI_NODE
