#include "Classes/Play/SlotMachine/GamePart.h"

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Scheduler/Scheduler.h"

namespace {

struct Later : engine::Object {
    explicit Later(std::function<void()> act) : act(std::move(act)) {}
    void run(engine::Object*) { act(); }

    std::function<void()> act;
};

}  // namespace

void GamePart::callLater(double seconds, std::function<void()> act) {
    auto* later = engine::autoreleased(new Later(std::move(act)));
    scene->getScheduler()->scheduleCall(engine::CallWithObject::create(later, &Later::run, nullptr), scene, seconds,
                                        !scene->isRunning());
}
