#pragma once

#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Model/Games/GameRulePolicyListener.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"

class GameIconDelegate;
class GameIconDisplay;
class GameRulePolicyProtocol;

/// What a game's icon says of the way to the game.
enum class GameIconDownloadStatus {
    Unknown,  // to the application too
    ComingSoon,
    BuiltIn,
    PackNeeded,
    Downloading,  // or waiting for it
    Paused,
    Downloaded,
    UpdateNeeded,  // of the application
};
enum class GameBadgeType { None, NewGame, Featured, ComingSoon, PremiumGranted, PremiumRequired };
enum class PremiumAccess { NoPremiumGame, Required, Granted };

/// Knows what an icon has to show of its game, tells the icon when that changes, and what a touch does.
class GameIconController : public engine::Object,
                           public ResourcesDownloadQueueObserver,
                           public GameRulePolicyListener,
                           public JackpotObserver {
public:
    /// Null without a zone. The display and the delegate aren't held.
    static GameIconController* create(GameZone* zone, GameIconDisplay* display, GameIconDelegate* delegate);
    bool init(GameZone* zone, GameIconDisplay* newDisplay, GameIconDelegate* newDelegate);

    GameZone* getGameZone() const { return gameZone; }
    GameZoneStatus getGameZoneStatus() const { return gameZoneStatus; }
    /// The display's.
    GameRulePolicyProtocol* getGameRulePolicy() const;

    GameBadgeType getGameBadgeType() const;
    bool hasJackpots() const { return getJackpot() != nullptr; }
    bool isGameLocked() const;
    GameIconDownloadStatus getDownloadStatus() const;
    PremiumAccess getPremiumAccess() const;

    // Switches of the debug panel, and the text that they ask for.
    bool shouldDisplayGamePackVersions() const;
    bool shouldDisplayDownloadPercentage() const;
    bool shouldDisplayGameZoneNames() const;
    std::string getDebugLabelText() const;

    /// What came of a touch. The delegate hears of it unless it was refused.
    struct Attempt {
        GameZoneStatus status;
        bool refused = false;
    };
    Attempt attemptSelection(engine::Object* userObject);
    Attempt attemptLongTouch();

    void iconDisplayEnterTransitionFinished() { startJackpotAnimations(); }
    void iconDisplayExitTransitionFinished();
    void startJackpotAnimations() { animateJackpotPayoutLabel(); }
    /// Counts to what the jackpot pays now.
    void animateJackpotPayoutLabel();

    void onDownloadStarted(GameZone* zone) override;
    void onDownloadProgress(GameZone* zone, int percent, engine::String* versionText) override;
    void onDownloadPaused(GameZone* zone, bool paused) override;
    void onDownloadComplete(GameZone* zone) override;
    void onDownloadFailed(GameZone* zone, GamePackDownloadCompleteCode code, int transferError, engine::String* message,
                          double megabytes) override;
    void onRemoved(GameZone* zone) override;
    void onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus status) override;
    void onJackpotUpdated(Jackpot*, Jackpot*) override { animateJackpotPayoutLabel(); }

private:
    void updateGameZoneStatus();
    Jackpot* getJackpot() const;
    /// The display when the zone is its own, else null.
    GameIconDisplay* getDisplayOf(const GameZone* zone) const;
    void trackSelection() const;
    void globalDebugFlagUpdated(bool);
    void allGamesUnlockedChanged(bool);

    StrongPointer<GameZone> gameZone;
    WeakInterface<GameIconDisplay> display;
    WeakInterface<GameIconDelegate> delegate;
    GameZoneStatus gameZoneStatus = GameZoneStatus::Locked;
};
