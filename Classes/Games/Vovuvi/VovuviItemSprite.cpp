/*
 * Gives a field item its motions: frame films for landing, waiting and blowing up, and plain moves
 * and fades for leaving. The films are built from the item's name and a path format, and there is
 * none if either is missing. Both destroy methods take the sprite off its parent at the end, while
 * disappear only moves it.
 */
#include "Classes/Games/Vovuvi/VovuviItemSprite.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Action;
using engine::RemoveSelf;
using engine::Sequence;

// 0.03 seconds a frame come to about 33 frames per second.
static constexpr float secondsPerFrame = 0.03f;

static ResourceProvider* pictures() {
    return locator()->getResourceProvider();
}

Action* VovuviItemSprite::getPostFallingAction(bool, float) {
    if (!getDropIconsAnimationFormat() || !getName())
        return nullptr;
    const std::string& name = getName()->getText();
    // The last argument puts the number's placeholder back as text, so "%s/%s_%s.png" with "owl"
    // becomes "owl/owl_%05d.png". Frames start at 0 and one is added to the count: a setting of 10
    // plays 0 to 10.
    return pictures()->createFilmRound(
        {.framePathFormat = engine::formatText(getDropIconsAnimationFormat()->getText(), name, name, "%05d"),
         .framesCount = getDropAnimationFramesCount() + 1,
         .framesPerSecond = 1 / secondsPerFrame,
         .firstFrame = 0});
}

Action* VovuviItemSprite::animate(const engine::String* format, int count) const {
    if (!format || !getName())
        return nullptr;
    const std::string& name = getName()->getText();
    const std::string numbered = engine::formatText(format->getText(), name, name);
    return pictures()->createFilmRound(
        {.framePathFormat = numbered, .framesCount = count, .framesPerSecond = 1 / secondsPerFrame, .firstFrame = 0});
}

void VovuviItemSprite::performIdleAnimation() {
    if (auto* waiting = animate(getWaitIconsAnimationFormat(), getWaitIdleAnimationFramesCount()))
        runAction(waiting);
}

void VovuviItemSprite::disappear(float delay, float duration) {
    const float field = getParent() ? getParent()->getContentSize().height : 0;
    // The way down is the field's height plus the item's own: 600 and 100 make 700, enough to
    // carry even an item at the top edge out of sight.
    auto* fall = engine::MoveBy::create(duration, {0, -field - getSizeScaled().height});
    runDelayedAction(engine::Ease::create(fall, engine::easing::in, 2), delay);
}

void VovuviItemSprite::destroy(float delay) {
    const int frames = isWildCard() ? getWildBlowAnimationFramesCount() : getBlowAnimationFramesCount();
    // Removal comes last in the sequence, or the film would be cut off.
    runDelayedAction(Sequence::create({animate(getBlowIconsAnimationFormat(), frames), RemoveSelf::create()}), delay);
}

void VovuviItemSprite::destroyWithFading(float delay, float duration) {
    runDelayedAction(Sequence::create({engine::FadeTo::create(duration, 0), RemoveSelf::create()}), delay);
}
