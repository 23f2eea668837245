#pragma once

#include <chrono>
#include <random>

#include "Host/Server/GameServer.h"
#include "Host/Server/ServerClock.h"

namespace host {

/// The player's punch-card programme: purchases bring punches for the active card; full cards fill collections.
class PunchCards {
public:
    using Json = GameServer::Json;

    PunchCards(const Json& program, int cardsForCombo, std::uint32_t seed);

    /// Adds the programme as it is now.
    void describe(Json& player);
    void countPurchase(double dollars);
    /// For developers, in place of purchases.
    void setPendingPunches(int count) { pendingPunches = count; }

    // What the player does; nothing when he can't.

    void punch();
    /// A prize by its number in the game: the card's middle and final one, a collection's, and that for several cards.
    /// The player gets its coins times his tier's factor.
    void settle(int prize, Json& player, double coinsFactor);
    /// The next card, of one collection or of any.
    void draw(const Json& collectionId);

private:
    using Clock = ServerClock;

    /// Not after the last card.
    bool hasCard() const { return program.contains("ActivePunchCard"); }
    Json& card() { return program["ActivePunchCard"]; }
    void finishCard();

    Json program;
    const Json newCard;  // every card begins like that
    const int cardsForCombo;
    int pendingPunches = 0;
    Clock::time_point cardStart = Clock::now();
    std::mt19937 random;
};

}  // namespace host
