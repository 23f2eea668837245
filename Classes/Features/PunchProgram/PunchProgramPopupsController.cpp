/*
 * Drives the punch programme's popups as a state machine. An event from a popup or from outside is
 * looked up for currentState in PunchProgramFlow, and the transition found is followed until it
 * names a designatedState, sends a request, or closes popups. Entering a state that waits for no
 * answer presents its popup, or brings it back to the top if it is open. An answer goes to
 * resultDelegate first and is then judged by what the programme holds, which raises the next
 * event. The order matters throughout: states, flags and map entries are set before the calls that
 * may lead back in here.
 */
#include "Classes/Features/PunchProgram/PunchProgramPopupsController.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/PunchProgram/BasePunchProgramPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramTracking.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/FeatureServices.h"

using Popups = PunchProgramPopupsController;
using Flow = PunchProgramFlow;
using PopupType = PunchProgramPopupType;

static PunchProgramController* punches() {
    return locator()->getControllers()->getPunchProgramController();
}

static PunchProgramService* service() {
    return locator()->getRemoteEngineServices()->getPunchProgramService();
}

// Null without a programme as well as without a card, so one check at the caller covers both.
static const ActivePunchCard* activeCard() {
    const auto* program = punches()->getPunchProgram();
    return program ? program->getActivePunchCard() : nullptr;
}

// Null as soon as the programme, the card or its expiration is missing.
static const PunchExpiration* expiration() {
    const auto* card = activeCard();
    return card ? card->getExpiration() : nullptr;
}

Popups::PunchProgramPopupsController() = default;
Popups::~PunchProgramPopupsController() = default;

Popups* Popups::create(ResultDelegate* resultDelegate) {
    auto* controller = new Popups;
    return engine::created(controller, controller->init(resultDelegate));
}

bool Popups::init(ResultDelegate* newResultDelegate) {
    // Every answer of the server is handed to this delegate without a null check, so it must be
    // set and must outlive the requests.
    resultDelegate = newResultDelegate;
    registerDebugActions();
    return true;
}

// These actions start a transition directly, without asking the flow whether currentState allows
// it. A request can therefore go out from a state in which no popup waits for its answer.
void Popups::registerDebugActions() {
    auto* panel = locator()->getControllers()->getDebugInfoController();
    const auto add = [&](const std::string& name, std::function<void()> action) {
        panel->registerDebugAction(("[Punch] force " + name).c_str(), this, std::move(action));
    };
    add("drawCard", [this] { performTransition(Transition::CallAPI_Raffle); });
    add("getLatest", [this] { performTransition(Transition::CallAPI_GetUpdate); });
    add("setPunch", [this] { performTransition(Transition::CallAPI_SetPunch); });
    add("settleReward", [this] { performTransition(Transition::CallAPI_SettleMiddle); });
    add("acknowledge", [this] { acknowledge(PunchExpirationType::Extension); });
    add("reset", [this] { service()->resetPunchProgramForTest(DELEGATE(this, onAcknowledgeResult)); });
    // The count is captured by value because the action runs long after the loop has ended.
    for (const int count : {1, 2, 3, 5, 10, 50})
        add("add punches " + std::to_string(count),
            [this, count] { service()->setPendingPunchesForTest(0, 0, count, DELEGATE(this, onAcknowledgeResult)); });
}

bool Popups::isWelcome() const {
    return locator()->getCurrentSessionDataService()->isPunchProgramWelcome();
}

bool Popups::isNewCollectionUnlocked() const {
    return punches()->isNewCollectionUnlocked();
}

// ---- Transitions

void Popups::showPunchProgramPopup() {
    takeUpAgain();
    // While the lobby's request is out, its answer raises the next event itself; asking again
    // would only double it.
    if (currentState != State::Lobby_WaitingForResponse && !isBusyInAPopup())
        handleInternalEvent(InternalEvent::ShowPopupRequested);
}

/// A punch is on its way to the card in a popup, or the next card is drawn: it leads on to whatever is due then.
bool Popups::isBusyInAPopup() const {
    switch (currentState) {
        case State::Raffle_WaitingForResponse:
        case State::Raffle_DisplayingResults:
        case State::CardStatus_WaitingForResponse:
        case State::CardStatus_DisplayingResults:
        case State::Expiration_FinalExtesion_WaitingForResponse:
        case State::Expiration_FinalExtesion_DisplayingResults: {
            // The state alone doesn't prove that the popup is there. If it is missing or leaving,
            // nobody will lead the player on, so a new wish to see the popups has to be heard.
            const auto open = popups.find(Flow::getPopupType(currentState));
            return open != popups.end() && open->second && !open->second->isBeingDismissed();
        }
        default:
            return false;
    }
}

// The same event can mean different things in different states, so currentState must still be the
// one in which the event arose.
void Popups::handleInternalEvent(InternalEvent event) {
    engine::log("[PUNCH/POPUPS] Registered event: %s", Flow::getInternalEventName(event).c_str());
    performTransition(Flow::getTransition(currentState, event));
}

void Popups::performTransition(Transition transition) {
    // A counter and not a flag, because transitions nest: presentPendingPopup may start another
    // from within this one. While it is above zero endFlow refuses. It is lowered before the check
    // below, which must not take this transition for a running one.
    ++transitionsRunning;
    runTransition(transition);
    --transitionsRunning;
    punches()->checkForPendingPunchPopups();
}

void Popups::runTransition(Transition transition) {
    // Follows the chain until a transition has no successor, and only that last one is carried out
    // below. For example, FailServerRequest leads to Unavailable, which leads to ShowDesiredPopup
    // if something is due and to DismissAll if not.
    for (std::optional<Transition> next = transition; next; next = getNext(transition)) {
        transition = *next;
        engine::log("[PUNCH/POPUPS] Performing Transition: %s", Flow::getTransitionName(transition).c_str());
        if (transition < Transition::Unavailable || transition >= Transition::Count) {
            REPORT_ASSERTION(engine::formatText("Attempting to perform invalid PunchProgramFlow Transition (%d)",
                                                static_cast<int>(transition))
                                 .c_str());
            // Gives getNext a value it knows, so that an invalid transition ends like an
            // unavailable one.
            transition = Transition::Unavailable;
        }
    }
    if (transition == Transition::DismissAll)
        return dismissEverything();
    if (transition == Transition::DismissHowToCollect)
        return returnFromHowToCollect();
    // designateState reads the state being left, so it has to run before the new one is entered.
    // The request is sent before the waiting state is entered, so its answer must not arrive
    // within the call: onGetLatestResult, for one, would drop it.
    designateState(transition);
    callServer(transition);
    enterDesignatedState();
}

std::optional<Popups::Transition> Popups::getNext(Transition transition) {
    switch (transition) {
        case Transition::Unavailable:
            // No way on from the current state: what is due comes next, and if nothing is, or the
            // player has put it aside, everything closes.
            return hasPendingPopups() ? Transition::ShowDesiredPopup : Transition::DismissAll;
        case Transition::FailServerRequest:
            return Transition::Unavailable;
        case Transition::OpenPunchStore:
            // Asking for the successor does the work here: the sale message is requested first,
            // then the punch popups are closed.
            locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
            return Transition::DismissAll;
        default:
            return std::nullopt;
    }
}

void Popups::dismissEverything() {
    // The map is emptied before the first popup is told to go. A popup that reports its end
    // meanwhile reaches onPopupDestroyed, which would otherwise erase from the map during the
    // loop.
    for (const auto& [type, popup] : std::exchange(popups, {}))
        if (popup)
            popup->dismissSelf();
    designatedState = State::None;
    setCurrentState(State::None);
}

void Popups::returnFromHowToCollect() {
    dismissPopup(PopupType::HowToCollect);
    // Only names the popup to which the player returns; nothing is presented. As currentState
    // becomes None, the next event is looked up for None.
    designatedState =
        hasPopup(PopupType::StatusCard) ? State::CardStatus_StaticDisplay : State::Collections_StaticDisplay;
    setCurrentState(State::None);
}

void Popups::designateState(Transition transition) {
    // Transitions that designate the same state wherever they come from.
    static constexpr std::pair<Transition, State> states[] = {
        {Transition::PickNextCollection, State::Collections_WaitingToPickNext},
        {Transition::DisplayCollections, State::Collections_StaticDisplay},
        {Transition::UnlockNewCollection, State::Collections_UnlockNewCollection},
        {Transition::RaffleRandomCollection, State::Raffle_WaitingForSpin},
        {Transition::RaffleChosenCollection, State::Raffle_WaitingForSpin},
        {Transition::SuggestSetPunch, State::CardStatus_WaitingToSetPunch},
        {Transition::ShowHowToCollect, State::HowToCollect_StaticDisplay},
        {Transition::ShowMegaPrizePopup, State::MegaPrize_WaitingToClaim},
        {Transition::CallAPI_GetUpdate, State::Lobby_WaitingForResponse},
        {Transition::CallAPI_SettleMiddle, State::MiddlePunch_WaitingForResponse},
        {Transition::CallAPI_SettleFinal, State::FinalPunch_WaitingForResponse},
        {Transition::CallAPI_SettleMega, State::MegaPrize_WaitingForResponse},
        {Transition::CallAPI_SettleCombo, State::XCardCombo_WaitingForResponse},
        {Transition::CallAPI_Raffle, State::Raffle_WaitingForResponse},
        {Transition::OnApprove_SettleMiddle, State::MiddlePunch_DisplayingResults},
        {Transition::OnApprove_SettleFinal, State::FinalPunch_DisplayingResults},
        {Transition::OnApprove_SettleMega, State::MegaPrize_DisplayingResults},
        {Transition::OnApprove_SettleCombo, State::XCardCombo_DisplayingResults},
        {Transition::OnApprove_Raffle, State::Raffle_DisplayingResults},
        {Transition::OnApprove_InstantRaffle, State::CardStatus_StaticDisplay},
    };
    switch (transition) {
        case Transition::ShowCardStatus:
            return designateCardStatus();
        case Transition::ShowDesiredPopup:
            updateDesignatedState();
            return;
        case Transition::ShowDesiredPopupWithFallback:
            // With nothing due the player still gets to see something, namely his collections.
            if (updateDesignatedState() == State::None)
                designatedState = State::Collections_StaticDisplay;
            return;
        case Transition::CallAPI_SetPunch:
            return designatePunching(State::CardStatus_WaitingForResponse,
                                     State::Expiration_FinalExtesion_WaitingForResponse);
        case Transition::OnApprove_SetPunch:
            return designatePunching(State::CardStatus_DisplayingResults,
                                     State::Expiration_FinalExtesion_DisplayingResults);
        default:  // those that aren't listed have led on, or ended
            // A new transition needs a row in the table or a case above. Without one
            // designatedState keeps its old value, and the wrong state or none at all is entered.
            for (const auto& [designating, state] : states)
                if (designating == transition)
                    designatedState = state;
    }
}

/// The same request and answer have a state of their own in each of two popups.
void Popups::designatePunching(State inCardStatus, State inFinalPeriod) {
    // The popup of the state being left decides, so the result appears in the popup that sent the
    // punch. From any other state designatedState stays as it was.
    const auto type = Flow::getPopupType(currentState);
    if (type == PopupType::StatusCard)
        designatedState = inCardStatus;
    else if (type == PopupType::MessageActivated)
        designatedState = inFinalPeriod;
}

void Popups::designateCardStatus() {
    // Forgetting the current state lets enterDesignatedState present the popup even if the same
    // state is designated again.
    currentState = State::None;
    if (updateDesignatedState() != State::None)
        return;
    using Section = PunchExpiration::Section;
    // Matters only if nothing else is due: then a card in the purchase limitation section gets its
    // notice instead of the plain status.
    const bool isLimited =
        expiration() && expiration()->getCuttentExpirationSection() == Section::ExtensionPurchaseLimitation;
    designatedState = isLimited ? State::Expiration_PurchaseLimitation : State::CardStatus_StaticDisplay;
}

void Popups::enterDesignatedState() {
    engine::log("[PUNCH/POPUPS]  _designatedState: %d _currentState: %d", static_cast<int>(designatedState),
                static_cast<int>(currentState));
    // With one card left there is nothing to draw for. If the server can't be reached, the player may try it himself.
    if (designatedState == State::Raffle_WaitingForSpin && !instantDrawFailed &&
        PunchProgramUtils::getRafflePunchCardCount() == 1) {
        // The flag lets one such request out at a time, however often this state is designated
        // before the answer.
        if (!std::exchange(isDrawingInstantly, true))
            drawCard(DELEGATE(this, onDrawCardInstantResult));
        // currentState is left alone, so the answer is looked up for the state the player was in
        // when the draw began.
        return;
    }
    // A state that is already entered isn't presented again, which would disturb its open popup.
    if (designatedState == State::None || designatedState == currentState)
        return;
    // Has to come before currentState changes, from which it learns which popup is being left.
    dismissForNext(Flow::getPopupType(designatedState));
    setCurrentState(designatedState);
    // A waiting state has nothing new to show; the popup that sent the request stays until the
    // answer.
    if (!Flow::isWaitingForResponse(currentState))
        presentPendingPopup();
}

/// A won prize takes the place of the card.
void Popups::dismissForNext(PopupType next) {
    if (next != PopupType::MiddleCardCongratulation && next != PopupType::FinalCardCongratulation)
        return;
    const auto current = Flow::getPopupType(currentState);
    if (current == PopupType::StatusCard || current == PopupType::MessageActivated)
        dismissPopup(current);
}

void Popups::setCurrentState(State state) {
    engine::log("[PUNCH/POPUPS] Entering State: %s", Flow::getStateName(state).c_str());
    currentState = state;
}

Popups::State Popups::updateDesignatedState() {
    // Stores the result as well as returning it. Callers that only want to know what is due, such
    // as hasPendingPopups and endFlow, overwrite designatedState too.
    return designatedState = Flow::getDesiredState(punches()->getPunchProgram(), punches()->hasPendingPunches());
}

// ---- Popups

bool Popups::hasPendingPopups() {
    // A state that was due when the flow ended doesn't count until another one is. If the flow
    // ended with Collections_WaitingToPickNext due, that state isn't pending, but
    // MiddlePunch_WaitingToClaim would be.
    const State desired = updateDesignatedState();
    return desired != State::None && desired != putAside;
}

// True if the flow is over. It isn't while a popup is shown, a transition runs or an answer is
// still to come, since each of these may bring up another popup.
bool Popups::endFlow() {
    if (hasDisplayedPopups() || transitionsRunning > 0 || isDrawingInstantly ||
        Flow::isWaitingForResponse(currentState))
        return false;
    // Remembers what was still due, so that hasPendingPopups doesn't bring it up again at once.
    putAside = updateDesignatedState();
    return true;
}

void Popups::checkPendingPopups() {
    // Unlike hasPendingPopups this doesn't heed putAside.
    if (updateDesignatedState() != State::None)
        presentPendingPopup();
}

static engine::Object* firstPopup() {
    return engine::Director::sharedDirector()->getPopupsQueue()->firstObject();
}

// The results of a settled prize. They belong to the popup that claimed it and can't be shown in a
// new one.
static bool isPaid(Popups::State state) {
    using enum Popups::State;
    return state == MiddlePunch_DisplayingResults || state == FinalPunch_DisplayingResults ||
           state == MegaPrize_DisplayingResults || state == XCardCombo_DisplayingResults;
}

void Popups::presentPendingPopup() {
    auto* manager = locator()->getGUIManager();
    const auto type = Flow::getPopupType(designatedState);
    const auto open = popups.find(type);
    if (open == popups.end() || !open->second || open->second->isBeingDismissed()) {
        // The failure concerned a popup that has gone; a new one must not be told of it.
        requestFailed = false;
        if (isPaid(designatedState))
            return performTransition(Transition::ShowDesiredPopup);  // the popup that asked for it has gone
        auto* popup = Flow::createPopup(type, this);
        // There is one entry for each type. A predecessor that is still leaving loses its entry
        // here, which is why onPopupDestroyed compares the pointers. The entry is made before
        // presenting, so that it can be found if the popup reports back at once.
        popups[type] = popup;
        return manager->presentPopupLayer(popup, true);
    }
    // Holds the popup while those above it are dismissed, as their callbacks may erase its entry.
    const StrongPointer<BasePunchProgramPopupLayer> popup = open->second;
    // The first popup is read anew in each round, so the loop relies on dismissPopupLayer taking
    // it out of the queue at once. It also ends when the first object isn't a popup layer or there
    // is none.
    while (auto* above = dynamic_cast<BasePopupLayer*>(firstPopup())) {
        if (above == popup)
            break;
        manager->dismissPopupLayer(above);
    }
    // The failure is reported once and then forgotten. A refused punch, for example, reaches the
    // open card popup here as requestFailed instead of resumeFlow.
    if (std::exchange(requestFailed, false))
        popup->requestFailed(punches()->getPunchProgram());
    else if (popup->isFlowPaused())
        popup->resumeFlow(punches()->getPunchProgram());
}

void Popups::optimizePopupsMap() {
    std::erase_if(popups, [](const auto& entry) { return !entry.second; });
}

/// Somebody may hold a popup that has left with all others.
int Popups::displayedPopupsCount() {
    optimizePopupsMap();
    const auto* queue = engine::Director::sharedDirector()->getPopupsQueue();
    return static_cast<int>(
        std::ranges::count_if(popups, [=](const auto& open) { return queue->containsObject(open.second); }));
}

void Popups::dismissPopup(PopupType type) {
    const auto open = popups.find(type);
    if (open == popups.end())
        return;
    // The entry goes before the popup does, so that nobody finds a leaving popup in the map. This
    // pointer keeps it alive in between.
    const StrongPointer<BasePunchProgramPopupLayer> popup = open->second;
    popups.erase(open);
    if (popup)
        popup->dismissSelf();
}

void Popups::dismissAllPopups() {
    // A popup that waits for an answer must stay to show it.
    if (!Flow::isWaitingForResponse(currentState))
        performTransition(Transition::DismissAll);
}

void Popups::handlePunchProgramPopupEvent(BasePunchProgramPopupLayer* popup, PopupEvent event, engine::Dictionary*) {
    engine::log("[PUNCH/POPUPS] Registered event: %s", Flow::getPopupEventName(event).c_str());
    switch (event) {
        case PopupEvent::Appeared:
            return onPopupAppeared(popup);
        case PopupEvent::CloseClicked:
            return closePopup(popup);
        case PopupEvent::Destroyed:
            return onPopupDestroyed(popup);
        case PopupEvent::ExpirationFreeExtendClicked:
            return;
        case PopupEvent::NewCollectionUnlocked:
            // Done before the transition, so that a popup created by it no longer hears of a new
            // collection.
            punches()->resetNewCollectionUnlocked();
            break;
        default:
            break;
    }
    if (isAnswerAwaited())
        return;  // the second of two quick presses
    performTransition(Flow::getTransition(currentState, event));
}

/// By a popup, which stays until then.
bool Popups::isAnswerAwaited() const {
    // The lobby's request is left out because no popup waits for it. The player may go on, and
    // onGetLatestResult then ignores the answer.
    return currentState != State::Lobby_WaitingForResponse && Flow::isWaitingForResponse(currentState);
}

void Popups::onPopupAppeared(const BasePunchProgramPopupLayer* popup) {
    const auto* periods = expiration();
    switch (popup ? popup->getPunchProgramPopupType() : PopupType::None) {
        case PopupType::MessageLastChance:
            // Without known periods the notice is acknowledged all the same, whereas the final one
            // below needs them.
            if (!periods || periods->getShowExtensionPurchaseLimitationAcknowledgment())
                acknowledge(PunchExpirationType::PurchaseLimitation);
            break;
        case PopupType::MessageExtended:
            acknowledge(PunchExpirationType::Extension);
            break;
        case PopupType::MessageActivated:
            if (periods && periods->getShowFinalAcknowledgment())
                acknowledge(PunchExpirationType::Final);
            break;
        default:
            break;
    }
}

void Popups::closePopup(BasePunchProgramPopupLayer* popup) {
    if (isAnswerAwaited())
        return;
    const auto type = popup ? popup->getPunchProgramPopupType() : PopupType::None;
    // Closing the explanation counts as having been told, so isWelcome is false from then on.
    if (type == PopupType::HowToCollect)
        locator()->getCurrentSessionDataService()->setPunchProgramWelcome(false);
    // Closing the raffle with nothing else due leads to the collections event instead of a plain
    // close. This is asked before the popup is dismissed, whose end may change the answer.
    const bool isEnd = type == PopupType::Raffle && !hasPendingPopups();
    // Dismissing may report the popup's end at once and so ask whether the flow is over. The
    // raised count makes endFlow say no, as the transition below is still to come.
    ++transitionsRunning;
    if (popup)
        popup->dismissSelf();
    --transitionsRunning;
    performTransition(
        Flow::getTransition(currentState, isEnd ? PopupEvent::CollectionShows : PopupEvent::CloseClicked));
}

void Popups::onPopupDestroyed(const BasePunchProgramPopupLayer* popup) {
    // Its successor may be open already.
    const auto open = popup ? popups.find(popup->getPunchProgramPopupType()) : popups.end();
    // An empty entry counts as this popup's own; one that holds another popup of the same type
    // belongs to the successor and stays.
    if (open != popups.end() && (!open->second || open->second == popup))
        popups.erase(open);
    punches()->checkForPendingPunchPopups();
}

// ---- Server

void Popups::callServer(Transition transition) {
    switch (transition) {
        case Transition::CallAPI_GetUpdate:
            return service()->getCurrentPunchProgram(DELEGATE(this, onGetLatestResult));
        case Transition::CallAPI_SetPunch:
            return service()->setPunch(DELEGATE(this, onSetPunchResult));
        case Transition::CallAPI_SettleMiddle:
            return settlePrize(PunchPrizeType::MiddlePunch);
        case Transition::CallAPI_SettleFinal:
            PunchProgramTracking::trackPunchEvent(PunchProgramTracking::Tracking_Event_Name::CompletedCard);
            return settlePrize(PunchPrizeType::FinalPunch);
        case Transition::CallAPI_SettleMega:
            return settlePrize(PunchPrizeType::Collection);
        case Transition::CallAPI_SettleCombo:
            return settlePrize(PunchPrizeType::XCardsCombo);
        case Transition::CallAPI_Raffle:
            return drawCard(DELEGATE(this, onDrawCardResult));
        default:
            return;
    }
}

void Popups::settlePrize(PunchPrizeType prize) {
    // onSettleRewardResult judges the answer by these two values, so only one prize may be on its
    // way at a time. The cards are counted now because the programme may have changed by the time
    // the answer is judged.
    settlingPrize = prize;
    cardsBeforeSettling = punches()->getPunchProgram() ? punches()->getPunchProgram()->getTotalCardsCompleted() : 0;
    service()->settlePunchProgramReward(prize, DELEGATE(this, onSettleRewardResult));
}

void Popups::drawCard(AbstractVoidDelegate1<ServerAPIResult*>* delegate) {
    // A card that has expired is tracked as completed when the next one is drawn; others are
    // tracked when their final prize is claimed.
    if (expiration() && expiration()->getIsExpired())
        PunchProgramTracking::trackPunchEvent(PunchProgramTracking::Tracking_Event_Name::CompletedCard);
    service()->drawPunchCollectionAndCard(punches()->getSelectedCollectionId(), delegate);
}

void Popups::acknowledge(PunchExpirationType type) {
    service()->acknowledgeExpiration(type, DELEGATE(this, onAcknowledgeResult));
}

// No event follows: an acknowledgement changes nothing in the state of the popups.
void Popups::onAcknowledgeResult(ServerAPIResult* result) {
    resultDelegate->execute(result);
}

void Popups::onGetLatestResult(ServerAPIResult* result) {
    resultDelegate->execute(result);
    if (currentState != State::Lobby_WaitingForResponse)
        return;  // the player has gone on meanwhile
    handleInternalEvent(result->isSuccess() ? InternalEvent::LatestDataReceived
                                            : InternalEvent::LatestDataRequestFailed);
}

void Popups::onSetPunchResult(ServerAPIResult* result) {
    // Looks up the card on each call, since it may be another one, or none, once the result has
    // been taken over. Without a card the count is 0.
    const auto countPunches = [] { return activeCard() ? activeCard()->getPunchesCompleted() : 0; };
    const int before = countPunches();
    resultDelegate->execute(result);
    PunchProgramTracking::trackPunchEvent(PunchProgramTracking::Tracking_Event_Name::Punch);
    // An answer without an error isn't enough; the punch must be on the card. With 4 punches
    // before, 5 afterwards is a success, while 4, or 0 for a card that has gone, is a failure.
    requestFailed = !result->isSuccess() || countPunches() <= before;
    handleInternalEvent(requestFailed ? InternalEvent::SetPunchFailed : InternalEvent::SetPunchSucceeded);
}

/// The server answers without paying for a card that has run out meanwhile.
static bool isFinalPrizePaid(int cardsBefore) {
    const auto* card = activeCard();
    // If the next card is active already, its own final prize is unsettled, but the total tells:
    // from 2 to 3 cards means paid. Still 2 with an unsettled card means not paid. The programme
    // can't be null here, as there is a card.
    return !card || card->getIsFinalSettled() || punches()->getPunchProgram()->getTotalCardsCompleted() > cardsBefore;
}

static Popups::InternalEvent eventForSettled(PunchPrizeType prize, int cardsBefore) {
    using Event = Popups::InternalEvent;
    // Read after the result has been taken over, so the cases below see the programme as it is
    // after the payment.
    const auto* program = punches()->getPunchProgram();
    switch (prize) {
        case PunchPrizeType::None:
            REPORT_ASSERTION("Received response on attempt to settle no prize?");
            return Event::PrizeSettleFailed;
        case PunchPrizeType::MiddlePunch:
            return activeCard() && activeCard()->getIsMiddleCompleted() && activeCard()->getIsMiddleSettled()
                       ? Event::PrizeSettled_MiddlePunch
                       : Event::PrizeSettleFailed;
        case PunchPrizeType::FinalPunch:
            return isFinalPrizePaid(cardsBefore) ? Event::PrizeSettled_FinalPunch : Event::PrizeSettleFailed;
        // The only prize for which the successful answer is taken as proof.
        case PunchPrizeType::Collection:
            return Event::PrizeSettled_Collection;
        case PunchPrizeType::XCardsCombo:
            return program && program->isComboPrizeSettled() ? Event::PrizeSettled_XCardsCombo
                                                             : Event::PrizeSettleFailed;
    }
    return Event::PrizeSettleFailed;
}

void Popups::onSettleRewardResult(ServerAPIResult* result) {
    resultDelegate->execute(result);
    const auto event =
        result->isSuccess() ? eventForSettled(settlingPrize, cardsBeforeSettling) : InternalEvent::PrizeSettleFailed;
    // Set before the event is handled, because the transition may end in presentPendingPopup,
    // which uses the flag up.
    requestFailed = event == InternalEvent::PrizeSettleFailed;
    handleInternalEvent(event);
}

bool Popups::takeDrawnCard(ServerAPIResult* result) {
    resultDelegate->execute(result);
    // A successful answer that leaves the finished card in place has drawn nothing and counts as a
    // failure.
    if (!result->isSuccess() || !activeCard() || activeCard()->isCardFinished())
        return false;
    // The chosen collection is spent only now. After a failure it is kept, so another try draws
    // from the same one.
    punches()->setSelectedCollectionId(-1);
    instantDrawFailed = false;
    return true;
}

void Popups::onDrawCardResult(ServerAPIResult* result) {
    requestFailed = !takeDrawnCard(result);
    handleInternalEvent(requestFailed ? InternalEvent::RaffleFailed : InternalEvent::RaffleResultReceived);
}

void Popups::onDrawCardInstantResult(ServerAPIResult* result) {
    // Cleared before the event is handled; otherwise a draw that becomes due in the course of it
    // would be held back, and endFlow would go on refusing.
    isDrawingInstantly = false;
    // Has to be known before the event is handled: if the raffle is designated again, its popup
    // then opens instead of another draw starting by itself. requestFailed stays untouched, as no
    // popup sent this request.
    instantDrawFailed = !takeDrawnCard(result);
    handleInternalEvent(instantDrawFailed ? InternalEvent::RaffleFailed : InternalEvent::InstantRaffleResultReceived);
}
