/*
 * Counts down the VIP status and turns the player's messages into popups, tickers and a pending
 * welcome. Player updates, arriving messages and the answer to the end request all lead to
 * updateStatus, which syncs the seconds, starts the per-frame update and parses the messages.
 * update tells the listeners when the second changes and asks the server when the time is over.
 * One popup can be due at a time; it is stored with its message and waits while popups are
 * disabled. init must come first, as it registers the controller for its events.
 */
#include "Classes/Features/VIPStatus/VIPStatusController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Messages/VisualsModel.h"
#include "Classes/Model/Player/ActiveBenefits.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using Type = VIPStatusPopupType;

static CurrentSessionDataService* session() {
    return locator()->getCurrentSessionDataService();
}

VIPStatusController::VIPStatusController() = default;
VIPStatusController::~VIPStatusController() = default;

void VIPStatusController::init() {
    locator()->getPurchaseTransactionManager()->addObsever(this);
    locator()->getActivePlayerService()->addListener(this);
    locator()->getEventMessagesRelay()->addListener(this);
}

void VIPStatusController::reset() {
    // The flag is cleared along with the schedule, so that the next updateStatus starts the calls
    // again.
    engine::Director::sharedDirector()->getScheduler()->unscheduleUpdateForTarget(this);
    isUpdateScheduled = false;
    clearPendingPoup();
    secondsAtSync = secondsLeft = 0;
    isCounting = false;
    isWelcomeMessagePending = false;
    enabledPendingPopups = true;
    paidExtensionMessage = nullptr;
    parsedMessages = nullptr;
}

// ---- Its time

static long long reportedSeconds(const ZuvPlayer* player) {
    // Each step may be missing; a player without membership data counts as having 0 seconds.
    const auto* benefits = player->getActiveBenefits();
    const auto* membership = benefits ? benefits->getVIPMembership() : nullptr;
    const auto* seconds = membership ? membership->get<engine::CCNumber>("SecondsLeft") : nullptr;
    return seconds ? seconds->getLongLongValue() : 0;
}

void VIPStatusController::updateStatus(ZuvPlayer* player) {
    if (!player || player->isCopied() || DEBUG_DISABLE_NPE || !TargetAppUtils::shouldEnableNPE)
        return;
    setSecondsLeft(reportedSeconds(player));
    // A value that has run out doesn't begin anew when the server repeats it.
    if (secondsAtSync >= 1 && countDown() >= 0)
        isCounting = true;
    if (!isUpdateScheduled) {
        engine::Director::sharedDirector()->getScheduler()->scheduleUpdateForTarget(this, 0, false);
        isUpdateScheduled = true;
        // Called by hand once, so the listeners needn't wait for the next frame.
        update(0);
    }
    // After the time is synced, so that popups announced from here find the countdown up to date.
    parseMessages(player->getMessages());
}

void VIPStatusController::setSecondsLeft(long long seconds) {
    // The same number again is taken as an old report, and its clock runs on. If 100 comes at
    // second 0 and again at 30, 70 are left, not 100.
    if (seconds == secondsAtSync)
        return;
    syncTime = TimeUtils::getCurrentTime();
    secondsAtSync = seconds;
}

/// Cut towards 0: the status ends a second after its last one was announced.
long long VIPStatusController::countDown() const {
    // With 10 seconds synced, 3.4 seconds later 6.6 is cut to 6. After 10.5 seconds -0.5 becomes 0
    // and the status still counts; after 11 the result is -1 and it ends.
    return static_cast<long long>(static_cast<double>(secondsAtSync) - (TimeUtils::getCurrentTime() - syncTime));
}

void VIPStatusController::update(float) {
    if (!isCounting)
        return;
    long long left = countDown();
    if (left < 0) {
        // Cleared before the request, or each following frame would send another one and announce
        // the end again.
        isCounting = false;
        executeVIPStatusEndedRequest();
        listeners.notify(&VIPStatusListener::VIPStatusFinished);
        left = 0;
    }
    // Runs every frame but speaks once per second: most frames find the same number.
    if (left == secondsLeft)
        return;
    // Stored before the listeners are told, so that one who asks back gets the new value.
    secondsLeft = left;
    listeners.notify(&VIPStatusListener::VIPStatusSecondsLeft, left);
}

void VIPStatusController::executeVIPStatusEndedRequest() {
    locator()->getRemoteEngineServices()->getVIPStatusService()->executeRequest(DELEGATE(this, vipStatusCallback));
}

void VIPStatusController::vipStatusCallback(ServerAPIResult* result) {
    auto* player = result && result->isSuccess() ? result->getPlayer() : nullptr;
    // A failed request changes nothing: the countdown stays stopped until a player with a new time
    // arrives.
    if (!player)
        return;
    updateStatus(player);
    // The player in the answer needn't be the active one, so the time of the next bonus is copied
    // over.
    if (auto* active = locator()->getActivePlayerService()->getActivePlayer())
        active->setSecondsToNextBonus(player->getSecondsToNextBonus());
}

void VIPStatusController::activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool) {
    // A refresh that passes the same player twice brings no new time or messages.
    if (previous != current)
        updateStatus(current);
}

void VIPStatusController::onEventMessagesArrived(ZuvPlayer* player, Array*) {
    updateStatus(player);
}

// ---- The welcome

bool VIPStatusController::shouldShowWelcomeMessage() const {
    // Both must hold: a message has asked for the intro, and this session hasn't shown it yet.
    return isWelcomeMessagePending && !session()->isVIPWelcomeMessageShown();
}

void VIPStatusController::welcomeMessageWasShown() {
    isWelcomeMessagePending = false;
    session()->setVIPWelcomeMessageShown(true);
}

// ---- Messages

static bool isWelcome(const EventMessage* message) {
    return textOf(message->getName()) == "NewPlayerBenefits";
}

void VIPStatusController::parseMessages(Array* messages) {
    if (!messages)
        return;
    // The player changes with each spin, but only an answer of the server has something new to announce.
    const bool areNew = parsedMessages != messages;
    // The strong copy keeps the list alive through the loop, even if a nested call replaces
    // parsedMessages.
    const StrongPointer<Array> kept = parsedMessages = messages;  // the listeners may bring the next ones
    for (auto* message : kept->all<EventMessage>()) {
        const auto* data = message->getData();
        if (!data || !data->getType() || !message->getName())
            continue;
        // Messages for new users are handled on every pass, with the session flags to hold back
        // popups already shown. Tickers have no such flag, so a list seen before must not add them
        // again.
        if (message->isNewUser())
            handleNewUserMessage(message);
        else if (areNew && data->getType()->getText() == "FreeCoinsPerSpin")
            addTickers(message);
    }
}

void VIPStatusController::handleNewUserMessage(EventMessage* message) {
    if (isWelcome(message)) {
        // Once asked for, the intro stays pending; a later welcome message without it doesn't take
        // it back.
        isWelcomeMessagePending |= message->getData()->getShowIntro();
        return;
    }
    // This call also registers a sale as the current offer. It does so before the session flags
    // are checked, so the banner gets its message even if the popup was shown earlier.
    const Type type = getVIPPopupType(message);
    const bool isOver = (type == Type::End && session()->isVIPEndMessageShown()) ||
                        (type == Type::PaidExtension && session()->isVIPPaidExtentionMessageShown()) ||
                        (type == Type::FreeExtension && session()->isVIPFreeExtentionMessageShown());
    if (isOver)
        return;
    if (type == Type::End) {
        // The offer to extend goes before the end is announced, so no listener finds it beside the
        // final popup.
        cleanUpPaidExtentionMessages();
        listeners.notify(&VIPStatusListener::VIPStatusFinished);
    }
    showVIPPopup(type, message, getProduct(message));
}

void VIPStatusController::addTickers(const EventMessage* message) {
    constexpr int spins = 50;
    const auto* rewards = message->getData()->getDataRewards();
    if (!rewards)
        return;
    for (const auto* reward : rewards->all<EventMessageData_::Rewards>()) {
        // The list is created with the first reward; until then there may be none, which
        // shouldShowFreeCoinsTicker allows for.
        if (!getVIPTickers())
            setVIPTickers(Array::create());
        getVIPTickers()->addObject(
            TickerEvent::vip_freeCoins(static_cast<double>(reward->getTotalRewardValue(false)), spins));
    }
}

bool VIPStatusController::shouldShowFreeCoinsTicker() const {
    return isVIPStatusActive() && getVIPTickers() && !getVIPTickers()->isEmpty();
}

static bool endsStatus(const EventMessageData* data) {
    const auto* fields = data->getUpdateGameUser();
    // Missing fields become an empty list, for which any_of answers false.
    const auto updates =
        fields ? fields->all<EventMessageData_::UpdateGameUser>() : std::vector<EventMessageData_::UpdateGameUser*>();
    return std::any_of(updates.begin(), updates.end(), [](const auto* update) {
        return textOf(update->getCustomField()) == "VipMembershipIsShowEndMessage";
    });
}

// Rewards are checked first, then a sale, then the end. A message with both rewards and a sale is
// thus a free extension, and its sale is not kept as an offer.
Type VIPStatusController::getVIPPopupType(EventMessage* message) {
    const auto* data = message ? message->getData() : nullptr;
    if (!data || !message->getName() || !message->isNewUser() || isWelcome(message))
        return Type::None;
    if (data->getDataRewards() && !data->getDataRewards()->isEmpty())
        return Type::FreeExtension;
    if (message->isSale()) {
        paidExtensionMessage = message;
        locator()->getControllers()->getDynamicBannersController()->add(message);
        return Type::PaidExtension;
    }
    return endsStatus(data) ? Type::End : Type::None;
}

static long long productIdOf(const EventMessage* message) {
    const auto* data = message ? message->getData() : nullptr;
    if (!data)
        return 0;
    // A sale names its product directly. Otherwise the value of the last reward is read as the id:
    // rewards with the values 5 and 120 give product 120. With neither, the id is 0.
    if (data->getSale())
        return data->getSale()->getProductId();
    const auto* rewards = data->getDataRewards();
    const auto* last =
        rewards && !rewards->isEmpty() ? rewards->at<EventMessageData_::Rewards>(rewards->count() - 1) : nullptr;
    return last ? static_cast<long long>(last->getRewardValue()) : 0;
}

Product* VIPStatusController::getProduct(const EventMessage* message) const {
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    return bundle ? bundle->getProductById(productIdOf(message)) : nullptr;
}

// ---- The offer of more time

void VIPStatusController::cleanUpPaidExtentionMessages() {
    if (!paidExtensionMessage)
        return;
    locator()->getControllers()->getDynamicBannersController()->remove(paidExtensionMessage);
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    // The message may still be waiting among the dynamic popups, where it would come up after its
    // offer is gone.
    if (popups->contain(paidExtensionMessage))
        popups->cleanupMessage(paidExtensionMessage);
}

void VIPStatusController::onPurchaseComplete(PurchaseTransaction* transaction) {
    const auto* data = paidExtensionMessage ? paidExtensionMessage->getData() : nullptr;
    const auto* sale = data ? data->getSale() : nullptr;
    // Buying something else leaves the offer in place; it goes when the product sold is the one it
    // names.
    if (transaction && sale && transaction->getProductId() == sale->getProductId())
        cleanUpPaidExtentionMessages();
}

// ---- The popup that is due

EventMessage* VIPStatusController::getMessage() const {
    return message;
}

void VIPStatusController::setMessage(EventMessage* newMessage) {
    message = newMessage;
}

void VIPStatusController::showVIPPopup(Type type, EventMessage* newMessage, Product* product) {
    if (type == Type::None)
        return;
    // Stored before the check below, so that a popup arriving while they are disabled isn't lost.
    // A newer one replaces it, as there is room for one.
    triggeredPopupType = type;
    setMessage(newMessage);
    if (enabledPendingPopups)
        listeners.notify(&VIPStatusListener::showVIPStatusPopup, type, newMessage, product);
}

void VIPStatusController::showExtentionPopupIfNeedTo() {
    const StrongPointer<EventMessage> due = message;  // the listeners clear it
    if (enabledPendingPopups && hasPendingPopups())
        showVIPPopup(triggeredPopupType, due, getProduct(due));
}

void VIPStatusController::setEnabledPendingPopups(bool enabled) {
    enabledPendingPopups = enabled;
    // Enabling shows at once what came up in the meantime; disabling leaves the stored popup as it
    // is.
    if (enabled)
        showExtentionPopupIfNeedTo();
}

// Type and message are cleared together, since showExtentionPopupIfNeedTo passes them on as a
// pair.
void VIPStatusController::clearPendingPoup() {
    triggeredPopupType = Type::None;
    setMessage(nullptr);
}

/// The welcome counts the balance up.
bool VisualsModel::ControllerImpl::shouldShowZeroBalance() {
    // Who went into a game before the greeting came plays for what he has.
    return !locator()->getGUIManager()->isInGame() &&
           locator()->getControllers()->getVIPStatusController()->shouldShowWelcomeMessage();
}
