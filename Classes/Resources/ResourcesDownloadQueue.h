#pragma once

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Classes/Resources/QueueWithKey.h"
#include "Classes/Resources/ResourcesManagementPolicy.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"

/// Hears what becomes of the games' resource packs.
class ResourcesDownloadQueueObserver {
public:
    virtual ~ResourcesDownloadQueueObserver() = default;
    virtual void onCheckingUpdateStarted(GameZone*) {}
    virtual void onDownloadStarted(GameZone*) {}
    /// The version is null when the percentage is an old one.
    virtual void onDownloadProgress(GameZone*, int /*percentage*/, engine::String* /*version*/) {}
    /// Also when the pack on the device was the latest.
    virtual void onDownloadComplete(GameZone*) {}
    virtual void onDownloadPaused(GameZone*, bool /*paused*/) {}
    virtual void onDownloadFailed(GameZone*, GamePackDownloadCompleteCode, int /*transferError*/,
                                  engine::String* /*message*/, double /*megabytes*/) {}
    virtual void onRemoved(GameZone*) {}
    virtual void onTaskToQueueAdded(GameZone*) {}
};

/// A pack to download; the loader is there once the download has started.
class ResourcesDownloadTask : public engine::Object {
public:
    static ResourcesDownloadTask* create() { return engine::autoreleased(new ResourcesDownloadTask); }

    PLAIN_OBJECT(::GameZone, GameZone)
    PLAIN_OBJECT(::GameResourcesLoader, GameResourcesLoader)
};

/// Downloads the resource packs of games, a few at a time. Whoever asks with the highest priority is served next, if
/// need be in place of a running download, which is paused or cancelled and goes on later.
class ResourcesDownloadQueue : public engine::Object {
public:
    virtual bool init() { return true; }

    /// False for a zone that waits already.
    bool addToFront(GameZone* zone);
    bool addToBack(GameZone* zone);
    void addOrBringWithHighestPriority(GameZone* zone);
    void bringToFront(GameZone* zone);

    /// These act on running downloads.
    bool pauseTask(GameZone* zone);
    void resumeTask(GameZone* zone);
    void cancel(GameZone* zone);
    /// Acts on one that was paused in favour of another.
    void cancelPaused(GameZone* zone);
    /// Removes the pack from the device.
    void purge(GameZone* zone);
    void resume();

    ResourcesDownloadTask* getTaskProcessing(GameZone* zone) const { return processing.find(zone); }
    ResourcesDownloadTask* getTaskWaiting(GameZone* zone) const { return waiting.find(zone); }
    bool containWaiting(GameZone* zone) const { return waiting.contains(zone); }
    bool containProcessing(GameZone* zone) const { return processing.contains(zone); }
    bool containWaitingOrProcessing(GameZone* zone) const { return containWaiting(zone) || containProcessing(zone); }
    /// Whether nothing waits.
    bool isQueueEmpty() const { return waiting.empty(); }
    int getNumberOfCurrentTasksProcessing() const { return static_cast<int>(processing.size()); }
    bool isNewTasksWillExeedNumberOfSimultaneousTasksQueueProcessing() const;
    bool isPauseAllowed() const;

    int getProgressPercentageForGameZone(GameZone* zone) const;
    /// Among those that wait; -1 for none.
    int getIndexForGameZoneInQueue(GameZone* zone) const { return waiting.indexOf(zone); }
    bool isLoading(GameZone* zone) const;
    bool isPaused(GameZone* zone) const;
    bool isCanceled(GameZone* zone) const;
    /// Whether the pack is on the device.
    bool isLoaded(GameZone* zone) const { return GameResourcesLoader::isGameDownloaded(zone); }

    void addObsever(ResourcesDownloadQueueObserver* observer) { observers.add(observer); }
    void removeObsever(ResourcesDownloadQueueObserver* observer) { observers.remove(observer); }

    /// The loader whose clones do the work.
    PLAIN_OBJECT(GameResourcesLoader, GameResourcesLoaderProxy)
    PLAIN_OBJECT(::ResourcesDownloadingPolicy, ResourcesDownloadingPolicy)
    PLAIN_OBJECT(::ResourcesManagementPolicy, ResourcesManagementPolicy)
    PLAIN_OBJECT(GATracker, GaTracker)
    PLAIN_OBJECT(::VizidTracker, VizidTracker)
    /// Nothing starts while it is set.
    PLAIN_FLAG(Paused, false)

private:
    using Tasks = QueueWithKey<StrongPointer<GameZone>, ResourcesDownloadTask, GameZone::Less>;
    using Observer = ResourcesDownloadQueueObserver;
    enum class Side { Front, Back };

    bool add(GameZone* zone, Side side);
    void checkForNextTask();
    void processTask(ResourcesDownloadTask* task);
    void startDownload(ResourcesDownloadTask* task);
    void pauseOrCancelProcessingTask(GameZone* zone);
    ResourcesDownloadTask* getProcessingTaskOfLessPriority() const;
    std::vector<StrongPointer<GameZone>> getPausedZones() const;
    /// Whether the download gave way to another one.
    bool isReallyPaused(GameZone* zone) const;

    StrongPointer<GameZone> findGameZone(const GameResourcesLoader* loader) const;
    void onDownloadStarted(GameResourcesLoader* loader);
    void onDownloadProgress(GameResourcesLoader* loader, int percentage, engine::String* version);
    void onDownloadPaused(GameResourcesLoader* loader, bool paused);
    void onResourcesPackDownloadComplete(GameResourcesLoader* loader, GamePackDownloadCompleteCode code,
                                         long httpStatus, int transferError, double megabytes);
    void trackFailure(const GameZone* zone, long httpStatus, int transferError) const;
    void processTaskSuccesfully(const GameResourcesLoader* loader);
    void processTaskCompleted(GameZone* zone);

    Tasks waiting;     // new ones, and paused ones with their loaders
    Tasks processing;  // the latest first
    InterfacedWeakPool<Observer> observers;
};
