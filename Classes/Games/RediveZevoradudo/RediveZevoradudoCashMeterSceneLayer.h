/*
 * Declares the part of the game scene that collects butterflies and pays the cashback, with its
 * settings, sounds and layout nodes. The server's count sets the meter after each result,
 * addCollectedButterfly raises it as butterflies arrive, and handleCashBack starts the payment. A
 * subclass supplies cashbackPopupClosed, which takes over when the player has finished with the
 * popup. The count, the payout and the popup flag are the state that these steps share.
 */
#pragma once

#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Games/Shared/ConfiguredItemsSceneLayer.h"

/// A meter fills with butterflies over the rounds, while the server collects coins. When it is full, the player picks
/// a butterfly, which multiplies the coins.
class RediveZevoradudoCashMeterSceneLayer : public ConfiguredItemsSceneLayer {
public:
    RediveZevoradudoCashMeterSceneLayer();

// Puts the common path "Game", "CashBackFeature" before each key. The fourth argument is the
// answer when the key is missing.
#define CASHBACK_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "CashBackFeature", key)
    // The texts with a default can be used without a test, while those that default to null are
    // tested before use. The counter format has to take two whole numbers, first the count and
    // then the maximum: "%d / %d" gives "20 / 50".
    CASHBACK_SETTING(engine::String*, getCrossRoundAccumulatorField, getString, engine::String::create("Cross"),
                     "CrossRoundAccumulatorField")
    CASHBACK_SETTING(engine::String*, getPaytableRuleForCashback, getString, engine::String::create("Cross"),
                     "PaytableRuleForCashback")
    CASHBACK_SETTING(engine::String*, getCrossRoundPayTableItem, getString, engine::String::create("CrossRound"),
                     "CrossRoundPayTableItem")
    CASHBACK_SETTING(engine::String*, getCashBackCriteriaString, getString, engine::String::create("CashBack"),
                     "CashBackCriteriaString")
    CASHBACK_SETTING(engine::String*, getButterfliesCounterFormat, getString, engine::String::create("%d / %d"),
                     "ButterfliesCounterFormat")
    CASHBACK_SETTING(engine::String*, getAccumulatedCashbackFormat, getString, engine::String::create("%s"),
                     "AccumulatedCashbackFormat")
    CASHBACK_SETTING(engine::String*, getButterflyTimelineName, getString, nullptr, "ButterflyTimelineName")
    CASHBACK_SETTING(engine::String*, getInvasionTimelineName, getString, nullptr, "InvasionTimelineName")
    CASHBACK_SETTING(engine::String*, getSparksTimelineName, getString, nullptr, "SparksTimelineName")
    CASHBACK_SETTING(engine::String*, getButterflySparklesConfig, getString, nullptr, "ButterflySparklesConfig")
    CASHBACK_SETTING(float, getButterflySparklesDelay, getFloat, 0, "ButterflySparklesDelay")
    CASHBACK_SETTING(float, getCashMeterRisingDuration, getFloat, 0.6f, "CashMeterRisingDuration")
    CASHBACK_SETTING(float, getCashValueRisingDuration, getFloat, 0.6f, "CashValueRisingDuration")
    /// The meter's picture covers what is still empty.
    CASHBACK_SETTING(bool, shouldRevertDirection, getBool, true, "ShouldRevertDirection")
#undef CASHBACK_SETTING
    GAME_SOUND(getSoundCashMeterUpdated, nullptr, "CashMeterUpdated")
    GAME_SOUND(getSoundButterfliesInvasion, nullptr, "ButterfliesInvasion")

    // Each may be null.
#define CASHBACK_NODE(Type, Name, Container) \
    GAME_NODE(engine::Type, Name, Container, "CashBackFeature", "TagPaths", #Name)
    CASHBACK_NODE(Label, AccumulatedCashLabel, ForegroundLayer)
    CASHBACK_NODE(Label, ButterfliesCounterLabel, ForegroundLayer)
    CASHBACK_NODE(Node, CashMeterContainer, ForegroundLayer)
    CASHBACK_NODE(Sprite, CashMeterSampleSprite, CashMeterContainer)
    CASHBACK_NODE(Node, AnimatedSparksCCB, CashMeterContainer)
    CASHBACK_NODE(Node, ButterflyMoverNode, CashMeterContainer)
    CASHBACK_NODE(Node, CashMeterButterfly, ButterflyMoverNode)
    CASHBACK_NODE(Node, ButterflySparklesHolder, ButterflyMoverNode)
    CASHBACK_NODE(Node, CashbackInvasionCCB, LayerGame)
#undef CASHBACK_NODE

    // ---- Butterflies

    bool isCashbackItem(const engine::String* pseudo) const;
    // Always positive; 50 when the pay table has no matching entry.
    int getMaxCollectedButterflies() const;
    // The server's count, which already includes butterflies that have not reached the meter yet.
    int getCollectedButterfliesFromLastResponse() const;
    int getCollectedButterflies() const {
        return collectedButterflies;
    }
    // Replaces the count rather than adding to it. Animated, it also plays the sound and makes the
    // butterfly flutter.
    void setCollectedButterflies(int count, bool animated);
    // To be called once for each butterfly that arrives, since stopRoundAnimation has taken
    // exactly those off the server's count.
    void addCollectedButterfly() {
        setCollectedButterflies(collectedButterflies + 1, true);
    }
    engine::String* formatAccumulatedCashbackValue(double value);

    // ---- The coins are paid

    /// Once a result. False when it has been shown.
    bool showCashbackPopup();
    // Called after the popup's dismissal, when the meter and the label have been set back. The
    // coins are not paid by then: handleCashBack does not call finishCashback once the popup is
    // up, so the way there leads through this method.
    virtual void cashbackPopupClosed() = 0;
    void handleCashBack() override;
    /// The player gets his coins.
    void finishCashback();
    // Acts on the cashback popup only and hands the others to the base class.
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    void createGUI() override;
    void onEnter() override;
    void stopRoundAnimation() override;

private:
    /// Of the last result; else 1.
    int getCashbackMultiplier() const;
    int countButterfliesToCome() const;
    void createMeter();
    void updateCollectedCasback();
    void flutter();

    StrongPointer<CollectedCashback> collectedCashback;
    CashbackPayout payout;
    // The node tree owns the bar and the sparkles. Either pointer is null when the layout or the
    // configuration lacks what it is made from, so test before use.
    WeakPointer<engine::ProgressTimer> meter;
    WeakPointer<engine::ParticleSystem> sparkles;
    // What the meter shows now, which lags behind the server's count while butterflies are in
    // flight.
    int collectedButterflies = 0;
    // True from the first attempt to show the popup until stopRoundAnimation begins the next
    // result.
    bool popupWasShown = false;
};
