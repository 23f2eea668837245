/*
 * Holds the newest accepted model of one mission and a countdown that tells the delegate when it
 * elapses. Taking a new model doesn't touch the countdown: updateTimer has to be called for the
 * new seconds to count.
 */
#include "Classes/Features/BoosterMultiplier/MissionEntity.h"

#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"

namespace BoosterMultiplier::Logic {

MissionEntity::~MissionEntity() {
    resetTimer();
}

bool MissionEntity::init(Model::Mission* mission, MissionEntityDelegate* newDelegate) {
    delegate = newDelegate;
    return updateModel(mission);
}

bool MissionEntity::updateModel(Model::Mission* mission) {
    if (!mission || StringUtils::isStringEmpty(mission->getId()))
        return false;
    // The first model fixes the id for good.
    if (model && !model->getId()->isEqual(mission->getId()))
        return false;
    // Relies on the status values being in the order of a mission's life. An equal status passes,
    // so fresh figures still get in.
    if (model && mission->getStatus() < model->getStatus())
        return false;  // an answer that comes late: missions only go on
    model = mission;
    return true;
}

void MissionEntity::startTimer() {
    if (!timer)
        updateTimer();
}

void MissionEntity::updateTimer() {
    const auto seconds = static_cast<double>(model->getSecondsLeft());
    // A countdown that already runs is left as it is.
    if (seconds <= 0)
        return;
    if (!timer) {
        timer = RealTimeClock::create(seconds, 1, -1);
        timer->registerTimeElapsedCallback(DELEGATE(this, onTimerElapsed));
    }
    timer->setSecondsLeft(seconds);
    timer->setTicking(true);
}

void MissionEntity::resetTimer() {
    if (!timer)
        return;
    // getTimer hands the clock out, so others may still hold it. It is stopped and unhooked before
    // it is let go, or it could call back into a destroyed entity.
    timer->setTicking(false);
    timer->unregisterTimeElapsedCallback(DELEGATE(this, onTimerElapsed));
    timer = nullptr;
}

void MissionEntity::onTimerElapsed() {
    if (delegate)
        delegate->onMissionTimerElapsed(this);
}

}  // namespace BoosterMultiplier::Logic
