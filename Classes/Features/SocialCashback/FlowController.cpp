/*
 * Runs a table as a chain of states: a step stores the new state, hands the delegate a callback,
 * and that callback re-enters switchToNextState, which picks the next step from the stored state.
 * A second path comes from the server, whose answer to a pick replaces the table and the current
 * round. Both paths meet in tryToShowReward, which waits until the animation has ended and the
 * answer is there. Failed requests go through one shared pair of counters, first resent silently
 * and then through a popup. init has to come before startFlow, as the flow ends at once without a
 * table.
 */
#include "Classes/Features/SocialCashback/FlowController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/SocialCashback/SocialCashbackTracking.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Server/StartUpProtocol.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::log;
using engine::String;
using Game = SocialCashbackMiniGame;
using Player = SocialCashbackMiniGamePlayer;
using Pot = SocialCashbackMiniGamePot;
using TableRound = SocialCashbackMiniGameRound;
namespace Event = SocialCashbackTracking::Event;

namespace SCMGVurivezuriVavur::Flow {

static constexpr const char* becameActive = "applicationBecomeActiveNotification";
// Factor from the milliseconds of the settings to the seconds used by the scene and the scheduler:
// 1500 becomes 1.5.
static constexpr float millisecond = 0.001f;

static SocialCashbackController* cashback() {
    return locator()->getControllers()->getSocialCashbackController();
}

static auto* services() {
    return locator()->getRemoteEngineServices();
}

Controller::Controller() {
    engine::NotificationCenter::sharedNotificationCenter()->addObserver(this, &Controller::onEnterFromBackground,
                                                                        becameActive);
}

Controller::~Controller() {
    // Without this the notification center would go on calling a controller that is already
    // destroyed.
    engine::NotificationCenter::sharedNotificationCenter()->removeObserver(this, becameActive);
}

bool Controller::init(Game* game, Delegate* newDelegate, SocialCashbackMiniGameRestarter* newRestarter) {
    if (!game || !newDelegate)
        REPORT_ASSERTION("Both 'miniGame' and 'delegate' are required!");
    miniGame = game;
    delegate = newDelegate;
    restarter = newRestarter;
    // moveToNextRound adds one before it looks a round up, so the id has to start one below the
    // first listed round: with rounds 7 and 8 it starts at 6. With no rounds listed it starts at
    // the last round played, and the next id then belongs to a turn still to be picked.
    if (const auto* first = getRound(0))
        currentRoundId = first->getId() - 1;
    else if (game)
        currentRoundId = game->getLastRoundId();
    return true;
}

// ---- What is on the table

/// The first one of the list that has the id; null without one.
template <class T, class Id>
static T* find(const engine::Array* list, Id id) {
    // A null list counts as an empty one, so callers can pass on what the table gave them without
    // checking it.
    if (list)
        for (auto* element : list->all<T>())
            if (element->getId() == id)
                return element;
    return nullptr;
}

TableRound* Controller::getRound(int index) const {
    const auto* rounds = miniGame ? miniGame->getRounds() : nullptr;
    // The sign is tested before the cast, since a negative index would turn into a huge unsigned
    // one.
    return rounds && index >= 0 ? rounds->at<TableRound>(static_cast<std::size_t>(index)) : nullptr;
}

Player* Controller::getPlayerWithID(long long id) const {
    return find<Player>(miniGame ? miniGame->getPlayers() : nullptr, id);
}

Pot* Controller::getPotWithID(int id) const {
    // A missing list and an unknown id both end in null but are reported differently, so callers
    // still have to test the result.
    auto* pot = find<Pot>(getPots(), id);
    if (!getPots())
        REPORT_ASSERTION("Current Pots array is empty.");
    else if (!pot)
        REPORT_ASSERTION("Pot with specified ID not found!");
    return pot;
}

String* Controller::getMiniGameId() const {
    const auto* state = cashback()->getGameSocialCashback();
    const auto* instance = state ? state->getInstance() : nullptr;
    const auto* offered = instance ? instance->getMiniGame() : nullptr;
    auto* own = miniGame ? miniGame->getId() : nullptr;
    auto* id = own || !offered ? own : offered->getId();  // meanwhile another table may be offered
    // Passing a null pointer for %s is undefined, hence the empty text when there is no id.
    log("miniGame>>>%s", id ? id->getCString() : "");
    return id;
}

// ---- The order of the steps

AbstractVoidDelegate0* Controller::getFlowAnimationCallback() {
    // A new delegate for each step. A call moves the flow on by one state, so a second call for
    // the same step would skip the one after it.
    return SINGLE_USE_DELEGATE(this, onFlowAnimationDone);
}

AbstractVoidDelegate2<Optional<int>, bool>* Controller::getFlowInputCallback() {
    return SINGLE_USE_DELEGATE(this, onFlowInputDone);
}

void Controller::startFlow() {
    if (state != Created)
        REPORT_ASSERTION("Re-starting the flow is not supported!");
    if (miniGame)
        onFlowAnimationDone();
    else
        notifyFlowEnded();
}

void Controller::onFlowAnimationDone() {
    // The empty pick is only a filler: the arguments are read in WaitingForPick alone, and that
    // state is left through onFlowInputDone.
    switchToNextState({}, false);
}

void Controller::onFlowInputDone(PickedPotID pot, bool autoPlay) {
    switchToNextState(pot, autoPlay);
}

// `state` names the step that has just ended, and its case starts the following one. Cases store
// the new state before they call the delegate, because a scene that calls back at once would
// otherwise land in the same case again.
void Controller::switchToNextState(const PickedPotID& pot, bool autoPlay) {
    // A delegate call may release the last reference to this controller; the local pointer keeps
    // it alive until the function returns.
    const StrongPointer<Controller> kept = this;
    switch (state) {
        case Created:
            return isUnderWay() ? recover() : beginTable();
        case Joining:
            // No round is current yet, so the crown goes by the balances the table's players
            // started with.
            state = Crowned;
            if (delegate)
                delegate->giveCrownToPlayer(findPlayerToGiveCrown(true), getFlowAnimationCallback(), true);
            return;
        case Crowned:
            state = BalancesCleared;
            if (delegate)
                delegate->clearPlayerBalances(getFlowAnimationCallback());
            // The flow doesn't wait for the answer to this status; the next step depends on the
            // scene's callback alone.
            sendStatus("seated", DELEGATE(this, onStartMiniGameSeatedReceived));
            return SocialCashbackTracking::trackMiniGameEvent(Event::minigame_started, miniGame);
        case BalancesCleared:
            if (delegate)
                delegate->showPlayerZeroBalances();
            return nextRound();
        // After a recovery or a moved crown nothing is left to show of the past, so both go
        // straight to the next turn.
        case Recovered:
        case CrownMoved:
            return nextRound();
        case WaitingForPick:
            return showPick(pot, autoPlay);
        // The pick has been shown, but its answer may still be on the way. If so, tryToShowReward
        // does nothing now and is called again when the answer arrives.
        case Picking:
            state = WaitingForReward;
            return tryToShowReward();
        case WaitingForReward:
            state = Synchronized;
            if (delegate)
                delegate->synchronizePlayers(currentRound ? currentRound->getBalancesOnFinish() : nullptr,
                                             getFlowAnimationCallback());
            return;
        case Synchronized:
            state = CrownMoved;
            if (delegate)
                delegate->giveCrownToPlayer(findPlayerToGiveCrown(false), getFlowAnimationCallback(), false);
            return;
        case Summary:
        case Ended:
            return notifyFlowEnded();
    }
}

// Needs a table; startFlow takes the other branch without one.
bool Controller::isUnderWay() const {
    if (miniGame->getResults() || miniGame->getOpenedTime() || miniGame->getSeatedTime())
        return true;
    // Even with no times or results set, a single emptied pot shows that somebody has already
    // picked.
    if (getPots())
        for (const auto* pot : getPots()->all<Pot>())
            if (pot->getIsEmpty())
                return true;
    return false;
}

void Controller::beginTable() {
    state = Joining;
    if (delegate)
        delegate->waitForPlayerToJoin(getFlowAnimationCallback());
    sendStatus("opened", DELEGATE(this, onStartMiniGameSeatedOpened));
}

void Controller::recover() {
    state = Recovered;
    // These marks make the listed rounds count as played: if the last id is 5, the next turn is 6.
    // When an emptied pot is the only sign, the id from init stays, and the listed rounds are
    // still shown one by one.
    if (miniGame->getResults() || miniGame->getOpenedTime() || miniGame->getSeatedTime())
        currentRoundId = miniGame->getLastRoundId();
    if (delegate)
        delegate->recoverGameState(miniGame, currentRoundId, findPlayerToGiveCrown(false), getFlowAnimationCallback());
}

Player* Controller::findPlayerToGiveCrown(bool byStartBalance) const {
    auto* candidates = engine::Array::create();
    // After a round its own final balances count, and the table's players are used only while no
    // round is current. A current round without balances leaves no candidates, and the result is
    // null.
    if (currentRound && currentRound->getBalancesOnFinish()) {
        for (const auto* balance : currentRound->getBalancesOnFinish()->all<SocialCashbackMiniGameBalanceOnFinish>()) {
            auto* player = Player::create();
            player->setId(balance->getPlayerId());
            player->setBalance(balance->getBalance());
            candidates->addObject(player);
        }
    } else if (!currentRound && miniGame && miniGame->getPlayers()) {
        candidates = miniGame->getPlayers();
    }
    const auto coins = [=](const Player* player) {
        return byStartBalance ? player->getBalanceOnGameStart() : player->getBalance();
    };
    Player* richest = nullptr;
    // The strict comparison leaves the crown with the earlier player on a tie: of 300, 500 and 500
    // the second one gets it.
    for (auto* player : candidates->all<Player>())
        if (!richest || coins(player) > coins(richest))
            richest = player;
    return richest;
}

// ---- Rounds

void Controller::moveToNextRound() {
    // The id grows even if no such round is listed. An answer to a pick sets currentRound but not
    // this id, so the following rounds are found only if the answer's first round carries the id
    // reached here.
    ++currentRoundId;
    currentRound = find<TableRound>(miniGame->getRounds(), currentRoundId);
    currentPlayer = currentRound ? getPlayerWithID(currentRound->getPlayerId()) : nullptr;
    if (currentRound || !miniGame->getPlayers())
        return;
    // A round that isn't listed yet is one the server waits for, so the turn goes to the first
    // player who isn't a bot. With bots alone currentPlayer stays null.
    for (auto* player : miniGame->getPlayers()->all<Player>())
        if (!player->isBot()) {
            currentPlayer = player;
            return;
        }
}

void Controller::nextRound() {
    state = WaitingForPick;
    moveToNextRound();
    // Results can arrive together with rounds not shown yet, so the summary waits until the listed
    // rounds have run out.
    if (getMiniGameResults() && !currentRound)
        return showSummaryPopup(getMiniGameResults());
    if (delegate)
        delegate->waitForPlayerToPickAPot(currentPlayer, getPots(), getDurationForPlayerTurn(currentPlayer),
                                          getMaxDurationForPlayerTurn(), getStrategicPlayerId(),
                                          getFlowInputCallback());
}

Optional<float> Controller::getDurationForPlayerTurn(const Player* player) const {
    constexpr float usual = 5;
    // Empty means that the turn has no fixed length, as for a real player. A null player is
    // treated like a bot and gets a time.
    if (player && !player->isBot())
        return {};
    const auto* settings = miniGame ? miniGame->getSettings() : nullptr;
    const float seconds =
        settings ? millisecond * static_cast<float>(settings->getBotTurnRangeInMS().randomValue()) : 0;
    // Missing settings, or a range that yields 0, fall through to the general configuration. A
    // drawn 1800 gives 1.8 seconds and is taken at once.
    if (seconds > 0)
        return seconds;
    const auto* configuration = cashback()->getSocialCashbackConfiguration();
    return configuration ? millisecond * static_cast<float>(configuration->getBotTurnWaitingPeriodMS().randomValue())
                         : usual;
}

float Controller::getMaxDurationForPlayerTurn() const {
    constexpr float usual = 5;
    const auto* settings = miniGame ? miniGame->getSettings() : nullptr;
    // The table's own limit goes first, so 20000 gives 20 seconds. Without a positive one the
    // upper end of the bots' waiting range is used, and 5 seconds without a configuration.
    if (settings && settings->getHumanAutoPlayAfterMS() > 0)
        return millisecond * static_cast<float>(settings->getHumanAutoPlayAfterMS());
    const auto* configuration = cashback()->getSocialCashbackConfiguration();
    return configuration ? millisecond * static_cast<float>(configuration->getBotTurnWaitingPeriodMS().maximum) : usual;
}

Optional<long long> Controller::getStrategicPlayerId() const {
    constexpr long long nobody = -1;
    // The id is for the next turn of a real player, so it is held back while a bot is picking. A
    // null currentPlayer doesn't hold it back.
    if (!miniGame || (currentPlayer && currentPlayer->isBot()) ||
        miniGame->getNextRealTurnStrategicPlayerId() == nobody)
        return {};
    return miniGame->getNextRealTurnStrategicPlayerId();
}

// Covers three cases: a pick made in the scene, a listed round whose pot is already known, and a
// turn that ended without a pick. The first and the last send a request; the listed round is
// merely played back.
void Controller::showPick(PickedPotID picked, bool autoPlay) {
    state = Picking;
    if (!picked.hasValue() && !currentRound)
        picked = findFullPot();  // the server waits for a pick
    auto* pot = picked.hasValue() ? getPotWithID(picked.value()) : currentRound ? currentRound->getPot() : nullptr;
    // An unknown id or a table without a full pot leaves nothing to animate or send, so the table
    // ends here instead of waiting for an answer.
    if (!pot && (picked.hasValue() || !currentRound))
        return notifyFlowEnded();
    if (delegate)
        delegate->showPotPickingAnimation(currentPlayer, pot, getFlowAnimationCallback());
    // The pot can't be null here, because a pick without one has returned above. The animation has
    // already been started, so the answer may come before or after its end.
    if (picked.hasValue())
        settlePickedPot(pot->getId(), autoPlay);
}

PickedPotID Controller::findFullPot() const {
    if (getPots())
        for (const auto* pot : getPots()->all<Pot>())
            if (!pot->getIsEmpty())
                return pot->getId();
    return {};
}

void Controller::tryToShowReward() {
    // An answer that arrives during the picking animation stops here. Its round is stored by then,
    // and the end of the animation calls this again.
    if (state != WaitingForReward)
        return;
    // An expired table has no reward to show, so the rest of the steps is skipped.
    if (tableExpired)
        return showSummaryPopup(getMiniGameResults());
    auto* pot = currentRound ? currentRound->getPot() : nullptr;
    if (!pot)
        return;  // the server will tell
    const auto* user = locator()->getActivePlayerService()->getActivePlayer();
    // pickedPot keeps the last pick sent, which says nothing about the rounds of others, so they
    // are left out of the comparison. On a difference the server's pot is the one shown.
    const bool isOwnTurn = user && currentPlayer && currentPlayer->getId() == user->getUserId();
    if (isOwnTurn && pickedPot.hasValue() && pickedPot.value() != pot->getId())
        log("Server-picked pot (%d) differs from client-picked (%d)", pot->getId(), pickedPot.value());
    if (delegate)
        delegate->showPlayerReward(currentPlayer, pot, getFlowAnimationCallback());
}

// ---- The end

void Controller::showSummaryPopup(engine::Array* results) {
    // The flow ends when the popup calls back, through the Summary case. For an expired table the
    // results may be null.
    state = Summary;
    SocialCashbackTracking::trackMiniGame_GameFinished(miniGame);
    if (delegate)
        delegate->showSummaryPopup(results, getFlowAnimationCallback());
}

void Controller::notifyFlowEnded() {
    state = Ended;
    // Sent before the delegate hears of the end, since the scene may let go of the controller
    // then. By that time the request's delegate holds it until the answer.
    sendRequest(RequestType::SettleMiniGame);
    if (delegate)
        delegate->miniGameFlowEnded(miniGame);
}

// ---- What the server hears

void Controller::sendStatus(const char* status, AbstractVoidDelegate1<ServerAPIResult*>* callback) {
    services()->getStartSocialCashbackMiniGameService()->startSocialCashbackMiniGame(getMiniGameId(),
                                                                                     String::create(status), callback);
}

void Controller::onStartMiniGameSeatedOpened(ServerAPIResult* result) {
    // A failed status is logged and not sent again; the game goes on without it.
    if (!result || !result->isSuccess())
        log("onStartMiniGameSeatedOpened error");
}

void Controller::onStartMiniGameSeatedReceived(ServerAPIResult* result) {
    if (!result || !result->isSuccess())
        log("onStartMiniGameSeatedReceived error");
}

void Controller::settlePickedPot(int potId, bool autoPlay) {
    // Both values are kept as members because a resend builds the request anew from them and must
    // repeat the same pick.
    pickedPot = potId;
    pickedWithAutoPlay = autoPlay;
    sendRequest(RequestType::SettlePickedPot);
}

/// Keeps the controller until the answer is here, which matters without the scene too.
template <class Result>
class KeepingDelegate : public AbstractVoidDelegate1<Result*> {
public:
    using Method = void (Controller::*)(Result*);
    static KeepingDelegate* create(Controller* controller, Method method) {
        return engine::autoreleased(new KeepingDelegate(controller, method));
    }
    void execute(Result* result) override { (controller->*method)(result); }

private:
    KeepingDelegate(Controller* controller, Method method) : controller(controller), method(method) {}

    // Counts as an owner, so the controller can't be destroyed before this delegate is.
    StrongPointer<Controller> controller;
    Method method;
};

// Takes everything from the members at the moment of sending, which lets resendFailedRequest
// repeat a request knowing nothing but its type.
void Controller::sendRequest(RequestType type) {
    using PlayDelegate = KeepingDelegate<PlaySocialCashbackMiniGameRoundResult>;
    if (!miniGame)
        return REPORT_ASSERTION("miniGame is NULL");
    switch (type) {
        case RequestType::SettlePickedPot:
            // pickedPot must have a value here; settlePickedPot stores it just before the first
            // sending.
            return services()->getPlaySocialCashbackMiniGameRoundService()->playSocialCashbackMiniGameRound(
                getMiniGameId(), pickedPot.value(), miniGame->getLastRoundId(), pickedWithAutoPlay,
                PlayDelegate::create(this, &Controller::onSettlePickedPotRewardReceived));
        case RequestType::ResumeMiniGameState:
            return services()->getPlaySocialCashbackMiniGameRoundService()->resumeSocialCashbackMiniGameState(
                getMiniGameId(), PlayDelegate::create(this, &Controller::onMiniGameResumedStateReceived));
        case RequestType::SettleMiniGame:
            return services()->getSettleSocialCashbackMiniGameService()->settleSocialCashbackMiniGame(
                getMiniGameId(),
                KeepingDelegate<ServerAPIResult>::create(this, &Controller::onSettleMiniGameRewardReceived));
        // The initial value of failedRequest, met if a resend is asked for before anything has
        // failed.
        case RequestType::None:
            return REPORT_ASSERTION("Unknown reason");
    }
}

void Controller::onSettlePickedPotRewardReceived(PlaySocialCashbackMiniGameRoundResult* result) {
    log("%s", "");
    const StrongPointer<Game> game = result && result->isSuccess() ? result->getMiniGame() : nullptr;
    const bool hasRound = game && game->getRounds() && !game->getRounds()->isEmpty();
    // A success without rounds is accepted only for an expired table; otherwise it counts as a
    // failure and is sent again.
    if (!game || (!hasRound && !game->isExpired())) {  // the player would wait for ever
        log("Fail to get SettlePickedPotReward Response");
        return serverCommunicationFailed(RequestType::SettlePickedPot);
    }
    SocialCashbackTracking::trackMiniGame_PotSelection(game);
    // Has to precede getRound, which reads the rounds from this member. Pots and results come from
    // the new table from now on too.
    miniGame = game;
    tableExpired = game->isExpired();
    // The first round of the answer is the one just picked; the later ones are reached through
    // moveToNextRound.
    if (!tableExpired)
        currentRound = getRound(0);
    tryToShowReward();
    serverResponseReceived();
}

void Controller::onMiniGameResumedStateReceived(PlaySocialCashbackMiniGameRoundResult* result) {
    if (!result || !result->isSuccess() || !result->getMiniGame()) {
        log("Fail to get ResumeSocialCashbackMiniGameState Response");
        return serverCommunicationFailed(RequestType::ResumeMiniGameState);
    }
    // The new table goes to the restarter, and this controller keeps its old one. Should the
    // restarter drop the controller, the delegate running this call still holds it for the line
    // below.
    if (restarter)
        restarter->socialCashbackMiniGameResumeInitialized(result->getMiniGame());
    serverResponseReceived();
}

void Controller::onSettleMiniGameRewardReceived(ServerAPIResult* result) {
    // A success without a player is a failure as well, because the messages are read from the
    // player.
    if (!result || !result->isSuccess() || !result->getPlayer())
        return serverCommunicationFailed(RequestType::SettleMiniGame);
    locator()->getEventMessagesRelay()->processArrivedMessages(result->getPlayer());
    serverResponseReceived();
}

void Controller::serverResponseReceived() {
    // The counters are shared by all kinds of requests, so a success of one gives the others their
    // full number of tries back.
    requestRetries = {};
    popupRetries = {};
}

// ---- When it doesn't answer

/// How often and after how many milliseconds a request is sent again before the player is asked.
struct Patience {
    int tries = 0;
    int pause = 0;
};

static Patience patienceFor(Controller::RequestType type) {
    const auto* configuration = cashback()->getSocialCashbackConfiguration();
    // Zero tries make the first failure go straight to the popup.
    if (!configuration)
        return {};
    if (type == Controller::RequestType::SettleMiniGame)
        return {configuration->getSettleSocialCashbackMiniGameRetrialAttempts(),
                configuration->getSettleSocialCashbackMiniGameIntervalBetweenRetrialsInMS()};
    return {configuration->getPlaySocialCashbackMiniGameRoundRetrials(),
            configuration->getPlaySocialCashbackMiniGameRoundIntervalBetweenRetrialsInMS()};
}

void Controller::serverCommunicationFailed(RequestType type) {
    if (type == RequestType::ResumeMiniGameState &&
        locator()->getGUIManager()->getUIState() != UIState::SocialCashbackPreload)
        return;  // a new login has ended the game
    failedRequest = type;
    requestRetries = requestRetries.hasValue() ? requestRetries.value() + 1 : 1;
    const auto [tries, pause] = patienceFor(type);
    // With 3 tries the first and second failure are followed by a resend, and the third opens the
    // popup. Clearing the count gives the request all its tries again after the player has
    // answered.
    if (requestRetries.value() >= tries) {
        requestRetries = {};
        showConnectionIssuePopup();
    } else if (pause > 0) {
        engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&Controller::resendFailedRequest, this,
                                                                                 millisecond * pause, false);
    } else {
        resendFailedRequest();
    }
}

void Controller::resendFailedRequest(float) {
    sendRequest(failedRequest);
}

void Controller::showConnectionIssuePopup() {
    if (!popupRetries.hasValue())
        popupRetries = 0;
    locator()->getGUIManager()->presentConnectionIssuesPopup(this);
    const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
    // Has to follow the presenting, as the popup is looked up at the front of the queue. The
    // payload gives it a reference to the controller, which it calls when a button is pressed.
    if (auto* popup = popups->at<engine::Node>(0))
        popup->setPayload(this);  // it wouldn't hold its delegate
}

void Controller::onRetry() {
    // With 3 attempts allowed the first two presses send the request again and the third starts a
    // new login. The count goes on over several popups until a request succeeds.
    popupRetries = popupRetries.hasValue() ? popupRetries.value() + 1 : 1;
    if (popupRetries.value() < IocContainer::currentGeneralConfiguration()->getRequestRetryDialogAttempts())
        resendFailedRequest();
    else
        locator()->getStartUp()->reloginToFacebook(true);
}

void Controller::onEnterFromBackground(engine::Object* secondsAway) {
    const auto* configuration = cashback()->getSocialCashbackConfiguration();
    // An unreadable time counts as -1 and so stays below any limit from 0 up. With a limit of 30
    // seconds, 29 change nothing and 30 resume the game.
    if (locator()->getGUIManager()->getUIState() != UIState::SocialCashbackGame || !configuration ||
        StringUtils::getInt(secondsAway, -1) < configuration->getMiniGameLightResumeIntervalSeconds())
        return;
    // The restarter may release the controller during its call, and the request below still needs
    // it.
    const StrongPointer<Controller> kept = this;
    if (restarter)
        restarter->socialCashbackMiniGameResumeRequired();
    // A failed resume is repeated only in SocialCashbackPreload, while this starts in
    // SocialCashbackGame. Unless the screen has changed by the time of the failure, it is dropped.
    sendRequest(RequestType::ResumeMiniGameState);
}

}  // namespace SCMGVurivezuriVavur::Flow
