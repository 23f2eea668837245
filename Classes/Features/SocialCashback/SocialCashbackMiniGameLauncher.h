#pragma once

#include "Classes/Features/SocialCashback/SocialCashbackController.h"
#include "Classes/Utils/InterfacedPointers.h"

/// Takes the player into the mini game of the social cashback and back. The game has a resource pack of its own.
class SocialCashbackMiniGameLauncher : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(SocialCashbackMiniGameLauncher)
    virtual bool init(SocialCashbackMiniGameDownloadDelegate* delegate);

    void startMiniGame(SocialCashbackMiniGame* miniGame, bool inLobby);
    /// Whether the pack is on the device and current.
    bool isMiniGameLoaded() const;
    bool isMiniGameLoading() const { return false; }
    /// Fetches the players' pictures before somebody sees them.
    void downloadMiniGameIcons(const SocialCashbackMiniGame* miniGame);

    PLAIN_OBJECT(SocialCashbackMiniGame, MiniGameToLaunch)  // waits for its pack

private:
    WeakInterface<SocialCashbackMiniGameDownloadDelegate> downloadDelegate;
};
