/*
 * Reports social cashback events to the analytics tracker. A set of text fields is filled in
 * layers: the player's values first, then those of the cashback instance or the mini game, then
 * what the single event needs, and track sends the set under the event's name. Nothing is kept
 * between calls; the player is asked for anew through the locator. A null object does not hold an
 * event back, it goes out with the fields that could be filled.
 */
#include "Classes/Features/SocialCashback/SocialCashbackTracking.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Social/SocialCashback.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Text/TextFields.h"

namespace SocialCashbackTracking {

// May be null, so both users check it; an event without an active player still goes out.
static const ZuvPlayer* activePlayer() {
    return locator()->getActivePlayerService()->getActivePlayer();
}

static void track(const char* name, engine::Dictionary* fields) {
    locator()->getVizidTracker()->trackEvent(name, fields);
}

static TextFields playerFields() {
    TextFields fields;
    if (const auto* player = activePlayer()) {
        fields.add("Rank", player->getRank());
        fields.add("LoyaltyStatusId", player->getLoyaltyStatusId());
        fields.add("Credits", player->getCredits(), 2);
    }
    return fields;
}

/// The element with the player's id.
template <class T>
static const T* ownOf(const engine::Array* list, const long long& (T::*id)() const) {
    // The id getter is a parameter because a seat gives the player's id through getId and a result
    // through getPlayerId. A null list, no active player and no match all end in null.
    const auto* player = activePlayer();
    if (list && player)
        for (const auto* element : list->all<T>())
            if ((element->*id)() == player->getUserId())
                return element;
    return nullptr;
}

static TextFields miniGameFields(const SocialCashbackMiniGame* game) {
    TextFields fields = playerFields();
    if (!game)
        return fields;
    fields.add("MiniGameProfileId", game->getMiniGameProfileId());
    fields.add("MiniGameId", game->getId());
    fields.add("MiniGameTableId", game->getTableId());
    fields.add("TurnOrderId", game->getTurnOrderId());
    fields.add("IsRecovered", game->getOpenedTime() || game->getSeatedTime());  // the table was open before
    fields.add("CycleId", game->getCycleId());
    fields.add("InstanceId", game->getInstanceId());
    fields.add("ProfileId", game->getCycleProfileId());
    // The player's balance when the game began, under the same field name that a cycle event uses
    // for the instance's prize. Without a seat at the table the field is left out.
    if (const auto* seat = ownOf(game->getPlayers(), &SocialCashbackMiniGamePlayer::getId))
        fields.add("AccumulatedPrize", seat->getBalanceOnGameStart());
    return fields;
}

void trackCycleEvent(const char* eventName, const SocialCashback* cashback) {
    TextFields fields = playerFields();
    // One test for two cases: a null cashback and a cashback without an instance.
    if (const auto* instance = cashback ? cashback->getInstance() : nullptr) {
        fields.add("AccumulatedPrize", instance->getAccumulatedPrize(), 0);
        fields.add("Points", instance->getAccumulatedPoints(), 0);
        fields.add("CycleId", instance->getCycleId());
        fields.add("InstanceId", instance->getInstanceId());
        fields.add("ProfileId", instance->getProfileId());
    }
    track(eventName, fields);
}

void trackMiniGameEvent(const char* eventName, const SocialCashbackMiniGame* miniGame) {
    track(eventName, miniGameFields(miniGame));
}

void trackMiniGameEvent(const char* eventName, const SocialCashbackMiniGame* miniGame, int gameId) {
    TextFields fields = miniGameFields(miniGame);
    // GameId is the caller's number and stands beside MiniGameId, which is the mini game's own id.
    fields.add("GameId", gameId);
    track(eventName, fields);
}

void trackMiniGame_PotSelection(const SocialCashbackMiniGame* miniGame) {
    TextFields fields = miniGameFields(miniGame);
    if (miniGame) {
        // One higher than the id of the last round: with a last round id of 4 the event says turn
        // 5.
        fields.add("TurnNumber", miniGame->getLastRoundId() + 1);
        const auto* pots = miniGame->getPots();
        // Without pots the turn number still goes out and only the two pot fields are missing.
        if (const auto* pot = pots ? pots->at<SocialCashbackMiniGamePot>(0) : nullptr) {
            fields.add("PotId", pot->getId());
            fields.add("RewardValue", pot->getPrize(), 1);
        }
    }
    track(Event::minigame_select, fields);
}

/// What the table's rules say of a place.
static const SocialCashbackMiniGameSettingsReward* ruleOf(const SocialCashbackMiniGame* game, int place) {
    // The game must not be null here; trackMiniGame_GameFinished has checked it before addResult
    // runs. The first rule for the place wins.
    const auto* rules = game->getSettings() ? game->getSettings()->getRewards() : nullptr;
    if (rules)
        for (const auto* rule : rules->all<SocialCashbackMiniGameSettingsReward>())
            if (rule->getPlace() == place)
                return rule;
    return nullptr;
}

static void addResult(TextFields& fields, const SocialCashbackMiniGame* game) {
    const auto* result = ownOf(game->getResults(), &SocialCashbackMiniGameResult::getPlayerId);
    if (!result)
        return;
    // Indexed by the reward type's number: 0 gives Win, 1 Save, 2 Lose. The enum has to keep these
    // numbers, and a new type needs its text here.
    static constexpr const char* types[] = {"Win", "Save", "Lose"};
    fields.add("FinalPosition", result->getPlace());
    fields.add("RewardType", types[static_cast<int>(result->getRewardType())]);
    fields.add("Reward", result->getReward());
    // Found by the place reached, so a player in place 2 reports the pool, source and split of the
    // rule for place 2. With no such rule the three result fields stand alone.
    if (const auto* rule = ruleOf(game, result->getPlace())) {
        const bool forAll = rule->getPool() == SocialCashbackMiniGameSettingsRewardPool::All;
        const bool isOriginal = rule->getSource() == SocialCashbackMiniGameSettingsRewardSource::Original;
        fields.add("RewardPool", forAll ? "All" : "Player");
        fields.add("RewardSource", isOriginal ? "Original" : "Actual");
        fields.add("RewardSplitWhenDraw", rule->isSplitWhenDraw());
    }
}

void trackMiniGame_GameFinished(const SocialCashbackMiniGame* miniGame) {
    TextFields fields = miniGameFields(miniGame);
    if (miniGame) {
        fields.add("TotalTurnsPlayer", miniGame->getHumanTotalTurns());
        fields.add("NumberOfEngagedPlayers", miniGame->getEngagedPlayers());
        fields.add("IsExpired", miniGame->isExpired());
        fields.add("TotalPlayers", miniGame->getTotalPlayers());
        fields.add("TotalPots", miniGame->getTotalPots());
        fields.add("TotalTurns", miniGame->getTotalTurns());
        // Stays inside the null check, since addResult reads the game without testing it.
        addResult(fields, miniGame);
    }
    track(Event::minigame_end, fields);
}

}  // namespace SocialCashbackTracking
