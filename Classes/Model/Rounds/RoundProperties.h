#pragma once

#include <vector>

#include "Classes/Model/GameEntity.h"

// How the reels move, as the server controls it. Throughout, -1 means that a value is not set: it takes part in
// no sum and no product, and a fallback fills it in.

/// The shape of a rise, a bounce or a fast stop's bounce.
struct BounceProperties {
    int action = 0;
    double height = 0;  // in heights of the reel until scaled
    double rate = 0;
    double duration = 0;

    BounceProperties& operator+=(const BounceProperties& other);
    BounceProperties& operator*=(int factor);
    BounceProperties& operator|=(const BounceProperties& fallback);
};

struct FastStopProperties {
    BounceProperties bounce;
    double delayAfterResponse = 0;
    double decelerationDuration = 0;
    // Carried along, never combined.
    double iconBlurFadeOutDelay = 0;
    double iconBlurFadeOutDuration = 0;

    FastStopProperties& operator+=(const FastStopProperties& other);
    FastStopProperties& operator*=(int factor);
    FastStopProperties& operator|=(const FastStopProperties& fallback);
};

/// The other reels that an anticipation has to do with, by index.
struct AnticipationDependencies {
    double delayPerDependency = 0;
    double durationPerDependency = 0;
    std::vector<int> delayedByReels;
    std::vector<int> triggeredByReels;

    /// The lists become sorted unions.
    AnticipationDependencies& operator+=(const AnticipationDependencies& other);
    /// The lists stay.
    AnticipationDependencies& operator*=(int factor);
    AnticipationDependencies& operator|=(const AnticipationDependencies& fallback);
};

struct AnticipationProperties {
    double speed = 0;
    double delayAfterResponse = 0;
    double transitionDuration = 0;
    double duration = 0;
    AnticipationDependencies dependencies;

    AnticipationProperties& operator+=(const AnticipationProperties& other);
    AnticipationProperties& operator*=(int factor);
    AnticipationProperties& operator|=(const AnticipationProperties& fallback);
};

struct MaxSpeedProperties {
    double minimumDuration = 0;
    double speed = 0;
    double delayAfterResponse = 0;

    MaxSpeedProperties& operator+=(const MaxSpeedProperties& other);
    MaxSpeedProperties& operator*=(int factor);
    MaxSpeedProperties& operator|=(const MaxSpeedProperties& fallback);
};

/// The movement of one reel in one spin mode, such as "Normal", "Scatter" or "Respin".
class RoundModeProperties : public GameEntity {
public:
    SIMPLE_CREATE(RoundModeProperties)
    SHALLOW_COPY(RoundModeProperties)

    void add(const RoundModeProperties* other);
    RoundModeProperties* plus(const RoundModeProperties* other) const;
    void multiplyBy(int factor);
    /// A new, empty mode for 0.
    RoundModeProperties* multipliedBy(int factor) const;
    void updateWithFallback(const RoundModeProperties* fallback);
    RoundModeProperties* updatedWithFallback(const RoundModeProperties* fallback) const;
    /// From heights of the reel to points; fill from the fallbacks first.
    void scaleToReelHeight(double height);
    RoundModeProperties* scaledToReelHeight(double height) const;

    // For changes in place.
    BounceProperties& getRise() { return rise; }
    MaxSpeedProperties& getMax() { return max; }
    BounceProperties& getBounce() { return bounce; }
    void setRise(const BounceProperties& value) { change(rise, value); }
    void setMax(const MaxSpeedProperties& value) { change(max, value); }
    void setBounce(const BounceProperties& value) { change(bounce, value); }

    ENTITY_VALUE(float, Angle, 0)
    ENTITY_VALUE(float, StartDelay, 0)
    ENTITY_VALUE(float, AccelerationDuration, 0)
    ENTITY_VALUE(float, DecelerationDuration, 0)
    ENTITY_VALUE(bool, CanHaveAnticipation, true)
    ENTITY_VALUE(float, IconBlurFadeInDelay, 0)
    ENTITY_VALUE(float, IconBlurFadeOutDelay, 0)
    ENTITY_VALUE(float, IconBlurFadeInDuration, 0)
    ENTITY_VALUE(float, IconBlurFadeOutDuration, 0)

private:
    template <class T>
    void change(T& property, const T& value) {
        property = value;
        setDirty(true);
    }

    BounceProperties rise;
    MaxSpeedProperties max;
    BounceProperties bounce;
};

/// Everything about one reel.
class ReelRoundProperties : public GameEntity {
public:
    SIMPLE_CREATE(ReelRoundProperties)
    engine::Object* copyWithZone() const override;

    void add(const ReelRoundProperties* other);
    ReelRoundProperties* plus(const ReelRoundProperties* other) const;
    void multiplyBy(int factor);
    ReelRoundProperties* multipliedBy(int factor) const;
    void updateWithFallback(const ReelRoundProperties* fallback);
    ReelRoundProperties* updatedWithFallback(const ReelRoundProperties* fallback) const;

    /// A copy of the first mode among the names, the most specific one first, filled in from the later ones;
    /// null when the reel has none of them.
    RoundModeProperties* extractModeProperties(const engine::Array* modeNames) const;

    FastStopProperties& getFastStop() { return fastStop; }
    AnticipationProperties& getAnticipation() { return anticipation; }
    void setFastStop(const FastStopProperties& value);
    void setAnticipation(const AnticipationProperties& value);

    PLAIN_OBJECT(engine::Dictionary, Modes)  // by name

private:
    FastStopProperties fastStop;
    AnticipationProperties anticipation;
};

/// When an anticipation may start.
class AnticipationPayrule : public GameEntity {
public:
    SIMPLE_CREATE(AnticipationPayrule)
    SHALLOW_COPY(AnticipationPayrule)

    std::vector<int>& getAvailableOnReels() { return availableOnReels; }
    void setAvailableOnReels(std::vector<int> reels) { availableOnReels = std::move(reels); }

    ENTITY_FLAG(SequentialOnly, false)
    ENTITY_FLAG(LimitedToPaylines, false)
    ENTITY_FLAG(AnticipationThresholdDependsOnTriggeredByReels, false)
    ENTITY_VALUE(int, AnticipationThreshold, 0)  // matching symbols that start it
    ENTITY_OBJECT(engine::Array, PayRules)

private:
    std::vector<int> availableOnReels;
};

/// The whole machine.
class RoundProperties : public GameEntity {
public:
    SIMPLE_CREATE(RoundProperties)
    engine::Object* copyWithZone() const override;

    /// The server's properties, completed from the fallback settings of the application configuration. Dirty
    /// when they come from there alone.
    static RoundProperties* applyFallbackSettings(const RoundProperties* properties, int reelsCount);

    PLAIN_OBJECT(engine::Array, Reels)
    PLAIN_OBJECT(engine::Dictionary, AnticipationPayrules)  // by the name of their group
};
