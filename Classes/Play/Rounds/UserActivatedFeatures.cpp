/*
 * Holds the features that a player can add to his rounds and treats them as one towards the rest
 * of the game. Costs and texts for the server are gathered from the activated features only, while
 * settings from a result go to every feature, so that inactive ones can be switched on.
 */
#include "Classes/Play/Rounds/UserActivatedFeatures.h"

#include "Classes/Model/Rounds/PlayLotteryCallback.h"

using engine::Array;
using engine::String;

UserActivatedFeatures* UserActivatedFeatures::create(GameplayEngine* engine, CostDelegate* delegate) {
    auto* features = new UserActivatedFeatures;
    return engine::created(features, features->init(engine, delegate));
}

bool UserActivatedFeatures::init(GameplayEngine* engine, CostDelegate* delegate) {
    // Under this name the reels are both written to the server and looked up in its settings.
    wildReels = UserActivatedFeature::ToggledReels::create(String::create("WildReels"), engine, delegate);
    features = Array::create({wildReels});
    return true;
}

std::vector<UserActivatedFeatures::Feature*> UserActivatedFeatures::active() const {
    auto found = features->all<Feature>();
    std::erase_if(found, [](const Feature* feature) { return !feature->isActivated(); });
    return found;
}

Array* UserActivatedFeatures::getAllFeatures() const {
    // Callers get a copy, so adding to it or removing from it leaves the features here as they
    // are.
    return features->isEmpty() ? nullptr : static_cast<Array*>(features->copyWithZone());
}

Array* UserActivatedFeatures::getActiveFeatures() const {
    auto* found = Array::create();
    for (auto* feature : active())
        found->addObject(feature);
    return found->isEmpty() ? nullptr : found;
}

void UserActivatedFeatures::readSettings(const PlayLotteryCallback* spin) {
    const auto* data = spin ? spin->getData() : nullptr;
    // Without a spin or its data each feature reads null, which switches the wild reels off.
    for (auto* feature : features->all<Feature>())
        feature->readSettings(data ? data->getRawDictionary() : nullptr);
}

String* UserActivatedFeatures::getSettingsString() const {
    std::string settings;
    for (const auto* feature : active())
        if (const auto* text = feature->getSettingsString(); text && !text->isEmpty())
            settings += (settings.empty() ? "" : ",") + text->getText();
    return settings.empty() ? nullptr : String::create(settings);
}

void UserActivatedFeatures::fillVizidDataDic(engine::Dictionary* fields) const {
    for (const auto* feature : active())
        feature->fillVizidDataDic(fields);
}

double UserActivatedFeatures::getFeaturesCost() const {
    double cost = 0;
    // Each feature uses its engine's current bet and lines, unlike `calculateFeaturesCost`, which
    // gets them from the caller.
    for (const auto* feature : active())
        cost += feature->getCurrentCost();
    return cost;
}

double UserActivatedFeatures::calculateFeaturesCost(double bet, long long lines, const Feature* given,
                                                    double givenCost) const {
    double cost = 0;
    // The given cost replaces the feature's own: if the given feature is active at 50 and the
    // given cost is 80, it adds 80. An inactive one adds nothing.
    for (const auto* feature : active())
        cost += feature == given ? givenCost : feature->calculateCost(bet, lines);
    return cost;
}
