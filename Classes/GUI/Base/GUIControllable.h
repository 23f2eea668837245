#pragma once

#include "Classes/GUI/Base/GUIProtocol.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Forward.h"

class BaseConfiguration;

/// What a layer or popup offers to the controller that gives it its behaviour.
class GUIControllable {
public:
    virtual ~GUIControllable() = default;
    /// What it was built from: a game's configuration or a section of the GUI configuration.
    virtual BaseConfiguration* getGUIConfiguration() = 0;
    virtual engine::Node* getGUIRootNode() = 0;
    virtual void performDismiss() = 0;
};

/// The behaviour of a controllable layer or popup.
class GUIControllerProtocol : public GUIProtocol {
public:
    void createGUI() override {}
    void updateGUI() override {}
    void deleteGUI() override {}

    virtual void bindToControllable(GUIControllable*) {}
    /// Nothing leaves the choice to the controllable.
    virtual Optional<GUIManagementType> getControllableGUIManagementType() const { return {}; }
    virtual void onControllableEntered() {}
    virtual void onControllableWillExit() {}
    /// True: the controller has dealt with the press.
    virtual bool onControllableCloseClicked() { return false; }
    virtual bool onControllableKeyBackClicked() { return false; }
    virtual void onControllablePopupPresentationFinished() {}
    virtual void onControllableWillBeRemovedFromPopupQueue() {}
};
