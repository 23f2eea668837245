#pragma once

#include "Classes/App/ActivePlayerService.h"
#include "Classes/Features/PunchProgram/PunchProgram.h"
#include "Classes/GUI/NodeControllers/CommonPopupReminderController.h"
#include "Classes/Model/EventMessage.h"

class PunchProgramControllerListener {
public:
    virtual ~PunchProgramControllerListener() = default;
    /// No popup waits any more, and none is shown.
    virtual void onPunchProgramPopupsCompleted() = 0;
};

/// Owns the player's punch-card programme.
class PunchProgramController : public engine::Object {
public:
    /// The newest one that came with the player; null before.
    virtual PunchProgram* getPunchProgram() const = 0;
    /// Forgets it: another player may come.
    virtual void reset() = 0;

    /// Whether the programme is on for the player.
    virtual bool isActive() const = 0;
    virtual void setIsActive(bool active) = 0;
    /// The level from which it is open, and whether the player has reached it.
    virtual int getPunchProgramMinRank() const = 0;
    virtual void setPunchProgramMinRank(int rank) = 0;
    virtual bool isRankSuitable() const = 0;

    /// Where offers get their stamps, and how large; null for the defaults.
    virtual PunchAutoStampConfig* getPunchAutoStampConfig() = 0;

    virtual bool hasPendingPopups() const = 0;
    virtual bool hasDisplayedPopups() const = 0;
    virtual void showPunchProgramPopup() = 0;
    /// Asks the server for the programme first.
    virtual void loadPunchProgramPopupIfAvailable() = 0;
    /// A bubble over the lobby's bar for the message, which is then dropped.
    virtual void showPunchProgramReminderPopup() = 0;
    virtual void setCommonPopupReminderController(CommonPopupReminderController* controller) = 0;
    /// Whether the player has just reached the programme's level.
    virtual bool shouldShowWelcomeRank() const = 0;
    virtual EventMessage* getProgessRemindersMessage() const = 0;
    virtual void setProgessRemindersMessage(EventMessage* message) = 0;
    virtual EventMessage* getStandardPeriodExpirationReminderMessage() const = 0;
    virtual void setStandardPeriodExpirationReminderMessage(EventMessage* message) = 0;
    virtual void addListener(PunchProgramControllerListener* listener) = 0;
    virtual void removeListener(PunchProgramControllerListener* listener) = 0;
};

class PunchProgramControllerImpl : public PunchProgramController, public ActivePlayerUpdateListener {
public:
    PunchProgramControllerImpl();

    PunchProgram* getPunchProgram() const override { return program; }
    void reset() override { program = nullptr; }
    bool isActive() const override { return active; }
    void setIsActive(bool active) override;
    int getPunchProgramMinRank() const override { return minRank; }
    void setPunchProgramMinRank(int rank) override { minRank = rank; }
    bool isRankSuitable() const override;

    PunchAutoStampConfig* getPunchAutoStampConfig() override;
    bool hasPendingPopups() const override;
    bool hasDisplayedPopups() const override;
    void showPunchProgramPopup() override;
    void loadPunchProgramPopupIfAvailable() override;
    void showPunchProgramReminderPopup() override;
    void setCommonPopupReminderController(CommonPopupReminderController* controller) override {
        reminderController = controller;
    }
    bool shouldShowWelcomeRank() const override;
    EventMessage* getProgessRemindersMessage() const override { return progressRemindersMessage; }
    void setProgessRemindersMessage(EventMessage* message) override { progressRemindersMessage = message; }
    EventMessage* getStandardPeriodExpirationReminderMessage() const override { return expirationReminderMessage; }
    void setStandardPeriodExpirationReminderMessage(EventMessage* message) override {
        expirationReminderMessage = message;
    }
    void addListener(PunchProgramControllerListener* listener) override { listeners.add(listener); }
    void removeListener(PunchProgramControllerListener* listener) override { listeners.remove(listener); }

    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool flag) override;

private:
    InterfacedWeakPool<PunchProgramControllerListener> listeners;
    StrongPointer<PunchProgram> program;
    StrongPointer<EventMessage> progressRemindersMessage;
    WeakPointer<CommonPopupReminderController> reminderController;  // of the lobby, while it is there
    StrongPointer<EventMessage> expirationReminderMessage;
    bool active = false;
    int minRank = 0;
};
