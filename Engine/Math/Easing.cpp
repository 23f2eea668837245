/*
 * Bends a progress from 0 to 1 into the share of the way that is shown. Many curves are derived:
 * mirrored makes a way out of a way in, and joined puts both together, so a change to one way in
 * also changes those built on it. The curves share one signature, and what the parameter means
 * depends on the curve. find gets a curve by name, along with its default parameter.
 */
#include "Engine/Math/Easing.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine::easing {

namespace {

constexpr float pi = std::numbers::pi_v<float>;

/// The way in, run backwards.
float mirrored(Curve in, float progress, float parameter) {
    // With the curve in and rate 2, progress 0.25 gives 1 - 0.75 * 0.75 = 0.4375.
    return 1 - in(1 - progress, parameter);
}

/// The way in up to the middle, then its mirror image.
float joined(Curve in, float progress, float parameter) {
    // Each half runs the whole curve at double speed and half height. With in and rate 2, 0.25
    // gives 0.125 and 0.75 gives 0.875.
    return progress < 0.5f ? in(2 * progress, parameter) / 2 : 1 - in(2 - 2 * progress, parameter) / 2;
}

constexpr NamedCurve curves[] = {
    {"linear", linear, 0},
    {"in", in, 2},
    {"out", out, 2},
    {"inOut", inOut, 2},
    {"softOut", softOut, 2},
    {"sineIn", sineIn, 0},
    {"sineOut", sineOut, 0},
    {"sineInOut", sineInOut, 0},
    {"exponentialIn", exponentialIn, 0},
    {"exponentialOut", exponentialOut, 0},
    {"exponentialInOut", exponentialInOut, 0},
    {"backIn", backIn, 1.70158f},
    {"backOut", backOut, 1.70158f},
    {"backInOut", backInOut, 2.5949095f},
    {"bounceIn", bounceIn, 0},
    {"bounceOut", bounceOut, 0},
    {"bounceInOut", bounceInOut, 0},
    {"elasticIn", elasticIn, 0.3f},
    {"elasticOut", elasticOut, 0.3f},
    {"elasticInOut", elasticInOut, 0.45f},
};

}  // namespace

float linear(float progress, float) {
    return progress;
}

float in(float progress, float rate) {
    return std::pow(std::max(progress, 0.0f), rate);  // rounding can lead below 0, where most rates have no power
}

float out(float progress, float rate) {
    // The inverse function of in, not its mirror image: at rate 2, progress 0.25 gives 0.5, where
    // softOut gives 0.4375.
    return std::pow(progress, 1 / rate);
}

float inOut(float progress, float rate) {
    return joined(in, progress, rate);
}

float softOut(float progress, float rate) {
    return mirrored(in, progress, rate);
}

float sineIn(float progress, float) {
    return 1 - std::cos(progress * pi / 2);
}

float sineOut(float progress, float) {
    return std::sin(progress * pi / 2);
}

float sineInOut(float progress, float) {
    return (1 - std::cos(progress * pi)) / 2;
}

float exponentialIn(float progress, float) {
    // The power alone would start at 1/1024 instead of 0.
    return progress <= 0 ? 0 : std::exp2(10 * (progress - 1));
}

float exponentialOut(float progress, float) {
    return mirrored(exponentialIn, progress, 0);
}

float exponentialInOut(float progress, float) {
    return joined(exponentialIn, progress, 0);
}

float backIn(float progress, float overshoot) {
    // Negative at first, to swing back before setting off: with overshoot 1.70158 it reaches about
    // -0.1 at progress 0.42. At 1 the bracket is 1 for any overshoot.
    return progress * progress * ((overshoot + 1) * progress - overshoot);
}

float backOut(float progress, float overshoot) {
    return mirrored(backIn, progress, overshoot);
}

float backInOut(float progress, float overshoot) {
    return joined(backIn, progress, overshoot);
}

float bounceOut(float progress, float) {
    // Parabolas that touch 1 where one bounce ends and the next begins.
    constexpr float steepness = 7.5625f;
    constexpr struct {
        float end, middle, lowest;
    } bounces[] = {{1 / 2.75f, 0, 0}, {2 / 2.75f, 1.5f / 2.75f, 0.75f}, {2.5f / 2.75f, 2.25f / 2.75f, 0.9375f}};
    // The bounces are ordered by their end, so the first match is the right one. Progress 0.5
    // falls into the second and gives about 0.766.
    for (const auto& bounce : bounces)
        if (progress < bounce.end)
            return steepness * (progress - bounce.middle) * (progress - bounce.middle) + bounce.lowest;
    // The last bounce has its middle at 2.625 / 2.75 and comes back to 1 at progress 1, as 7.5625
    // * (0.125 / 2.75)² is 0.015625.
    const float rest = progress - 2.625f / 2.75f;
    return steepness * rest * rest + 0.984375f;
}

float bounceIn(float progress, float) {
    return mirrored(bounceOut, progress, 0);
}

float bounceInOut(float progress, float) {
    return joined(bounceIn, progress, 0);
}

float elasticIn(float progress, float period) {
    // Keeps the ends exact; at 0 the formula would leave a small remainder of the swing.
    if (progress <= 0 || progress >= 1)
        return progress;
    const float back = progress - 1;
    // The swing grows up to progress 1, where the shift by a quarter period makes the sine -1 and
    // the result 1. It passes below 0 on the way, and the period must not be 0.
    return -std::exp2(10 * back) * std::sin((back - period / 4) * 2 * pi / period);
}

float elasticOut(float progress, float period) {
    return mirrored(elasticIn, progress, period);
}

float elasticInOut(float progress, float period) {
    return joined(elasticIn, progress, period);
}

const NamedCurve* find(std::string_view name) {
    for (const auto& curve : curves)
        if (curve.name == name)
            return &curve;
    // Names must match exactly, including case.
    return nullptr;
}

}  // namespace engine::easing
