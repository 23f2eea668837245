#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// After the reels that pay there is one without symbols. It brings what the whole win is multiplied by.
SlotFeature extraReel();

/// Bombs among the symbols. Some of them together explode, and each pays its own multiple of the bet on all lines.
SlotFeature bombs();

/// Wild cards multiply the wins that they are part of.
SlotFeature multiplierWilds();

/// With a split symbol on the board each winning line counts one symbol more.
SlotFeature splitSymbols();

}  // namespace host
