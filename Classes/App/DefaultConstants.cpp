#include "Classes/App/DefaultConstants.h"

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"

bool DefaultConstants::isAutoSpinWinLabelAnimationEnabled() {
    auto* configuration = ApplicationBootstrapper::findGeneralConfiguration();
    return configuration && configuration->getAutoSpinWinLabelAnimationEnabled();
}
