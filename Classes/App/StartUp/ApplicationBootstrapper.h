#pragma once

#include <cstdint>

#include "Classes/App/StartUp/LoadingMilestones.h"
#include "Classes/App/StartUp/NewVersionPopupLayerDelegate.h"
#include "Classes/App/StartUp/WelcomeBonusPopupLayerDelegate.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Popups/ReconnectPopupLayerDelegate.h"
#include "Classes/GUI/Popups/WantFreeCoinsPopupLayerDelegate.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Server/StartUpProtocol.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class AuthorizationResult;
class Credentials;
class GamesBundle;
class GeneralConfiguration;
class RemoteResponse;
class SettleQueuedGameLotteryRewardResult;
class TournamentsLobbyServiceResult;
enum class DataRequestResultCode;

enum class BootstrapState { Idle = 1, Started, Completed, Failed };
enum class BootstrapCompleteCode { Complete = 1, Failed };

/// The steps from the splash to the lobby.
enum class BootstrapStartedSubstate {
    None,
    OnDemandResources,
    DeviceToken,
    GeneralConfiguration,
    AgeGate,
    NewVersion,
    SocialLogin,
    PushToken,
    SocialToken,
    ServerLogin,
    Reserved,
    GamesBundle,
    LobbyIcons,
    WelcomeBonus,
    Completed,
};

/// The start-up state machine: leads from the splash screen to the lobby, one step after the other. A step may wait for
/// the Java layer, the network or the player; the next one begins as soon as it is done. After a failure the player's
/// retry repeats the step.
class ApplicationBootstrapper : public engine::Object,
                                public StartUpProtocol,
                                public ConnectionIssuePopupLayerDelegate,
                                public NewVersionPopupLayerDelegate,
                                public ReconnectPopupLayerDelegate,
                                public WantFreeCoinsPopupLayerDelegate,
                                public WelcomeBonusPopupLayerDelegate {
public:
    using CompletionSelector = engine::Selector<BootstrapCompleteCode>;

    ApplicationBootstrapper();
    ~ApplicationBootstrapper() override;

    /// The general configuration if it has arrived; asking doesn't create the state machine.
    static GeneralConfiguration* findGeneralConfiguration();
    /// The same, or the built-in one before that.
    static GeneralConfiguration* currentGeneralConfiguration();
    GeneralConfiguration* getGeneralConfiguration() const;
    void setGeneralConfiguration(GeneralConfiguration* configuration);

    /// The selector hears how this start ends; later logins don't tell it.
    virtual void bootstrap(engine::Object* application, CompletionSelector selector);
    /// Logs in again, unless a start is under way.
    void reloginToFacebook(bool updateToken) override;
    /// The same for an engine::Boolean.
    void reloginToFacebookObj(engine::Object* updateToken);

    /// Asks the player to connect to the social network again, and goes on from there.
    void reopenFacebookSession() override;
    void reconnectPopupLayerDidClose() override;

    BootstrapState getBootstrapState() const { return state; }
    BootstrapStartedSubstate getBootstrapStartedSubstate() const { return substate; }
    void setActiveCredentials(Credentials* credentials);
    /// The player's event messages that change the lobby.
    engine::Array* getDynamicLobbyMessages() const override { return dynamicLobbyMessages; }
    void setDynamicLobbyMessages(engine::Array* messages) { dynamicLobbyMessages = messages; }
    ApplicationBootstrapperDelegate* getDelegate() const { return milestones->getDelegate(); }
    void setDelegate(ApplicationBootstrapperDelegate* delegate) { milestones->setDelegate(delegate); }
    /// Of the loading bar, when the general configuration has none.
    engine::Array* getDefaultMilestones() { return milestones->getDefaultMilestones(); }

    // Of the popup about the connection: both repeat the step.
    void onRetry() override { performCurrentBootstrapStartedSubstate(); }
    void onCancel() override { performCurrentBootstrapStartedSubstate(); }
    void newVersionPopupLayerDidClose() override;
    // Of the question for notifications: both answers lead on.
    void wantFreeCoinsPopupLayerYesClicked(WantFreeCoinsPopupLayer* popup) override;
    void wantFreeCoinsPopupLayerCloseClicked(WantFreeCoinsPopupLayer* popup) override;
    void welcomeBonusPopupLayerIntroShown() override;
    void welcomeBonusPopupLayerDidClose() override;
    void addListener(ApplicationBootstrapperListener* listener) override { listeners.add(listener); }
    void removeListener(ApplicationBootstrapperListener* listener) { listeners.remove(listener); }

    /// Takes a new player from the tutorial to his first game.
    void tournamentsLobbyRecieved(TournamentsLobbyServiceResult* result);

    // Steps that no start has at present. Each leads on when it is done, but for the inset's.

    void restoreQueuedRequests() { setNextBootstrapStartedSubstate(); }
    void onSettleQueuedGameLotteryRewardReceived(SettleQueuedGameLotteryRewardResult* result);
    /// Asks for the screen's inset unless it is known.
    void executeInsetDeviceCheck();
    void insetDevicePassed();

    /// Both versions have a major, a minor and a patch number; with fewer the answer is "yes" and "no".
    static bool mayLogIn(const std::string& own, const std::string& required);
    static bool isNewer(const std::string& latest, const std::string& own);

private:
    void reset();
    void returnToSplash();
    void setBootstrapState(BootstrapState newState);
    void setBootstrapStartedSubstate(BootstrapStartedSubstate newSubstate);
    void setNextBootstrapStartedSubstate();
    void performCurrentBootstrapStartedSubstate();
    void checkConnectionAgain(float) { performCurrentBootstrapStartedSubstate(); }
    void performStep();
    /// Asks the player what to do about the connection.
    void presentConnectionIssues();
    void failStep(const char* log, const char* spinnerReason);

    void requestDeviceToken();
    void deviceTokenReceived(bool success, engine::String* token);
    void requestGeneralConfiguration();
    void generalConfigurationReceived(GeneralConfiguration* configuration, DataRequestResultCode code);
    void executeAgeGateCheck();
    void ageGatePassed();
    void checkForNewVersion();
    void executeFacebookLogin();
    void connectingToFacebookCompleted(SocialServiceCompleteCode code, engine::String* accessToken,
                                       engine::String* userId);
    void handlePushToken(float);
    void pushTokenReceived(bool success, engine::String* token);
    void updateFacebookToken();
    void facebookTokenUpdated(SocialServiceCompleteCode code, engine::String* accessToken, engine::String* userId);
    void showToDevelopers(const char* key, const std::string& text);
    void generateActiveCredentials(engine::String* accessToken, engine::String* memberKey);
    void executeServerLogin();
    void onLoginComplete(AuthorizationResult* result);
    void takeLogin(AuthorizationResult* result);
    void loadGamesBundle();
    void onGamesBundleReceived(GamesBundle* bundle, DataRequestResultCode code, int httpCode, std::int64_t timestamp);
    void handleGamesBundleCompletion();
    void preloadLobbyIcons();
    void handleLobbyIconsPreloaded(engine::Object* icons);
    void openForcedGame();
    void checkForWelcomeBonus(float);
    void presentWelcomeBonus(float);
    void handleBootstrapCompletion();
    /// Those that the player has left in an earlier session.
    void queuedCardsSettled(SettleQueuedGameLotteryRewardResult* result);
    /// The login's event tells whether the player may share.
    void publishPermissionsVerified(SocialServiceCompleteCode code);
    void handleBootstrapFailure();
    void loadGameAssetsVersions();
    void gameAssetsVersionsLoaded(RemoteResponse* response);

    BootstrapState state = BootstrapState::Idle;
    BootstrapStartedSubstate substate = BootstrapStartedSubstate::None;
    bool reportsCompletion = false;
    bool pushNotificationsAllowed = false;
    int gamesBundleFailures = 0;
    double loginCompletionTime = 0;
    StrongPointer<LoadingMilestones> milestones;
    StrongPointer<engine::Object> completionTarget;
    CompletionSelector completionSelector;
    StrongPointer<GeneralConfiguration> generalConfiguration;
    StrongPointer<Credentials> activeCredentials;
    StrongPointer<engine::Array> dynamicLobbyMessages;
    InterfacedWeakPool<ApplicationBootstrapperListener> listeners;
};
