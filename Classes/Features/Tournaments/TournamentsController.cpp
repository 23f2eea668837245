/*
 * Keeps the list of known tournaments, merges news from the server into it and passes their events
 * on to the observers. News goes through addTournament() or updateTournament(); the latter puts
 * the new object in the old one's place and fills its gaps from it. The controller listens to the
 * tournaments it holds, and tickTournamentsTimers() drives their clocks. Apart from that, it takes
 * the player's unclaimed prizes and presents a popup for those that are neither queued nor settled
 * yet.
 */
#include "Classes/Features/Tournaments/TournamentsController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Tournaments/TournamentWinnerPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Server/TournamentServices.h"
#include "Engine/Director/Director.h"

using engine::Array;
using engine::String;

// ---- The tournaments

static const String* idOf(const TournamentInfo* info) {
    // Null when any link is missing, which callers treat as a tournament that can't be held.
    return info && info->getSegmentInfo() ? info->getSegmentInfo()->getTournamentId() : nullptr;
}

TournamentInfo* TournamentsController::getTournamentWithId(const String* id) const {
    // A null id finds nothing. The ids of the held ones need no check, since both ways into the
    // list demand one.
    const auto found = std::find_if(tournaments.begin(), tournaments.end(),
                                    [&](TournamentInfo* info) { return id && idOf(info)->isEqual(id); });
    return found == tournaments.end() ? nullptr : found->getObject();
}

// A tournament belongs to a zone if the lobby names it as the default or the base information
// lists it. Either source may be missing.
static bool covers(const TournamentInfo* info, int zoneId) {
    if (info->getLobbyInfo() && info->getLobbyInfo()->getDefaultGameZoneId() == zoneId)
        return true;
    const auto* zones = info->getBaseInfo() ? info->getBaseInfo()->getGameZoneIds() : nullptr;
    const auto ids = zones ? zones->all<engine::CCNumber>() : std::vector<engine::CCNumber*>();
    return std::any_of(ids.begin(), ids.end(), [&](auto* id) { return id->getLongLongValue() == zoneId; });
}

TournamentInfo* TournamentsController::tournamentForGameZoneId(int zoneId) const {
    // The first match wins. An update moves a tournament to the end of the list, so of two that
    // cover a zone, the one left unchanged longer is found.
    const auto found = std::find_if(tournaments.begin(), tournaments.end(),
                                    [&](const TournamentInfo* info) { return covers(info, zoneId); });
    return found == tournaments.end() ? nullptr : found->getObject();
}

void TournamentsController::addTournaments(const Array* infos) {
    if (!infos)
        return;
    // One that isn't eligible is passed over, not removed: if it is already held, it stays as it
    // was.
    for (auto* info : infos->all<TournamentInfo>())
        if (info->getLobbyInfo() && info->getLobbyInfo()->getIsEligible())
            addTournament(info);
}

void TournamentsController::addTournament(TournamentInfo* info) {
    if (!idOf(info))
        return;
    // False doesn't take back an earlier joining; it merely adds none.
    if (getTournamentWithId(idOf(info)))
        return updateTournament(info, false);
    tournaments.emplace_back(info);
    info->startTimer();
    info->addObserver(this);
}

/// The lobby's list knows nothing of the players.
static void keepStanding(const TournamentInfo* known, TournamentInfo* news) {
    // News with positions is taken as complete. Without them, the known positions are kept, and
    // prizes and number of participants are carried over as a pair, unless the news has prizes of
    // its own.
    const auto* positions = news->getPositionSegment() ? news->getPositionSegment()->getPositions() : nullptr;
    if (positions && !positions->isEmpty())
        return;
    news->setPositionSegment(known->getPositionSegment());
    if (news->getSegmentInfo()->getPrizes())
        return;
    news->getSegmentInfo()->setPrizes(known->getSegmentInfo()->getPrizes());
    news->getSegmentInfo()->setNumberOfParticipants(known->getSegmentInfo()->getNumberOfParticipants());
}

void TournamentsController::updateTournament(TournamentInfo* info, bool joined) {
    // Both are held here, because leaving the list or a call to an observer could otherwise free
    // one that is still needed below. An unknown id changes nothing: this method doesn't add.
    const StrongPointer<TournamentInfo> previous = getTournamentWithId(idOf(info)), current = info;
    if (!previous)
        return;
    // Comes before the observers are transferred, so the controller isn't moved along with them;
    // it joins the new tournament by itself further down.
    previous->removeObserver(this);
    std::erase(tournaments, previous);
    tournaments.push_back(current);
    if (!info->getBaseInfo())
        info->setBaseInfo(previous->getBaseInfo());
    keepStanding(previous, info);
    // Tried in this order: its own, the previous one's, then that of the latest lobby answer.
    if (!info->getLobbyInfo())
        info->setLobbyInfo(previous->getLobbyInfo() ? previous->getLobbyInfo() : getTournamentLobbyInfo());
    if (info->getLobbyInfo() && joined)
        info->getLobbyInfo()->setHasAlreadyJoined(true);
    previous->transferObserversToTournament(info);
    // Still incomplete after all the filling: the observers hear of an end instead of an update,
    // and the controller doesn't listen to it.
    if (!info->getLobbyInfo() || !info->getBaseInfo())
        return observers.notify(&TournamentsObserver::onTournamentFinished, info);
    info->addObserver(this);
    observers.notify(&TournamentsObserver::onTournamentUpdated, previous.getObject(), info);
}

void TournamentsController::removeTournament(TournamentInfo* info) {
    // Goes by the object, not by the id, so one that has since been replaced isn't found.
    std::erase(tournaments, info);
}

void TournamentsController::clearTournaments() {
    // The list is already empty while the observers are being detached, so whoever looks into it
    // from there finds nothing.
    for (const auto& info : std::exchange(tournaments, {}))
        info->transferObserversToTournament(nullptr);
    observers = {};
}

// ---- Their time

void TournamentsController::tickTournamentsTimers(long long seconds) {
    // The copy also owns them: one that is removed during the loop stays alive and still gets its
    // tick.
    for (const auto& info : std::vector(tournaments))  // the observers may change them
        info->timerSecondsPassed(seconds);
}

void TournamentsController::onTournamentStarted(TournamentInfo* info) {
    observers.notify(&TournamentsObserver::onTournamentStarted, info);
}

void TournamentsController::onTimerReachedEnd(TournamentInfo* info) {
    // An observer may remove the tournament, and the list may have held the last reference.
    const StrongPointer<TournamentInfo> held = info;
    observers.notify(&TournamentsObserver::onTournamentFinished, info);
}

// ---- The lobby's

void TournamentsController::updateTournamentsLobbyInfo() {
    const auto* configuration = IocContainer::findGeneralConfiguration();
    // Without a configuration the feature counts as enabled.
    if (configuration && configuration->isTournamentsFeatureDisabled())
        return;
    locator()->getRemoteEngineServices()->getTournamentsLobbyService()->getTournamentsLobbyInfo(
        DELEGATE(this, onTournamentsLobbyInfoReceived));
}

void TournamentsController::onTournamentsLobbyInfoReceived(TournamentsLobbyServiceResult* result) {
    const StrongPointer<Array> infos = result && result->isSuccess() ? result->getTournaments() : nullptr;
    // A failed or empty answer leaves the known tournaments and the lobby information untouched.
    if (!infos || infos->isEmpty())
        return;
    addTournaments(infos);
    // The last entry speaks for the whole lobby, whether or not the player may join it: of three,
    // the one at index 2.
    const auto* last = infos->at<TournamentInfo>(infos->count() - 1);
    if (!last || !last->getLobbyInfo())
        return;
    setTournamentLobbyInfo(last->getLobbyInfo());
    observers.notify(&TournamentsObserver::onTournamentsLobbyInfoUpdated, getTournamentLobbyInfo());
}

// ---- The prizes

StrongPointer<Array> TournamentsController::takeRewards() {
    auto* players = locator()->getActivePlayerService();
    const auto* player = players->getActivePlayer();
    // Held before the player's own list is cleared below, which could otherwise free the array.
    StrongPointer<Array> rewards = player ? player->getTournamentRewards() : nullptr;
    if (!rewards || rewards->isEmpty())
        return nullptr;
    players->updatePlayerTournamentRewards(nullptr);
    return rewards;
}

void TournamentsController::skipResults(GameplayEngine* engine) {
    // A null engine, or one that isn't such a delegate, gives null and is passed over.
    if (auto* delegate = dynamic_cast<TournamentWinnerPopupLayerDelegate*>(engine))
        delegate->onTournamentWinnerDismissed();
}

/// Until a prize is settled, the server may tell of it again.
static bool isWaiting(const TournamentReward* reward) {
    const auto popups = engine::Director::sharedDirector()->getPopupsQueue()->all<TournamentWinnerPopupLayer>();
    // A reward without a token can't be recognised and so never counts as waiting.
    return reward->getToken() && std::any_of(popups.begin(), popups.end(), [&](const auto* popup) {
               return reward->getToken()->isEqual(popup->getCurrentReward()->getToken());
           });
}

void TournamentsController::showTournamentResultsIfAvailable(GameplayEngine* engine) {
    const auto rewards = takeRewards();
    if (!rewards)
        return;
    bool areShown = false;
    for (auto* reward : rewards->all<TournamentReward>()) {
        // Two ways to meet a prize again: its popup is still queued, or the server has settled it
        // and an older answer repeats it. Skipped ones are gone from the player too, as
        // takeRewards() has cleared them.
        if (isWaiting(reward) || (reward->getToken() && settledRewards.contains(reward->getToken()->getText())))
            continue;
        // During autoplay and free rounds nobody may be there to press a button. Without an engine
        // the popup waits for the player.
        const bool closeItself = engine && (engine->isAutoplayEnabled() || engine->isFreeRoundOfAnyKind());
        // The operator doesn't cut the call short, so later prizes get their popups too. One
        // success among them is enough to make it true.
        areShown |= locator()->getGUIManager()->presentTournamentWinnerPopupLayer(
            reward, dynamic_cast<TournamentWinnerPopupLayerDelegate*>(engine), closeItself);
    }
    // The engine normally hears from the popups; with none shown, nobody else would tell it to go
    // on.
    if (!areShown)
        skipResults(engine);
}
