/*
 * Gives entities their basic copying, comparison and picture addresses, with null as a valid input
 * to the free functions.
 */
#include "Classes/Model/GameEntity.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"

engine::Object* GameEntity::copyWithZone() const {
    auto* copy = engine::autoreleased(new GameEntity(persistent));
    copy->setDirty(dirty);
    return copy;
}

engine::String* GameEntity::calculateFullIconUrl(const engine::String* path, bool forDynamicPopups) {
    const auto* configuration = IocContainer::findGeneralConfiguration();
    // Before the general configuration has arrived there is no folder to build on, so the answer
    // is null too.
    if (!path || !configuration)
        return nullptr;
    const auto* folder =
        forDynamicPopups ? configuration->getDynamicPopupsAssetsUrl() : configuration->getMediaAssetsUrl();
    return engine::String::create(folder->getText() + path->getText());
}

engine::Array* copiedDeeply(const engine::Array* array) {
    if (!array)
        return nullptr;
    auto* copies = engine::Array::create();
    for (const engine::Object* element : *array) {
        const auto* list = engine::cast<const engine::Array>(element);
        // Nested arrays are copied level by level; any other element decides through its own
        // copyWithZone() how deep its copy goes.
        copies->addObject(list ? copiedDeeply(list) : element->copyWithZone());
    }
    return copies;
}

bool areEqual(const engine::Object* one, const engine::Object* two) {
    // The null test on the left side must come before the virtual call.
    return one == two || (one && one->isEqual(two));
}
