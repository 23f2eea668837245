#pragma once

#include <map>
#include <optional>

#include "Classes/Features/PunchProgram/PunchProgramFlow.h"
#include "Classes/Features/PunchProgram/PunchProgramPopupDelegate.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Object.h"

class ServerAPIResult;

/// Leads the player through the popups of the punch programme: hears what they report, calls the server and shows what
/// is due next.
class PunchProgramPopupsController : public engine::Object, public PunchProgramPopupDelegate {
public:
    using ResultDelegate = AbstractVoidDelegate1<ServerAPIResult*>;
    using State = PunchProgramFlow::State;
    using InternalEvent = PunchProgramFlow::InternalEvent;
    using Transition = PunchProgramFlow::Transition;

    /// The delegate gets each answer of the server first and sees to it that the programme is up to date.
    static PunchProgramPopupsController* create(ResultDelegate* resultDelegate);
    virtual bool init(ResultDelegate* resultDelegate);
    PunchProgramPopupsController();
    ~PunchProgramPopupsController() override;

    /// Nothing happens while the programme is being asked for, or a card is being punched.
    void showPunchProgramPopup();
    void showCardPunchProgramPopup() { showPunchProgramPopup(); }
    void showPunchCardPopup() { handleInternalEvent(InternalEvent::ShowCardPopupRequested); }

    void handleInternalEvent(InternalEvent event);
    void handlePunchProgramPopupEvent(BasePunchProgramPopupLayer* popup, PunchProgramPopupEvent event,
                                      engine::Dictionary* data) override;
    void performTransition(Transition transition);

    /// Works out what the player should see, and answers it.
    State updateDesignatedState();
    PunchProgramPopupType getDesignatedState() { return PunchProgramFlow::getPopupType(updateDesignatedState()); }
    /// What the player has put aside doesn't count.
    bool hasPendingPopups();
    /// Shows the popup that is due, if any, outside the flow.
    void checkPendingPopups();
    void presentPendingPopup();

    /// Nothing is shown, and nothing follows: what is still due has been put aside from now on.
    bool endFlow();
    /// What was put aside is due again.
    void takeUpAgain() { putAside = State::None; }
    bool hasDisplayedPopups() { return displayedPopupsCount() > 0; }
    int displayedPopupsCount();
    /// Also true for a popup that has gone without a word.
    virtual bool hasPopup(PunchProgramPopupType type) const { return popups.contains(type); }
    void dismissPopup(PunchProgramPopupType type);
    /// Not while the server is being asked.
    void dismissAllPopups();

    bool isWelcome() const override;
    bool isNewCollectionUnlocked() const override;

private:
    using PopupEvent = PunchProgramPopupEvent;

    // ---- Transitions

    /// What the transition leads on to at once; nothing for those that designate a state.
    std::optional<Transition> getNext(Transition transition);
    void designateState(Transition transition);
    void designateCardStatus();
    void designatePunching(State inCardStatus, State inFinalPeriod);
    void callServer(Transition transition);
    void enterDesignatedState();
    void runTransition(Transition transition);
    bool isAnswerAwaited() const;
    bool isBusyInAPopup() const;
    void dismissForNext(PunchProgramPopupType next);
    void dismissEverything();
    void returnFromHowToCollect();
    void setCurrentState(State state);

    // ---- Popups

    void optimizePopupsMap();
    void clearPopupType(PunchProgramPopupType type) { popups.erase(type); }
    void onPopupAppeared(const BasePunchProgramPopupLayer* popup);
    void onPopupDestroyed(const BasePunchProgramPopupLayer* popup);
    void closePopup(BasePunchProgramPopupLayer* popup);

    // ---- Server

    void settlePrize(PunchPrizeType prize);
    void drawCard(AbstractVoidDelegate1<ServerAPIResult*>* delegate);
    void acknowledge(PunchExpirationType type);
    void onGetLatestResult(ServerAPIResult* result);
    void onSetPunchResult(ServerAPIResult* result);
    void onSettleRewardResult(ServerAPIResult* result);
    void onDrawCardResult(ServerAPIResult* result);
    void onDrawCardInstantResult(ServerAPIResult* result);
    void onAcknowledgeResult(ServerAPIResult* result);
    /// Whether it has brought a card to punch.
    bool takeDrawnCard(ServerAPIResult* result);
    void registerDebugActions();

    StrongPointer<ResultDelegate> resultDelegate;
    std::map<PunchProgramPopupType, WeakPointer<BasePunchProgramPopupLayer>> popups;
    State currentState = State::None;
    State designatedState = State::None;
    State putAside = State::None;
    PunchPrizeType settlingPrize = PunchPrizeType::None;
    int cardsBeforeSettling = 0;
    int transitionsRunning = 0;
    bool requestFailed = false;  // until a popup has heard of it
    bool isDrawingInstantly = false;
    bool instantDrawFailed = false;
};
