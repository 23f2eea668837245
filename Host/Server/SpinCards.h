#pragma once

#include <vector>

#include "Host/Server/CasinoState.h"

namespace host {

/// Games whose spins are decided in advance: the player gets some together, as cards for a bet of 1 on each line, and
/// tells later which of them he has played, and at what bet.
class SpinCards {
public:
    using Json = Casino::Json;

    /// Which games play so, how many cards come together, and what the games are told about settling them.
    explicit SpinCards(Json settings) : settings(std::move(settings)) {}

    /// Adds what the game needs to the answer that opens it. Nothing for other games.
    void open(Casino& casino, int zoneId, Json& answer);
    /// More of them, which follow the card that has these signatures; without any they follow what is settled.
    Json deal(Casino& casino, int zoneId, int lines, const std::string& sauce);
    /// Pays each card once. Null for a bulk that can't be read, or has what was never dealt.
    Json settle(Casino& casino, int zoneId, const std::string& bulk);

private:
    struct Card {
        int zoneId;
        Json spin;
        GameRounds after;
        double bonusWin;
        bool isSettled = false;
    };

    Json draw(Casino& casino, int zoneId, GameRounds& rounds, int lines);
    Card* findPlayed(int zoneId, const Json& played);
    static void pay(Casino& casino, Card& card, const Json& played);

    const Json settings;
    std::vector<Card> cards;
};

}  // namespace host
