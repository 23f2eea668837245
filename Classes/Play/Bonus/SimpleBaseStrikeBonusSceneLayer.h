#pragma once

#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

#define SUMMARY_FORMAT(suffix, missing)                                                                           \
    GAME_SETTING(engine::String*, getSummaryFormat_##suffix, getString, engine::String::create(missing), "Bonus", \
                 "Summary", "Format", "SimpleBaseStrikeBonusSceneLayer_Summary_ConstructWinCalculateValue_" #suffix)

/// The base of bonus games in which the player has some lives. He chooses them on the welcome page; then each touch
/// brings the next option of the second step, in the server's order: a multiplier wins, extra strikes are more lives,
/// and anything else costs one. The game ends without lives or options.
///
/// For the choice a game sets the selected lottery and the lives and calls handleLivesSelectionComplete(). An item that
/// is touched goes to handleSelection(), which doesn't guard against a second touch; the result is shown in
/// showSelectionResultAnimation(), which ends in handleAnimatingResultComplete().
class SimpleBaseStrikeBonusSceneLayer : public PagedBonusSceneLayer {
public:
    SimpleBaseStrikeBonusSceneLayer()
        : PagedBonusSceneLayer({.win = 600, .summaryWin = 700, .summaryCalculation = 701, .summaryDescription = 702}) {}

    PLAIN_VALUE(long long, Lives, 0)
    /// The item that the player has touched.
    engine::Node* getSelectedNode() const { return selectedNode; }
    void setSelectedNode(engine::Node* node) { selectedNode = node; }

    virtual void onGameplayStarted() {}
    /// For games; the picks are one step.
    virtual void onBonusStepActivated() {}
    /// The next pick may come.
    virtual void onRoundActivated() {}
    virtual void showSelectionResultAnimation() { proceedToNextRound(); }

    // ---- What the game calls

    void handleLivesSelectionComplete();
    void handleLivesSelectionComplete(float delay);
    void handleSelection(engine::Node* item);
    void handleAnimatingResultComplete() { proceedToNextRound(); }
    void handleAnimatingResultComplete(float delay);
    void proceedToNextRound();
    /// From the choice of lives to the picks.
    void proceedToNextBonusStep();
    void backToGameClicked(engine::Object* = nullptr) { exitGame(); }

    // ---- Win and lives

    virtual void updateWinValue();
    virtual void increaseAndUpdateWinValue();
    void updateLivesValue();
    /// How an option changes the lives.
    virtual long long getLivesOf(const GameLottery* option) const;
    void recoverWinValue();
    void recoverLivesValue();
    virtual const char* getWinLabelFormat() const { return "%lld"; }
    virtual engine::Label* getLivesLabel() const;
    virtual const char* getLivesLabelFormat() const { return "%lld"; }

    // How games write the calculation, by the multipliers that count.
    SUMMARY_FORMAT(S_B, "%sx%sx%dx%d = %s")
    SUMMARY_FORMAT(S, "%sx%sx%d = %s")
    SUMMARY_FORMAT(B, "%sx%sx%d = %s")
    SUMMARY_FORMAT(Normal, "%sx%s = %s")

    void createGUI() override;
    void initClickListeners() override;
    void hideWelcomePage() override;

private:
    void openGameplay(float) { handleLivesSelectionComplete(); }
    void leaveRound(float) { proceedToNextRound(); }

    WeakPointer<engine::Node> selectedNode;
};

#undef SUMMARY_FORMAT
