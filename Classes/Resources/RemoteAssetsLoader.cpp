/*
 * Downloads a zip archive through the media queue and unpacks it into a folder below
 * "remote_assets/". init() settles both paths and makes the folder, download() queues the archive,
 * and onDownloadFinished() unpacks it, deletes it and tells the delegate. No separate record of
 * success is kept: the archive's presence on disk marks an unfinished pack, which isDownloaded()
 * reads. The unpacked folder is then opened through a wrapper that callers share.
 */
#include "Classes/Resources/RemoteAssetsLoader.h"

#include <filesystem>
#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Files/ZipUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"

using engine::String;

static constexpr const char* ending = ".zip";

static std::string withEnding(std::string name) {
    return name.ends_with(ending) ? name : name + ending;
}

static std::string withoutEnding(std::string name) {
    StringUtils::replaceAll(name, ending, "");
    return name;
}

RemoteAssetsLoader* RemoteAssetsLoader::create(TextView remoteLocation, TextView subFolder, DstDirMode mode,
                                               bool pushLookup, RemoteAssetsLoaderDelegate* delegate) {
    auto* loader = new RemoteAssetsLoader;
    return engine::created(loader, loader->init(remoteLocation, subFolder, mode, pushLookup, delegate));
}

bool RemoteAssetsLoader::init(TextView newRemoteLocation, TextView subFolder, DstDirMode mode, bool newPushLookup,
                              RemoteAssetsLoaderDelegate* newDelegate) {
    remoteLocation = newRemoteLocation;
    pushLookup = newPushLookup;
    delegate = newDelegate;
    if (remoteLocation.empty()) {
        REPORT_ASSERTION("remoteLocation must be non-empty string!");
        return false;
    }
    // The location becomes part of local paths in placeIn(), so one that climbs out with ".." must
    // be stopped before any folder is made.
    if (ZipUtils::leavesFolder(remoteLocation)) {
        engine::log("The pack %s leaves its folder", remoteLocation.c_str());
        return false;
    }
    const std::string folder = subFolder.empty() ? "_unsorted" : std::string(subFolder);
    return placeIn(FileUtils::getWritablePath()->getText() + "remote_assets/" + folder, mode);
}

// For base "b" and location "events/summer", RemotePath gives "b/events/summer.zip" and the folder
// "b/events/summer", RemoteName gives "b/summer.zip" and "b/summer". A location without a slash is
// its own name, as npos + 1 is 0. With Base, loaders of the same subfolder share both paths, so
// each pack needs a subfolder of its own.
bool RemoteAssetsLoader::placeIn(const std::string& base, DstDirMode mode) {
    const std::string name =
        mode == DstDirMode::RemoteName ? remoteLocation.substr(remoteLocation.rfind('/') + 1) : remoteLocation;
    switch (mode) {
        case DstDirMode::RemotePath:
        case DstDirMode::RemoteName:
            archivePath = withEnding(base + "/" + name);
            destinationFolder = base + "/" + withoutEnding(name);
            break;
        case DstDirMode::Base:
            archivePath = base + "/_archive.zip";
            destinationFolder = base;
            break;
        default:
            REPORT_ASSERTION("Invalid dstDirMode value!");
            return false;
    }
    std::error_code error;
    // The return value is false for a folder that exists already, so only the error tells of
    // failure.
    std::filesystem::create_directories(destinationFolder, error);
    return !error;
}

bool RemoteAssetsLoader::isDownloaded() const {
    std::error_code error;
    // placeIn() has made the folder beforehand, so its existence proves nothing and it must have
    // content. is_empty() returns false on an error too, which is why the error is asked before
    // the archive.
    return std::filesystem::is_directory(destinationFolder, error) &&
           !std::filesystem::is_empty(destinationFolder, error) && !error &&
           !std::filesystem::exists(archivePath, error);
}

void RemoteAssetsLoader::download(MediaQueue* mediaQueue) {
    if (isDownloading() || isDownloaded())
        return;
    if (!mediaQueue)
        return REPORT_ASSERTION("mediaQueue may not be NULL");
    const String location(withEnding(remoteLocation));
    auto* url = IocContainer::currentGeneralConfiguration()->getMobileAssetUrl(&location);
    if (mediaQueue->containUrl(url))
        return;  // for another loader; the queue wouldn't tell this one
    // Set before the push, so that a completion during pushItem() couldn't be overwritten
    // afterwards.
    downloading = true;
    auto* item = MediaQueueItem::create();
    item->setMediaUrl(url);
    item->setCachingEnabled(true);
    item->setOverwritingOldContentEnabled(true);
    item->setTarget(this);
    item->setLocalPath(String::create(archivePath));
    item->setCompleteAction(&RemoteAssetsLoader::onDownloadFinished);
    mediaQueue->pushItem(item);
}

void RemoteAssetsLoader::onDownloadFinished(MediaQueueItem*, DataRequestResultCode code) {
    constexpr unsigned anyNesting = std::numeric_limits<unsigned>::max();
    const String archive(archivePath), folder(destinationFolder);
    // Cleared before the delegate is called, so that it can start download() again at once after a
    // failure.
    downloading = false;
    const bool success = code == DataRequestResultCode::Success && ZipUtils::unzip(&archive, &folder, anyNesting);
    // When unpacking fails, the archive stays, isDownloaded() remains false despite a partly
    // filled folder, and the next download() fetches anew.
    if (success)  // else it says that the folder isn't complete
        FileUtils::removeFile(&archive);
    if (auto* listener = delegate.getInterface())
        listener->onRemoteAssetsDownloadFinished(this, success);
}

String* RemoteAssetsLoader::getPathToFile(TextView name) const {
    return String::create(destinationFolder + "/" + std::string(name));
}

// The loader holds the wrapper weakly, so a caller has to keep it for as long as it needs the
// pack. Ask only when isDownloaded() is true: the wrapper looks for the pack's configuration just
// once, on creation.
ResourcePackWrapper* RemoteAssetsLoader::getResourcePackWrapper() {
    if (!wrapper)
        wrapper = ResourcePackWrapper::create(String::create(destinationFolder), pushLookup);
    if (!wrapper)
        REPORT_ASSERTION("Failed to initialize ResourcePackWrapper for RemoteAssetsLoader");
    return wrapper;
}
