#pragma once

#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

#define SUMMARY_FORMAT(suffix, missing)                                                                           \
    GAME_SETTING(engine::String*, getSummaryFormat_##suffix, getString, engine::String::create(missing), "Bonus", \
                 "Summary", "Format", "SimpleBaseStrikeBonusSceneLayer_Summary_ConstructWinCalculateValue_" #suffix)

/// The base of bonus games in which the player has some lives. He chooses them on the welcome page; then each touch
/// brings the next option of the second step, in the server's order: a multiplier wins, extra strikes are more lives,
/// and anything else costs one. In other games every pick costs one. The game ends without lives or options.
///
/// Where the player chooses his lives, a game calls chooseLives(), and handleLivesSelectionComplete() when he has seen
/// them. An item that is touched goes to handleSelection(); the result is shown in showSelectionResultAnimation(),
/// which ends in handleAnimatingResultComplete(). PicksBonusSceneLayer has that course for games with items to open.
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

    /// What the server has given, whatever the player touches; the first option where it has marked none.
    GameLottery* getLivesChoice() const;
    /// Takes it. False when the player can't choose, or has chosen already.
    bool chooseLives();
    void handleLivesSelectionComplete();
    void handleLivesSelectionComplete(float delay);
    /// Answers whether the pick counts. It doesn't without a connection, and while the one before is still being shown.
    bool handleSelection(engine::Node* item);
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
    // What an option is worth, in play and after a restart alike.
    virtual long long getLivesOf(const GameLottery* option) const;
    virtual double getWinOf(const GameLottery* option) const;
    /// Whatever it brings; then an extra selection gives some, too.
    virtual bool everyPickCostsALife() const { return false; }
    virtual bool hasPicksLeft() const;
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

protected:
    /// For games whose picks cost a life: writes what is left without what the pick has given, until that arrives.
    void showPaidLife();

private:
    void writeLives(long long count);
    void openPicks();
    void openGameplay(float) { handleLivesSelectionComplete(); }
    void leaveRound(float) { proceedToNextRound(); }

    WeakPointer<engine::Node> selectedNode;
};

#undef SUMMARY_FORMAT
