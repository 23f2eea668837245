/*
 * Describes a motion as a row of sections, each with a function for its course, a scale for time,
 * one for distance, and tags. The append functions add sections at the end and give them the tags
 * that are open at that moment. Reading walks the row from the start, takes each section's length
 * off the time and adds up the ways; past the last section the motion goes on at its final
 * velocity. A graph can itself be the function of a section. Functions are shared as constants, so
 * copies of a graph can use the same ones.
 */
#include "Classes/Play/SlotMachine/MotionGraph.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Easing.h"

using engine::formatText;
using Function = std::shared_ptr<const BounceFunction>;

namespace {

// Stands in where a zero would divide or a jump needs some length.
constexpr float shortest = std::numeric_limits<float>::epsilon();

/// One of the curves that things bounce by.
struct Easing {
    const char* name;
    engine::easing::Curve curve;
    // What the curve's second argument means: the rate itself, its inverse, or the fixed
    // overshoot, for which the rate has no effect.
    enum { Rate, Period, Overshoot } parameter = Rate;
    float overshoot = 0;
};

// The place in this table is the action number that Factory takes, so new curves belong at the
// end. Number 0 also serves for waits, jumps and unknown numbers.
constexpr Easing easings[] = {
    {"Linear", engine::easing::linear},
    {"EaseIn", engine::easing::in},
    {"EaseOut", engine::easing::softOut},
    {"EaseInOut", engine::easing::inOut},
    {"BounceIn", engine::easing::bounceIn},
    {"BounceOut", engine::easing::bounceOut},
    {"BounceInOut", engine::easing::bounceInOut},
    {"ElasticIn", engine::easing::elasticIn, Easing::Period},
    {"ElasticOut", engine::easing::elasticOut, Easing::Period},
    {"ElasticInOut", engine::easing::elasticInOut, Easing::Period},
    {"BackIn", engine::easing::backIn, Easing::Overshoot, 1.70158f},
    {"BackOut", engine::easing::backOut, Easing::Overshoot, 1.70158f},
    {"BackInOut", engine::easing::backInOut, Easing::Overshoot, 2.5949094f},
};

class EasingFunction : public BounceFunction {
public:
    EasingFunction(const Easing& easing, float rate) : easing(easing) {
        rate = rate > 0 ? rate : shortest;
        // A rate of 2 gives EaseIn 2, ElasticIn a period of 0.5 and BackIn its 1.70158.
        parameter = easing.parameter == Easing::Rate     ? rate
                    : easing.parameter == Easing::Period ? 1 / rate
                                                         : easing.overshoot;
    }
    float displacement(float t, float dt) const override {
        // The difference of two places on the curve, so the steps of a motion add up to the same
        // way however long each one is.
        return easing.curve(t + dt, parameter) - easing.curve(t, parameter);
    }
    std::string description() const override { return easing.name; }

private:
    // A reference is enough because the table lives as long as the program.
    const Easing& easing;
    float parameter;
};

class LinearVelocity : public VelocityFunction {
public:
    LinearVelocity(float startVelocity, float velocityChange)
        : startVelocity(startVelocity), velocityChange(velocityChange) {}
    float velocity(float t) const override { return startVelocity + velocityChange * t; }
    float displacement(float t, float dt) const override {
        // The velocity in the middle of the span is its exact mean, as it changes evenly: from 2
        // with a change of 4, the span from 0 to 1 covers (2 + 2) * 1 = 4.
        return (startVelocity + velocityChange * (t + dt / 2)) * dt;
    }
    std::string description() const override { return "LinearVelocity"; }

private:
    float startVelocity;
    float velocityChange;
};

int countOf(const MotionGraph::Tags& tags, const std::string& name) {
    const auto tag = tags.find(name);
    return tag == tags.end() ? 0 : tag->second;
}

}  // namespace

// ---- Single functions

Function BounceFunction::Factory(int action, float rate) {
    const bool isKnown = action >= 0 && action < static_cast<int>(std::size(easings));
    return std::make_shared<EasingFunction>(easings[isKnown ? action : 0], rate);
}

std::shared_ptr<const VelocityFunction> VelocityFunction::Linear(float startVelocity, float velocityChange) {
    return std::make_shared<LinearVelocity>(startVelocity, velocityChange);
}

float TimeOffsetFunction::displacement(float t, float dt) const {
    const float start = t + timeOffset;
    // Time before the function's start passes without motion: with an offset of -1, t = 0.5 and dt
    // = 1, the start is -0.5 and just the first 0.5 of the function counts. A positive offset
    // skips the function's beginning instead.
    const float way = start < 0 ? start + dt : dt;
    return way < 0 ? 0 : function->displacement(std::max(start, 0.0f), way);
}

std::string TimeOffsetFunction::description() const {
    return formatText("TimeOffsetFunction[%5.3f, %s]", timeOffset, function->description());
}

void BounceFunction::drawGraph(const Plot& plot) const {
    const int columns = std::max(plot.columns, 1);
    // At least two rows, since the height of a step is divided by their number less one.
    const int rows = std::max(plot.rows, 2);
    const float end = plot.endTime < 0 ? getDuration() : plot.endTime;
    std::vector<float> values;
    for (int column = 0; column < columns; ++column)
        values.push_back(displacement(
            0, plot.startTime + (end - plot.startTime) * static_cast<float>(column) / static_cast<float>(columns)));
    const auto [lowest, highest] = std::minmax_element(values.begin(), values.end());
    // The lower limit lets a motion that stands still be drawn, as a line in the bottom row.
    const float step = std::max(*highest - *lowest, shortest) / static_cast<float>(rows - 1);
    engine::log("%s, %.3f to %.3f s", description().c_str(), plot.startTime, end);
    for (int row = rows - 1; row >= 0; --row) {
        std::string line;
        for (const float value : values)
            line += std::lround((value - *lowest) / step) == row ? '*' : ' ';
        engine::log("%10.2f |%s", *lowest + step * static_cast<float>(row), line.c_str());
    }
}

// ---- Sections

float MotionGraph::Section::evaluate(float t, float dt) const {
    // A section of no length is a jump: its whole way comes at once, whatever the time.
    if (fullDuration == 0)
        return valueScale * function->displacement(0, function->getDuration());
    // With a distance of 100 over 2 s, evenly, t = 0.5 and dt = 0.5 become 0.25 and 0.25 and give
    // 25.
    return valueScale * function->displacement(timeScale * t, timeScale * dt);
}

std::string MotionGraph::Section::description() const {
    std::string text =
        (function ? function->description() : "NULL") +
        formatText(", timeScale = %5.3f, valueScale = %5.3f, dur = %5.3f", timeScale, valueScale, fullDuration);
    return tags.empty() ? text : text + ", tags:[" + stringizeTagsMap(tags, true) + "]";
}

// ---- Building

void MotionGraph::append(Function function, float distance, float duration) {
    // The function runs from 0 to 1 while the section lasts, hence the inverse. The tags are
    // copied, so closing one later leaves this section as it is.
    sections.push_back({.function = std::move(function),
                        .timeScale = duration > 0 ? 1 / duration : 0,
                        .valueScale = distance,
                        .fullDuration = duration,
                        .tags = openTags});
}

void MotionGraph::append_Displacement(int action, float rate, float distance, float duration) {
    append(BounceFunction::Factory(action, rate), distance, std::max(duration, 0.0f));
}

void MotionGraph::append_Velocity(float startVelocity, float velocityChange, float duration) {
    if (duration <= 0)
        duration = shortest;
    // The duration is also the scale of the way, because the function's time is a fraction of it:
    // a steady 3 over 2 s gives 3 * 2 = 6. The change is that over the whole section, not per
    // second.
    append(VelocityFunction::Linear(startVelocity, velocityChange), duration, duration);
}

void MotionGraph::append_Delay(float duration) {
    if (duration < 0)
        return;
    // A delay doesn't brake: after a final velocity of 6, one of 0.5 s adds a way of 3. Without
    // such a velocity it stands still.
    if (const float speed = getFinalVelocity(); speed != 0)
        append_Velocity(speed, 0, duration);
    else
        append_Displacement(0, 1, 0, duration);
}

void MotionGraph::append_Subgraph(const MotionGraph& graph, float timeOffset, float jump, float valueScale) {
    // The order counts: first the wait, then the jump, then the graph.
    if (timeOffset < 0)
        append_Displacement(0, 1, 0, -timeOffset);
    if (jump != 0)
        append_Displacement(0, 1, jump, shortest);
    // Works on a copy, so later changes to the given graph don't show here, and a graph can take
    // itself in.
    Function function = std::make_shared<MotionGraph>(graph);
    if (timeOffset > 0)
        function = std::make_shared<TimeOffsetFunction>(std::move(function), timeOffset);
    const float duration = function->getDuration();
    append(std::move(function), valueScale, duration);
    // A graph counts in its own time and not from 0 to 1. With the scale from append, one of 4 s
    // would run at a quarter of its speed.
    sections.back().timeScale = 1;
}

MotionGraph& MotionGraph::operator+=(const MotionGraph& other) {
    const std::vector<Section> added = other.sections;  // the graph may be added to itself
    // The sections keep the tags they came with; those open here are not added.
    sections.insert(sections.end(), added.begin(), added.end());
    return *this;
}

void MotionGraph::startTag(const std::string& name) {
    // Tags are counted, so the same name can be opened within itself; it takes as many calls of
    // closeTag to end it.
    ++openTags[name];
}

void MotionGraph::closeTag(const std::string& name) {
    const auto tag = openTags.find(name);
    // Erased at zero, so that a name in the map always has a count above it. Closing a name that
    // isn't open does nothing.
    if (tag != openTags.end() && --tag->second <= 0)
        openTags.erase(tag);
}

// ---- Editing

void MotionGraph::performCutoff() {
    if (cutoff)
        eraseSectionsSince(*cutoff);
    // The mark serves once, even if there was nothing behind it to erase.
    cutoff.reset();
}

void MotionGraph::eraseSectionsSince(std::size_t section) {
    if (section >= sections.size())
        return;
    // With five sections, erasing from 3 moves a mark at 5 to 3, forgets one at 4, whose section
    // is gone, and leaves one at 2. This has to come before the resize, which changes the size
    // compared here.
    if (cutoff == sections.size())
        cutoff = section;  // it still marks what comes next
    else if (cutoff >= section)
        cutoff.reset();
    sections.resize(section);
}

void MotionGraph::remove(std::size_t section) {
    if (section >= sections.size())
        return;
    sections.erase(sections.begin() + static_cast<std::ptrdiff_t>(section));
    // Keeps the mark on the same section. If the marked section itself goes, the mark falls to the
    // one after it.
    if (cutoff && section < *cutoff)
        --*cutoff;
}

void MotionGraph::trimAt(float t) {
    for (std::size_t i = 0; i < sections.size() && t > 0; ++i) {
        const float duration = sections[i].getDuration();
        // By now t counts from the start of this section: with lengths of 2, 3 and 4 s, a cut at 4
        // s shortens the second to 2 s and drops the third.
        if (t < duration) {
            sections[i].trimDuration = t;
            return eraseSectionsSince(i + 1);
        }
        t -= duration;
    }
}

// ---- Reading

float MotionGraph::displacement(float t, float dt) const {
    // Nothing moves before the start, so just the part of the span after 0 counts.
    if (t < 0)
        return t + dt < 0 ? 0 : displacement(0, t + dt);
    if (dt < 0)
        return displacement(t + dt, -dt);

    float way = 0;
    for (const Section& section : sections) {
        const float duration = section.getDuration();
        // A jump counts if the span has reached it, with t down to 0. If some of t is left, the
        // span begins after it.
        if (duration == 0) {
            way += t == 0 ? section.evaluate() : 0;
            continue;
        }
        const float left = duration - t;
        if (left <= 0) {
            // The section ends before the span begins; what remains of t is the time into the
            // following ones.
            t = -left;
            continue;
        }
        // With sections of 2 and 3 s, t = 1 and dt = 2 take the last second of the first one here,
        // then go on with t = 0 and dt = 1 in the second.
        way += section.evaluate(t, std::min(dt, left));
        if (dt < left)
            return way;
        dt -= left;
        t = 0;
    }
    return way + getFinalVelocity() * dt;
}

float MotionGraph::velocity(float t) const {
    if (t < 0)
        return 0;
    if (t >= getDuration())
        return getFinalVelocity();
    // The step grows with t, since a fixed small one would be lost in the rounding of a float at
    // late times. At 0 there is nothing to scale, so it is fixed.
    const float moment = t == 0 ? 1e-4f : t * 1e-4f;
    return displacement(t, moment) / moment;
}

float MotionGraph::getFinalVelocity() const {
    // The last section alone decides. If its function is no VelocityFunction, the motion rests
    // once it is over.
    const auto* last =
        sections.empty() ? nullptr : dynamic_cast<const VelocityFunction*>(sections.back().function.get());
    return last ? last->velocity(last->getDuration()) : 0;
}

float MotionGraph::getDuration() const {
    float duration = 0;
    for (const Section& section : sections)
        duration += section.getDuration();
    return duration;
}

float MotionGraph::getTotalDisplacement() const {
    float way = 0;
    // Ends with the last section: what the final velocity would add afterwards is not in it.
    for (const Section& section : sections)
        way += section.evaluate();
    return way;
}

std::string MotionGraph::description() const {
    std::string text = "MotionGraph";
    for (const Section& section : sections)
        text += ", [" + section.description() + "]";
    return text;
}

// ---- Tags

float MotionGraph::durationForTag(const std::string& name) const {
    // Summed in double, so that many short sections don't pile up rounding errors. Sections
    // needn't be neighbours, and a count above 1 doesn't multiply their time.
    double duration = 0;
    for (const Section& section : sections)
        if (section.tags.contains(name))
            duration += section.getDuration();
    return static_cast<float>(duration);
}

MotionGraph::Tags MotionGraph::tagsAt(float t) const {
    Tags tags;
    float start = 0;
    for (const Section& section : sections) {
        const float end = start + section.getDuration();
        // Both ends belong to a section, so at a border the tags of both neighbours apply, each
        // with the higher of its counts.
        if (t >= start && t <= end)
            for (const auto& [name, count] : section.tags)
                tags[name] = std::max(tags[name], count);
        start = end;
    }
    return tags;
}

std::vector<MotionGraph::Tags> MotionGraph::tagsPassed(float t, float dt) const {
    std::vector<Tags> passed;
    float border = 0;
    for (const Section& section : sections) {
        // Added up in the same order as in tagsAt, so that the border compares equal to the
        // sections' ends there.
        border += section.getDuration();
        // A long step can't leap over a short section: with three of 1 s, t = 0.5 and dt = 2 give
        // the tags at 1, at 2 and at the end, 2.5.
        if (border > t && border < t + dt)
            passed.push_back(tagsAt(border));
    }
    passed.push_back(tagsAt(t + dt));
    return passed;
}

MotionGraph::Tags MotionGraph::compareTagsMaps(const Tags& old, const Tags& now) {
    // Above zero for tags that began, below for those that ended; unchanged ones are left out.
    // From a 1, b 2 to b 1, c 1 gives a -1, b -1, c 1.
    Tags changes;
    for (const auto& [name, count] : now)
        if (const int change = count - countOf(old, name))
            changes[name] = change;
    for (const auto& [name, count] : old)
        if (!now.contains(name))
            changes[name] = -count;
    return changes;
}

std::string MotionGraph::stringizeTagsMap(const Tags& tags, bool omitSingleCounts) {
    std::string text;
    for (const auto& [name, count] : tags) {
        text += (text.empty() ? "'" : ", '") + name + "'";
        // With single counts omitted, a tag that is open once reads 'a' and one that is open twice
        // 'a'(2).
        if (count != 1 || !omitSingleCounts)
            text += "(" + std::to_string(count) + ")";
    }
    return text;
}
