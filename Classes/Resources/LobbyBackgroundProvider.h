#pragma once

#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

class EventMessage;
class MediaQueueItem;
enum class DataRequestResultCode;

/// Who waits for a picture, and the message that it belongs to.
struct LobbyBackgroundProviderUserData {
    StrongPointer<EventMessage> message;
    StrongPointer<AbstractVoidDelegate1<engine::Sprite*>> resultDelegate;
};

/// Brings the pictures that a server message has for the lobby's backgrounds.
class LobbyBackgroundProvider : public engine::Object {
public:
    using SpriteDelegate = AbstractVoidDelegate1<engine::Sprite*>;

    virtual bool init() { return true; }

    /// The delegate, which may be null, gets a sprite, an empty one for a broken picture, or null when there is none to
    /// be had. Does nothing without a path or a message.
    void createDynamicLobbyBackgroundSpriteForMessage(const engine::String* path, EventMessage* message,
                                                      SpriteDelegate* delegate);

private:
    void loadImage(EventMessage* message, engine::String* url, SpriteDelegate* delegate);
    void imageLoaded(MediaQueueItem* item, DataRequestResultCode code);
};
