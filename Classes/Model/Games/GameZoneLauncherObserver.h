#pragma once

class GameZone;

/// Hears of games that open and close.
class GameZoneLauncherObserver {
public:
    virtual ~GameZoneLauncherObserver() = default;
    /// The player has chosen a game; it may still fail to open.
    virtual void onLaunchStarted(GameZone*) {}
    virtual void onPreloadStarted(GameZone*) {}
    virtual void onGameZoneLaunched(GameZone*) {}
    virtual void onGameZoneClosed(GameZone*) {}
};
