#include "Classes/Features/PunchProgram/PunchProgramController.h"

#include "Classes/App/IocContainer.h"
#include "Engine/Base/Unfinished.h"

static ActivePlayerService* playerService() {
    return IocContainer::sharedInstance()->getActivePlayerService();
}

PunchProgramControllerImpl::PunchProgramControllerImpl() {
    playerService()->addListener(this);
}

void PunchProgramControllerImpl::setIsActive(bool newActive) {
    active = newActive;
    if (!active)
        engine::log("PunchInactive");
}

bool PunchProgramControllerImpl::isRankSuitable() const {
    const auto* player = playerService()->getActivePlayer();
    return player && player->getRankNumber() >= minRank;
}

PunchAutoStampConfig* PunchProgramControllerImpl::getPunchAutoStampConfig() {
    UNFINISHED("the look of the offers' stamps");
    return nullptr;
}

bool PunchProgramControllerImpl::hasPendingPopups() const {
    UNFINISHED("the popups of the punch programme");
    return false;
}

bool PunchProgramControllerImpl::hasDisplayedPopups() const {
    UNFINISHED("the popups of the punch programme");
    return false;
}

void PunchProgramControllerImpl::showPunchProgramPopup() {
    UNFINISHED("the popups of the punch programme");
}

void PunchProgramControllerImpl::loadPunchProgramPopupIfAvailable() {
    UNFINISHED("the popups of the punch programme");
}

void PunchProgramControllerImpl::showPunchProgramReminderPopup() {
    const auto message = std::exchange(progressRemindersMessage, nullptr);
    if (!message || !reminderController)
        return;
    reminderController->updateMessage(message);
    reminderController->show();
}

bool PunchProgramControllerImpl::shouldShowWelcomeRank() const {
    return active && isRankSuitable() && program && !program->getActivePunchCard() && program->isDrawEligible();
}

void PunchProgramControllerImpl::activePlayerUpdated(ZuvPlayer*, ZuvPlayer* current, bool) {
    if (current && current->getPunchProgram())
        program = current->getPunchProgram();
}
