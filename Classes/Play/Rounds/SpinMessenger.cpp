#include "Classes/Play/Rounds/SpinMessenger.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/GameEngine.h"

using engine::Dictionary;

static constexpr double secondsBetweenLooks = 5, secondsUntilNextTry = 20;

static GameEngine* server() {
    return locator()->getGameEngine();
}

SpinMessenger* SpinMessenger::create(GameZone* zone, Sender* sender) {
    auto* messenger = engine::autoreleased(new SpinMessenger);
    messenger->zone = zone;
    messenger->sender = sender;
    return messenger;
}

UnsettledWins* SpinMessenger::wins() {
    return server()->getUnsettledWins();
}

UnsettledWins::Round SpinMessenger::round() const {
    return UnsettledWins::roundIn(zone->getZoneId());
}

void SpinMessenger::enterGame() {
    wins()->enter(round());
    makeUpForMissedAnswers();
}

void SpinMessenger::leaveGame() {
    settlementTimer.stop();
    missedAnswersTimer.stop();
    wins()->leave();
    if (std::exchange(spin, Spin::None) == Spin::UnderWay && server()->getPlayLotteryService())
        server()->getPlayLotteryService()->abandonRequests();
}

// ---- Spins

/// Whether it may still have to hear what the player has got for his last spin.
bool SpinMessenger::isServerBehind() const {
    return settlement != Settlement::Done || wins()->hasLostBonus(round());
}

/// Not before the server knows that the player has got his last spin. Else it would send that one again, or take the
/// settlement that comes late for this one's, and who misses the answer and tries again would pay for two rounds.
void SpinMessenger::playSpin() {
    constexpr double longestWait = 10;
    if (!isServerBehind()) {
        spin = Spin::UnderWay;
        wins()->expectReward(round());  // whatever becomes of the answer, or of the program
        return server()->playLottery(sender->describeSpin(), DELEGATE(this, spinAnswered));
    }
    spin = Spin::HeldBack;
    settlementTimer.startOnce(longestWait);
    if (settlement != Settlement::UnderWay)
        settleLostWins();
}

/// The server has heard of the last spin, or the player has waited long enough.
void SpinMessenger::goOnWithSpin(float) {
    settlementTimer.stop();
    if (spin != Spin::HeldBack)
        return;
    if (!isServerBehind())
        return playSpin();
    spinAnswered(PlayLotteryResult::create(ServerAPIResultInfo::create(ServerAPIResultCode::ServerNotReached)),
                 nullptr);
}

void SpinMessenger::spinAnswered(PlayLotteryResult* result, Dictionary* figures) {
    spin = Spin::None;
    if (result && result->isSuccess() && result->getPlayLotteryCallback()) {
        wins()->bonusSettled(round());  // the server has ended the last one before this spin
    } else {
        locator()->getActivePlayerService()->missAnswer();  // whoever tries again gets the same spin
    }
    sender->spinAnswered(result, figures);
}

// ---- Settlements

void SpinMessenger::settleSpin() {
    settlement = Settlement::UnderWay;
    server()->settleGameLotteryReward(zone->getZoneId(), DELEGATE(this, settlementAnswered));
}

void SpinMessenger::settlementAnswered(SettleGameLotteryRewardResult* result) {
    const StrongPointer<SpinMessenger> kept = this;  // the player may leave the game meanwhile
    settlement = result && result->isFailedToReach() ? Settlement::Lost : Settlement::Done;
    if (settlement == Settlement::Lost)
        missedAnswersTimer.startOnce(secondsUntilNextTry);
    sender->settlementAnswered(result);
    if (spin == Spin::HeldBack && settlement == Settlement::Done && wins()->hasLostBonus(round()))
        settleLostBonus();
    else
        goOnWithSpin();
}

void SpinMessenger::settleLostWins() {
    if (settlement == Settlement::Lost)
        settleSpin();
    else
        settleLostBonus();
}

void SpinMessenger::settleLostBonus() {
    server()->getPlayLotteryService()->reportIncompleteRound(zone->getZoneId(), DELEGATE(this, lostBonusSettled));
}

void SpinMessenger::lostBonusSettled(PlayLotteryResult* result, Dictionary*) {
    wins()->endBonusReport(round(), Outbox::answerOf(result));
    goOnWithSpin();
}

// ---- While the player rests

/// He sees what the server knows, and the server what he has done. That comes first: the answer to who asks meanwhile
/// may lack the last win.
void SpinMessenger::makeUpForMissedAnswers(float) {
    missedAnswersTimer.startOnce(secondsBetweenLooks);
    if (!sender->isResting() || settlement == Settlement::UnderWay || wins()->settle())
        return;
    auto* players = locator()->getActivePlayerService();
    if (isServerBehind()) {
        players->missAnswer();  // whatever has come since lacks these wins
        return settleLostWins();
    }
    if (!players->hasMissedAnswer())
        return;
    missedAnswersTimer.stop();
    locator()->getRemoteEngineServices()->getPullGamePlayerService()->pullPlayer(DELEGATE(this, playerPulled));
}

void SpinMessenger::playerPulled(ServerAPIResult* result) {
    const bool isSuccess = result && result->isSuccess();
    missedAnswersTimer.startOnce(isSuccess ? secondsBetweenLooks : secondsUntilNextTry);
    if (isSuccess && sender->isResting() &&
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false))
        sender->balanceCorrected();
}
