/*
 * Lays out a badge from an interface file named in the configuration and keeps its label in step
 * with a number. The number may be set at any time: before the GUI exists it is only stored, and
 * createGUI ends by showing it. Numbers of 0 and below hide both the content and the label.
 */
#include "Classes/GUI/Layers/Utilities/NumericBadgeCircleLayer.h"

#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"

NumericBadgeCircleLayer* NumericBadgeCircleLayer::createInside(engine::Node* node) {
    auto* badge = create();
    // Without a node the badge is returned unattached, and the caller has to place it.
    if (!badge || !node)
        return badge;
    // With the anchor at the corner and the node's size, the badge covers the node.
    badge->setAnchorPoint(0, 0);
    badge->setSizeScaled(node->getContentSize());
    node->addChild(badge);
    return badge;
}

void NumericBadgeCircleLayer::setDisplayedNumber(int number) {
    if (number == displayedNumber)
        return;
    displayedNumber = number;
    if (isGUICreated())
        updateDisplayedValue();
}

void NumericBadgeCircleLayer::updateDisplayedValue() {
    const bool shown = displayedNumber > 0;
    if (getContentNode())
        getContentNode()->setVisible(shown);
    // Content and label are tested apart, since a layout may lack either.
    if (!getCounterLabel())
        return;
    getCounterLabel()->setVisible(shown);
    if (shown)
        getCounterLabel()->setString(std::to_string(displayedNumber));
}

AppConfiguration* NumericBadgeCircleLayer::lazyConfiguration() const {
    auto* whole = GUIConfigurable::lazyConfiguration();
    auto* section = whole->getSubConfiguration("NumericBadgeCircle");
    // Without a section of its own the badge gets a configuration made with an empty array, so
    // that the lookups below still have an object to ask.
    return section ? section : AppConfiguration::create(whole, engine::Array::create());
}

engine::String* NumericBadgeCircleLayer::getInterfaceFileName() const {
    return getConfiguration()->findString("InterfaceFileName");
}

engine::Array* NumericBadgeCircleLayer::getAtlasDescriptorTags() const {
    return getConfiguration()->findArray("AtlasDescriptorTags");
}

void NumericBadgeCircleLayer::createGUI() {
    // An interface file that gives no provider leaves the badge empty, without an error.
    if (auto* provider = InterfaceProviderFactory::create(getInterfaceFileName()))
        provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    updateDisplayedValue();
}
