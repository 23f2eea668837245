#pragma once

#include "Classes/GUI/Base/GUIControllable.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"
#include "Engine/Nodes/Node.h"

/// The base of controllers that give a controllable layer or popup its behaviour. It belongs to one of them.
class BaseGUIController : public engine::Object, public GUIControllerProtocol, public IsRunningProtocol {
public:
    virtual bool init() { return true; }

    void bindToControllable(GUIControllable* newControllable) override;
    bool isRunning() const override;
    /// That of the controllable; null before there is one.
    engine::Node* getRootNode() const;
    virtual engine::Node* lazyRootNode() const;
    void dismissControllable();

protected:
    BaseConfiguration* getGUIConfiguration() const;

private:
    WeakInterface<GUIControllable> controllable;
    LazyWrapper<WeakPointer<engine::Node>> rootNode;
};

/// Reads what the controllable was built from as a `Configuration`: null before there is a controllable.
template <class Configuration>
class ConfiguredGUIController : public BaseGUIController {
public:
    Configuration* getConfiguration() const {
        return lazyAssignmentFunc(configuration, this, &ConfiguredGUIController::lazyConfiguration);
    }
    virtual Configuration* lazyConfiguration() const {
        auto* source = getGUIConfiguration();
        return source ? Configuration::create(source) : nullptr;
    }

private:
    LazyWrapper<StrongPointer<Configuration>> configuration;
};

using BaseGUIController_AppConfigured = ConfiguredGUIController<AppConfiguration>;
using BaseGUIController_GameConfigured = ConfiguredGUIController<QuellarGameConfiguration>;
