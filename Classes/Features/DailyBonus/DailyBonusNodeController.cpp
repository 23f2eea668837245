/*
 * Switches between the bonus button and a countdown to the next bonus, depending on what the
 * player service says. init subscribes to that service, and from then on each player update runs
 * updateState, which works out every visibility afresh from the service's answer. While the bonus
 * is away, updateState also hands the timer label to runTimer.
 */
#include "Classes/Features/DailyBonus/DailyBonusNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Utils/Text/StringUtils.h"

static ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

bool DailyBonusNodeController::init(engine::Node* root, AppConfiguration* section, Callback* callback,
                                    engine::String* sound) {
    if (!ActiveElementController::init(root, section, callback, sound))
        return false;
    playerService()->addListener(this);
    updateState();
    return true;
}

void DailyBonusNodeController::setEnabled(bool) {
    if (getActiveBtn())
        getActiveBtn()->setEnabled(true);
    updateState();
}

void DailyBonusNodeController::updateState() {
    const bool available = playerService()->isDailyBonusAvailable();
    auto* timer = getTimerLabel();
    if (getActiveBtn())
        getActiveBtn()->setVisible(available);
    if (timer)
        timer->setVisible(!available);
    // Without a timer label the inactive sprite stays hidden too, so an unavailable bonus then
    // shows neither.
    if (getInactiveSprite())
        getInactiveSprite()->setVisible(!available && timer);
    if (!available && timer)
        runTimer(timer);
}

void DailyBonusNodeController::runTimer(engine::Label* label) {
    // The label's own text serves as the format: "Back in {TIMER}" becomes "Back in %s".
    std::string format = label->getString();
    StringUtils::replaceAll(format, "{TIMER}", "%s");
    auto* timer = LabelTimerWrapper::create(label, format.c_str(), {.hours = true});
    timer->setUpdateSource(TimerUpdateProxy::WithClock::create(timer, playerService()->getDailyBonusTimer()), true);
}
