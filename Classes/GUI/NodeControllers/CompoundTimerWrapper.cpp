/*
 * Splits the seconds left of one clock into numbers for several labels. Each label has an entry
 * with its unit, format, colour and width, which the addLabel calls fill in any order. Every tick
 * writes the labels first, then runs the callbacks, then sets the clock's precision and, if asked,
 * centres the row. Entries whose label is gone or hidden for being empty are dropped on the way.
 */
#include "Classes/GUI/NodeControllers/CompoundTimerWrapper.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Color3;
using engine::Label;

static constexpr double unbounded = std::numeric_limits<double>::max();

CompoundTimerWrapper* CompoundTimerWrapper::create() {
    auto* timer = new CompoundTimerWrapper;
    return engine::created(timer, timer->init());
}

bool CompoundTimerWrapper::init() {
    clock = RealTimeClock::create(0, -1, -1);
    clock->registerTimeTickedCallback(DELEGATE(this, onTimeTicked));
    clock->registerTimeElapsedCallback(DELEGATE(this, onTimeElapsed));
    return true;
}

CompoundTimerWrapper::~CompoundTimerWrapper() {
    // The clock reports to this timer, so it must not tick on without it.
    if (clock)
        clock->setTicking(false);
}

// ---- Labels

CompoundTimerWrapper::Unit* CompoundTimerWrapper::findUnit(Label* label) {
    // The label must accept this timer as its decorator before it gets an entry.
    if (!DecoratableObject::saveDecorator(label, this))
        return nullptr;
    const auto known = std::find_if(units.begin(), units.end(), [label](auto& unit) { return unit.label == label; });
    if (known != units.end())
        return &*known;
    units.emplace_back().label = label;
    // The pointer is good only until the next label is added, as the vector may move its entries;
    // callers use it at once.
    return &units.back();
}

void CompoundTimerWrapper::addLabel(Label* label, double modulus, double seconds) {
    auto* unit = findUnit(label);
    if (!unit)
        return;
    unit->modulus = modulus;
    unit->seconds = seconds;
    clock->setPrecision(seconds);
    clock->setTicking(true);
}

void CompoundTimerWrapper::addLabel(Label* label, CompoundTimerLabelRole role) {
    static constexpr double minute = 60, hour = 60 * minute, day = 24 * hour, week = 7 * day, year = 365 * day;
    // The rows follow the numbers of the roles, so their order must not change. With 93784 seconds
    // left, days show 1, hours 2 (7384 beyond the day), minutes 3 (184 beyond the hour) and
    // seconds 4.
    static constexpr struct {
        double modulus, seconds;
    } roles[] = {{1, 0.001},  {minute, 1}, {hour, minute},   {day, hour}, {unbounded, day},
                 {week, day}, {year, day}, {unbounded, day}, {week, day}, {unbounded, year}};
    const auto index = static_cast<std::size_t>(role);
    if (index >= std::size(roles))
        return REPORT_ASSERTION("Compound timers have no such role!");
    addLabel(label, roles[index].modulus, roles[index].seconds);
}

void CompoundTimerWrapper::addLabelFormat(Label* label, const std::string& format) {
    if (auto* unit = findUnit(label))
        unit->format = format;
}

void CompoundTimerWrapper::addLabelColor(Label* label, const std::string& color) {
    if (auto* unit = findUnit(label))
        unit->color = StringUtils::colorFromRGB(StringUtils::stringToColor(engine::String::create(color)));
}

void CompoundTimerWrapper::addLabelWidth(Label* label, float width) {
    if (auto* unit = findUnit(label))
        unit->width = width;
}

void CompoundTimerWrapper::setColorRange(double from, double to, Color3 fromColor, Color3 toColor) {
    // Put in front, because colorAt() takes the first range that fits.
    colorRanges.insert(colorRanges.begin(), {from, to, fromColor, toColor});
}

// ---- The countdown

void CompoundTimerWrapper::setSecondsLeft(double seconds) {
    clock->setSecondsLeft(seconds);
    // Labels and callbacks get the new time at once instead of at the next tick.
    onTimeTicked(seconds);
}

double CompoundTimerWrapper::getInitialValue() const {
    return clock->getInitialValue();
}

bool CompoundTimerWrapper::isTicking() const {
    return clock->isTicking();
}

void CompoundTimerWrapper::setTicking(bool on) {
    clock->setTicking(on);
}

void CompoundTimerWrapper::onTimeTicked(double secondsLeft) {
    const StrongPointer<CompoundTimerWrapper> kept = this;  // a callback may remove the labels
    showTime(secondsLeft);
    tickedCallbacks->execute(this, secondsLeft);
    // The clock needs to be only as fine as the smallest unit still shown: with hours and minutes
    // left in the list that is 60 seconds.
    double finest = std::numeric_limits<int>::max();
    for (const Unit& unit : units)
        if (unit.seconds > 0)
            finest = std::min(finest, unit.seconds);
    clock->setPrecision(finest);
    // The layout is pending from the start, so the first tick centres the labels even if none
    // vanished.
    if (adjustsLabels && layoutPending)
        centreLabels();
}

void CompoundTimerWrapper::onTimeElapsed() {
    const StrongPointer<CompoundTimerWrapper> kept = this;
    elapsedCallbacks->execute(this);
}

// ---- What the labels show

long long CompoundTimerWrapper::Unit::countIn(double secondsLeft) const {
    static constexpr double most = 1e18;
    if (modulus <= 0 || seconds <= 0)
        return 0;
    // An unbounded modulus exceeds the time left, which then counts whole. For minutes, 3725
    // seconds leave 125 beyond the hour, and 125 / 60 is cut to 2.
    const double rest = modulus <= secondsLeft ? std::fmod(secondsLeft, modulus) : secondsLeft;
    // Negative times show 0, and the upper limit keeps the value within what a long long can hold.
    return static_cast<long long>(std::clamp(rest / seconds, 0.0, most));
}

Color3 CompoundTimerWrapper::colorAt(double secondsLeft) const {
    for (const auto& [from, to, fromColor, toColor] : colorRanges) {
        // Both ends are outside the range, so one with equal ends never fits and the division
        // below can't be by zero.
        if (secondsLeft <= from || secondsLeft >= to)
            continue;
        // The first colour belongs to the smaller time. In a range from 0 to 10, 2.5 seconds give
        // a part of 0.25, and a red from 0 to 200 becomes 50.
        const double part = (secondsLeft - from) / (to - from);
        const auto mixed = [part](int start, int end) {
            return static_cast<std::uint8_t>(std::lround(start + part * (end - start)));
        };
        return {mixed(fromColor.red, toColor.red), mixed(fromColor.green, toColor.green),
                mixed(fromColor.blue, toColor.blue)};
    }
    return engine::colors::white;
}

void CompoundTimerWrapper::showTime(double secondsLeft) {
    // A label that is hidden here loses its entry, so a longer time set later doesn't bring it
    // back.
    std::erase_if(units, [&](auto& unit) { return !unit.label || hideWhenEmpty(unit, secondsLeft); });
    const Color3 color = colorAt(secondsLeft);
    for (const Unit& unit : units) {
        // Such an entry has only a format, colour or width so far, and its label keeps its text.
        if (unit.seconds <= 0)
            continue;
        const Color3 wanted = unit.color.value_or(color);
        if (wanted != unit.label->getFillColor())
            unit.label->setFillColor(wanted);
        unit.label->setString(engine::formatText(unit.format, unit.countIn(secondsLeft)));
    }
}

bool CompoundTimerWrapper::hideWhenEmpty(const Unit& unit, double secondsLeft) {
    // Only units without a modulus vanish, which are total days and years; days of a week stay and
    // show 0.
    if (!hidesDays || unit.modulus != unbounded || unit.countIn(secondsLeft) > 0)
        return false;
    unit.label->setVisible(false);
    layoutPending = true;
    return true;
}

float CompoundTimerWrapper::widthOf(const engine::Node* node) const {
    for (const Unit& unit : units)
        if (unit.label == node && unit.width > 0)
            return unit.width;
    return node->getSizeScaled().width;
}

void CompoundTimerWrapper::centreLabels() {
    const auto* row = units.empty() || !units.front().label ? nullptr : units.front().label->getParent();
    // The layout stays pending without a row, so a later tick tries again.
    if (!row)
        return;
    layoutPending = false;
    std::vector<engine::Node*> shown;
    // Starts at the row's middle and goes back half of each visible child, separators included. In
    // a row of 200, widths of 30 and 50 give 100 - 15 - 25 = 60, so the children take 60 to 90 and
    // 90 to 140.
    float left = row->getContentSize().width / 2;
    for (auto* child : row->getChildren()->all<engine::Node>())
        if (child->isVisible()) {
            shown.push_back(child);
            left -= widthOf(child) / 2;
        }
    for (auto* child : shown) {
        const float width = widthOf(child);
        // A position refers to the anchor point, so the left edge is moved by the anchor's share
        // of the width.
        child->setPositionX(left + width * child->getAnchorPoint().x);
        left += width;
    }
}
