/*
 * Makes one shared manager on first use and hands it to every caller.
 */
#include "Classes/GUI/SceneLayers/Game/QuellarGameEventManager.h"

QuellarGameEventManager* QuellarGameEventManager::sharedManager() {
    static auto* manager = new QuellarGameEventManager;
    return manager;
}
