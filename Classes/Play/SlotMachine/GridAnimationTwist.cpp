/*
 * Computes the whole mesh anew from the area, the centre policy and the progress, so no error
 * builds up from step to step. A change of area or policy redraws the current progress, even
 * during a pause, which holds back only step.
 */
#include "Classes/Play/SlotMachine/GridAnimationTwist.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Math/Easing.h"

namespace GridAnimationTwistNs {

namespace {

constexpr float lag = 0.5f;     // of the middle behind the rim, in parts of the rim's time
constexpr float swell = 0.15f;  // halfway

}  // namespace

void GridAnimationTwist::sizeSet(engine::Size newArea) {
    area = newArea;
    twist(progress);
}

void GridAnimationTwist::centerPolicySet(CenterPolicy newPolicy) {
    policy = newPolicy;
    twist(progress);
}

void GridAnimationTwist::step(float newProgress) {
    if (!paused)
        twist(newProgress);
}

void GridAnimationTwist::twist(float newProgress) {
    progress = std::clamp(newProgress, 0.0f, 1.0f);
    const engine::Point middle =
        policy == CenterPolicy::AtOrigin ? engine::Point() : engine::Point{area.width / 2, area.height / 2};
    for (int i = 0; i < columns * rows; ++i) {
        // From -1 to 1 on both axes.
        const engine::Point place{(2 * static_cast<float>(i / rows) + 1) / columns - 1,
                                  (2 * static_cast<float>(i % rows) + 1) / rows - 1};
        const float wait = lag * (1 - std::min(place.length(), 1.0f));
        // The rim has no wait and is done at progress 2/3. The points nearest the middle, at
        // distance 0.25, wait 0.375: they start at 0.25 and end at about 0.92.
        const float own = std::clamp(progress * (1 + lag) - wait, 0.0f, 1.0f);
        const float angle = engine::easing::sineInOut(own) * std::numbers::pi_v<float>;
        // Rises from 0 to 1 at a quarter turn and falls back, so the mesh is 1.15 times as large
        // there and flat again at the end.
        const float height = std::sin(angle);
        const engine::Point turned =
            (engine::Point{place.x * area.width / 2, place.y * area.height / 2} * (1 + swell * height)).rotated(angle);
        // The turn is made around the origin, so the middle is added only afterwards.
        mesh[static_cast<std::size_t>(i)] = {middle.x + turned.x, middle.y + turned.y, height * area.height * swell};
    }
}

}  // namespace GridAnimationTwistNs
