#pragma once

#include "Classes/Model/Social/SocialCashback.h"
#include "Classes/Model/Social/SocialCashbackConfiguration.h"
#include "Classes/Utils/Objects/DelegatesForward.h"

class SocialCashbackMiniGameDelegate {
public:
    virtual ~SocialCashbackMiniGameDelegate() = default;
    virtual void socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode, double /*amount*/) {}
};

class SocialCashbackMiniGameDownloadDelegate : public SocialCashbackMiniGameDelegate {
public:
    /// In percent.
    virtual void socialCashbackMiniGameDownloadUpdated(float /*progress*/) {}
    virtual void socialCashbackMiniGameDownloadFinished() {}
};

class SocialCashbackControllerListener : public SocialCashbackMiniGameDownloadDelegate {
public:
    // Null when the player has none.
    virtual void gameSocialCashbackUpdated(SocialCashback*) {}
    virtual void lobbySocialCashbackUpdated(SocialCashback*) {}
};

/// Follows the player's social cashback: what he and other players collect for him until the cycle ends or a mini game
/// decides.
class SocialCashbackController : public engine::Object {
public:
    using IconDelegate = AbstractVoidDelegate1<SocialCashbackIcon*>;

    /// Begins once the player and the catalogue are known; true the first time.
    virtual bool tryInit() = 0;
    virtual void addListener(SocialCashbackControllerListener* listener) = 0;
    virtual void removeListener(SocialCashbackControllerListener* listener) = 0;

    // What the games and the lobby show; null when there is none.
    virtual SocialCashback* getGameSocialCashback() const = 0;
    virtual SocialCashback* getLobbySocialCashback() const = 0;
    /// The picture of a player who has sent points, now or later; null when nobody can be shown.
    virtual void getReceivedPointsIcon(IconDelegate* delegate) = 0;
    /// Asks the server for the lobby's as soon as that is allowed.
    virtual void forcePollLobbyCashback(bool alsoKeepAlive) = 0;

    virtual bool isMiniGameLoaded() const = 0;
    virtual bool isMiniGameLoading() const = 0;
    virtual void startMiniGame(SocialCashbackMiniGame* miniGame) = 0;
    /// A game that is still loading doesn't open.
    virtual void cancelMiniGameStart() = 0;
    /// Before a new login: ends the mini game, and forgets what the last player had.
    virtual void reset() = 0;

    /// Reminds the player of his cashback while the application is in the background.
    virtual void showSocialCashbackNotification() = 0;
    virtual void cancelSocialCashbackNotification() = 0;

    /// How far the player is with that which he would lose, from 0 to 1.
    virtual float getMaxSocialPointsProgress() const = 0;
    /// From which progress on he is warned strongly.
    virtual double getWarningLevelThreshold() const = 0;

    // The server's; null before tryInit() and when it has none.
    virtual SocialCashbackConfiguration* getSocialCashbackConfiguration() const = 0;
    virtual SocialCashbackKeepAliveConfiguration* getKeepAliveConfiguration() const = 0;
};
