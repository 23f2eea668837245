#pragma once

#include "Classes/Play/PictureTable.h"

/// Motions that the pictures of several tables have. They begin with the place and the size that the table gives.
namespace PictureMotions {

/// From nothing to its size, once.
engine::Action* grow(const PictureStage& stage, float seconds);
template <int milliseconds = 1000>
engine::Action* grow(const PictureStage& stage) {
    return grow(stage, milliseconds / 1000.0f);
}

/// To one part of its size and on to the other, again and again.
engine::Action* pulse(const PictureStage& stage, float half, float first, float second);

/// There and back, again and again.
engine::Action* swing(engine::Action* there);

/// Is seen while it flies, again and again.
struct Flight {
    float wait;
    engine::Point start;
    engine::Action* way;
    float pause = 0;  // after it
};
engine::Action* flyAgainAndAgain(const PictureStage& stage, const Flight& flight);

}  // namespace PictureMotions
