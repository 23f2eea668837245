/*
 * Keeps one state (off, given at random, or activated by the player) and turns its changes into
 * events that tell the scene what to show. startRound() ends what shouldn't outlast the last
 * round, update() derives the new state from the answer, and beginSeries() and endSeries() carry
 * the player's multiplier across free rounds, in which the state may drop. These four do nothing
 * unless both client and server have the feature. The settings behind that are read on the first
 * question and then kept.
 */
#include "Classes/Play/Rounds/MultiplierFeature.h"

#include "Classes/Play/Rounds/GameSession.h"
#include "Classes/Play/Rounds/GameplayEvents.h"
#include "Classes/Play/Rounds/Stake.h"
#include "Engine/Base/Random.h"

/// The value, which is read once.
template <class Read>
static bool kept(std::optional<bool>& value, Read read) {
    // A false is kept just like a true; only an empty value leads to a read.
    if (!value)
        value = read();
    return *value;
}

const ZoneData* MultiplierFeature::zoneData() const {
    return GameSession::zoneData(game.getGameplay());
}

bool MultiplierFeature::isSetUp(const char* setting, bool byDefault) const {
    const auto* configuration = game.getConfiguration();
    // Without a configuration the default counts, so the client then lacks the feature.
    return configuration ? configuration->getBool(byDefault, "General", "Features", "Multiplier_Feature", setting)
                         : byDefault;
}

bool MultiplierFeature::isImplementedByClient() const {
    return kept(isInClient, [this] { return isSetUp("IsImplemented", false); });
}

bool MultiplierFeature::isImplementedByServer() const {
    return kept(isOnServer, [this] { return lazyMF_isImplementedByServer(); });
}

bool MultiplierFeature::shouldActivateOnGameStart() const {
    return kept(isActiveFromTheStart, [this] { return isSetUp("ShouldActivateOnGameStart", true); });
}

bool MultiplierFeature::isMultiplierSavedOnScatterRounds() const {
    return kept(isSavedInSeries, [this] { return lazyMF_isMultiplierSavedOnScatterRounds(); });
}

bool MultiplierFeature::lazyMF_isImplementedByServer() const {
    // Ask only once the gameplay has its zone data: without it the answer is false, and kept()
    // holds on to that.
    return zoneData() && zoneData()->getMultiplierReelFeature();
}

bool MultiplierFeature::lazyMF_isMultiplierSavedOnScatterRounds() const {
    return zoneData() && zoneData()->getMultiplierSavedOnScatterRounds();
}

// ---- Its state

void MultiplierFeature::initIfNeedTo() {
    // The scene asks each time it comes up; after a bonus the player's own choice counts.
    if (isActivatedOnStart || !isIncludedInGame() || !shouldActivateOnGameStart())
        return;
    setCurrentState(State::ActivatedByPlayer);
    dispatchGameEvent(events()->MF_SHOW_MULTIPLIER);
    // Also changes what getMultiplier() returns when there is no value from a result: 1 from now
    // on instead of a random sample.
    isActivatedOnStart = true;
}

void MultiplierFeature::setCurrentState(State newState) {
    // Setting the same state again raises no events and leaves the stake alone, so update() may
    // call this after every result.
    if (newState == state)
        return;
    // Stored before the events go out, so that whoever hears them and asks finds the new state.
    state = newState;
    switch (state) {
        case State::Deactivated:
            dispatchGameEvent(events()->MF_DEACTIVATE);
            dispatchGameEvent(events()->MF_HIDE_CONDITION_MULTIPLIER);
            return dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
        case State::ActivatedRandomly:
            dispatchGameEvent(events()->MF_ACTIVATE_RANDOMLY);
            return dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
        case State::ActivatedByPlayer:
            return activateByPlayer();
    }
}

void MultiplierFeature::activateByPlayer() {
    // A free round costs the player nothing, so the cost is hidden and his stake stays as it is.
    if (game.isFreeRoundOfAnyKind()) {
        dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
    } else {
        if (!stake.isAllowed()) {
            // Done before the cost is announced, so that whoever hears the event finds the
            // adjusted bet.
            stake.autoAdjustBetAccordingToPlayerRank();
            stake.autoAdjustBetAndLinesAccordingToPlayerBalance();
        }
        dispatchGameEvent(events()->MF_SHOW_FEATURE_COST);
    }
    dispatchGameEvent(events()->MF_ACTIVATE_BY_PLAYER);
}

// ---- Its value

int MultiplierFeature::getMultiplier() const {
    // An activated feature takes the multiplier of the round; otherwise the first icon with a
    // conditional multiplier gives it, and the cast drops any fraction. 0 stands for no value
    // found.
    const auto* spin = game.getActiveCallback();
    int multiplier = spin && isActivated() ? spin->getRoundMultiplier() : 0;
    if (spin && !isActivated() && spin->getIcons())
        for (const auto* icon : spin->getIcons()->all<GameLottery>()) {
            if (icon->getRewardType() != RewardType::ConditionalRoundMultiplier)
                continue;
            multiplier = static_cast<int>(icon->getRewardValue());
            break;
        }
    if (multiplier > 0)
        return multiplier;
    // Nothing to go by, so this is only for show: a random number of 6 gives 6 % 4 = 2 and so the
    // value 3.
    static constexpr int shown[] = {1, 2, 3, 10};
    return isActivatedOnStart ? 1 : shown[static_cast<std::size_t>(engine::lrand48()) % std::size(shown)];
}

int MultiplierFeature::getConditionalMultiplier() const {
    const auto* spin = game.getActiveCallback();
    // The zone in the last answer goes before the one from the opening. The first that has data
    // decides, even if its multiplier is 1; the other isn't asked then.
    for (const auto* zone : {spin ? spin->getPlayerZone() : nullptr, GameSession::openedZone(game.getGameplay())})
        if (zone && zone->getPlayerZoneData())
            return zone->getPlayerZoneData()->getConditionalRoundMultiplier();
    // Below every limit that the callers test, so it counts as no conditional multiplier.
    return -1;
}

// ---- Along a round

void MultiplierFeature::startRound() {
    if (!isIncludedInGame())
        return;
    dispatchGameEvent(events()->MF_HIDE_MULTIPLIER);
    // A random multiplier lasts one round. In free rounds the player's own goes too, unless a
    // conditional one is above 1: with 3 the state stays, with 1 or -1 it ends.
    if (state == State::ActivatedRandomly || (game.isFreeRoundOfAnyKind() && getConditionalMultiplier() <= 1))
        setCurrentState(State::Deactivated);
}

void MultiplierFeature::updateInSeries(const PlayLotteryData* data) {
    dispatchGameEvent(events()->MF_SHOW_CONDITION_MULTIPLIER);
    dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
    // The player's state outlasts the last free round, so that endSeries() still finds it.
    if (game.isLastFreeRoundOfAnyKind() && isActivatedByPlayer())
        return;
    // A saved multiplier keeps the state as it is, whatever this result says.
    if (getConditionalMultiplier() > 1 && isMultiplierSavedOnScatterRounds())
        return;
    setCurrentState(data && data->isPlayerWonFeature() ? State::ActivatedRandomly : State::Deactivated);
}

void MultiplierFeature::update() {
    const auto* spin = game.getActiveCallback();
    if (!isIncludedInGame() || !spin)
        return;
    const auto* data = spin->getData();
    if (game.isFreeRoundOfAnyKind()) {
        updateInSeries(data);
    } else {
        dispatchGameEvent(events()->MF_HIDE_CONDITION_MULTIPLIER);
        // The bet multiplier tells whether the round was paid for. With 2 and the player's flag
        // the state is his; with 1 and the won flag it is random; with 2 and only the won flag it
        // is off.
        const bool isPaid = spin->getGameBetMultiplier() > 1;
        if (isPaid && data && data->isPlayerActivatedFeature())
            setCurrentState(State::ActivatedByPlayer);
        else
            setCurrentState(!isPaid && data && data->isPlayerWonFeature() ? State::ActivatedRandomly
                                                                          : State::Deactivated);
    }
    // Comes after the state is set, because getMultiplier() reads a different source for each
    // state.
    dispatchGameEvent(events()->MF_SHOW_MULTIPLIER);
}

void MultiplierFeature::beginSeries() {
    if (!isIncludedInGame())
        return;
    if (isActivatedByPlayer()) {
        dispatchGameEvent(events()->MF_HIDE_FEATURE_COST);
        // Remembered apart from the state, since startRound() and updateInSeries() may switch that
        // off before the series ends.
        isKeptOverSeries = true;
    }
    if (getConditionalMultiplier() >= 2)
        dispatchGameEvent(events()->MF_SHOW_CONDITION_MULTIPLIER);
}

void MultiplierFeature::endSeries() {
    if (!isIncludedInGame())
        return;
    // The exchange uses up the mark, so that it can't bring the multiplier back after a later
    // series.
    if (std::exchange(isKeptOverSeries, false))
        setCurrentState(State::ActivatedByPlayer);
    if (!isActivatedByPlayer())
        return setCurrentState(State::Deactivated);
    // Needed even if the state never dropped: setCurrentState() then raised nothing, and
    // beginSeries() had hidden the cost.
    dispatchGameEvent(events()->MF_SHOW_FEATURE_COST);
    dispatchGameEvent(events()->MF_HIDE_CONDITION_MULTIPLIER);
}
