/*
 * Notes when the steps of a round happen, sends a record of each reported spin to analytics, and
 * separately reports spins that take too long. The record begins in resultArrived(), gets its
 * unlock time in resultAccepted(), and is completed, sent and dropped in
 * reportLastLotteryCallback(). That happens when the reels stop or, in zones that ask for it, when
 * the bonus has ended. The watch on the duration needs roundStarted() before watchDuration(), and
 * is off without a positive threshold. Times are in milliseconds.
 */
#include "Classes/Play/Rounds/SpinReports.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Play/Rounds/GameSession.h"
#include "Classes/Play/Rounds/UserActivatedFeatures.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"

static long long now() {
    return TimeUtils::getCurrentEpochTimestamp();
}

SpinReports* SpinReports::create(const GameplayEngine* game) {
    auto* reports = engine::autoreleased(new SpinReports);
    reports->game = game;
    return reports;
}

void SpinReports::initialize() {
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    // A missing configuration or setting gives 0, which switches off the watch but not the spin
    // records.
    threshold = configurations ? configurations->getInt("ReportSpinTimeoutEventMS", 0) : 0;
}

// ---- The moments of a round

void SpinReports::spinPressed() {
    spinClickTime = now();
}

void SpinReports::balanceWasTooLow() {
    lowBalanceTime = now();
}

void SpinReports::roundStarted() {
    roundStartedTime = now();
}

void SpinReports::watchDuration() {
    if (threshold <= 0)
        return;
    // A copy, so that a later roundStarted() doesn't shift the watch that is under way.
    watchedSince = roundStartedTime;
    // The timer counts in seconds: a threshold of 30000 starts it for 30.
    timer.startOnce(static_cast<double>(threshold / 1000));
}

void SpinReports::roundStartCompleted() {
    roundStartCompletedTime = now();
}

void SpinReports::resultArrived(const PlayLotteryCallback* spin, engine::Dictionary* figures) {
    const long long time = now();
    // The figures that came with the answer are the beginning of the record, and the fields here
    // join them.
    TextFields fields(figures);
    if (spin->getPlayerZone())
        fields.add("CustomerUserId", spin->getPlayerZone()->getUserId());
    fields.add("SpinClickTimeStamp", spinClickTime);
    fields.add("GameHandleResponseTimeStamp", time);
    // Measured from the press of the button, not from the start of the round: pressed at 10000 and
    // answered at 12500 gives 2.5.
    fields.add("TotalSeconds", engine::format("%g", static_cast<double>(time - spinClickTime) / 1000));
    record = static_cast<engine::Dictionary*>(fields);
}

void SpinReports::resultAccepted() {
    // There is no record before the first result, nor after a report has used it up.
    if (record)
        TextFields(record).add("UIUnlockTimeStamp", now());
}

void SpinReports::reelsStopped(const PlayLotteryCallback* spin) {
    // A spin whose bonus is still to be played is held back, so that the record can include what
    // the bonus wins.
    isReportPending = isWaitingForBonus();
    if (!isReportPending)
        reportLastLotteryCallback(spin);
}

void SpinReports::bonusEnded() {
    // Without a held-back report there is nothing to do, as reelsStopped() has already sent it.
    if (isReportPending)
        reportLastLotteryCallback(game->getActiveCallback());
    // Cleared only after the report, which looks at this flag to choose where the bonus win comes
    // from.
    isReportPending = false;
}

void SpinReports::roundFinished(const PlayLotteryCallback* previousSpin) {
    if (threshold <= 0)
        return;
    timer.stop();
    // The active spin goes first here, with the one before it second. This is separate from the
    // timer's event, so a spin that hangs and then finishes can cause both.
    if (getCurrentSpinDurationMilliseconds() > threshold)
        locator()->getVizidTracker()->trackSpinTimeoutEvent(game->getActiveCallback(), previousSpin,
                                                            game->getGameplay()->getGameZone());
}

// ---- How long a spin takes

long long SpinReports::getCurrentSpinDurationMilliseconds() const {
    // 0 while nothing has been watched yet, which is never above a positive threshold.
    return watchedSince == 0 ? 0 : now() - watchedSince;
}

void SpinReports::onSpinTimeoutCallback(float) {
    // Raised while the round hasn't finished, so the first place is null and the active spin takes
    // the place that roundFinished() gives to the previous one.
    if (threshold > 0 && getCurrentSpinDurationMilliseconds() >= threshold)
        locator()->getVizidTracker()->trackSpinTimeoutEvent(nullptr, game->getActiveCallback(),
                                                            game->getGameplay()->getGameZone());
    timer.stop();
}

// ---- What a spin was like

bool SpinReports::isWaitingForBonus() const {
    const auto* zone = GameSession::zoneData(game->getGameplay());
    // Both are needed: a bonus in this round and a zone that wants its tracking delayed. Without
    // zone data the report goes out at once.
    return game->hasGotBonus() && zone && zone->getDelayBonusTracking();
}

static void addPlayer(TextFields& fields, const ZuvPlayer* player, const PlayLotteryCallback* spin) {
    fields.add("RoundNumberInApp", "null");
    fields.add("Rank", player->getRank());
    fields.add("Credits", player->getCredits(), 2);
    fields.add("Points", player->getPoints());
    fields.add("XP", player->getXP());
    fields.add("LoyaltyStatusId", player->getLoyaltyStatusId());
    const auto* configuration = IocContainer::findGeneralConfiguration();
    // Either switch is enough, the player's own or the general one, and each of their sources may
    // be absent.
    if ((player->getGameData() && player->getGameData()->isEnableSpinsRawDataTracking()) ||
        (configuration && configuration->getEnableSpinsRawDataTracking()))
        fields.add("RowData", spin->getEncodedResponse());
}

static void addBooster(TextFields& fields, const PlayLotteryCallback* spin) {
    using BoosterMultiplier::Model::MissionStatus;
    const auto* mission = locator()->getControllers()->getBoosterMultiplierController()->getFirstMission();
    // Sent for every spin, as false when there is no mission; the other booster fields are left
    // out then.
    fields.add("BoosterIsActive", mission && mission->getStatus() == MissionStatus::InProgress);
    if (!mission)
        return;
    VizidTracking::Booster::Mission::fillBoosterSpin(fields, mission);
    fields.add("BoosterWinValue", spin->getBoosterWinValue(), 2);
    fields.add("BoosterBonusWinValue", spin->getBoosterBonusWinValue(), 2);
    fields.add("BoosterMultiplier", spin->getBoosterMultiplier(), 2);
}

void SpinReports::reportLastLotteryCallback(const PlayLotteryCallback* spin) {
    // Without a spin nothing is sent, and the record is kept.
    if (!spin)
        return;
    engine::log("<profile> roundStartDiff: %lld", roundStartCompletedTime - spinClickTime);

    const auto* zone = game->getGameplay()->getGameZone();
    // Goes on with the record from resultArrived(), so the times noted there and in
    // resultAccepted() go out with these fields.
    TextFields fields(record);
    fields.add("RoundStartCompletedTimeStamp", roundStartCompletedTime);
    fields.add("RoundStartedTimeStamp", roundStartedTime);
    fields.add("LowBalanceTimeStamp", lowBalanceTime);
    fields.add("GameId", zone->getZoneId());
    fields.add("Lines", spin->getBetLines());
    fields.add("Bet", spin->getBet());
    fields.add("WinValue", spin->getWinValue());
    fields.add("CrossReward", spin->getCrossReward());
    // For a held-back report the game knows what the bonus has won; otherwise the spin's own value
    // counts.
    fields.add("BonusWInValue", isReportPending ? game->getBonusWinValue() : spin->getBonusWinValue());
    fields.add("AdditionalPrice", spin->getAdditionalPrice());
    fields.add("IsScatterTurn", spin->getIsScatterTurn());
    fields.add("IsBonus", game->hasGotBonus());
    fields.add("Source", spin->getSource());
    fields.add("Guid", spin->getGuid());
    fields.add("IsAutoPlay", game->isAutoplayEnabled());
    fields.add("IsFastStop", game->isRoundStoppingForced());
    fields.add("IsFeatured", zone->getFeatured());
    fields.add("TournamentAvailable", game->isTournamentAvailable());
    fields.add("UserClosedTournamentBar", game->isUserClosedTournamentBar());
    fields.add("GameSpecialFeatureOn", game->MF_isActivatedByPlayer());
    fields.add("GameBetMultiplier", spin->getGameBetMultiplier());
    fields.add("ScatterFreeGames", spin->getScatterFreeGames());
    // Without a player zone the event still goes out, only lacking these fields and the player's.
    if (const auto* state = game->getPlayerZone()) {
        fields.add("RoundNumberInZone", state->getTotalRounds());
        // Either source marks a free turn. The mask looks at the lowest bit alone: a bitmap of 5
        // has it, 4 doesn't.
        fields.add("IsFreeTurn", spin->getIsFreeTurn() || (state->getModeBitmap() & 1) != 0);
        fields.add("UserId", state->getUserId());
        if (state->getPLayer())
            addPlayer(fields, state->getPLayer(), spin);
    }
    game->getUserActivatedFeatures()->fillVizidDataDic(fields);
    addBooster(fields, spin);
    locator()->getVizidTracker()->trackEvent("spin", fields);
    // Dropped once sent, so that the fields of this spin can't turn up in the next one's report.
    record = nullptr;
}
