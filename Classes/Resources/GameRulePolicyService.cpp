/*
 * Settles whether a zone's resource pack can be had, first from the stored verdicts, then from the
 * device, and last from a list of versions that is downloaded. While that list is on its way the
 * zone is pending and the answer is false; the reply then becomes a verdict, which is stored and
 * told to the delegate. Zones whose list couldn't be read are kept as failures besides, so that a
 * new connection can drop their verdicts and ask again.
 */
#include "Classes/Resources/GameRulePolicyService.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::String;

GameRulePolicyService* GameRulePolicyService::create(GameRulePolicyServiceDelegate* delegate) {
    return engine::autoreleased(new GameRulePolicyService(delegate));
}

GameRulePolicyService::GameRulePolicyService(GameRulePolicyServiceDelegate* delegate)
    : delegate(delegate),
      bundleVersion(locator()->getAppConfiguration()->getInt("Server", "GameResources", "BundleVersion")) {
    locator()->getDeviceManager()->addObserver(this);
}

GameRulePolicyService::~GameRulePolicyService() = default;

// ---- Verdicts

bool GameRulePolicyService::isGamePackAvailable(const GameZone* zone) {
    // A stored false is an answer as well: a zone without a suitable version isn't asked for again
    // until its verdict is erased.
    if (const auto known = verifiedGameZones.find(zone->getZoneId()); known != verifiedGameZones.end())
        return known->second;
    if (isGameDownloaded(zone)) {
        // The delegate hears of a pack on the device from within this call, before the caller has
        // its answer.
        addVerifiedGameZone(zone, true);
        return true;
    }
    // The insertion succeeds only for a zone that isn't pending yet, so asking repeatedly during a
    // download doesn't start another one.
    if (pendingZoneIds.insert(zone->getZoneId()).second)
        downloadBundleVersion(zone);
    return false;
}

bool GameRulePolicyService::isGameDownloaded(const GameZone* zone) {
    return GameResourcesLoader::isGameDownloaded(zone);
}

void GameRulePolicyService::addVerifiedGameZone(const GameZone* zone, bool available) {
    if (!zone)
        return;
    // An earlier entry stays as it is, so a verdict can change only after the old one was erased,
    // as forgetFailures() does.
    verifiedGameZones.emplace(zone->getZoneId(), available);
    if (auto* listener = delegate.getInterface())
        listener->onGamePackAvailableCallback(zone, available);
}

std::vector<StrongPointer<GameZone>> GameRulePolicyService::forgetFailures() {
    for (const auto& zone : failedZones)
        verifiedGameZones.erase(zone->getZoneId());
    // Emptying the member while handing out its content lets new failures gather in a fresh list
    // as the caller goes through the old one. The returned pointers keep the zones alive
    // meanwhile.
    return std::exchange(failedZones, {});
}

void GameRulePolicyService::deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) {
    // Other connection types leave the failures as they are, for a later change to retry.
    if (type == InternetConnectionTypeWiFi || type == InternetConnectionTypeCellular)
        for (const auto& zone : forgetFailures())
            isGamePackAvailable(zone);
}

// ---- The lists of versions

MediaQueue* GameRulePolicyService::getMediaQueue() {
    if (!mediaQueue)
        mediaQueue = engine::autoreleased(new MediaQueue);
    return mediaQueue;
}

void GameRulePolicyService::downloadBundleVersion(const GameZone* zone) {
    const auto* file = locator()->getResourceProvider()->getGameZoneBundleVersionsFileName(zone->getPackName());
    const auto* folder = IocContainer::currentGeneralConfiguration()->getGamesAssetsUrl();

    auto* item = MediaQueueItem::create();
    item->setMediaUrl(String::create(folder->getText() + file->getText()));
    item->setCachingEnabled(false);
    item->setContentType(String::create("application/json; charset=UTF-8"));
    // An array, so that zones with the same pack share the download. They are only looked at.
    item->setUserData(Array::create({const_cast<GameZone*>(zone)}));
    item->setTarget(this);
    item->setCompleteAction(&GameRulePolicyService::onBundleVersionLoaded);
    // When an item for the same list is queued already, it takes over this zone, and the new item
    // is dropped.
    if (!getMediaQueue()->addUserDataForItemInQueue(item))
        getMediaQueue()->pushItem(item);
}

// The verdict rests on the body alone. A missing body, an empty one and one that gives no array
// all leave `versions` null, which marks the zones as failed.
void GameRulePolicyService::onBundleVersionLoaded(MediaQueueItem* item, DataRequestResultCode) {
    const auto* data = item->getResponse() ? item->getResponse()->getResponseData() : nullptr;
    const bool hasArrived = data && !data->getView().empty();
    const auto* versions = hasArrived ? CCJSONConverter::sharedConverter()->arrayFrom(data->getView()) : nullptr;
    if (!hasArrived)
        engine::log("<BundleVersion>: request Err (empty responce).");
    else if (!versions || versions->isEmpty())
        engine::log("<BundleVersion>: json Err");

    // An empty list counts as a proper reply: it gives `noVersion` and so a false verdict, but no
    // failure to retry.
    const bool available = versions && getAppropriateBundleVersion(bundleVersion, versions) != noVersion;
    const auto* zones = engine::cast<Array>(item->getUserData());
    for (auto* zone : zones->all<GameZone>()) {
        // The zone leaves the pending ones before the delegate is called, so the delegate may drop
        // the verdict and ask anew.
        pendingZoneIds.erase(zone->getZoneId());
        if (!versions)
            failedZones.emplace_back(zone);
        addVerifiedGameZone(zone, available);
    }
}

// With version 5 and the list 3, 7, 4 the choice becomes 3, stays 3 because 7 is too new, and ends
// as 4. If -5 is in the list too, the result is -5, whatever came before it.
int GameRulePolicyService::getAppropriateBundleVersion(int version, const Array* packVersions) {
    if (locator()->getControllers()->getDebugInfoController()->getGlobalFlag("SwitchBundleVersionTo_2"))
        version = 2;
    // Comparing in 64 bits keeps a huge number from wrapping into a small one. The choice lies
    // between `noVersion` and `version`, so the cast at the end loses nothing.
    long long choice = noVersion;
    for (const auto* element : *packVersions) {
        const auto* number = engine::cast<const engine::CCNumber>(element);
        // The first element that isn't a number ends the search; what was found before it still
        // counts.
        if (!number)
            break;
        const long long packVersion = number->getLongLongValue();
        if (packVersion == -static_cast<long long>(version))
            return -version;
        if (packVersion <= version)
            choice = std::max(choice, packVersion);
    }
    return static_cast<int>(choice);
}
