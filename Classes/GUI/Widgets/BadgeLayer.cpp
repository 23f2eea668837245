/*
 * Builds a small layer from the layout its configuration names and lays it over a host node.
 */
#include "Classes/GUI/Widgets/BadgeLayer.h"

#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"

engine::Array* BadgeLayer::getAtlasDescriptorTags() const {
    return getConfiguration()->findArray("AtlasDescriptorTags");
}

engine::String* BadgeLayer::getInterfaceFileName() const {
    return getConfiguration()->findString("InterfaceFileName");
}

void BadgeLayer::createGUI() {
    if (auto* provider = InterfaceProviderFactory::create(getInterfaceFileName()))
        provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
}

void BadgeLayer::putInside(engine::Node* node) {
    if (!node)
        return;
    // With the anchor in the corner the badge covers the node from its origin.
    setAnchorPoint(0, 0);
    setSizeScaled(node->getContentSize());
    node->addChild(this);
}
