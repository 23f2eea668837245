#pragma once

#include "Classes/Utils/Objects/WaitingCaller.h"
#include "Engine/Forward.h"

class EventMessage;
class MediaQueueItem;
enum class DataRequestResultCode;

/// Who waits for a sound, and the message that it belongs to.
struct LobbyMusicProviderUserData {
    StrongPointer<EventMessage> message;
    WaitingCaller<engine::String*> caller;
};

/// Brings the sound that a server message has for the lobby.
class LobbyMusicProvider : public engine::Object {
public:
    /// Gets the sound's file, or null when it can't be had.
    using ResultSelector = engine::Selector<engine::String*>;

    virtual bool init() { return true; }

    /// Does nothing for a message without a sound.
    virtual void createDynamicLobbyMusicForMessage(EventMessage* message, engine::Object* target,
                                                   ResultSelector selector);

private:
    void loadMusic(engine::String* url, const LobbyMusicProviderUserData& request);
    void musicLoaded(MediaQueueItem* item, DataRequestResultCode code);
};
