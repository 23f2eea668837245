#include "Classes/App/DefaultConstants.h"

#include "Classes/App/ApplicationBootstrapper.h"
#include "Classes/Model/GeneralConfiguration.h"

bool DefaultConstants::isAutoSpinWinLabelAnimationEnabled() {
    auto* configuration = ApplicationBootstrapper::findGeneralConfiguration();
    return configuration && configuration->getAutoSpinWinLabelAnimationEnabled();
}
