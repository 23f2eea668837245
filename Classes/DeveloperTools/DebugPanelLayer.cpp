/*
 * Holds the definition of the panel layer's static factory function.
 */
#include "Classes/DeveloperTools/DebugPanelLayer.h"

#include "Engine/Base/Unfinished.h"

DebugPanelLayer* DebugPanelLayer::create() {
    UNFINISHED("the developers' panel");
    return nullptr;
}
