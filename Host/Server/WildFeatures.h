#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// Once the reels have stopped, some cells become wild, or another symbol.
SlotFeature changingCells();
/// A rectangle of equal symbols, from the first reel on.
SlotFeature blocks();
/// A wild card in a win makes its whole reel wild.
SlotFeature expandingWilds();

// ---- Reels that are wild from the start

/// In free rounds.
SlotFeature wildReels();
/// In the spin after a line of some symbol: the reel where that line ends.
SlotFeature nextWildReel();
/// Those that the player has bought.
SlotFeature boughtWildReels();

}  // namespace host
