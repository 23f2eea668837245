/*
 * Feeds a timer label with seconds from different sources. WithClock listens to a clock, and
 * WithExpirable takes that clock from an expirable object; Message observes an event message, and
 * BonusCollectable uses the message's ticks to show a bonus clock instead. Ticks end in
 * Base::setTimerSeconds(). Destructors undo the registrations made in init().
 */
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Time/RealTimeClock.h"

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
    // Set after the label check, so after a failed init() the destructor has no clock to
    // unregister from.
    clock = newClock;
    if (clock)
        clock->registerTimeTickedCallback(DELEGATE(this, onWithClockTimerTicked));
    // Shows a time at once rather than at the first tick. Without a clock this is -1.
    setTimerSeconds(static_cast<long long>(getSecondsLeft()));
    return true;
}

WithClock::~WithClock() {
    // Must name the same object and method as the registration, else the clock would go on calling
    // a destroyed object.
    if (clock)
        clock->unregisterTimeTickedCallback(DELEGATE(this, onWithClockTimerTicked));
}

double WithClock::getSecondsLeft() const {
    return clock ? clock->getSecondsLeft(true) : -1;
}

void WithClock::onWithClockTimerTicked(double seconds) {
    // Fractions are cut off: 59.9 shows as 59.
    setTimerSeconds(static_cast<long long>(seconds));
}

WithExpirable* WithExpirable::create(LabelTimerWrapper* label, Expirable* expirable) {
    auto* source = new WithExpirable;
    return engine::created(source, source->init(label, expirable));
}

bool WithExpirable::init(LabelTimerWrapper* label, Expirable* newExpirable) {
    expirable = newExpirable;
    // The null check comes first, as getTimer() is called on the object. An expirable without a
    // timer is accepted and shows -1.
    return newExpirable && WithClock::init(label, newExpirable->getTimer());
}

// ---- Messages

Message* Message::create(LabelTimerWrapper* label, EventMessage* message) {
    auto* source = new Message;
    return engine::created(source, source->init(label, message));
}

bool Message::init(LabelTimerWrapper* label, EventMessage* newMessage) {
    if (!newMessage || !Base::init(label))
        return false;
    message = newMessage;
    message->addObsever(this);
    return true;
}

Message::~Message() {
    if (message)
        message->removeObsever(this);
}

double Message::getSecondsLeft() const {
    return message ? message->getSecondsLeftToExpiration() : -1;
}

void Message::onTimerTicked(EventMessage*, int seconds) {
    setTimerSeconds(seconds);
}

BonusCollectable* BonusCollectable::create(LabelTimerWrapper* label, EventMessage* message) {
    auto* source = new BonusCollectable;
    return engine::created(source, source->init(label, message));
}

bool BonusCollectable::init(LabelTimerWrapper* label, EventMessage* message) {
    auto* service = locator()->getActivePlayerService();
    const auto* key = message && message->getData() ? message->getData()->getDynamicBonusKey() : nullptr;
    // The bonus must be known to the player service. Message::init() comes last, so a message that
    // fails these checks gets no observer.
    if (!key || !service->dynamicBonuseForName(key) || !Message::init(label, message))
        return false;
    bonusClock = service->getDynamicBonusTimer(key->getText());
    return true;
}

double BonusCollectable::getSecondsLeft() const {
    return bonusClock ? bonusClock->getSecondsLeft(true) : -1;
}

void BonusCollectable::onTimerTicked(EventMessage* message, int seconds) {
    // The message gives the beat, the bonus clock the value: with 300 seconds left for the message
    // and 45.7 on the clock, 45 is shown. Without a clock the message's seconds are used.
    Message::onTimerTicked(message, bonusClock ? static_cast<int>(getSecondsLeft()) : seconds);
}

}  // namespace TimerUpdateProxy
