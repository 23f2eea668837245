#pragma once

#include "Classes/Utils/Nodes/DecoratorProtocol.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/String.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Engine/Text/LabelProtocol.h"

/// Lets the number in a label count to each new value, on wall-clock time. It is the label's decorator and lives as
/// long as the label; while a change runs it follows every frame, and else it costs nothing.
///
/// Values are given as `Value` and counted as `Shown`. Subclasses say how they are written.
template <class Value, class Shown>
class AbstractLabelCounterWrapper : public engine::Object,
                                    public DecoratorProtocol<engine::Object>,
                                    public DecoratorProtocol<engine::LabelProtocol> {
public:
    /// The number stands in the place of the format's "%s". The label may be a decorator itself.
    AbstractLabelCounterWrapper(engine::LabelProtocol* decorated, const char* newFormat) {
        attach(decorated, newFormat);
    }

    /// Counts there from what is shown now. 0 seconds show it at once, less than that with the next change.
    void setValue(Value value, float seconds) {
        target = value;
        begin(shown, seconds);
        if (seconds <= 0)
            update(0);
    }

    virtual float getDefaultAnimationDuration() const { return defaultAnimationDuration; }
    virtual void setDefaultAnimationDuration(float seconds) { defaultAnimationDuration = seconds; }

    std::string getDisplayedString() { return engine::formatText(format, formatDisplayedValue()); }
    virtual std::string formatDisplayedValue() = 0;
    virtual void applyMutation(engine::LabelProtocol* changed) {
        const std::string text = getDisplayedString();
        if (text != changed->getString())
            changed->setString(text);
    }

    void update(float) override {
        if (duration < 0)
            return setTicking(false);
        const auto passed = static_cast<float>(engine::Clock::seconds() - startTime);
        if (duration == 0 || passed > duration) {
            shown = static_cast<Shown>(target);
            duration = idle;
        } else {
            const double way = static_cast<double>(target) - static_cast<double>(start);
            shown = static_cast<Shown>(static_cast<double>(start) + way * static_cast<double>(passed / duration));
        }
        if (label)
            applyMutation(label.getInterface());
        if (!label || duration == idle)
            setTicking(false);
    }

    void getDecorated(engine::LabelProtocol*& decorated) const override { decorated = label.getInterface(); }
    void getDecorated(engine::Object*& decorated) const override {
        decorated = dynamic_cast<engine::Object*>(label.getInterface());
    }

protected:
    void begin(Shown from, float seconds) {
        start = from;
        startTime = engine::Clock::seconds();
        duration = seconds < 0 ? idle : seconds;
        setTicking(duration >= 0);
    }
    void setTarget(Value value) { target = value; }
    Shown getShown() const { return shown; }

private:
    static constexpr float idle = -1;

    void attach(engine::LabelProtocol* decorated, const char* newFormat) {
        auto* object = dynamic_cast<engine::Object*>(decorated);
        if (!decorated)
            return REPORT_ASSERTION("label may not be NULL");
        if (!newFormat)
            return REPORT_ASSERTION("format may not be NULL");
        if (!object)
            return REPORT_ASSERTION("label must derive from the engine's object");
        label = decorated;
        format = newFormat;
        DecoratableObject::saveDecorator(object, this);
    }

    void setTicking(bool on) {
        auto* scheduler = engine::Director::sharedDirector()->getScheduler();
        if (on && label)
            scheduler->scheduleUpdateForTarget(this, 0, false);
        else
            scheduler->unscheduleUpdateForTarget(this);
    }

    float defaultAnimationDuration = 0;
    Value target{};
    Shown start{};
    Shown shown{};
    double startTime = 0;
    float duration = idle;
    WeakInterface<engine::LabelProtocol> label;
    std::string format;
};
