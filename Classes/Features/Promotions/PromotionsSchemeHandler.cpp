#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Model/Player/GameCouponPublish.h"
#include "Classes/Model/Results/ServerAPIServiceRequest.h"
#include "Classes/Server/FriendsServices.h"
#include "Classes/Server/LobbyEngine.h"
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
    NDKHelper::RemoveSelectorsInGroup(callbackGroup);
}

void PromotionsSchemeHandler::listenExternalPromotionEvents() {
    NDKHelper::AddSelector(callbackGroup, callbackName, &PromotionsSchemeHandler::promotionReceived, this);
    auto* parameters = Dictionary::create();
    parameters->setObject(String::create(callbackName), "to_be_called");
    SendMessageWithParams(callbackName, parameters);
}

static ExternalEventType typeOf(const Dictionary* event) {
    const int type = Json::getInt(event, "type", 0);
    const bool isKnown = type >= 1 && type <= static_cast<int>(ExternalEventType::OtherSpecialBonus);
    return isKnown ? static_cast<ExternalEventType>(type) : ExternalEventType::None;
}

void PromotionsSchemeHandler::promotionReceived(engine::Object* object) {
    log("promotionReceived called");
    const auto* event = engine::cast<Dictionary>(object);
    if (!event)
        return;
    setLastEventType(typeOf(event));
    auto* coupon = GameCouponPublish::create();
    coupon->setCouponId(Json::getLongLong(event, "couponId", 0));
    coupon->setUserId(Json::getLongLong(event, "couponPublisherId", 0));
    coupon->setGuid(Json::getString(event, "couponGuid"));
    coupon->setAction(Json::getString(event, "action"));
    handleCoupon(coupon);
    handlePromotion(Json::getString(event, "promotion"));
    handleGift(event);
    handleSpecialBonus();
}

// ---- What waits

void PromotionsSchemeHandler::enablePendingEvents() {
    log("enablePendingEvents called");
    pendingEventsEnabled = true;
    if (auto* promotion = getPendingPromotions()->at<String>(0)) {
        handlePromotion(promotion);
        getPendingPromotions()->removeObjectAtIndex(0);
    }
    handleSpecialBonus();
}

void PromotionsSchemeHandler::disablePendingEvents() {
    log("disablePendingEvents called");
    pendingEventsEnabled = false;
}

void PromotionsSchemeHandler::checkForNextPendingCoupon() {
    if (auto* coupon = getPendingCoupons()->at<GameCouponPublish>(0)) {
        handleCoupon(coupon);  // back to the end while it can't be shown
        getPendingCoupons()->removeObjectAtIndex(0);
    }
}

void PromotionsSchemeHandler::checkForNextPendingGifts() {
    if (!isHandlingGift())
        return;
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
    if (!pendingEventsEnabled || getLastEventType() < ExternalEventType::SpecialBonus)
        return;
    log("Checking for gifts initiated by external event!");
    locator()->getLobbyEngine()->setNeedsToDisplaySpecialBonusInLobby(true);
    setLastEventType(ExternalEventType::None);
}

// ---- Coupons

void PromotionsSchemeHandler::handleCoupon(GameCouponPublish* coupon) {
    if (!coupon->getGuid() || coupon->getGuid()->isEmpty())
        return;
    if (pendingEventsEnabled)
        claimCoupon(coupon, locator()->getActivePlayerService()->getUserIdThreadSafe());
    else
        getPendingCoupons()->addObject(coupon);
}

void PromotionsSchemeHandler::claimCoupon(GameCouponPublish* coupon, long long playerId) {
    constexpr double secondsBetweenClaims = 5;
    auto* answer = ClosureDelegate<ClaimCouponResult*>::create(
        [held = StrongPointer(this), coupon = StrongPointer(coupon), playerId](ClaimCouponResult* result) {
            if (!result || !result->isFailedToReach())
                return held->claimCouponResultReceived(result);
            held->unansweredCoupons.push_back({coupon, playerId});
            held->nextClaims.startOnce(secondsBetweenClaims);
            held->setLastEventType(ExternalEventType::None);  // the lobby goes on
        });
    locator()->getLobbyEngine()->claimCoupon(coupon, answer);
}

void PromotionsSchemeHandler::claimUnansweredCoupons(float) {
    constexpr double untilNextLook = 5;
    const bool isOffline = locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline;
    const long long player = locator()->getActivePlayerService()->getUserIdThreadSafe();
    for (const auto& [coupon, playerId] : std::exchange(unansweredCoupons, {}))
        if (pendingEventsEnabled && !isOffline && playerId == player)
            claimCoupon(coupon, playerId);
        else
            unansweredCoupons.push_back({coupon, playerId});
    if (!unansweredCoupons.empty())
        nextClaims.startOnce(untilNextLook);
}

void PromotionsSchemeHandler::claimCouponResultReceived(ClaimCouponResult* result) {
    auto* coupon = result && result->getGameCoupon() ? result->getGameCoupon() : GameCoupon::create();
    const auto* request = result && result->getResultInfo() ? result->getResultInfo()->getRequest() : nullptr;
    if (request && request->getOwner().hasLeft())
        return;
    coupon->setAction(request ? engine::cast<String>(request->getTarget()) : nullptr);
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
    if (isKnown && click->intValue() != 1)
        service->getPendingRequests(DELEGATE(this, pendingRequestsReceived));
    else
        service->getPendingRequests(DELEGATE(this, pendingRequestsReceivedOnClick));
}

static void keepRequests(const GetPendingRequestsResult* result) {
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
    locator()->getLobbyEngine()->setNeedsToDisplayCollectGiftsInLobby(true);
    const auto* requests = locator()->getActivePlayerService()->getPendingRequest();
    if (!requests || requests->isEmpty())
        return;
    auto* ids = Array::create();
    for (const auto* request : requests->all<PendingRequest>())
        ids->addObject(
            String::create(textOf(request->getSCNRequestId()) + "_" + textOf(request->getSCNReceiverMemberKey())));
    locator()->getSocialService()->removeGiftRequests(ids);
}
