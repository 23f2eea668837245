/*
 * Hands a part's delayed calls on to its scene.
 */
#include "Classes/Play/SlotMachine/GamePart.h"

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

void GamePart::callLater(double seconds, std::function<void()> act) {
    scene->callLater(seconds, std::move(act));
}
