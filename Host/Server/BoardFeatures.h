#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// Plays a board without reels: the middle row's cells win by equal symbols wherever they stand, a prize as many times
/// as the symbol pays. What has won makes room for new cells, up to so many "Steps" or until nothing wins any more.
///
/// The prize is one of "Prizes", in bets, or the "Prize" of the feature that is wished for. "PrizeIsInBets" tells a
/// game that counts it so; others read it in coins.
void playSteps(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);

/// Deals scratch cards, one for each line, whose cells are the board's rows. A wheel of all signs that pay has so many
/// "Pointers". At least "Needed" cells of a card that they point at, or wild ones, win its prize, each once.
///
/// A developer can wish for the cells by their numbers in getSymbols(), card by card: "3|0|7|7,1|2|3|4".
void dealCards(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);
void playCards(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);

/// Deals a card of bingo for each line, and draws so many "Balls". A full row wins the card's multiplier, one of
/// "Multipliers" by their weights, or on the first card the "Prize" of the feature that is wished for. For each bonus
/// or scatter symbol on the board a ball of its own is drawn, the number -1 or -2.
void playBingo(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);

}  // namespace host
