#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/HUDController.h"

/// The base of bars that build their elements themselves, from the GUI configuration.
class BaseHUDLayer : public BaseLayer, public HUDFillerProtocol, public GUIConfigurable {
public:
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
};
