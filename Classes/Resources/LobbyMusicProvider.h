#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Selector.h"
#include "Engine/Forward.h"

class EventMessage;
class MediaQueueItem;
enum class DataRequestResultCode;

/// Brings the sound that a server message has for the lobby.
class LobbyMusicProvider : public engine::Object {
public:
    /// Gets the sound's file, or null when it can't be had.
    using ResultSelector = engine::Selector<engine::String*>;

    virtual bool init() { return true; }

    /// Does nothing for a message without a sound. The latest target gets the next answer, whoever asked for it.
    virtual void createDynamicLobbyMusicForMessage(EventMessage* message, engine::Object* newTarget,
                                                   ResultSelector newSelector);
    /// Held weakly.
    virtual engine::Object* getTarget() const { return target; }
    virtual void setTarget(engine::Object* newTarget) { target = newTarget; }

private:
    void callTargetWithResult(engine::String* path);
    void loadMusic(EventMessage* message, engine::String* url);
    void musicLoaded(MediaQueueItem* item, DataRequestResultCode code);

    WeakPointer<engine::Object> target;
    ResultSelector selector;
};
