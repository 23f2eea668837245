#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"

class EventMessage;

/// Hears which messages can be shown.
class DynamicVisualsCachingServiceDelegate {
public:
    virtual ~DynamicVisualsCachingServiceDelegate() = default;
    virtual void onMessageHasBeenCached(EventMessage* message) = 0;
    virtual void onMessageFailedToCache(EventMessage* message) = 0;
    /// Nothing is left to download.
    virtual void onProcessingCompleted() = 0;
    /// Nothing is left for messages that pop up by themselves.
    virtual void onLoudMessagesProcessingCompleted() = 0;
};

/// Brings the templates and pictures of server messages to the device.
///
/// They lie below the folder of dynamic popups, at the paths that they have on the server. Each message is reported
/// once, perhaps before cache() returns.
class AbstractDynamicVisualsCachingService : public engine::Object {
public:
    virtual bool init() = 0;

    DynamicVisualsCachingServiceDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(DynamicVisualsCachingServiceDelegate* newDelegate) { delegate = newDelegate; }

    virtual void cache(EventMessage* message) = 0;
    /// Whether something of the message is being downloaded.
    virtual bool contain(const EventMessage* message) const = 0;
    virtual bool isQueueEmpty() const = 0;
    virtual bool hasLoudCachingMessages() const = 0;
    /// Whether the message's templates are there. When they aren't, its downloads end without a report.
    virtual bool validateCachedResourcesForMessage(EventMessage* message) = 0;

    /// Keeps the message's folder from being flushed.
    void markMessageResourcesUsed(const EventMessage* message);
    /// Removes the innermost folders that were not used for so long.
    void flushUnusedResources(long long seconds);

    /// Whether the file describes something that can be shown.
    static bool validateDynamicTemplate(const engine::String* path);
    /// Whether it doesn't name all of its files: it has a layout, or pictures for each repetition of a row.
    static bool needsBundle(const engine::String* path);
    /// The addresses of the pictures that it names; null when the file can't be read.
    static engine::Array* getImagesListForTemplateToDownload(const engine::String* path);

    PLAIN_VALUE(bool, OverwritingOldContentEnabled, false)

private:
    WeakInterface<DynamicVisualsCachingServiceDelegate> delegate;
};
