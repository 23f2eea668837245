#pragma once

#include <climits>

#include "Classes/Features/DynamicPopups/DynamicVisualCachingTask.h"
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingService.h"

class RemoteResponse;

/// Downloads the visuals of several messages at once.
class DynamicVisualsCachingHeap : public AbstractDynamicVisualsCachingService {
public:
    static constexpr long long DYNAMIC_VISUALS_CACHED_RESOURCES_FLUSH_INTERVAL = 2592000;  // 30 days

    SIMPLE_CREATE(DynamicVisualsCachingHeap)
    bool init() override;

    void cache(EventMessage* message) override;
    bool contain(const EventMessage* message) const override;
    bool isQueueEmpty() const override { return getTasks()->isEmpty(); }
    bool hasLoudCachingMessages() const override;
    bool validateCachedResourcesForMessage(EventMessage* message) override;

    /// How many messages are served at once. More of them start at once.
    int getParallelCachingMessagesNumber() const { return parallelCachingMessagesNumber; }
    void setParallelCachingMessagesNumber(int number);

    PLAIN_OBJECT(engine::Array, Tasks)  // the oldest first

private:
    DynamicVisualCachingTask* createTask(EventMessage* message, engine::String* templateURL, bool isPopup);
    void attemptRunningCachingTasks();
    void run(DynamicVisualCachingTask* task);
    void handleRemoteResponseReceived(RemoteResponse* response);
    void takeFile(DynamicVisualCachingTask* task, const engine::Data* content);
    void handleTaskSucceededForCurrentState(DynamicVisualCachingTask* task);
    static bool unpackBundle(const DynamicVisualCachingTask* task);
    /// Goes on with the task's next file, or ends it.
    void proceed(DynamicVisualCachingTask* task);
    void finish(DynamicVisualCachingTask* task);
    void dropTasks(const EventMessage* message);

    // The version of each message's visuals on the device.
    static bool isMessageCached(const EventMessage* message);
    static bool shouldReloadVisuals(const EventMessage* message);
    static void keepVisualsVersion(const EventMessage* message);
    static void flushVisualsVersion(const EventMessage* message);

    int parallelCachingMessagesNumber = 1;
};

/// Makes the service that the application uses.
class DynamicVisualsCachingServiceFactory : public engine::Object {
public:
    AbstractDynamicVisualsCachingService* create() const { return DynamicVisualsCachingHeap::create(); }
};
