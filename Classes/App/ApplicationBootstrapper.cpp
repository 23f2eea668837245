#include "Classes/App/ApplicationBootstrapper.h"

#include "Classes/App/LazyService.h"
#include "Classes/Model/GeneralConfiguration.h"

GeneralConfiguration* ApplicationBootstrapper::findGeneralConfiguration() {
    auto* bootstrapper = LazyService<ApplicationBootstrapper>::existing();
    return bootstrapper ? bootstrapper->getGeneralConfiguration() : nullptr;
}

GeneralConfiguration* ApplicationBootstrapper::getGeneralConfiguration() const {
    return generalConfiguration;
}

void ApplicationBootstrapper::setGeneralConfiguration(GeneralConfiguration* configuration) {
    generalConfiguration = configuration;
}
