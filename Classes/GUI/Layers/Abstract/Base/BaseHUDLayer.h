#pragma once

#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"
#include "Classes/GUI/Layers/Abstract/Base/GUIConfigurable.h"
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/HUDController.h"

/// The base of bars that build their elements themselves, from the GUI configuration.
class BaseHUDLayer : public BaseLayer, public HUDFillerProtocol, public GUIConfigurable {
public:
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
};
