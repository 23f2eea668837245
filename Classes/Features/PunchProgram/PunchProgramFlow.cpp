/*
 * Holds the decision tables of the punch-card popups: what the player should see, which popup
 * shows it, and what follows an event. The programme's data goes in through getDesiredState and
 * comes out as a state, getPopupType turns that state into a popup type, and createPopup builds
 * the layer. Events then go through one of the two getTransition overloads, which answer with a
 * transition but neither carry it out nor remember a state, so the caller passes in the current
 * one. The desired state also depends on the controller and the purchase manager, both reached
 * through the locator, so the same programme can give different answers at different moments.
 */
#include "Classes/Features/PunchProgram/PunchProgramFlow.h"

#include <span>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchCardCongratulationPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchCollectionPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchCollectionWinExtraPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchComboWinPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchErrorCodePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchHowToCollectPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchMegaPrizePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchMessagePopupLayers.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/Features/PunchProgram/PunchRafflePopupLayer.h"
#include "Classes/Features/PunchProgram/PunchStatusCardPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"

using Flow = PunchProgramFlow;
using State = Flow::State;
using Transition = Flow::Transition;

// ---- Names and popups of the states

static constexpr struct {
    // Null in the last two rows, so their states are named by number: row 33 comes out as
    // "State[33]". A row's position is the numeric value of its state, so rows must stay in the
    // order of State; one inserted in the wrong place would shift the name and popup of the rows
    // after it.
    const char* name;
    // Steps of one popup share a type: all four CardStatus rows give StatusCard, so going from
    // waiting for the punch to showing its result asks for no other popup. The State_None row
    // gives Collection, which makes the collections the fallback when nothing is due.
    PunchProgramPopupType popup;
} states[] = {
    {"State_None", PunchProgramPopupType::Collection},
    {"State_Lobby_WaitingForResponse", PunchProgramPopupType::Collection},
    {"State_Raffle_WaitingForSpin", PunchProgramPopupType::Raffle},
    {"State_Raffle_WaitingForResponse", PunchProgramPopupType::Raffle},
    {"State_Raffle_DisplayingResults", PunchProgramPopupType::Raffle},
    {"State_Collections_StaticDisplay", PunchProgramPopupType::Collection},
    {"State_Collections_UnlockNewCollection", PunchProgramPopupType::Collection},
    {"State_Collections_WaitingToClaimPrize", PunchProgramPopupType::Collection},
    {"State_Collections_WaitingToPickNext", PunchProgramPopupType::CollectionWinExtra},
    {"State_CardStatus_StaticDisplay", PunchProgramPopupType::StatusCard},
    {"State_CardStatus_WaitingToSetPunch", PunchProgramPopupType::StatusCard},
    {"State_CardStatus_WaitingForResponse", PunchProgramPopupType::StatusCard},
    {"State_CardStatus_DisplayingResults", PunchProgramPopupType::StatusCard},
    {"State_HowToCollect_StaticDisplay", PunchProgramPopupType::HowToCollect},
    {"State_MiddlePunch_WaitingToClaim", PunchProgramPopupType::MiddleCardCongratulation},
    {"State_MiddlePunch_WaitingForResponse", PunchProgramPopupType::MiddleCardCongratulation},
    {"State_MiddlePunch_DisplayingResults", PunchProgramPopupType::MiddleCardCongratulation},
    {"State_FinalPunch_WaitingToClaim", PunchProgramPopupType::FinalCardCongratulation},
    {"State_FinalPunch_WaitingForResponse", PunchProgramPopupType::FinalCardCongratulation},
    {"State_FinalPunch_DisplayingResults", PunchProgramPopupType::FinalCardCongratulation},
    {"State_MegaPrize_StaticDisplay", PunchProgramPopupType::MegaPrize},
    {"State_MegaPrize_WaitingToClaim", PunchProgramPopupType::MegaPrize},
    {"State_MegaPrize_WaitingForResponse", PunchProgramPopupType::MegaPrize},
    {"State_MegaPrize_DisplayingResults", PunchProgramPopupType::MegaPrize},
    {"State_XCardCombo_WaitingToClaim", PunchProgramPopupType::ComboWin},
    {"State_XCardCombo_WaitingForResponse", PunchProgramPopupType::ComboWin},
    {"State_XCardCombo_DisplayingResults", PunchProgramPopupType::ComboWin},
    {"State_Expiration_FinalExtesion_StaticDisplay", PunchProgramPopupType::MessageActivated},
    {"State_Expiration_FinalExtesion_WaitingToSetPunch", PunchProgramPopupType::MessageActivated},
    {"State_Expiration_FinalExtesion_WaitingForResponse", PunchProgramPopupType::MessageActivated},
    {"State_Expiration_FinalExtesion_DisplayingResults", PunchProgramPopupType::MessageActivated},
    {"State_Expiration_PurchaseLimitation", PunchProgramPopupType::MessageLastChance},
    {"State_Expiration_ExpirationExtension", PunchProgramPopupType::MessageExtended},
    {nullptr, PunchProgramPopupType::MessageNotice},
    {nullptr, PunchProgramPopupType::ErrorCode},
};

// Each list begins with the name for -1.
static constexpr const char* internalEventNames[] = {"InternalEvent_Dummy",
                                                     "InternalEvent_ShowPopupRequested",
                                                     "InternalEvent_LatestDataReceived",
                                                     "InternalEvent_LatestDataRequestFailed",
                                                     "InternalEvent_SetPunchSucceeded",
                                                     "InternalEvent_SetPunchFailed",
                                                     "InternalEvent_RaffleResultReceived",
                                                     "InternalEvent_RaffleResultedWithUnexpectedCard",
                                                     "InternalEvent_RaffleFailed",
                                                     nullptr,
                                                     "InternalEvent_ShowCardPopupRequested",
                                                     "InternalEvent_ExpirationAcknowledgeSucceeded",
                                                     "InternalEvent_ExpirationAcknowledgeFailed",
                                                     "InternalEvent_PrizeSettled_MiddlePunch",
                                                     "InternalEvent_PrizeSettled_FinalPunch",
                                                     "InternalEvent_PrizeSettled_Collection",
                                                     "InternalEvent_PrizeSettled_XCardsCombo",
                                                     "InternalEvent_PrizeSettleFailed",
                                                     "InternalEventsCount"};
// The entries stand for the values -1 to 29, so entry 0 is Unavailable and DismissAll has the
// value 0. The null entry keeps the place of value 28; dropping it would shift the name after it.
static constexpr const char* transitionNames[] = {"Transition_Unavailable",
                                                  "Transition_DismissAll",
                                                  "Transition_DismissHowToCollect",
                                                  "Transition_PickNextCollection",
                                                  "Transition_DisplayCollections",
                                                  "Transition_UnlockNewCollection",
                                                  "Transition_RaffleRandomCollection",
                                                  "Transition_RaffleChosenCollection",
                                                  "Transition_ShowCardStatus",
                                                  "Transition_SuggestSetPunch",
                                                  "Transition_ShowDesiredPopup",
                                                  "Transition_ShowDesiredPopupWithFallback",
                                                  "Transition_ShowHowToCollect",
                                                  "Transition_ShowMegaPrizePopup",
                                                  "Transition_CallAPI_GetUpdate",
                                                  "Transition_CallAPI_SetPunch",
                                                  "Transition_CallAPI_SettleMiddle",
                                                  "Transition_CallAPI_SettleFinal",
                                                  "Transition_CallAPI_SettleMega",
                                                  "Transition_CallAPI_SettleCombo",
                                                  "Transition_CallAPI_Raffle",
                                                  "Transition_FailServerRequest",
                                                  "Transition_OpenPunchStore",
                                                  "Transition_OnApprove_SetPunch",
                                                  "Transition_OnApprove_SettleMiddle",
                                                  "Transition_OnApprove_SettleFinal",
                                                  "Transition_OnApprove_SettleMega",
                                                  "Transition_OnApprove_SettleCombo",
                                                  "Transition_OnApprove_Raffle",
                                                  nullptr,
                                                  "TransitionsCount"};
// With the same offset of one, value 1 reads entry 2, CloseClicked. A new event needs its name at
// the matching place, or later events are reported under a neighbour's name.
static constexpr const char* popupEventNames[] = {"PunchProgramPopupEvent_Dummy",
                                                  "PunchProgramPopupEvent_Appeared",
                                                  "PunchProgramPopupEvent_CloseClicked",
                                                  "PunchProgramPopupEvent_Destroyed",
                                                  "PunchProgramPopupEvent_SetPunchIntended",
                                                  "PunchProgramPopupEvent_CardResultsDisplayed",
                                                  "PunchProgramPopupEvent_FinalCardResultsDisplayed",
                                                  "PunchProgramPopupEvent_CollectionShows",
                                                  "PunchProgramPopupEvent_StartRaffleClicked",
                                                  "PunchProgramPopupEvent_ClaimCollectionClicked",
                                                  "PunchProgramPopupEvent_ActiveCardClicked",
                                                  "PunchProgramPopupEvent_GetPunchesClicked",
                                                  "PunchProgramPopupEvent_HowToCollectClicked",
                                                  "PunchProgramPopupEvent_PurchaseNowClicked",
                                                  "PunchProgramPopupEvent_CollectMiddlePunchClicked",
                                                  "PunchProgramPopupEvent_CollectFinalPunchClicked",
                                                  "PunchProgramPopupEvent_CollectMegaPrizeClicked",
                                                  "PunchProgramPopupEvent_CollectComboPrizeClicked",
                                                  "PunchProgramPopupEvent_ExpirationFreeExtendClicked",
                                                  "PunchProgramPopupEvent_NewCollectionUnlocked",
                                                  "PunchProgramPopupEvent_NextCollectionPicked",
                                                  "PunchProgramPopupEvents_Count"};

// A value without a name still yields readable text made of the kind and the number, so callers
// never have to handle a null name.
static std::string nameOr(const char* name, const char* kind, int value) {
    return name ? name : engine::formatText("%s[%d]", kind, value);
}

// Shared lookup for the three lists that start at -1. Out-of-range values and null entries both
// end in the numbered form of nameOr.
static std::string nameIn(std::span<const char* const> names, const char* kind, int value) {
    // The first test keeps the index from going below zero. For the 19 internal event names it
    // lets through -1 to 17: 17 reads the last entry, while 18 fails and becomes
    // "InternalEvent[18]".
    const bool isKnown = value >= -1 && value + 1 < static_cast<int>(names.size());
    return nameOr(isKnown ? names[value + 1] : nullptr, kind, value);
}

// Guards each access to the states table. A state that passes may still have a null name, so this
// says that the row exists, not that it is named.
static bool isState(State state) {
    // The lower bound is checked on the enum itself, and the upper one follows the table's size:
    // with 35 rows the highest value accepted is 34.
    return state >= State::None && static_cast<std::size_t>(state) < std::size(states);
}

std::string Flow::getStateName(State state) {
    // The number is needed in both cases, as the row index of a known state and as the text for
    // one that has no row or no name.
    const int value = static_cast<int>(state);
    return nameOr(isState(state) ? states[value].name : nullptr, "State", value);
}

std::string Flow::getInternalEventName(InternalEvent event) {
    // Value 8 meets the null entry in the middle of the list and gives "InternalEvent[8]"; value 9
    // is ShowCardPopupRequested.
    return nameIn(internalEventNames, "InternalEvent", static_cast<int>(event));
}

std::string Flow::getTransitionName(Transition transition) {
    return nameIn(transitionNames, "Transition", static_cast<int>(transition));
}

std::string Flow::getPopupEventName(PunchProgramPopupEvent event) {
    return nameIn(popupEventNames, "PunchProgramPopupEvent", static_cast<int>(event));
}

// ---- What the player should see

/// He picks the collection of the next card himself, unless he has done so or there is nothing to pick.
static bool mayPickCollection(const PunchProgram* program) {
    // The selected collection lives in the controller and not in the programme, so once
    // setSelectedCollectionId gets something other than -1, the next call with the same programme
    // returns false. All three conditions must hold: an unsettled combo prize rules out picking
    // even if the count is above zero.
    return locator()->getControllers()->getPunchProgramController()->getSelectedCollectionId() == -1 &&
           PunchProgramUtils::availabelAllCompleted(program) > 0 && program->isComboPrizeSettled();
}

// Translates the next prize into the state that offers it. None means that no prize is due, and
// getDesiredState then goes on to its later checks.
static State stateForPrize(const PunchProgram* program) {
    switch (PunchProgramUtils::getNextPrize(program)) {
        case PunchPrizeType::None:
            return State::None;
        case PunchPrizeType::MiddlePunch:
            return State::MiddlePunch_WaitingToClaim;
        case PunchPrizeType::FinalPunch:
            return State::FinalPunch_WaitingToClaim;
        case PunchPrizeType::Collection:
            // For a finished collection the player may have to pick the next one before the mega
            // prize is offered. As soon as a collection is selected, mayPickCollection turns false
            // and the same prize leads to MegaPrize_WaitingToClaim.
            return mayPickCollection(program) ? State::Collections_WaitingToPickNext : State::MegaPrize_WaitingToClaim;
        case PunchPrizeType::XCardsCombo:
            return State::XCardCombo_WaitingToClaim;
    }
    // Reached only by a value that has no case above. After the report it counts as no prize, so
    // the remaining checks of getDesiredState still run.
    REPORT_ASSERTION("undefined state of next prize");
    return State::None;
}

// Translates the expiration type into the notice for it, with None meaning that there is nothing
// to announce. Each of the other types has its own popup in the states table.
static State stateForExpiration(const PunchProgram* program) {
    switch (PunchProgramUtils::getExpirationType(program)) {
        case PunchExpirationType::None:
            return State::None;
        case PunchExpirationType::Extension:
            return State::Expiration_ExpirationExtension;
        case PunchExpirationType::PurchaseLimitation:
            return State::Expiration_PurchaseLimitation;
        case PunchExpirationType::Final:
            // This is the display step of the final extension. The step that sets a punch in the
            // same popup comes from stateForPunches, when punches are pending.
            return State::Expiration_FinalExtesion_StaticDisplay;
    }
    REPORT_ASSERTION("undefined state of expiration");
    return State::None;
}

// Chooses the popup in which pending punches are set: the final extension's message or the
// ordinary status card. The programme must have an active card, because it is dereferenced
// unchecked; getDesiredState makes sure of that before calling.
static State stateForPunches(const PunchProgram* program) {
    const auto* expiration = program->getActivePunchCard()->getExpiration();
    const auto* controller = locator()->getControllers()->getPunchProgramController();
    // The acknowledgment flag isn't the sole sign: if the controller has the MessageActivated
    // popup, the punch stays in it even with the flag unset. Without expiration data the status
    // card is used, whatever popup there is.
    const bool isFinalPeriod = expiration && (expiration->getShowFinalAcknowledgment() ||
                                              controller->hasPopup(PunchProgramPopupType::MessageActivated));
    return isFinalPeriod ? State::Expiration_FinalExtesion_WaitingToSetPunch : State::CardStatus_WaitingToSetPunch;
}

// The order of the checks is the priority, and the first match wins. For example, a programme with
// no error, no prize and no notice that is eligible for a draw gives Raffle_WaitingForSpin if a
// collection is already selected, even when punches are pending. Moving a check changes which
// popup the player gets first.
State Flow::getDesiredState(const PunchProgram* program, bool pendingPunches) {
    if (!program)
        return State::None;
    // An error code above zero hides everything else, prizes included; zero and negative codes
    // count as no error.
    if (program->getErrorCode() > 0)
        return State::ErrorCode;
    // Prizes come before notices and draws, so a won prize is offered even if the card is about to
    // expire or a new draw is possible.
    if (const auto prize = stateForPrize(program); prize != State::None)
        return prize;
    // Expiration notices are held back while punches wait to be set or a purchase is in progress,
    // since either may be about to change the card. The check is skipped, not answered with None,
    // so a draw or the pending punches can still decide the state.
    if (!pendingPunches && !locator()->getPurchaseTransactionManager()->isBusy())
        if (const auto notice = stateForExpiration(program); notice != State::None)
            return notice;
    // A draw comes before the punches and doesn't need an active card, so this has to stay above
    // the check for one. Picking a collection comes first here too, and the raffle follows once
    // that is done or isn't possible.
    if (program->isDrawEligible())
        return mayPickCollection(program) ? State::Collections_WaitingToPickNext : State::Raffle_WaitingForSpin;
    // Both stateForPunches and the reminder below are about an active card, and the former would
    // dereference null without this return.
    if (!program->getActivePunchCard())
        return State::None;
    if (pendingPunches)
        return stateForPunches(program);
    const auto* controller = locator()->getControllers()->getPunchProgramController();
    // The reminder has the lowest priority: it needs an active card, no pending punches and a
    // message held by the controller. Otherwise the result is None, which getPopupType maps to the
    // collections.
    return controller->getStandardPeriodExpirationReminderMessage() ? State::ExpirationReminder : State::None;
}

// True for the states in which a request to the server is under way. A new waiting state has to be
// added by hand, because the default quietly answers false.
bool Flow::isWaitingForResponse(State state) {
    switch (state) {
        case State::Lobby_WaitingForResponse:
        case State::Raffle_WaitingForResponse:
        case State::CardStatus_WaitingForResponse:
        case State::MiddlePunch_WaitingForResponse:
        case State::FinalPunch_WaitingForResponse:
        case State::MegaPrize_WaitingForResponse:
        case State::XCardCombo_WaitingForResponse:
        case State::Expiration_FinalExtesion_WaitingForResponse:
            return true;
        default:
            return false;
    }
}

// Several states lead to the same type, so the state can't be recovered from the popup. A state
// outside the table is reported and gives None, for which createPopup builds nothing.
PunchProgramPopupType Flow::getPopupType(State state) {
    if (isState(state))
        return states[static_cast<int>(state)].popup;
    REPORT_ASSERTION("Unknown PunchProgramFlow state encountered!");
    return PunchProgramPopupType::None;
}

// Builds the layer for a type and hands it the delegate. Callers must be ready for null, which
// comes back for Ticker, None and any type without a case.
BasePunchProgramPopupLayer* Flow::createPopup(PunchProgramPopupType type, PunchProgramPopupDelegate* delegate) {
    switch (type) {
        case PunchProgramPopupType::Collection:
            return PunchCollectionPopupLayer::create(delegate);
        case PunchProgramPopupType::HowToCollect:
            return PunchHowToCollectPopupLayer::create(delegate);
        case PunchProgramPopupType::MegaPrize:
            return PunchMegaPrizePopupLayer::create(delegate);
        case PunchProgramPopupType::MessageActivated:
            return PunchMessageActivatedPopupLayer::create(delegate);
        case PunchProgramPopupType::MessageExtended:
            return PunchMessageExtendedPopupLayer::create(delegate);
        case PunchProgramPopupType::MessageLastChance:
            return PunchMessageLastChancePopupLayer::create(delegate);
        case PunchProgramPopupType::MessageNotice:
            return PunchMessageNoticePopupLayer::create(delegate);
        case PunchProgramPopupType::Raffle:
            return PunchRafflePopupLayer::create(delegate);
        case PunchProgramPopupType::StatusCard:
            return PunchStatusCardPopupLayer::create(delegate);
        case PunchProgramPopupType::MiddleCardCongratulation:
            // Both congratulations use one class; the flag is true for the middle punch and false
            // for the final one.
            return PunchCardCongratulationPopupLayer::create(true, delegate);
        case PunchProgramPopupType::FinalCardCongratulation:
            return PunchCardCongratulationPopupLayer::create(false, delegate);
        case PunchProgramPopupType::ComboWin:
            return PunchComboWinPopupLayer::create(delegate);
        case PunchProgramPopupType::CollectionWinExtra:
            return PunchCollectionWinExtraPopupLayer::create(delegate);
        case PunchProgramPopupType::ErrorCode:
            return PunchErrorCodePopupLayer::create(delegate);
        // Ticker is a popup type without a layer of its own here, so it gets its own message and
        // isn't reported as an unknown type.
        case PunchProgramPopupType::Ticker:
            REPORT_ASSERTION("Attempted to create punch ticker pop-up!");
            return nullptr;
        default:
            REPORT_ASSERTION("Attempted to create punch pop-up of unknown type!");
            return nullptr;
    }
}

// ---- What follows the events

Transition Flow::getTransition(State state, InternalEvent event) {
    // Ties an event to the one state in which it makes sense. A raffle result that arrives in
    // Raffle_WaitingForSpin, for instance, gives Unavailable and not OnApprove_Raffle.
    const auto only = [state](State condition, Transition transition) {
        return state == condition ? transition : Transition::Unavailable;
    };
    switch (event) {
        case InternalEvent::ShowPopupRequested:
            return Transition::CallAPI_GetUpdate;
        case InternalEvent::LatestDataReceived:
            // The fresh programme matters only while the lobby waits for it. The same answer in
            // another state gives Unavailable, so it doesn't replace a popup that the player is
            // looking at.
            return only(State::Lobby_WaitingForResponse, Transition::ShowDesiredPopupWithFallback);
        case InternalEvent::LatestDataRequestFailed:
            return only(State::Lobby_WaitingForResponse, Transition::FailServerRequest);
        case InternalEvent::SetPunchSucceeded:
            // Unlike a raffle result, a punch that was set is approved in any state, so the caller
            // can't infer from this transition that the status card was waiting.
            return Transition::OnApprove_SetPunch;
        case InternalEvent::RaffleResultReceived:
            return only(State::Raffle_WaitingForResponse, Transition::OnApprove_Raffle);
        // These three failures aren't tied to a state, so they lead to FailServerRequest even when
        // the flow has moved on since the request.
        case InternalEvent::SetPunchFailed:
        case InternalEvent::RaffleResultedWithUnexpectedCard:
        case InternalEvent::RaffleFailed:
            return Transition::FailServerRequest;
        case InternalEvent::InstantRaffleResultReceived:
            return Transition::OnApprove_InstantRaffle;
        case InternalEvent::ShowCardPopupRequested:
            return Transition::ShowCardStatus;
        // The kind of prize is carried by the event, not by the state, so each settled prize gets
        // its own approval wherever the flow stands.
        case InternalEvent::PrizeSettled_MiddlePunch:
            return Transition::OnApprove_SettleMiddle;
        case InternalEvent::PrizeSettled_FinalPunch:
            return Transition::OnApprove_SettleFinal;
        case InternalEvent::PrizeSettled_Collection:
            return Transition::OnApprove_SettleMega;
        case InternalEvent::PrizeSettled_XCardsCombo:
            return Transition::OnApprove_SettleCombo;
        case InternalEvent::PrizeSettleFailed:
            // The failure event doesn't say which prize it concerns, so it counts only in the four
            // states that wait for a settlement. In MegaPrize_WaitingToClaim, for example, it is
            // Unavailable.
            return state == State::MiddlePunch_WaitingForResponse || state == State::FinalPunch_WaitingForResponse ||
                           state == State::MegaPrize_WaitingForResponse || state == State::XCardCombo_WaitingForResponse
                       ? Transition::FailServerRequest
                       : Transition::Unavailable;
        // Covers the dummy and both expiration acknowledgment events, none of which moves the
        // flow.
        default:
            return Transition::Unavailable;
    }
}

// Closing means different things by state: leaving the popups altogether, leaving only the help,
// or going on to whatever is due next.
static Transition transitionForClose(State state) {
    switch (state) {
        // These states can be left without finishing them. A mega prize closed unclaimed is in
        // this group, while the middle, final and combo prizes fall to the default.
        case State::Raffle_WaitingForSpin:
        case State::Collections_StaticDisplay:
        case State::MegaPrize_WaitingToClaim:
        case State::Expiration_FinalExtesion_StaticDisplay:
        case State::Expiration_FinalExtesion_DisplayingResults:
        case State::Expiration_PurchaseLimitation:
        case State::Expiration_ExpirationExtension:
            return Transition::DismissAll;
        case State::HowToCollect_StaticDisplay:
            return Transition::DismissHowToCollect;
        default:
            // Used for the other states, including those that show results: closing the result of
            // a middle punch leads on to the next thing due and doesn't end the flow.
            return Transition::ShowDesiredPopup;
    }
}

Transition Flow::getTransition(State state, PunchProgramPopupEvent event) {
    // The same guard as in the other overload, here for clicks. A second click on a claim button
    // gives Unavailable once the state has moved from WaitingToClaim to WaitingForResponse, so it
    // asks for no second settlement.
    const auto only = [state](State condition, Transition transition) {
        return state == condition ? transition : Transition::Unavailable;
    };
    switch (event) {
        case PunchProgramPopupEvent::CloseClicked:
            return transitionForClose(state);
        case PunchProgramPopupEvent::SetPunchIntended:
            // Accepted in any state, since a punch can be set from the status card as well as from
            // the final extension's message.
            return Transition::CallAPI_SetPunch;
        case PunchProgramPopupEvent::CardResultsDisplayed:
        case PunchProgramPopupEvent::FinalCardResultsDisplayed:
            // Once the results have been shown, the next step comes from the programme's data, so
            // a prize earned by that punch can follow directly.
            return Transition::ShowDesiredPopup;
        case PunchProgramPopupEvent::CollectionShows:
            return Transition::DisplayCollections;
        case PunchProgramPopupEvent::StartRaffleClicked:
            return Transition::CallAPI_Raffle;
        case PunchProgramPopupEvent::ClaimCollectionClicked:
            // Only opens the mega prize popup. The settlement is asked for later, by
            // CollectMegaPrizeClicked in MegaPrize_WaitingToClaim.
            return only(State::Collections_WaitingToClaimPrize, Transition::ShowMegaPrizePopup);
        case PunchProgramPopupEvent::ActiveCardClicked:
            return Transition::ShowCardStatus;
        case PunchProgramPopupEvent::GetPunchesClicked:
            // Opens the store only from the static card display, so not while a punch is being set
            // or its result shown. PurchaseNowClicked leads to the same store from any state.
            return only(State::CardStatus_StaticDisplay, Transition::OpenPunchStore);
        case PunchProgramPopupEvent::HowToCollectClicked:
            return Transition::ShowHowToCollect;
        case PunchProgramPopupEvent::PurchaseNowClicked:
            return Transition::OpenPunchStore;
        case PunchProgramPopupEvent::CollectMiddlePunchClicked:
            return only(State::MiddlePunch_WaitingToClaim, Transition::CallAPI_SettleMiddle);
        case PunchProgramPopupEvent::CollectFinalPunchClicked:
            return only(State::FinalPunch_WaitingToClaim, Transition::CallAPI_SettleFinal);
        case PunchProgramPopupEvent::CollectMegaPrizeClicked:
            return only(State::MegaPrize_WaitingToClaim, Transition::CallAPI_SettleMega);
        case PunchProgramPopupEvent::CollectComboPrizeClicked:
            return only(State::XCardCombo_WaitingToClaim, Transition::CallAPI_SettleCombo);
        case PunchProgramPopupEvent::NewCollectionUnlocked:
            return only(State::Collections_UnlockNewCollection, Transition::ShowDesiredPopup);
        case PunchProgramPopupEvent::NextCollectionPicked:
            // Goes to the raffle for the chosen collection, not the random one. Outside the
            // picking state the event is Unavailable.
            return only(State::Collections_WaitingToPickNext, Transition::RaffleChosenCollection);
        default:
            // Appeared and Destroyed end here, as they report the life of a popup and call for no
            // step. Unavailable is thus an ordinary answer that callers must expect, not an error.
            return Transition::Unavailable;
    }
}
