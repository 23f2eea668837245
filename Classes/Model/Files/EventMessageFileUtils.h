#pragma once

#include "Engine/Forward.h"

class EventMessage;

/// Lets names in the layouts of a message find the files that came with it.
class EventMessageFileUtils {
public:
    /// Null for a message without a popup.
    static engine::String* getResourcesSearchPath(const EventMessage* message);
    /// Each call needs one that removes the path again.
    static void addResourcesSearchPath(const EventMessage* message);
    static void removeResourcesSearchPath(const EventMessage* message);
};
