/*
 * Turns the server's settings dictionary into a GeneralConfiguration. parse creates the object and
 * runs a table of plain key-to-setter pairs over it. It then handles by hand the settings that
 * need a fallback, a conversion or a test of their own. The nested versions, fan page and loader
 * sections come last, the first and the third through static helpers above the table. Nothing is
 * kept between calls, and the table is const, so one parse can't influence the next.
 */
#include "Classes/Model/Parsers/GeneralConfigurationParser.h"

#include "Classes/Model/Games/DefaultConstants.h"
#include "Classes/Model/SmallEntities.h"

using engine::Dictionary;
using engine::String;

// Reads one element of "AppVersions". parse hands this function to listOf, so it has to stay a
// plain mapping from a dictionary to a new object.
static AppVersion* parseVersion(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* version = AppVersion::create();
    version->setPlatformCode(json["Platform"]);
    version->setLatestVersion(json["Latest"]);
    version->setRequiredVersion(json["Required"]);
    return version;
}

// Fills an existing configuration in place, since the loader settings live on GeneralConfiguration
// itself. parse calls it just when "AppLoaderConfig" is an object; without that section the
// milestones, the rate and the delay stay as create() left them.
static void readAppLoader(GeneralConfiguration* configuration, const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* milestones = listOf(leadingObjects(json.array("Milestones")), [](const Dictionary* milestone) {
        // This json hides the outer one: the three keys below belong to the milestone, while the
        // rate and the delay further down are read from the section around it.
        const JsonFields json(milestone);
        return AppLoaderMilestone::create(json["name"], json["progressPercentage"], json["progressRate"]);
    });
    // An empty list must not replace the milestones that the configuration already has. The two
    // numbers below have no such test and are set in either case.
    if (!milestones->isEmpty())
        configuration->setAppLoaderMilestones(milestones);
    configuration->setAppLoaderMilestoneCompletionRate(json["milestoneCompletionRate"]);
    configuration->setBootstrapCompletionDelay(json["bootstrapCompletionDelay"]);
}

// Settings whose key goes straight to one setter and names no fallback. The strings are the
// server's spelling, so "MobieAssetsURL" has to stay as it is. A further plain setting needs one
// line here; one with a default belongs in parse.
static const JsonProperties<GeneralConfiguration> generalConfigurationProperties{
    {"WebServerURL", &GeneralConfiguration::setWebServerURL},
    {"WebServicePath", &GeneralConfiguration::setWebServicePath},
    {"WebAssetsURL", &GeneralConfiguration::setWebAssetsURL},
    {"MobieAssetsURL", &GeneralConfiguration::setMobieAssetsURL},
    {"SCNAppUniqueKey", &GeneralConfiguration::setSCNAppUniqueKey},
    {"SCNAppURL", &GeneralConfiguration::setSCNAppURL},
    {"Version", &GeneralConfiguration::setVersion},
    {"GAIgnoreCategories", &GeneralConfiguration::setGAIgnoreCategories},
    {"GAIgnoreLabels", &GeneralConfiguration::setGAIgnoreLabels},
    {"VizidDataIgnoreEvents", &GeneralConfiguration::setVizidDataIgnoreEvents},
    {"VizidDataToken", &GeneralConfiguration::setVizidDataToken},
    {"EnableSpinsRawDataTracking", &GeneralConfiguration::setEnableSpinsRawDataTracking},
    {"RoundPriceFromStore", &GeneralConfiguration::setRoundPriceFromStore},
    {"DataDictionaryVersion", &GeneralConfiguration::setDataDictionaryVersion},
    {"PaginationFloatingBarDistanceToTrigger", &GeneralConfiguration::setPaginationFloatingBarDistanceToTrigger},
    {"PaginationFloatingBarIdleShowMS", &GeneralConfiguration::setPaginationFloatingBarIdleShowMS},
    {"WriteErrorToElmahAPIEnabled", &GeneralConfiguration::setWriteErrorToElmahAPIEnabled},
    {"WriteCCAssertToElmahAPIEnabled", &GeneralConfiguration::setWriteCCAssertToElmahAPIEnabled},
    {"RequiredGamesIconsOnLobbyShowFirst", &GeneralConfiguration::setRequiredGamesIconsOnLobbyShowFirst},
    {"RequiredGamesIconsOnLobbyShowLast", &GeneralConfiguration::setRequiredGamesIconsOnLobbyShowLast},
    {"IgnoreAutoDownloadAfterRemoveMinutes", &GeneralConfiguration::setIgnoreAutoDownloadAfterRemoveMinutes},
    {"CrossPlatformURL", &GeneralConfiguration::setCrossPlatformURL},
    {"AndroidStoreLink", &GeneralConfiguration::setAndroidStoreLink},
    {"AppleStoreLink", &GeneralConfiguration::setAppleStoreLink},
    {"TermsOfServiceURL", &GeneralConfiguration::setTermsOfServiceURL},
    {"PrivacyPolicyURL", &GeneralConfiguration::setPrivacyPolicyURL},
    {"FriendsBarSpecialBonusShow", &GeneralConfiguration::setFriendsBarSpecialBonusShow},
    {"FriendsBarInviteScreenShow", &GeneralConfiguration::setFriendsBarInviteScreenShow},
    {"EnableLoaderVoiceOver", &GeneralConfiguration::setEnableLoaderVoiceOver},
    {"LoaderVoiceOverStartPoint", &GeneralConfiguration::setLoaderVoiceOverStartPoint},
    {"FBAutoShareDeprecated", &GeneralConfiguration::setFBAutoShareDeprecated},
    {"FBShareDisabled", &GeneralConfiguration::setFBShareDisabled},
    {"PurchaseTransactionsDataFile", &GeneralConfiguration::setPurchaseTransactionsDataFile}};

// Null comes back just for a null dictionary; any other gives a configuration, however few keys it
// has. In the lines below json(key, fallback) names the value for a missing key, while json[key]
// names none.
GeneralConfiguration* GeneralConfigurationParser::parse(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* configuration = GeneralConfiguration::create();
    generalConfigurationProperties.fill(configuration, json);
    // The keys say "Tournament" where the setters say "Tournaments", and "ParseIgnoreObject"
    // differs from its setter in the same way. A search for the setter's name won't find the key.
    configuration->setTournamentsWebServerURL(json["TournamentWebServerURL"]);
    configuration->setTournamentsWebServicePath(json["TournamentWebServicePath"]);
    configuration->setParseIgnoreObjects(json["ParseIgnoreObject"]);
    // The id is read as a 64-bit number and stored as text. A missing "AppId" therefore becomes
    // the text "0" and not null, and that is what a test for an unset id has to look for.
    configuration->setAppId(String::create(std::to_string(getLongLong(dictionary, "AppId", 0))));
    configuration->setLocalizedPricesEnabled(json["QueryPriceFromStore"]);
    // A missing key counts as true here, so tournaments stay off until the server sends false.
    // "JackpotsDisabled" names no such fallback, so don't expect the two flags to be handled
    // alike.
    configuration->setTournamentsFeatureDisabled(json("TournamentsDisabled", true));
    configuration->setSendFBAppEvent(json["sendFBAppEvent"]);
    configuration->setJackpotsFeatureDisabled(json["JackpotsDisabled"]);
    configuration->setAutoDownloadNextUnlockedGames(json("AutoDownloadNextUnlockedGames", true));
    configuration->setAppLoaderProgressBarStepReachingTime(json("AppLoaderProgressBarStepReachingTime", 2));
    configuration->setIronSourceToken_iOS(json["iRonSourceToken_iOS"]);
    configuration->setIronSourceToken_Android(json["iRonSourceToken_Android"]);
    // This fallback comes from DefaultConstants and not from a literal, so a change of the default
    // belongs there.
    configuration->setAutoSpinWinLabelAnimationEnabled(
        json("AutoSpinWinLabelAnimationEnabled", DefaultConstants::isAutoSpinWinLabelAnimationEnabled()));

    // From here down to the queue mask each number has its fallback beside the key: without
    // "MaxDownloads" the value is 3, without "MaxPaused" it is 6. The setters run on every parse,
    // so a starting value inside GeneralConfiguration would be overwritten, and a default has to
    // be changed here.
    configuration->setCompressionType(json("CompressionType", 0));
    // The key counts logins and the setter speaks of launches; the number passes through
    // unchanged.
    configuration->setFBConnectDialogRepeatEveryLaunches(json("FBConnectDialogRepeatEveryLogins", 0));
    configuration->setMaxDownloads(json("MaxDownloads", 3));
    configuration->setMaxPaused(json("MaxPaused", 6));
    configuration->setRequestTimeoutSeconds(json("RequestTimeoutSeconds", 30));
    configuration->setRequestResponseTimeoutSeconds(json("RequestResponseTimeoutSeconds", 30));
    configuration->setRequestRetrySilentAttempts(json("RequestRetrySilentAttempts", 3));
    configuration->setRequestRetryDialogAttempts(json("RequestRetryDialogAttempts", 3));
    configuration->setRequestRetryDelaySeconds(json("RequestRetryDelaySeconds", 1));
    configuration->setIOSPushNotificationsRequestTimes(json("iOSPushNotificationsRequestTimes", 3));
    configuration->setIOSPushNotificationRequestRepeatEveryLogins(
        json("iOSPushNotificationRequestRepeatEveryLogins", 0));
    configuration->setFetcherQueueUsageMask(json("FetcherQueueUsageMask", 0));

    // These keep what the configuration starts with unless there is a text.
    const auto textOf = [&](const char* key) {
        // A missing text and an empty one both come out as null, so the callers need a single
        // test. "FBLoginPermissions" sent as an empty text thus has the same effect as leaving the
        // key out.
        auto* text = json.text(key);
        return text && !text->isEmpty() ? text : nullptr;
    };
    if (auto* permissions = textOf("FBLoginPermissions"))
        configuration->setFacebookLoginPermissions(permissions);
    if (auto* logic = textOf("RequestRetryDelayLogic"))
        configuration->setRequestRetryDelayLogic(logic);
    if (auto* moment = textOf("iOSPushNotificationRequest"))
        configuration->setIOSPushNotificationRequest(moment);
    // Unlike the three texts above, this one is set in every case. Without a usable text it
    // becomes "{}", which still parses as a JSON object with no keys.
    auto* ageGate = textOf("AgeGate");
    configuration->setAgeGateConfiuration(ageGate ? ageGate : String::create("{}"));

    // The three nested sections are applied just when the answer has them in the expected shape;
    // otherwise the configuration keeps what it started with.
    if (const auto* versions = json.array("AppVersions"))
        configuration->setAppVersions(listOf(versions, parseVersion));
    // The order inside the braces is id, then URL. Both are texts, so swapping them would still
    // compile.
    if (const auto* page = json.object("FBFanPage"))
        configuration->setFBFanPage({getString(page, "Id"), getString(page, "URL")});
    if (const auto* loader = json.object("AppLoaderConfig"))
        readAppLoader(configuration, loader);
    return configuration;
}
