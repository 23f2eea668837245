#pragma once

#include <string>

#include "Classes/Server/Transport/MediaQueue.h"

class EventMessage;

/// Downloads another look of the splash scene when the server's messages ask for it. The splash scene takes it from the
/// next launch on.
class LoaderProvider : public engine::Object {
public:
    static LoaderProvider* create() { return engine::autoreleased(new LoaderProvider); }

    /// For a message with an app loader: "Default" brings back the built-in look. A pack that is there already stays.
    void createDynamicAppLoaderForMessage(EventMessage* message);
    void removeDynamicAppLoaderResources();

private:
    void loadResourcePack(EventMessage* message, engine::String* url);
    static engine::String* filePathPathForMassage(const EventMessage* message);
    void loaderLoaded(MediaQueueItem* item, DataRequestResultCode code);
    void report(const std::string& text);

    std::string awaitedLoader;  // the saved name of the pack that is on its way
};
