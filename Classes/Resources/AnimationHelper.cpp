/*
 * Turns the description of a frame animation into a sprite that plays it. show() makes the
 * description from a film and its place; addFramesAnimation then takes or creates the sprite,
 * collects the frames, builds the action and runs it. What a delegate leaves null is made from the
 * description's name pattern and start index. An animation that doesn't repeat forever closes with
 * AnimationEnd, which may remove the sprite before it tells the receiver.
 */
#include "Classes/Resources/AnimationHelper.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/Animate.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Render/SpriteFrameCache.h"

using namespace engine;

namespace {

/// Removes the sprite if it is to go, then tells the receiver, if that is still there.
class AnimationEnd : public CallAction {
public:
    AnimationEnd(bool removes, WeakPointer<Object> receiver, ObjectSelector selector)
        : removes(removes), receiver(std::move(receiver)), selector(selector) {}

    void execute() override {
        // Both are held strongly for the call, because removing the sprite may release the last
        // reference to it or to the receiver before the selector runs.
        const StrongPointer<Node> sprite = getTargetNode();
        const StrongPointer<Object> kept = receiver;
        if (removes)
            sprite->removeFromParent();
        selector.call(kept, sprite);
    }
    Object* copyWithZone() const override { return autoreleased(new AnimationEnd(removes, receiver, selector)); }

private:
    bool removes;
    // Weak, so that a running animation doesn't keep its receiver alive.
    WeakPointer<Object> receiver;
    ObjectSelector selector;
};

std::string frameName(const String* pattern, int index) {
    return pattern ? formatText(pattern->getText(), index) : "";
}

Sprite* createSprite(FrameAnimationInfo* info, AnimationHelperDelegate* delegate) {
    Sprite* sprite = delegate ? delegate->createStartSprite(info) : nullptr;
    if (!sprite)
        sprite = Sprite::createWithFrameName(frameName(info->name, info->startIndex));
    sprite->setAnchorPoint(0.5f, 0.5f);
    sprite->setPosition(info->position);
    // Without a layer the sprite is answered without a parent, and the caller has to add it.
    if (info->layer)
        info->layer->addChild(sprite, info->zOrder);
    return sprite;
}

Animation* createAnimation(FrameAnimationInfo* info, AnimationHelperDelegate* delegate) {
    if (Animation* animation = delegate ? delegate->createAnimation(info) : nullptr)
        return animation;
    auto* frames = Array::create();
    SpriteFrame* frame = nullptr;  // sheets leave out those that are like the one before
    for (int i = 0; i < info->framesCount; ++i) {
        const std::string name = frameName(info->name, info->startIndex + i);
        // A missing frame repeats the one before, which keeps the timing: if the third of four is
        // missing, the second shows for two intervals. Only gaps before the first frame found are
        // logged.
        if (auto* next = SpriteFrameCache::shared().getFrame(name))
            frame = next;
        if (!frame)
            log("The animation's frame '%s' is missing", name.c_str());
        frames->addObject(frame);
    }
    return Animation::create(frames, info->updateInterval);
}

Action* createAction(FrameAnimationInfo* info, Animation* animation) {
    Action* forwards = Animate::create(animation);
    // A count of 0 plays the frames once. For an endless animation the count is ignored, as the
    // whole sequence repeats below.
    if (info->repeatCount != 0 && !info->reapeatForever)
        forwards = Repeat::create(forwards, static_cast<unsigned>(info->repeatCount));
    auto* steps = Array::create();
    if (info->delay != 0)
        steps->addObject(DelayTime::create(info->delay));
    steps->addObject(forwards);
    // The way back runs once, after all repeats: a count of 3 gives three runs forwards and one
    // backwards.
    if (info->reverse)
        steps->addObject(Animate::create(animation)->reverse());
    // The delay is part of what repeats, so it comes before each round. There is no AnimationEnd
    // here: the sprite isn't removed and the receiver isn't told.
    if (info->reapeatForever)
        return Repeat::create(Sequence::create(steps));
    steps->addObject(autoreleased(new AnimationEnd(info->removeOnCompletion, info->target, info->completeAction)));
    return Sequence::create(steps);
}

void applyLook(const FrameAnimationInfo* info, Sprite* sprite) {
    sprite->setRotation(info->rotate);
    // Mirroring is a negative horizontal scale, so code that sets the sprite's scale later must
    // keep the sign.
    sprite->setScale(info->flipHorizontally ? -info->scale : info->scale, info->scale);
}

}  // namespace

Sprite* AnimationHelper::addFramesAnimation(FrameAnimationInfo* info, AnimationHelperDelegate* delegate) {
    if (!info)
        return nullptr;
    // A start sprite keeps its parent, anchor and position; those are set just for a new one.
    Sprite* sprite = info->startSprite ? info->startSprite.getObject() : createSprite(info, delegate);
    applyLook(info, sprite);
    Action* action = createAction(info, createAnimation(info, delegate));
    if (info->delay != 0 && info->delayBeforeFirstFrame) {
        // Runs beside the main action, whose own delay is as long, so the sprite appears as its
        // frames begin. In later rounds of an endless animation it stays visible during the delay.
        sprite->setVisible(false);
        sprite->runDelayedAction(SetVisible::create(true), info->delay);
    }
    applyLook(info, sprite);  // the delegate may have changed it
    sprite->runAction(action);
    return sprite;
}

Sprite* AnimationHelper::show(const Film& film, const FilmPlace& place) {
    return addFramesAnimation(describe(film, place));
}

FrameAnimationInfo* AnimationHelper::describe(const Film& film, const FilmPlace& place) {
    auto* info = FrameAnimationInfo::create();
    info->name = film.framePathFormat.getString();
    info->startIndex = film.firstFrame;
    info->framesCount = film.framesCount;
    // Frames per second become seconds per frame: 25 gives 0.04. The film's figure must not be 0.
    info->updateInterval = 1 / film.framesPerSecond;
    info->reapeatForever = film.repeats;
    info->repeatCount = static_cast<int>(film.times);
    info->layer = place.layer;
    info->position = place.position;
    info->zOrder = place.zOrder;
    info->scale = place.scale;
    info->rotate = place.rotation;
    info->flipHorizontally = place.flipsX;
    info->delay = place.delay;
    info->delayBeforeFirstFrame = !place.isSeenBefore;
    info->reverse = place.runsBack;
    info->removeOnCompletion = !place.stays;
    // The film's width overrides the place's scale: a width of 200 with a first frame 100 wide
    // gives 2. The sprite is made only to be measured, and if it has no width the place's scale
    // stays.
    if (film.width > 0)
        if (const float own = getAnimationSprite(info->name, film.firstFrame)->getContentSize().width; own > 0)
            info->scale = film.width / own;
    return info;
}

Sprite* AnimationHelper::getAnimationSprite(const String* pattern, int index) {
    return locator()->getResourceProvider()->createSprite(frameName(pattern, index).c_str());
}
