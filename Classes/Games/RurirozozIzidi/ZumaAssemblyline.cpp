/*
 * Moves a chain of balls along a path, and opens or closes gaps in it. Each step either rolls the
 * whole chain on or, while commands wait, works on the first of them alone. The balls are stored
 * from the head backwards, so their way from the start falls with the index; searching, inserting
 * and shifting parts of the chain rest on that order. Changes are told to a listener, mostly after
 * the chain has been brought up to date.
 */
#include "Classes/Games/RurirozozIzidi/ZumaAssemblyline.h"

#include <algorithm>

namespace Zuma {

// One counter serves all tracks, so a number is unique across them and not just within one chain.
unsigned Assemblyline::ballNumberNew = 0;

// Stands in for a missing listener with signals that do nothing, so callers needn't test the
// pointer.
static AssemblylineSignals nobody;
static constexpr float rush = 4;  // how much faster balls make room or close up

Assemblyline::Assemblyline(Path::CreateMethod method, Splines curves, float ballSpeed, float ballDistance)
    : listener(&nobody), ballSpeed(ballSpeed), ballDistance(ballDistance) {
    path.assign(method, std::move(curves));
}

void Assemblyline::setCallback(AssemblylineSignals* newListener) {
    listener = newListener ? newListener : &nobody;
}

// ---- Balls

Ball Assemblyline::createBall(float linePos) {
    Ball ball;
    ball.number = ballNumberNew++;
    ballPosShift(ball, linePos);
    ball.previousPosition = ball.position;  // it hasn't come from anywhere
    return ball;
}

// Both measures of the place must move together. The way along the track is held between 0 and its
// length, so a ball pushed past the end stays at the length, which advance takes as arrival.
void Assemblyline::ballPosShift(Ball& ball, float way) const {
    ball.splinesPos = path.getSplinesPosAndDistanceWithOffset(ball.splinesPos, way);
    ball.previousPosition = ball.position;
    ball.position = path.getPointWithSplinePos(ball.splinesPos);
    ball.linePos = std::clamp(ball.linePos + way, 0.0f, path.getLength());
    ball.insideBlindZone = path.isLinePosInsideBlindZone(ball.linePos);
}

void Assemblyline::shiftAllBefore(std::size_t last, float way) {
    for (std::size_t i = 0; i <= last; ++i)
        ballPosShift(balls[i], way);
}

void Assemblyline::shiftAllAfter(std::size_t first, float way) {
    for (std::size_t i = first; i < balls.size(); ++i)
        ballPosShift(balls[i], way);
}

void Assemblyline::placeInitialBalls(int count) {
    if (path.isEmpty())
        return;
    // Counts down so that the head is stored first: three balls with a distance of 10 stand at 20,
    // 10 and 0, with the indices 0, 1 and 2.
    for (int place = count - 1; place >= 0; --place) {
        const Ball ball = createBall(ballDistance * static_cast<float>(place));
        balls.push_back(ball);
        listener->signalBallCreatedInitial(*this, count - 1 - place, ball);
    }
}

void Assemblyline::commandInsertNewBallAtBeginningConnected() {
    if (!balls.empty() && balls.back().linePos < ballDistance)
        return;
    // The new ball touches the chain exactly: with a distance of 10 and the last ball at 13 it
    // enters at 3. An empty chain starts at 0.
    const Ball ball = createBall(balls.empty() ? 0 : balls.back().linePos - ballDistance);
    balls.push_back(ball);
    listener->signalBallCreatedAtBeginning(*this, static_cast<int>(balls.size()) - 1, ball);
}

void Assemblyline::commandRemoveBallsWithNumber(unsigned number) {
    // A number that isn't in the chain is ignored, and nothing is signalled.
    const auto found = std::ranges::find(balls, number, &Ball::number);
    if (found == balls.end())
        return;
    balls.erase(found);
    listener->signalBallDeleted(*this, number);
}

void Assemblyline::commandRemoveBallsWithNumbers(const std::vector<unsigned>& numbers) {
    for (const unsigned number : numbers)
        commandRemoveBallsWithNumber(number);
}

// ---- The chain moves

void Assemblyline::step(float seconds) {
    if (commands.empty())
        advance(seconds);
    else if (commands.front().operation == Operation::Collapse)
        collapse(seconds);
    else
        uncollapse(seconds);
}

void Assemblyline::advance(float seconds) {
    std::vector<unsigned> arrived;
    for (Ball& ball : balls) {
        ballPosShift(ball, ballSpeed * seconds);
        if (ball.linePos >= path.getLength() && !std::exchange(ball.reachedEnd, true))
            arrived.push_back(ball.number);
    }
    // Arrivals are signalled after the loop, since a listener may add or remove balls, which would
    // invalidate the iteration. The flag reports a ball once, though it stays at the end.
    for (const unsigned number : arrived)
        listener->signalBallReachedEnd(*this, number);
    // A fast step can leave room for several balls: with a distance of 10 and the last one at 25,
    // balls enter at 15 and 5, and then the loop ends.
    while (ballDistance > 0 && !balls.empty() && balls.back().linePos >= ballDistance)  // without one it never ended
        if (!listener->signalEmptySpaceAfterTheLastBall(*this))
            break;
}

Assemblyline::Neighbours Assemblyline::findClosestBallsToLinePos(float linePos) const {
    // Finds the first ball nearer to the start than the place; a ball exactly on it counts as
    // before. Either side stays empty at an end of the chain.
    const auto after = std::ranges::find_if(balls, [=](const Ball& ball) { return ball.linePos < linePos; });
    const auto place = static_cast<std::size_t>(after - balls.begin());
    Neighbours found;
    if (after != balls.end())
        found.after = place;
    if (place > 0)
        found.before = place - 1;
    return found;
}

// The index must exist; callers test it first.
float Assemblyline::distanceTo(const std::optional<std::size_t>& ball, float linePos) const {
    return std::abs(balls[*ball].linePos - linePos);
}

float Assemblyline::getLinePosForFuture(float linePos, float seconds) const {
    return std::clamp(linePos + ballSpeed * seconds, 0.0f, path.getLength());
}

// ---- Commands

void Assemblyline::commandInsertNewBallAtPos(float seconds, float linePos) {
    commands.push_back({Operation::Uncollapse, std::trunc(seconds), linePos});
}

void Assemblyline::commandCollapse(float seconds, float linePos) {
    commands.push_back({Operation::Collapse, std::trunc(seconds), linePos});
}

/// Both parts slide there until their ends are half a distance away.
void Assemblyline::collapse(float seconds) {
    auto& [operation, timeLeft, linePos] = commands.front();
    const auto [before, after] = findClosestBallsToLinePos(linePos);
    bool isMoving = false;
    const auto moveFor = [&, place = linePos, time = timeLeft](const std::optional<std::size_t>& ball) {
        // Each side stops half a distance from the middle. With a distance of 10, a gap at 10 and
        // balls at 20 and 0, both move by 5 and meet at 15 and 5.
        const float rest = distanceTo(ball, place) - ballDistance / 2;
        const float way =
            rest > 0 ? std::min(rest, std::max(rush * ballSpeed * seconds, (rest + ballDistance / 2) / time)) : 0;
        isMoving = isMoving || way > getShortestMove();
        return way > getShortestMove() ? way : 0;
    };
    // A gap at an end of the chain has nothing to close, so nothing moves and the command ends in
    // this step.
    if (before && after) {
        shiftAllBefore(*before, -moveFor(before));
        shiftAllAfter(*after, moveFor(after));
    }
    timeLeft -= seconds;
    if (isMoving && timeLeft > 0)
        return;
    // The bindings above refer into this command and are dead from here on. It goes before the
    // signal, so a listener finds it done.
    commands.erase(commands.begin());
    listener->signalCollapsed(*this);
}

/// Both parts move away until there is a whole distance on each side.
void Assemblyline::uncollapse(float seconds) {
    const float linePos = commands.front().linePos;
    const auto [before, after] = findClosestBallsToLinePos(linePos);
    bool isMoving = false;
    const auto moveFor = [&, place = linePos](const std::optional<std::size_t>& ball) {
        // A neighbour that is already far enough away gives a negative way, which counts as no
        // move.
        const float way = std::min(rush * ballSpeed * seconds, ballDistance - distanceTo(ball, place));
        isMoving = isMoving || way > getShortestMove();
        return way > getShortestMove() ? way : 0;
    };
    if (before)
        shiftAllBefore(*before, moveFor(before));
    if (after)
        shiftAllAfter(*after, -moveFor(after));
    const float whole = 2 * ballDistance;
    // With one neighbour the gap counts as whole once that one is a distance away; with none there
    // is room at once.
    const float gap = before && after   ? distanceTo(before, linePos) + distanceTo(after, linePos)
                      : before || after ? (distanceTo(before ? before : after, linePos) < ballDistance ? 0 : whole)
                                        : whole;
    if (isMoving && gap < whole)
        return;
    const Ball ball = createBall(linePos);
    // The new ball takes the index of the one behind it, or follows the last one, which keeps the
    // order from the head backwards.
    const std::size_t index = after ? *after : before ? *before + 1 : 0;
    balls.insert(balls.begin() + static_cast<std::ptrdiff_t>(index), ball);
    commands.erase(commands.begin());
    // Comes last, so the listener finds the ball in the chain and the command gone. It gets the
    // local copy, which stays valid if it changes the chain.
    listener->signalBallCreated(*this, static_cast<int>(index), ball);
}

}  // namespace Zuma
