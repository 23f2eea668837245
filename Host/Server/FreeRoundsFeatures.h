#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// Some scatters bring free rounds.
SlotFeature freeRounds();
/// Scatters collected over many rounds, for each total bet by itself, bring them.
SlotFeature collectedScatters();

// ---- What happens in them

/// Some symbols counted over the series prolong it.
SlotFeature countedSymbols();
/// Each of some symbols raises the multiplier.
SlotFeature growingMultiplier();
/// A symbol on its reel changes the mode of the rounds that follow.
SlotFeature alternatingModes();

}  // namespace host
