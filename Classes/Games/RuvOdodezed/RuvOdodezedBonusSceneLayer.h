/*
 * Declares a race bonus whose pages, buttons and labels are nodes named by a parent and a tag path
 * key. The overridden steps open a page, while the click handlers and the timed methods carry the
 * game on to the next one. A single choice and the places drawn for it link these steps.
 */
#pragma once

#include "Classes/Games/Shared/RaceBonusSceneLayer.h"

/// The pool: the player backs one of five swimmers.
class RuvOdodezedBonusSceneLayer : public RaceBonusSceneLayer {
public:
    // ---- The pages lie in the main layout

    BONUS_NODE(engine::Node, WelcomeLayer, LayoutContainerLayer, "TagPath", "WelcomeLayer")
    BONUS_NODE(engine::Node, SwimmerSelectionLayer, LayoutContainerLayer, "TagPath", "SelectSwimmerLayer")
    BONUS_NODE(engine::Node, GameLayer, LayoutContainerLayer, "TagPath", "GameLayer")
    BONUS_NODE(engine::Node, ResultCompetitionNode, LayoutContainerLayer, "TagPath", "ResultCompetitionNode")
    BONUS_NODE(engine::Node, CongratulationsLayer, LayoutContainerLayer, "TagPath", "CongratulationsLayer")
    BONUS_NODE(engine::Node, StartButton, WelcomeLayer, "TagPath", "StartButton")
    BONUS_NODE(engine::Node, WelcomeValues, WelcomeLayer, "TagPath", "WelcomeValues")
    BONUS_NODE(engine::Node, SwimmerMenu, SwimmerSelectionLayer, "TagPath", "SwimmerMenu")
    BONUS_NODE(engine::Node, SwimmersCCB, GameLayer, "TagPath", "SwimmerCCB")
    BONUS_NODE(engine::Node, FinishNode, GameLayer, "TagPath", "FinishNode")
    BONUS_NODE(engine::Node, ResultRows, ResultCompetitionNode, "TagPath", "ResultRows")
    BONUS_NODE(engine::Node, BackButton, CongratulationsLayer, "TagPath", "BackButton")
    BONUS_NODE(engine::Node, SummaryWinLabel, CongratulationsLayer, "TagPath", "SummaryWinLabel")

    // ---- The course

    void handleInitialization() override;
    void showWelcomePopup() override;
    void startClicked(engine::Object*);
    // Only opens the choice; the step ends much later, in finishRace.
    void handleInteractions() override;
    void swimmerButtonSelected(engine::Object* button);
    void handleAnimations() override;
    void showSummaryPopup() override;
    void backClicked(engine::Object*);
    int getSelectSwimmerPlace() const { return getPlaceOfChosen(); }

private:
    void playSoundOf(const char* key) const;
    float getSeconds(const char* key, float missing = 0) const;
    void startRace(float);
    void jump(float);
    // Takes a float because the scheduler calls it with one; the value is not needed.
    void finishRace(float) { didHandleInteractions(nullptr); }
    void endResults(float) { didHandleAnimations(nullptr); }

    // The index of the chosen child of the menu, or -1 before the choice. It also locks the menu
    // against a second one.
    int selectedSwimmer = -1;
    // Indexed by swimmer, with 0 for the last place and 4 for the winner. Empty until startRace.
    std::vector<int> places;  // of the swimmers
};
