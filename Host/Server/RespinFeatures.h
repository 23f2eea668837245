#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

// Features that give one spin several boards.

/// Some symbols hold their reels, the others spin once more for each of them.
SlotFeature respins();
/// Some symbols stay where they are, the other cells spin again.
SlotFeature stickyRespins();
/// A wild reel goes one to the left with each respin.
SlotFeature walkingWild();
/// Tall symbols that topple over, and new ones that fall into the gaps.
SlotFeature melons();
/// What has won goes, and new symbols fall from above, until nothing wins.
SlotFeature cascade();
/// A symbol of the last reels is carried to others of its row.
SlotFeature symbolShifts();

}  // namespace host
