/*
 * create() returns null, so callers must manage without a panel.
 */
#include "Classes/GUI/Layers/ControlSystems/DebugPanel/DebugPanelLayer.h"

#include "Engine/Base/Unfinished.h"

DebugPanelLayer* DebugPanelLayer::create() {
    UNFINISHED("the developers' panel");
    return nullptr;
}
