#include "Classes/Model/Rounds/QuellarGameEventManager.h"

QuellarGameEventManager* QuellarGameEventManager::sharedManager() {
    static auto* manager = new QuellarGameEventManager;
    return manager;
}
