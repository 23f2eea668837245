#pragma once

#include <set>

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/StartUpProtocol.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Time/ScheduleMethodWrapper.h"
#include "Engine/Nodes/Node.h"

/// What greets the player on entry, in this order but for the VIP status' extension, which comes after the gifts.
enum class kLobbyPopupPriority {
    None = 0,
    VIPWelcome = 1,
    VIPExtension = 2,
    FirstTimeLevelStatus = 3,
    DailyBonus = 4,
    ClaimCoupon = 5,
    CollectGifts = 6,
    ServerPopups = 7,
    ServerPopupsCaching = 8,
    TournamentWinners = 11,
    BoosterMissions = 12,
    PunchProgram = 13,
    PunchReminder = 14,
};

/// The lobby, as far as its greetings need it.
class LobbyGreetingsDelegate {
public:
    virtual ~LobbyGreetingsDelegate() = default;
    virtual void showDailyBonusPopup() = 0;
    /// LobbyGreetings::loopPopups() goes on when the introduction is over.
    virtual void showVIPWelcomeLayer() = 0;
    /// A coupon for free rounds may wait for the lobby.
    virtual void claimFreeRoundsCouponIfAvailable() = 0;
    /// Meanwhile neither messages nor punch cards come.
    virtual bool getIsFreeRoundsGameModeEnabled() const = 0;
};

/// The popups that greet the player in the lobby: one after the other, each when the one before it is gone. A child of
/// the lobby without a look of its own; its time stands still while the player is in a game.
class LobbyGreetings : public engine::Node,
                       public DynamicPopupObserver,
                       public DynamicPopupsAdListener,
                       public ActivePlayerUpdateListener,
                       public PurchaseTransactionObserver,
                       public PunchProgramControllerListener,
                       public ApplicationBootstrapperListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(LobbyGreetings)
    LobbyGreetings();
    using engine::Node::init;
    bool init(LobbyGreetingsDelegate* newDelegate);
    void uninitialize() override;

    /// What the player is greeted with now.
    kLobbyPopupPriority getLobbyPopupPriority() const { return lobbyPopupPriority; }
    /// Begins in a moment.
    void scheduleAttemptPopups();
    /// Begins as soon as no other popup is shown.
    void attemptPopups();
    /// Goes on with the next popup.
    void loopPopups(float = 0);
    /// The same, later; it pauses with the lobby.
    void loopPopupsLater(double delay);
    void attemptFirstTimeLevelStatusShowing();
    // False when it isn't due.
    bool attemptDailyBonusPopup();
    bool attemptTournamentWinnerPopupsShowing();

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;

    void onAllPendingMessagesDisplayed() override;
    void onLoudMessagesCached() override;
    void onAdCompleted(EventMessage* message) override;
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool silent) override;
    void onPurchaseCancelled(PurchaseTransaction*) override { attemptBonusOrWinners(); }
    void onPurchaseComplete(PurchaseTransaction*) override { attemptBonusOrWinners(); }
    void onPunchProgramPopupsCompleted() override;
    void onWelcomeBonusPopupClosed() override;

private:
    using Priority = kLobbyPopupPriority;

    void attemptPopupsScheduled(float);
    void attemptPopupsAgain(float) { attemptPopups(); }
    Priority selectNextPopup();
    void showNextPopups();
    void finish();
    bool isChoosingGame() const;
    bool takePunchPopups();
    void goOnWithoutPopup(double delay = 0);
    void watchForNothing(float);
    void dismissPopupObserver(engine::Object* popup);
    bool goesOnAfter(engine::Object* popup) const;
    bool isOnTopScene() const;
    bool shouldShowDailyBonusPopup() const;
    bool shouldShowTournamentWinnerPopups() const;
    void attemptBonusOrWinners();

    WeakInterface<LobbyGreetingsDelegate> delegate;
    Priority lobbyPopupPriority = Priority::None;
    StrongPointer<engine::Object> pendingMessagesLock;  // while the popups of the entry come
    std::set<Priority> fruitlessPriorities;             // nothing came of them in this entry
    int looksInVain = 0;
    ScheduleMethodWrapper attemptPopupsSchedule;
    BusySpinner attemptPopupsSpinner;
    bool hasPunchPopups = false;
    bool isFirstTimeLevelStatus = true;
    bool isDailyBonusShown = false;
};
