/*
 * Works off a line of downloads, with the current item as the sign that one is under way.
 * pushItem() appends and sets processNextItems() going, which either completes an item from its
 * local file or starts a fetcher for it. The reply arrives in onResponseReceived(), which saves
 * the data, frees the place, tells the item's target and goes on to the next.
 */
#include "Classes/Server/Transport/MediaQueue.h"

#include <algorithm>
#include <filesystem>

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Transport/FetcherFactory.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"

using engine::String;

void MediaQueueItem::complete(DataRequestResultCode code) {
    // The strong pointer keeps the target alive until its action returns, even if the action gives
    // up the last other reference.
    if (const StrongPointer<engine::Object> kept = target.getObject())
        getCompleteAction().call(kept, this, code);
}

/// Whoever looks for the file finds all of it or none.
static bool save(const engine::Data* data, const String* path) {
    // An empty body is not written. For an item with caching the download then ends in NoResponse,
    // although the response itself counts as a success.
    if (!path || data->getView().empty())
        return false;
    // With an error code, a directory that can't be made throws nothing; the result of the write
    // below decides.
    std::error_code error;
    std::filesystem::create_directories(std::filesystem::path(path->getText()).parent_path(), error);
    return FileUtils::saveDataAtPath(data, path);
}

// ---- What is in the queue

MediaQueueItem* MediaQueue::mediaItemForUrl(const String* url) const {
    const auto item = std::find_if(waitingItems.begin(), waitingItems.end(), [&](const auto& waiting) {
        return StringUtils::isStringsEquals(waiting->getMediaUrl(), url);
    });
    return item == waitingItems.end() ? nullptr : item->getObject();
}

// The current item has already left waitingItems, so it has to be compared on its own.
MediaQueueItem* MediaQueue::find(const String* url) const {
    auto* current = getCurrentItem();
    return current && StringUtils::isStringsEquals(current->getMediaUrl(), url) ? current : mediaItemForUrl(url);
}

bool MediaQueue::containItem(const MediaQueueItem* item) const {
    return std::find(waitingItems.begin(), waitingItems.end(), item) != waitingItems.end();
}

bool MediaQueue::addUserDataForItemInQueue(const MediaQueueItem* item) {
    auto* existing = find(item->getMediaUrl());
    return existing && addUserDataForItem(existing, item->getUserData());
}

// An array is added element by element: [a] and [b, c] become [a, b, c]. Null adds nothing and
// still gives true.
bool MediaQueue::addUserDataForItem(MediaQueueItem* existingItem, engine::Object* data) {
    if (!existingItem->getUserData())
        existingItem->setUserData(engine::Array::create());
    auto* all = engine::cast<engine::Array>(existingItem->getUserData());
    if (!all)
        return false;
    if (const auto* several = engine::cast<engine::Array>(data))
        all->addObjectsFromArray(several);
    else if (data)
        all->addObject(data);
    return true;
}

bool MediaQueue::replaceUserDataForItemInQueue(const MediaQueueItem* item) {
    auto* existing = find(item->getMediaUrl());
    if (existing)
        existing->setUserData(item->getUserData());
    return existing;
}

// ---- Downloads

void MediaQueue::pushItem(MediaQueueItem* item) {
    if (!containUrl(item->getMediaUrl()))
        waitingItems.emplace_back(item);
    processNextItems();
}

void MediaQueue::processNextItems() {
    while (!isProcessing() && !isQueueEmpty()) {
        // A strong copy, since pop_front() destroys the queue's own reference.
        const auto item = waitingItems.front();
        waitingItems.pop_front();
        setCurrentItem(item);
        if (item->getCachingEnabled() && !item->getOverwritingOldContentEnabled() &&
            FileUtils::doesFileExistAtPath(item->getLocalPath())) {
            // The item is still current here, so a pushItem() from its action only appends, and
            // this loop picks the new item up without recursion.
            item->complete(DataRequestResultCode::Success);
            setCurrentItem(nullptr);
            continue;
        }
        auto* fetcher =
            locator()->getFetcherFactory()->create(item->getMediaUrl(), this, &MediaQueue::onResponseReceived);
        fetcher->setContentType(item->getContentType() ? item->getContentType() : String::create("image/jpeg"));
        fetcher->start();
    }
}

void MediaQueue::onResponseReceived(RemoteResponse* response) {
    const StrongPointer<MediaQueueItem> item = getCurrentItem();
    bool succeeded = response->isSuccess();
    if (succeeded) {
        item->setResponse(response);
        succeeded = !item->getCachingEnabled() || save(response->getResponseData(), item->getLocalPath());
    }
    // Freed before the action runs, so the action can push the same URL again and a new download
    // can start at once. The call at the end then finds the queue busy and does nothing.
    setCurrentItem(nullptr);
    item->complete(succeeded ? DataRequestResultCode::Success : DataRequestResultCode::NoResponse);
    processNextItems();
}
