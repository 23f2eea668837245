/*
 * Counts a tournament down, tells its observers about it, and converts a won prize from and to
 * dictionaries. startTimer() settles the time left and starts the seconds; then each second, or a
 * whole stretch of missed ones, lowers the count and ends in reportTime(), which sends either a
 * tick or the end. When another tournament takes over, the observers move first and the count
 * follows.
 */
#include "Classes/Model/Social/TournamentInfo.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Engine/Base/Values.h"

void TournamentInfo::startTimer() {
    if (areSecondsRunning())
        return;
    // The base info is asked only while the time is unknown, so a restart goes on from the count
    // already reached. Without base info the value stays -1, and a later call can try again.
    if (getSecondsToFinish() == -1) {
        if (!getBaseInfo())
            return;
        setSecondsToFinish(getBaseInfo()->getSecondsToFinish());
    }
    // A tournament that is already over neither starts nor reports its end.
    if (getSecondsToFinish() <= 0)
        return;
    startSeconds();
    observers.notify(&TournamentInfoObserver::onTimerStarted, this, getSecondsToFinish());
}

void TournamentInfo::timerSecondPassed() {
    setSecondsToFinish(getSecondsToFinish() - 1);
    if (getBaseInfo())
        getBaseInfo()->setSecondsToFinish(getSecondsToFinish());
    // The check for more than 0 makes the start go out once: 2 becomes 1, 1 becomes 0 and
    // notifies, and from then on this block is skipped.
    if (auto* lobby = getLobbyInfo(); lobby && lobby->getSecondsToStart() > 0) {
        lobby->setSecondsToStart(lobby->getSecondsToStart() - 1);
        if (lobby->getSecondsToStart() == 0)
            observers.notify(&TournamentInfoObserver::onTournamentStarted, this);
    }
    reportTime();
}

void TournamentInfo::timerSecondsPassed(long long seconds) {
    if (!areSecondsRunning())
        return;
    setSecondsToFinish(getSecondsToFinish() - seconds);
    reportTime();
}

void TournamentInfo::reportTime() {
    // A long absence can overshoot: 10 seconds left and 12 passed give -2. The count is set to 0
    // and stopped before the observers hear of the end, so they find a finished timer.
    if (getSecondsToFinish() > 0)
        return observers.notify(&TournamentInfoObserver::onTimerTicked, this, getSecondsToFinish());
    setSecondsToFinish(0);
    stopSeconds();
    observers.notify(&TournamentInfoObserver::onTimerReachedEnd, this);
}

void TournamentInfo::transferObserversToTournament(TournamentInfo* other) {
    // Without this check a running tournament would stop and start again, and its observers would
    // get a second onTimerStarted().
    if (other == this)
        return;
    // The observers move before the other timer starts, so that they hear its onTimerStarted().
    // They replace those the other tournament had.
    auto moved = std::exchange(observers, {});
    if (other)
        other->observers = std::move(moved);
    if (!areSecondsRunning())
        return;
    stopSeconds();
    if (other)
        other->startTimer();
}

double TournamentInfo::getPrizePoolSum() const {
    double sum = 0;
    // The prize is per place, so places 4 to 10 at 50 each add 7 * 50 = 350. Without a segment or
    // prizes the sum is 0.
    if (getSegmentInfo() && getSegmentInfo()->getPrizes())
        for (const auto* prize : getSegmentInfo()->getPrizes()->all<TournamentPrize>())
            sum += prize->getPrize() * (prize->getPlaceTo() - prize->getPlaceFrom() + 1);
    return sum;
}

// Null also when there is no service, no active player or no list of positions.
TournamentPlayer* TournamentInfo::getCurrentPlayerEntryFromTournamentWinners() const {
    auto* service = locator()->getActivePlayerService();
    const auto* player = service ? service->getActivePlayer() : nullptr;
    if (player && getPositionSegment() && getPositionSegment()->getPositions())
        for (auto* entry : getPositionSegment()->getPositions()->all<TournamentPlayer>())
            if (entry->getPlayerId() == player->getUserId())
                return entry;
    return nullptr;
}

// ---- TournamentReward

void TournamentReward::readFromJson(const engine::Dictionary* json) {
    setToken(AbstractJsonParser::getString(json, "Token"));
    setTournamentName(AbstractJsonParser::getString(json, "TournamentName"));
    setPrize(AbstractJsonParser::getDouble(json, "Prize"));
    setWinningPlace(AbstractJsonParser::getInt(json, "WinningPlace"));
    setPrizeTypeId(AbstractJsonParser::getInt(json, "PrizeTypeId"));
}

void TournamentReward::writeToJson(engine::Dictionary* json) const {
    // A missing text is stored as a null object, so its key is still present.
    const auto orNull = [](engine::String* text) -> engine::Object* {
        return text ? static_cast<engine::Object*>(text) : engine::CCNull::create();
    };
    // The keys differ from those read above: the token goes out as TournamentId and the prize type
    // as WinType. Numbers become texts, and a prize of 12.5 is written as 12.500000.
    json->setObject(orNull(getTournamentName()), "TournamentName");
    json->setObject(orNull(getToken()), "TournamentId");
    json->setObject(engine::String::createWithFormat("%d", getWinningPlace()), "WinningPlace");
    json->setObject(engine::String::createWithFormat("%f", getPrize()), "Prize");
    json->setObject(engine::String::createWithFormat("%d", getPrizeTypeId()), "WinType");
}
