#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

/// How far something has moved between two moments. Functions don't change once others share them.
class BounceFunction {
public:
    virtual ~BounceFunction() = default;

    /// The way from `t` to `t + dt`.
    virtual float displacement(float t, float dt) const = 0;
    virtual float getDuration() const { return 1; }
    virtual std::string description() const = 0;

    /// Plots the way against the time into the log, for developers; over the whole duration unless it is told
    /// otherwise.
    struct Plot {
        float startTime = 0;
        float endTime = -1;
        int columns = 100;
        int rows = 20;
    };
    void drawGraph(const Plot& plot) const;
    void drawGraph() const { drawGraph({}); }

    /// The curve from 0 to 1 that the number stands for in the server's properties; an even one for unknown numbers.
    static std::shared_ptr<const BounceFunction> Factory(int action, float rate);
};

/// What also knows how fast it goes.
class VelocityFunction : public BounceFunction {
public:
    virtual float velocity(float t) const = 0;

    /// Its velocity changes evenly by `velocityChange` within a second.
    static std::shared_ptr<const VelocityFunction> Linear(float startVelocity, float velocityChange);
};

/// Another function that begins at a later, or earlier, point of its time.
class TimeOffsetFunction : public BounceFunction {
public:
    TimeOffsetFunction(std::shared_ptr<const BounceFunction> function, float timeOffset)
        : function(std::move(function)), timeOffset(timeOffset) {}

    float displacement(float t, float dt) const override;
    float getDuration() const override { return function->getDuration() - timeOffset; }
    std::string description() const override;

private:
    std::shared_ptr<const BounceFunction> function;
    float timeOffset;
};

/// A movement made of sections, one after the other. Sections carry the tags that were open when they were added, so
/// that one can tell where a movement stands. After its last section a graph goes on at the speed that it has reached.
class MotionGraph : public VelocityFunction {
public:
    /// How often each tag counts.
    using Tags = std::map<std::string, int>;

    struct Section {
        std::shared_ptr<const BounceFunction> function;
        float timeScale = 0;   // from seconds to the function's time
        float valueScale = 0;  // the way that a value of 1 stands for
        float fullDuration = 0;
        float trimDuration = -1;  // what is left of it, once it was cut
        Tags tags;

        float getDuration() const {
            return trimDuration > 0 && trimDuration < fullDuration ? trimDuration : fullDuration;
        }
        float evaluate(float t, float dt) const;
        float evaluate() const { return evaluate(0, getDuration()); }
        std::string description() const;
    };

    // ---- Building

    /// A way along a curve; a jump without a duration.
    void append_Displacement(int action, float rate, float distance, float duration);
    void append_Velocity(float startVelocity, float velocityChange, float duration);
    /// Goes on at the present speed.
    void append_Delay(float duration);
    /// A part of another graph: without what came before `timeOffset`, or after a pause when that is negative, and
    /// after a jump.
    void append_Subgraph(const MotionGraph& graph, float timeOffset, float jump, float valueScale);
    MotionGraph& operator+=(const MotionGraph& other);

    void startTag(const std::string& name);
    void closeTag(const std::string& name);
    void closeAllTags() { openTags.clear(); }

    // ---- Editing

    /// performCutoff() takes away what is appended from here on.
    void markCutoff() { cutoff = sections.size(); }
    void performCutoff();
    void eraseSectionsSince(std::size_t section);
    void remove(std::size_t section);
    /// Ends the graph within a section; a border between two isn't within one.
    void trimAt(float t);
    void clear() { *this = {}; }

    // ---- Reading

    const std::vector<Section>& getSections() const { return sections; }
    float displacement(float t, float dt) const override;
    float velocity(float t) const override;
    float getFinalVelocity() const;
    float getDuration() const override;
    float getTotalDisplacement() const;
    std::string description() const override;

    float durationForTag(const std::string& name) const;
    /// On a border those of both sections; none after the end.
    Tags tagsAt(float t) const;
    /// The tags on each border after `t`, and at `t + dt`: no section is too short for them.
    std::vector<Tags> tagsPassed(float t, float dt) const;
    /// By how much each count has changed.
    static Tags compareTagsMaps(const Tags& old, const Tags& now);
    static std::string stringizeTagsMap(const Tags& tags, bool omitSingleCounts);

private:
    void append(std::shared_ptr<const BounceFunction> function, float distance, float duration);

    std::vector<Section> sections;
    std::optional<std::size_t> cutoff;
    Tags openTags;
};
