/*
 * Asks the server for tournament prizes once a tournament that covers this game's zone has ended
 * with a score for the player. The end either starts a timer or, while the UI is disabled, leaves
 * a flag, and the owner then has to call `askSoon`. When the timer fires, the request goes out,
 * and its answer updates the active player before the results are shown.
 */
#include "Classes/Play/Rounds/TournamentPrizes.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Engine/Base/Values.h"

using engine::String;

TournamentPrizes* TournamentPrizes::create(const GameplayEngine* game) {
    auto* prizes = engine::autoreleased(new TournamentPrizes);
    prizes->game = game;
    return prizes;
}

static bool hasCurrentPlayerWon(const TournamentInfo* info) {
    const auto* entry = info->getCurrentPlayerEntryFromTournamentWinners();
    return entry && entry->getScore() > 0;
}

void TournamentPrizes::onTournamentFinished(TournamentInfo* info) {
    const auto* zones = info && info->getBaseInfo() ? info->getBaseInfo()->getGameZoneIds() : nullptr;
    const auto isHere = [&](const engine::CCNumber* zone) {
        return zone->getIntValue() == game->getGameplay()->getGameZone()->getZoneId();
    };
    const auto ids = zones ? zones->all<engine::CCNumber>() : std::vector<engine::CCNumber*>();
    // Without tournament info the list of zones is empty, so `none_of` is true and the null `info`
    // never reaches `hasCurrentPlayerWon`.
    if (std::none_of(ids.begin(), ids.end(), isHere) || !hasCurrentPlayerWon(info))
        return;
    if (game->isUIEnabled())
        askSoon();
    else
        isRefreshPending = true;
}

void TournamentPrizes::askSoon() {
    constexpr double secondsOfRest = 10;
    timer.startOnce(secondsOfRest);
}

void TournamentPrizes::updatePlayerTournamentRewards(float) {
    // The flag falls when the request goes out, not when the timer starts, so `arePending` stays
    // true during the wait.
    isRefreshPending = false;
    const String reason("TournamentsRewardPollingMobile");
    locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayer(
        &reason, true, DELEGATE(this, tournamentRewardsUpdated));
}

void TournamentPrizes::tournamentRewardsUpdated(ServerAPIResult* result) {
    if (result && result->isSuccess() && result->getPlayer())
        locator()->getActivePlayerService()->updatePlayerTournamentRewards(result->getPlayer()->getTournamentRewards());
    // The rewards are stored even if the player has left the game meanwhile; only the display
    // depends on where he is.
    if (game->isUIEnabled() && locator()->getGUIManager()->isInGame())
        locator()->getControllers()->getTournamentsController()->showTournamentResultsIfAvailable(nullptr);
}
