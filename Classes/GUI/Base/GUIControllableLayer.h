#pragma once

#include "Classes/GUI/Base/ControllableGUI.h"
#include "Classes/GUI/Base/GUIConfigurableLayer.h"

/// A configurable layer whose behaviour is a controller of its own.
class GUIControllableLayer : public ControllableGUI<GUIConfigurableLayer> {
public:
    CREATE_WITH_INIT_ARGUMENTS(GUIControllableLayer)
    virtual bool init(engine::Array* sectionPath, GUIControllerProtocol* controller) {
        return initWithController(controller, sectionPath);
    }
    virtual bool init(QuellarGameConfiguration* gameConfiguration, GUIControllerProtocol* controller) {
        return initWithController(controller, gameConfiguration);
    }

    /// Layers are taken away by who put them there.
    void performDismiss() override { REPORT_ASSERTION("performDismiss may not be called on GUIControllableLayer"); }
};
