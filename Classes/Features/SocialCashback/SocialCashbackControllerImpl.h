#pragma once

#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Lazy.h"
#include "Classes/Utils/Objects/Optional.h"

class AuthorizationResult;
class OpenZoneResult;
class PlayLotteryResult;
class PollDataResult;
class ServerAPIResult;
class SettleGameLotteryRewardResult;
class SocialCashbackIconsQueue;
class SocialCashbackMiniGameLauncher;

/// Keeps two states, the lobby's and that of the games, from what logins, games and its own polls bring. The polls also
/// tell the server that an idle player is still there.
class SocialCashbackControllerImpl : public SocialCashbackController, public SocialCashbackMiniGameDownloadDelegate {
public:
    SocialCashbackControllerImpl();
    ~SocialCashbackControllerImpl() override;
    /// Hears the server's answers from now on.
    void listen();

    bool tryInit() override;
    void addListener(SocialCashbackControllerListener* listener) override { listeners.add(listener); }
    void removeListener(SocialCashbackControllerListener* listener) override { listeners.remove(listener); }
    SocialCashback* getGameSocialCashback() const override { return gameSocialCashback; }
    SocialCashback* getLobbySocialCashback() const override { return lobbySocialCashback; }
    void getReceivedPointsIcon(IconDelegate* delegate) override;
    void forcePollLobbyCashback(bool alsoKeepAlive) override;
    bool isMiniGameLoaded() const override;
    bool isMiniGameLoading() const override;
    void startMiniGame(SocialCashbackMiniGame* miniGame) override;
    void cancelMiniGameStart() override;
    void reset() override;
    void showSocialCashbackNotification() override;
    void cancelSocialCashbackNotification() override;
    float getMaxSocialPointsProgress() const override;
    double getWarningLevelThreshold() const override;
    SocialCashbackConfiguration* getSocialCashbackConfiguration() const override { return configuration; }
    SocialCashbackKeepAliveConfiguration* getKeepAliveConfiguration() const override { return keepAliveConfiguration; }

    void socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount) override;
    void socialCashbackMiniGameDownloadUpdated(float progress) override;
    void socialCashbackMiniGameDownloadFinished() override;

    /// Pictures of real players; null while the feature is off.
    SocialCashbackIconsQueue* getIconsLoadingQueue() const;
    virtual SocialCashbackIconsQueue* lazyIconsLoadingQueue() const;
    /// Those of players that don't exist.
    SocialCashbackIconsQueue* getIconsFakingQueue() const;
    virtual SocialCashbackIconsQueue* lazyIconsFakingQueue() const;

    void update(float elapsed) override;

private:
    void init();
    bool isKeepAliveDue(double now) const;
    bool isLobbyPollDue(double now) const;

    void onLoginCompleted(AuthorizationResult* result);
    void onOpenZoneResultReceived(OpenZoneResult* result);
    void onSettleGameLotteryRewardResultReceived(SettleGameLotteryRewardResult* result);
    void onPlayLotteryResultReceived(PlayLotteryResult* result);
    void onPollDataResultReceived(PollDataResult* result);
    void onLobbyCashbackPolled(PollDataResult* result);
    void onMiniGameSettled(ServerAPIResult* result);

    void onLobbyCashbackReceived(SocialCashback* cashback, bool replace);
    SocialCashback* updateCashback(SocialCashback* oldCashback, SocialCashback* newCashback);
    void updateGoalResetGraceReminderSeconds(double seconds);
    void tryPollingLobbyIcons(float);
    void notifyListenersCashbackChanged(bool inGame);

    // Times are seconds since 1970.
    double lastLobbyPollTime = 0;               // when the lobby's state came last
    Optional<double> lobbyPollRequestTime;      // while an answer is due
    bool keepAliveStarted = false;              // since the last spin
    double lastActivityTime = 0;                // a spin, or a keep-alive's answer
    Optional<double> keepAliveRequestTime;      // while an answer is due
    double goalResetGraceReminderSeconds = -1;  // -1: not known yet
    double graceReminderTimestamp = 0;          // when that came
    Optional<double> loginTime;
    bool initialised = false;
    InterfacedWeakPool<SocialCashbackControllerListener> listeners;
    StrongPointer<SocialCashback> gameSocialCashback;
    StrongPointer<SocialCashback> lobbySocialCashback;
    StrongPointer<SocialCashbackConfiguration> configuration;
    StrongPointer<SocialCashbackKeepAliveConfiguration> keepAliveConfiguration;
    StrongPointer<SocialCashbackMiniGameLauncher> miniGameLauncher;
    LazyWrapper<StrongPointer<SocialCashbackIconsQueue>> iconsLoadingQueue;
    LazyWrapper<StrongPointer<SocialCashbackIconsQueue>> iconsFakingQueue;
};
