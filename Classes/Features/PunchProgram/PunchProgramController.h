#pragma once

#include "Classes/Features/PunchProgram/CommonPopupReminderController.h"
#include "Classes/Features/PunchProgram/PunchProgramAssetsLoader.h"
#include "Classes/Features/PunchProgram/PunchProgramPopupDelegate.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/PunchProgram.h"
#include "Classes/Utils/Objects/Expirable.h"
#include "Classes/Utils/Time/RealTimeClock.h"

class PunchProgramPopupsController;
class PunchProgramSpriteProvider;
class ServerAPIResult;

class PunchProgramControllerListener {
public:
    virtual ~PunchProgramControllerListener() = default;
    /// No popup waits any more, and none is shown.
    virtual void onPunchProgramPopupsCompleted() = 0;
};

/// Owns the player's punch-card programme. Its timer counts down the current period of the active card.
class PunchProgramController : public engine::Object, public Expirable {
public:
    /// Prepares the popups, before the first login.
    virtual void tryInit() = 0;
    /// The newest one that came with the player; null before.
    virtual PunchProgram* getPunchProgram() const = 0;
    /// Forgets it: another player may come.
    virtual void reset() = 0;
    virtual bool hasPendingPunches() const = 0;

    // ---- Whether the programme is open to the player

    virtual bool isActive() const = 0;
    virtual void setIsActive(bool active) = 0;
    virtual int getPunchProgramMinRank() const = 0;
    virtual void setPunchProgramMinRank(int rank) = 0;
    /// The player is at the very level that opens the programme.
    virtual bool isWelcomeRank() const = 0;
    virtual bool isRankSuitable() const = 0;
    /// The programme is open, and the player can draw a first card.
    virtual bool shouldShowWelcomeRank() const = 0;

    // ---- Pictures

    /// Loads the packs of the collections that aren't there yet.
    virtual void checkResourcesToLoad() = 0;
    virtual bool isLoadingResources() const = 0;
    virtual PunchProgramSpriteProvider* getPunchProgramSpriteProvider() = 0;
    /// Where offers get their stamps, and how large.
    virtual PunchAutoStampConfig* getPunchAutoStampConfig() = 0;

    // ---- Popups

    virtual bool canShowPopups() const = 0;
    virtual bool hasPendingPopups() const = 0;
    virtual bool hasDisplayedPopups() const = 0;
    virtual bool hasPopup(PunchProgramPopupType type) const = 0;
    /// What the player should see next, or his collections.
    virtual void showPunchProgramPopup() = 0;
    /// The active card.
    virtual void showPunchCardPopup() = 0;
    /// Asks the server for the programme first, and waits for its pictures.
    virtual void loadPunchProgramPopupIfAvailable() = 0;
    /// Works out anew which popup is due, also of those that the player has put aside.
    virtual void updateState() = 0;
    /// For popups that were made without the flow.
    virtual void handlePunchProgramPopupEvent(BasePunchProgramPopupLayer* popup, PunchProgramPopupEvent event,
                                              engine::Dictionary* data) = 0;
    /// Tells the listeners when no popup is left.
    virtual void checkForPendingPunchPopups() = 0;
    virtual void addListener(PunchProgramControllerListener* listener) = 0;
    virtual void removeListener(PunchProgramControllerListener* listener) = 0;

    // ---- The draw

    /// The collection that the player wants a card of; -1 for any.
    virtual int getSelectedCollectionId() const = 0;
    virtual void setSelectedCollectionId(int id) = 0;
    /// The last draw has opened a collection of which no card is finished.
    virtual bool isNewCollectionUnlocked() const = 0;
    virtual void resetNewCollectionUnlocked() = 0;

    // ---- Reminders

    /// A bubble over the lobby's bar for the message, which is then dropped.
    virtual void showPunchProgramReminderPopup() = 0;
    virtual CommonPopupReminderController* getCommonPopupReminderController() const = 0;
    virtual void setCommonPopupReminderController(CommonPopupReminderController* controller) = 0;
    virtual EventMessage* getProgessRemindersMessage() const = 0;
    virtual void setProgessRemindersMessage(EventMessage* message) = 0;
    virtual EventMessage* getStandardPeriodExpirationReminderMessage() const = 0;
    virtual void setStandardPeriodExpirationReminderMessage(EventMessage* message) = 0;
};

class PunchProgramControllerImpl : public PunchProgramController,
                                   public ActivePlayerUpdateListener,
                                   public PunchProgramAssetsLoaderDelegate {
public:
    PunchProgramControllerImpl();
    ~PunchProgramControllerImpl() override;

    void tryInit() override;
    PunchProgram* getPunchProgram() const override { return program; }
    void reset() override;
    bool hasPendingPunches() const override;

    bool isActive() const override { return active; }
    void setIsActive(bool active) override;
    int getPunchProgramMinRank() const override { return minRank; }
    void setPunchProgramMinRank(int rank) override { minRank = rank; }
    bool isWelcomeRank() const override;
    bool isRankSuitable() const override;
    bool shouldShowWelcomeRank() const override;

    void checkResourcesToLoad() override;
    bool isLoadingResources() const override { return assetsLoader && assetsLoader->isDownloading(); }
    PunchProgramSpriteProvider* getPunchProgramSpriteProvider() override { return assetsLoader; }
    PunchAutoStampConfig* getPunchAutoStampConfig() override;

    bool canShowPopups() const override { return !isLoadingResources(); }
    bool hasPendingPopups() const override;
    bool hasDisplayedPopups() const override;
    bool hasPopup(PunchProgramPopupType type) const override;
    void showPunchProgramPopup() override;
    void showPunchCardPopup() override;
    void loadPunchProgramPopupIfAvailable() override;
    void updateState() override;
    void handlePunchProgramPopupEvent(BasePunchProgramPopupLayer* popup, PunchProgramPopupEvent event,
                                      engine::Dictionary* data) override;
    void checkForPendingPunchPopups() override;
    void addListener(PunchProgramControllerListener* listener) override { listeners.add(listener); }
    void removeListener(PunchProgramControllerListener* listener) override { listeners.remove(listener); }

    int getSelectedCollectionId() const override { return selectedCollectionId; }
    void setSelectedCollectionId(int id) override { selectedCollectionId = id; }
    bool isNewCollectionUnlocked() const override { return newCollectionUnlocked; }
    void resetNewCollectionUnlocked() override { newCollectionUnlocked = false; }

    void showPunchProgramReminderPopup() override;
    CommonPopupReminderController* getCommonPopupReminderController() const override { return reminderController; }
    void setCommonPopupReminderController(CommonPopupReminderController* controller) override {
        reminderController = controller;
    }
    EventMessage* getProgessRemindersMessage() const override { return progressRemindersMessage; }
    void setProgessRemindersMessage(EventMessage* message) override { progressRemindersMessage = message; }
    EventMessage* getStandardPeriodExpirationReminderMessage() const override { return expirationReminderMessage; }
    void setStandardPeriodExpirationReminderMessage(EventMessage* message) override {
        expirationReminderMessage = message;
    }

    RealTimeClock* getTimer() const override { return periodClock; }
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) override;
    void onAssetsDownloadFinished(PunchProgramAssetsLoader* loader, int succeeded, int failed, int processed,
                                  bool severalRequests) override;

private:
    void mergePunchProgram(PunchProgram* newProgram);
    void onActiveCardExpired();
    /// The player of a successful answer becomes the active one.
    void handleServerResult(ServerAPIResult* result);
    /// The same, with what the answer says about the programme being open.
    void takeAvailability(ServerAPIResult* result);
    void handleAvailableServerResult(ServerAPIResult* result);
    void handleExpiredServerResult(ServerAPIResult* result);
    void punchResourcesDidLoad(engine::Object*);

    InterfacedWeakPool<PunchProgramControllerListener> listeners;
    StrongPointer<PunchProgram> program;
    StrongPointer<RealTimeClock> periodClock;
    StrongPointer<PunchProgramAssetsLoader> assetsLoader;
    StrongPointer<PunchProgramPopupsController> popupsController;
    StrongPointer<PunchAutoStampConfig> autoStampConfig;
    StrongPointer<EventMessage> progressRemindersMessage;
    StrongPointer<EventMessage> expirationReminderMessage;
    WeakPointer<CommonPopupReminderController> reminderController;  // of the lobby, while it is there
    int selectedCollectionId = -1;
    int minRank = 0;
    bool newCollectionUnlocked = false;
    bool active = false;
    bool isWaitingForResources = false;
};
