/*
 * Maps a path, which scrolling advances evenly, to places on a horizontal line and back. fx and ft
 * are inverses, mirrored about the focus: each treats the focus as a linear stretch and leaves the
 * rest to fxA and ftA.
 */
#include "Classes/Lobby/LobbyScrollingLens.h"

#include <algorithm>
#include <cmath>

LobbyScrollingLens* LobbyScrollingLens::create(engine::Point focus, float outerSpeed, float transition, float pathShift,
                                               float focusHalfWidth) {
    auto* lens = new LobbyScrollingLens;
    return engine::created(lens, lens->init(focus, outerSpeed, transition, pathShift, focusHalfWidth, focusHalfWidth));
}

bool LobbyScrollingLens::init(engine::Point newFocus, float newOuterSpeed, float newTransition, float newPathShift,
                              float newFocusHalfWidth, float newPathFocusHalfWidth) {
    focus = newFocus;
    outerSpeed = newOuterSpeed;
    transition = std::max(newTransition, 0.0f);
    // The speed changes evenly from 1 to outerSpeed, so its mean is (outerSpeed + 1) / 2. With
    // outerSpeed 0.5 and transition 0.3, the path needs 0.4 and the acceleration is -1.25.
    pathTransition = 2 * transition / (outerSpeed + 1);
    acceleration = pathTransition > 0 ? (outerSpeed - 1) / pathTransition : 0;
    pathShift = newPathShift;
    focusHalfWidth = newFocusHalfWidth;
    pathFocusHalfWidth = newPathFocusHalfWidth;
    return outerSpeed > 0;
}

engine::Point LobbyScrollingLens::trajectoryPathToCoords(float path) const {
    return {focus.x + fx(path), focus.y};
}

// Only x counts, and pathShift cancels out in the difference.
float LobbyScrollingLens::trajectoryOffsetToPath(engine::Point from, engine::Point to) const {
    return ft(to.x - focus.x) - ft(from.x - focus.x);
}

float LobbyScrollingLens::fx(float path) const {
    const float shifted = path + pathShift;
    const float distance = std::abs(shifted);
    // With a half width of 0 the first branch is never taken, so nothing is divided by 0.
    const float coordinate = distance < pathFocusHalfWidth ? distance * focusHalfWidth / pathFocusHalfWidth
                                                           : focusHalfWidth + fxA(distance - pathFocusHalfWidth);
    return std::copysign(coordinate, shifted);
}

float LobbyScrollingLens::ft(float coordinate) const {
    const float distance = std::abs(coordinate);
    const float path = distance < focusHalfWidth ? distance * pathFocusHalfWidth / focusHalfWidth
                                                 : pathFocusHalfWidth + ftA(distance - focusHalfWidth);
    return std::copysign(path, coordinate) - pathShift;
}

float LobbyScrollingLens::fxA(float path) const {
    // With the numbers from init, a path of 0.4 gives 0.4 - 0.1 = 0.3, just the transition's
    // length, so the outer part joins on without a jump.
    const float slowing = std::min(path, pathTransition);
    return slowing + acceleration * slowing * slowing / 2 + outerSpeed * (path - slowing);
}

float LobbyScrollingLens::ftA(float coordinate) const {
    if (coordinate >= transition)
        return pathTransition + (coordinate - transition) / outerSpeed;
    // The root of a/2 t² + t = coordinate, in the form that holds without acceleration too.
    return 2 * coordinate / (1 + std::sqrt(1 + 2 * acceleration * coordinate));
}
