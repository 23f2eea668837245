/*
 * Runs the downloads of game packs from two keyed queues, one for zones that wait and one for
 * zones in progress. Adding, resuming, pausing and completing all end in checkForNextTask, which
 * moves a zone across when a slot is free and either resumes its old loader or starts a clone of
 * the proxy. The loaders report back through the selectors, and findGameZone turns a loader into
 * its zone. A zone that had to make room stands in both queues with the same loader until that
 * loader reports its pause or its end. Several lookups therefore ask the processing queue first.
 */
#include "Classes/Resources/ResourcesDownloadQueue.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Base/Log.h"

using engine::Dictionary;
using engine::String;
using Code = GamePackDownloadCompleteCode;

// ---- Waiting

bool ResourcesDownloadQueue::add(GameZone* zone, Side side) {
    // A null zone is refused here, so it never becomes a key of the waiting queue.
    if (!zone)
        return false;
    auto* task = ResourcesDownloadTask::create();
    task->setGameZone(zone);
    // A zone that waits already is refused, and the new task is then let go by its autorelease.
    if (!(side == Side::Front ? waiting.pushFront(zone, task) : waiting.pushBack(zone, task)))
        return false;
    // This only queues and tells the observers. Starting is left to the callers, because
    // addOrBringWithHighestPriority has to put a second zone in front before anything may start.
    observers.notify(&Observer::onTaskToQueueAdded, zone);
    return true;
}

bool ResourcesDownloadQueue::addToFront(GameZone* zone) {
    const bool isAdded = add(zone, Side::Front);
    // A refused zone changed nothing in the queue, so there is no reason to look for work.
    if (isAdded)
        checkForNextTask();
    return isAdded;
}

bool ResourcesDownloadQueue::addToBack(GameZone* zone) {
    const bool isAdded = add(zone, Side::Back);
    if (isAdded)
        checkForNextTask();
    return isAdded;
}

void ResourcesDownloadQueue::bringToFront(GameZone* zone) {
    // The strong pointer keeps the task, and with it a paused loader, alive between the removal
    // and the new insertion. A zone that does not wait is left alone.
    const StrongPointer<ResourcesDownloadTask> task = getTaskWaiting(zone);
    if (waiting.removeByKey(zone))
        waiting.pushFront(zone, task);
}

void ResourcesDownloadQueue::addOrBringWithHighestPriority(GameZone* zone) {
    // A pack that is being loaded has nothing to gain. One that is pausing or cancelled does not
    // count as loading and is queued again below.
    if (isLoading(zone))
        return;
    // Another download has to give way only when the slots are full. The result may still be null,
    // when none of the running ones can be stopped, and then the zone just waits in front.
    auto* other =
        isNewTasksWillExeedNumberOfSimultaneousTasksQueueProcessing() ? getProcessingTaskOfLessPriority() : nullptr;
    if (other) {
        // Both are held here because the task may leave the processing queue once its download is
        // stopped.
        const StrongPointer<GameZone> otherZone = other->getGameZone();
        const StrongPointer<GameResourcesLoader> loader = other->getGameResourcesLoader();
        // The displaced zone goes to the front first and the wanted one is put before it
        // afterwards. With one slot, A running and B waiting, a call for C leaves C, A, B waiting.
        // C starts when A's loader reports its pause.
        add(otherZone, Side::Front);
        // The waiting task takes over the same loader, so that processTask can later resume the
        // download instead of starting anew.
        getTaskWaiting(otherZone)->setGameResourcesLoader(loader);
        pauseOrCancelProcessingTask(otherZone);
    }
    if (containWaiting(zone))
        bringToFront(zone);
    else
        addToFront(zone);
}

// ---- Starting

void ResourcesDownloadQueue::resume() {
    // The flag has to be cleared first, since checkForNextTask returns at once while it is set.
    setPaused(false);
    checkForNextTask();
}

void ResourcesDownloadQueue::checkForNextTask() {
    // Each call starts one task at most. The callers come here after an addition, a pause, a
    // completion or a resume.
    if (isPaused() || isNewTasksWillExeedNumberOfSimultaneousTasksQueueProcessing())
        return;
    // A zone that waits again while its download still runs, or is about to pause, has to wait for that.
    const auto next =
        std::ranges::find_if(waiting, [this](const auto& entry) { return !processing.contains(entry.key); });
    if (next == waiting.end())
        return;
    // Held because removing the entry from the waiting queue may drop the last other reference.
    const StrongPointer<ResourcesDownloadTask> task = next->value;
    waiting.removeByKey(task->getGameZone());
    // The task must be in this queue before processTask runs, as resumeTask looks it up here.
    // Pushing to the front keeps the latest first, which getProcessingTaskOfLessPriority relies
    // on.
    processing.pushFront(task->getGameZone(), task);
    processTask(task);
}

void ResourcesDownloadQueue::processTask(ResourcesDownloadTask* task) {
    auto* zone = task->getGameZone();
    // A loader is present only if the task ran before and was displaced. A task without one, or
    // whose loader is neither cancelled nor paused, gets a fresh clone.
    const auto* loader = task->getGameResourcesLoader();
    if (loader && loader->isCanceled(zone->getName()))
        REPORT_ASSERTION("The task is being cancelled now. Don't try to cancel it again.");
    else if (loader && loader->isPaused(zone->getName()))
        resumeTask(zone);
    else if (getGameResourcesLoaderProxy())
        startDownload(task);
}

void ResourcesDownloadQueue::startDownload(ResourcesDownloadTask* task) {
    using Self = ResourcesDownloadQueue;
    auto* zone = task->getGameZone();
    auto* loader = getGameResourcesLoaderProxy()->clone();
    // The loader is stored before the download begins, because each report is matched to its zone
    // by comparing loader pointers in findGameZone.
    task->setGameResourcesLoader(loader);
    loader->setTarget(this);
    loader->setProgressSelector(&Self::onDownloadProgress);
    loader->setStartSelector(&Self::onDownloadStarted);
    loader->setPauseSelector(&Self::onDownloadPaused);
    observers.notify(&Observer::onCheckingUpdateStarted, zone);
    loader->download(zone->getPackName(), zone->getName(), this, &Self::onResourcesPackDownloadComplete);
}

// ---- Making room

ResourcesDownloadTask* ResourcesDownloadQueue::getProcessingTaskOfLessPriority() const {
    ResourcesDownloadTask* earliest = nullptr;
    // The loop does not stop at the first match. The queue has the latest first, so the last match
    // is the download that was started earliest: with C, B, A it is A. Those already pausing or
    // cancelled are passed over, since they are giving up their slots anyway.
    for (const auto& [zone, task] : processing)
        if (const auto* loader = task->getGameResourcesLoader();
            loader && !loader->isPaused(zone->getName()) && !loader->isCanceled(zone->getName()))
            earliest = task;
    return earliest;
}

void ResourcesDownloadQueue::pauseOrCancelProcessingTask(GameZone* zone) {
    // Without a policy, or with a limit of zero paused downloads, the running one is cancelled.
    // Its zone still waits and starts from scratch later.
    if (!isPauseAllowed())
        return cancel(zone);
    pauseTask(zone);
    auto paused = getPausedZones();
    const int most = getResourcesDownloadingPolicy()->maxNumberOfPausedDownloads();
    // The zone just asked to pause is still in processing and so not in the list. With a limit of
    // 2 and X, Y paused, Y is cancelled, which leaves X and the newcomer. Those furthest back in
    // the queue go first.
    for (; !paused.empty() && static_cast<int>(paused.size()) >= most; paused.pop_back())  // one more is coming
        cancelPaused(paused.back());
}

bool ResourcesDownloadQueue::isReallyPaused(GameZone* zone) const {
    // A zone in both queues shares one loader that is still winding down, so it counts only after
    // it has left processing.
    return !containProcessing(zone) && isPaused(zone) && !isCanceled(zone);
}

std::vector<StrongPointer<GameZone>> ResourcesDownloadQueue::getPausedZones() const {
    // The result is a list of its own with strong pointers, so the waiting queue may change while
    // the caller cancels.
    std::vector<StrongPointer<GameZone>> zones;
    for (const auto& [zone, task] : waiting)
        if (isReallyPaused(zone))
            zones.push_back(zone);
    return zones;
}

void ResourcesDownloadQueue::cancelPaused(GameZone* zone) {
    // The check also guarantees that the waiting task and its loader exist, so the chain below
    // needs no null tests.
    if (isReallyPaused(zone))
        getTaskWaiting(zone)->getGameResourcesLoader()->cancel(zone->getName());
}

// ---- Downloads that run

static GameResourcesLoader* loaderOf(const ResourcesDownloadTask* task) {
    // A missing task and a task that has not started both give null, so callers need a single
    // test.
    return task ? task->getGameResourcesLoader() : nullptr;
}

bool ResourcesDownloadQueue::pauseTask(GameZone* zone) {
    // The task stays in processing, and its slot stays taken, until onDownloadPaused is called.
    // The result tells whether the zone was in processing, not whether a loader was paused.
    const auto* task = getTaskProcessing(zone);
    if (auto* loader = loaderOf(task))
        loader->pause(zone->getName());
    return task;
}

void ResourcesDownloadQueue::resumeTask(GameZone* zone) {
    if (auto* loader = loaderOf(getTaskProcessing(zone)); loader && loader->isPaused(zone->getName()))
        loader->resume(zone->getName());
}

void ResourcesDownloadQueue::cancel(GameZone* zone) {
    // The entry is removed only when the loader reports its end to
    // onResourcesPackDownloadComplete.
    if (auto* loader = loaderOf(getTaskProcessing(zone)))
        loader->cancel(zone->getName());
}

void ResourcesDownloadQueue::purge(GameZone* zone) {
    if (zone) {
        GameResourcesLoader::purgeResources(zone->getName());
        SettingsManager::saveGameRemovalTimestamp(zone->getZoneId());
    }
    // Observers are told after the removal, and also for a null zone, for which nothing was
    // removed.
    observers.notify(&Observer::onRemoved, zone);
}

// ---- What is going on

bool ResourcesDownloadQueue::isNewTasksWillExeedNumberOfSimultaneousTasksQueueProcessing() const {
    const auto* policy = getResourcesDownloadingPolicy();
    // Zones that are pausing or being cancelled still count. With a limit of 2 and two entries
    // this is true; without a policy there is no limit.
    return policy && getNumberOfCurrentTasksProcessing() >= policy->numberOfSimultaneousDownloads();
}

bool ResourcesDownloadQueue::isPauseAllowed() const {
    const auto* policy = getResourcesDownloadingPolicy();
    return policy && policy->shouldPauseNonPriorityDownloads();
}

int ResourcesDownloadQueue::getProgressPercentageForGameZone(GameZone* zone) const {
    // A paused zone answers from the loader it kept while waiting. One that has not started gives
    // 0.
    const auto* task = containProcessing(zone) ? getTaskProcessing(zone) : getTaskWaiting(zone);
    const auto* loader = loaderOf(task);
    return loader ? loader->getProgressPercenage() : 0;
}

bool ResourcesDownloadQueue::isLoading(GameZone* zone) const {
    const auto* loader = loaderOf(getTaskProcessing(zone));
    return loader && !loader->isPaused(zone->getName()) && !loader->isCanceled(zone->getName());
}

bool ResourcesDownloadQueue::isPaused(GameZone* zone) const {
    const auto* loader = loaderOf(containProcessing(zone) ? getTaskProcessing(zone) : getTaskWaiting(zone));
    return loader && loader->isPaused(zone->getName());
}

bool ResourcesDownloadQueue::isCanceled(GameZone* zone) const {
    // Looks at waiting tasks only, unlike isPaused. A running download that was cancelled is
    // noticed here only if its zone waits as well.
    const auto* loader = loaderOf(getTaskWaiting(zone));
    return loader && loader->isCanceled(zone->getName());
}

// ---- What the loaders say

StrongPointer<GameZone> ResourcesDownloadQueue::findGameZone(const GameResourcesLoader* loader) const {
    // A paused or displaced download may be found only among those that wait, so both queues are
    // searched. The strong pointer lets callers remove the entry and still use the zone.
    for (const auto* tasks : {&processing, &waiting})
        for (const auto& [zone, task] : *tasks)
            if (task->getGameResourcesLoader() == loader)
                return zone;
    return nullptr;
}

void ResourcesDownloadQueue::onDownloadStarted(GameResourcesLoader* loader) {
    observers.notify(&Observer::onDownloadStarted, findGameZone(loader).getObject());
}

void ResourcesDownloadQueue::onDownloadProgress(GameResourcesLoader* loader, int percentage, String* version) {
    observers.notify(&Observer::onDownloadProgress, findGameZone(loader).getObject(), percentage, version);
}

void ResourcesDownloadQueue::onDownloadPaused(GameResourcesLoader* loader, bool paused) {
    const auto zone = findGameZone(loader);
    observers.notify(&Observer::onDownloadPaused, zone.getObject(), paused);
    if (!paused)
        return engine::log("The download of %s goes on", zone ? zone->getName()->getCString() : "");
    // Only now is the slot free. If the zone also waits, its task there keeps the loader for the
    // resumption.
    processing.removeByKey(zone);
    checkForNextTask();
}

void ResourcesDownloadQueue::onResourcesPackDownloadComplete(GameResourcesLoader* loader, Code code, long httpStatus,
                                                             int transferError, double megabytes) {
    // The tasks may hold the last references to the loader and are dropped below, while the loader
    // is still in the middle of this call.
    const StrongPointer<GameResourcesLoader> kept = loader;
    // The zone is looked up first, because the steps below remove the tasks or take their loader
    // away.
    const auto zone = findGameZone(loader);
    if (code == Code::Success || code == Code::NoNewVersion) {
        // Marked before the observers hear of it, so that one asking the policy gets the new
        // state.
        if (getResourcesManagementPolicy())
            getResourcesManagementPolicy()->markExternalResourcesPackUpdatedDueToResourcesBundleVersion(zone);
        if (code == Code::Success)
            processTaskSuccesfully(loader);
        observers.notify(&Observer::onDownloadComplete, zone.getObject());
    } else {
        const char* message = code == Code::Network      ? "Failed to reach network"
                              : code == Code::Uncompress ? "Failed to uncompress zip"
                              : code == Code::CreateFile ? "Failed to create File"
                                                         : "Cancelled";
        // A cancelled download is no failure to report, and trackFailure needs a zone.
        if (code != Code::Cancelled && zone)
            trackFailure(zone, httpStatus, transferError);
        observers.notify(&Observer::onDownloadFailed, zone.getObject(), code, transferError, String::create(message),
                         megabytes);
    }
    // Comes last, so the zone still holds its slot while the observers are told, and a zone they
    // add does not take it early.
    processTaskCompleted(zone);
}

void ResourcesDownloadQueue::trackFailure(const GameZone* zone, long httpStatus, int transferError) const {
    const int version = locator()->getAppConfiguration()->getInt("Server", "GameResources", "BundleVersion");
    auto* assetsName = locator()->getResourceProvider()->getGameZoneResourcesPackName(zone->getPackName(), version);
    auto* errorCode = String::create(std::to_string(transferError));
    // Each tracker is optional. The first gets the transfer error alone, the second the HTTP
    // status too.
    if (getGaTracker())
        getGaTracker()->trackEvent(String::create("MobileGameDownloads"), assetsName, errorCode);
    if (!getVizidTracker())
        return;
    auto* fields = Dictionary::create();
    fields->setObject(assetsName, "assetsName");
    fields->setObject(errorCode, "curlErrorCode");
    fields->setObject(String::create(std::to_string(httpStatus)), "httpCode");
    getVizidTracker()->trackNetworkRelatedEvent("MobileGameDownloads", fields);
}

void ResourcesDownloadQueue::processTaskSuccesfully(const GameResourcesLoader* loader) {
    // A download can finish before the pause asked of it takes effect. Its zone then still waits
    // with the same loader and would be downloaded again. The zones are collected first, so that
    // the queue does not change under the loop.
    std::vector<StrongPointer<GameZone>> served;
    for (const auto& [zone, task] : waiting)
        if (task->getGameResourcesLoader() == loader)
            served.push_back(zone);
    for (const auto& zone : served)
        waiting.removeByKey(zone);
}

void ResourcesDownloadQueue::processTaskCompleted(GameZone* zone) {
    // This has to happen before checkForNextTask, which could otherwise pick the zone with its
    // finished loader.
    if (auto* task = getTaskWaiting(zone))
        task->setGameResourcesLoader(nullptr);  // the next start is a new one
    processing.removeByKey(zone);
    checkForNextTask();
}
