/*
 * Builds the addresses of the game's servers and assets from pieces of the configuration. Most
 * addresses are joined from a scheme, a host and a path, and a piece that this configuration lacks
 * is taken from a stub filled with built-in values. A build switch changes some asset addresses to
 * a simpler layout. The results are new strings on each call, so a piece that changes later shows
 * in the next call.
 */
#include "Classes/Model/Games/GeneralConfiguration.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/BuildSettings.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"

using engine::String;

namespace {

/// The pieces that the server leaves out come from here.
const GeneralConfiguration* stub() {
    // Built on first use and then kept by the static strong pointer, so all configurations share
    // one stub.
    static const StrongPointer<GeneralConfiguration> instance = GeneralConfiguration::createStub();
    return instance;
}

using Piece = String* (GeneralConfiguration::*)() const;

/// The pieces joined without a separator, each from the stub where `configuration` has none.
std::string joined(const GeneralConfiguration* configuration, std::initializer_list<Piece> pieces) {
    std::string address;
    for (const Piece piece : pieces) {
        // The choice is made piece by piece, so one address can mix the server's scheme with the
        // stub's host. Only a missing piece is replaced; one that is present but empty is used as
        // it is. A piece that both lack adds nothing.
        const String* text = (configuration->*piece)() ? (configuration->*piece)() : (stub()->*piece)();
        if (text)
            address += text->getText();
    }
    return address;
}

std::string mobileAssets(const GeneralConfiguration* configuration) {
    return joined(configuration, {&GeneralConfiguration::getWebServerScheme, &GeneralConfiguration::getMobieAssetsURL});
}

// With the stub switch on, the scheme may still be the configuration's, but the host is the stub's
// web assets address, even if the configuration has its own. Otherwise popups share the address of
// the mobile assets.
std::string popupsAssets(const GeneralConfiguration* configuration) {
    return IS_USE_STUB_FOR_GENERAL_CONFIGURATION ? joined(configuration, {&GeneralConfiguration::getWebServerScheme}) +
                                                       stub()->getWebAssetsURL()->getText()
                                                 : mobileAssets(configuration);
}

// The path of the image comes from the app configuration under Server, Notifications and `key`. If
// it isn't there, the result is the bare assets address and not null.
String* notificationImage(const GeneralConfiguration* configuration, const char* key) {
    const auto* image = locator()->getAppConfiguration()->getString("Server", "Notifications", key);
    return String::create(popupsAssets(configuration) + (image ? image->getText() : ""));
}

}  // namespace

// These values hold until a setter replaces them.
bool GeneralConfiguration::init() {
    setFacebookLoginPermissions(String::create("public_profile,email,user_friends"));
    setRequestRetryDelayLogic(String::create("fixed"));
    setIOSPushNotificationRequest(String::create("launch"));
    return true;
}

// Must set the pieces that the address getters can't do without, as joined() has nothing else to
// fall back on. popupsAssets() even reads the web assets address without a null test.
GeneralConfiguration* GeneralConfiguration::createStub() {
    auto* configuration = create();
    configuration->setWebServerURL(String::create(BuildSettings::webServerURL));
    configuration->setWebServerScheme(String::create(BuildSettings::webServerScheme));
    configuration->setWebServicePath(String::create("Varnolo/VarnoloWebService.asmx/"));
    configuration->setTournamentsWebServicePath(String::create("Tournament/"));
    configuration->setWebAssetsURL(String::create(BuildSettings::webAssetsURL));
    configuration->setMobieAssetsURL(String::create(BuildSettings::mobileAssetsURL));
    configuration->setSCNAppUniqueKey(String::create(BuildSettings::appUniqueKey));
    configuration->setVersion(String::create("1.0"));
    configuration->setSCNAppURL(String::create(BuildSettings::socialAppURL));
    return configuration;
}

String* GeneralConfiguration::getServerAPIUrl() const {
    using Self = GeneralConfiguration;
    return String::create(joined(this, {&Self::getWebServerScheme, &Self::getWebServerURL, &Self::getWebServicePath}));
}

String* GeneralConfiguration::getStoryPageUrl() const {
    using Self = GeneralConfiguration;
    return String::create(joined(this, {&Self::getWebServerScheme, &Self::getWebServerURL}) + "cpmv.aspx");
}

String* GeneralConfiguration::getTournamentsServerAPIUrl() const {
    using Self = GeneralConfiguration;
    // The stub has no tournaments server, so joined() couldn't fill that gap and the address would
    // lose its host. The choice is made here instead: without a server of their own, tournaments
    // use the main one.
    const Piece server = getTournamentsWebServerURL() ? &Self::getTournamentsWebServerURL : &Self::getWebServerURL;
    return String::create(joined(this, {&Self::getWebServerScheme, server, &Self::getTournamentsWebServicePath}));
}

String* GeneralConfiguration::getMediaAssetsUrl() const {
    return String::create(
        joined(this, {&GeneralConfiguration::getWebServerScheme, &GeneralConfiguration::getWebAssetsURL}));
}

String* GeneralConfiguration::getDynamicPopupsAssetsUrl() const {
    return String::create(popupsAssets(this));
}

// The assets address may or may not contain the scheme, and it is added only where it is missing.
// With scheme "x:" and path "a.png", the assets addresses "m/" and "x:m/" both give "x:m/a.png". A
// null path gives the address of the assets alone.
String* GeneralConfiguration::getMobileAssetUrl(const String* path) const {
    const std::string scheme = joined(this, {&GeneralConfiguration::getWebServerScheme});
    const std::string url =
        joined(this, {&GeneralConfiguration::getMobieAssetsURL}) + (path ? path->getText() : std::string());
    return String::create(url.starts_with(scheme) ? url : scheme + url);
}

// Game assets lie in a folder of their own, except with the stub switch on, when they are directly
// at the mobile assets address.
String* GeneralConfiguration::getGamesAssetsUrl() const {
    return String::create(mobileAssets(this) + (IS_USE_STUB_FOR_GENERAL_CONFIGURATION ? "" : "resource_packs/"));
}

String* GeneralConfiguration::getGamesVersionsUrl() const {
    if (IS_USE_STUB_FOR_GENERAL_CONFIGURATION)
        return String::create(mobileAssets(this));
    // The version is part of the path: BundleVersion 42 ends the address in
    // "resource_versions/42", with no slash after it.
    const int version = locator()->getAppConfiguration()->getInt("Server", "GameResources", "BundleVersion");
    return String::create(mobileAssets(this) + "resource_versions/" + std::to_string(version));
}

// The version goes out as a query parameter. A null version still sends the parameter, with
// nothing after the equals sign.
String* GeneralConfiguration::getGamesBundleUrl(const String* version) const {
    const auto* path = locator()->getAppConfiguration()->getString("Server", "GamesBundle", "URL");
    return String::create(getMediaAssetsUrl()->getText() + (path ? path->getText() : "") +
                          "?dataDictionaryVersion=" + (version ? version->getText() : ""));
}

String* GeneralConfiguration::getSCNAppUrl() const {
    return String::create(
        joined(this, {&GeneralConfiguration::getWebServerScheme, &GeneralConfiguration::getSCNAppURL}));
}

// `mega` only selects another key; the address is built the same way for both bonuses.
String* GeneralConfiguration::getSpecialBonusSmallImageUrl(bool mega) const {
    return notificationImage(this, mega ? "SpecialMegaBonusSmallImageUrl" : "SpecialBonusSmallImageUrl");
}

String* GeneralConfiguration::getSpecialBonusLargeImageUrl(bool mega) const {
    return notificationImage(this, mega ? "SpecialMegaBonusLargeImageUrl" : "SpecialBonusLargeImageUrl");
}

String* GeneralConfiguration::getSocialCashbackSmallImageUrl() const {
    return notificationImage(this, "SocialCashbackSmallImageUrl");
}

String* GeneralConfiguration::getSocialCashbackLargeImageUrl() const {
    return notificationImage(this, "SocialCashbackLargeImageUrl");
}

String* GeneralConfiguration::getFriendsVaultSmallImageUrl() const {
    return notificationImage(this, "FriendsVaultSmallImageUrl");
}

String* GeneralConfiguration::getFriendsVaultLargeImageUrl() const {
    return notificationImage(this, "FriendsVaultLargeImageUrl");
}

// The first entry for the platform counts. Null means that there is no list or that it doesn't
// name the platform, so callers have to test for it.
AppVersion* GeneralConfiguration::getAppVersion(int platformCode) const {
    if (getAppVersions())
        for (auto* version : getAppVersions()->all<AppVersion>())
            if (version->getPlatformCode() == platformCode)
                return version;
    return nullptr;
}

// A token in the configuration takes precedence over the key built into the app.
String* GeneralConfiguration::getAdSdkKey() const {
    return getIronSourceToken_Android() ? getIronSourceToken_Android() : String::create(BuildSettings::adMediationKey);
}
