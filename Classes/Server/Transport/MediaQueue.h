#pragma once

#include <deque>

#include "Classes/Server/Requestors/PlainRequestor.h"
#include "Classes/Server/Transport/RemoteResponse.h"

/// A download of a MediaQueue. Its URL tells it from the others.
class MediaQueueItem : public engine::Object {
public:
    using CompleteAction = engine::Selector<MediaQueueItem*, DataRequestResultCode>;

    static MediaQueueItem* create() { return engine::autoreleased(new MediaQueueItem); }

    /// Who asks isn't held, for he may own the queue; once he is gone, nobody is called.
    void setTarget(engine::Object* newTarget) { target = newTarget; }
    /// Gets Success when the file is in place, else NoResponse.
    PLAIN_VALUE(CompleteAction, CompleteAction, nullptr)
    PLAIN_OBJECT(engine::String, MediaUrl)
    PLAIN_OBJECT(engine::Object, UserData)
    PLAIN_OBJECT(engine::String, LocalPath)
    PLAIN_OBJECT(engine::String, ContentType)               // "image/jpeg" for null
    PLAIN_VALUE(bool, CachingEnabled, true)                 // write the local file, and take it when it is there
    PLAIN_VALUE(bool, OverwritingOldContentEnabled, false)  // download even then
    PLAIN_VALUE(bool, Optional, false)                      // the caller's own
    PLAIN_OBJECT(RemoteResponse, Response)                  // the last successful one

    void complete(DataRequestResultCode code);

private:
    WeakPointer<engine::Object> target;
};

/// Downloads pictures and other media one at a time, each URL once.
class MediaQueue : public engine::Object {
public:
    /// An item whose URL is waiting or on its way is dropped, and its action never called. To hear of that download,
    /// offer the item to addUserDataForItemInQueue() first.
    void pushItem(MediaQueueItem* item);

    bool containUrl(const engine::String* url) const { return find(url) != nullptr; }
    bool containItem(const MediaQueueItem* item) const;
    /// Of those that wait.
    MediaQueueItem* mediaItemForUrl(const engine::String* url) const;
    bool isProcessing() const { return getCurrentItem() != nullptr; }
    bool isQueueEmpty() const { return waitingItems.empty(); }

    /// Adds the item's user data to that of the item with the same URL; false when there is none, or when its user data
    /// is no array.
    bool addUserDataForItemInQueue(const MediaQueueItem* item);
    static bool addUserDataForItem(MediaQueueItem* existingItem, engine::Object* data);
    /// False when there is no item with the same URL.
    bool replaceUserDataForItemInQueue(const MediaQueueItem* item);

    PLAIN_OBJECT(MediaQueueItem, CurrentItem)

private:
    /// On its way or waiting.
    MediaQueueItem* find(const engine::String* url) const;
    void processNextItems();
    void onResponseReceived(RemoteResponse* response);

    std::deque<StrongPointer<MediaQueueItem>> waitingItems;
};
