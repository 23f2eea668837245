/*
 * Reads a mega win popup's settings from the game's configuration, and falls back to defaults when
 * none is set.
 */
#include "Classes/GUI/PopupLayers/Abstract/BaseMegaWinPopupLayer.h"

#include "Classes/Utils/QuellarGameConfiguration.h"

using engine::Array;

BaseMegaWinPopupLayer::BaseMegaWinPopupLayer() = default;
BaseMegaWinPopupLayer::~BaseMegaWinPopupLayer() = default;

QuellarGameConfiguration* BaseMegaWinPopupLayer::getConfiguration() const {
    return configuration;
}

void BaseMegaWinPopupLayer::setConfiguration(QuellarGameConfiguration* game) {
    configuration = game;
}

Array* BaseMegaWinPopupLayer::getAtlasDescriptorTags() const {
    auto* none = Array::create();
    // Without a configuration the tags are an empty array, not null.
    auto* tags =
        configuration ? configuration->getJoinedArray(none, "Game", "Popup", "MegaWin", "AtlasDescriptorTags") : none;
    return debug_logTags(tags, "getAtlasDescriptorTags", __FILE__);
}

bool BaseMegaWinPopupLayer::isFadeOutOnTouchEnabled() const {
    return lazyAssignmentFunc(fadeOutOnTouchEnabled, this, &BaseMegaWinPopupLayer::lazyIsFadeOutOnTouchEnabled);
}

// Touch fades the popup out unless a configuration is set and its lookup answers false; true is
// passed as the default.
bool BaseMegaWinPopupLayer::lazyIsFadeOutOnTouchEnabled() const {
    return !configuration || configuration->getBool(true, "Game", "Popup", "MegaWin", "FadeOutOnTouchEnabled");
}
