#pragma once

class EventMessage;

namespace Challenges::Utils {

/// The message of the challenge that the lobby's button is for; null when there is none.
EventMessage* getNewChallengeMessage();

}  // namespace Challenges::Utils
