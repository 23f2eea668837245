#pragma once

#include <deque>
#include <vector>

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Server/RewardClaims.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Classes/Utils/Objects/WaitingCaller.h"
#include "Classes/Utils/Time/WeakTimer.h"

class AcceptGiftResult;
class ClaimCouponResult;
class DeleteRequestResult;
class DispatchGameEventResult;
class DynamicBonusResult;
class GameCoupon;
class GameCouponPublish;
class GetFriendsInGameResult;
class GetTodaySentRequestReceiversResult;
class GetTopPlayersResult;
class RouletteBonusResult;
class SendGiftRequestResult;
class ServerAPIResult;
class SocialService;
class UpdateDeviceSettingsResult;
class WhoIsTheKingResult;
enum class ServerAPIResultCode;
enum class SocialServiceCompleteCode;

/// The lobby scene: shows what it is asked for when it can.
class LobbyEngineDelegate {
public:
    virtual ~LobbyEngineDelegate() = default;
    virtual void attemptCollectGiftsPopupShowing() = 0;
    virtual void attemptFirstTimeLevelStatusShowing() = 0;
    virtual void attemptSpecialBonusPopupShowing() = 0;
    virtual bool shouldShowClaimCouponPopup() = 0;
    virtual void attemptClaimCouponPopupShowing() = 0;
    /// Without a status the zone's own counts.
    virtual void attemptOpenGame(long zoneId, Optional<GameZoneStatus> status) = 0;
};

class UpdatingTodaySentRequestReceiversNecessityObserver {
public:
    virtual ~UpdatingTodaySentRequestReceiversNecessityObserver() = default;
    /// Time to ask again whom the player has sent a gift today.
    virtual void timeToUpdateTodaySentRequestReceivers() = 0;
};

/// What the lobby knows and asks for: the friends who play too and their gifts, coupons, bonuses, and which popups are
/// due when the player enters.
class LobbyEngine : public engine::Object {
public:
    template <class Result>
    using Callback = AbstractVoidDelegate1<Result*>;

    /// Watches the time from now on.
    bool init(SocialService* service);
    void uninitialize() override;

    LobbyEngineDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(LobbyEngineDelegate* newDelegate);
    /// Another player has come: what was to be shown to the last one is none of his.
    void forgetPlayer();
    /// As if the player had chosen the game in the lobby.
    void attemptOpenGame(long zoneId, Optional<GameZoneStatus> status);

    // ---- Popups that are due. The lobby tries to show a popup as soon as it becomes due.

    bool getNeedsToDisplayCollectGiftsInLobby() const { return needsToDisplayCollectGifts; }
    void setNeedsToDisplayCollectGiftsInLobby(bool needs);
    bool getNeedsToDisplaySpecialBonusInLobby() const { return needsToDisplaySpecialBonus; }
    void setNeedsToDisplaySpecialBonusInLobby(bool needs);
    /// Doesn't stay due when the lobby can't show it now.
    bool getNeedsToDisplayClaimCouponInLobby() const { return needsToDisplayClaimCoupon; }
    void setNeedsToDisplayClaimCouponInLobby(bool needs);

    /// Shows the coupon when those before it are done with and the lobby can.
    void displayClaimedCoupon(GameCoupon* coupon);
    /// The lobby can show one now.
    void displayNextClaimedCoupon();

    GameCoupon* getClaimCouponToDisplayInLobby() const;
    void setClaimCouponToDisplayInLobby(GameCoupon* coupon);
    PLAIN_VALUE(bool, ShouldDisplayPopupsInLobbyOnNextEnter, true)
    PLAIN_VALUE(bool, ShouldDisplayDailyBonusPopup, true)
    PLAIN_VALUE(int, LastViewedGameSelectorPageIndex, 0)
    PLAIN_VALUE(double, AuthorizationTimestamp, 0)  // of the last login request, in seconds since 1970
    PLAIN_VALUE(bool, IsLoginSequence, true)        // until the lobby has shown its popups after the start

    // ---- Friends and gifts

    /// The friends who play too, as far as they are known: an array of GameUserShort, or null.
    PLAIN_OBJECT(engine::Array, FriendsInGame)
    void resetFacebookFriendsInGame() { setFriendsInGame(nullptr); }
    /// Asks the server for them; they come with the state of their gifts. One answer serves everybody who waits.
    void getFriendsInGame(Callback<GetFriendsInGameResult>* callback);
    bool hasUserReceivedGiftToday(long long userId) const;
    void handleUserReceivedGiftToday(long long userId);

    /// Gets Success or Failure and all friends on the social network with the state of their gifts, or null.
    using FriendsSelector = engine::Selector<SocialServiceCompleteCode, engine::Array*>;
    void getFriendsToSendGift(engine::Object* target, FriendsSelector selector);

    /// Gets Success or ServerNotReached.
    using GiftSelector = engine::Selector<GiftType, ServerAPIResultCode>;
    /// To each GameUserShort, and to the sender of each PendingRequest. With an empty array the player chooses on the
    /// social network, among those who have had no gift today. A newer gift takes the place of one on its way.
    void sendCoinsGift(const engine::Array* friends, engine::Object* target, GiftSelector selector) {
        sendGift(friends, GiftType::FreeCoins, target, selector);
    }
    void send5RoundsGift(const engine::Array* friends, engine::Object* target, GiftSelector selector) {
        sendGift(friends, GiftType::Free5Spins, target, selector);
    }
    void send10RoundsGift(const engine::Array* friends, engine::Object* target, GiftSelector selector) {
        sendGift(friends, GiftType::Free10Spins, target, selector);
    }
    /// An observer that was added twice hears twice.
    void addUpdatingTodaySentRequestReceiversNecessityObserver(
        UpdatingTodaySentRequestReceiversNecessityObserver* observer);
    void removeUpdatingTodaySentRequestReceiversNecessityObserver(
        UpdatingTodaySentRequestReceiversNecessityObserver* observer);

    // ---- The server. Callbacks may be null.

    void getTopPlayers(int count, const engine::String* rank, bool isSCNLimited,
                       Callback<GetTopPlayersResult>* callback);
    /// The best hundred.
    void getTopPlayers(Callback<GetTopPlayersResult>* callback) { getTopPlayers(100, nullptr, false, callback); }
    void playDailyBonus(Callback<DynamicBonusResult>* callback);
    void playRouletteBonus(int friendsCount, long value, Callback<RouletteBonusResult>* callback);
    void playRouletteBonus(int friendsCount, Callback<RouletteBonusResult>* callback) {
        playRouletteBonus(friendsCount, 0, callback);
    }
    void dispatchGameEventMessage(const engine::String* name, bool flag, Callback<DispatchGameEventResult>* callback);
    void acceptGift(const engine::String* requestId, int option, Callback<AcceptGiftResult>* callback);
    void acceptGift(const engine::String* requestId, Callback<AcceptGiftResult>* callback) {
        acceptGift(requestId, -1, callback);
    }
    void whoIsTheKing(Callback<WhoIsTheKingResult>* callback);
    void deleteRequest(const engine::String* requestId, Callback<DeleteRequestResult>* callback);
    /// False, and a refusal for the callback, when it is taken or being taken. Refused by the server, it can be claimed
    /// again.
    bool claimCoupon(const GameCouponPublish* coupon, Callback<ClaimCouponResult>* callback);
    bool isCouponTaken(const GameCouponPublish* coupon) const;
    /// When the player sees coins that the server has refused: it knows what he has.
    void pullPlayer();
    /// Of rewards that a message brings.
    RewardClaims* getRewardClaims() { return &rewardClaims; }
    /// The player changes after the callback.
    void claimCouponAndUpdatePlayer(const GameCouponPublish* coupon, Callback<ClaimCouponResult>* callback);
    void updateSettings(const engine::String* settings, Callback<UpdateDeviceSettingsResult>* callback);
    /// Tells the server whether it may send notifications.
    void updateAllowNotificationsSettings(bool allow, Callback<UpdateDeviceSettingsResult>* callback);

private:
    void checkUpdatingTodaySentRequestReceiversNecessity(float);
    void receivedFriendsInGame(GetFriendsInGameResult* result);
    void receivedTodaySentRequestReceivers(GetTodaySentRequestReceiversResult* result);
    void answerFriendsInGame();
    void socialFriendsFullListReceived(SocialServiceCompleteCode code, engine::Array* friends);
    void receivedTodaySentRequestReceiversForSocialFriendsFullList(GetTodaySentRequestReceiversResult* result);
    void sendGift(const engine::Array* friends, GiftType type, engine::Object* target, GiftSelector selector);
    void answerSendGift(GiftType type, ServerAPIResultCode code);
    void onSendGiftResultIdsReceived(SocialServiceCompleteCode code, engine::String* requestId,
                                     engine::Array* receiverIds);
    void onSendGiftRequestResultReceived(SendGiftRequestResult* result);
    void giftAccepted(AcceptGiftResult* result);
    void claimCouponReceived(ClaimCouponResult* result);
    void playerPulled(ServerAPIResult* result);
    void pullPlayerOnceConnected(float);

    StrongPointer<SocialService> socialService;
    WeakInterface<LobbyEngineDelegate> delegate;
    bool needsToDisplayCollectGifts = false;
    bool needsToDisplaySpecialBonus = false;
    bool needsToDisplayClaimCoupon = false;
    StrongPointer<GameCoupon> claimCouponToDisplay;
    std::deque<StrongPointer<GameCoupon>> claimedCoupons;  // that come after it
    RewardClaims rewardClaims;
    WeakTimer nextPull{this, &LobbyEngine::pullPlayerOnceConnected};

    double receiversTime = 0;  // when the gifts' receivers came last, in seconds since 1970
    std::vector<WeakInterface<UpdatingTodaySentRequestReceiversNecessityObserver>> observers;
    StrongPointer<MulticastVoidDelegate1<GetFriendsInGameResult*>> friendsInGameCallers;
    StrongPointer<GetFriendsInGameResult> friendsInGameResult;
    WaitingCaller<SocialServiceCompleteCode, engine::Array*> friendsToSendGiftCaller;
    StrongPointer<engine::Array> socialFriendsFullList;
    WaitingCaller<GiftType, ServerAPIResultCode> sendGiftCaller;
    StrongPointer<engine::Object> sendGiftTarget;  // stays until the answer: a gift may hang on it
    GiftType giftType = GiftType::Unknown;
};
