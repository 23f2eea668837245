#pragma once

#include "Classes/GUI/NodeControllers/FloatingDuplicateController.h"
#include "Classes/Utils/Nodes/NodeUtils.h"

/// A floating duplicate that a controller of the bars' elements fills, as it fills the original.
template <class Controller>
class FloatingDuplicate : public FloatingDuplicateController {
public:
    CREATE_WITH_INIT_ARGUMENTS(FloatingDuplicate)
    using FloatingDuplicateController::init;
    bool init(const char* sectionName) override {
        if (!FloatingDuplicateController::init(sectionName))
            return false;
        NodeUtils::enableCascadeOpacityInTree(getNode(), true);
        return true;
    }

    /// Null when the layout lacks what it needs.
    Controller* getController() const { return controller; }

    void createGUI() override {
        FloatingDuplicateController::createGUI();
        controller = Controller::create(this, getConfiguration(), nullptr, nullptr);
        getNode()->setPayload(controller);  // which holds it
    }

private:
    WeakPointer<Controller> controller;
};
