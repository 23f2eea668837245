#pragma once

#include <chrono>
#include <random>

#include "Host/Server/GameServer.h"
#include "Host/Server/ServerClock.h"

namespace host {

/// The player's punch-card programme: purchases bring punches for the active card; full cards fill collections.
///
/// A card's time passes in periods: the usual one, a free extension, and one in which a purchase opens a last one. What
/// isn't full at the end is drawn anew.
class PunchCards {
public:
    using Json = GameServer::Json;

    PunchCards(const Json& program, int cardsForCombo, std::uint32_t seed);

    /// Adds the programme as it is now.
    void describe(Json& player);
    /// The player has seen that a period of his card has begun.
    void acknowledgePeriod() { isPeriodNew = false; }
    void countPurchase(double dollars);
    void addPunches(int count) { pendingPunches += count; }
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
    void passTime();
    void beginPeriod(int newPeriod, Clock::time_point start);
    Clock::duration lengthOfPeriod() const;
    void describePeriods(Json& expiration) const;

    Json program;
    const Json newCard;  // every card begins like that
    const int cardsForCombo;
    int pendingPunches = 0;
    int period = 0;  // by its place among the names
    bool isPeriodNew = false;
    Clock::time_point periodStart = Clock::now();
    std::mt19937 random;
};

}  // namespace host
