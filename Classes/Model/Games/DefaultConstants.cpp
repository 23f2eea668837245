/*
 * Asks the general configuration anew on each call, so a late arrival counts from then on.
 */
#include "Classes/Model/Games/DefaultConstants.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"

bool DefaultConstants::isAutoSpinWinLabelAnimationEnabled() {
    auto* configuration = IocContainer::findGeneralConfiguration();
    return configuration && configuration->getAutoSpinWinLabelAnimationEnabled();
}
