#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"

#include "Engine/Base/Unfinished.h"

namespace BoosterMultiplier::Logic {

bool Controller::init() {
    popupsLock = MultiLock::create(DELEGATE(this, onLockDied));
    return true;
}

void Controller::showPopupsIfAvailable(PopupType) {
    UNFINISHED("the popups of booster missions");
}

bool Controller::hasPendingPopups(PopupType) const {
    UNFINISHED("the popups of booster missions");
    return false;
}

Model::Mission* Controller::getFirstMission() const {
    UNFINISHED("booster missions");
    return nullptr;
}

MissionEntity* Controller::isMissionActive(Model::MissionType) const {
    UNFINISHED("booster missions");
    return nullptr;
}

void Controller::onLockDied() {
    UNFINISHED("the booster missions that waited for the lock");
}

}  // namespace BoosterMultiplier::Logic
