#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// Falling items: three or more equal ones side by side pay in each column and each row. They go, and so do the wild
/// cards among them and what these sweep away; the others fall down, and new ones come from above, until nothing wins.
///
/// Settings: "Hidden", the cells that the grid hasn't got, counted row by row from the top; "Sweep", what a wild card
/// takes with it: "Cross" for its row and column, "Neighbours" for the items around it, or nothing; "TurnsWild", how
/// many items of the first board become wild before it counts, with "Chance"; "LineMultipliers", of which free rounds
/// have one for each line, from the first to the last; "Leave", symbols that go from the first board, whatever they lie
/// beside; "Excludes", a list of such as {"Symbol": "Icon2", "Level": 4, "Multiplier": 2} from the lowest level up:
/// once the game's "Collection" has so many wins, the symbol leaves the field for the round, and all later wins are
/// multiplied, until the collection is full or the bet is raised. A developer can also wish for a whole board, row by
/// row, by the items' names.
SlotFeature fallingItems();

}  // namespace host
