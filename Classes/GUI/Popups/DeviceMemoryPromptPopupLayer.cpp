/*
 * Either of the layout's two buttons plays the click sound and dismisses the popup; they are wired
 * after the base has built the layout.
 */
#include "Classes/GUI/Popups/DeviceMemoryPromptPopupLayer.h"

void DeviceMemoryPromptPopupLayer::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    // Both buttons hang under the node tagged 1.
    for (const int button : {1, 2})
        connect(engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(getContentLayer(), 1, button, -1)),
                &DeviceMemoryPromptPopupLayer::closeButtonClicked);
}

void DeviceMemoryPromptPopupLayer::closeButtonClicked(engine::Object*) {
    playClick();
    dismissSelf();
}
