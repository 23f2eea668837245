/*
 * Binds a BaseLockKeeper to the multi-lock of the BoosterMultiplierController, which must
 * therefore be reachable through the locator when a PopupsLocker is constructed.
 */
#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"

namespace BoosterMultiplier::Logic {

PopupsLocker::PopupsLocker(bool acquireNow, bool notifyOnRelease)
    : BaseLockKeeper(locator()->getControllers()->getBoosterMultiplierController()->getMultiLock(), acquireNow,
                     notifyOnRelease) {}

}  // namespace BoosterMultiplier::Logic
