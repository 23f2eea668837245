#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// Plays a wheel of slices: the items of the pay table, each with its kind as "Item", its "Name" and "Value". Each cell
/// of the board is a dial that points at one. A bonus or scatter symbol there is the slice of its kind; the others are
/// drawn by their "Weight".
///
/// A "Multiplier" wins so many bets. "Factors" are names of slices that multiply all of these, a "Strike" takes the win
/// away, and "ExtraWin" brings so many more dials.
///
void playDials(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);

/// "ChosenDials": a developer can wish for the first "Slices" by their names. Then nothing else comes.
void clearForDials(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);

}  // namespace host
