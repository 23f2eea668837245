#pragma once

#include <string>
#include <vector>

#include "Host/Server/SlotFeatures.h"

namespace host {

// What the features have in common.

int countOn(const SlotMachine::Board& board, const std::string& symbol);
/// The same, but those that are several rows high count once.
int countSymbols(const SlotSpin& spin, const std::string& symbol);
/// Where it stands, row by row.
std::vector<SlotMachine::Cell> findOn(const SlotSpin& spin, const std::string& symbol);
/// Puts so many of them on the board, each on a reel of its own where it may stand, as long as there are any.
void bring(SlotSpin& spin, const std::string& symbol, std::size_t count);
/// Fills a reel with the symbol, when the feature comes now. Nothing while another one is full.
void fillReel(SlotSpin& spin, const std::string& symbol, const SlotFeature::Json& settings, bool isWished);
/// Whether the feature comes now: when it is wished for, or by its "Chance", which is sure without one.
bool happens(SlotSpin& spin, const SlotFeature::Json& settings, bool isWished);
/// A number by the weights of all: {"2": 60, "3": 25}.
int drawNumber(const SlotFeature::Json& weights, SlotMachine::Random& random, int unwanted = 0);
/// One of a list, by the "Weight" of those that have one.
const SlotFeature::Json& drawOne(const SlotFeature::Json& list, SlotMachine::Random& random);
/// A number, or one of a range: 3, [2, 5].
std::size_t drawCount(const SlotFeature::Json& range, SlotMachine::Random& random);
/// A list of symbols, whose setting may be one name.
std::vector<std::string> listOf(const SlotFeature::Json& names);
/// A win that no line has made.
SlotFeature::Json describeWin(int lineIndex, double win, const std::string& payRule);

}  // namespace host
