#pragma once

#include "Classes/Resources/PackDownloader.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Base/Selector.h"

class BundleVersionsRequestor;
class GameZone;
enum class DataRequestResultCode;

enum class GamePackDownloadCompleteCode { Success, Network, Uncompress, CreateFile, NoNewVersion, Cancelled };

/// Downloads the resource pack of one game, in the version that suits this application, into the game's folder. One
/// object reports to the selectors and hears of the end exactly once.
///
/// A pack is on the device when its folder has content and no half-done download.
class GameResourcesLoader : public engine::Object, public PackDownloaderDelegate {
public:
    /// Gets the HTTP status, the transfer's error code and the pack's megabytes too.
    using CompleteSelector = engine::Selector<GameResourcesLoader*, GamePackDownloadCompleteCode, long, int, double>;
    using StartSelector = engine::Selector<GameResourcesLoader*>;
    /// The version is null when the percentage is an old one.
    using ProgressSelector = engine::Selector<GameResourcesLoader*, int, engine::String*>;
    using PauseSelector = engine::Selector<GameResourcesLoader*, bool>;

    static GameResourcesLoader* create() { return engine::autoreleased(new GameResourcesLoader); }
    GameResourcesLoader();
    ~GameResourcesLoader() override;
    /// Another loader, without target and selectors.
    virtual GameResourcesLoader* clone() const;

    /// `zoneName` names the folder, and the loader in the operations below.
    virtual void download(engine::String* packName, engine::String* zoneName, engine::Object* target,
                          CompleteSelector selector);
    virtual void downloadGameVisuals(engine::String* packName, engine::Object* target, CompleteSelector selector);

    virtual void cancel(const engine::String* zoneName);
    virtual bool isCanceled(const engine::String* zoneName) const;
    virtual void pause(const engine::String* zoneName);
    virtual bool resume(const engine::String* zoneName);
    virtual bool isPaused(const engine::String* zoneName) const;
    virtual int getProgressPercenage() const { return progressPercentage; }

    void onError(PackDownloaderError error, long httpStatus, int transferError) override;
    void onPaused(bool paused) override;
    void onProgress(int percentage, engine::String* version) override;
    void onSuccess() override;
    virtual void onBundleVersionsReceived(engine::Array* versions, DataRequestResultCode code);

    PLAIN_VALUE(PauseSelector, PauseSelector, nullptr)
    PLAIN_VALUE(ProgressSelector, ProgressSelector, nullptr)
    PLAIN_VALUE(StartSelector, StartSelector, nullptr)
    PLAIN_VALUE(CompleteSelector, Selector, nullptr)
    /// Held weakly: it may hold the loader.
    engine::Object* getTarget() const { return target; }
    void setTarget(engine::Object* newTarget) { target = newTarget; }
    PLAIN_OBJECT(::PackDownloader, PackDownloader)
    BundleVersionsRequestor* getBundleVersionsRequestor() const;
    void setBundleVersionsRequestor(BundleVersionsRequestor* requestor);

    // ---- Packs on the device

    static bool isGameDownloaded(const GameZone* zone);
    static bool isGameDownloaded(TextView zoneName);
    /// In bytes.
    static long long computeResourcesSize(TextView zoneName);
    /// Whether the pack is larger than what a broken download leaves.
    static bool isResourcesSizeAppropriate(TextView zoneName);
    static void purgeResources(TextView zoneName);
    /// The pack's files are found by their names until each retain was followed by a release.
    static void retainResourcesSearchPath(TextView zoneName);
    static void releaseResourcesSearchPath(TextView zoneName);

private:
    /// Null for a zone whose name leads elsewhere.
    ::PackDownloader* createPackDownloader(long long version) const;
    /// The downloader, when it works for that zone.
    ::PackDownloader* downloaderFor(const engine::String* name) const;
    void complete(GamePackDownloadCompleteCode code, long httpStatus, int transferError);

    WeakPointer<engine::Object> target;
    StrongPointer<engine::String> packName;
    StrongPointer<engine::String> zoneName;
    WeakPointer<BundleVersionsRequestor> bundleVersionsRequestor;  // which holds the loader until the reply
    int progressPercentage = 0;
    double downloadStartTime = 0;  // in seconds
};
