#include "Classes/Services/Resources/AtlasManager.h"

#include "Engine/Base/Unfinished.h"

AtlasManager* AtlasManager::create() {
    auto* manager = new AtlasManager;
    return engine::created(manager, manager->init());
}

void AtlasManager::retainAtlases(const engine::String*) {
    UNFINISHED("loading the sheets of a tag");
}

void AtlasManager::releaseAtlasesByTag(const engine::String*) {
    UNFINISHED("dropping the sheets of a tag");
}

void AtlasManager::logLoadedAtlases() {
    UNFINISHED("the list of loaded sheets");
}

void AtlasManager::retainAtlases(const engine::Array* tags) {
    for (auto* tag : *tags)
        retainAtlases(engine::cast<engine::String>(tag));
}

void AtlasManager::releaseAtlasesByTags(const engine::Array* tags) {
    for (auto* tag : *tags)
        releaseAtlasesByTag(engine::cast<engine::String>(tag));
}

void AtlasManager::drainAutoreleasePool() {}
