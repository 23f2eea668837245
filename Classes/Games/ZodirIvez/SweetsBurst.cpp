/*
 * Builds the flights of a burst as actions with a start delay, and leaves running them to the
 * caller. Index and reach decide a flight's side, width and height, and the Bezier pieces follow
 * on from one another, so their ends add up.
 */
#include "Classes/Games/ZodirIvez/SweetsBurst.h"

#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/ValueActions.h"

using engine::BezierBy;
using engine::FadeIn;
using engine::FadeOut;
using engine::RotateBy;
using engine::ScaleBy;
using engine::Sequence;
using engine::Spawn;

// Indexes 0 to 7 fly left, and 8 to 15 mirror them. With a reach of 100, index 3 has x = -80 and y
// = 77.5, index 11 has x = 80 and the same y, and both wait 0.15 seconds. The three ends add up to
// 0.6 x and -0.45 y.
SweetsBurst SweetsBurst::throwSweet(int index, float reach) {
    constexpr float up = 0.21f, down = 0.42f, bounce = 0.21f;
    const int look = index % looks;
    const float turn = index % 2 == 0 ? 1 : -1, side = index < looks ? -1 : 1;
    const float x = side * reach * (1 + 0.04f * turn * static_cast<float>(looks - look));
    const float y = reach * (1 + 0.075f * turn * static_cast<float>(look));
    auto* rise = BezierBy::create(up, {{0, 0.17f * y}, {0, 0.17f * y}, {0.2f * x, 0.35f * y}});
    auto* fall = BezierBy::create(down, {{0.15f * x, 0}, {0.3f * x, -0.3f * y}, {0.3f * x, -0.6f * y}});
    auto* hop = BezierBy::create(bounce, {{0.05f * x, 0.2f * y}, {0.05f * x, 0.2f * reach}, {0.1f * x, -0.2f * y}});
    return {Sequence::create({Spawn::create({FadeIn::create(up), rise, ScaleBy::create(0.175f, 1.25f)}),
                              Spawn::create({fall, ScaleBy::create(0.21f, 0.5f)}),
                              Spawn::create({FadeOut::create(bounce), hop, ScaleBy::create(0.105f, 1.25f)})}),
            0.05f * static_cast<float>(look)};
}

SweetsBurst SweetsBurst::throwStar(int index, float reach) {
    constexpr float up = 0.245f, down = 0.42f, turn = 3.1415927f, spread = 0.1f;
    constexpr int steps = 40, inHalf = stars / 2;
    // The place within its half, 0 to 19, multiplies the random part and the delay. Star 0 flies
    // exactly by the reach at once; later ones scatter more and start later.
    const auto place = static_cast<float>(index % inHalf);
    const float side = index < inHalf ? -1 : 1;
    const float x = side * reach * (1 + place * MathUtils::getRandomFloatNumber(spread, steps));
    const float y = reach * (1 + place * MathUtils::getRandomFloatNumber(spread, steps));
    auto* rise = BezierBy::create(up, {{0.05f * x, 0.175f * y}, {0.05f * x, 0.175f * y}, {0.1f * x, 0.175f * y}});
    auto* fall = BezierBy::create(down, {{0.075f * x, 0}, {0.075f * x, 0}, {0.15f * x, -0.2f * y}});
    return {
        Sequence::create(
            {Spawn::create({FadeIn::create(up), rise, RotateBy::create(up, turn), ScaleBy::create(0.175f, 1.5f)}),
             Spawn::create({fall, RotateBy::create(down, turn), ScaleBy::create(0.21f, 0.5f), FadeOut::create(down)})}),
        0.025f * place};
}

// ScaleTo is needed here: the sprite starts at scale 0, which ScaleBy could only multiply to 0
// again.
SweetsBurst SweetsBurst::flash(float scale) {
    constexpr float half = 0.175f, turn = 15.707963f;
    return {Sequence::create(
        {Spawn::create({FadeIn::create(half), engine::ScaleTo::create(0.105f, scale), RotateBy::create(half, turn)}),
         Spawn::create({FadeOut::create(half), RotateBy::create(half, turn), engine::ScaleTo::create(half, 0)})})};
}
