#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Messages/EventMessageData.h"
#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Model/SecondsNode.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class EventMessage;

class EventMessageObserver {
public:
    virtual ~EventMessageObserver() = default;
    virtual void onTimerStarted(EventMessage*, int /*secondsLeft*/) {}
    virtual void onTimerTicked(EventMessage*, int /*secondsLeft*/) {}
    /// The time has come to remind the player.
    virtual void onTimerRetriggered(EventMessage*) {}
    virtual void onTimerReachedEnd(EventMessage*) {}
};

/// A promotion, sale, ad, reminder or other message of the server. It counts the seconds to its expiration, on or off
/// the screen.
class EventMessage : public SecondsNode {
public:
    SIMPLE_CREATE(EventMessage)
    /// The reason that shows a message to a player without coins.
    static constexpr int showReasonOutOfCoins = 2;

    void addObsever(EventMessageObserver* observer) { observers.add(observer); }
    void removeObsever(EventMessageObserver* observer) { observers.remove(observer); }

    // ---- The countdown

    bool getIsTimerStarted() const { return areSecondsRunning(); }
    void startTickTimer();
    void stopTickTimer();
    /// For messages whose time starts when the player first meets them.
    void activateOnDemandTimer();
    /// Catches up with time spent in the background.
    void timerSecondsPassed(int seconds);
    bool isExpired() const;
    bool isRelevant() const { return getActual() && !isExpired(); }

    // ---- What kind of message it is

    bool isDynamicAd() const { return isOfType("DynamicAd"); }
    bool isPopupOffersAd() const { return isAdInChannel("PopupOffers"); }
    bool isFloatingIconAd() const { return isAdInChannel("FloatingIcon"); }
    bool isSpecialBonusExtraSpin() const { return isAdInChannel("SpecialBonusExtraSpin"); }
    bool isInterstitial() const { return isAdInChannel("Interstitial"); }
    bool isPunchProgramProgressReminders() const { return isOfType("PunchProgram_ProgressReminders"); }
    bool isPunchProgramStandardPeriodExpirationReminder() const {
        return isOfType("PunchProgram_StandardPeriodExpirationReminder");
    }
    bool isBonusDistribution() const { return isOfType("BonusDistribution"); }
    bool isDistributionSupportType() const { return dataSays(&EventMessageData::getDistributionType, "Support"); }
    bool isDistributionDistributionType() const {
        return dataSays(&EventMessageData::getDistributionType, "Distribution");
    }
    bool isChallangeMessage() const { return isOfType("DynamicChallenge"); }
    bool isChallangeInfoMessage() const { return isChallengeVisual("Info"); }
    bool isChallangeGoalCompletionMessage() const { return isChallengeVisual("GoalCompletion"); }
    bool isChallangeWelcomeMessage() const { return isChallengeVisual("Welcome"); }
    bool isDynamicLobby() const { return isOfType("DynamicLobby"); }
    bool isDynamicLobbyMusic() const { return isDynamicLobby() && getData()->getLobbyBGSound(); }
    bool isDynamicLobbyBackground() const { return isDynamicLobby() && getData()->getBackgroundUrl(); }
    bool isDynamicAppLoader() const { return isDynamicLobby() && getData()->getAppLoader(); }
    bool isDynamicGift() const { return isOfType("DynamicGift"); }
    bool isNewUser() const { return isOfType("NewUser"); }
    bool isForceGameOpen() const { return isOfType("ForceGameOpen"); }
    bool isSale() const { return getSale() != nullptr; }
    bool isOutOfCoinsSale() const;
    bool isGeneralSale() const { return isSale() && !isOutOfCoinsSale(); }
    bool isPaymentPageSale() const { return isSale() && getSale()->getIsPaymentPage(); }
    bool isPerLogin() const { return isSale() && getSale()->getPerLogin(); }
    bool isActiveLobbyIconMessage() const {
        return isSale() && getSale()->getIconVisual() && !getData()->getIsSilent();
    }
    bool isLoud() const { return getData() && getData()->isLoud() && hasPopupVisual(); }
    bool hasAfterPurchase() const;
    bool isInGameSale() const { return isEvent("PostRound"); }
    bool isPaymentPageClose() const { return isEvent("PaymentPageClose"); }
    bool isTopSaleExpired() const { return isEvent("TopSaleExpired"); }

    // ---- Visuals: the message's template is the popup's when the banner has its own, else the banner's

    bool hasPopupVisual() const;
    bool hasBannerVisual() const;
    engine::String* getPopupVisual() const { return hasPopupVisual() ? getTemplatePath() : nullptr; }
    engine::String* getBannerVisual() const;
    engine::String* getFullTemplatePath() const;

    engine::String* getBackgroundImagePath() const;
    engine::String* getBackgroundImage2Path() const;
    engine::String* getBannerBackgroundImagePath() const;
    bool hasBackgroundImagePath() const { return getBackgroundImagePath() || getBackgroundImage2Path(); }
    bool hasBannerBackgroundImagePath() const { return getBannerBackgroundImagePath() != nullptr; }
    bool hasAnyBackgroundImagePath() const { return hasBackgroundImagePath() || hasBannerBackgroundImagePath(); }

    /// The name under which a quick-bet purchase counts; null without a label.
    engine::String* getMessageNameForQuickBet() const;
    /// The name for analytics, which tells when the message came back by its timer; empty without a name.
    std::string getTrackedName() const;
    void increaseTimesShown() { setTimesShown(getTimesShown() + 1); }
    void resetShowReason() { setShowReason(0); }
    static RewardType getRewardTypeFromString(const engine::String* name) {
        return RewardProtocol::getRewardTypeFromString(name);
    }

    PLAIN_VALUE(int, BrandId, 0)
    PLAIN_OBJECT(EventMessageData, Data)
    // the event that triggers the message, such as "PostRound", "PaymentPageClose" or "TopSaleExpired"
    PLAIN_OBJECT(engine::String, Event)
    PLAIN_VALUE(int, IdValue, 0)
    PLAIN_OBJECT(engine::String, Locale)
    PLAIN_OBJECT(engine::String, Name)
    PLAIN_OBJECT(engine::String, ObjectPath)    // path of the message's object on the server
    PLAIN_OBJECT(engine::String, TemplatePath)  // path of the visual's template below the media assets URL
    // label that, appended to the name, names the message for a quick-bet purchase
    PLAIN_OBJECT(engine::String, QuickBetLabel)
    PLAIN_VALUE(long long, Priority, 0)           // order among messages
    PLAIN_VALUE(int, SecondsLeftToExpiration, 0)  // live countdown value in seconds
    PLAIN_VALUE(long long, SecondsLeft, 0)        // seconds the message had left when the server sent it
    PLAIN_VALUE(long long, Duration, 0)           // full length of the countdown, for progress displays
    PLAIN_VALUE(int, PromotionsLeft, 0)
    PLAIN_VALUE(int, HasTimer, 0)
    PLAIN_VALUE(int, Family, 0)
    PLAIN_VALUE(int, ShowReason, 0)  // why the message is shown; 2 means the player is out of coins
    PLAIN_VALUE(bool, Retriggered, false)
    PLAIN_VALUE(bool, ShouldBeIgnoredDueToBannerRecache, false)  // skip while its banner visual is cached again
    // show once its payment page visual is cached again
    PLAIN_VALUE(bool, ShouldBeDisplayedDueToPaymentPageRecache, false)
    PLAIN_VALUE(bool, Cached, false)           // the message's visual pack is in the local cache
    PLAIN_VALUE(bool, Actual, true)            // the message still counts
    PLAIN_VALUE(int, TimesShown, 0)            // how often the message was shown
    PLAIN_VALUE(bool, GeneratedByUser, false)  // made on the client, not sent by the server
    PLAIN_VALUE(int, StatusLevel, -1)          // loyalty status level the message is meant for

    PLAIN_OBJECT(::PlayDynamicLotteryCallback, PlayDynamicLotteryCallback)  // a lottery that came with the message

private:
    void timerSecondPassed() override;

    EventMessageSale* getSale() const { return getData() ? getData()->getSale() : nullptr; }
    bool dataSays(engine::String* (EventMessageData::*text)() const, const char* expected) const;
    bool isOfType(const char* type) const { return dataSays(&EventMessageData::getType, type); }
    bool isAdInChannel(const char* channel) const {
        return isDynamicAd() && dataSays(&EventMessageData::getAdChannelTypeName, channel);
    }
    bool isChallengeVisual(const char* visual) const {
        return isChallangeMessage() && dataSays(&EventMessageData::getVisualEvent, visual);
    }
    bool isEvent(const char* name) const { return getEvent() && getEvent()->getText() == name; }

    InterfacedWeakPool<EventMessageObserver> observers;
};
