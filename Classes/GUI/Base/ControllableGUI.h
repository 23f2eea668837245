/*
 * Puts a controller beside a configurable layer or popup and passes the events of its life on to
 * it. On the way up (create, init, update, enter) the base goes first, so the controller finds the
 * base's nodes in place; on the way down (exit, delete) the controller goes first, while they
 * still exist. initWithController() stores the controller, and bindController() introduces the two
 * to each other before the controller's createGUI().
 */
#pragma once

#include "Classes/GUI/Base/GUIControllable.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// A configurable layer or popup, `Base`, whose behaviour is a controller of its own.
template <class Base>
class ControllableGUI : public Base, public GUIControllable {
public:
    BaseConfiguration* getGUIConfiguration() override {
        if (auto* game = this->getGameConfiguration())
            return game;
        return this->getConfiguration();
    }
    engine::Node* getGUIRootNode() override { return this->getRootNode(); }

    GUIManagementType getGUIManagementType() const override {
        // An empty Optional, or no controller, leaves the choice to the base.
        const auto type = controller ? controller->getControllableGUIManagementType() : Optional<GUIManagementType>();
        return type.hasValue() ? type.value() : Base::getGUIManagementType();
    }
    engine::String* getInterfaceFileName() const override {
        auto* name = Base::getInterfaceFileName();
        return name ? name : engine::String::create(".ccbi");
    }
    engine::String* getAdjustmentTimelineDescription() const override {
        auto* description = Base::getAdjustmentTimelineDescription();
        return description ? description : engine::String::create("");
    }

    void createGUI() override {
        Base::createGUI();
        // Needed here as well as in initWithController(): with GUIManagementType::FromInit the GUI
        // is built while Base::init() still runs, before the bind that follows it.
        bindController();
        if (controller)
            controller->createGUI();
    }
    void initGUI() override {
        Base::initGUI();
        if (controller)
            controller->initGUI();
    }
    void updateGUI() override {
        Base::updateGUI();
        if (controller)
            controller->updateGUI();
    }
    void deleteGUI() override {
        if (controller)
            controller->deleteGUI();
        Base::deleteGUI();
    }

    void onEnter() override {
        Base::onEnter();
        if (controller)
            controller->onControllableEntered();
    }
    void onExit() override {
        if (controller)
            controller->onControllableWillExit();
        Base::onExit();
    }
    bool keyBackClicked() override {
        // A true from the controller ends the matter; the base isn't asked then.
        return (controller && controller->onControllableKeyBackClicked()) || Base::keyBackClicked();
    }

protected:
    /// The arguments are those of the base's init().
    template <class... Arguments>
    bool initWithController(GUIControllerProtocol* newController, Arguments... arguments) {
        if (!newController)
            REPORT_ASSERTION("controller may not be NULL");
        // Has to be stored before Base::init(), which may already ask for the management type or
        // build the GUI.
        controller = newController;
        if (!Base::init(arguments...))
            return false;
        bindController();
        return true;
    }
    GUIControllerProtocol* getController() const { return controller.getInterface(); }

private:
    /// Once, and before it builds its part of the GUI.
    void bindController() {
        if (bound || !controller)
            return;
        // Set before the call, so that a createGUI() started from within bindToControllable()
        // doesn't bind a second time.
        bound = true;
        controller->bindToControllable(this);
    }

    StrongInterface<GUIControllerProtocol> controller;
    bool bound = false;
};
