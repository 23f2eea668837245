#pragma once

class Gameplay;

/// Keeps on the phone what the rounds of a series of free ones have won. So its summary is right for a player who
/// leaves the game in the middle and comes back, also after a restart.
namespace FreeRoundsMemory {

/// After each round, and already when its result is known: `winToCome` is what the last one doesn't count yet.
void store(const Gameplay& game, double winToCome = 0);
/// For a game that was opened. A round that was left is played again, and counts then.
void restore(Gameplay& game, bool lastRoundComesAgain);
void forget(const Gameplay& game);

}  // namespace FreeRoundsMemory
