/*
 * Runs a special bonus from the opening of the wheel to the popups that may follow it. Opening
 * asks the server for offers, and spinning asks it for the prize; the answer is taken into the
 * active player first, and then the wheel is stopped at the drawn sector. speedBonusResult keeps
 * that answer for the end, and postSpinProduct postpones the end until the second offer is closed
 * too. A failed first spin closes an open wheel in the same way as the player does. Both popups
 * are held weakly and the answers come later, so the handlers check that a popup still exists
 * before they use it.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/SpecialBonus/QuellarSpinPostOfferPopupLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusPopupLayer.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/HUD/HUDHandlerSceneLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/RequestNumbers.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Resources/OnDemandManager.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/LocalNotificationScheduler.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::String;
using Scene = HUDHandlerSceneLayer;

namespace {

ActivePlayerService* players() {
    return locator()->getActivePlayerService();
}

GUIManager* screen() {
    return locator()->getGUIManager();
}

GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

/// Among the wheel's sectors; -1 for none.
int findSector(int lotteryId) {
    // Counts from zero: with the ids 7, 9 and 12, a search for 12 gives 2. A bundle without the
    // list gives -1 too, so a caller can't tell the two cases apart.
    const auto* sectors = bundle()->getRouletteBonusLotteries();
    for (unsigned index = 0; sectors && index < sectors->count(); ++index)
        if (const auto* sector = sectors->at<GameLottery>(index); sector && sector->getId() == lotteryId)
            return static_cast<int>(index);
    return -1;
}

/// As the wheel shows it, or as the server says when it isn't there.
long long valueOf(const GameLotteryCallback* prize) {
    const int sector = findSector(prize->getWinningLotteryId());
    // The list isn't null in the second branch, because findSector() has just found an entry in
    // it. If the server names no winning option either, the value is 0.
    const auto* lottery =
        sector < 0 ? prize->getWinningOption()
                   : bundle()->getRouletteBonusLotteries()->at<GameLottery>(static_cast<std::size_t>(sector));
    return lottery ? static_cast<long long>(lottery->getRewardValue()) : 0;
}

/// Takes the server's player over. The prize shows in his balance only when he collects it.
void adopt(ZuvPlayer* player) {
    auto* active = players()->getActivePlayer();
    if (!player) {
        if (active)
            active->setRequest(RequestNumbers::getAnswered());  // a balance older than that lacks the prize
        return;
    }
    // Both copies have to be made before the new player replaces the active one, whose values
    // would be lost otherwise. showPrize() later reads the multiplier from this same received
    // player, so the wheel gets the one that was valid before the spin. If the balance was 1000
    // and the server already says 1500, the player still sees 1000 for now.
    if (active) {
        if (player->getGameData() && active->getGameData())
            player->getGameData()->setSpecialBonusMultiplier(active->getGameData()->getSpecialBonusMultiplier());
        player->takeBalanceOf(*active);
    }
    players()->updateActivePlayer(player, false);
}

void updateBonusTimes(const ZuvPlayer* player) {
    // Without a player or his game data nothing is written, and the times known so far stay.
    if (const auto* data = player ? player->getGameData() : nullptr)
        players()->updatePlayerSecondsLeftToSpecialBonusActivation(
            player->getSecondsFromLastBonus(), player->getSecondsToNextBonus(),
            player->getTurboBonusMembershipSecondsLeft(), data->getTurboBonusMembershipIntervalMinutes());
}

/// Reminds the player of the next one. Each fifth is a special one.
void scheduleNotification() {
    constexpr int stepsToMega = 4, usualType = 4, megaType = 5;
    constexpr double secondsLater = 5;
    if (!ConfigurationUtils::isLocalNotificationsSpeedBonusEnable())
        return;
    const auto* player = players()->getActivePlayer();
    const auto* data = player ? player->getGameData() : nullptr;
    // The counter stands at 4 when the next bonus is the fifth. That picks type 5 with its own
    // text and images; any other count, or no active player, gives type 4.
    const bool isMega = data && data->getSpecialBonusProgressCounter() == stepsToMega;
    auto* info = LocalNotificationInfo::create();
    // The interval is in minutes and the delay in seconds: 240 minutes give 240 * 60 + 5 = 14405,
    // a little after the bonus is ready.
    info->setDelay(static_cast<double>(players()->getSpecialBonusRenewingIntervalInMinutes()) * 60 + secondsLater);
    info->setType(isMega ? megaType : usualType);
    if (const auto* general = IocContainer::findGeneralConfiguration()) {
        info->setSmallImageUrl(general->getSpecialBonusSmallImageUrl(isMega));
        info->setLargeImageUrl(general->getSpecialBonusLargeImageUrl(isMega));
    }
    info->setAdref(
        locator()->getLocalizer()->getString(isMega ? "notification_and_speedbonus4" : "notification_and_speedbonus"));
    locator()->getLocalNotificationScheduler()->schedule(info);
}

}  // namespace

// ---- The wheel comes

void Scene::showSpeedBonusPopup() {
    if (speedBonusPopup)
        return;
    // Holds back the status popups before the wheel appears. startSpeedBonus() lets them through
    // again if the wheel can't be created, as no closing would follow then.
    locator()->getControllers()->getVIPStatusController()->setEnabledPendingPopups(false);
    startSpeedBonus();
}

void Scene::startSpeedBonus() {
    auto* popup = screen()->getNodeFactory()->createSpecialBonusPopup();
    if (!popup)
        return locator()->getControllers()->getVIPStatusController()->setEnabledPendingPopups(true);
    popup->setDelegate(this);
    // Has to be set before the event is sent, since onDispatchGameEventReceived() ignores every
    // offer while this pointer is empty.
    speedBonusPopup = popup;
    screen()->presentSpecialBonusPopupLayer(popup);
    const String opened("SpecialBonusWindowOpened");
    locator()->getLobbyEngine()->dispatchGameEventMessage(&opened, false, DELEGATE(this, onDispatchGameEventReceived));
}

/// The server may sell something along with the bonus.
void Scene::onDispatchGameEventReceived(DispatchGameEventResult* result) {
    const auto* messages = result && result->isSuccess() ? result->getMessagesCallback() : nullptr;
    for (std::size_t index = 0; messages && index < messages->count(); ++index) {
        auto* message = messages->at<EventMessage>(index);
        if (!message)
            return;
        const auto* data = message->getData();
        auto* product = data ? bundle()->getProductById(data->getProductId()) : nullptr;
        // The answer may come after the player has closed the wheel; then its offers are dropped.
        // An unknown product or a missing trigger skips just this message, and the later ones
        // still count.
        if (!product || !speedBonusPopup || !data->getTriggerType())
            continue;
        product->setPayload(message);
        const std::string& trigger = data->getTriggerType()->getText();
        if (trigger == "SpecialBonusOffer-PreSpin")
            speedBonusPopup->setPreSpinProduct(product);
        else if (trigger == "SpecialBonusOffer-PostSpin")
            queuePostSpinOffer(product);
    }
}

/// One for each bonus, though two campaigns may sell one.
void Scene::queuePostSpinOffer(Product* product) {
    if (postSpinOffer)
        return;
    auto* offer = QuellarSpinPostOfferPopupLayer::create(this);
    if (!offer)
        return;
    // The caller has made sure that the wheel exists. From here on postSpinProduct is set, so
    // closing the wheel no longer ends the bonus; didCloseQuellarSpinPostOfferPopup() does.
    speedBonusPopup->setHasQuellarSpinBonus(true);
    postSpinProduct = product;
    offer->setPostSpinProduct(product);
    postSpinOffer = offer;
    screen()->presentPopupLayer(offer, 0, false);
}

// ---- The server draws the prize

void Scene::spinningStarted() {
    // Friends count only with a Facebook connection: twelve friends in the game send 12, while no
    // connection or no list sends 0.
    const auto* friends =
        SettingsManager::isUserConnectedToFacebook() ? locator()->getLobbyEngine()->getFriendsInGame() : nullptr;
    locator()->getLobbyEngine()->playRouletteBonus(friends ? static_cast<int>(friends->count()) : 0,
                                                   DELEGATE(this, onRouletteBonusResultReceived));
}

void Scene::onRouletteBonusResultReceived(RouletteBonusResult* result) {
    // No answer, a failed one and a success without a prize all take the failure path.
    const auto* prize = result && result->isSuccess() ? result->getGameLotteryCallback() : nullptr;
    if (!prize)
        return handleFailedSpeedBonus(result);
    // Comes before showPrize(), which reads the multiplier that is carried over here. It doesn't
    // depend on the popup: a player who has closed the wheel still gets his new state, the new
    // times and the reminder.
    adopt(prize->getPlayer());
    if (speedBonusPopup)
        showPrize(prize);
    // Only an answer with a prize gets this far, which is why onAllSpeedBonusPopupsAreClosed() may
    // read the prize from it without a check.
    speedBonusResult = result;
    updateBonusTimes(prize->getPlayer());
    scheduleNotification();
}

void Scene::showPrize(const GameLotteryCallback* prize) const {
    speedBonusPopup->stopWheelSpinningAtIndex(findSector(prize->getWinningLotteryId()));
    if (players()->getActivePlayer()) {
        if (EconomyProfileUtils::isEconomyVersionGen2())
            speedBonusPopup->setTotalWin(prize->getActualRewardValue());
        speedBonusPopup->setLotteryWinValue(valueOf(prize));
        // This is the received player, not the active one. Without game data the multiplier is 1,
        // which leaves the win as it is.
        const auto* data = prize->getPlayer() ? prize->getPlayer()->getGameData() : nullptr;
        speedBonusPopup->setMultiplier(data ? data->getSpecialBonusMultiplier() : 1);
    }
    const auto* extra = prize->getWinningMultiplierOption();
    const auto* multipliers = bundle()->getRouletteBonusMultipliers();
    // An option with the id 0 stands for no extra multiplier, so that part of the wheel gets no
    // stop.
    if (!extra || extra->getId() == 0 || !multipliers)
        return;
    for (unsigned index = 0; index < multipliers->count(); ++index) {
        const auto* entry = multipliers->at<engine::Dictionary>(index);
        if (!entry || StringUtils::getInt(entry->objectForKey("Id"), 0) != extra->getId())
            continue;
        speedBonusPopup->setLotteryMultiplier(static_cast<int>(extra->getRewardValue()));
        // The position is one higher than the index in the list: the entry at index 2 stops at 3,
        // and 0 is never passed.
        return speedBonusPopup->stopExtraMultiplierSpinningAtIndex(static_cast<int>(index) + 1);
    }
}

// Tells a lost connection from a refusal. No result at all counts as a refusal.
void Scene::explainFailedSpin(const ServerAPIResult* result) {
    if (result && result->isFailedToReach())
        screen()->presentConnectionIssuesPopup(nullptr);
    else
        showSpecialBonusUnavailablePopup(0, nullptr);
}

void Scene::handleFailedSpeedBonus(const ServerAPIResult* result) {
    const String reason("PlayRouletteBonusPollingMobile");
    // Fetches the player anew, since a failed spin brings no bonus times.
    // onUpdatedPlayerReceived() takes only the times from the answer.
    locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayer(
        &reason, true, DELEGATE(this, onUpdatedPlayerReceived));
    if (speedBonusPopup)
        speedBonusCloseClicked();
    explainFailedSpin(result);
}

void Scene::onUpdatedPlayerReceived(ServerAPIResult* result) {
    updateBonusTimes(result ? result->getPlayer() : nullptr);
}

void Scene::speedBonusPlayAgain() {
    if (!speedBonusPopup)
        return;
    speedBonusPopup->setShouldAutoSpin(true);
    speedBonusPopup->resetStateAndAnimations();
}

// ---- One more spin, for money

void Scene::didStartSpiningQuellarSpinPostOfferPopup() {
    // The paid spin sends 0 friends whatever the connection. Its answer goes to a handler of its
    // own and doesn't replace speedBonusResult, so the end still looks at the first spin.
    locator()->getLobbyEngine()->playRouletteBonus(0, DELEGATE(this, onRoulettePostSpinBonusResultReceived));
}

void Scene::onRoulettePostSpinBonusResultReceived(RouletteBonusResult* result) {
    const auto* prize = result && result->isSuccess() ? result->getGameLotteryCallback() : nullptr;
    if (prize) {
        // Taken over before the check of the offer, so that the player's state is updated even
        // when the popup is already gone.
        adopt(prize->getPlayer());
        if (!postSpinOffer)
            return;
        postSpinOffer->setLotteryWinValue(valueOf(prize));
        postSpinOffer->setPaidValue(static_cast<long long>(prize->getActualRewardValue()));
        return postSpinOffer->stopSpinningAtIndex(findSector(prize->getWinningLotteryId()));
    }
    if (postSpinOffer)
        screen()->dismissPopupLayer(postSpinOffer);  // its end is that of the bonus
    explainFailedSpin(result);
}

void Scene::didCloseQuellarSpinPostOfferPopup() {
    // Cleared before the end runs, so that the next bonus starts without an offer and can queue
    // one of its own.
    postSpinProduct = nullptr;
    postSpinOffer = nullptr;
    onAllSpeedBonusPopupsAreClosed();
}

// ---- The end

void Scene::speedBonusCloseClicked() {
    if (speedBonusPopup)
        screen()->dismissPopupLayer(speedBonusPopup);
    speedBonusPopup = nullptr;
    // With an offer queued, the end waits for that popup. Ending here as well would run the
    // closing steps twice.
    if (!postSpinProduct)
        onAllSpeedBonusPopupsAreClosed();
}

void Scene::onAllSpeedBonusPopupsAreClosed() {
    constexpr float pause = 0.1f;
    screen()->specialBonusPopupLayerDidClose();
    // Empties the member and keeps the result alive in this local, because the player read from it
    // is used below. A second call finds nothing and skips the rewards and the status popup.
    const StrongPointer<RouletteBonusResult> result = std::exchange(speedBonusResult, nullptr);
    const auto* received = result ? result->getGameLotteryCallback()->getPlayer() : nullptr;
    const auto* active = players()->getActivePlayer();
    if (received && active) {
        constexpr int presentStatus = -1;
        // Compares the ids: a received 3 against an active 2 shows the popup, equal ones don't.
        if (received->getLoyaltyStatusId() > active->getLoyaltyStatusId())
            screen()->presentStatusUpgradePopupLayer(presentStatus, nullptr);
        if (received->getTournamentRewards() && !received->getTournamentRewards()->isEmpty())
            players()->updatePlayerTournamentRewards(received->getTournamentRewards());
    }
    // Leaves the coins time to fly before another popup covers them: a configured 1.5 gives a wait
    // of 1.6 seconds.
    const float untilCoinsArrive = locator()->getGUIConfiguration()->getFloat("Popups", "CollectingCoinsDuration");
    scheduleOnce(&Scene::checkPopupsAfterSpecialBonus, untilCoinsArrive + pause);
}

void Scene::checkPopupsAfterSpecialBonus(float) {
    // Opens one of the two at most. The punch programme goes first, and messages are looked at
    // only when it has nothing pending.
    auto* programme = locator()->getControllers()->getPunchProgramController();
    auto* messages = locator()->getControllers()->getDynamicPopupsController();
    if (programme->hasPendingPopups())
        programme->showPunchProgramPopup();
    else if (messages->hasPendingMessages())
        messages->checkPendingMessages();
}

// ---- Its files, where the application doesn't bring them along

void Scene::startOnDemandSpeedBonusResources() {
    engine::log("<HUDHandlerSceneLayer> startOnDemandSpeedBonusResources CHECK REQUESTED");
    // Registered before the load is requested, so that a completion reported at once isn't missed.
    locator()->getOnDemandManager()->addListener(this);
    locator()->getOnDemandManager()->loadOnDemand(Array::create({String::create("speed_bonus")}));
}

void Scene::onOnDemandCompleted(Array* tags, bool success) {
    engine::log("<OnDemand> HUDHandlerSceneLayer onOnDemandCompleted");
    const String speedBonus("speed_bonus");
    // Goes straight to startSpeedBonus() and only if this tag is among the loaded ones; a failure
    // or a missing list opens no wheel.
    if (tags && success && tags->containsObject(&speedBonus))
        startSpeedBonus();
    else
        engine::log("<OnDemand> HUDHandlerSceneLayer startOnDemandSpeedBonusResources DOWNLOAD FAILED!!!!");
    // Done after success and failure alike, so that a failed load leaves neither the listener nor
    // the spinner's count behind.
    locator()->getOnDemandManager()->removeListener(this);
    screen()->decrementOverlaySpinnerNecessarity("Special Bonus shown");
}
