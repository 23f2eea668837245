/*
 * Gives the rest of the program its developer tools through a few factory functions. The debug
 * panel is created on request, the cheats builder depends on a setting in the configuration, and
 * the debug start depends on build switches; for these two, null can mean that the tool is not
 * wanted.
 */
#include "Classes/DeveloperTools/DeveloperTools.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/Unreleased/ApplicationBootstrapperDebug.h"
#include "Classes/DeveloperTools/Unreleased/CheatsBuilderGameSceneLayer.h"
#include "Classes/DeveloperTools/Unreleased/DebugPanelLayer.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"

bool DeveloperTools::areIncluded() {
    return true;
}

BaseLayer* DeveloperTools::createDebugPanel() {
    return DebugPanelLayer::create();
}

BaseSceneLayer* DeveloperTools::createCheatsBuilder(GameController* controller) {
    const auto* isEnabled = locator()->getAppConfiguration()->findString("Debug", "Info", "EnableCheatsBuilder");
    // A missing setting counts as switched off.
    if (!isEnabled || !isEnabled->boolValue())
        return nullptr;
    auto* layer = new CheatsBuilderGameSceneLayer;
    return engine::created(layer, layer->init(controller));
}

ApplicationBootstrapper* DeveloperTools::createStart() {
    // Of several switches the last one counts.
    if (DEBUG_DYNAMIC_BANNERS)
        return new ApplicationBootstrapperDebugDynamicBanners;
    if (DEBUG_DYNAMIC_POPUS)
        return new ApplicationBootstrapperDebugDynamicPopups;
    if (DEBUG_BONUS_GAMES)
        return new ApplicationBootstrapperDebugBonusGames;
    if (DEBUG_JSON_MAKE)
        return new ApplicationBootstrapperDebugJson;
    // Without a switch there is no debug start, and the caller has to expect null.
    return nullptr;
}
