/*
 * Retains the atlases named by a tag list in init and releases them through the stored list in
 * uninitialize, so that list is what pairs the two steps.
 */
#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AtlasManager.h"
#include "Engine/Base/Array.h"

AbstractInterfaceProvider::AbstractInterfaceProvider() = default;
AbstractInterfaceProvider::~AbstractInterfaceProvider() = default;

bool AbstractInterfaceProvider::init(engine::Array* tags) {
    // Null tags are no failure: nothing is retained, and uninitialize then skips the release.
    if (tags) {
        atlasDescriptorTags = tags;
        locator()->getAtlasManager()->retainAtlases(tags);
    }
    return true;
}

void AbstractInterfaceProvider::uninitialize() {
    if (atlasDescriptorTags)
        locator()->getAtlasManager()->releaseAtlasesByTags(atlasDescriptorTags);
    // Forgetting the list keeps a second call from releasing again.
    atlasDescriptorTags = nullptr;
}

engine::Array* AbstractInterfaceProvider::getAtlasDescriptorTags() const {
    return atlasDescriptorTags;
}

void AbstractInterfaceProvider::setAtlasDescriptorTags(engine::Array* tags) {
    atlasDescriptorTags = tags;
}
