/*
 * Lets a developer end the process on purpose, through entries that appear in the
 * DebugInfoController one after another. The global flag leads to onEnableChanged, which registers
 * the local flag; that one leads to setArmed, which makes the IntentionalCrash that owns the
 * command. Entries go with their owner, so releasing an object is how its entries are withdrawn.
 */
#include "Classes/DeveloperTools/IntentionalCrashMaker.h"

#include <cstdlib>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Engine/Base/Log.h"

void IntentionalCrash::crash() {
    engine::log("A developer asked for this test crash");
    std::abort();
}

StrongPointer<IntentionalCrashMaker>& IntentionalCrashMaker::instance() {
    static StrongPointer<IntentionalCrashMaker> maker;
    return maker;
}

IntentionalCrashMaker* IntentionalCrashMaker::getInstance() {
    // The controller is held weakly, so this also notices that the earlier one has gone and makes
    // a maker that registers with the present one.
    if (!instance() || !instance()->controller)  // it belongs to the controller that it registered with
        instance() = engine::autoreleased(new IntentionalCrashMaker);
    return instance();
}

IntentionalCrashMaker::IntentionalCrashMaker() : controller(locator()->getControllers()->getDebugInfoController()) {
    controller->registerGlobalFlagObserver("Enable IntentionalCrashMaker", this,
                                           &IntentionalCrashMaker::onEnableChanged);
}

IntentionalCrashMaker::~IntentionalCrashMaker() = default;

void IntentionalCrashMaker::onEnableChanged(bool enable) {
    if (enable == enabled)
        return;
    if (!enable) {
        // The assignment may release this very object, so no member may be touched after it.
        instance() = engine::autoreleased(new IntentionalCrashMaker);  // this one goes, with all that it registered
        return;
    }
    enabled = true;
    controller->registerLocalFlag(
        "Arm IntentionalCrashMaker", this, [this] { return isArmed(); }, [this](bool arm) { setArmed(arm); });
}

void IntentionalCrashMaker::setArmed(bool arm) {
    if (!enabled || arm == isArmed())
        return;
    // Disarming lets go of the command's owner, and the command leaves the registry with it; no
    // call to unregister is needed.
    armed = arm ? engine::autoreleased(new IntentionalCrash) : nullptr;
    if (arm)
        controller->registerDebugAction("Perform Test Crash", armed, &IntentionalCrash::crash);
}
