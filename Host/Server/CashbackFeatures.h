#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

// ---- Cashback: a "Share" of each bet, in per cent, is collected for the player. So many "Symbols" on the board pay it
// out.

void bringCashbackSymbols(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);
void collectCashback(SlotSpin& spin, const SlotFeature::Json& settings);

// ---- Wild cards that multiply the wins that they are part of, each by one of the "Multipliers" or, in free rounds, of
// the "FreeMultipliers".

void bringWildCard(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);
void multiplyWins(SlotSpin& spin, const SlotFeature::Json& settings);

}  // namespace host
