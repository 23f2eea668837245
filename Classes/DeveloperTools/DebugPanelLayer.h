#pragma once

#include "Classes/GUI/Base/BaseLayer.h"

/// The developers' panel: switches, values, commands and cheats.
class DebugPanelLayer : public BaseLayer {
public:
    static DebugPanelLayer* create();
};
