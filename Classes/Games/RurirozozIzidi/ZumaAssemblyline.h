#pragma once

#include <optional>

#include "Classes/Games/RurirozozIzidi/ZumaPath.h"

namespace Zuma {

struct Ball {
    Point<float> position;
    Point<float> previousPosition;  // before its last move
    float linePos = 0;              // the way from the track's start
    SplinesPos splinesPos;
    unsigned number = 0;  // no other ball ever has it
    bool reachedEnd = false;
    bool insideBlindZone = false;
};
using Balls = std::vector<Ball>;

class Assemblyline;

/// What happens on a track.
class AssemblylineSignals {
public:
    virtual ~AssemblylineSignals() = default;
    virtual void signalBallCreatedInitial(Assemblyline&, int /*index*/, const Ball&) {}
    virtual void signalBallCreated(Assemblyline&, int /*index*/, const Ball&) {}
    virtual void signalBallCreatedAtBeginning(Assemblyline&, int /*index*/, const Ball&) {}
    virtual void signalBallDeleted(Assemblyline&, unsigned /*number*/) {}
    /// Answers whether a ball has been added; then there may be room for another one.
    virtual bool signalEmptySpaceAfterTheLastBall(Assemblyline&) { return false; }
    virtual void signalBallReachedEnd(Assemblyline&, unsigned /*number*/) {}
    virtual void signalCollapsed(Assemblyline&) {}
};

/// A track with its chain. The first ball, the head, is nearest to the end; new ones enter behind the last one. While a
/// ball squeezes in, or a gap closes, the chain stands still.
class Assemblyline {
public:
    Assemblyline(Path::CreateMethod method, Splines curves, float ballSpeed, float ballDistance);

    const Path& getPath() const { return path; }
    const Balls& getBalls() const { return balls; }
    void setCallback(AssemblylineSignals* newListener);
    void assignBallSpeed(float speed) { ballSpeed = speed; }
    void assignBallDistance(float distance) { ballDistance = distance; }

    void placeInitialBalls(int count);
    void step(float seconds);

    /// Makes room there for a new ball.
    void commandInsertNewBallAtPos(float seconds, float linePos);
    /// Closes the gap there, at the latest after that time.
    void commandCollapse(float seconds, float linePos);
    /// Nothing happens without room for it.
    void commandInsertNewBallAtBeginningConnected();
    /// Leaves a gap.
    void commandRemoveBallsWithNumber(unsigned number);
    void commandRemoveBallsWithNumbers(const std::vector<unsigned>& numbers);

    /// The balls' places in the chain.
    struct Neighbours {
        std::optional<std::size_t> before;  // towards the track's end
        std::optional<std::size_t> after;
    };
    Neighbours findClosestBallsToLinePos(float linePos) const;
    /// Where a ball will be, if the chain just rolls on.
    float getLinePosForFuture(float linePos, float seconds) const;

private:
    enum class Operation { Uncollapse, Collapse };
    struct Command {
        Operation operation;
        float timeLeft;
        float linePos;
    };

    Ball createBall(float linePos);
    void ballPosShift(Ball& ball, float way) const;
    void shiftAllBefore(std::size_t last, float way);
    void shiftAllAfter(std::size_t first, float way);
    void advance(float seconds);
    void collapse(float seconds);
    void uncollapse(float seconds);
    float distanceTo(const std::optional<std::size_t>& ball, float linePos) const;
    /// Smaller moves aren't worth it.
    float getShortestMove() const { return 0.05f * ballDistance; }

    Path path;
    AssemblylineSignals* listener;
    Balls balls;
    std::vector<Command> commands;  // one after the other
    float ballSpeed;
    float ballDistance;

    static unsigned ballNumberNew;
};

}  // namespace Zuma
