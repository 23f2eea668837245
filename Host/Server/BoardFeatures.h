#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// Plays a board without reels: the middle row's cells win by equal symbols wherever they stand, a prize as many times
/// as the symbol pays. What has won makes room for new cells, up to so many "Steps" or until nothing wins any more.
///
/// The prize is one of "Prizes", in bets, or the "Prize" of the feature that is wished for. "PrizeIsInBets" tells a
/// game that counts it so; others read it in coins.
void playSteps(SlotSpin& spin, const SlotFeature::Json& settings);

}  // namespace host
