/*
 * Keeps the bet within its limits when the player's own features change its cost, and runs the
 * state of the multiplier through paid rounds and series of free ones. Changes of state go through
 * MF_setCurrentState, which tells the scene by events. MF_startRound drops what was valid for one
 * round, MF_update sets the state from the result, and MF_beginSeries and MF_endSeries carry the
 * player's paid choice across a series in isKeptOverSeries. These four do nothing unless both
 * client and server support the multiplier.
 */
#include "Classes/Play/Rounds/GameplayEngineFeatures.h"

#include "Engine/Base/Random.h"

using Self = GameplayEngineFeatures;

// ---- Features that the player puts together

void GameplayEngineFeatures::userFeatureCostChanged() {
    // Stops at the lowest bet even if that still costs too much, so the loop ends in any case.
    while (!isBetMeetsMaxTotalCost(getCurrentBet(), getLines()) && isSmallerBetAvailable())
        lowerBet();
    executeMaxBetEventIfNeedTo();
}

// The cost of the feature is checked against the total limit and then against the player's rank.
// Either failure sends the same event, and the bet itself stays as it was.
bool GameplayEngineFeatures::validateStake(const Feature* feature, double cost, double bet) {
    if (isBetMeetsMaxTotalCost(bet, getLines(), feature, cost) &&
        isBetMeetsPlayerRank(bet, getLines(), feature, cost, Features::Included))
        return true;
    notifyMaxTotalCostExceeded();
    return false;
}

// ---- Games with the multiplier

bool GameplayEngineFeatures::MF_isImplementedByClient() const {
    // Each of these four getters pairs a LazyWrapper field with the lazyMF_ method that works out
    // its value.
    return lazyAssignmentFunc(isImplementedByClient, this, &Self::lazyMF_isImplementedByClient);
}

bool GameplayEngineFeatures::MF_shouldActivateOnGameStart() const {
    return lazyAssignmentFunc(shouldActivateOnGameStart, this, &Self::lazyMF_shouldActivateOnGameStart);
}

bool GameplayEngineFeatures::getMF_isImplementedByServer() const {
    return lazyAssignmentFunc(isImplementedByServer, this, &Self::lazyMF_isImplementedByServer);
}

bool GameplayEngineFeatures::getMF_isMultiplierSavedOnScatterRounds() const {
    return lazyAssignmentFunc(isMultiplierSavedOnScatterRounds, this, &Self::lazyMF_isMultiplierSavedOnScatterRounds);
}

bool GameplayEngineFeatures::lazyMF_isImplementedByClient() const {
    // Without a configuration the answer is no, while lazyMF_shouldActivateOnGameStart answers yes
    // in the same case.
    return getConfiguration() &&
           getConfiguration()->getBool(false, "General", "Features", "Multiplier_Feature", "IsImplemented");
}

bool GameplayEngineFeatures::lazyMF_shouldActivateOnGameStart() const {
    return !getConfiguration() ||
           getConfiguration()->getBool(true, "General", "Features", "Multiplier_Feature", "ShouldActivateOnGameStart");
}

bool GameplayEngineFeatures::lazyMF_isImplementedByServer() const {
    return zoneData() && zoneData()->getMultiplierReelFeature();
}

bool GameplayEngineFeatures::lazyMF_isMultiplierSavedOnScatterRounds() const {
    return zoneData() && zoneData()->getMultiplierSavedOnScatterRounds();
}

// ---- Its state

void GameplayEngineFeatures::initMultiplierFeatureIfNeedTo() {
    // The scene asks each time it comes up; after a bonus the player's own choice counts.
    if (isActivatedOnStart || !MF_isIncludedInGame() || !MF_shouldActivateOnGameStart())
        return;
    MF_setCurrentState(MF_State::ActivatedByPlayer);
    dispatchGameEvent(events()->MF_SHOW_MULTIPLIER);
    // Set last, so a listener that asks MF_getMultiplier during the two events above may still get
    // one of the changing numbers; from here on its fallback is 1. When a condition above fails
    // the flag stays false and the next call tries again.
    isActivatedOnStart = true;
}

void GameplayEngineFeatures::MF_setCurrentState(MF_State newState) {
    // Setting the same state again sends no events. Callers that need the cost or the multiplier
    // shown anew must dispatch that themselves, as MF_endSeries does.
    if (newState == state)
        return;
    // Changed before the events go out, so that listeners who ask for the state get the new one.
    state = newState;
    switch (state) {
        case MF_State::Deactivated:
            dispatchGameEvent(events()->MF_DEACTIVATE);
            dispatchGameEvent(events()->MF_HIDE_CONDITION_MULTIPLIER);
            return dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
        case MF_State::ActivatedRandomly:
            dispatchGameEvent(events()->MF_ACTIVATE_RANDOMLY);
            return dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
        case MF_State::ActivatedByPlayer:
            return MF_activateByPlayer();
    }
}

void GameplayEngineFeatures::MF_activateByPlayer() {
    if (isFreeRoundOfAnyKind()) {
        dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
    } else {
        // The bet is fitted to the rank first and to the balance second, and the cost is shown
        // after both, since it depends on the total bet. A free round skips this and hides the
        // cost.
        if (!isBetMeetsPlayerConditions(getCurrentBet(), getLines())) {
            autoAdjustBetAccordingToPlayerRank();
            autoAdjustBetAndLinesAccordingToPlayerBalance();
        }
        dispatchGameEvent(events()->MF_SHOW_FEATURE_COST);
    }
    dispatchGameEvent(events()->MF_ACTIVATE_BY_PLAYER);
}

float GameplayEngineFeatures::MF_getActivationMultiplier() const {
    // The zone gives the whole price as a multiple of the bet, and one bet is paid anyway. A value
    // of 3 leaves 2, so a total bet of 100 adds a cost of 200; 1.5 would leave 0.5 and is raised
    // to 1.
    const double multiplier = zoneData() ? zoneData()->getPlayerActivatedFeatureGameBetMultiplier() - 1 : 1;
    return std::max(1.0f, static_cast<float>(multiplier));
}

// ---- Its value

int GameplayEngineFeatures::MF_getMultiplier() const {
    const auto* spin = getActiveCallback();
    int multiplier = spin && MF_isActivated() ? spin->getRoundMultiplier() : 0;
    // While the multiplier is off, the first icon with a conditional reward supplies the number,
    // cut to a whole one.
    if (spin && !MF_isActivated() && spin->getIcons())
        for (const auto* icon : spin->getIcons()->all<GameLottery>()) {
            if (icon->getRewardType() != RewardType::ConditionalRoundMultiplier)
                continue;
            multiplier = static_cast<int>(icon->getRewardValue());
            break;
        }
    if (multiplier > 0)
        return multiplier;
    static constexpr int shown[] = {1, 2, 3, 10};
    // With no positive number in the result, each call draws afresh: a draw of 6 leaves index 2
    // and shows 3.
    return isActivatedOnStart ? 1 : shown[static_cast<std::size_t>(engine::lrand48()) % std::size(shown)];
}

int GameplayEngineFeatures::MF_getConditionalMultiplier() const {
    const auto* spin = getActiveCallback();
    // The zone in the result goes before the opened one, and the first that has player data
    // decides, whatever its value. The -1 at the end passes the callers' tests as no multiplier.
    for (const auto* zone : {spin ? spin->getPlayerZone() : nullptr, openedZone()})
        if (zone && zone->getPlayerZoneData())
            return zone->getPlayerZoneData()->getConditionalRoundMultiplier();
    return -1;
}

// ---- Along a round

void GameplayEngineFeatures::MF_startRound() {
    if (!MF_isIncludedInGame())
        return;
    dispatchGameEvent(events()->MF_HIDE_MULTIPLIER);
    // A multiplier given at random lasts for one round. One chosen by the player survives a paid
    // round, but in a free round it needs a conditional multiplier of at least 2.
    if (state == MF_State::ActivatedRandomly || (isFreeRoundOfAnyKind() && MF_getConditionalMultiplier() <= 1))
        MF_setCurrentState(MF_State::Deactivated);
}

void GameplayEngineFeatures::MF_updateInSeries(const PlayLotteryData* data) {
    dispatchGameEvent(events()->MF_SHOW_CONDITION_MULTIPLIER);
    dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
    // On the last free round the player's own multiplier stays on, and so does the current state
    // while a saved conditional multiplier is above 1. Otherwise the result decides, and missing
    // data switches the multiplier off.
    if (isLastFreeRoundOfAnyKind() && MF_isActivatedByPlayer())
        return;
    if (MF_getConditionalMultiplier() > 1 && getMF_isMultiplierSavedOnScatterRounds())
        return;
    MF_setCurrentState(data && data->isPlayerWonFeature() ? MF_State::ActivatedRandomly : MF_State::Deactivated);
}

void GameplayEngineFeatures::MF_update() {
    const auto* spin = getActiveCallback();
    if (!MF_isIncludedInGame() || !spin)
        return;
    const auto* data = spin->getData();
    if (isFreeRoundOfAnyKind()) {
        MF_updateInSeries(data);
    } else {
        dispatchGameEvent(events()->MF_HIDE_CONDITION_MULTIPLIER);
        // The player's multiplier needs a paid result, a won one an unpaid result. With a bet
        // multiplier of 2 and just isPlayerWonFeature() true, the state becomes Deactivated.
        const bool isPaid = spin->getGameBetMultiplier() > 1;
        if (isPaid && data && data->isPlayerActivatedFeature())
            MF_setCurrentState(MF_State::ActivatedByPlayer);
        else
            MF_setCurrentState(!isPaid && data && data->isPlayerWonFeature() ? MF_State::ActivatedRandomly
                                                                             : MF_State::Deactivated);
    }
    dispatchGameEvent(events()->MF_SHOW_MULTIPLIER);
}

void GameplayEngineFeatures::MF_beginSeries() {
    if (!MF_isIncludedInGame())
        return;
    if (MF_isActivatedByPlayer()) {
        dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
        isKeptOverSeries = true;
    }
    if (MF_getConditionalMultiplier() >= 2)
        dispatchGameEvent(events()->MF_SHOW_CONDITION_MULTIPLIER);
}

void GameplayEngineFeatures::MF_endSeries() {
    if (!MF_isIncludedInGame())
        return;
    // The flag is read and cleared in one step, so one series can't switch the multiplier on again
    // after the next.
    if (std::exchange(isKeptOverSeries, false))
        MF_setCurrentState(MF_State::ActivatedByPlayer);
    if (!MF_isActivatedByPlayer())
        return MF_setCurrentState(MF_State::Deactivated);
    // Sent here as well because the state may have been ActivatedByPlayer all along, in which case
    // MF_setCurrentState sent nothing.
    dispatchGameEvent(events()->MF_SHOW_FEATURE_COST);
    dispatchGameEvent(events()->MF_HIDE_CONDITION_MULTIPLIER);
}
