#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"

class DataFetcher;
class EventMessage;

/// What a task downloads next.
enum class DynamicVisualCachingTaskState { Initial, ZipBundle, Backgrounds, Template, Images, Complete, Failed };

enum class DynamicVisualCachingFailReason {
    DownloadFailed = 1,
    InvalidTemplate,
    NoImages,
    InvalidBundle,
    NeedsBundle,  // only that has all files
};

/// The download of one visual of a message, its popup or its banner: a bundle of all files, else the template and its
/// pictures one by one, and the message's own pictures for the background.
class DynamicVisualCachingTask : public engine::Object {
public:
    static DynamicVisualCachingTask* create() { return engine::autoreleased(new DynamicVisualCachingTask); }
    DynamicVisualCachingTask();
    ~DynamicVisualCachingTask() override;

    EventMessage* getMessage() const { return message; }
    /// Starts the task. Set before whether it is the popup's.
    void setMessage(EventMessage* newMessage);

    /// The address below the folder of assets; null when nothing is left or it would leave the folder on the device.
    engine::String* getNextRelativeUrl() const;
    engine::String* getNextUrl() const;
    void handleCachingComplete();
    void handleCachingFailed(DynamicVisualCachingFailReason reason);
    /// Whether there is something left to download, and it hasn't failed too often.
    bool isUnfinished() const;

    /// The request that runs, held by the network.
    DataFetcher* getPayload() const;
    void setPayload(DataFetcher* fetcher);

    PLAIN_VALUE(int, RetriesCount, 0)
    PLAIN_VALUE(DynamicVisualCachingTaskState, State, DynamicVisualCachingTaskState::Initial)
    PLAIN_VALUE(bool, IsPopupMessage, false)
    PLAIN_OBJECT(engine::Array, PendingImages)  // these are taken from the end
    PLAIN_OBJECT(engine::String, TemplateURL)
    PLAIN_OBJECT(engine::Array, BackgroundsURL)

private:
    StrongPointer<EventMessage> message;
    WeakPointer<DataFetcher> payload;
};
