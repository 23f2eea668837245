#pragma once

#include <string>

#include "Classes/Model/Player/PunchProgramVocabulary.h"

class BasePunchProgramPopupLayer;
class PunchProgram;
class PunchProgramPopupDelegate;

/// The rules of the punch programme's popups: which one the player should see, and what follows each event.
class PunchProgramFlow {
public:
    /// In the states that wait for a response a request is on its way to the server.
    enum class State {
        None,
        Lobby_WaitingForResponse,
        Raffle_WaitingForSpin,
        Raffle_WaitingForResponse,
        Raffle_DisplayingResults,
        Collections_StaticDisplay,
        Collections_UnlockNewCollection,
        Collections_WaitingToClaimPrize,
        Collections_WaitingToPickNext,
        CardStatus_StaticDisplay,
        CardStatus_WaitingToSetPunch,
        CardStatus_WaitingForResponse,
        CardStatus_DisplayingResults,
        HowToCollect_StaticDisplay,
        MiddlePunch_WaitingToClaim,
        MiddlePunch_WaitingForResponse,
        MiddlePunch_DisplayingResults,
        FinalPunch_WaitingToClaim,
        FinalPunch_WaitingForResponse,
        FinalPunch_DisplayingResults,
        MegaPrize_StaticDisplay,
        MegaPrize_WaitingToClaim,
        MegaPrize_WaitingForResponse,
        MegaPrize_DisplayingResults,
        XCardCombo_WaitingToClaim,
        XCardCombo_WaitingForResponse,
        XCardCombo_DisplayingResults,
        Expiration_FinalExtesion_StaticDisplay,
        Expiration_FinalExtesion_WaitingToSetPunch,
        Expiration_FinalExtesion_WaitingForResponse,
        Expiration_FinalExtesion_DisplayingResults,
        Expiration_PurchaseLimitation,
        Expiration_ExpirationExtension,
        ExpirationReminder,
        ErrorCode
    };

    /// What happens outside the popups.
    enum class InternalEvent {
        Dummy = -1,
        ShowPopupRequested,
        LatestDataReceived,
        LatestDataRequestFailed,
        SetPunchSucceeded,
        SetPunchFailed,
        RaffleResultReceived,
        RaffleResultedWithUnexpectedCard,
        RaffleFailed,
        InstantRaffleResultReceived,
        ShowCardPopupRequested,
        ExpirationAcknowledgeSucceeded,
        ExpirationAcknowledgeFailed,
        PrizeSettled_MiddlePunch,
        PrizeSettled_FinalPunch,
        PrizeSettled_Collection,
        PrizeSettled_XCardsCombo,
        PrizeSettleFailed,
        Count
    };

    enum class Transition {
        Unavailable = -1,
        DismissAll,
        DismissHowToCollect,
        PickNextCollection,
        DisplayCollections,
        UnlockNewCollection,
        RaffleRandomCollection,
        RaffleChosenCollection,
        ShowCardStatus,
        SuggestSetPunch,
        ShowDesiredPopup,
        ShowDesiredPopupWithFallback,
        ShowHowToCollect,
        ShowMegaPrizePopup,
        CallAPI_GetUpdate,
        CallAPI_SetPunch,
        CallAPI_SettleMiddle,
        CallAPI_SettleFinal,
        CallAPI_SettleMega,
        CallAPI_SettleCombo,
        CallAPI_Raffle,
        FailServerRequest,
        OpenPunchStore,
        OnApprove_SetPunch,
        OnApprove_SettleMiddle,
        OnApprove_SettleFinal,
        OnApprove_SettleMega,
        OnApprove_SettleCombo,
        OnApprove_Raffle,
        OnApprove_InstantRaffle,
        Count
    };

    /// What the player should see next. Null for `program` is no programme.
    static State getDesiredState(const PunchProgram* program, bool pendingPunches);
    static bool isWaitingForResponse(State state);
    /// The popup that shows the state.
    static PunchProgramPopupType getPopupType(State state);
    /// Null for a type that isn't the flow's, and when the popup can't be made.
    static BasePunchProgramPopupLayer* createPopup(PunchProgramPopupType type, PunchProgramPopupDelegate* delegate);

    static Transition getTransition(State state, InternalEvent event);
    static Transition getTransition(State state, PunchProgramPopupEvent event);

    // For the log.
    static std::string getStateName(State state);
    static std::string getInternalEventName(InternalEvent event);
    static std::string getTransitionName(Transition transition);
    static std::string getPopupEventName(PunchProgramPopupEvent event);
};
