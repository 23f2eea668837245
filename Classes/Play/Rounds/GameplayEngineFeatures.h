#pragma once

#include "Classes/Play/Rounds/GameplayEngineBets.h"
#include "Classes/Play/Rounds/UserActivatedFeatures.h"
#include "Classes/Utils/Objects/Lazy.h"

/// The features that a player can pay for: those that he puts together himself, and the multiplier of some games, which
/// the server may also give him.
class GameplayEngineFeatures : public GameplayEngineBets, public UserActivatedFeature::CostDelegate {
public:
    UserActivatedFeatures* getUserActivatedFeatures() const override { return features; }
    void userFeatureCostChanged() override;
    bool validateCost(Feature* feature, double cost) override { return validateStake(feature, cost, getCurrentBet()); }
    /// A round with this bet would cost too much.
    void notifyMaxTotalCostExceeded() { dispatchGameEvent(events()->REACHED_MAX_TOTAL_COST); }

    // ---- The multiplier

    bool MF_isIncludedInGame() const override { return MF_isImplementedByClient() && getMF_isImplementedByServer(); }
    bool MF_isImplementedByClient() const;
    bool MF_shouldActivateOnGameStart() const;
    bool getMF_isImplementedByServer() const;
    bool getMF_isMultiplierSavedOnScatterRounds() const;

    void initMultiplierFeatureIfNeedTo() override;
    MF_State MF_getCurrentState() const override { return state; }
    void MF_setCurrentState(MF_State newState) override;
    bool MF_isActivated() const override { return state != MF_State::Deactivated; }
    bool MF_isActivatedByPlayer() const override { return state == MF_State::ActivatedByPlayer; }

    /// What the player pays, as a part of the total bet.
    float MF_getActivationMultiplier() const;
    double MF_calculateFeatureCost(double totalBet) const override { return MF_getActivationMultiplier() * totalBet; }
    double MF_getFeatureCost() const override { return MF_calculateFeatureCost(getTotalBet()); }
    /// Of the last result; something to show when it has none.
    int MF_getMultiplier() const override;
    int MF_getConditionalMultiplier() const override;

protected:
    void createFeatures() { features = UserActivatedFeatures::create(this, this); }
    bool validateStake(const Feature* feature, double cost, double bet) override;

    // The multiplier along a round; nothing in games without it.
    void MF_startRound();
    /// From the result.
    void MF_update();
    void MF_beginSeries();
    void MF_endSeries();
    /// The player pays for the multiplier again after the series.
    void MF_keepOverSeries() { isKeptOverSeries = MF_isActivatedByPlayer(); }

private:
    bool lazyMF_isImplementedByClient() const;
    bool lazyMF_shouldActivateOnGameStart() const;
    bool lazyMF_isImplementedByServer() const;
    bool lazyMF_isMultiplierSavedOnScatterRounds() const;
    void MF_activateByPlayer();
    void MF_updateInSeries(const PlayLotteryData* data);

    StrongPointer<UserActivatedFeatures> features;
    MF_State state = MF_State::Deactivated;
    bool isActivatedOnStart = false;
    bool isKeptOverSeries = false;
    LazyWrapper<bool> isImplementedByClient;
    LazyWrapper<bool> shouldActivateOnGameStart;
    LazyWrapper<bool> isImplementedByServer;
    LazyWrapper<bool> isMultiplierSavedOnScatterRounds;
};
