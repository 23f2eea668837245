#pragma once

#include "Classes/Utils/Objects/BaseLockKeeper.h"

namespace BoosterMultiplier::Logic {

/// Holds back the popups of booster missions.
class PopupsLocker : public BaseLockKeeper {
public:
    PopupsLocker(bool acquireNow, bool notifyOnRelease);
};

}  // namespace BoosterMultiplier::Logic
