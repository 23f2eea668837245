#pragma once

#include "Engine/Forward.h"

class EventMessage;

namespace Challenges::Model {
class ChallengeGoal;
class ChallengeProfile;
}  // namespace Challenges::Model

/// The analytics events of challenges. What is null is left out, or sent as null where the event always has the field.
namespace Challenges::Utils::VizidTracking {

void trackPopupShown(const EventMessage* message, const Model::ChallengeProfile* challenge);
void trackPopupClick(const EventMessage* message, const Model::ChallengeProfile* challenge);
/// The goal becomes the challenge's current one.
void trackPopupClick(const EventMessage* message, Model::ChallengeProfile* challenge, const Model::ChallengeGoal* goal);

enum class Place { Lobby, Game };
/// The game's id counts in a game alone.
void trackIndicatorClick(const EventMessage* message, const Model::ChallengeProfile* challenge, Place place,
                         int gameId);

}  // namespace Challenges::Utils::VizidTracking
