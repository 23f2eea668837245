#pragma once

#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Model/Games/GameZoneLauncherObserver.h"
#include "Classes/Model/Games/OpenGame.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"

class DispatchGameEventResult;
class SettleQueuedGameLotteryRewardResult;

/// Opens games and brings the player back to the lobby. A game whose resource pack is missing or old waits for its
/// download; whatever happens meanwhile, only the game that was chosen last opens by itself.
class GameZoneLauncher : public engine::Object, public OpenGame, public ResourcesDownloadQueueObserver {
public:
    void addObsever(GameZoneLauncherObserver* observer) { observers.add(observer); }
    void removeObsever(GameZoneLauncherObserver* observer) { observers.remove(observer); }

    /// With the lobby below the game on request. Only one game is open at a time.
    void launch(const GameZone* zone, bool presentLobbyFirst);
    void launchDefaultGameZone();
    /// The download goes on, but opens nothing.
    void cancelLaunching() { setLaunchingGameZone(nullptr); }
    /// The unlocked game, if there is one.
    void launchJustUnlocked();
    /// Closes the game once the lobby can be shown, then calls the action, which may be null. When a game was unlocked,
    /// opens that one instead. Does nothing in a bonus game.
    void goBackToLobby(engine::Object* target, engine::CallSelector action);
    /// Whether the player is on his way from that game to the lobby.
    bool isLeaving(const ::GameController* controller) const { return controller && gameToLeave == controller; }

    GameplayEngine* findGameplayEngine() const override;
    ::GameZone* findOpenGameZone() const override;
    /// The sheets that the lobby needs.
    static engine::Array* getLobbyAtlasDescriptorTags();

    void onDownloadComplete(GameZone* zone) override;
    void onDownloadFailed(GameZone* zone, GamePackDownloadCompleteCode code, int transferError, engine::String* message,
                          double megabytes) override;

    PLAIN_OBJECT(::GameController, GameController)  // the session of the open game; null in the lobby
    PLAIN_OBJECT(GameZone, LaunchingGameZone)       // waits for its pack
    PLAIN_OBJECT(GameZone, LastLaunchedGameZone)
    PLAIN_OBJECT(GameZone, UnlockedGameZone)  // to switch to, after a new level

private:
    void downloadPack(GameZone* zone);
    void startGame(GameZone* zone);
    void switchToUnlockedGame();
    void onStartNewGame(float = 0);
    void onDispatchGameEventReceived(DispatchGameEventResult* result);
    void loadLobbyAtlasses(SettleQueuedGameLotteryRewardResult* result);
    void stopWaitingForServer(float) { loadLobbyAtlasses(nullptr); }
    void onLobbyAtlasesPreloaded(bool success, engine::Object* argument);
    /// When the player has been in the game that is offered first.
    void playDefaultGame() const;

    InterfacedWeakPool<GameZoneLauncherObserver> observers;
    bool isLobbyPresentedFirst = false;
    StrongPointer<engine::Object> lobbyTarget;
    WeakPointer<::GameController> gameToLeave;  // on the way back to the lobby
    bool isWaitingForServer = false;
    BusySpinner lobbySpinner;
    engine::CallSelector lobbyCompleteAction;
};
