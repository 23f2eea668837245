/*
 * Keeps the configuration that lazyConfiguration() picks on the first call, so an override must
 * have its inputs ready before anyone calls getConfiguration().
 */
#include "Classes/GUI/Base/GUIConfigurable.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"

GUIConfigurable::GUIConfigurable() = default;
GUIConfigurable::~GUIConfigurable() = default;

AppConfiguration* GUIConfigurable::getConfiguration() const {
    return lazyAssignmentFunc(configuration, this, &GUIConfigurable::lazyConfiguration);
}

AppConfiguration* GUIConfigurable::lazyConfiguration() const {
    return locator()->getGUIConfiguration();
}
