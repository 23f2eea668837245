/*
 * Draws one item of the field and its ways to leave it: falling out, bursting in a win, or being
 * burnt by a wild card. initWithName lays overlays for the highlight, the cracked picture and the
 * explosion over the sprite, and the other methods play films on them with delays. Special items
 * lack the last two overlays, so destroy and animateWild stop early for them.
 */
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiItemSprite.h"

#include "Classes/Utils/Nodes/NodeActions.h"
#include "Engine/Actions/Animate.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::ScaleTo;
using engine::Sequence;

static constexpr AnimatedItemSprite::Motion motion{.landingHop = 0.05f};
// 28 frames of 0.03 seconds, 0.84 in all.
static constexpr Film explosion{"Explode/Explode_%04d.png", 28, 1 / 0.03f};

VoriraVuzadiItemSprite::VoriraVuzadiItemSprite() : AnimatedItemSprite(motion) {}

bool VoriraVuzadiItemSprite::initWithName(engine::String* name, const engine::Size& cellSize) {
    if (!AnimatedItemSprite::initWithName(name, cellSize))
        return false;
    // This runs on the sprite itself, so animateWild has to stop it before playing another film
    // there.
    if (isWildCard()) {
        constexpr float secondsPerFrame = 0.1f;
        const auto& frames = engine::SpriteFrameCache::shared();
        runAction(engine::Repeat::create(engine::Animate::create(
            engine::Animation::create(engine::Array::create({frames.getFrame("VoriraVuzadiWildCard.png"),
                                                             frames.getFrame("VoriraVuzadiWildCard_2.png")}),
                                      secondsPerFrame))));
    }
    highlightHolder = addOverlay();
    // Both overlays are made together, so a test of pieceSprite covers explosionHolder too.
    if (!isSpecialItem()) {
        pieceSprite = addOverlay("%s_b.png");
        pieceSprite->setOpacity(0);
        explosionHolder = addOverlay();
    }
    return true;
}

void VoriraVuzadiItemSprite::disappear(float delay, float duration) {
    runDelayedAction(engine::MoveBy::create(duration, {0, -5 * getSizeScaled().height}), delay);
}

void VoriraVuzadiItemSprite::highlightBeforeDestruction(float delay, float duration) {
    constexpr int frames = 7;
    // The rate is derived so that the 7 frames fill the duration, which must be above zero: 0.18
    // seconds give about 39 frames per second.
    playOnce(highlightHolder, play({"gt_highlight_%04d.png", frames, frames / duration}), delay);
}

void VoriraVuzadiItemSprite::destroy(float delay, float duration, float) {
    // With a duration of 1 the item shakes until 0.2, shows its cracks until 0.35, and the
    // explosion runs from 0.4 to 1. Its rate is raised or lowered to fill those last 0.6.
    const float shake = 0.2f * duration, pause = 0.75f * shake;
    runDelayedAction(Sequence::create({Shake::create(shake, 1, 4), DelayTime::create(pause), hide(),
                                       CallClosure::create([this] { addExplodeAnimation(); })}),
                     delay);
    if (!pieceSprite)
        return;
    pieceSprite->runDelayedAction(Sequence::create({show(), DelayTime::create(pause), hide()}), delay + shake);
    Film quickExplosion = explosion;
    quickExplosion.framesPerSecond = static_cast<float>(explosion.framesCount) / (0.6f * duration);
    explosionHolder->runDelayedAction(play(quickExplosion), delay + 2 * shake);
}

void VoriraVuzadiItemSprite::addExplodeAnimation() {
    if (pieceSprite)
        explode({.pieces = 4, .speed = 500, .gravity = {-10, -2000}}, pieceSprite->getDisplayFrame());
}

void VoriraVuzadiItemSprite::animateWild() {
    constexpr float untilFlame = 0.31f, crack = 0.1f;
    if (isWildCard()) {
        // Ends the endless change of pictures from initWithName.
        stopAllActions();
        runAction(play({"VoriraVuzadiWildCard/VoriraVuzadiWildCard_%04d.png", 30, 40}));
        runAction(Sequence::create({engine::ScaleBy::create(0.37f, 1.25f), ScaleTo::create(0.13f, 0)}));
        return;
    }
    runDelayedAction(hide(), untilFlame);
    if (!pieceSprite)
        return;
    pieceSprite->runDelayedAction(Sequence::create({show(), DelayTime::create(crack), hide()}), untilFlame);
    // 0.31 + 0.1 + 0.84 = 1.25 seconds, the time after which animateWildItem in the scene removes
    // the item.
    explosionHolder->runDelayedAction(play(explosion), untilFlame + crack);
}
