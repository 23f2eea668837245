#pragma once

#include "Classes/Play/Rounds/UserActivatedFeature.h"

class PlayLotteryCallback;

/// All features that the player can add to his rounds.
class UserActivatedFeatures : public engine::Object {
public:
    using CostDelegate = UserActivatedFeature::CostDelegate;
    using Feature = UserActivatedFeature::Abstract;

    static UserActivatedFeatures* create(GameplayEngine* engine, CostDelegate* delegate);
    virtual bool init(GameplayEngine* engine, CostDelegate* delegate);

    UserActivatedFeature::ToggledReels* getWildReels() const { return wildReels; }
    // New arrays; null when there are none.
    engine::Array* getAllFeatures() const;
    engine::Array* getActiveFeatures() const;
    bool hasActiveFeatures() const { return !active().empty(); }

    /// As the result has them.
    void readSettings(const PlayLotteryCallback* spin);
    /// Of the active ones, for the server; null when there is nothing to tell.
    engine::String* getSettingsString() const;
    void fillVizidDataDic(engine::Dictionary* fields) const;

    double getFeaturesCost() const;
    /// The given feature, which may be null, counts with the given cost.
    double calculateFeaturesCost(double bet, long long lines, const Feature* feature = nullptr, double cost = 0) const;

private:
    std::vector<Feature*> active() const;

    StrongPointer<engine::Array> features;
    StrongPointer<UserActivatedFeature::ToggledReels> wildReels;
};
