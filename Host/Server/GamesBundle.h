#pragma once

#include <nlohmann/json.hpp>
#include <string>

namespace host {

class SlotMachines;

/// games_bundle.json with the lobby's games, each of which has a file in Zones/ that says how it differs from
/// every_game.json there. What a game's machine knows comes from the machine: how many lines, reels and rows there are,
/// and whether there is a bonus game. A game without a "ZoneId" gets one by its name, and without an "OrderId" it
/// stands behind the others.
nlohmann::json readGamesBundle(const std::string& folder, SlotMachines& machines);

}  // namespace host
