#pragma once

#include <string>
#include <vector>

#include "Engine/Forward.h"

class LoyaltyStatus;

/// What the popups of the loyalty status show alike. Nodes that a layout lacks are nothing to fill.
namespace LoyaltyPopupParts {

/// The player's way to his next status.
struct Progress {
    LoyaltyStatus* current = nullptr;  // null for a status that the server hasn't told of
    LoyaltyStatus* next = nullptr;     // null at the top
    LoyaltyStatus* target = nullptr;   // the next status, or the current one at the top
    long long points = 0;
    long long required = 0;
    float percentage = 0;  // at most 100
};
Progress getProgress();

/// From the lowest one on.
std::vector<LoyaltyStatus*> getStatusesAbove(const LoyaltyStatus* status);

/// The status' card fills its place.
void showCard(engine::Sprite* sprite, const LoyaltyStatus* status);
/// The sprite, from its left end on.
void showAsBar(engine::Sprite* sprite, float percentage);

/// "1,250" or "1.5".
std::string withOneDecimal(double value);
std::string withSeparators(long long value);

}  // namespace LoyaltyPopupParts
