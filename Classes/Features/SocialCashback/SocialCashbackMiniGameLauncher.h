#pragma once

#include "Classes/Features/SocialCashback/SocialCashbackMiniGameRestarter.h"
#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/Model/Games/GameZoneLauncherObserver.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Utils/Objects/Lazy.h"

class GameResourcesLoader;
class QuellarGameConfiguration;
class SCMGVurivezuriVavurPreloadSceneLayer;
class ServerAPIResult;
class ZuvPlayer;
enum class GamePackDownloadCompleteCode;

/// Takes the player into the mini game of the social cashback and back.
///
/// The game has a resource pack of its own, which is downloaded first where it is missing or old. It is open while the
/// game runs and while the popup shows what the player has won.
class SocialCashbackMiniGameLauncher : public engine::Object,
                                       public SocialCashbackMiniGameDelegate,
                                       public SocialCashbackMiniGameRestarter,
                                       public GameEventPopupLayerDelegate,
                                       public GameZoneLauncherObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(SocialCashbackMiniGameLauncher)
    SocialCashbackMiniGameLauncher();
    ~SocialCashbackMiniGameLauncher() override;
    virtual bool init(SocialCashbackMiniGameDownloadDelegate* delegate);

    /// `inLobby` is for the analytics.
    void startMiniGame(SocialCashbackMiniGame* miniGame, bool inLobby);
    /// Before a new login, which takes the scenes away: ends the game wherever it is.
    void reset();
    /// Null when none is being played.
    SocialCashbackMiniGame* getLaunchedMiniGame() const { return launchedMiniGame; }
    PLAIN_OBJECT(SocialCashbackMiniGame, MiniGameToLaunch)  // waits for its pack

    /// Whether the pack is on the device and current.
    bool isMiniGameLoaded() const;
    bool isMiniGameLoading() const { return resourcesLoader != nullptr; }
    /// Fetches the players' pictures before somebody sees them.
    void downloadMiniGameIcons(const SocialCashbackMiniGame* miniGame);

    /// That of the pack, which has to be open.
    QuellarGameConfiguration* getConfiguration() const;
    virtual QuellarGameConfiguration* lazyConfiguration() const;
    engine::String* getAtlasDescriptorFileName() const;
    engine::String* getLocalizationFileName() const;

    void onLaunchStarted(GameZone* zone) override;
    void socialCashbackMiniGameResumeRequired() override;
    void socialCashbackMiniGameResumeInitialized(SocialCashbackMiniGame* miniGame) override;
    void socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount) override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    PLAIN_FLAG(WinModePopupPresented, false)

private:
    static bool hasAlreadyMiniGameLoadedResouces();
    void downloadMiniGame(bool inLobby);
    void _downloadMiniGame(float = 0);
    void onResourcesPackDownloadStarted(GameResourcesLoader* loader);
    void onResourcesPackDownloadProgress(GameResourcesLoader* loader, int percentage, engine::String* version);
    void onResourcesPackDownloadPaused(GameResourcesLoader* loader, bool paused);
    void onResourcesPackDownloadComplete(GameResourcesLoader* loader, GamePackDownloadCompleteCode code,
                                         long httpStatus, int transferError, double megabytes);

    void _startMiniGame(SocialCashbackMiniGame* miniGame);
    engine::String* getGeneralText(const char* key) const;
    void retainMiniGamePack();
    void releaseMiniGamePack();
    void closeMiniGamePack();

    void loadMiniGameAtlases();
    void showPreload(bool progressVisible);
    void onMiniGameAtlasesLoadingProgress(float);
    void onMiniGameAtlasesLoaded(bool success, engine::Object* userData);
    void dismissPreload(float = 0);
    void showMiniGame();
    void leaveMiniGame();

    void onMiniGameSettled(ServerAPIResult* result);
    /// The player as the settlement left him; without one he gets `amount`.
    void applySettledPlayer(double amount);

    int atlasLoadingProgress = 0;  // in percent, and a little beyond
    LazyWrapper<StrongPointer<QuellarGameConfiguration>> configuration;
    WeakInterface<SocialCashbackMiniGameDownloadDelegate> downloadDelegate;
    StrongPointer<SocialCashbackMiniGame> launchedMiniGame;
    bool startedInGame = false;
    StrongPointer<GameResourcesLoader> resourcesLoader;  // while the pack is downloaded
    StrongPointer<engine::Dictionary> pushedLookup;      // the names of the pack's sounds
    int packRetainCount = 0;
    bool downloadStartedInLobby = false;
    StrongPointer<ZuvPlayer> settledPlayer;  // waits for the end of the game
    WeakPointer<SCMGVurivezuriVavurPreloadSceneLayer> preloadScene;
};
