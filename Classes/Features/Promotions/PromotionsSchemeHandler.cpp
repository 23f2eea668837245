/*
 * Takes events from the Java layer, splits each into coupon, promotion, gift and special bonus,
 * and handles the parts or lets them wait. pendingEventsEnabled decides which: while it is off,
 * promotions and coupons go to their lists, and gifts and bonuses survive only as the last event
 * type. Coupons are claimed through an outbox, from which a timer repeats those that didn't reach
 * the server. The last event type goes back to None when a gift, bonus or claim is done, and a
 * newer event replaces it.
 */
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Model/Player/GameCouponPublish.h"
#include "Classes/Model/Results/ServerAPIServiceRequest.h"
#include "Classes/Server/FriendsServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Dictionary;
using engine::log;
using engine::String;
using Json = AbstractJsonParser;

static constexpr const char* callbackGroup = "DeviceManagerSelectors";
static constexpr const char* callbackName = "handleExternalPromotionEvent";

PromotionsSchemeHandler::PromotionsSchemeHandler() {
    setPendingPromotions(Array::create());
    setPendingCoupons(Array::create());
}

void PromotionsSchemeHandler::uninitialize() {
    // The selector holds this object as its target, so it has to go before the object does.
    NDKHelper::RemoveSelectorsInGroup(callbackGroup);
}

void PromotionsSchemeHandler::listenExternalPromotionEvents() {
    // Registered before the message is sent, so that an answer which comes at once finds its
    // receiver.
    NDKHelper::AddSelector(callbackGroup, callbackName, &PromotionsSchemeHandler::promotionReceived, this);
    auto* parameters = Dictionary::create();
    parameters->setObject(String::create(callbackName), "to_be_called");
    SendMessageWithParams(callbackName, parameters);
}

static ExternalEventType typeOf(const Dictionary* event) {
    const int type = Json::getInt(event, "type", 0);
    // The upper bound is the last enumerator: 5 is still known, 6 becomes None. A new kind at the
    // end has to move this bound.
    const bool isKnown = type >= 1 && type <= static_cast<int>(ExternalEventType::OtherSpecialBonus);
    return isKnown ? static_cast<ExternalEventType>(type) : ExternalEventType::None;
}

static GameCouponPublish* couponFrom(const Dictionary* event) {
    auto* coupon = GameCouponPublish::create();
    coupon->setCouponId(Json::getLongLong(event, "couponId", 0));
    coupon->setUserId(Json::getLongLong(event, "couponPublisherId", 0));
    coupon->setGuid(Json::getString(event, "couponGuid"));
    coupon->setAction(Json::getString(event, "action"));
    return coupon;
}

/// The event again, as far as it is about the coupon.
static Dictionary* contentOf(const GameCouponPublish* coupon) {
    // The keys must match those in couponFrom(), which turns the entry back into a coupon for each
    // claim.
    auto* event = Dictionary::create();
    event->setObject(String::create(std::to_string(coupon->getCouponId())), "couponId");
    event->setObject(String::create(std::to_string(coupon->getUserId())), "couponPublisherId");
    event->setObject(coupon->getGuid(), "couponGuid");
    event->setObject(coupon->getAction(), "action");
    return event;
}

void PromotionsSchemeHandler::promotionReceived(engine::Object* object) {
    log("promotionReceived called");
    const auto* event = engine::cast<Dictionary>(object);
    if (!event)
        return;
    // Has to come first, because the gift and bonus handlers read the type instead of the event.
    setLastEventType(typeOf(event));
    handleCoupon(couponFrom(event));
    handlePromotion(Json::getString(event, "promotion"));
    handleGift(event);
    handleSpecialBonus();
}

static constexpr double secondsBetweenClaims = 5;

// ---- What waits

void PromotionsSchemeHandler::enablePendingEvents() {
    log("enablePendingEvents called");
    // Set before the promotion is handled, which would otherwise go back to the list. One
    // promotion is taken per call; coupons and gifts wait for their own checks.
    pendingEventsEnabled = true;
    if (auto* promotion = getPendingPromotions()->at<String>(0)) {
        handlePromotion(promotion);
        getPendingPromotions()->removeObjectAtIndex(0);
    }
    handleSpecialBonus();
    nextClaims.startOnce(secondsBetweenClaims);  // of what earlier sessions have left
}

void PromotionsSchemeHandler::disablePendingEvents() {
    log("disablePendingEvents called");
    pendingEventsEnabled = false;
}

void PromotionsSchemeHandler::checkForNextPendingCoupon() {
    if (auto* coupon = getPendingCoupons()->at<GameCouponPublish>(0)) {
        // Handled before it is removed. While events are disabled, a list of A and B becomes A, B,
        // A and then B, A, so nothing is lost.
        handleCoupon(coupon);  // back to the end while it can't be shown
        getPendingCoupons()->removeObjectAtIndex(0);
    }
}

void PromotionsSchemeHandler::checkForNextPendingGifts() {
    if (!isHandlingGift())
        return;
    // Both flags as "1" make handleGift() show the gifts without asking the server. While events
    // are disabled it returns early and the type stays Gift, so a later check can succeed.
    auto* launch = Dictionary::create();
    launch->setObject(String::create("1"), "onLaunch");
    launch->setObject(String::create("1"), "onNotificationClick");
    handleGift(launch);
}

void PromotionsSchemeHandler::handlePromotion(String* promotion) {
    if (!promotion || promotion->isEmpty())
        return;
    if (pendingEventsEnabled)
        log("Promotion : %s", promotion->getCString());
    else
        getPendingPromotions()->addObject(promotion);
}

void PromotionsSchemeHandler::handleSpecialBonus() {
    // Relies on the order of the enumerators: SpecialBonus and what follows it pass. While events
    // are disabled the type is kept, and enablePendingEvents() comes back to it.
    if (!pendingEventsEnabled || getLastEventType() < ExternalEventType::SpecialBonus)
        return;
    log("Checking for gifts initiated by external event!");
    locator()->getLobbyEngine()->setNeedsToDisplaySpecialBonusInLobby(true);
    setLastEventType(ExternalEventType::None);
}

// ---- Coupons

void PromotionsSchemeHandler::handleCoupon(GameCouponPublish* coupon) {
    // Every event is made into a coupon, so one that carries none is recognised here by its
    // missing guid.
    if (!coupon->getGuid() || coupon->getGuid()->isEmpty())
        return;
    if (pendingEventsEnabled)
        claimCoupon(coupons.add(contentOf(coupon)));
    else
        getPendingCoupons()->addObject(coupon);
}

/// An empty answer means that the server knows no such coupon, or not the player, whose session is over. So it is asked
/// once more when another call has had an answer.
void PromotionsSchemeHandler::claimCoupon(Outbox::Entry* entry, Session session) {
    Outbox::send(entry);
    auto* answer = ClosureDelegate<ClaimCouponResult*>::create(
        [held = StrongPointer(this), entry = StrongPointer(entry), session](ClaimCouponResult* result) {
            // Session::Lives marks the second attempt. An empty answer to that one is final, which
            // keeps the two calls from alternating forever.
            if (!result || !result->isEmpty() || session == Session::Lives)
                return held->claimAnswered(entry, result);
            using Pulled = ClosureDelegate<ServerAPIResult*>;
            // The closures hold the handler and the entry, so both last until the answers are in.
            locator()->getRemoteEngineServices()->getPullGamePlayerService()->pullPlayer(
                Pulled::create([=, result = StrongPointer(result)](const ServerAPIResult* player) {
                    if (player->isSuccess())
                        return held->claimCoupon(entry, Session::Lives);
                    // The pull failed too, so the empty answer proves nothing about the coupon.
                    // Marked as not reached, it makes claimAnswered() keep the claim for another
                    // try.
                    result->getResultInfo()->setResultCode(ServerAPIResultCode::ServerNotReached);
                    held->claimAnswered(entry, result);
                }));
        });
    locator()->getLobbyEngine()->claimCoupon(couponFrom(entry->getContent<Dictionary>()), answer);
}

void PromotionsSchemeHandler::claimAnswered(Outbox::Entry* entry, ClaimCouponResult* result) {
    // Only a failure to reach the server is worth repeating. Any other outcome, a refusal
    // included, ends the entry and is shown to the player.
    const bool isUnheard = result && result->isFailedToReach();
    coupons.end(entry, isUnheard ? Outbox::Answer::Unheard : Outbox::Answer::Taken);
    if (!isUnheard)
        return claimCouponResultReceived(result);
    nextClaims.startOnce(secondsBetweenClaims);
    setLastEventType(ExternalEventType::None);  // the lobby goes on
}

void PromotionsSchemeHandler::claimKeptCoupons(float) {
    const bool isOffline = locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline;
    const auto due = coupons.getDue();
    // Offline, it looks again after the same pause without spending an attempt. With events
    // disabled the timer isn't restarted here; enablePendingEvents() does that.
    if (pendingEventsEnabled && isOffline && !due.empty())
        nextClaims.startOnce(secondsBetweenClaims);
    else if (pendingEventsEnabled)
        for (const auto& entry : due)
            claimCoupon(entry);
}

void PromotionsSchemeHandler::claimCouponResultReceived(ClaimCouponResult* result) {
    auto* coupon = result && result->getGameCoupon() ? result->getGameCoupon() : GameCoupon::create();
    const auto* request = result && result->getResultInfo() ? result->getResultInfo()->getRequest() : nullptr;
    // Whoever asked is gone: nothing is shown, and the event type stays as it is.
    if (request && request->getOwner().hasLeft())
        return;
    coupon->setAction(request ? engine::cast<String>(request->getTarget()) : nullptr);
    // A status from the server is left alone. Otherwise a result without an info gives "Claimed",
    // while no result, or one with an info, gives "Invalid".
    if (!coupon->getStatus())  // without an info nobody was asked: he has taken it before
        coupon->setStatus(String::create(result && !result->getResultInfo() ? "Claimed" : "Invalid"));
    setLastEventType(ExternalEventType::None);
    locator()->getLobbyEngine()->displayClaimedCoupon(coupon);
}

// ---- Gifts

void PromotionsSchemeHandler::handleGift(const Dictionary* event) {
    if (!pendingEventsEnabled || !isHandlingGift())
        return;
    log("Checking for gifts initiated by external event!");
    const auto* launch = Json::getString(event, "onLaunch");
    const auto* click = Json::getString(event, "onNotificationClick");
    log("handleGift onLaunch:%s onNotification:%s", launch ? launch->getCString() : "NO",
        click ? click->getCString() : "NO");
    if (launch && click && launch->intValue() == 1) {  // the login has brought the gifts
        showGifts();
        return setLastEventType(ExternalEventType::None);
    }
    const bool isKnown = launch && click;
    if (!isKnown)
        log("handleGift onLaunch");
    auto* service = locator()->getRemoteEngineServices()->getGetPendingRequestsService();
    // With onLaunch "0", a click of "0" only stores the requests, and "1" also shows the gifts. If
    // either flag is missing, it is treated like a click.
    if (isKnown && click->intValue() != 1)
        service->getPendingRequests(DELEGATE(this, pendingRequestsReceived));
    else
        service->getPendingRequests(DELEGATE(this, pendingRequestsReceivedOnClick));
}

static void keepRequests(const GetPendingRequestsResult* result) {
    // After a failure the requests known before stay in place, so a click can still show those.
    if (result && result->isSuccess())
        locator()->getActivePlayerService()->setPendingRequest(result->getPendingRequests());
}

void PromotionsSchemeHandler::pendingRequestsReceived(GetPendingRequestsResult* result) {
    keepRequests(result);
    setLastEventType(ExternalEventType::None);
}

void PromotionsSchemeHandler::pendingRequestsReceivedOnClick(GetPendingRequestsResult* result) {
    keepRequests(result);
    const auto* requests = locator()->getActivePlayerService()->getPendingRequest();
    if (requests && !requests->isEmpty())
        showGifts();
    setLastEventType(ExternalEventType::None);
}

/// The social network needn't remind the player of them any more.
void PromotionsSchemeHandler::showGifts() {
    // The lobby is told even when no requests are known; only the removal below needs them.
    locator()->getLobbyEngine()->setNeedsToDisplayCollectGiftsInLobby(true);
    const auto* requests = locator()->getActivePlayerService()->getPendingRequest();
    if (!requests || requests->isEmpty())
        return;
    auto* ids = Array::create();
    // Request 12 for receiver 34 becomes "12_34".
    for (const auto* request : requests->all<PendingRequest>())
        ids->addObject(
            String::create(textOf(request->getSCNRequestId()) + "_" + textOf(request->getSCNReceiverMemberKey())));
    locator()->getSocialService()->removeGiftRequests(ids);
}
