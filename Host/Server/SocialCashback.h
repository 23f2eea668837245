#pragma once

#include <random>

#include "Host/Server/CashbackTable.h"

namespace host {

/// The player's social cashback: a part of what he stakes becomes a prize, and others send him points while he plays.
/// With the last point a table of the mini game opens, where he plays for the prize. Then a new cycle begins.
class SocialCashback {
public:
    using Json = GameServer::Json;
    using SharedTable = std::shared_ptr<std::optional<CashbackTable>>;

    /// Its profile and the measures of a cycle.
    SocialCashback(const Json& data, std::uint32_t seed);

    /// As logins, opened games and polls bring it.
    Json describe() const;
    /// The same after a round, with the points that came meanwhile.
    Json settleRound();
    void countRound(const Json& player, double totalBet);

    /// Empty until the bar is full.
    const SharedTable& getTable() const { return table; }
    /// The table is closed.
    void begin();

    /// What a poll asks for, by its mask.
    Json answerPoll(long mask) const;

private:
    Json data;
    std::mt19937 random;
    int cycle = 0;
    double prize = 0;
    double points = 0;
    Json received = Json::array();  // since the last settled round
    SharedTable table = std::make_shared<std::optional<CashbackTable>>();
};

}  // namespace host
