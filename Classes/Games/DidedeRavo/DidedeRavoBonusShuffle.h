#pragma once

#include <cstddef>
#include <vector>

#include "Classes/Model/Rounds/SpinResultEntities.h"

/// Deals the options of the bonus game to two rows that take turns: each option once to each row. That of the server
/// is among the first ones of both, so that the game ends in time.
class DidedeRavoBonusShuffle {
public:
    /// Numbers of options, one row's and the other's in turn. No option is `selected` beyond the last one.
    static std::vector<std::size_t> prepare(std::size_t count, std::size_t selected);
    /// Gives the step copies of the game's options; both of the selected one are marked.
    static void dealOptions(BonusStep* step, const engine::Array* options);
};
