/*
 * Finds the seats by their players and passes the round's events on to them: who has the turn, who
 * wears the crown, what each one owns. The bars stay in the order in which init() got them, and
 * that order decides who is next. Lookups go through the bars one by one and take the first match.
 * activatePlayer() remembers the active bar, from which getNextPlayer() then counts.
 */
#include "Classes/Features/SocialCashback/PlayersController.h"

#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Nodes/Sprite.h"

namespace SCMGVurivezuriVavur {

// The other methods go through the bars without checking for null, so the controller is usable
// only after this has answered true.
bool PlayersController::init(engine::Array* bars) {
    playerBars = bars;
    return bars && !bars->isEmpty();
}

// Null if no bar meets the condition; of several that do, the first in seat order is taken.
template <class Condition>
static PlayerBar* findBar(const engine::Array* bars, Condition condition) {
    for (auto* bar : bars->all<PlayerBar>())
        if (condition(bar))
            return bar;
    return nullptr;
}

PlayerBar* PlayersController::getPlayerBar(long long playerId) const {
    return findBar(playerBars, [=](auto* bar) { return bar->getPlayerId() == playerId; });
}

PlayerBar* PlayersController::getPlayerBar(const SocialCashbackMiniGamePlayer* player) const {
    return player ? getPlayerBar(player->getId()) : nullptr;
}

// Red is also the type of a real seat, so this answer doesn't tell whether the player sits here;
// getPlayerBar() does.
PlayerType PlayersController::getPlayerType(long long playerId) const {
    const auto* bar = getPlayerBar(playerId);
    return bar ? bar->getPlayerType() : PlayerType::Red;
}

engine::Color3 PlayersController::getPlayerColor(long long playerId) const {
    const auto* bar = getPlayerBar(playerId);
    return bar ? bar->getPlayerColor() : engine::colors::white;
}

engine::Sprite* PlayersController::getPlayerIcon(long long playerId) const {
    const auto* bar = getPlayerBar(playerId);
    return bar ? bar->getPlayerIcon() : nullptr;
}

int PlayersController::getPlayerOrder(long long playerId) const {
    const auto* bar = getPlayerBar(playerId);
    return bar ? bar->getOrder() : -1;
}

PlayerBar* PlayersController::getRealPlayer() const {
    return findBar(playerBars, [](auto* bar) { return !bar->getPlayer()->isBot(); });
}

// Null leaves the crown where it is, while a player who doesn't sit here takes it from everybody.
// Without force, the one who already wears it isn't animated again.
void PlayersController::crownPlayer(const SocialCashbackMiniGamePlayer* player) {
    if (!player)
        return;
    for (auto* bar : getPlayerBars())
        bar->setCrowned(bar->getPlayerId() == player->getId(), false);
}

PlayerBar* PlayersController::getCrownedPlayer() const {
    return findBar(playerBars, [](auto* bar) { return bar->isCrowned(); });
}

void PlayersController::activatePlayer(long long playerId) {
    // Cleared first, so that an id which matches no seat leaves nobody active.
    activeBar = nullptr;
    for (auto* bar : getPlayerBars()) {
        const bool isActive = bar->getPlayerId() == playerId;
        bar->setActive(isActive);
        if (isActive)
            activeBar = bar;
    }
}

// Tries as many seats as there are, wrapping around, and takes the first with a player. Of four
// seats with seat 1 active and seatsAfter 1, forward tries 2, 3, 0, 1 and backward 0, 3, 2, 1.
// With seatsAfter 0 the active player himself comes first; with nobody active the count starts at
// seat 0. seatsAfter must not be negative.
PlayerBar* PlayersController::getNextPlayer(bool forward, int seatsAfter) const {
    const auto count = static_cast<int>(playerBars->count());
    int start = 0;
    for (int index = 0; index < count; ++index)
        if (playerBars->objectAtIndex(static_cast<std::size_t>(index)) == activeBar.getObject())
            start = index;
    for (int step = seatsAfter; step < seatsAfter + count; ++step) {
        // The remainder keeps the backward offset between 1 and the count, so the index can't
        // become negative even when the steps go round more than once.
        const int index = (start + (forward ? step : count - step % count)) % count;
        auto* bar = playerBars->at<PlayerBar>(static_cast<std::size_t>(index));
        if (bar && bar->getPlayer())
            return bar;
    }
    return nullptr;
}

// Sets the balances at once, without counting, and skips players who have no seat. `done` runs
// even when there are no balances, so that a caller waiting for it goes on.
void PlayersController::synchronizePlayers(const engine::Array* balancesOnFinish, AbstractVoidDelegate0* done) {
    if (balancesOnFinish)
        for (const auto* balance : balancesOnFinish->all<SocialCashbackMiniGameBalanceOnFinish>())
            if (auto* bar = getPlayerBar(balance->getPlayerId()))
                bar->setBalance(balance->getBalance(), PlayerBalanceAnimationType::None, 0);
    if (done)
        done->execute();
}

void PlayersController::showPlayer(int index, bool appear, float delay) {
    if (auto* bar = index >= 0 ? playerBars->at<PlayerBar>(static_cast<std::size_t>(index)) : nullptr)
        bar->show(appear, delay);
}

void PlayersController::showPlayers(bool appear, float interval) {
    for (int index = 0; index < static_cast<int>(playerBars->count()); ++index)
        showPlayer(index, appear, static_cast<float>(index) * interval);
}

// Unlike showPlayers() this has no interval; the seats go together.
void PlayersController::hidePlayers() {
    for (auto* bar : getPlayerBars())
        bar->hide();
}

}  // namespace SCMGVurivezuriVavur
