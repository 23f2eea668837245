/*
 * Runs several lines of rolling balls and one shot fired among them, and tells a listener what
 * happens. step() first ends a speed boost that is due, then moves the lines that aren't paused,
 * then the shot. A shot goes from Idle to Flying in commandFireAtPos(), to Settling when fly()
 * finds a contact, and back to Idle when a line reports the created ball or the shot has hit
 * nothing. Lines report through the signal methods, which turn a line into its number by its place
 * in the vector.
 */
#include "Classes/Games/RurirozozIzidi/ZumaController.h"

#include <algorithm>

namespace Zuma {

using Event = ZumaControllerCallback::Event;

// Takes the calls while no listener is set, so listener is never null and needs no check.
static ZumaControllerCallback nobody;
static constexpr float flight = 0.5f;

void ZumaController::clear() {
    lines.clear();
    pausedLines.clear();
    fireState = FireState::Idle;
    cannon = firePosition = previousFirePosition = {100, 100};
    if (!listener)
        listener = &nobody;
}

void ZumaController::setCallback(ZumaControllerCallback* newListener) {
    listener = newListener ? newListener : &nobody;
}

// ---- Lines

void ZumaController::assignNewLines(const std::vector<Points>& tracks, int initialBalls) {
    lines.clear();
    // Fewer than four points give no line, and the lines after such a track move up by one number.
    for (const Points& points : tracks)
        if (auto curves = curvesThrough(points); !curves.empty())
            lines.emplace_back(Path::CreateMethod::InPieces, std::move(curves), ballsSpeed, ballsClearDistance);
    pausedLines.assign(lines.size(), false);
    for (Assemblyline& line : lines)
        line.setCallback(this);
    // Comes after setCallback(), so that signals from placing the balls can reach the listener.
    for (Assemblyline& line : lines)
        line.placeInitialBalls(initialBalls);
}

Assemblyline* ZumaController::findLine(int number) {
    const auto place = static_cast<std::size_t>(number);
    return number >= 0 && place < lines.size() ? &lines[place] : nullptr;
}

// The line has to be an element of lines itself; the address of a copy would give a meaningless
// number.
int ZumaController::numberOf(const Assemblyline& line) const {
    return static_cast<int>(&line - lines.data());
}

std::vector<Balls> ZumaController::getBalls() const {
    std::vector<Balls> found;
    for (const Assemblyline& line : lines)
        found.push_back(line.getBalls());
    return found;
}

void ZumaController::commandPause(int line, bool paused) {
    if (findLine(line))
        pausedLines[static_cast<std::size_t>(line)] = paused;
}

void ZumaController::commandCollapse(int line, float linePos) {
    constexpr float longest = 10;
    if (Assemblyline* found = findLine(line))
        found->commandCollapse(longest, linePos);
}

void ZumaController::commandRemoveBallsWithNumbers(int line, const std::vector<unsigned>& numbers) {
    Assemblyline* found = findLine(line);
    if (!found)
        return;
    found->commandRemoveBallsWithNumbers(numbers);
    for (const unsigned number : numbers)
        listener->ballRemoved(line, number, Event::byCommand);
}

// ---- What lines tell

void ZumaController::signalBallCreatedInitial(Assemblyline& line, int, const Ball& ball) {
    listener->ballInserted(numberOf(line), ball.number, Event::initial);
}

void ZumaController::signalBallCreated(Assemblyline& line, int, const Ball& ball) {
    listener->ballInserted(numberOf(line), ball.number, Event::byCommand);
    // Idle comes before shootEnded(), so a listener can fire again from within that call; from
    // within ballInserted() above it would still be refused.
    fireState = FireState::Idle;
    listener->shootEnded();
}

void ZumaController::signalBallCreatedAtBeginning(Assemblyline& line, int, const Ball& ball) {
    listener->ballInserted(numberOf(line), ball.number, Event::atBeginning);
}

bool ZumaController::signalEmptySpaceAfterTheLastBall(Assemblyline& line) {
    listener->eventThereIsEmptySpaceAfterLastBall(numberOf(line));
    line.commandInsertNewBallAtBeginningConnected();
    return true;
}

void ZumaController::signalBallReachedEnd(Assemblyline& line, unsigned number) {
    line.commandRemoveBallsWithNumber(number);
    listener->ballRemoved(numberOf(line), number, Event::atEnd);
}

void ZumaController::signalCollapsed(Assemblyline& line) {
    changeLinesSpeed(1);
    listener->collapsed(numberOf(line));
}

// ---- Speed

void ZumaController::changeLinesSpeed(float factor) {
    for (Assemblyline& line : lines)
        line.assignBallSpeed(ballsSpeed * factor);
}

void ZumaController::commandSetBoosSpeedXForTime(float seconds, float factor) {
    if (seconds <= 0)
        return;
    boostTimeLeft = seconds;
    changeLinesSpeed(factor);
}

void ZumaController::stepBoost(float seconds) {
    // With 0.1 left, a step of 0.25 brings it to -0.15: the boost ends and the lines move at base
    // speed for this whole step.
    if (boostTimeLeft <= 0 || (boostTimeLeft -= seconds) > 0)
        return;
    boostTimeLeft = 0;
    changeLinesSpeed(1);
    listener->speedBoostEnded();
}

// ---- Shots

void ZumaController::step(float seconds) {
    stepBoost(seconds);
    for (std::size_t line = 0; line < lines.size(); ++line)
        if (!pausedLines[line])
            lines[line].step(seconds);
    // After the lines, so that fly() compares the ways of shot and balls in the same step.
    if (fireState == FireState::Flying)
        fly(seconds);
    else if (fireState == FireState::Settling)
        moveFiredBall(seconds);
}

void ZumaController::moveFiredBall(float seconds) {
    if (legTimeLeft > seconds) {
        previousFirePosition = firePosition;
        // Keeps the speed even: with 0.5 left, a step of 0.1 takes 1/5 of the way; with 0.4 left
        // it takes 1/4 of the remaining 4/5, again 1/5.
        firePosition = firePosition + (legTarget - firePosition) * (seconds / legTimeLeft);
        legTimeLeft -= seconds;
    } else {
        firePosition = legTarget;
        legTimeLeft = 0;
    }
}

void ZumaController::fly(float seconds) {
    moveFiredBall(seconds);
    if (const auto hit = findCollision(previousFirePosition, firePosition)) {
        // The time is a part of the way just checked, so the shot is put back to where it first
        // touched. Settling takes as long as the line is given for the insertion.
        firePosition = previousFirePosition + (firePosition - previousFirePosition) * hit->time;
        lines[hit->line].commandInsertNewBallAtPos(flight, hit->linePos);
        fireState = FireState::Settling;
        legTarget = lines[hit->line].getPath().getPointForLinePos(hit->linePos);
        legTimeLeft = flight;
        listener->collided();
    } else if (legTimeLeft <= 0) {
        // The leg ended without a contact. Idle is set before fireCancelled(), so the listener may
        // fire again at once.
        fireState = FireState::Idle;
        firePosition = previousFirePosition = cannon;
        changeLinesSpeed(1);
        listener->fireCancelled();
    }
}

Point<float> ZumaController::findFarthestTarget(Point<float> target) const {
    Point<float> min, max;
    for (const Assemblyline& line : lines) {
        const auto [lineMin, lineMax] = std::pair(line.getPath().getAllPointsMin(), line.getPath().getAllPointsMax());
        min = {std::min(min.x, lineMin.x), std::min(min.y, lineMin.y)};
        max = {std::max(max.x, lineMax.x), std::max(max.y, lineMax.y)};
    }
    // For a box from (0, 0) to (300, 400) the way is 500, the longest distance inside it, so it is
    // enough for a cannon within the box. A target on the cannon gives no direction and a way of
    // zero.
    return cannon + (target - cannon).normalized() * (max - min).length();
}

std::optional<unsigned> ZumaController::commandFireAtPos(Point<float> target) {
    constexpr float beyond = 0.2f;  // the first contact: it moves on until then
    const Point<float> farthest = findFarthestTarget(target);
    const auto hit = fireState == FireState::Idle ? findCollision(cannon, farthest) : std::nullopt;
    if (!hit)
        return std::nullopt;
    fireState = FireState::Flying;
    firePosition = previousFirePosition = cannon;
    legTimeLeft = flight;
    // With farthest 500 away and a hit at 0.4 the leg is 300 long. It takes the same time whatever
    // its length, so far shots fly faster. What is really hit is found in fly() and may be another
    // ball than the one answered here.
    legTarget = cannon + (farthest - cannon) * (hit->time + beyond);
    listener->shootStarted(hit->number);
    changeLinesSpeed(1);
    return hit->number;
}

std::optional<ZumaController::Aim> ZumaController::getPointItself(Point<float> target) const {
    const Point<float> farthest = findFarthestTarget(target);
    const auto hit = findCollision(cannon, farthest, flight);
    if (!hit)
        return std::nullopt;
    return Aim{cannon + (farthest - cannon) * hit->time, static_cast<int>(hit->line), hit->number};
}

/// The first one on the way. In the future balls stand where they will be then.
std::optional<ZumaController::Hit> ZumaController::findCollision(Point<float> from, Point<float> to,
                                                                 float future) const {
    const float radius = ballsClearDistance / 2;
    const CONVEX_CIRCLE shot = movingCircle(from, to, radius);
    std::optional<Hit> first;
    for (std::size_t line = 0; line < lines.size(); ++line)
        for (const Ball& ball : lines[line].getBalls()) {
            const Path& path = lines[line].getPath();
            const float linePos = future > 0 ? lines[line].getLinePosForFuture(ball.linePos, future) : ball.linePos;
            if (path.isLinePosInsideBlindZone(linePos))
                continue;
            // For the future a ball is taken as standing at its place then; otherwise it moves
            // from its previous position to the present one while the shot covers its way.
            const Point<float> place = future > 0 ? path.getPointForLinePos(linePos) : ball.position;
            // Set anew for each ball, because TextIntersectionCircles() reads it as the end of the
            // time and overwrites it with the contact.
            float time = 1;
            if (TextIntersectionCircles(shot, movingCircle(future > 0 ? place : ball.previousPosition, place, radius),
                                        time) &&
                (!first || time < first->time))
                first = Hit{line, time, linePos, ball.number};
        }
    return first;
}

}  // namespace Zuma
