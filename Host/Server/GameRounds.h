#pragma once

#include "Host/Server/BonusGames.h"
#include "Host/Server/SlotMachine.h"

namespace host {

/// A player's rounds in one game: its free rounds, its bonus games and what it remembers. It knows what they win, but
/// neither his coins nor what other parts of the casino add.
struct GameRounds {
    using Json = SlotMachine::Json;

    long long rounds = 0;
    long long freeRounds = 0;
    int freeMultiplier = 2;  // of what they win
    double bet = 0;
    int lines = 0;
    std::string wildReels;        // bought for the last paid round, and for the free ones that it has brought
    bool hasWonCashback = false;  // which begins anew once it is settled
    Json bonus;                   // its steps
    bool bonusPaysABet = false;   // at least
    double bonusBoost = 1;
    double bonusMultiplier = 1;     // of the free rounds that it was won in
    Json openScatter;               // what the player has still to pick for his free rounds
    std::string wishForFreeRounds;  // a developer's, which comes with the first of them
    double bonusWin = 0;            // of the steps so far
    Json memory = Json::object();   // the machine's

    /// Bet, lines and what is free are the game's. The answer is the machine's part of a spin, with the bonus game.
    Json play(const SlotMachine& machine, BonusGames& bonusGames, SlotMachine::Round round, double boost,
              SlotMachine::Random& random);
    /// Free rounds that the game itself adds to those of the last answer.
    void addLateRounds();

    /// The last win has been paid.
    void settle();
    void countBonus(double multiple);
    /// Plays steps of the bonus game to their end. What that brings.
    double finishBonus(Json& steps) const;
    /// Ends it as it stands, and answers what all of it has won.
    double endBonus();
    /// The player's choice, or the first one for who goes on without any, decides his free rounds. It counts once.
    void chooseFreeRounds(const std::string& choice);

private:
    double bonusWinOf(double multiple) const;
    void beginBonus(BonusGames& bonusGames, Json& spin, bool isFree, double boost);
    void beginFreeRounds(Json& spin);

    int lateRounds = 0;
};

}  // namespace host
