#pragma once

#include "Engine/Base/Object.h"

class EventMessage;

/// Says what may be shown of the server's messages. As it stands: everything.
class DynamicPopupsVisualPolicy : public engine::Object {
public:
    virtual bool init() { return true; }

    /// Whether the player waits until the pictures of loud messages are there.
    virtual bool shouldBlockUIForLoudMessagedCachingCompletion() { return true; }
    virtual bool shouldShowNextPendingMessage(EventMessage*) { return true; }
    /// Whether the message isn't even taken.
    virtual bool shouldMessageBeIgnored(EventMessage*) { return false; }
    /// Whether the message counts as one that can be shown, now or later.
    virtual bool shouldMessageBeShown(EventMessage*) { return true; }

    /// Makes it the policy of the messages' queue.
    void subscribe();
    /// The queue has none then, whichever it was.
    void unsubscribe();
};

/// For the time in a game: messages come only between two rounds.
class DynamicPopupsGameplayVisualPolicy : public DynamicPopupsVisualPolicy {
public:
    enum class ProcessType {
        Normal,
        /// The next round follows by itself: only messages that may interrupt that.
        AutoPlay,
    };

    void enablePendingMessages(ProcessType newType);
    void disablePendingMessages() { enabled = false; }
    bool isActivatedByAutoPlayMode() const { return enabled && type == ProcessType::AutoPlay; }

    bool shouldBlockUIForLoudMessagedCachingCompletion() override { return false; }
    bool shouldShowNextPendingMessage(EventMessage* message) override {
        return enabled && shouldMessageBeShown(message);
    }
    /// One sale for players without coins at a time.
    bool shouldMessageBeIgnored(EventMessage* message) override;
    bool shouldMessageBeShown(EventMessage* message) override;

private:
    bool enabled = false;
    ProcessType type = ProcessType::Normal;
};
