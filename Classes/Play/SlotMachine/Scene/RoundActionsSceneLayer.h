#pragma once

#include <functional>
#include <map>

#include "Classes/Model/Rounds/RoundCompletionAction.h"
#include "Classes/Play/SlotMachine/Scene/ConfiguredReelsSceneLayer.h"

/// Between the stop of the reels and the engine's own steps a game may show round actions, one at a time. Its
/// configuration lists them. Some results go through several grids, the matrix states, with actions around them.
///
/// A game shows its own actions and leaves the others to the base.
class RoundActionsSceneLayer : public ConfiguredReelsSceneLayer {
public:
    /// A game's own ones by name. Each begins what it shows, and answers the seconds until the round goes on.
    using RoundActions = std::map<std::string, std::function<float()>, std::less<>>;
    virtual RoundActions getRoundActions() { return {}; }
    /// Ends with finishRoundAction().
    virtual void executeRoundAction(const engine::String* name);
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
    virtual bool areMatrixStatesAvailable() const;
    virtual int getCurrentMatrixStateIndex() const { return currentMatrixStateIndex; }
    virtual void setCurrentMatrixStateIndex(int index) { currentMatrixStateIndex = index; }
    /// Null without one.
    MatrixState* getCurrentMatrixState() const;
    engine::Array* getIconsFromLastLotteriesReceived() const override;
    engine::Array* getWinningLines() const override;
    virtual void showWinningLinesAnimationForMatrixState(const engine::String* action);
    /// Whether each of them adds its win to the field when its lines show, once, instead of all at the end.
    virtual bool countsWinOfEachMatrixState() const { return false; }
    /// Whether the field goes on from one to the next, instead of beginning at 0 with each respin.
    virtual bool addsUpWinsOfMatrixStates() const { return true; }
    void animateWinUpdate() override;

    void stopRoundAnimation() override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;

private:
    void countWinOfMatrixState();
    /// What the field lacks of the whole win.
    void countRestOfWin();
    void executePendingRoundActions();
    void executeCurrentRoundAction();
    void endRoundAction(engine::Object* name) { finishRoundAction(engine::cast<engine::String>(name)); }
    void stopRespin(float) { stopRoundAnimation(); }

    int currentMatrixStateIndex = 0;
    int countedMatrixStates = 0;
    double countedWin = 0;
};
