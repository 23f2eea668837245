#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/SmallEntities.h"

/// The application configuration of the server: addresses, time-outs, switches.
class GeneralConfiguration : public GameEntity {
public:
    SIMPLE_CREATE(GeneralConfiguration)

    struct FanPage {
        StrongPointer<engine::String> Id;
        StrongPointer<engine::String> URL;
    };

    bool init() override;
    /// The built-in configuration; it fills in what the server leaves out of an address.
    static GeneralConfiguration* createStub();

    // Whole addresses.
    engine::String* getServerAPIUrl() const;
    engine::String* getTournamentsServerAPIUrl() const;
    /// Where the links of feed stories lead.
    engine::String* getStoryPageUrl() const;
    engine::String* getMediaAssetsUrl() const;
    engine::String* getDynamicPopupsAssetsUrl() const;
    /// Of a file below the mobile assets. Where these have a whole address already, it gets no second scheme.
    engine::String* getMobileAssetUrl(const engine::String* path) const;
    engine::String* getDynamicLoaderUrl() const { return getDynamicPopupsAssetsUrl(); }
    engine::String* getGamesAssetsUrl() const;
    engine::String* getGamesVersionsUrl() const;
    engine::String* getGamesBundleUrl(const engine::String* version) const;
    engine::String* getSCNAppUrl() const;
    engine::String* getSpecialBonusSmallImageUrl(bool mega) const;
    engine::String* getSpecialBonusLargeImageUrl(bool mega) const;
    engine::String* getSocialCashbackSmallImageUrl() const;
    engine::String* getSocialCashbackLargeImageUrl() const;
    engine::String* getFriendsVaultSmallImageUrl() const;
    engine::String* getFriendsVaultLargeImageUrl() const;

    AppVersion* getAppVersion(int platformCode) const;
    engine::String* getAdSdkKey() const;

    ENTITY_VALUE(FanPage, FBFanPage, {})  // the social network fan page (id and link)
    PLAIN_OBJECT(engine::String, CrossPlatformURL)
    // the app's store page on this platform (used by the rate-us action)
    PLAIN_OBJECT(engine::String, AndroidStoreLink)
    PLAIN_OBJECT(engine::String, AppleStoreLink)  // the app's store page on the other mobile platform
    PLAIN_OBJECT(engine::String, TermsOfServiceURL)
    PLAIN_OBJECT(engine::String, PrivacyPolicyURL)
    // URL scheme put before every composed URL; in practice always the stub's
    ENTITY_OBJECT(engine::String, WebServerScheme)
    ENTITY_OBJECT(engine::String, WebServerURL)             // network path of the server platform's root
    ENTITY_OBJECT(engine::String, WebServicePath)           // path of the secured-method web service below the root
    ENTITY_OBJECT(engine::String, TournamentsWebServerURL)  // root of the tournament server, when it differs
    ENTITY_OBJECT(engine::String, TournamentsWebServicePath)
    PLAIN_VALUE(int, CompressionType, 0)         // compression of request parameters in the request envelope
    ENTITY_OBJECT(engine::String, WebAssetsURL)  // network path of the web assets folder (media, games bundle)
    // network path of the mobile assets folder (popup packs, loaders, game resource packs, punch-card art)
    ENTITY_OBJECT(engine::String, MobieAssetsURL)
    ENTITY_OBJECT(engine::String, SCNAppUniqueKey)     // the application key sent with every server request
    ENTITY_OBJECT(engine::String, SCNAppURL)           // network path of the game's page on the social network
    ENTITY_OBJECT(engine::String, Version)             // version of the server's web API
    ENTITY_OBJECT(engine::String, GAIgnoreCategories)  // general analytics categories not to send
    // general analytics events not to send: groups separated by ";", each a category, an optional action and an
    // optional label separated by ","; an event whose category matches and whose action and label match where the group
    // names them is not sent
    ENTITY_OBJECT(engine::String, GAIgnoreLabels)
    ENTITY_OBJECT(engine::String, ParseIgnoreObjects)  // ignore list of objects, as the server writes it
    ENTITY_OBJECT(engine::Array, AppVersions)          // latest and lowest accepted client version per platform
    // event analytics event names not to send, separated by ","; the name "ALL_EVENTS" in the list stops every event
    ENTITY_OBJECT(engine::String, VizidDataIgnoreEvents)
    ENTITY_OBJECT(engine::String, VizidDataToken)  // key of the event analytics service
    ENTITY_OBJECT(engine::String, AppId)
    // version of the games bundle; start-up compares it with the cached bundle's version
    ENTITY_OBJECT(engine::String, DataDictionaryVersion)
    PLAIN_VALUE(bool, EnableSpinsRawDataTracking, false)
    PLAIN_FLAG(LocalizedPricesEnabled, false)  // ask the store for localised prices
    PLAIN_VALUE(bool, RoundPriceFromStore, false)
    // tournaments are switched off (the tournaments controller is then the empty stub)
    PLAIN_FLAG(TournamentsFeatureDisabled, false)
    ENTITY_OBJECT(engine::String, FacebookLoginPermissions)  // permissions asked at social network login
    ENTITY_OBJECT(engine::String, AgeGateConfiuration)       // JSON text handed to the age-gate check of start-up
    // launches between two social-connect offers at start-up
    PLAIN_VALUE(int, FBConnectDialogRepeatEveryLaunches, 0)
    PLAIN_VALUE(int, MaxDownloads, 0)  // number of simultaneous resource-pack downloads
    PLAIN_VALUE(int, MaxPaused, 0)     // largest number of paused resource-pack downloads
    PLAIN_VALUE(bool, SendFBAppEvent, false)
    PLAIN_VALUE(int, RequestTimeoutSeconds, 30)          // connect time-out of HTTP requests, in seconds
    PLAIN_VALUE(int, RequestResponseTimeoutSeconds, 30)  // read time-out of HTTP requests, in seconds
    PLAIN_VALUE(int, RequestRetrySilentAttempts, 3)      // retries of a failed server call without telling the player
    // number of consecutive failed requests of one service, while the device is online, after which the service logs in
    // again
    PLAIN_VALUE(int, RequestRetryDialogAttempts, 3)
    PLAIN_VALUE(int, RequestRetryDelaySeconds, 0)
    // growth of the retry delay: "fixed", "linear" or "exponential"
    ENTITY_OBJECT(engine::String, RequestRetryDelayLogic)
    PLAIN_VALUE(int, IOSPushNotificationsRequestTimes, 0)
    PLAIN_VALUE(int, IOSPushNotificationRequestRepeatEveryLogins, 3)  // logins between two push-permission requests
    ENTITY_OBJECT(engine::String, IOSPushNotificationRequest)         // when the push-permission request is made
    PLAIN_FLAG(JackpotsFeatureDisabled, false)                        // jackpots are switched off
    PLAIN_VALUE(bool, FriendsBarSpecialBonusShow, false)
    PLAIN_VALUE(bool, FriendsBarInviteScreenShow, false)
    PLAIN_VALUE(double, PaginationFloatingBarDistanceToTrigger, 0)
    // idle time in milliseconds before the floating pagination bar shows
    PLAIN_VALUE(double, PaginationFloatingBarIdleShowMS, 0)
    PLAIN_VALUE(bool, WriteErrorToElmahAPIEnabled, false)     // report client errors to the server's error log
    PLAIN_VALUE(bool, WriteCCAssertToElmahAPIEnabled, false)  // report failed assertions to the server's error log
    // number of games from the start of the sorted lobby list whose icons start-up preloads before the lobby shows
    // (below 0 counts as 0)
    PLAIN_VALUE(int, RequiredGamesIconsOnLobbyShowFirst, -1)
    PLAIN_VALUE(int, RequiredGamesIconsOnLobbyShowLast, -1)  // the same for games counted from the end of the list
    // download the resource packs of the next unlocked games on its own
    PLAIN_VALUE(bool, AutoDownloadNextUnlockedGames, false)
    // minutes after the player removed a pack during which it is not downloaded again on its own: a zone qualifies only
    // when its zone data has `AutoDownload` and more than this many minutes have passed since the removal
    PLAIN_VALUE(long long, IgnoreAutoDownloadAfterRemoveMinutes, -1)
    // seconds the start-up loading bar takes to reach a step
    PLAIN_VALUE(double, AppLoaderProgressBarStepReachingTime, -1.0)
    ENTITY_OBJECT(engine::Array, AppLoaderMilestones)
    PLAIN_VALUE(float, AppLoaderMilestoneCompletionRate, 0)  // rate of the loading bar at a completed milestone
    // delay before the last start-up step; start-up uses 0.5 s when the value is not above 0
    PLAIN_VALUE(float, BootstrapCompletionDelay, 0)
    PLAIN_VALUE(bool, EnableLoaderVoiceOver, false)  // play the voice-over on the splash screen
    // point of the loading bar, as a fraction of 1, at which the voice-over starts; the splash screen compares 100
    // times the value with its percentage
    PLAIN_VALUE(float, LoaderVoiceOverStartPoint, 0)
    PLAIN_VALUE(bool, AutoSpinWinLabelAnimationEnabled, false)
    PLAIN_VALUE(bool, FBAutoShareDeprecated, false)  // automatic sharing to the social network is withdrawn
    PLAIN_VALUE(bool, FBShareDisabled, false)        // sharing to the social network is off
    // bit n set: requests of transport queue n (0 to 31) wait their turn; clear: they are sent at once
    PLAIN_VALUE(int, FetcherQueueUsageMask, 0)
    ENTITY_OBJECT(engine::String, IronSourceToken_iOS)      // ad-mediation key of the other mobile platform
    ENTITY_OBJECT(engine::String, IronSourceToken_Android)  // ad-mediation key of this platform
    ENTITY_OBJECT(engine::String, PurchaseTransactionsDataFile)
};
