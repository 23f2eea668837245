#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

// What lasts over the player's rounds.

/// Items that the rounds bring. All of them together pay what was collected meanwhile.
SlotFeature collection();
/// Symbols that unlock other features: those whose entry "Needs" so many.
SlotFeature unlocks();
/// A symbol adds one more to those that become the next better one.
SlotFeature changingSymbols();
/// A rider for each reel goes on with its symbols. The player backs one, and is paid by his place.
SlotFeature race();

}  // namespace host
