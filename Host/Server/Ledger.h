#pragma once

#include <functional>
#include <memory>
#include <nlohmann/json.hpp>

namespace host {

class GameServer;

/// From now on each call of the server may change the player's coins only by what its answer tells: by what was staked,
/// won or given. Anything else is a line in the log, with which every test fails.
///
/// `countOpenWins` adds up what he has won and not got yet; it is no number while that depends on his choices.
void keepLedger(GameServer& server, std::shared_ptr<const nlohmann::json> player,
                std::function<double()> countOpenWins);

}  // namespace host
