/*
 * Joins the configurable popup with the controller handling of ControllableGUI, so that one popup
 * class can serve different behaviours. The source of the layout and the controller are given
 * together at init().
 */
#pragma once

#include "Classes/GUI/Base/ControllableGUI.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"

/// A configurable popup whose behaviour is a controller of its own.
class GUIControllablePopupLayer : public ControllableGUI<GUIConfigurablePopupLayer> {
public:
    CREATE_WITH_INIT_ARGUMENTS(GUIControllablePopupLayer)
    virtual bool init(engine::Array* sectionPath, engine::Point anchorPoint, GUIControllerProtocol* controller);
    // Leaves the anchor point to the base's default.
    virtual bool init(engine::Array* sectionPath, GUIControllerProtocol* controller);
    virtual bool init(QuellarGameConfiguration* gameConfiguration, engine::Point anchorPoint,
                      GUIControllerProtocol* controller);
    virtual bool init(QuellarGameConfiguration* gameConfiguration, GUIControllerProtocol* controller);

    // Dismisses at once, without asking the controller as closeClicked() does.
    void performDismiss() override { dismissSelf(); }
    void closeClicked(engine::Object* sender) override;
    void popupPresentationFinished() override;
    void willBeRemovedFropPopupQueue() override;
};
