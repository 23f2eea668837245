/*
 * Sends the server requests for the player's state, on two timers and after purchases, while the
 * node is on stage. Answers about tournaments and purchases go to the callback; those about
 * tournaments and the pulls also go to updateActivePlayer when they carry a player. onEnter and
 * onExit mirror each other in observing purchases and in the two timers.
 */
#include "Classes/Lobby/PlayerUpdates.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Server/PlayerServices.h"

static void ask(const char* reason, AbstractVoidDelegate1<ServerAPIResult*>* callback) {
    locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayer(engine::String::create(reason), true,
                                                                                 callback);
}

bool PlayerUpdates::init(AbstractVoidDelegate1<ServerAPIResult*>* newCallback) {
    callback = newCallback;
    return true;
}

void PlayerUpdates::onEnter() {
    constexpr float secondsBetweenRewardChecks = 300, secondsBetweenDoubts = 5;
    Node::onEnter();
    locator()->getPurchaseTransactionManager()->addObsever(this);
    schedule(&PlayerUpdates::checkPendingTournamentRewards, secondsBetweenRewardChecks);
    schedule(&PlayerUpdates::settleDoubts, secondsBetweenDoubts);
}

void PlayerUpdates::onExit() {
    locator()->getPurchaseTransactionManager()->removeObsever(this);
    unschedule(&PlayerUpdates::checkPendingTournamentRewards);
    unschedule(&PlayerUpdates::settleDoubts);
    Node::onExit();
}

// ---- Prizes of tournaments

void PlayerUpdates::checkPendingTournamentRewards(float) {
    // Checked at each tick, so the feature can be switched while the timer runs on.
    if (!IocContainer::currentGeneralConfiguration()->isTournamentsFeatureDisabled())
        ask("TournamentsRewardPollingMobile", DELEGATE(this, pendingTournamentRewardsReceived));
}

void PlayerUpdates::pendingTournamentRewardsReceived(ServerAPIResult* result) {
    // The callback runs first, before the active player is updated; it gets answers without a
    // player too, and null.
    callback->execute(result);
    if (result && result->getPlayer())
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
}

// ---- Purchases

void PlayerUpdates::onPurchaseComplete(PurchaseTransaction*) {
    constexpr int defaultDelay = 4000;  // milliseconds
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    const int delay =
        configurations ? configurations->getInt("PurchaseTransactionPollingMobileDelayMS", defaultDelay) : defaultDelay;
    // Dividing by 1000.0 keeps fractions: 4000 gives 4 seconds, 2500 gives 2.5.
    scheduleOnce(&PlayerUpdates::callPlayerUpdateDelayed, delay / 1000.0);
}

void PlayerUpdates::callPlayerUpdateDelayed(float) {
    ask("PurchaseTransactionPollingMobile", callback);
}

// ---- Doubts

/// Popups may still have coins to show that the server has paid. A new login knows nothing of wins that it hasn't.
void PlayerUpdates::settleDoubts(float) {
    // The order matters: settle() is reached only with no pull under way and no popup queued. If
    // one condition holds, this round ends and the next comes 5 seconds later.
    if (isPulling || locator()->getGUIManager()->getPopupsInQueueNumber() > 0 ||
        locator()->getGameEngine()->getUnsettledWins()->settle() || locator()->getActivePlayerService()->isConfirmed())
        return;
    // Set before the request, so an answer that came at once would still clear it.
    isPulling = true;
    locator()->getRemoteEngineServices()->getPullGamePlayerService()->pullPlayer(DELEGATE(this, playerPulled));
}

void PlayerUpdates::playerPulled(ServerAPIResult* result) {
    // Cleared for each answer, even null, or no further pull would start.
    isPulling = false;
    if (result && result->getPlayer())
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
}
