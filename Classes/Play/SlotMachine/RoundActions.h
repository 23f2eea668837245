#pragma once

#include <functional>
#include <map>
#include <string>

/// Begins what it shows, and answers the seconds until the round goes on, or one of those below.
using RoundAction = std::function<float()>;
/// By name.
using RoundActions = std::map<std::string, RoundAction, std::less<>>;

/// It calls finishRoundAction() itself, whatever becomes of what it waits for.
constexpr float untilFinished = -1;
/// It has nothing to show: the round goes on at once, in the same call.
constexpr float notDue = -2;
