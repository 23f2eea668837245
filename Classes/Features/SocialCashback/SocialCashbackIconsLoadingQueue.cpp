/*
 * Gets lists of players' icons from the server, downloads the pictures in bulks and hands them to
 * delegates. An icon moves from newIcons through bulkIcons and loadedIcons to readyIcons;
 * delegates that find nothing ready wait until a bulk is done. `state` lets one bulk run at a time
 * and one icon within it. Two timers drive the work: one spaces the polls for lists, the other the
 * bulks.
 */
#include "Classes/Features/SocialCashback/SocialCashbackIconsLoadingQueue.h"

#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/Texture.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::String;
using Self = SocialCashbackIconsLoadingQueue;

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

SocialCashbackIconsLoadingQueue::SocialCashbackIconsLoadingQueue() = default;
SocialCashbackIconsLoadingQueue::~SocialCashbackIconsLoadingQueue() = default;

bool SocialCashbackIconsLoadingQueue::init(float newPollingInterval, int newDownloadingQueueSize,
                                           int newDownloadedQueueSize, float newBulkInterval, int newBulkSize) {
    constexpr float shortest = std::numeric_limits<float>::epsilon();
    // The size is raised to 1 before the cast, as a negative one would become a huge unsigned
    // number.
    const auto atLeastOne = [](int size) { return static_cast<std::size_t>(std::max(1, size)); };
    if (newPollingInterval <= 0 || newBulkInterval <= 0 || newDownloadingQueueSize < 1 || newDownloadedQueueSize < 1 ||
        newBulkSize < 1)
        REPORT_ASSERTION("All arguments must be positive!");
    // Arguments out of range are reported above and then raised to the smallest usable value.
    pollingInterval = std::max(shortest, newPollingInterval);
    bulkInterval = std::max(shortest, newBulkInterval);
    downloadingQueueSize = atLeastOne(newDownloadingQueueSize);
    downloadedQueueSize = atLeastOne(newDownloadedQueueSize);
    bulkSize = atLeastOne(newBulkSize);
    return true;
}

MediaQueue* SocialCashbackIconsLoadingQueue::getMediaQueue() const {
    return lazyAssignmentFunc(mediaQueue, this, &Self::lazyMediaQueue);
}

MediaQueue* SocialCashbackIconsLoadingQueue::lazyMediaQueue() const {
    return engine::autoreleased(new MediaQueue);
}

// ---- Files

/// The server leaves the scheme out.
static String* getIconFullURL(const String* url) {
    return String::create("https:" + url->getText());
}

static String* getIconFileName(const String* url) {
    // isCached() trims the address in the same way; if the two differed, a downloaded picture
    // wouldn't be found again.
    return locator()->getFilesManager()->getPathForImageInCache(
        StringUtils::trimURLSpecialCharacters(getIconFullURL(url)));
}

static bool isCached(const String* url) {
    return locator()->getFilesManager()->imageExistsInCache(StringUtils::trimURLSpecialCharacters(getIconFullURL(url)));
}

static engine::Sprite* getIconCachedSprite(const SocialCashbackIcon* icon) {
    return icon->getIcon() && isCached(icon->getIcon())
               ? engine::Sprite::createWithFile(getIconFileName(icon->getIcon())->getText())
               : nullptr;
}

// ---- Asking

void SocialCashbackIconsLoadingQueue::getNewIcon(IconDelegate* delegate) {
    if (!delegate)
        return;
    if (!readyIcons.empty())
        return handOut(delegate);
    // The delegate is answered by onBulkPreloadFinished(), in the order of asking.
    waitingDelegates.emplace_back(delegate);
    attemptPollingCashbackIcons();
}

void SocialCashbackIconsLoadingQueue::handOut(IconDelegate* delegate) {
    // The icon leaves the queue before the delegate runs, so a delegate that asks again gets the
    // next one.
    const auto icon = readyIcons.front();
    readyIcons.pop_front();
    // Icons that were in the cache already, or whose download gave no picture, come here without a
    // sprite. It may stay null.
    if (!icon->getSprite())
        icon->setSprite(getIconCachedSprite(icon));
    delegate->execute(icon);
}

bool SocialCashbackIconsLoadingQueue::hasAvailableIcons() {
    // Asking an empty queue also sets off a poll, and callers use this to start one.
    if (readyIcons.empty())
        attemptPollingCashbackIcons();
    return !readyIcons.empty();
}

// ---- The server's lists

void SocialCashbackIconsLoadingQueue::attemptPollingCashbackIcons(float) {
    // With an interval of 120 s, a list from 1000 and a call at 1030, 90 s remain, so the poll is
    // due at 1120.
    const double remaining = pollingInterval - (TimeUtils::getCurrentTime() - lastListTime);
    if (remaining <= 0)
        return doPollCashbackIcons();
    pollingScheduled = true;
    scheduler()->scheduleSelector(&Self::attemptPollingCashbackIcons, this, pollingInterval, engine::Scheduler::forever,
                                  remaining, false);
    engine::log("%s : New polling attempt in %5.3fs", __func__, remaining);
}

void SocialCashbackIconsLoadingQueue::doPollCashbackIcons() {
    constexpr long playerIcons = 8;
    // The timer repeats forever, so it has to be removed once the poll goes out.
    if (std::exchange(pollingScheduled, false))
        scheduler()->unscheduleSelector(&Self::attemptPollingCashbackIcons, this);
    if (std::exchange(isPolling, true))
        return;
    locator()->getRemoteEngineServices()->getPollDataService()->pollData(playerIcons, nullptr,
                                                                         DELEGATE(this, onCashbackIconsPolled));
}

void SocialCashbackIconsLoadingQueue::onCashbackIconsPolled(PollDataResult* result) {
    isPolling = false;
    if (!result || !result->isSuccess()) {
        // After a first failure the time stays as it is, so an overdue poll is repeated at once. A
        // second failure in a row restarts the interval.
        if (std::exchange(hasFailed, true))
            lastListTime = TimeUtils::getCurrentTime();  // a server that fails again isn't pressed
        return attemptPollingCashbackIcons();
    }
    hasFailed = false;
    acceptNewIconsList(result->getCallback() ? result->getCallback()->getSocialCashbackIcons() : nullptr);
}

void SocialCashbackIconsLoadingQueue::acceptNewIconsList(const engine::Array* icons) {
    // Set even when there is no list, so an empty answer also waits a whole interval.
    lastListTime = TimeUtils::getCurrentTime();
    if (icons)
        for (auto* icon : icons->all<SocialCashbackIcon>())
            newIcons.emplace_back(icon);
    attemptLoadingNextBulk();
}

// ---- Loading

void SocialCashbackIconsLoadingQueue::attemptLoadingNextBulk(float) {
    // A running bulk goes on by itself and schedules this method when it is done.
    if (state == State::LoadingIcon || state == State::BetweenIcons)
        return;
    // Removes the repeating timer, whether it made this call or a new list came during the pause
    // and starts the next bulk early.
    if (state == State::BulkDone)
        scheduler()->unscheduleSelector(&Self::attemptLoadingNextBulk, this);
    // Bulks are always full: with a size of 5, three icons stay here until a later list brings
    // enough.
    if (newIcons.size() < bulkSize) {
        state = State::Idle;
        return attemptPollingCashbackIcons();
    }
    // Drops the oldest first. With a queue size of 20 and a bulk of 5, 30 icons are cut to 25; the
    // bulk takes 5 and 20 remain.
    while (newIcons.size() > downloadingQueueSize + bulkSize)
        newIcons.pop_front();
    for (std::size_t count = 0; count < bulkSize; ++count) {
        bulkIcons.push_back(newIcons.front());
        newIcons.pop_front();
    }
    attemptLoadingNextIcon();
}

void SocialCashbackIconsLoadingQueue::attemptLoadingNextIcon() {
    if (state == State::LoadingIcon)
        return;
    if (bulkIcons.empty())
        return onBulkPreloadFinished();
    state = State::LoadingIcon;
    // The temporary strong pointer keeps the icon alive, as onIconPreloadFinished() may take it
    // out of bulkIcons while preloadIcon() still runs.
    preloadIcon(StrongPointer<SocialCashbackIcon>(bulkIcons.front()));
}

void SocialCashbackIconsLoadingQueue::preloadIcon(SocialCashbackIcon* icon) {
    const auto* url = icon->getIcon();
    if (!url) {
        REPORT_ASSERTION("Empty Icon URL!");
        return onIconPreloadFinished(nullptr, DataRequestResultCode::Success);
    }
    if (isCached(url)) {
        engine::log("%s : Icon already preloaded: '%s'", __func__, getIconFullURL(url)->getCString());
        // Finishing within the call leads straight on to the next icon, so a bulk of cached
        // pictures nests as many calls as it has icons.
        return onIconPreloadFinished(nullptr, DataRequestResultCode::Success);
    }
    if (getMediaQueue()->containUrl(getIconFullURL(url)))  // it has just failed
        return onIconPreloadFinished(nullptr, DataRequestResultCode::NoResponse);
    auto* item = MediaQueueItem::create();
    item->setMediaUrl(getIconFullURL(url));
    item->setTarget(this);
    item->setLocalPath(getIconFileName(url));
    item->setCompleteAction(&Self::onIconPreloadFinished);
    getMediaQueue()->pushItem(item);
}

void SocialCashbackIconsLoadingQueue::onIconPreloadFinished(MediaQueueItem* item, DataRequestResultCode) {
    if (state != State::LoadingIcon)
        REPORT_ASSERTION("Wrong state!");
    if (bulkIcons.empty())
        return REPORT_ASSERTION("Loaded icon disappeared!");
    // The icon moves on even if its download failed, so one bad picture doesn't hold up the bulk.
    loadedIcons.push_back(bulkIcons.front());
    bulkIcons.pop_front();
    const auto* response = item ? item->getResponse() : nullptr;
    if (response && response->getResponseData() && !response->getResponseData()->getView().empty())
        if (auto* texture = engine::Texture::createWithData(response->getResponseData()->getView()))
            loadedIcons.back()->setSprite(engine::Sprite::createWithTexture(texture));
    if (bulkIcons.empty())
        return onBulkPreloadFinished();
    // Must change first, since attemptLoadingNextIcon() returns at once while an icon counts as
    // loading.
    state = State::BetweenIcons;
    attemptLoadingNextIcon();
}

void SocialCashbackIconsLoadingQueue::onBulkPreloadFinished() {
    readyIcons.insert(readyIcons.end(), loadedIcons.begin(), loadedIcons.end());
    loadedIcons.clear();
    // Set before any delegate runs, so one that brings about another attempt finds the bulk
    // finished and its timer in place.
    state = State::BulkDone;
    scheduler()->scheduleSelector(&Self::attemptLoadingNextBulk, this, bulkInterval, engine::Scheduler::forever,
                                  bulkInterval, false);
    // The waiting delegates are added to the limit so that trimming leaves enough for them. With a
    // limit of 10, two waiting and 15 ready, three are dropped, two handed out and 10 kept.
    while (readyIcons.size() > downloadedQueueSize + waitingDelegates.size())
        readyIcons.pop_front();
    while (!waitingDelegates.empty() && !readyIcons.empty()) {
        const auto delegate = waitingDelegates.front();
        // Removed before the call, because the delegate may ask again and change both queues; the
        // loop checks them anew each time.
        waitingDelegates.pop_front();
        handOut(delegate);
    }
}
