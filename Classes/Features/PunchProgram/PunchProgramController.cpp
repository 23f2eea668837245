#include "Classes/Features/PunchProgram/PunchProgramController.h"

#include "Classes/App/IocContainer.h"
#include "Engine/Base/Log.h"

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

void PunchProgramControllerImpl::activePlayerUpdated(ZuvPlayer*, ZuvPlayer* current, bool) {
    if (current && current->getPunchProgram())
        program = current->getPunchProgram();
}
