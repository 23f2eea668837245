#pragma once

#include <string>

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Forward.h"

class MediaQueue;
class MediaQueueItem;
class RemoteAssetsLoader;
class ResourcePackWrapper;
enum class DataRequestResultCode;

class RemoteAssetsLoaderDelegate {
public:
    virtual ~RemoteAssetsLoaderDelegate() = default;
    virtual void onRemoteAssetsDownloadFinished(RemoteAssetsLoader* loader, bool success) = 0;
};

/// Downloads a small pack of assets of a feature, a zip archive, and unpacks it below "remote_assets/" in the writable
/// folder. The pack is there when its folder has content and its archive is gone.
class RemoteAssetsLoader : public engine::Object {
public:
    /// Where a pack lies in the feature's folder: below its path on the server, below its name alone, or right there.
    enum class DstDirMode { RemotePath, RemoteName, Base };

    static RemoteAssetsLoader* create(TextView remoteLocation, TextView subFolder, DstDirMode mode, bool pushLookup,
                                      RemoteAssetsLoaderDelegate* delegate);
    /// Makes the folder; false when that fails. `remoteLocation` is the pack's path below the mobile assets; without a
    /// `subFolder` the pack goes to "_unsorted". `pushLookup` is for the pack's wrapper.
    bool init(TextView remoteLocation, TextView subFolder, DstDirMode mode, bool pushLookup,
              RemoteAssetsLoaderDelegate* delegate);

    bool isDownloaded() const;
    bool isDownloading() const { return downloading; }
    /// Nothing when the pack is there or on its way.
    void download(MediaQueue* mediaQueue);

    /// Of a file in the pack.
    engine::String* getPathToFile(TextView name) const;
    /// Opens the pack for all who ask, until the last of them lets go; null when that fails.
    ResourcePackWrapper* getResourcePackWrapper();

private:
    bool placeIn(const std::string& base, DstDirMode mode);
    void onDownloadFinished(MediaQueueItem* item, DataRequestResultCode code);

    std::string remoteLocation;
    std::string archivePath;
    std::string destinationFolder;
    bool pushLookup = false;
    bool downloading = false;
    WeakPointer<ResourcePackWrapper> wrapper;  // while the pack is open
    WeakInterface<RemoteAssetsLoaderDelegate> delegate;
};
