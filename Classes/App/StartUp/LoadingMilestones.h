#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"

class AppLoaderMilestone;
enum class BootstrapStartedSubstate;

/// Shows how far the start is, in percent.
class ApplicationBootstrapperDelegate {
public:
    virtual ~ApplicationBootstrapperDelegate() = default;
    virtual void setLoadingProgress(float progress, float seconds) = 0;
};

/// Moves the splash screen's bar: each milestone that the start reaches adds its share, at its own pace.
class LoadingMilestones : public engine::Object {
public:
    ApplicationBootstrapperDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(ApplicationBootstrapperDelegate* newDelegate) { delegate = newDelegate; }

    void restart();
    /// A step without a milestone of its own leaves the bar as it is.
    void reach(BootstrapStartedSubstate step);

    /// For a general configuration that has none.
    engine::Array* getDefaultMilestones();

private:
    engine::Array* getMilestones();
    void advance(BootstrapStartedSubstate step);
    void onStepExpired(float);

    BootstrapStartedSubstate currentStep{};
    int progress = 0;
    StrongPointer<AppLoaderMilestone> current;
    StrongPointer<engine::Array> defaultMilestones;
    WeakInterface<ApplicationBootstrapperDelegate> delegate;
};
