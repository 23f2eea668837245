#pragma once

class GameEvent;
namespace engine {
class Array;
}

/// Moments at which the booster missions come before the game.
enum class GameEngineInterruption { None, Win, BonusWin, Popups };

/// Holds a game back while the booster missions have their turn, one at a time. What the scene tells meanwhile is lost.
class FlowInterruption {
public:
    /// The game; it owns the interruption.
    class Flow {
    public:
        virtual ~Flow() = default;
        virtual void handleGameFlowEvent(const GameEvent* event) = 0;
        virtual void completeCurrentRoundAfterInterruption() = 0;
    };

    explicit FlowInterruption(Flow& flow) : flow(flow) {}

    /// The events by which one ends; the game hears of them for it.
    static engine::Array* endings();
    /// Every event of the scene: the game gets it now, later, or not at all.
    void handleGameEvent(const GameEvent* event);
    /// The round is over as soon as there are no popups left.
    void interruptEndOfRound();
    /// The player doesn't wait for popups that haven't come.
    void skipAtEndOfRound();

private:
    static GameEngineInterruption startedBy(const GameEvent* event);
    bool checkInterruptionFinished(const GameEvent* event) const;
    void interruptGameFlow(GameEngineInterruption kind, const GameEvent* event);
    void handleInterruption() const;
    void restoreGameFlow(const GameEvent* event);

    Flow& flow;
    GameEngineInterruption interruption = GameEngineInterruption::None;
    // What is held back: one of them.
    const GameEvent* heldEvent = nullptr;
    bool isEndOfRoundHeld = false;
};
