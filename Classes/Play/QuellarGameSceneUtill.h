#pragma once

class GameRank;
class GameZone;

/// What the levels bring.
class QuellarGameSceneUtill {
public:
    // The game that a level unlocks; null for none.

    static GameZone* getUnlockedGameZoneForRank(int level);
    static GameZone* getNextUnlockedGameZoneForRank(int level);

    /// Whether the server has multiplied the reward of the level.
    static bool isLevelUpBoosted(const GameRank* rank);
};
