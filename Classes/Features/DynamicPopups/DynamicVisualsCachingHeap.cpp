/*
 * Downloads the template, pictures or bundle of messages and reports each message to the delegate
 * when it can be shown or has failed. init() must come first, as it makes the task list that the
 * other methods share. cache() adds one task for each visual, and attemptRunningCachingTasks()
 * starts them as far as the limit of parallel messages allows. Each response goes through
 * takeFile() and handleTaskSucceededForCurrentState() to proceed(), which runs the task again or
 * finishes it. finish() then starts waiting tasks. Versions stored in UserDefault decide whether
 * files on the device are still good.
 */
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingHeap.h"

#include <filesystem>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Files/ZipUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/UserDefault.h"

using engine::Array;
using engine::log;
using engine::String;
using Task = DynamicVisualCachingTask;
using State = DynamicVisualCachingTaskState;
using Reason = DynamicVisualCachingFailReason;

static FilesManager* files() {
    return locator()->getFilesManager();
}

static String* localPath(const String* url) {
    return files()->getDynamicPopupImagePath(url);
}

bool DynamicVisualsCachingHeap::init() {
    // Flushing comes before the check of the root, because it can remove the root itself when that
    // is old and has no subfolders.
    flushUnusedResources(DYNAMIC_VISUALS_CACHED_RESOURCES_FLUSH_INTERVAL);
    if (const auto* root = files()->getDynamicPopupsResourcesPath(); !FileUtils::doesDirectoryExist(root))
        FileUtils::createDirectory(root);
    setTasks(Array::create());
    return true;
}

// ---- Versions

static std::string versionKey(const EventMessage* message) {
    // Messages with an id get a key of their own, as "event_message_id_42_visuals_version" for id
    // 42. Those with id 0 would all share one key, so theirs comes from the challenge.
    return message->getIdValue() != 0 ? engine::format("event_message_id_%d_visuals_version", message->getIdValue())
                                      : Challenges::Utils::getVisualsVersionKey(message)->getText();
}

static float versionOf(const EventMessage* message) {
    // Both the stored and the current version go through float, so that equal versions are rounded
    // alike and differ by exactly 0.
    return message->getData() ? static_cast<float>(message->getData()->getVisualsVersion()) : 0;
}

static constexpr float noVersion = -1;

void DynamicVisualsCachingHeap::keepVisualsVersion(const EventMessage* message) {
    engine::UserDefault::sharedUserDefault()->setDoubleForKey(versionKey(message), versionOf(message));
}

void DynamicVisualsCachingHeap::flushVisualsVersion(const EventMessage* message) {
    engine::UserDefault::sharedUserDefault()->setDoubleForKey(versionKey(message), noVersion);
}

// Only a higher version asks for a download: stored 1.000 against 1.001 differs by about 0.001,
// which is above 0.0005, while an equal or lower version gives 0 or less.
bool DynamicVisualsCachingHeap::shouldReloadVisuals(const EventMessage* message) {
    if (DEBUG_GENERIC_SALE)
        return true;
    const auto stored =
        static_cast<float>(engine::UserDefault::sharedUserDefault()->getDoubleForKey(versionKey(message), noVersion));
    if (stored != noVersion)
        return versionOf(message) - stored > 0.0005f;  // they have three decimals, more or less
    // Nothing is stored yet. Templates that are already there are taken as current and their
    // version is stored; otherwise the message has to be downloaded.
    if (!isMessageCached(message))
        return true;
    keepVisualsVersion(message);
    return false;
}

bool DynamicVisualsCachingHeap::isMessageCached(const EventMessage* message) {
    // A visual that the message doesn't have counts as present, and so does a null message.
    // Pictures are not looked for, so a template left without its pictures would pass as cached;
    // finish() removes it for that reason.
    return !message || ((!message->hasPopupVisual() ||
                         FileUtils::doesFileExistAtPath(files()->getDynamicPopupTemplatePath(message))) &&
                        (!message->hasBannerVisual() ||
                         FileUtils::doesFileExistAtPath(files()->getDynamicBannerTemplatePath(message))));
}

// ---- Messages

void DynamicVisualsCachingHeap::cache(EventMessage* message) {
    // A message with a task in the list is ignored here, since its running tasks will report it.
    if (!message || contain(message))
        return;
    // The stored version may outlive the files. Without this reset, an equal version would make
    // shouldReloadVisuals() answer false although the templates are gone. For interstitial
    // messages the stored version stands.
    if (!message->isInterstitial() && !isMessageCached(message))
        flushVisualsVersion(message);
    const bool hasVisual = message->hasPopupVisual() || message->hasBannerVisual();
    if (!hasVisual || !shouldReloadVisuals(message)) {
        // Nothing to download: the folder is marked as used again and the delegate is called
        // before this method returns.
        markMessageResourcesUsed(message);
        if (auto* delegate = getDelegate())
            delegate->onMessageHasBeenCached(message);
        return;
    }
    // Both tasks are added before any is started. finish() reports success once no task of the
    // message is left, so it must see the banner's task while the popup's ends. Being neighbours
    // also matters to the count in attemptRunningCachingTasks().
    if (message->hasPopupVisual())
        getTasks()->addObject(createTask(message, message->getPopupVisual(), true));
    if (message->hasBannerVisual())
        getTasks()->addObject(createTask(message, message->getBannerVisual(), false));
    attemptRunningCachingTasks();
}

bool DynamicVisualsCachingHeap::contain(const EventMessage* message) const {
    // Messages are compared by pointer, so another object with the same id is not found.
    for (const auto* task : getTasks()->all<Task>())
        if (task->getMessage() == message)
            return true;
    return false;
}

bool DynamicVisualsCachingHeap::hasLoudCachingMessages() const {
    for (const auto* task : getTasks()->all<Task>())
        if (task->getMessage()->isLoud())
            return true;
    return false;
}

bool DynamicVisualsCachingHeap::validateCachedResourcesForMessage(EventMessage* message) {
    const bool isCached = isMessageCached(message);
    // Dropping a task doesn't stop its request. When the response comes,
    // handleRemoteResponseReceived() finds the task missing from the list and discards the file.
    if (!isCached)
        dropTasks(message);
    return isCached;
}

void DynamicVisualsCachingHeap::dropTasks(const EventMessage* message) {
    for (auto* task : getTasks()->all<Task>())
        if (task->getMessage() == message)
            getTasks()->removeObject(task);
}

void DynamicVisualsCachingHeap::setParallelCachingMessagesNumber(int number) {
    // A higher number starts waiting tasks at once. A lower one stops no running request, it only
    // holds back the next ones.
    if (std::exchange(parallelCachingMessagesNumber, number) != number)
        attemptRunningCachingTasks();
}

// ---- Tasks

Task* DynamicVisualsCachingHeap::createTask(EventMessage* message, String* templateURL, bool isPopup) {
    // Sent for each visual, so a message with both popup and banner sends it twice.
    locator()->getVizidTracker()->trackPurchaseEvent("GameEventMessageReceived", true, nullptr, nullptr);
    auto* task = Task::create();
    // This goes before setMessage(), which starts the task and needs to know which visual it is
    // for.
    task->setIsPopupMessage(isPopup);
    task->setMessage(message);
    task->setTemplateURL(templateURL);
    return task;
}

void DynamicVisualsCachingHeap::attemptRunningCachingTasks() {
    // run() may fail at once and end in finish(), which calls the delegate and this method again.
    // Hence the service holds itself, and the loop goes over a copy while the real list shrinks.
    const StrongPointer<DynamicVisualsCachingHeap> kept = this;
    const StrongPointer<Array> present = engine::cast<Array>(getTasks()->copyWithZone());
    const EventMessage* previous = nullptr;
    int messages = 0;
    for (auto* task : present->all<Task>()) {
        // Messages are counted, not tasks: with a limit of 1 and the tasks popup A, banner A,
        // popup B, both of A run, and B makes the count 2 and ends the loop. This needs the tasks
        // of a message to be neighbours.
        if (task->getMessage() != previous && ++messages > parallelCachingMessagesNumber)
            return;
        previous = task->getMessage();
        // Tasks with a request are already running, and those missing from the real list were
        // ended by an earlier turn of this loop.
        if (!task->getPayload() && getTasks()->containsObject(task))
            run(task);
    }
}

void DynamicVisualsCachingHeap::run(Task* task) {
    const auto* url = task->getNextUrl();
    // Without an address the step counts as a failed download. proceed() then comes back here or
    // finishes the task, so the two call each other until there is an address or the task is over.
    if (!url) {
        task->handleCachingFailed(Reason::DownloadFailed);
        return proceed(task);
    }
    auto* fetcher =
        locator()->getFetcherFactory()->create(url, this, &DynamicVisualsCachingHeap::handleRemoteResponseReceived);
    fetcher->setContentType(String::create("image/jpeg"));
    // The response finds its task through the user data, and trackDuration() takes the fetcher's
    // payload as the time of the start. The task's own payload marks it as running, so that it
    // isn't started twice. All are set before start().
    fetcher->setUserData(task);
    fetcher->setPayload(TimeUtils::getCurrentTime());
    task->setPayload(fetcher);
    fetcher->start();
}

/// Developers see how popups and banners fare.
static void track(const char* popupEvent, const char* bannerEvent, const Task* task, bool success) {
    const bool isPopup = StringUtils::isStringsEquals(task->getTemplateURL(), task->getMessage()->getTemplatePath());
    locator()->getVizidTracker()->trackPurchaseEvent(isPopup ? popupEvent : bannerEvent, success, nullptr, nullptr);
}

static void trackDuration(const Task* task) {
    const auto* fetcher = task->getPayload();
    if (!fetcher)
        return;
    // The times are in seconds and reported in milliseconds: 1.5 seconds become 1500. The caller
    // must not clear the task's payload before this, as the start time is read from there.
    const double milliseconds = (TimeUtils::getCurrentTime() - fetcher->getPayload()) * 1000;
    locator()->getGATracker()->trackTimingEvent(
        String::create("HTTP REQUEST"), milliseconds, fetcher->getURL(),
        IocContainer::currentGeneralConfiguration()->getDynamicPopupsAssetsUrl());
}

/// The fetcher may live on for a while, but not its task.
static void letGoOf(DataFetcher* fetcher) {
    log("<DynamicVisualsCachingHeap::handleRemoteResponseReceived> fetcher->setUserData(NULL);");
    if (fetcher)
        fetcher->setUserData(nullptr);
}

void DynamicVisualsCachingHeap::handleRemoteResponseReceived(RemoteResponse* response) {
    log("<void DynamicVisualsCachingHeap::handleRemoteResponseReceived(RemoteResponse *response)>");
    // Held here because finish() and dropTasks() take the task out of the list while it is still
    // used below.
    const StrongPointer<Task> task = engine::cast<Task>(response->getUserData());
    track("PopupDownloaded", "BannerDownloaded", task, response->isSuccess());
    if (response->isSuccess())
        trackDuration(task);
    const StrongPointer<DataFetcher> fetcher = task->getPayload();
    // Cleared whatever the result, otherwise the task would still look as if it were running.
    task->setPayload(nullptr);
    if (!getTasks()->containsObject(task))  // dropped meanwhile
        return letGoOf(fetcher);
    if (response->isSuccess())
        takeFile(task, response->getResponseData());
    else
        task->handleCachingFailed(Reason::DownloadFailed);
    if (!task->isUnfinished())
        letGoOf(fetcher);
    proceed(task);
}

void DynamicVisualsCachingHeap::takeFile(Task* task, const engine::Data* content) {
    // The task moves on only in handleCachingComplete(), so its next address is still that of the
    // file that just arrived.
    const auto* path = localPath(task->getNextRelativeUrl());
    std::error_code error;
    // The path mirrors that on the server, so its folders may not exist yet. The error isn't
    // looked at, as the result of saving decides.
    std::filesystem::create_directories(std::filesystem::path(path->getText()).parent_path(), error);
    if (FileUtils::saveDataAtPath(content, path))
        handleTaskSucceededForCurrentState(task);
    else
        task->handleCachingFailed(Reason::DownloadFailed);
}

void DynamicVisualsCachingHeap::handleTaskSucceededForCurrentState(Task* task) {
    // The state is still that of the file just saved. Backgrounds and single pictures need no
    // check and go straight to handleCachingComplete().
    if (task->getState() == State::ZipBundle) {
        const bool isGood = unpackBundle(task);
        track("PopupUnzipped", "BannerUnzipped", task, isGood);
        if (!isGood)
            return task->handleCachingFailed(Reason::InvalidBundle);
    }
    if (task->getState() == State::Template) {
        const auto* path = localPath(task->getTemplateURL());
        if (!validateDynamicTemplate(path))
            return task->handleCachingFailed(Reason::InvalidTemplate);
        if (needsBundle(path)) {
            FileUtils::removeFile(path);  // else it would pass for the whole visual
            return task->handleCachingFailed(Reason::NeedsBundle);
        }
        // The list is what the task downloads next. In finish() it also tells that a template was
        // saved whose pictures may be missing.
        task->setPendingImages(getImagesListForTemplateToDownload(path));
        if (task->getPendingImages()->isEmpty())
            return task->handleCachingFailed(Reason::NoImages);
    }
    task->handleCachingComplete();
}

bool DynamicVisualsCachingHeap::unpackBundle(const Task* task) {
    constexpr unsigned maxNesting = 8;
    const auto* archive = localPath(task->getNextRelativeUrl());
    const auto* templatePath = localPath(task->getTemplateURL());
    // The archive is unpacked into its own folder, so the template and pictures inside must lie at
    // the paths that they would have when downloaded singly.
    const String folder(std::filesystem::path(archive->getText()).parent_path().string());
    const bool isUnpacked = ZipUtils::unzip(archive, &folder, maxNesting);
    // Removed whether or not it could be unpacked.
    FileUtils::removeFile(archive);
    if (!isUnpacked || !validateDynamicTemplate(templatePath))
        return false;
    const auto images = getImagesListForTemplateToDownload(templatePath)->all<String>();
    // all_of() is true for an empty list, so that case is refused separately. Pictures for
    // repetitions are not in the list and thus not checked.
    return !images.empty() && std::all_of(images.begin(), images.end(), [](const String* image) {
        return FileUtils::doesFileExistAtPath(localPath(image));
    });
}

void DynamicVisualsCachingHeap::proceed(Task* task) {
    // A failed step that may be tried again is repeated at once, without a pause.
    if (task->isUnfinished())
        run(task);
    else
        finish(task);
}

void DynamicVisualsCachingHeap::finish(Task* task) {
    // The delegate may let go of the service, and the list may hold the last reference to the
    // task, and the task to its message. All three are needed to the end.
    const StrongPointer<DynamicVisualsCachingHeap> kept = this;
    const StrongPointer<EventMessage> message = task->getMessage();
    const StrongPointer<Task> ended = task;
    // Done first, so that contain() and isQueueEmpty() below speak of the remaining tasks only.
    getTasks()->removeObject(task);
    if (task->getState() != State::Complete) {
        if (task->getPendingImages())  // its template is there without them
            FileUtils::removeFile(localPath(task->getTemplateURL()));
        // If the popup fails, the banner's task goes too. Otherwise it would end later and report
        // the message a second time.
        dropTasks(message);
        if (auto* delegate = getDelegate())
            delegate->onMessageFailedToCache(message);
    } else if (!contain(message)) {
        // Stored after the last visual and not earlier: an update that is interrupted halfway
        // keeps the old version and is downloaded again next time.
        keepVisualsVersion(message);
        markMessageResourcesUsed(message);
        if (auto* delegate = getDelegate())
            delegate->onMessageHasBeenCached(message);
    }
    // The delegate and the list are asked anew, because the report before may have changed the
    // delegate or added messages.
    if (auto* delegate = getDelegate(); delegate && message->isLoud() && !hasLoudCachingMessages())
        delegate->onLoudMessagesProcessingCompleted();
    if (auto* delegate = getDelegate(); delegate && isQueueEmpty())
        delegate->onProcessingCompleted();
    attemptRunningCachingTasks();
}
