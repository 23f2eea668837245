// What the active player's service asks and tells the server, the trackers and the social network.

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/AppsFlyerTrackerCPP.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/ExecuteAfterPlayerUpdateService.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"

void ActivePlayerService::listenToDailyBonus() {
    // The result does not come back from this call but later, through onDailyBonusResultReceived.
    locator()->getRemoteEngineServices()->getDailyBonusService()->registerListener(
        DELEGATE(this, onDailyBonusResultReceived));
}

void ActivePlayerService::trackRank(engine::String* rank) {
    locator()->getAppsFlyerTracker()->trackPlayerRankUpdated(rank);
}

void ActivePlayerService::askForPlayer() {
    // No action is handed over to run after the update.
    locator()->getExecuteAfterPlayerUpdateService()->executeAfterPlayerUpdate(nullptr);
}

bool ActivePlayerService::mayPublish() {
    const auto* social = locator()->getSocialService();
    // A missing social service counts as no permission.
    return social && social->isAuthorizedForPublish();
}

void ActivePlayerService::handleSCNGraphActions(ZuvPlayer* player) {
    // The player is tested before his actions are read, and nothing is sent without a connected
    // account.
    if (!IS_GRAPH_POST_ACTIONS_ENABLED || !player || !player->getSCNActions() ||
        !SettingsManager::isUserConnectedToFacebook())
        return;
    locator()->getSocialService()->sendSCNGraphActions(player->getSCNActions());
    // The actions are cleared once handed over, so that a later call with the active player does
    // not send them again. The cleared object is the service's own player, whichever one was
    // passed in.
    if (activePlayer)
        activePlayer->setSCNActions(nullptr);
}
