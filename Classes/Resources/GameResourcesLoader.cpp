/*
 * Fetches a game's resource pack: it asks for the list of bundle versions, has a fitting one
 * picked and lets a PackDownloader update the zone's folder. The loader is the downloader's
 * delegate and passes progress, pauses and the end on to the target through selectors. Failure and
 * success alike end in complete, which forgets the target before calling it. Pausing, resuming and
 * cancelling work only for the zone that was passed to download. The functions at the end work on
 * pack folders by zone name and use no state of the loader.
 */
#include "Classes/Resources/GameResourcesLoader.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Resources/GameRulePolicyService.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Requestors/BundleVersionsRequestor.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"

using engine::log;
using engine::String;

static const ResourceProvider* provider() {
    return locator()->getResourceProvider();
}

// Joins the two as they are: no slash is put between them.
static std::string below(const String* folder, const String* name) {
    return folder->getText() + name->getText();
}

GameResourcesLoader::GameResourcesLoader() = default;
GameResourcesLoader::~GameResourcesLoader() = default;

BundleVersionsRequestor* GameResourcesLoader::getBundleVersionsRequestor() const {
    return bundleVersionsRequestor;
}

void GameResourcesLoader::setBundleVersionsRequestor(BundleVersionsRequestor* requestor) {
    bundleVersionsRequestor = requestor;
}

// The clone shares the downloader and the requestor, but names, progress, target and selectors
// aren't passed on. The downloader's delegate isn't changed here either.
GameResourcesLoader* GameResourcesLoader::clone() const {
    auto* loader = create();
    loader->setPackDownloader(getPackDownloader());
    loader->setBundleVersionsRequestor(getBundleVersionsRequestor());
    return loader;
}

// ---- From the list of versions to the pack

void GameResourcesLoader::download(String* newPackName, String* newZoneName, engine::Object* newTarget,
                                   CompleteSelector selector) {
    // Set before the request starts, since its answer is handled with these names.
    packName = newPackName;
    zoneName = newZoneName;
    progressPercentage = 0;
    downloadGameVisuals(newPackName, newTarget, selector);
}

void GameResourcesLoader::downloadGameVisuals(String* pack, engine::Object* newTarget, CompleteSelector selector) {
    setTarget(newTarget);
    setSelector(selector);
    setBundleVersionsRequestor(engine::autoreleased(new BundleVersionsRequestor));
    const auto* folder = IocContainer::currentGeneralConfiguration()->getGamesAssetsUrl();
    getBundleVersionsRequestor()->request(
        this, &GameResourcesLoader::onBundleVersionsReceived,
        String::create(below(folder, provider()->getGameZoneBundleVersionsFileName(pack))));
}

void GameResourcesLoader::onBundleVersionsReceived(engine::Array* versions, DataRequestResultCode) {
    const int bundleVersion = locator()->getAppConfiguration()->getInt("Server", "GameResources", "BundleVersion");
    // A null list is treated like one without a fitting version: both end as a Network error.
    const int version = versions ? GameRulePolicyService::getAppropriateBundleVersion(bundleVersion, versions)
                                 : GameRulePolicyService::noVersion;
    const char* name = zoneName ? zoneName->getCString() : "";
    if (version == GameRulePolicyService::noVersion) {
        log("There is no appropriate bundle version for gamezone: %s", name);
        return onError(PackDownloaderError::Network, -1, -1);
    }
    log("Resources pack download started for gamezone: %s", name);
    // Without both names no downloader is made, but the start selector is still called.
    if (packName && zoneName) {
        setPackDownloader(createPackDownloader(version));
        if (!getPackDownloader())
            return onError(PackDownloaderError::CreateFile, -1, -1);
        getPackDownloader()->update();
    }
    downloadStartTime = engine::Clock::seconds();
    getStartSelector().call(getTarget(), this);
}

PackDownloader* GameResourcesLoader::createPackDownloader(long long version) const {
    constexpr unsigned connectionTimeout = 15;
    constexpr unsigned readingTimeout = 600;
    const auto* server = IocContainer::currentGeneralConfiguration()->getGamesAssetsUrl();
    const std::string zipUrl = below(server, provider()->getGameZoneResourcesPackName(packName, version));
    const std::string versionUrl = below(server, provider()->getGameZoneResourcesPackVersionName(packName, version));
    const auto* folder = provider()->getGameZoneResourcesPackFolder(zoneName);
    if (!folder)
        return nullptr;
    log("zipUrl: %s", zipUrl.c_str());
    log("versionUrl: %s", versionUrl.c_str());
    log("pathToSave: %s", folder->getCString());

    auto* downloader = PackDownloader::create(zipUrl, versionUrl, folder->getText(), packName->getText());
    downloader->setDelegate(const_cast<GameResourcesLoader*>(this));
    downloader->setConnectionTimeout(connectionTimeout);
    downloader->setReadingTimeout(readingTimeout);
    // A missing or empty folder or a leftover archive counts as not downloaded. The version is
    // dropped then, so that it can't vouch for a pack that isn't there.
    if (!isGameDownloaded(zoneName))
        downloader->deleteVersion();  // whatever was there is gone or broken
    FileUtils::createDirectory(folder);
    return downloader;
}

// ---- While it runs

PackDownloader* GameResourcesLoader::downloaderFor(const String* name) const {
    // Keeps calls about other zones away from the running download: for null or a name other than
    // zoneName there is no downloader, and the callers do nothing or answer false.
    return name && name->isEqual(zoneName) ? getPackDownloader() : nullptr;
}

void GameResourcesLoader::cancel(const String* name) {
    if (auto* downloader = downloaderFor(name))
        downloader->cancel();
}

bool GameResourcesLoader::isCanceled(const String* name) const {
    const auto* downloader = downloaderFor(name);
    return downloader && downloader->isCancelled();
}

void GameResourcesLoader::pause(const String* name) {
    if (auto* downloader = downloaderFor(name))
        downloader->pause();
}

// Tells whether there is a downloader for the zone, not whether it was paused.
bool GameResourcesLoader::resume(const String* name) {
    auto* downloader = downloaderFor(name);
    if (downloader)
        downloader->resume();
    return downloader;
}

bool GameResourcesLoader::isPaused(const String* name) const {
    const auto* downloader = downloaderFor(name);
    return downloader && downloader->isPaused();
}

void GameResourcesLoader::onProgress(int percentage, String* version) {
    // Kept for onPaused, which repeats it with a null version; receivers must expect that.
    progressPercentage = percentage;
    getProgressSelector().call(getTarget(), this, percentage, version);
}

void GameResourcesLoader::onPaused(bool paused) {
    // The selector may drop the last reference to this loader, which is still read below.
    const StrongPointer<GameResourcesLoader> kept = this;
    getPauseSelector().call(getTarget(), this, paused);
    // After a resume the receiver gets the last progress again, say 40, without waiting for the
    // next step. At 0 there is nothing to repeat.
    if (!paused && progressPercentage > 0)
        onProgress(progressPercentage, nullptr);
}

// ---- The end

void GameResourcesLoader::onError(PackDownloaderError error, long httpStatus, int transferError) {
    using Code = GamePackDownloadCompleteCode;
    // The error's number is the index, 0 to 4. A new PackDownloaderError needs an entry at its
    // place, or the lookup takes a wrong one or goes past the end.
    static constexpr struct {
        Code code;
        const char* message;
    } endings[] = {
        // in the order of the errors
        {Code::CreateFile, "Create file!"}, {Code::Network, "Network!"},     {Code::NoNewVersion, "No new version!"},
        {Code::Uncompress, "Uncompress!"},  {Code::Cancelled, "cancelled!"},
    };
    const auto& [code, message] = endings[static_cast<int>(error)];
    log("Pack loading error: %s", message);
    // Set before complete, as the receiver may start the next download from its callback.
    progressPercentage = 0;
    complete(code, httpStatus, transferError);
}

void GameResourcesLoader::onSuccess() {
    log("Pack loading success!");
    // The time is tracked only if the downloader reports a reloaded asset. Seconds become
    // milliseconds: 12.5 is sent as 12500.
    if (getPackDownloader()->hasReloadedAsset())
        locator()->getGATracker()->trackTimingEvent(String::create("Games"),
                                                    (engine::Clock::seconds() - downloadStartTime) * 1000,
                                                    String::create("Game Download"), zoneName);
    progressPercentage = 100;
    complete(GamePackDownloadCompleteCode::Success, -1, -1);
}

void GameResourcesLoader::complete(GamePackDownloadCompleteCode code, long httpStatus, int transferError) {
    constexpr double bytesPerMegabyte = 1 << 20;
    // Target and selector are copied and cleared first: the receiver may start a new download
    // during the call, and clearing afterwards would wipe that one's target. The strong pointer
    // keeps the receiver alive meanwhile.
    const StrongPointer<engine::Object> receiver = getTarget();
    const auto selector = getSelector();
    setTarget(nullptr);
    setSelector(nullptr);
    // Stays 0 without a downloader, as when no version was found. A package of 1,572,864 bytes is
    // reported as 1.5.
    const double size = getPackDownloader() ? getPackDownloader()->getPackageSize() : 0;
    selector.call(receiver, this, code, httpStatus, transferError, size / bytesPerMegabyte);
}

// ---- Packs on the device

bool GameResourcesLoader::isGameDownloaded(const GameZone* zone) {
    return zone && isGameDownloaded(zone->getName());
}

bool GameResourcesLoader::isGameDownloaded(TextView zoneName) {
    const auto* folder = provider()->getGameZoneResourcesPackFolder(zoneName);
    if (!folder || !FileUtils::doesDirectoryExist(folder) || FileUtils::isEmptyDirectory(folder))
        return false;
    // The temporary archive is taken as the sign of an unfinished pack, so its presence outweighs
    // whatever else the folder holds.
    return !FileUtils::doesFileExistAtPath(
        String::create(folder->getText() + "/" + ::PackDownloader::temporaryArchive));
}

long long GameResourcesLoader::computeResourcesSize(TextView zoneName) {
    return FileUtils::getDirectorySize(provider()->getGameZoneResourcesPackFolder(zoneName));
}

// The bound itself isn't enough: 1,000,000 gives false, 1,000,001 true.
bool GameResourcesLoader::isResourcesSizeAppropriate(TextView zoneName) {
    return computeResourcesSize(zoneName) > 1'000'000;
}

// With the folder gone isGameDownloaded turns false, so the next download also drops the stored
// version.
void GameResourcesLoader::purgeResources(TextView zoneName) {
    const auto* folder = provider()->getGameZoneResourcesPackFolder(zoneName);
    if (FileUtils::doesDirectoryExist(folder))
        FileUtils::removeDirectory(folder);
}

// Pair each call with releaseResourcesSearchPath for the same zone. Without a folder both do
// nothing, so the pair still balances.
void GameResourcesLoader::retainResourcesSearchPath(TextView zoneName) {
    if (const auto* folder = provider()->getGameZoneResourcesPackFolder(zoneName))
        engine::FileUtils::sharedFileUtils()->retainSearchPath(folder->getText());
}

void GameResourcesLoader::releaseResourcesSearchPath(TextView zoneName) {
    if (const auto* folder = provider()->getGameZoneResourcesPackFolder(zoneName))
        engine::FileUtils::sharedFileUtils()->releaseSearchPath(folder->getText());
}
