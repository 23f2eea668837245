#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"

#include "Engine/Base/Unfinished.h"

namespace BoosterMultiplier::Logic {

bool Controller::init() {
    popupsLock = MultiLock::create(DELEGATE(this, onLockDied));
    return true;
}

Model::Mission* Controller::getFirstMission() const {
    UNFINISHED("booster missions");
    return nullptr;
}

void Controller::onLockDied() {
    UNFINISHED("the booster missions that waited for the lock");
}

}  // namespace BoosterMultiplier::Logic
