/*
 * Asks the server whether the player's e-mail address is verified and, if so, grants access to the
 * premium games. Callers are kept by kind of access until an answer of that kind arrives through
 * onPremiumGameStatusUpdated(), which the service calls itself for e-mail and others may call
 * directly. The games are opened before the callers hear of it, so they already find the new
 * state.
 */
#include "Classes/Features/OpeningGames/PremiumGamesService.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/PlayerServices.h"

void PremiumGamesService::updatePremiumGameStatus(PremiumAccessType type, StatusDelegate* delegate) {
    if (delegate) {
        auto& callers = waiting[type];
        if (!callers)
            callers = MulticastVoidDelegate2<PremiumAccessType, bool>::create();
        callers->add(delegate);
    }
    if (type != PremiumAccessType::VerifiedEmail)
        return;
    // Paired with the decrement in emailVerificationStatusReceived(); each request needs both, or
    // the spinner's count is left wrong.
    locator()->getGUIManager()->incrementOverlaySpinnerNecessarity("Requesting e-mail verification status");
    locator()->getRemoteEngineServices()->getGetPlayerEmailStatusService()->executeRequest(
        DELEGATE(this, emailVerificationStatusReceived));
}

void PremiumGamesService::emailVerificationStatusReceived(GetPlayerEmailStatusResult* result) {
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity("E-mail verification status received");
    // No result and no status both count as not verified, and the session data then gets null.
    auto* status = result ? result->getPlayerEmailStatus() : nullptr;
    locator()->getCurrentSessionDataService()->setPlayerEmailStatus(status);
    onPremiumGameStatusUpdated(PremiumAccessType::VerifiedEmail, status && status->isVerified());
}

void PremiumGamesService::onPremiumGameStatusUpdated(PremiumAccessType type, bool granted) {
    if (granted)
        unlockPremiumGames(type);
    // One answer serves all who wait for this kind, even if several requests are under way; a
    // later answer finds nobody left to tell.
    if (const auto callers = waiting[type])
        callers->executeWithClear(type, granted);
}

void PremiumGamesService::unlockPremiumGames(PremiumAccessType type) {
    const auto* zones = locator()->getGamesModel()->getGamesBundle()->getPlainGameZonesList();
    if (type != PremiumAccessType::VerifiedEmail || !zones)
        return;
    for (auto* zone : zones->all<GameZone>()) {
        auto* data = zone->getZoneData();
        // Games already granted are skipped, so a repeated confirmation doesn't announce them
        // again.
        if (!zone->isPremiumGame() || data->getPremiumAccessGranted())
            continue;
        data->setPremiumAccessGranted(true);
        // The clones carry a flag of their own and have to be granted before the change is
        // announced.
        if (const auto* clones = data->getClones())
            for (auto* clone : clones->all<ZoneData>())
                clone->setPremiumAccessGranted(true);
        locator()->getGameRulePolicy()->onGameZoneStatusChanged(zone);
    }
}
