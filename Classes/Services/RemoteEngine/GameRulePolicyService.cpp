/*
 * Hands out the service as an autoreleased object, so a caller who wants to keep it must hold it.
 */
#include "Classes/Services/RemoteEngine/GameRulePolicyService.h"

#include "Engine/Base/Unfinished.h"

GameRulePolicyService* GameRulePolicyService::create(GameRulePolicyServiceDelegate*) {
    return engine::autoreleased(new GameRulePolicyService);
}

bool GameRulePolicyService::isGamePackAvailable(const GameZone*) {
    UNFINISHED("looking up a game's resource pack");
    return false;
}
