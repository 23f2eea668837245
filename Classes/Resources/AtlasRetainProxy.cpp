/*
 * Stands between one owner and the AtlasManager, and passes on just the first retain of each tag.
 * Later retains and the releases change only its own counts; the destructor hands back one release
 * per tag, which balances that single retain. Entries are never removed from the map, so a tag at
 * count 0 still holds its sheets.
 */
#include "Classes/Resources/AtlasRetainProxy.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/String.h"

AtlasRetainProxy* AtlasRetainProxy::create() {
    auto* proxy = new AtlasRetainProxy;
    return engine::created(proxy, proxy->init());
}

AtlasRetainProxy::~AtlasRetainProxy() {
    auto* manager = LazyService<AtlasManager>::existing();  // null when the program is closing
    if (!manager)
        return;
    for (const auto& [tag, count] : retains)
        manager->releaseAtlasesByTag(engine::String::create(tag));
    manager->logLoadedAtlases();
}

void AtlasRetainProxy::retainAtlases(const engine::String* tag) {
    if (!tag || tag->isEmpty())
        return;
    // Three calls with "lobby" give count 3 and one call to the manager. After releases down to 0,
    // another retain finds the entry and doesn't reach the manager.
    const auto [retained, first] = retains.try_emplace(tag->getText(), 0);
    ++retained->second;
    if (!first)
        return;
    auto* manager = locator()->getAtlasManager();
    manager->retainAtlases(tag);
    manager->logLoadedAtlases();
}

void AtlasRetainProxy::retainAtlases(const engine::Array* tags) {
    if (tags)
        for (const auto* tag : tags->all<engine::String>())
            retainAtlases(tag);
}

void AtlasRetainProxy::releaseAtlasesByTag(const engine::String* tag) {
    if (!tag || tag->isEmpty())
        return;
    const auto retained = retains.find(tag->getText());
    if (retained == retains.end())
        return REPORT_ASSERTION("Attempting to release atlas which was not retained.");
    // Zero is allowed and keeps the entry; the destructor needs it to release the tag.
    if (--retained->second < 0)
        REPORT_ASSERTION("newNum may not reach negative value");
}

void AtlasRetainProxy::releaseAtlasesByTags(const engine::Array* tags) {
    if (tags)
        for (const auto* tag : tags->all<engine::String>())
            releaseAtlasesByTag(tag);
}

bool AtlasRetainProxy::hasRetainedAtlas(const engine::String* tag) const {
    return tag && retains.contains(tag->getText());
}
