#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Array.h"

class OnDemandManagerListener {
public:
    virtual ~OnDemandManagerListener() = default;
    virtual void onOnDemandCompleted(engine::Array* tags, bool success) = 0;
};

/// Gets the files that the app doesn't bring along from the phone's service for them, which knows them by tags.
class OnDemandManager : public engine::Object {
public:
    SIMPLE_CREATE(OnDemandManager)
    virtual bool init();
    ~OnDemandManager() override;

    /// One request at a time; then the listeners are told, and the files are found under their names.
    void loadOnDemand(engine::Array* tags);
    /// The phone may drop these files.
    void endOnDemand(engine::Array* tags);
    bool isLoaded(const engine::String* tag) const { return getLoadedTags()->containsObject(tag); }
    bool getIsLoading() const { return getTags() != nullptr; }

    void addListener(OnDemandManagerListener* listener) { listeners.add(listener); }
    void removeListener(OnDemandManagerListener* listener) { listeners.remove(listener); }

    /// Those on their way; null when there is no request.
    PLAIN_OBJECT(engine::Array, Tags)
    PLAIN_OBJECT(engine::Array, LoadedTags)

private:
    void didLoadWithResult(engine::Object* result);

    InterfacedWeakPool<OnDemandManagerListener> listeners;
};
