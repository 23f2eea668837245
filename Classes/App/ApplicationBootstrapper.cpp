#include "Classes/App/ApplicationBootstrapper.h"

#include "Classes/App/LazyService.h"
#include "Classes/Model/GeneralConfiguration.h"
#include "Engine/Base/Unfinished.h"

GeneralConfiguration* ApplicationBootstrapper::findGeneralConfiguration() {
    auto* bootstrapper = LazyService<ApplicationBootstrapper>::existing();
    return bootstrapper ? bootstrapper->getGeneralConfiguration() : nullptr;
}

GeneralConfiguration* ApplicationBootstrapper::currentGeneralConfiguration() {
    auto* configuration = findGeneralConfiguration();
    return configuration ? configuration : GeneralConfiguration::createStub();
}

GeneralConfiguration* ApplicationBootstrapper::getGeneralConfiguration() const {
    return generalConfiguration;
}

void ApplicationBootstrapper::setGeneralConfiguration(GeneralConfiguration* configuration) {
    generalConfiguration = configuration;
}

void ApplicationBootstrapper::reloginToFacebook(bool) {
    UNFINISHED("the new login");
}
