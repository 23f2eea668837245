#pragma once

#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"

/// Tells what to do when the device runs out of memory. All of it is in the layout.
class DeviceMemoryPromptPopupLayer : public FixedLayoutPopupLayer {
public:
    SIMPLE_CREATE(DeviceMemoryPromptPopupLayer)
    DeviceMemoryPromptPopupLayer() : FixedLayoutPopupLayer("DeviceMemoryPrompt.ccbi", nullptr) {}

    void createGUI() override;
    void closeButtonClicked(engine::Object* sender);
};
