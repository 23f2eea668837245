#pragma once

#include "Classes/Play/Bonus/SingleOptionBonusSceneLayer.h"

/// The pool: the player backs one of five swimmers. The result, among the five that there are, decides his place.
class RuvOdodezedBonusSceneLayer : public SingleOptionBonusSceneLayer {
public:
    static constexpr int swimmersCount = 5;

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
    void handleInteractions() override;
    void swimmerButtonSelected(engine::Object* button);
    void handleAnimations() override;
    void showSummaryPopup() override;
    void backClicked(engine::Object*);
    /// The round's multipliers don't count.
    double calculateWinSum() const override;

    /// From 0, the last one, to 4.
    int getSelectSwimmerPlace() const;

    // The summary is a page of the layout.
    engine::String* getSummaryPopupWinAmountString() override { return nullptr; }
    engine::String* getSummaryPopupWinFormulaString() override { return nullptr; }
    engine::String* getSummaryPopupWinFormulaDescriptionString() override { return nullptr; }

private:
    void playSoundOf(const char* key) const;
    float getSeconds(const char* key, float missing = 0) const;
    /// In the server's order of their values, the lowest first.
    std::vector<const GameLottery*> getOptionsByValue() const;
    void drawPlaces();
    void startRace(float);
    void jump(float);
    void finishRace(float) { didHandleInteractions(nullptr); }
    void endResults(float) { didHandleAnimations(nullptr); }

    int selectedSwimmer = -1;
    std::vector<int> places;  // of the swimmers
};
