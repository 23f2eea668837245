#pragma once

#include "Engine/Actions/IntervalActions.h"

/// Sweets, stars and flashes that shoot out of one place: on the loading screen, and from a basket that has won.
struct SweetsBurst {
    static constexpr int looks = 8;  // of sweets
    static constexpr int sweets = 2 * looks, stars = 40;

    engine::Action* way;
    float delay = 0;

    /// One half flies to the left, the other to the right. They go up to a third of `reach` high, and fall below their
    /// start.
    static SweetsBurst throwSweet(int index, float reach);
    static SweetsBurst throwStar(int index, float reach);
    /// Grows to `scale` and is gone.
    static SweetsBurst flash(float scale);
};
