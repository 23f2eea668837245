#pragma once

#include "Engine/Forward.h"

class EventMessage;

namespace BoosterMultiplier::Model {
class Mission;
}

// Analytics events of single features. The tracker adds what every event tells.

namespace VizidTracking {

/// The popup of a campaign's mini game.
namespace Campaign::Popup {

void trackShown(const EventMessage* message);
void trackPlayed(const EventMessage* message);
/// With the reward.
void trackCollected(const EventMessage* message);
void trackInfo(const EventMessage* message);
void trackClosed(const EventMessage* message);

}  // namespace Campaign::Popup

namespace Booster::Mission {

using Model = BoosterMultiplier::Model::Mission;

void trackBoosterStartShow(const Model* mission);
void trackBoosterStartClick(const Model* mission);
void trackBoosterStartClose(const Model* mission);
void trackFeaturedGameMaskShow(const Model* mission);
void trackFeaturedGameMaskClick(const Model* mission, int gameId);
void trackFeaturedGameMaskClose(const Model* mission);
void trackBoosterSummaryShow(const Model* mission);
void trackBoosterSummaryClick(const Model* mission);

enum class Details { All, Short };
constexpr int noGame = -1;

/// The mission as it stands, in new fields.
engine::Dictionary* fillBoosterMission(const Model* mission, int gameId, Details details);
/// Adds the short form to a spin's fields.
void fillBoosterSpin(engine::Dictionary* fields, const Model* mission);

}  // namespace Booster::Mission

namespace AdMonetization {

void trackMonetizationEvent(const char* action, const EventMessage* message);
/// The texts say when the ad started and ended; null for unknown.
void trackMonetizationTimeEvent(const char* action, const EventMessage* message, const engine::String* adStart,
                                const engine::String* adEnd);

}  // namespace AdMonetization

}  // namespace VizidTracking

namespace SpeedBonusTracking {

/// The bonus was collected. That it came for an advertisement is forgotten then.
void trackSpeedBonusEvent(long long bonusWin, long long extraMultiplier, long long bonusMultiplier);

}  // namespace SpeedBonusTracking
