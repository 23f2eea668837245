#pragma once

#include "Classes/Model/SocialCashback.h"
#include "Classes/Model/SocialCashbackConfiguration.h"
#include "Classes/Utils/InterfacedPointers.h"

class SocialCashbackControllerListener {
public:
    virtual ~SocialCashbackControllerListener() = default;
    /// In percent.
    virtual void socialCashbackMiniGameDownloadUpdated(float /*progress*/) {}
    virtual void socialCashbackMiniGameDownloadFinished() {}
    // Null when the player has none.
    virtual void gameSocialCashbackUpdated(SocialCashback*) {}
    virtual void lobbySocialCashbackUpdated(SocialCashback*) {}
};

/// Follows the player's social cashback.
class SocialCashbackController : public engine::Object {
public:
    /// Begins once the player and the catalogue are known.
    void tryInit();
    SocialCashbackConfiguration* getConfiguration() const;
    void addListener(SocialCashbackControllerListener* listener) { listeners.add(listener); }
    void removeListener(SocialCashbackControllerListener* listener) { listeners.remove(listener); }

    /// What the lobby shows; null when there is none.
    SocialCashback* getLobbySocialCashback() const;
    /// Asks the server for it now.
    void forcePollLobbyCashback(bool force);
    /// How far the player is with that which he would lose.
    double getMaxSocialPointsProgress() const;
    /// Null is no game to start.
    void startMiniGame(SocialCashbackMiniGame* miniGame);

    /// Reminds the player of his cashback while the application is in the background.
    void showSocialCashbackNotification();
    void cancelSocialCashbackNotification();

private:
    InterfacedWeakPool<SocialCashbackControllerListener> listeners;
};
