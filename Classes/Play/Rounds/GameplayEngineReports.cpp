/*
 * Measures how long spins take and gathers what analytics are told of each. A slow spin is
 * reported either by the timer while it is still running or by reportRoundDuration(). The record
 * of a spin is built in reportLastLotteryCallback() from the last result, the session and the
 * player's zone; when a bonus holds it back, checkPendingLastLotteryCallback() sends it later.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"

// What analytics hear of the rounds.

const char* GameplayEngineImpl::zoneName() const {
    const auto* zone = getGameplay()->getGameZone();
    return zone && zone->getName() ? zone->getName()->getCString() : nullptr;
}

// ---- How long a spin takes

long long GameplayEngineImpl::getCurrentSpinDurationMilliseconds() const {
    // A start time of 0 means that no spin is being timed; without this check the whole timestamp
    // would come out as the duration.
    return spinTimeoutStartTime == 0 ? 0 : TimeUtils::getCurrentEpochTimestamp() - spinTimeoutStartTime;
}

void GameplayEngineImpl::onSpinTimeoutCallback(float) {
    // A threshold of 0 or less turns the report off. The first argument is null because the spin
    // in play has no result yet; the active one is still that of the spin before.
    if (spinReportThreshold > 0 && getCurrentSpinDurationMilliseconds() >= spinReportThreshold)
        locator()->getVizidTracker()->trackSpinTimeoutEvent(nullptr, getActiveCallback(), getGameplay()->getGameZone());
    // Stops in either case, so the timer reports a spin once at most.
    spinTimeoutTimer.stop();
}

void GameplayEngineImpl::reportRoundDuration() {
    if (spinReportThreshold <= 0)
        return;
    // Stopped before the duration is compared, so the timer can't report the same spin afterwards.
    spinTimeoutTimer.stop();
    if (getCurrentSpinDurationMilliseconds() > spinReportThreshold)
        locator()->getVizidTracker()->trackSpinTimeoutEvent(getActiveCallback(), getPrevCallback(),
                                                            getGameplay()->getGameZone());
}

// ---- What a spin was like

/// Some games tell of a spin when its bonus is over, with what that has won.
bool GameplayEngineImpl::isReportWaitingForBonus() const {
    // Needs both a bonus in the result and a game that asks for the delay; a game without zone
    // data reports at once.
    return hasGotBonus() && zoneData() && zoneData()->getDelayBonusTracking();
}

void GameplayEngineImpl::checkPendingLastLotteryCallback() {
    if (!isReportPending)
        return;
    // After a return to an unfinished round there is no last result, only the saved one. It is
    // lent to the report, which reads getLastCallback(), and taken away again so that
    // hasIncompleteState() answers as before.
    const bool isResumed = !getLastCallback();
    if (isResumed)
        setLastCallback(getActiveCallback());
    reportLastLotteryCallback();
    if (isResumed)
        setLastCallback(nullptr);
    // Cleared only after the report, which reads the flag to choose where the bonus win comes
    // from.
    isReportPending = false;
}

static void addPlayer(TextFields& fields, const ZuvPlayer* player, const PlayLotteryCallback* spin) {
    fields.add("RoundNumberInApp", "null");
    fields.add("Rank", player->getRank());
    fields.add("Credits", player->getCredits(), 2);
    fields.add("Points", player->getPoints());
    fields.add("XP", player->getXP());
    fields.add("LoyaltyStatusId", player->getLoyaltyStatusId());
    const auto* configuration = IocContainer::findGeneralConfiguration();
    // Either switch is enough, the player's own or the general one; the encoded response is left
    // out otherwise.
    if ((player->getGameData() && player->getGameData()->isEnableSpinsRawDataTracking()) ||
        (configuration && configuration->getEnableSpinsRawDataTracking()))
        fields.add("RowData", spin->getEncodedResponse());
}

static void addBooster(TextFields& fields, const PlayLotteryCallback* spin) {
    using BoosterMultiplier::Model::MissionStatus;
    const auto* mission = locator()->getControllers()->getBoosterMultiplierController()->getFirstMission();
    // Written also without a mission, then as false; the other booster fields appear only when
    // there is one.
    fields.add("BoosterIsActive", mission && mission->getStatus() == MissionStatus::InProgress);
    if (!mission)
        return;
    VizidTracking::Booster::Mission::fillBoosterSpin(fields, mission);
    fields.add("BoosterWinValue", spin->getBoosterWinValue(), 2);
    fields.add("BoosterBonusWinValue", spin->getBoosterBonusWinValue(), 2);
    fields.add("BoosterMultiplier", spin->getBoosterMultiplier(), 2);
}

void GameplayEngineImpl::reportLastLotteryCallback() {
    const auto* spin = getLastCallback();
    if (!spin)
        return;
    engine::log("<profile> roundStartDiff: %lld", roundStartCompletedTime - spinClickTime);

    // Starts from what was noted in spinRecord during the spin, and the fields below are added to
    // that.
    TextFields fields(spinRecord);
    fields.add("RoundStartCompletedTimeStamp", roundStartCompletedTime);
    fields.add("RoundStartedTimeStamp", roundStartedTime);
    fields.add("LowBalanceTimeStamp", lowBalanceTime);
    fields.add("GameId", getGameplay()->getGameZone()->getZoneId());
    fields.add("Lines", spin->getBetLines());
    fields.add("Bet", spin->getBet());
    fields.add("WinValue", spin->getWinValue());
    fields.add("CrossReward", spin->getCrossReward());
    // A delayed report takes the bonus win from the round, booster included, because the bonus has
    // been played by then; otherwise the figure in the result is used.
    fields.add("BonusWInValue", isReportPending ? getBonusWinValue() : spin->getBonusWinValue());
    fields.add("AdditionalPrice", spin->getAdditionalPrice());
    fields.add("IsScatterTurn", spin->getIsScatterTurn());
    fields.add("IsBonus", hasGotBonus());
    fields.add("Source", spin->getSource());
    fields.add("Guid", spin->getGuid());
    fields.add("IsAutoPlay", isAutoplayEnabled());
    fields.add("IsFastStop", isRoundStoppingForced());
    fields.add("IsFeatured", getGameplay()->getGameZone()->getFeatured());
    fields.add("TournamentAvailable", isTournamentAvailable());
    fields.add("UserClosedTournamentBar", isUserClosedTournamentBar());
    fields.add("GameSpecialFeatureOn", MF_isActivatedByPlayer());
    fields.add("GameBetMultiplier", spin->getGameBetMultiplier());
    fields.add("ScatterFreeGames", spin->getScatterFreeGames());
    if (const auto* zone = getPlayerZone()) {
        fields.add("RoundNumberInZone", zone->getTotalRounds());
        // The lowest bit of the bitmap also marks a free turn: a value of 3 has it set, a value of
        // 2 doesn't.
        fields.add("IsFreeTurn", spin->getIsFreeTurn() || (zone->getModeBitmap() & 1) != 0);
        fields.add("UserId", zone->getUserId());
        if (zone->getPLayer())
            addPlayer(fields, zone->getPLayer(), spin);
    }
    getUserActivatedFeatures()->fillVizidDataDic(fields);
    addBooster(fields, spin);
    locator()->getVizidTracker()->trackEvent("spin", fields);
    // Dropped so that the next spin doesn't inherit these fields.
    spinRecord = nullptr;
}
