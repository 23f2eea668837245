/*
 * Steers the transfer of one pack and passes its news to the delegate. Starting a transfer also
 * schedules a handler that fetches its messages one by one and lets them act on this object, until
 * the transfer no longer runs. Pausing, resuming and cancelling only set flags that the transfer
 * has to act on. The installed and the downloaded version are remembered in the user defaults
 * under the downloader's key.
 */
#include "Classes/Resources/PackDownloader.h"

#include <cstdio>

#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/UserDefault.h"
#include "Engine/Scheduler/BackgroundWork.h"
#include "Engine/Scheduler/Scheduler.h"

using Pause = PackTransfer::Pause;

static std::string currentVersionKey(const std::string& key) {
    return "current-version-code-" + key;
}

static std::string downloadedVersionKey(const std::string& key) {
    // Unlike the other prefix, this one has no hyphen at its end: the key "abc" gives
    // "downloaded-version-codeabc". Changing either prefix would lose what devices have stored.
    return "downloaded-version-code" + key;
}

PackDownloader* PackDownloader::create(std::string packageUrl, std::string versionFileUrl,
                                       const std::string& storagePath, std::string key) {
    auto* downloader = engine::autoreleased(new PackDownloader);
    downloader->setPackageUrl(std::move(packageUrl));
    downloader->setVersionFileUrl(std::move(versionFileUrl));
    downloader->setStoragePath(storagePath);
    downloader->key = std::move(key);
    return downloader;
}

void PackDownloader::setStoragePath(const std::string& folder) {
    // File names are appended directly to this path: "packs" becomes "packs/", and an empty folder
    // becomes "/".
    storagePath = folder.ends_with('/') ? folder : folder + "/";
}

// Both versions are read from the user defaults at each start, so a transfer goes by the latest
// records.
PackTransfer::Request PackDownloader::makeRequest() const {
    return {
        .packageUrl = getPackageUrl(),
        .versionFileUrl = getVersionFileUrl(),
        .folder = storagePath,
        .archive = storagePath + temporaryArchive,
        .key = key,
        .recordedVersion = getVersion(),
        .downloadedVersion = engine::UserDefault::sharedUserDefault()->getStringForKey(downloadedVersionKey(key)),
        .connectionTimeout = getConnectionTimeout(),
        .readingTimeout = getReadingTimeout(),
    };
}

void PackDownloader::update() {
    if (transfer.isRunning())
        return;
    // The ending may stand anywhere in the address, so "pack.zip?v=2" passes. When the check
    // fails, nothing starts and the delegate gets no call.
    if (getVersionFileUrl().empty() || getPackageUrl().find(".zip") == std::string::npos)
        return engine::log("no version file url, or no package url, or the package is not a zip file");
    transfer.start(makeRequest());
    listen();
}

bool PackDownloader::checkUpdate() {
    // False can therefore also mean that nothing was asked.
    if (transfer.isRunning() || getVersionFileUrl().empty())
        return false;
    listen();
    return transfer.checkUpdate(makeRequest());
}

// Takes effect only from `Off`, so a second call, or one during a pause, changes nothing.
void PackDownloader::pause() {
    auto running = Pause::Off;
    transfer.pause.compare_exchange_strong(running, Pause::Requested);
}

void PackDownloader::resume() {
    // Only a pause that has really begun can be ended; while it is merely requested, this call has
    // no effect. The transfer is woken only if the state did change.
    auto paused = Pause::On;
    if (transfer.pause.compare_exchange_strong(paused, Pause::ResumeRequested))
        transfer.wake();
}

void PackDownloader::cancel() {
    // The flag is set before waking, so that a transfer waiting in a pause sees it as soon as it
    // goes on.
    transfer.cancelled = true;
    transfer.wake();
}

bool PackDownloader::isPaused() const {
    // A requested pause counts already, so this is true right after a successful pause(), and
    // false again once resuming is requested.
    return transfer.pause == Pause::Requested || transfer.pause == Pause::On;
}

std::string PackDownloader::getVersion() const {
    return engine::UserDefault::sharedUserDefault()->getStringForKey(currentVersionKey(key));
}

void PackDownloader::deleteVersion() {
    // An empty string stands for no version.
    engine::UserDefault::sharedUserDefault()->setStringForKey(currentVersionKey(key), "");
}

// ---- What the transfer says

/// The scheduler keeps the downloader until the transfer has ended.
void PackDownloader::listen() {
    engine::Director::sharedDirector()->getScheduler()->scheduleSelector(&PackDownloader::handleMessage, this, 0,
                                                                         false);
}

void PackDownloader::handleMessage(float) {
    engine::BackgroundWork::keepToFrames();
    // Unscheduling may let go of the last reference, yet the message still needs this object.
    const StrongPointer<PackDownloader> kept = this;
    const auto message = transfer.takeMessage();
    // This goes before the message, because a message that starts a new transfer schedules the
    // handler again, and unscheduling afterwards would silence that transfer.
    if (!transfer.isRunning())
        engine::Director::sharedDirector()->getScheduler()->unscheduleSelector(&PackDownloader::handleMessage, this);
    if (message)
        message(*this);  // last: it may start again
}

void PackDownloader::recordDownloadedVersion(const std::string& version) {
    engine::UserDefault::sharedUserDefault()->setStringForKey(downloadedVersionKey(key), version);
}

void PackDownloader::progressed(int percentage, const std::string& version) {
    if (delegate)
        delegate->onProgress(percentage, engine::String::create(version));
}

void PackDownloader::paused(bool isPaused) {
    if (delegate)
        delegate->onPaused(isPaused);
}

void PackDownloader::failed(PackDownloaderError error, long httpStatus, int transferError) {
    if (delegate)
        delegate->onError(error, httpStatus, transferError);
}

void PackDownloader::packInstalled(const std::string& version) {
    engine::UserDefault::sharedUserDefault()->setStringForKey(currentVersionKey(key), version);
    // With the pack installed, no downloaded version is left waiting for its installation.
    recordDownloadedVersion("");
    auto* files = engine::FileUtils::sharedFileUtils();
    // A copy, so that the release below names the same folder as the retain even if the delegate
    // sets another one.
    const std::string folder = storagePath;
    // The delegate can find the new files by their names during onSuccess(); if it needs them
    // longer, it has to retain the path itself.
    files->retainSearchPath(folder);
    // An archive that can't be removed is only logged; the installation still counts as a success.
    if (const std::string archive = folder + temporaryArchive; std::remove(archive.c_str()) != 0)
        engine::log("can not remove downloaded zip file %s", archive.c_str());
    if (delegate)
        delegate->onSuccess();
    files->releaseSearchPath(folder);
}
