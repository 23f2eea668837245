/*
 * Turns a progress into the picture that a sprite shows. An Animation adds up the units of its
 * frames, and from these, the seconds per unit and the loops comes the duration that Animate runs
 * for. Each update() looks up the frame from the progress alone, so jumps and eases need no memory
 * of the last frame. The Animation is shared between an Animate and its copies.
 */
#include "Engine/Actions/Animate.h"

#include <cmath>

#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Nodes/Sprite.h"

namespace engine {

AnimationFrame* AnimationFrame::create(SpriteFrame* frame, float delayUnits) {
    auto* made = new AnimationFrame;
    made->frame = frame;
    made->delayUnits = delayUnits;
    return autoreleased(made);
}

AnimationFrame::~AnimationFrame() = default;

SpriteFrame* AnimationFrame::getSpriteFrame() const {
    return frame;
}

Animation* Animation::create(const Array* frames, float delayPerUnit, unsigned loops) {
    auto* animation = new Animation;
    animation->delayPerUnit = delayPerUnit;
    animation->loops = loops;
    // An item that is neither kind of frame is skipped, and a null array gives an animation
    // without frames and with a duration of 0.
    for (std::size_t i = 0; frames && i < frames->count(); ++i)
        if (auto* frame = frames->at<SpriteFrame>(i))
            animation->addFrame(frame);
        else if (auto* timed = frames->at<AnimationFrame>(i))
            animation->addFrame(timed);
    return autoreleased(animation);
}

void Animation::addFrame(SpriteFrame* frame, float delayUnits) {
    addFrame(AnimationFrame::create(frame, delayUnits));
}

void Animation::addFrame(AnimationFrame* frame) {
    frames.emplace_back(frame);
    // Added up here, where each frame comes in; reversing the order leaves the sum as it is.
    totalDelayUnits += frame->getDelayUnits();
}

Animate* Animate::create(Animation* animation) {
    if (!animation) {
        REPORT_ASSERTION("Argument must be non-nil");
        return nullptr;
    }
    auto* animate = new Animate;
    animate->animation = animation;
    return created(animate, animate->initWithDuration(animation->getDuration()));
}

void Animate::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    sprite = cast<Sprite>(newTarget);
    // Read at each start, so a later run restores what the sprite showed just before that run.
    originalFrame = sprite && animation->getRestoreOriginalFrame() ? sprite->getDisplayFrame() : nullptr;
}

void Animate::stop() {
    // The frame goes back while the sprite is still known. Both are cleared afterwards, so a
    // second stop() changes nothing.
    if (sprite && originalFrame)
        sprite->setDisplayFrame(originalFrame);
    originalFrame = nullptr;
    sprite = nullptr;
    IntervalAction::stop();
}

void Animate::update(float progress) {
    const auto& frames = animation->getFrames();
    if (!sprite || frames.empty())
        return;
    const float loops = progress * static_cast<float>(animation->getLoops());
    // Three frames of 1 unit in 2 loops at progress 0.75: loops is 1.5, its fraction 0.5, place
    // 1.5, which is the second frame. At the end the fraction would be 0 and show the first frame
    // again, hence the fixed 1.
    const float place = (progress < 1 ? loops - std::floor(loops) : 1) * animation->getTotalDelayUnits();
    float end = 0;
    std::size_t index = 0;
    // The last frame is not tested: it takes whatever place is left, so the index stays in range.
    for (; index + 1 < frames.size(); ++index) {
        end += frames[index]->getDelayUnits();
        if (place < end - 1e-4f)  // a frame that is due shows now, not for a rounding error one frame later
            break;
    }
    sprite->setDisplayFrame(frames[index]->getSpriteFrame());
}

Object* Animate::copyWithZone() const {
    return create(animation);
}

Action* Animate::reverse() const {
    // Reversed on a copy, since the animation may be in use elsewhere. The copy has its own list
    // but shares the frames in it.
    auto* backwards = static_cast<Animation*>(animation->copyWithZone());
    backwards->reverseFrames();
    return create(backwards);
}

}  // namespace engine
