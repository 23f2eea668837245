#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Messages/EventMessageBanner.h"
#include "Classes/Model/Messages/EventMessageSale.h"
#include "Classes/Model/Player/GameCouponPublish.h"
#include "Classes/Model/RewardProtocol.h"
#include "Classes/Model/Social/TournamentData.h"

/// A condition on the player: none, or the value that he must have.
enum class kSpecificValue { Any = -1, No, Yes };
enum class EventMessageDataActionType { None = -1, RateUsIndicator, NativeRateUs };

namespace EventMessageData_ {

/// When a message reminds the player, and what follows a purchase.
class SpecialBehavior : public engine::Object {
public:
    PLAIN_VALUE(int, PopupSecondsBeforeExpire, 0)
    PLAIN_OBJECT(engine::String, PostPurchaseEvent)
};

/// A counter towards a goal.
class Accumulator : public engine::Object {
public:
    PLAIN_VALUE(long long, Id, -1)
    PLAIN_VALUE(double, Version, -1)
    PLAIN_VALUE(long long, Goal, -1)
    PLAIN_VALUE(long long, Count, 0)
};

/// A field of the player to bring up to date after the message.
class UpdateGameUser : public engine::Object {
public:
    PLAIN_OBJECT(engine::String, CustomField)
};

/// A reward of the message.
class Rewards : public engine::Object, public RewardProtocol {
public:
    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;
};

}  // namespace EventMessageData_

/// What an event message offers or announces.
class EventMessageData : public GameEntity {
public:
    SIMPLE_CREATE(EventMessageData)
    static constexpr int notFeatured = 2147483647;

    bool getBindBackToLobby() const { return bindBackToLobby; }
    void setBindBackToLobby(bool bind) { bindBackToLobby = effectiveBindBackToLobby = bind; }
    bool getEffectiveBindBackToLobby() const { return effectiveBindBackToLobby; }
    void setEffectiveBindBackToLobby(bool bind) { effectiveBindBackToLobby = bind; }

    /// The game that the message opens.
    int getOpenGameZoneID() const;
    /// Whether the message pops up by itself.
    bool isLoud() const { return !getIsSilent() && !bindBackToLobby; }
    bool areGamesFeatured() const { return getAllGamesFeatured() != notFeatured; }
    bool isRateUs() const { return getNativeRateUs() >= 0; }
    bool isNativeRateUs() const {
        return getNativeRateUs() == 1 || getActionType() == EventMessageDataActionType::NativeRateUs;
    }
    bool isDynamicRateUs() const { return getNativeRateUs() == 0; }
    bool isFeaturedForGame(int zoneId) const;
    int getMinFeaturedRankForGame(int zoneId) const;
    bool isOptInAvailable() const { return getOptInId() > 0; }

    // the offer's length for this player in seconds; when above 0 it is the full length of the message's countdown
    PLAIN_VALUE(long long, UserDurationSeconds, 0)
    PLAIN_VALUE(long long, ResetUserDuration, 0)  // when the per-player duration starts afresh
    PLAIN_VALUE(bool, Sandbox, false)
    PLAIN_VALUE(bool, IsFTD, false)
    PLAIN_VALUE(bool, IsSilent, false)                 // the message does not pop up by itself
    PLAIN_VALUE(bool, IgnoreIsSilentForBanner, false)  // the banner shows although the message is silent
    // -1 no condition; 1 or 0: for players who do or do not like the social network page
    PLAIN_VALUE(kSpecificValue, IsFbLiked, kSpecificValue::Any)
    // -1 no condition; 1 or 0: for players who are or are not connected to the social network
    PLAIN_VALUE(kSpecificValue, IsFbConnected, kSpecificValue::Any)
    PLAIN_VALUE(int, DaysFromPlayerCreation, 0)
    PLAIN_VALUE(int, VisitInterval, 0)
    PLAIN_VALUE(bool, TournamentOn, false)
    PLAIN_VALUE(long long, ProductId, 0)
    PLAIN_VALUE(long long, ProfileID, 0)
    PLAIN_OBJECT(engine::Array, UserIdSuffixArray)
    PLAIN_OBJECT(EventMessageSale, Sale)
    PLAIN_OBJECT(EventMessageSale, GiftsZoneDialog)
    PLAIN_OBJECT(EventMessageBanner, Banner)
    PLAIN_OBJECT(::TournamentData, TournamentData)
    PLAIN_OBJECT(engine::Array, Coupons)
    // game zone changes of a dynamic lobby message, a list of dictionaries
    PLAIN_OBJECT(engine::Array, GameZonesUpdateInfo)
    // player rank from which all games count as featured; 2147483647 means not set
    PLAIN_VALUE(int, AllGamesFeatured, 2147483647)
    PLAIN_OBJECT(engine::String, URL)
    PLAIN_OBJECT(engine::String, LobbyBGSound)
    PLAIN_OBJECT(engine::String, BackgroundUrl)  // lobby background of a dynamic lobby
    PLAIN_OBJECT(engine::String, BackgroundUrlFooter)
    PLAIN_OBJECT(engine::String, AppLoader)  // loading screen of a dynamic lobby
    // which visual of a challenge the message shows ("Info", "GoalCompletion", "Welcome")
    PLAIN_OBJECT(engine::String, VisualEvent)
    PLAIN_VALUE(double, VisualsVersion, 0)
    // rate-us request: -1 none, 0 the dynamic popup, 1 the platform's own dialogue
    PLAIN_VALUE(int, NativeRateUs, -1)
    PLAIN_VALUE(int, ZoneId, -1)
    PLAIN_OBJECT(engine::Array, ZoneIds)
    PLAIN_VALUE(int, RequiredRounds, -1)  // rounds the player must play
    PLAIN_OBJECT(engine::String, Type)
    PLAIN_OBJECT(engine::String, BackgroundImagePath)
    PLAIN_OBJECT(engine::String, BackgroundImage2Path)  // second popup background picture
    PLAIN_OBJECT(engine::String, BannerBackgroundImagePath)
    PLAIN_OBJECT(engine::String, IronSourceAppId)  // ad-mediation application id of an ad message
    PLAIN_OBJECT(engine::String, TestGroup)
    PLAIN_VALUE(bool, TimerReset, false)
    PLAIN_VALUE(int, OptInId, -1)
    PLAIN_VALUE(int, AdChannelId, 0)
    PLAIN_VALUE(int, AdChannelTypeId, 0)
    // ad channel type ("PopupOffers", "FloatingIcon", "SpecialBonusExtraSpin", "Interstitial")
    PLAIN_OBJECT(engine::String, AdChannelTypeName)
    PLAIN_OBJECT(engine::String, VisualVersion)
    PLAIN_VALUE(double, RewardValue, 0)
    PLAIN_OBJECT(engine::String, RewardType)
    PLAIN_OBJECT(engine::String, ProviderType)
    PLAIN_OBJECT(engine::String, ProviderToken)
    PLAIN_OBJECT(engine::String, InternalToken)  // the server's own token of the ad
    PLAIN_VALUE(double, DurationSeconds, 0)
    PLAIN_VALUE(int, ProgressReminderType, 0)
    PLAIN_OBJECT(EventMessageData_::SpecialBehavior, SpecialBehavior)  // reminder point and post-purchase event
    PLAIN_OBJECT(engine::Array, DataRewards)
    PLAIN_OBJECT(engine::Array, UpdateGameUser)  // player fields to update after the message
    PLAIN_OBJECT(engine::Array, Goals)
    PLAIN_OBJECT(engine::Array, Prizes)
    PLAIN_OBJECT(engine::String, PrizeTypeString)
    PLAIN_VALUE(RewardType, PrizeType, RewardType::Unknown)
    PLAIN_VALUE(bool, PopupWhileInAutoSpin, false)  // may pop up during auto spins
    PLAIN_VALUE(int, AutoClosePopupSec, 0)          // seconds after which the popup closes by itself
    PLAIN_VALUE(double, PrizeMult, 1.0)
    PLAIN_OBJECT(engine::String, PopupType)
    PLAIN_OBJECT(engine::String, VirtualCoinsPolicy)
    PLAIN_OBJECT(engine::String, DynamicBonusKey)
    PLAIN_OBJECT(engine::Array, RewardsOrder)
    PLAIN_OBJECT(GameCouponPublish, Coupon)
    PLAIN_VALUE(bool, ShowIntro, false)
    PLAIN_VALUE(bool, PlayWelcomeAnimation, false)
    PLAIN_VALUE(long long, AutoCloseWelcomeBonusMS, 0)  // milliseconds after which the welcome bonus closes
    PLAIN_OBJECT(engine::String, TriggerByEvent)
    PLAIN_OBJECT(engine::String, RewardLotteryType)
    PLAIN_VALUE(long long, RewardLotteryId, 0)
    PLAIN_VALUE(EventMessageDataActionType, ActionType, EventMessageDataActionType::None)
    PLAIN_OBJECT(engine::String, ActionTypeString)
    PLAIN_OBJECT(engine::String, InitialStep)  // first step of a campaign mini game
    PLAIN_VALUE(bool, Restored, false)
    PLAIN_OBJECT(EventMessageData_::Accumulator, Accumulator)  // a counter towards a goal
    PLAIN_FLAG(BindToCampaign, false)
    PLAIN_OBJECT(engine::String, CampaignClientConfiguration)
    PLAIN_VALUE(int, TurnIndex, -1)  // current turn of a campaign mini game
    PLAIN_OBJECT(engine::Array, Texts)
    PLAIN_OBJECT(engine::Array, CompletedGoals)
    PLAIN_OBJECT(engine::String, TriggerType)
    PLAIN_VALUE(bool, StartTimerOnDemand, false)  // the countdown starts only when the player meets the message
    PLAIN_OBJECT(engine::String, DistributionKey)
    PLAIN_OBJECT(engine::String, MessageTitle)
    PLAIN_OBJECT(engine::String, MessageBody)
    PLAIN_OBJECT(engine::Array, Rewards)  // rewards in punch-card form
    PLAIN_OBJECT(engine::String, DistributionType)
    PLAIN_OBJECT(engine::Dictionary, DisplayPolicies)

private:
    bool bindBackToLobby = false;
    bool effectiveBindBackToLobby = false;
};
