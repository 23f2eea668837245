/*
 * Builds a game mask from the configuration section that its subclass names and writes the running
 * mission's figures into it.
 */
#include "Classes/Features/BoosterMultiplier/BoosterGameMaskLayers.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierUtils.h"

using engine::String;

BoosterGameMaskLayer::BoosterGameMaskLayer(const char* section, BoosterMultiplier::Model::MissionType missionType)
    : PendingMessagesLocker(true, true), PopupsLocker(true, true), section(section), missionType(missionType) {}

bool BoosterGameMaskLayer::init() {
    // For "ExtraWins" the path is BoosterMultiplier, ExtraWins, Popups, GameMask.
    return init(engine::Array::create({String::create("BoosterMultiplier"), String::create(section),
                                       String::create("Popups"), String::create("GameMask")}));
}

void BoosterGameMaskLayer::addInterface() {
    BaseFeaturedGameMaskLayer::addInterface();
    // The controller gives a mission only while its state is Running, so one that is merely
    // offered, or waits for its summary, fills in nothing.
    if (auto* mission = locator()->getControllers()->getBoosterMultiplierController()->isMissionActive(missionType))
        BoosterMultiplier::Utils::replaceMarkers(getRootNode(), mission);
}
