#pragma once

#include "Classes/Games/RurirozozIzidi/ZumaAssemblyline.h"

namespace Zuma {

/// What happens in the game. A line is its number. All calls come from within ZumaController::step() or the command
/// that leads to them; they may give further commands.
class ZumaControllerCallback {
public:
    enum class Event { byCommand, initial, atBeginning, atEnd };

    virtual ~ZumaControllerCallback() = default;
    /// By command, it is the one that has been fired.
    virtual void ballInserted(int /*line*/, unsigned /*number*/, Event) {}
    virtual void ballRemoved(int /*line*/, unsigned /*number*/, Event) {}
    virtual void eventThereIsEmptySpaceAfterLastBall(int /*line*/) {}
    /// Expected to hit that ball.
    virtual void shootStarted(unsigned /*number*/) {}
    virtual void shootEnded() {}
    virtual void collapsed(int /*line*/) {}
    /// It has hit nothing.
    virtual void fireCancelled() {}
    virtual void collided() {}
    virtual void speedBoostEnded() {}
};

/// All tracks, and the ball that is fired into their chains.
class ZumaController : private AssemblylineSignals {
public:
    ZumaController() { clear(); }

    void clear();
    void setCallback(ZumaControllerCallback* newListener);
    /// Where shots start.
    void setCannon(Point<float> place) { cannon = place; }
    /// The distance of neighbours, and how near a shot has to come. Like the speed it counts for the next lines.
    void assignBallsClearDistance(float distance) { ballsClearDistance = distance; }
    void assignBallsSpeed(float speed) { ballsSpeed = speed; }
    /// A track through each list of points. One that is too short for a curve brings none.
    void assignNewLines(const std::vector<Points>& tracks, int initialBalls);

    void step(float seconds);

    /// Answers the ball that it should hit. It isn't fired when it would hit none, or while another one is on its way.
    std::optional<unsigned> commandFireAtPos(Point<float> target);
    struct Aim {
        Point<float> point;
        int line = 0;
        unsigned number = 0;
    };
    /// What a shot in that direction would hit in half a second.
    std::optional<Aim> getPointItself(Point<float> target) const;
    void commandSetBoosSpeedXForTime(float seconds, float factor);
    void commandPause(int line, bool paused);
    void commandCollapse(int line, float linePos);
    void commandRemoveBallsWithNumbers(int line, const std::vector<unsigned>& numbers);

    /// By line.
    std::vector<Balls> getBalls() const;
    bool isFireSeen() const { return fireState != FireState::Idle; }
    Point<float> getFirePos() const { return firePosition; }

private:
    enum class FireState { Idle, Flying, Settling };
    struct Hit {
        std::size_t line = 0;
        float time = 1;
        float linePos = 0;
        unsigned number = 0;
    };
    std::optional<Hit> findCollision(Point<float> from, Point<float> to, float future = 0) const;
    /// Beyond all lines in that direction.
    Point<float> findFarthestTarget(Point<float> target) const;
    void changeLinesSpeed(float factor);
    void stepBoost(float seconds);
    void fly(float seconds);
    void moveFiredBall(float seconds);
    Assemblyline* findLine(int number);
    int numberOf(const Assemblyline& line) const;

    void signalBallCreatedInitial(Assemblyline& line, int index, const Ball& ball) override;
    void signalBallCreated(Assemblyline& line, int index, const Ball& ball) override;
    void signalBallCreatedAtBeginning(Assemblyline& line, int index, const Ball& ball) override;
    bool signalEmptySpaceAfterTheLastBall(Assemblyline& line) override;
    void signalBallReachedEnd(Assemblyline& line, unsigned number) override;
    void signalCollapsed(Assemblyline& line) override;

    std::vector<Assemblyline> lines;
    std::vector<bool> pausedLines;
    ZumaControllerCallback* listener = nullptr;
    float boostTimeLeft = 0;
    FireState fireState = FireState::Idle;
    Point<float> cannon, firePosition, previousFirePosition;
    Point<float> legTarget;
    float legTimeLeft = 0;
    float ballsClearDistance = 15;
    float ballsSpeed = 0;
};

}  // namespace Zuma
