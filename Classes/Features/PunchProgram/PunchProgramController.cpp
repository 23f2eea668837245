#include "Classes/Features/PunchProgram/PunchProgramController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Engine/Base/Unfinished.h"

static ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

PunchProgramControllerImpl::PunchProgramControllerImpl() : periodClock(RealTimeClock::create(-1, -1, -1)) {
    playerService()->addListener(this);
}

void PunchProgramControllerImpl::tryInit() {
    UNFINISHED("the popups of the punch programme");
}

void PunchProgramControllerImpl::reset() {
    program = nullptr;
    selectedCollectionId = -1;
    progressRemindersMessage = expirationReminderMessage = nullptr;
}

bool PunchProgramControllerImpl::hasPendingPunches() const {
    const auto* player = playerService()->getActivePlayer();
    return player && player->getPendingPunches();
}

// ---- Whether the programme is open to the player

void PunchProgramControllerImpl::setIsActive(bool newActive) {
    active = newActive;
    if (!active)
        engine::log("PunchInactive");
}

bool PunchProgramControllerImpl::isWelcomeRank() const {
    const auto* player = playerService()->getActivePlayer();
    return player && player->getRankNumber() == minRank;
}

bool PunchProgramControllerImpl::isRankSuitable() const {
    const auto* player = playerService()->getActivePlayer();
    return player && player->getRankNumber() >= minRank;
}

bool PunchProgramControllerImpl::shouldShowWelcomeRank() const {
    return active && isRankSuitable() && program && !program->getActivePunchCard() && program->isDrawEligible();
}

// ---- Pictures

void PunchProgramControllerImpl::checkResourcesToLoad() {
    UNFINISHED("the pictures of the collections");
}

bool PunchProgramControllerImpl::isLoadingResources() const {
    UNFINISHED("the pictures of the collections");
    return false;
}

PunchProgramSpriteProvider* PunchProgramControllerImpl::getPunchProgramSpriteProvider() {
    UNFINISHED("the pictures of the collections");
    return nullptr;
}

PunchAutoStampConfig* PunchProgramControllerImpl::getPunchAutoStampConfig() {
    if (!autoStampConfig) {
        autoStampConfig = PunchAutoStampConfig::create();
        autoStampConfig->readFromJson(PunchProgramUtils::getAutoStampConfig());
    }
    return autoStampConfig;
}

// ---- Popups

bool PunchProgramControllerImpl::hasPendingPopups() const {
    UNFINISHED("the popups of the punch programme");
    return false;
}

bool PunchProgramControllerImpl::hasDisplayedPopups() const {
    UNFINISHED("the popups of the punch programme");
    return false;
}

bool PunchProgramControllerImpl::hasPopup(PunchProgramPopupType) const {
    UNFINISHED("the popups of the punch programme");
    return false;
}

void PunchProgramControllerImpl::showPunchProgramPopup() {
    UNFINISHED("the popups of the punch programme");
}

void PunchProgramControllerImpl::showPunchCardPopup() {
    UNFINISHED("the popups of the punch programme");
}

void PunchProgramControllerImpl::loadPunchProgramPopupIfAvailable() {
    UNFINISHED("the popups of the punch programme");
}

void PunchProgramControllerImpl::updateState() {
    UNFINISHED("the popups of the punch programme");
}

void PunchProgramControllerImpl::handlePunchProgramPopupEvent(BasePunchProgramPopupLayer*, PunchProgramPopupEvent,
                                                              engine::Dictionary*) {
    UNFINISHED("the popups of the punch programme");
}

void PunchProgramControllerImpl::checkForPendingPunchPopups() {
    if (!hasPendingPopups() && !hasDisplayedPopups())
        listeners.notify(&PunchProgramControllerListener::onPunchProgramPopupsCompleted);
}

// ---- Reminders

void PunchProgramControllerImpl::showPunchProgramReminderPopup() {
    const auto message = std::exchange(progressRemindersMessage, nullptr);
    if (!message || !reminderController)
        return;
    reminderController->updateMessage(message);
    reminderController->show();
}

void PunchProgramControllerImpl::activePlayerUpdated(ZuvPlayer*, ZuvPlayer* current, bool) {
    if (current && current->getPunchProgram())
        program = current->getPunchProgram();
}
