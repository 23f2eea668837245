#pragma once

#include <limits>

#include "Classes/Play/QuellarGameSceneLayer.h"

class PlayLotteryStep;

/// The base of board games whose result is a sequence of steps, each of which fills the cells of the board.
///
/// A game shows something while the server decides, and then each step. It ends both with the operation whose name
/// begins with `did`. The first may end before the result is there.
class CellStepBasedGameSceneLayer : public QuellarGameSceneLayer {
public:
    // ---- The board

    virtual int getCellsCount() const = 0;
    /// Before each round.
    virtual void cleanGameField() = 0;
    virtual bool isCellWildCard(const engine::String* name) const = 0;
    virtual bool isCellBonus(const engine::String* name) const = 0;
    virtual bool isCellScatter(const engine::String* name) const = 0;
    /// The names that cells have, for developers; may be null.
    virtual engine::Array* getSupportedItems() const { return nullptr; }

    // ---- A round

    virtual void showRoundPendingAnimation() { didShowRoundPendingAnimation(); }
    void didShowRoundPendingAnimation();
    virtual void showRoundStepAnimation() { didShowRoundStepAnimation(); }
    virtual void didShowRoundStepAnimation();
    /// The last one's, once all were shown.
    PLAIN_VALUE(int, CurrentStepIndex, 0)

    // ---- The result. Where there is no such step or cell, nothing is special and nothing wins

    /// The index of the step that is shown.
    static constexpr int currentStep = std::numeric_limits<int>::max();
    bool hasSteps() const { return getSteps() && !getSteps()->isEmpty(); }
    PlayLotteryStep* getStep(int step) const;
    GameLottery* getCell(int position, int step) const;
    bool isLastStep() const;
    bool isCellSpecial(int position, int step) const;
    bool isCellWinning(int position, int step) const;
    bool hasBonusInStep(int step) const;
    bool hasScatterInStep(int step) const;
    /// One that stands for the symbol that has matched.
    bool hasWildCardInStep(int step) const;
    double getStepActualWin(int step) const;
    /// The prize that was at stake.
    double getStepDisplayWin(int step) const;
    /// How many times that prize the step has won.
    int getStepMultiplier(int step) const;

    void createGUI() override;
    void didStartNewRound() override;
    void stopRoundAnimation() override;
    void giveUpRound() override;

protected:
    enum class StepState { Idle, Pending, ResultReceived, ShowingSteps };
    StepState getStepState() const { return stepState; }
    /// A test for a cell's name.
    using Kind = bool (CellStepBasedGameSceneLayer::*)(const engine::String* name) const;

private:
    bool hasCellInStep(int step, Kind kind) const;
    const engine::Array* getSteps() const;
    void finishSteps();

    StepState stepState = StepState::Idle;
    bool pendingAnimationShown = false;
};
