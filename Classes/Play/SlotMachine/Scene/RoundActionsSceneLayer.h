#pragma once

#include "Classes/Model/Rounds/RoundCompletionAction.h"
#include "Classes/Play/SlotMachine/RoundActions.h"
#include "Classes/Play/SlotMachine/Scene/ConfiguredReelsSceneLayer.h"

/// Between the stop of the reels and the engine's own steps a game may show round actions, one at a time. Its
/// configuration lists them. Some results go through several grids, the matrix states, with actions around them.
///
/// A game shows its own actions and leaves the others to the base.
class RoundActionsSceneLayer : public ConfiguredReelsSceneLayer {
public:
    using RoundActions = ::RoundActions;
    /// Does this, and goes on after the seconds that the configuration has for the name.
    RoundAction timed(const char* name, std::function<void()> act) const;
    /// A game's own ones.
    virtual RoundActions getRoundActions() { return {}; }
    /// Ends with finishRoundAction().
    virtual void executeRoundAction(const engine::String* name);
    /// Those of the features that the game is put together from.
    virtual RoundActions getRoundActionsOfParts() { return {}; }
    virtual void pushFirstActionsOfParts() {}
    /// Nothing when another one is shown.
    void finishRoundAction(const engine::String* name);
    bool hasActionInProgress() const { return !RoundCompletionAction::Unknown->isEqual(getCurrentAction()); }
    /// "Unknown" for none.
    const engine::String* getCurrentAction() const;

    // ---- Those of this round

    void setPreCompletionActionsForCurrentRound();
    void pushRoundAction(engine::String* name);
    void pushRoundActions(const engine::Array* names);
    void cancelPendingRoundActions();
    bool hasPendingRoundActions() const;

    // ---- Those of the configuration

    GAME_SETTING(engine::Dictionary*, getRoundActionsDurations, getDictionary, nullptr, "Game", "RoundActionsDurations")
    float roundActionDuration(const engine::String* name, float missing = 0) const;
    GAME_SETTING(engine::Array*, getRoundPreCompletionActions, getArray, nullptr, "Game", "RoundPreCompletionActions")
    // Around the matrix states.
    GAME_SETTING(engine::Array*, getPreMatrixStatesActions, getArray, nullptr, "Game", "PreMatrixStatesActions")
    GAME_SETTING(engine::Array*, getFirstOfManyMatrixStatesActions, getArray, nullptr, "Game",
                 "FirstOfManyMatrixStatesActions")
    GAME_SETTING(engine::Array*, getMatrixStateCompletionActions, getArray, nullptr, "Game",
                 "MatrixStateCompletionActions")
    GAME_SETTING(engine::Array*, getMatrixStateTransitionActions, getArray, nullptr, "Game",
                 "MatrixStateTransitionActions")
    GAME_SETTING(engine::Array*, getPostLastOfManyMatrixStatesActions, getArray, nullptr, "Game",
                 "PostLastOfManyMatrixStatesActions")
    GAME_SETTING(engine::Array*, getPostMatrixStatesActions, getArray, nullptr, "Game", "PostMatrixStatesActions")

    // ---- Matrix states

    engine::Array* getMatrixStates() const;
    /// Null for a round without respins.
    RespinParameters* getRespinParameters() const;
    virtual bool areMatrixStatesAvailable() const;
    virtual int getCurrentMatrixStateIndex() const { return currentMatrixStateIndex; }
    virtual void setCurrentMatrixStateIndex(int index) { currentMatrixStateIndex = index; }
    /// Null without one.
    MatrixState* getCurrentMatrixState() const;
    /// Those that are still to come.
    int getMatrixStatesLeft() const;
    /// The reels show its symbols without a spin.
    void showMatrixState();
    /// Its symbols fall into the gaps that removed cells have left; see SlotMachineLayer::removeContainerNode(). For a
    /// round action to answer with, which then ends with the fall.
    float refillReels();
    engine::Array* getIconsFromLastLotteriesReceived() const override;
    engine::Array* getWinningLines() const override;
    virtual void showWinningLinesAnimationForMatrixState(const engine::String* action);
    /// Whether each of them adds its win to the field when its lines show, once, instead of all at the end.
    virtual bool countsWinOfEachMatrixState() const { return false; }
    /// Whether the field goes on from one to the next, instead of beginning at 0 with each respin.
    virtual bool addsUpWinsOfMatrixStates() const { return true; }
    /// What the field has counted up in this round.
    double getCountedWin() const { return countedWin; }
    void animateWinUpdate() override;

    void stopRoundAnimation() override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;
    /// The end of showWildCardAnimation(): the round goes on with its actions.
    void didFinishWildCardAnimation();
    void slotMachineCollapsed(::SlotMachineLayer* machine) override;

protected:
    void finishRoundActionLater(const engine::String* name, float seconds);
    /// Into the field: a win that has no line, before the others.
    void countWinAhead(double win);

private:
    void countWinOfMatrixState();
    void countWinOfLines();
    void countWin(double win);
    void countUp(double win);
    /// What the field lacks of the whole win.
    void countRestOfWin();
    void executePendingRoundActions();
    void executeCurrentRoundAction();

    void endRoundAction(engine::Object* name) { finishRoundAction(engine::cast<engine::String>(name)); }
    void stopRespin(float) { stopRoundAnimation(); }

    int currentMatrixStateIndex = 0;
    int countedMatrixStates = 0;
    double countedWin = 0;
    bool countsLines = false;
    bool isRefilling = false;
};
