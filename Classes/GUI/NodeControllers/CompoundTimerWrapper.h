#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Forward.h"
#include "Engine/Math/Color.h"

class RealTimeClock;

/// What a label of a compound timer shows. Layouts have the number.
enum class CompoundTimerLabelRole {
    Milliseconds = 0,
    Seconds = 1,
    Minutes = 2,
    Hours = 3,
    Days = 4,
    DaysOfWeek = 5,
    DaysOfYear = 6,
    TotalDays = 7,        // the same as Days
    DaysBesideWeeks = 8,  // the same as DaysOfWeek
    Years = 9,
};

/// A countdown in several labels, one for each unit of time. It is the decorator of its labels and lives as long as one
/// of them, or whoever made it.
class CompoundTimerWrapper : public engine::Object {
public:
    static CompoundTimerWrapper* create();
    virtual bool init();
    ~CompoundTimerWrapper() override;

    /// The label shows how many `unit` seconds are in the time left, or in what is left of it beyond whole `modulus`
    /// seconds.
    void addLabel(engine::Label* label, double modulus, double unit);
    /// A role that there isn't is reported, and the label stays as it is.
    void addLabel(engine::Label* label, CompoundTimerLabelRole role);
    /// For the number; "%02lld" without one.
    void addLabelFormat(engine::Label* label, const std::string& format);
    /// Hexadecimal digits. It goes before the ranges of colours.
    void addLabelColor(engine::Label* label, const std::string& color);
    /// What the label takes when the labels move together; else that is its own width.
    void addLabelWidth(engine::Label* label, float width);

    /// Between the two times the labels' colour changes from one to the other. Later ranges go before earlier ones.
    void setColorRange(double from, double to, engine::Color3 fromColor, engine::Color3 toColor);
    /// Whether labels of whole days and years vanish while there are none. After the labels were added.
    void setHidesDays(bool hide) { hidesDays = hide; }
    /// Whether the other labels move together after that.
    void setAdjustsLabels(bool adjust) { adjustsLabels = adjust; }

    void setSecondsLeft(double seconds);
    double getInitialValue() const;
    bool isTicking() const;
    void setTicking(bool on);

    using TickedDelegate = AbstractVoidDelegate2<CompoundTimerWrapper*, double>;
    using ElapsedDelegate = AbstractVoidDelegate1<CompoundTimerWrapper*>;
    void registerTimeTickedCallback(TickedDelegate* delegate) { tickedCallbacks->add(delegate); }
    void unregisterTimeTickedCallback(TickedDelegate* delegate) { tickedCallbacks->remove(delegate); }
    void registerTimeElapsedCallback(ElapsedDelegate* delegate) { elapsedCallbacks->add(delegate); }
    void unregisterTimeElapsedCallback(ElapsedDelegate* delegate) { elapsedCallbacks->remove(delegate); }

private:
    struct Unit {
        WeakPointer<engine::Label> label;
        double modulus = 0;
        double seconds = 0;  // 0 until addLabel()
        std::string format = "%02lld";
        std::optional<engine::Color3> color;
        float width = 0;

        long long countIn(double secondsLeft) const;
    };
    struct ColorRange {
        double from;
        double to;
        engine::Color3 fromColor;
        engine::Color3 toColor;
    };

    /// Null when something else decorates the label.
    Unit* findUnit(engine::Label* label);
    engine::Color3 colorAt(double secondsLeft) const;
    void showTime(double secondsLeft);
    bool hideWhenEmpty(const Unit& unit, double secondsLeft);
    void centreLabels();
    float widthOf(const engine::Node* node) const;
    void onTimeTicked(double secondsLeft);
    void onTimeElapsed();

    std::vector<Unit> units;
    std::vector<ColorRange> colorRanges;
    bool hidesDays = false;
    bool adjustsLabels = false;
    bool layoutPending = true;
    StrongPointer<RealTimeClock> clock;
    StrongPointer<MulticastVoidDelegate2<CompoundTimerWrapper*, double>> tickedCallbacks =
        MulticastVoidDelegate2<CompoundTimerWrapper*, double>::create();
    StrongPointer<MulticastVoidDelegate1<CompoundTimerWrapper*>> elapsedCallbacks =
        MulticastVoidDelegate1<CompoundTimerWrapper*>::create();
};
