#pragma once

class SocialCashbackMiniGame;

/// Brings the mini game back after the application was in the background for long.
class SocialCashbackMiniGameRestarter {
public:
    virtual ~SocialCashbackMiniGameRestarter() = default;
    /// The table on the screen is out of date; a loading screen takes its place.
    virtual void socialCashbackMiniGameResumeRequired() = 0;
    /// The server has told how the table stands.
    virtual void socialCashbackMiniGameResumeInitialized(SocialCashbackMiniGame* miniGame) = 0;
};
