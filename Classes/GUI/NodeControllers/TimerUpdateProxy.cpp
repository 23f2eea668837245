#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"

#include "Classes/Utils/RealTimeClock.h"

namespace TimerUpdateProxy {

bool Base::init(LabelTimerWrapper* timerLabel) {
    label = timerLabel;
    return timerLabel != nullptr;
}

void Base::setTimerSeconds(long long seconds) {
    if (label)
        label->setSecondsLeft(seconds);
}

WithClock* WithClock::create(LabelTimerWrapper* label, RealTimeClock* clock) {
    auto* source = new WithClock;
    return engine::created(source, source->init(label, clock));
}

bool WithClock::init(LabelTimerWrapper* label, RealTimeClock* newClock) {
    if (!Base::init(label))
        return false;
    clock = newClock;
    if (clock)
        clock->registerTimeTickedCallback(DELEGATE(this, onWithClockTimerTicked));
    setTimerSeconds(static_cast<long long>(getSecondsLeft()));
    return true;
}

WithClock::~WithClock() {
    if (clock)
        clock->unregisterTimeTickedCallback(DELEGATE(this, onWithClockTimerTicked));
}

double WithClock::getSecondsLeft() const {
    return clock ? clock->getSecondsLeft(true) : -1;
}

void WithClock::onWithClockTimerTicked(double seconds) {
    setTimerSeconds(static_cast<long long>(seconds));
}

}  // namespace TimerUpdateProxy
