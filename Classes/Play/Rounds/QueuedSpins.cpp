/*
 * Plays spins from cards that the server decided ahead. playCard() hands the player a fitting
 * card, or asks for new ones and answers once they come; settleCurrentCard() reports the card as
 * played, and the answer to that refills an empty queue. The queue's return-result flag marks a
 * spin that waits, and so decides whether arriving cards are played at once or just stored.
 * playCard() and discard() use the queue unchecked, so they need areEnabled() to hold.
 */
#include "Classes/Play/Rounds/QueuedSpins.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Server/CreateBulkSpinsService.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Device/DeviceManager.h"

using engine::Dictionary;
using engine::String;

static IocContainer_::RemoteEngineServices* services() {
    return locator()->getRemoteEngineServices();
}

QueuedSpins* QueuedSpins::create(const GameplayEngine* game, Player* player) {
    auto* spins = engine::autoreleased(new QueuedSpins);
    spins->game = game;
    spins->player = player;
    return spins;
}

SpinsQueue* QueuedSpins::queue() const {
    const auto* data = game->getGameplay()->getGameplayData();
    auto* found = data ? data->getSpinsQueue() : nullptr;
    // A disabled queue counts as none, which is what areEnabled() rests on.
    return found && found->getIsEnabled() ? found : nullptr;
}

void QueuedSpins::initPlayLottery(int lines) {
    if (!areEnabled())
        return;
    queue()->setLinesCount(lines);
    queue()->setBet(game->getCurrentBet());
    auto* settlements = services()->getSettleQueuedGameLotteryRewardService();
    locator()->getDeviceManager()->addObserver(settlements);
    locator()->getDeviceManager()->addObserver(services()->getCreateBulkSpinsService());
    // No delegate, as nothing waits for these; discard() and fetchBulkSpins() go on only in the
    // callback.
    settlements->restoreSettleRequestBodies(nullptr);
}

// ---- Playing them

void QueuedSpins::playCard() {
    // A card fits only the lines and the bet it was decided for: one for 20 lines can't serve a
    // spin on 10.
    auto* card =
        queue()->getLinesCount() == game->getLines() ? queue()->getCardWithBet(game->getCurrentBet()) : nullptr;
    if (!card) {
        // Set before the request, because onCreateBulkSpinsResultReceived() learns from it that a
        // spin is waiting.
        queue()->setIsReturnResult(true);
        return fetchBulkSpins();
    }
    // The card was decided before this spin, so what is known of the bet only now is written into
    // it here, for example {"IsMaxTotalBet": true}. Rounds with extra XP for a suggested bet get
    // the other key instead.
    if (auto* spin = card->getPlayLotteryCallback()) {
        const bool isSuggested = game->isRoundWithSuggestedBetExtraXp();
        const bool isOn = isSuggested ? game->isSuggestedBet() : game->isMaxBet();
        spin->setCustomOptions(String::createWithFormat(
            isSuggested ? R"({"IsSuggestedTotalBet": %s})" : R"({"IsMaxTotalBet": %s})", isOn ? "true" : "false"));
    }
    player->spinAnswered(card, nullptr);
}

void QueuedSpins::discard() {
    queue()->reset(game->getCurrentBet(), static_cast<int>(game->getLines()));
    services()->getSettleQueuedGameLotteryRewardService()->restoreSettleRequestBodies(DELEGATE(this, playWithoutCard));
}

/// What is still to be settled comes first, so that the server decides on the player's true state.
void QueuedSpins::fetchBulkSpins() {
    auto* settlements = services()->getSettleQueuedGameLotteryRewardService();
    // Offline, waiting for the settlements would hold up the spin, so the cards are asked for
    // directly.
    if (settlements->getQueueCount() != 0 && settlements->isDeviceOnline())
        settlements->restoreSettleRequestBodies(DELEGATE(this, requestBulkSpins));
    else
        requestBulkSpins();
}

void QueuedSpins::requestBulkSpins(SettleQueuedGameLotteryRewardResult*) {
    const int lines = static_cast<int>(game->getLines());
    if (queue()->getLinesCount() != lines) {  // the cards that are left were decided for other lines
        // Carried across the reset, or the waiting spin might never be answered.
        const bool isAwaited = queue()->getIsReturnResult();
        queue()->reset(game->getCurrentBet(), lines);
        queue()->setIsReturnResult(isAwaited);
    }
    queue()->setBet(game->getCurrentBet());
    services()->getCreateBulkSpinsService()->fetchBulkSpins(game->getGameplay()->getGameZone()->getZoneId(), lines,
                                                            queue()->getTailCard(),
                                                            DELEGATE(this, onCreateBulkSpinsResultReceived));
}

void QueuedSpins::onCreateBulkSpinsResultReceived(CreateBulkSpinsResult* result, Dictionary*) {
    // A failed answer leaves the queue as it was, and a waiting spin still gets its reply below.
    if (result && result->getCardsArray())
        queue()->setAvailableCards(result->getCardsArray());
    // Nobody waits, so the cards stay in the queue for later spins.
    if (!queue()->getIsReturnResult())
        return;
    if (auto* card = queue()->getCardWithBet(game->getCurrentBet()))
        return player->spinAnswered(card, nullptr);
    // This spin ends without a card, so the flag must go, or cards that come later would be played
    // for it.
    queue()->setIsReturnResult(false);
    player->cardsRanOut();
}

void QueuedSpins::playWithoutCard(SettleQueuedGameLotteryRewardResult*) {
    player->cardsRanOut();
}

// ---- Settlements

bool QueuedSpins::areSettled() const {
    // Without a queue there is nothing to settle, so the answer is true.
    return !areEnabled() || !services()->getSettleQueuedGameLotteryRewardService()->hasUnsettledCards();
}

void QueuedSpins::settleCurrentCard() {
    auto* card = getCurrentCard();
    // Compared by address. The strong pointer keeps the settled card alive, so a new card can't
    // take its address and pass for it. At the beginning both may be null, and nothing is sent.
    if (card == settledCard)
        return;
    // Noted before the request leaves, so that a second call while it is under way sends nothing.
    settledCard = card;
    locator()->getGameEngine()->settleQueuedGameLotteryReward(
        game->getGameplay()->getGameZone()->getZoneId(), card, static_cast<int>(queue()->getAvailableCards()->count()),
        queue()->getSettleBulkSize(), static_cast<int>(queue()->getSettlePollingInterval()),
        DELEGATE(this, onSettleQueuedGameLotteryRewardReceived));
}

void QueuedSpins::onSettleQueuedGameLotteryRewardReceived(SettleQueuedGameLotteryRewardResult* result) {
    if (result) {
        constexpr int outOfStep = 5, lastOutOfStep = 7;  // the server has other cards in mind
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
        locator()->getJackpotManager()->updatedJackpotsReceived(result->getJackpots());
        player->settlementAnswered(result);
        // Codes 5, 6 and 7 bring new cards even while some are left; 4 and 8 don't.
        if (result->getStatusCode() >= outOfStep && result->getStatusCode() <= lastOutOfStep)
            fetchBulkSpins();
    }
    // Checked after a null result too. The flag isn't set here, so cards fetched this way are
    // stored unless a spin is already waiting.
    if (queue()->getAvailableCards()->isEmpty())
        fetchBulkSpins();
}
