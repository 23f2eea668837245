#pragma once

#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Objects/Expirable.h"

/// What tells a timer label the time, and lives with it.
namespace TimerUpdateProxy {

class Base : public engine::Object {
public:
    /// False without a label.
    virtual bool init(LabelTimerWrapper* timerLabel);
    /// -1 when there is nothing to tell.
    virtual double getSecondsLeft() const = 0;

protected:
    void setTimerSeconds(long long seconds);

private:
    WeakPointer<LabelTimerWrapper> label;
};

/// Follows a clock, which it doesn't hold.
class WithClock : public Base {
public:
    static WithClock* create(LabelTimerWrapper* label, RealTimeClock* clock);
    ~WithClock() override;

    using Base::init;
    virtual bool init(LabelTimerWrapper* label, RealTimeClock* newClock);
    double getSecondsLeft() const override;

private:
    void onWithClockTimerTicked(double seconds);

    WeakPointer<RealTimeClock> clock;
};

/// Follows the clock of an object, which it holds.
class WithExpirable : public WithClock {
public:
    static WithExpirable* create(LabelTimerWrapper* label, Expirable* expirable);

    using WithClock::init;
    /// False without an object.
    virtual bool init(LabelTimerWrapper* label, Expirable* newExpirable);

private:
    StrongInterface<Expirable> expirable;
};

/// Follows the countdown of a message, which it holds.
class Message : public Base, public EventMessageObserver {
public:
    static Message* create(LabelTimerWrapper* label, EventMessage* message);
    ~Message() override;

    using Base::init;
    /// False without a message.
    virtual bool init(LabelTimerWrapper* label, EventMessage* newMessage);
    double getSecondsLeft() const override;

    void onTimerStarted(EventMessage* message, int seconds) override { onTimerTicked(message, seconds); }
    void onTimerTicked(EventMessage* message, int seconds) override;

private:
    StrongPointer<EventMessage> message;
};

/// Shows when the bonus that a message offers can be collected.
class BonusCollectable : public Message {
public:
    static BonusCollectable* create(LabelTimerWrapper* label, EventMessage* message);

    using Base::init;
    /// False as well when the player has no such bonus.
    bool init(LabelTimerWrapper* label, EventMessage* message) override;
    double getSecondsLeft() const override;
    void onTimerTicked(EventMessage* message, int seconds) override;

private:
    WeakPointer<RealTimeClock> bonusClock;
};

}  // namespace TimerUpdateProxy
