#pragma once

#include <string_view>

/// Curves that bend progress: all run from 0 at 0 to 1 at 1. The ease actions and the timelines of layouts
/// share them.
namespace engine::easing {

/// `parameter` is a rate, a period or an overshoot; curves that need none ignore it.
using Curve = float (*)(float progress, float parameter);

float linear(float progress, float = 0);
/// progress^rate.
float in(float progress, float rate);
/// progress^(1 / rate).
float out(float progress, float rate);
float inOut(float progress, float rate);
/// 1 - (1 - progress)^rate.
float softOut(float progress, float rate);

float sineIn(float progress, float = 0);
float sineOut(float progress, float = 0);
float sineInOut(float progress, float = 0);

float exponentialIn(float progress, float = 0);
float exponentialOut(float progress, float = 0);
float exponentialInOut(float progress, float = 0);

float backIn(float progress, float overshoot = 1.70158f);
float backOut(float progress, float overshoot = 1.70158f);
float backInOut(float progress, float overshoot = 2.5949095f);

float bounceIn(float progress, float = 0);
float bounceOut(float progress, float = 0);
float bounceInOut(float progress, float = 0);

float elasticIn(float progress, float period = 0.3f);
float elasticOut(float progress, float period = 0.3f);
float elasticInOut(float progress, float period = 0.45f);

/// A curve as data files name it: the function's name, with the parameter it has unless another is given.
struct NamedCurve {
    std::string_view name;
    Curve curve;
    float parameter;
};
/// Null for an unknown name.
const NamedCurve* find(std::string_view name);

}  // namespace engine::easing
