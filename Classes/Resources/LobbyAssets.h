#pragma once

#include "Engine/Forward.h"

class EventMessage;
class MediaQueueItem;

/// The files that server messages dress the lobby with, by their addresses. They lie in the cache of pictures, each
/// with the visuals version of the message that it was downloaded for.
class LobbyAssets {
public:
    static engine::String* getLocalPath(const engine::String* url);
    /// Whether the file is there in just the message's version.
    static bool isUpToDate(const engine::String* url, const EventMessage* message);
    static void keepVersion(const engine::String* url, const EventMessage* message);
    /// A download that replaces the file.
    static MediaQueueItem* createDownload(engine::String* url);
};
