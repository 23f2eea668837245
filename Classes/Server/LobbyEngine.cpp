/*
 * Keeps the lobby's state between scenes and carries its requests to the game server and the
 * social network. Popup flags and claimed coupons wait here until a delegate is there to show
 * them. Friends are loaded in two steps, first the list and then today's gift receivers, and the
 * caller is answered after the second. Gifts go first through the social network and then to the
 * server. Answers that bring a new player state hand it to the ActivePlayerService, and a failed
 * pull of the player is repeated by a timer.
 */
#include "Classes/Server/LobbyEngine.h"

#include <charconv>
#include <optional>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/FriendsServices.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::String;
using SocialCode = SocialServiceCompleteCode;

static IocContainer_::RemoteEngineServices* services() {
    return locator()->getRemoteEngineServices();
}

static ActivePlayerService* players() {
    return locator()->getActivePlayerService();
}

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

bool LobbyEngine::init(SocialService* service) {
    constexpr float secondsBetweenChecks = 20;
    socialService = service;
    // Runs the check every 20 seconds until uninitialize takes it off the scheduler again.
    scheduler()->scheduleSelector(&LobbyEngine::checkUpdatingTodaySentRequestReceiversNecessity, this,
                                  secondsBetweenChecks, false);
    return true;
}

void LobbyEngine::uninitialize() {
    scheduler()->unscheduleAllForTarget(this);
}

// ---- The lobby's popups and games

void LobbyEngine::setDelegate(LobbyEngineDelegate* newDelegate) {
    delegate = newDelegate;
    needsToDisplayClaimCoupon = false;  // what the lobby before this one showed is gone
}

// Writes the flags directly instead of calling the setters:
// setNeedsToDisplayClaimCouponInLobby(false) would go on to the next coupon in the queue, which
// still belongs to the last player.
void LobbyEngine::forgetPlayer() {
    needsToDisplayCollectGifts = needsToDisplaySpecialBonus = needsToDisplayClaimCoupon = false;
    claimCouponToDisplay = nullptr;
    claimedCoupons.clear();
    resetFacebookFriendsInGame();
}

void LobbyEngine::attemptOpenGame(long zoneId, Optional<GameZoneStatus> status) {
    // Without a lobby the wish to open a game is dropped. Unlike the popup flags, it isn't kept
    // for a later delegate.
    if (delegate)
        delegate->attemptOpenGame(zoneId, status);
}

void LobbyEngine::setNeedsToDisplayCollectGiftsInLobby(bool needs) {
    // std::exchange stores the new value and returns the old one, so the flag is kept even when no
    // lobby is there to act on it. Only a change from false to true asks the lobby for the popup;
    // setting true twice asks once.
    const bool isNew = std::exchange(needsToDisplayCollectGifts, needs) != needs;
    engine::log("(needsToDisplayCollectGiftsInLobby != needs) == %d", isNew);
    if (!isNew)
        return;
    engine::log("(delegate && needs) == %d", delegate && needs);
    if (delegate && needs)
        delegate->attemptCollectGiftsPopupShowing();
}

void LobbyEngine::setNeedsToDisplaySpecialBonusInLobby(bool needs) {
    // The same rule as for the collected gifts: the value is stored first, and the lobby is asked
    // only when it turns from false to true.
    if (std::exchange(needsToDisplaySpecialBonus, needs) != needs && delegate && needs)
        delegate->attemptSpecialBonusPopupShowing();
}

// Clearing the flag means that the current coupon is done with, so the next one gets its turn.
// Setting it asks the lobby first, and a refusal takes the flag back at once, which is how
// displayNextClaimedCoupon learns that nothing was shown. Without a delegate the value is merely
// stored.
void LobbyEngine::setNeedsToDisplayClaimCouponInLobby(bool needs) {
    if (std::exchange(needsToDisplayClaimCoupon, needs) == needs || !delegate)
        return;
    if (!needs)
        return displayNextClaimedCoupon();
    if (delegate->shouldShowClaimCouponPopup())
        delegate->attemptClaimCouponPopupShowing();
    else
        needsToDisplayClaimCoupon = false;
}

void LobbyEngine::displayClaimedCoupon(GameCoupon* coupon) {
    claimedCoupons.emplace_back(coupon);
    displayNextClaimedCoupon();
}

// Moves one coupon from the queue to the display, if none is due and a lobby is there. With A and
// B queued, A is taken and becomes due while B waits; when the popup for A clears the flag, the
// setter calls this again and B follows.
void LobbyEngine::displayNextClaimedCoupon() {
    if (claimedCoupons.empty() || needsToDisplayClaimCoupon || !delegate)
        return;
    // A strong copy, because pop_front drops the queue's own reference while the coupon is still
    // needed below.
    const StrongPointer<GameCoupon> coupon = claimedCoupons.front();
    claimedCoupons.pop_front();
    setClaimCouponToDisplayInLobby(coupon);
    setNeedsToDisplayClaimCouponInLobby(true);
    // The coupon counts as handed over if its flag is still set, or if the lobby has already put
    // something else in its place during the call. Otherwise the lobby refused, and the coupon
    // goes back to the front so that the order is kept.
    if (needsToDisplayClaimCoupon || getClaimCouponToDisplayInLobby() != coupon)
        return;
    setClaimCouponToDisplayInLobby(nullptr);  // the lobby can't show it now
    claimedCoupons.push_front(coupon);
}

GameCoupon* LobbyEngine::getClaimCouponToDisplayInLobby() const {
    return claimCouponToDisplay;
}

void LobbyEngine::setClaimCouponToDisplayInLobby(GameCoupon* coupon) {
    claimCouponToDisplay = coupon;
}

// ---- Time to look for today's gifts again

void LobbyEngine::checkUpdatingTodaySentRequestReceiversNecessity(float) {
    constexpr double freshSeconds = 7.2;
    constexpr long long day = 24 * 60 * 60;
    const double now = TimeUtils::getCurrentTime();
    const auto secondOfDay = [](double time) { return static_cast<long long>(time) % day; };
    if (now - receiversTime < freshSeconds && secondOfDay(receiversTime) >= secondOfDay(now))
        return;
    // Goes through a copy, because an observer may add or remove observers while it is being told,
    // which would invalidate the iterators of the member. The pointers are weak, so those whose
    // object is gone are skipped.
    for (const auto& observer : std::vector(observers))
        if (observer)
            observer->timeToUpdateTodaySentRequestReceivers();
}

void LobbyEngine::addUpdatingTodaySentRequestReceiversNecessityObserver(
    UpdatingTodaySentRequestReceiversNecessityObserver* observer) {
    if (observer)
        observers.emplace_back(observer);
}

void LobbyEngine::removeUpdatingTodaySentRequestReceiversNecessityObserver(
    UpdatingTodaySentRequestReceiversNecessityObserver* observer) {
    // Removes one entry per call, so an observer that was added twice has to be removed twice. An
    // unknown observer changes nothing.
    const auto place = std::find_if(observers.begin(), observers.end(),
                                    [&](const auto& added) { return added.getInterface() == observer; });
    if (observer && place != observers.end())
        observers.erase(place);
}

// ---- Friends in the game

/// The keys of the social network are numbers.
static std::optional<long long> numberOf(const String* key) {
    long long number = 0;
    if (!key)
        return {};
    const std::string& text = key->getText();
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// Sets the gift state of all given friends from the server's list of receivers. Without a
// successful result it leaves the states as they were, so a failed request doesn't make somebody
// able to receive again. A successful but empty list sets everybody to CanReceive.
static void markFriendsWhichAlreadyReceivedGift(const Array* friends,
                                                const GetTodaySentRequestReceiversResult* result) {
    if (!friends || !result || !result->isSuccess())
        return;
    std::vector<long long> receivers;
    if (const auto* keys = result->getSCNMemberKeysWithUserIds())
        for (const auto* receiver : keys->all<SCNMemberKeyWithUserId>())
            if (const auto number = numberOf(receiver->getSCNMemberKey()))
                receivers.push_back(*number);
    const auto isReceiver = [&](long long key) {
        return std::find(receivers.begin(), receivers.end(), key) != receivers.end();
    };
    for (auto* user : friends->all<GameUserShort>()) {
        const auto key = numberOf(user->getSCNMemberKey());
        // A friend matches by his user id or by his network key. Keys are compared as numbers, so
        // "042" and "42" are the same; a friend whose key isn't a number can still match by user
        // id.
        const bool hasReceived = isReceiver(user->getUserId()) || (key && isReceiver(*key));
        user->setGiftState(hasReceived ? GiftReceiverState::ReceivedToday : GiftReceiverState::CanReceive);
    }
}

void LobbyEngine::getFriendsInGame(Callback<GetFriendsInGameResult>* callback) {
    if (!friendsInGameCallers)
        friendsInGameCallers = MulticastVoidDelegate1<GetFriendsInGameResult*>::create();
    // The caller is added before the request starts, so that even an immediate answer finds him in
    // the list.
    friendsInGameCallers->add(callback);
    services()->getGetFriendsInGameService()->getFriendsInGame(DELEGATE(this, receivedFriendsInGame));
    locator()->getGATracker()->trackEvent(String::create("Facebook"), String::create("GetFriends"),
                                          socialService->getDeviceInfoString());
}

void LobbyEngine::receivedFriendsInGame(GetFriendsInGameResult* result) {
    // Kept in a member because the callers get this result only after the second request, for the
    // gift receivers, has been answered.
    friendsInGameResult = result;
    const auto* player = players()->getActivePlayer();
    auto* friends = result && result->isSuccess() ? result->getFriends() : nullptr;
    // Without a player or friends there are no gift states to ask for, so the callers are answered
    // right away with whatever came, a failure included.
    if (!player || !friends || friends->isEmpty())
        return answerFriendsInGame();
    setFriendsInGame(friends);
    services()->getGetTodaySentRequestReceiversService()->getReceivers(
        player->getUserId(), DELEGATE(this, receivedTodaySentRequestReceivers));
}

void LobbyEngine::receivedTodaySentRequestReceivers(GetTodaySentRequestReceiversResult* result) {
    // Marks the friends before the callers are answered, so that they already see the gift states.
    // The callers are answered even if this second request failed; the friends then keep the
    // states they had.
    markFriendsWhichAlreadyReceivedGift(getFriendsInGame(), result);
    answerFriendsInGame();
    receiversTime = TimeUtils::getCurrentTime();
}

void LobbyEngine::answerFriendsInGame() {
    // A strong copy keeps the result alive during the callbacks: one of them may ask for the
    // friends again, and a new answer would replace the member.
    const auto result = friendsInGameResult;
    friendsInGameCallers->executeWithClear(result);
}

// Looks only at the friends loaded so far. A user who isn't among them, or a list that hasn't come
// yet, gives false.
bool LobbyEngine::hasUserReceivedGiftToday(long long userId) const {
    if (getFriendsInGame())
        for (const auto* user : getFriendsInGame()->all<GameUserShort>())
            if (user->getUserId() == userId)
                return user->getGiftState() == GiftReceiverState::ReceivedToday;
    return false;
}

// Changes the state in memory without asking the server, so the lobby can show a gift as given
// before the next answer about receivers comes.
void LobbyEngine::handleUserReceivedGiftToday(long long userId) {
    if (getFriendsInGame())
        for (auto* user : getFriendsInGame()->all<GameUserShort>())
            if (user->getUserId() == userId)
                user->setGiftState(GiftReceiverState::ReceivedToday);
}

// ---- Friends to send a gift to

void LobbyEngine::getFriendsToSendGift(engine::Object* target, FriendsSelector selector) {
    // There is room for one caller: a newer request takes the place of one that still waits.
    friendsToSendGiftCaller = {target, selector};
    socialService->getFacebookFriendsFullList(this, &LobbyEngine::socialFriendsFullListReceived);
}

// Holds the friends while the server is asked who had a gift today. The network's own code isn't
// passed on; with a player present, the caller's Success or Failure comes from that second answer.
void LobbyEngine::socialFriendsFullListReceived(SocialCode, Array* friends) {
    const auto* player = players()->getActivePlayer();
    if (!player)
        return friendsToSendGiftCaller.answer(SocialCode::Failure, nullptr);
    if (friends && !friends->isEmpty())
        socialFriendsFullList = friends;
    services()->getGetTodaySentRequestReceiversService()->getReceivers(
        player->getUserId(), DELEGATE(this, receivedTodaySentRequestReceiversForSocialFriendsFullList));
}

void LobbyEngine::receivedTodaySentRequestReceiversForSocialFriendsFullList(
    GetTodaySentRequestReceiversResult* result) {
    if (!result)
        return;
    // Taking the list out of the member leaves it null, so a later request that brings no friends
    // can't answer with these.
    const auto friends = std::exchange(socialFriendsFullList, nullptr);
    markFriendsWhichAlreadyReceivedGift(friends, result);
    friendsToSendGiftCaller.answer(result->isSuccess() ? SocialCode::Success : SocialCode::Failure, friends);
}

// ---- Sending a gift

static String* receiverKeyOf(engine::Object* receiver) {
    // A user without a key falls through to the second cast, which gives null for him, as for any
    // object that isn't a PendingRequest.
    if (const auto* user = engine::cast<GameUserShort>(receiver); user && user->getSCNMemberKey())
        return user->getSCNMemberKey();
    const auto* request = engine::cast<PendingRequest>(receiver);
    return request ? request->getSCNSenderMemberKey() : nullptr;
}

void LobbyEngine::sendGift(const Array* friends, GiftType type, engine::Object* target, GiftSelector selector) {
    sendGiftCaller = {target, selector};
    // Holds the target strongly until answerSendGift, as the answer comes two asynchronous steps
    // later.
    sendGiftTarget = target;
    giftType = type;
    auto *receivers = Array::create(), *excluded = Array::create();
    if (friends)
        for (auto* receiver : *friends)
            receivers->addObject(receiverKeyOf(receiver));
    // Exclusions matter only when the player chooses on the network himself. If A has had a gift
    // today and B hasn't, an empty or null array sends A as excluded; with named receivers the
    // excluded list stays empty.
    if (receivers->isEmpty() && getFriendsInGame())
        for (const auto* user : getFriendsInGame()->all<GameUserShort>())
            if (user->getGiftState() == GiftReceiverState::ReceivedToday)
                excluded->addObject(user->getSCNMemberKey());
    socialService->sendGiftToFacebookFriends(receivers, excluded, this, &LobbyEngine::onSendGiftResultIdsReceived);
}

void LobbyEngine::onSendGiftResultIdsReceived(SocialCode code, String* requestId, Array* receiverIds) {
    // If the network step didn't succeed, the server isn't asked at all. The exchange resets the
    // member to Unknown and still gives the caller the type he tried to send.
    if (code != SocialCode::Success)
        return answerSendGift(std::exchange(giftType, GiftType::Unknown), ServerAPIResultCode::ServerNotReached);
    services()->getSendGiftRequestService()->createSendGiftRequest(receiverIds, players()->getActivePlayer(), requestId,
                                                                   giftType,
                                                                   DELEGATE(this, onSendGiftRequestResultReceived));
}

void LobbyEngine::onSendGiftRequestResultReceived(SendGiftRequestResult* result) {
    // An empty result counts as sent too; only a missing or a failed one that isn't empty is
    // reported as ServerNotReached.
    const bool isSent = result && (result->isSuccess() || result->isEmpty());
    answerSendGift(giftType, isSent ? ServerAPIResultCode::Success : ServerAPIResultCode::ServerNotReached);
}

void LobbyEngine::answerSendGift(GiftType type, ServerAPIResultCode code) {
    // The member is cleared before the answer, because the selector may start another gift whose
    // target must not be wiped afterwards. The local copy keeps the old target alive until the
    // call returns.
    const auto held = std::exchange(sendGiftTarget, nullptr);
    sendGiftCaller.answer(type, code);
}

// ---- The server

void LobbyEngine::getTopPlayers(int count, const String* rank, bool isSCNLimited,
                                Callback<GetTopPlayersResult>* callback) {
    services()->getGetTopPlayersService()->getTopPlayers(count, rank, isSCNLimited, callback);
}

void LobbyEngine::playDailyBonus(Callback<DynamicBonusResult>* callback) {
    services()->getDailyBonusService()->playDailyBonus(callback);
}

void LobbyEngine::playRouletteBonus(int friendsCount, long value, Callback<RouletteBonusResult>* callback) {
    services()->getRouletteBonusService()->playRouletteBonus(friendsCount, value, callback);
}

void LobbyEngine::dispatchGameEventMessage(const String* name, bool flag, Callback<DispatchGameEventResult>* callback) {
    services()->getDispatchGameEventService()->dispatchGameEventMessage(name, flag, callback);
}

void LobbyEngine::acceptGift(const String* requestId, int option, Callback<AcceptGiftResult>* callback) {
    const auto* appKey = IocContainer::currentGeneralConfiguration()->getSCNAppUniqueKey();
    // The caller's callback is added before giftAccepted, which then stores the new player, if the
    // gift was accepted.
    auto* callbacks = MulticastVoidDelegate1<AcceptGiftResult*>::create();
    callbacks->add(callback);
    callbacks->add(DELEGATE(this, giftAccepted));
    services()->getAcceptGiftService()->acceptGift(requestId, option, appKey, true, callbacks);
}

void LobbyEngine::giftAccepted(AcceptGiftResult* result) {
    if (result && result->isSuccess())
        players()->updateActivePlayer(result->getPlayer(), false);
}

void LobbyEngine::whoIsTheKing(Callback<WhoIsTheKingResult>* callback) {
    services()->getWhoIsTheKingService()->whoIsTheKing(callback);
}

void LobbyEngine::deleteRequest(const String* requestId, Callback<DeleteRequestResult>* callback) {
    services()->getDeleteRequestService()->deleteRequest(requestId, callback);
}

// The prefix keeps coupons apart from the message rewards that share the same RewardClaims: a guid
// of "ab12" is held as "coupon ab12".
static std::string nameOf(const GameCouponPublish* coupon) {
    return "coupon " + textOf(coupon ? coupon->getGuid() : nullptr);
}

bool LobbyEngine::claimCoupon(const GameCouponPublish* coupon, Callback<ClaimCouponResult>* callback) {
    const std::string name = nameOf(coupon);
    // The order counts: begin comes last because it enters the claim, so a coupon that is null or
    // has no guid is refused without leaving an entry that nothing would end. The callback hears
    // of a refusal before this method returns.
    if (!coupon || textOf(coupon->getGuid()).empty() || !rewardClaims.begin(name)) {
        if (callback)
            callback->execute(ClaimCouponResult::create(nullptr));
        return false;
    }
    auto* callbacks = MulticastVoidDelegate1<ClaimCouponResult*>::create();
    // Ends the claim in the first callback, so that the caller's own, added after it, can already
    // claim again after a failure. The closure holds the engine strongly, since rewardClaims has
    // to exist when the answer comes.
    callbacks->add(ClosureDelegate<ClaimCouponResult*>::create([held = StrongPointer(this), name](auto* result) {
        held->rewardClaims.end(name, result && result->isSuccess());
    }));
    callbacks->add(callback);
    services()->getClaimCouponService()->claimCoupon(coupon, callbacks);
    return true;
}

namespace {

/// It is asked again until it answers. The player knows nothing of it: failures in a row don't take him away to a new
/// login, from the popup that he is reading.
class PatientPullService : public PullGamePlayerService {
    bool shouldReloginOnFailure() const override { return false; }
};

}  // namespace

/// With all that he has won.
void LobbyEngine::pullPlayer() {
    constexpr double untilSettled = 1;
    // As long as settle() returns true, no pull is sent. The timer comes back a second later
    // through pullPlayerOnceConnected, and the wins are looked at again.
    if (locator()->getGameEngine()->getUnsettledWins()->settle())
        return nextPull.startOnce(untilSettled);
    LazyService<PatientPullService>::construct()->pullPlayer(DELEGATE(this, playerPulled));
}

static constexpr double secondsBetweenPulls = 5;

// A missing result and one without a player are treated alike: the timer is set for five seconds,
// without a limit on the number of tries.
void LobbyEngine::playerPulled(ServerAPIResult* result) {
    if (result && result->getPlayer())
        players()->updateActivePlayer(result->getPlayer(), false);
    else
        nextPull.startOnce(secondsBetweenPulls);
}

void LobbyEngine::pullPlayerOnceConnected(float) {
    // Offline, no request is made and the timer simply starts again. Once connected it calls
    // pullPlayer rather than the service, so that wins which have come up meanwhile are settled
    // first.
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        nextPull.startOnce(secondsBetweenPulls);
    else
        pullPlayer();
}

bool LobbyEngine::isCouponTaken(const GameCouponPublish* coupon) const {
    // Has to build the name in the same way as claimCoupon, or a claimed coupon wouldn't be found.
    return rewardClaims.isTaken(nameOf(coupon));
}

void LobbyEngine::claimCouponAndUpdatePlayer(const GameCouponPublish* coupon, Callback<ClaimCouponResult>* callback) {
    auto* callbacks = MulticastVoidDelegate1<ClaimCouponResult*>::create();
    callbacks->add(callback);
    callbacks->add(DELEGATE(this, claimCouponReceived));
    // The returned bool can be ignored: a refusal reaches both callbacks as a result too, and
    // claimCouponReceived changes the player only after a success that brings one.
    claimCoupon(coupon, callbacks);
}

void LobbyEngine::claimCouponReceived(ClaimCouponResult* result) {
    const auto* coupon = result && result->isSuccess() ? result->getGameCoupon() : nullptr;
    if (coupon && coupon->getPlayer())
        players()->updateActivePlayer(coupon->getPlayer(), false);
}

void LobbyEngine::updateSettings(const String* settings, Callback<UpdateDeviceSettingsResult>* callback) {
    services()->getUpdateDeviceSettingsService()->updateSettings(settings, callback);
}

void LobbyEngine::updateAllowNotificationsSettings(bool allow, Callback<UpdateDeviceSettingsResult>* callback) {
    updateSettings(
        String::create(allow ? R"({\"AllowNotifications\":\"true\"})" : R"({\"AllowNotifications\":\"false\"})"),
        callback);
}
