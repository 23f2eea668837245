#include "Classes/Utils/Configuration/SettingsManager.h"

#include <string>

#include "Engine/Base/Array.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Files/UserDefault.h"
#include "Engine/Math/Truncated.h"
#include "Platform/ProtectedStorage.h"

using engine::Array;
using engine::String;

namespace {

constexpr const char* accessTokenName = "fbAccessToken";

engine::UserDefault& store() {
    return *engine::UserDefault::sharedUserDefault();
}

std::string invitedFriendsPath() {
    return engine::FileUtils::sharedFileUtils()->getWritablePath() + "invitedFriends.txt";
}

std::string removalKey(int gameId) {
    return "kGameRemovalTimestampKeyPrefix" + std::to_string(gameId);
}

bool keepAccessToken(const std::string& token) {
    const bool kept = platform::ProtectedStorage::set(accessTokenName, token);
    if (!kept)
        engine::log("The access token can't be kept");
    return kept;
}

}  // namespace

// ---- Values by key

bool SettingsManager::read(const char* key, bool missing) {
    return store().getBoolForKey(key, missing);
}

int SettingsManager::read(const char* key, int missing) {
    return store().getIntegerForKey(key, missing);
}

std::int64_t SettingsManager::readLarge(const char* key) {
    return engine::truncated(store().getDoubleForKey(key, 0));
}

String* SettingsManager::readText(const char* key) {
    return String::create(store().getStringForKey(key, ""));
}

void SettingsManager::write(const char* key, bool value) {
    store().setBoolForKey(key, value);
}

void SettingsManager::write(const char* key, int value) {
    store().setIntegerForKey(key, value);
}

void SettingsManager::writeLarge(const char* key, std::int64_t value) {
    store().setDoubleForKey(key, static_cast<double>(value));
}

void SettingsManager::write(const char* key, const String* value) {
    store().setStringForKey(key, value ? value->getText() : "");
}

void SettingsManager::increment(const char* key, int missing) {
    const int value = read(key, missing);
    write(key, value < INT32_MAX ? value + 1 : value);
}

// ---- Settings that take more than a line

void SettingsManager::setLaunchedFirstTime(bool firstTime) {
    constexpr const char* key = "kLaunchFirstTimeKey";
    if (!firstTime)
        launchedFirstTime = read(key, true);
    write(key, firstTime);
}

void SettingsManager::denyRateUsPopup(bool rated) {
    write("kRateUsPopupAllowedKey", false);
    write("kUserHasRatedAppKey", rated);
}

String* SettingsManager::getAccessToken() {
    std::string token = platform::ProtectedStorage::get(accessTokenName);
    if (token.empty()) {  // earlier versions kept it among the settings
        token = store().getStringForKey(accessTokenName, "");
        if (!token.empty() && keepAccessToken(token))
            store().removeValueForKey(accessTokenName);
    }
    return String::create(std::move(token));
}

void SettingsManager::setUserConnectedToFacebook(bool connected, const String* userId, const String* accessToken) {
    write("kUserConnectedKey", connected);
    write("fbUserId", userId);
    keepAccessToken(accessToken ? accessToken->getText() : "");
    store().removeValueForKey(accessTokenName);
}

Array* SettingsManager::getInvitedFriends() {
    const std::string path = invitedFriendsPath();
    const auto* saved =
        engine::FileUtils::sharedFileUtils()->isFileExist(path) ? engine::readPropertyList(path) : nullptr;
    auto* friends = saved ? saved->get<Array>("array") : nullptr;
    return friends ? friends : Array::create();
}

void SettingsManager::setInvitedFriends(Array* friends) {
    auto* root = engine::Dictionary::create();
    root->setObject(friends ? friends : Array::create(), "array");
    if (!engine::writePropertyList(root, invitedFriendsPath()))
        engine::log("The invited friends can't be saved");
}

String* SettingsManager::getDataDictionaryCachedVersion() {
    auto* version = readText("kGamesBundleVersionKey");
    return version->isEmpty() ? nullptr : version;
}

double SettingsManager::getVisualsVersionForResourceName(const String* name) {
    return name ? store().getDoubleForKey(name->getText(), 0) : 0;
}

void SettingsManager::saveVisualsVersionForResourceName(double version, const String* name) {
    if (name)
        store().setDoubleForKey(name->getText(), version);
}

double SettingsManager::getGameRemovalTimestamp(int gameId) {
    return store().getDoubleForKey(removalKey(gameId), 0);
}

void SettingsManager::saveGameRemovalTimestamp(int gameId) {
    store().setDoubleForKey(removalKey(gameId), engine::Clock::seconds());
}
