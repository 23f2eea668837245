#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

// Wins that no line brings. They are so many times the bet on all lines, in free rounds too: the game tells them so.

/// Two symbols side by side kiss.
SlotFeature kisses();
/// One that lies on two reels until it is kissed, or the bet is raised.
SlotFeature lyingSymbol();
/// Some symbols bring a reward of their own.
SlotFeature specialSymbols();
/// A draw among rewards of different kinds.
SlotFeature fortune();
/// Tells which lines win on all reels: the game makes much of them.
SlotFeature boardWin();
/// Pots above the reels go one to the left with each spin, and spill over a symbol below them.
SlotFeature pots();

}  // namespace host
