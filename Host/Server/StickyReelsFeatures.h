#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// Reels that stay wild. A wild card in a win makes its whole reel wild at once and for the next "Rounds". That may be
/// "Most" reels at a time; beyond them no wild card comes. Whoever wins free rounds gets one more reel for as long as
/// they last. The data of the zone tells of each reel the rounds that are left, or -1 for the one of the free rounds.
SlotFeature stickyReels();

}  // namespace host
