#pragma once

#include "Classes/Resources/PackTransfer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"

/// Hears of a pack's download, on the main thread.
class PackDownloaderDelegate {
public:
    virtual ~PackDownloaderDelegate() = default;
    /// A value of -1 stands for what the error doesn't have.
    virtual void onError(PackDownloaderError error, long httpStatus, int transferError) = 0;
    virtual void onProgress(int percentage, engine::String* version) = 0;
    virtual void onPaused(bool paused) = 0;
    virtual void onSuccess() = 0;
};

/// Brings a zip archive from the server into a folder and unpacks it there, when its version is new. A small file
/// beside the archive says the version.
///
/// An archive that was fetched completely, but not unpacked before the program ended, isn't fetched again.
class PackDownloader : public engine::Object {
public:
    /// The archive's name as long as it lies in the folder: the pack there isn't complete.
    static constexpr const char* temporaryArchive = "pack_download.zip";

    /// `key` tells the versions of different packs apart.
    static PackDownloader* create(std::string packageUrl, std::string versionFileUrl, const std::string& storagePath,
                                  std::string key);

    /// Starts, unless it is under way. The delegate hears of the end.
    void update();
    /// Waits for the server's answer: whether there is a new version.
    bool checkUpdate();

    /// For good.
    void cancel();
    bool isCancelled() const { return transfer.cancelled; }

    /// Takes effect while the archive arrives. Until then, a resume() changes nothing.
    void pause();
    void resume();
    bool isPaused() const;

    /// Of the unpacked pack.
    std::string getVersion() const;
    /// Forgets it, so that the next update brings the pack again.
    void deleteVersion();

    double getPackageSize() const { return transfer.packageSize; }
    void setPackageSize(double bytes) { transfer.packageSize = bytes; }
    /// Whether the last run fetched the archive, or found it.
    bool hasReloadedAsset() const { return transfer.hasFetchedArchive; }

    /// Ends in "/".
    const std::string& getStoragePath() const { return storagePath; }
    void setStoragePath(const std::string& folder);
    void setDelegate(PackDownloaderDelegate* newDelegate) { delegate = newDelegate; }

    PLAIN_VALUE(std::string, PackageUrl, {})
    PLAIN_VALUE(std::string, VersionFileUrl, {})
    PLAIN_VALUE(unsigned, ConnectionTimeout, 0)  // in seconds, 0 for none
    PLAIN_VALUE(unsigned, ReadingTimeout, 0)     // the same, for each whole transfer

private:
    friend class PackTransfer;  // brings its messages

    PackTransfer::Request makeRequest() const;
    void listen();
    void handleMessage(float);

    void recordDownloadedVersion(const std::string& version);
    void progressed(int percentage, const std::string& version);
    void paused(bool isPaused);
    void failed(PackDownloaderError error, long httpStatus, int transferError);
    void packInstalled(const std::string& version);

    std::string storagePath;
    std::string key;
    WeakInterface<PackDownloaderDelegate> delegate;
    PackTransfer transfer;
};
