#pragma once

#include <algorithm>
#include <vector>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Retained.h"

namespace engine {

class Array;
class Sprite;
class SpriteFrame;

/// A picture of an animation and how long it stays, in units of the animation.
class AnimationFrame final : public Object {
public:
    static AnimationFrame* create(SpriteFrame* frame, float delayUnits = 1);
    ~AnimationFrame() override;

    SpriteFrame* getSpriteFrame() const;
    float getDelayUnits() const { return delayUnits; }

private:
    Retained<SpriteFrame> frame;
    float delayUnits = 1;
};

/// Pictures that follow each other.
class Animation final : public Object {
public:
    /// From SpriteFrames, which stay one unit each, and AnimationFrames.
    static Animation* create(const Array* frames, float delayPerUnit, unsigned loops = 1);

    const std::vector<Retained<AnimationFrame>>& getFrames() const { return frames; }
    void addFrame(SpriteFrame* frame, float delayUnits = 1);
    void reverseFrames() { std::reverse(frames.begin(), frames.end()); }

    unsigned getLoops() const { return loops; }
    /// Whether the sprite shows at the end what it showed before.
    bool getRestoreOriginalFrame() const { return restoresOriginalFrame; }
    void setRestoreOriginalFrame(bool restore) { restoresOriginalFrame = restore; }

    float getTotalDelayUnits() const { return totalDelayUnits; }
    /// Seconds of all loops.
    float getDuration() const { return totalDelayUnits * delayPerUnit * static_cast<float>(loops); }

    Object* copyWithZone() const override { return autoreleased(new Animation(*this)); }

private:
    void addFrame(AnimationFrame* frame);

    std::vector<Retained<AnimationFrame>> frames;
    float delayPerUnit = 0;
    float totalDelayUnits = 0;
    unsigned loops = 1;
    bool restoresOriginalFrame = false;
};

/// Shows an animation on a sprite.
class Animate : public IntervalAction {
public:
    /// Null without an animation.
    static Animate* create(Animation* animation);

    Animation* getAnimation() const { return animation; }

    void startWithTarget(Object* newTarget) override;
    void stop() override;
    void update(float progress) override;
    Object* copyWithZone() const override;
    /// The frames in the opposite order.
    Action* reverse() const override;

private:
    Retained<Animation> animation;
    Retained<SpriteFrame> originalFrame;
    Sprite* sprite = nullptr;  // the target
};

}  // namespace engine
