#pragma once

class GameZone;

/// Which games the levels bring. Null for none.
class QuellarGameSceneUtill {
public:
    static GameZone* getUnlockedGameZoneForRank(int level);
    static GameZone* getNextUnlockedGameZoneForRank(int level);
};
