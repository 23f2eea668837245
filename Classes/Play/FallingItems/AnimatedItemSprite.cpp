/*
 * Turns a game's motion table and film descriptions into actions for one item. The appearing and
 * landing methods hand back an action for the caller to run, or null when the table has no such
 * motion, while the idle film is started here. Pictures are found by putting the item's name into
 * a format, and effects play on child sprites that are shown and hidden by opacity. The table is
 * held by reference, so it has to outlive the item.
 */
#include "Classes/Play/FallingItems/AnimatedItemSprite.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/ParticleSystem.h"

using engine::Action;
using engine::Sequence;
using engine::Sprite;

static ResourceProvider* pictures() {
    return locator()->getResourceProvider();
}

// ---- Motion

Action* AnimatedItemSprite::getAdditionalAppearingAction(float duration) {
    // With a duration of 2 seconds, the item jumps to 1.25 times its height and is back at its own
    // scale after 0.3.
    constexpr float stretch = 1.25f, part = 0.15f;
    if (!ownMotion.stretchesWhileAppearing)
        return nullptr;
    // Read when the action is made, so the item should have its final scale by then.
    const engine::PerAxis scale(getScaleX(), getScaleY());
    return Sequence::create(
        {engine::ScaleTo::create(0, {scale.x, stretch * scale.y}), engine::ScaleTo::create(part * duration, scale)});
}

Action* AnimatedItemSprite::getPostFallingAction(bool, float duration) {
    return ownMotion.landingHop == 0 ? nullptr : hop(ownMotion.landingHop, duration);
}

Action* AnimatedItemSprite::hop(float height, float duration) const {
    // No distance, only height: the item ends where it began. A hop of -0.1 on an item 80 high
    // dips by 8.
    auto* jump = engine::JumpBy::create(duration, {0, 0}, height * getSizeScaled().height, 1);
    return ownMotion.landingCurve ? engine::Ease::create(jump, ownMotion.landingCurve) : static_cast<Action*>(jump);
}

void AnimatedItemSprite::performIdleAnimation() {
    if (!isSpecialItem())
        performIdleAnimation(0, 1, false);
}

void AnimatedItemSprite::performIdleAnimation(float delay, float speed, bool half) {
    // A copy, so speed and half don't change the shared table. Of 7 frames, half keeps 3.
    Film film = ownMotion.idle;
    if (film.framesCount == 0)
        return;
    film.framesPerSecond *= speed;
    if (half)
        film.framesCount /= 2;
    runDelayedAction(play(film), delay);
}

void AnimatedItemSprite::moveAnchorTo(float height) {
    const engine::Point anchor = getAnchorPoint();
    // From 0.5 to 0 on an item 100 high, the position drops by 50, just as far as the anchor
    // moves, so the picture stays.
    setPositionY(getPositionY() + (height - anchor.y) * getSizeScaled().height);
    setAnchorPoint(anchor.x, height);
}

void AnimatedItemSprite::explode(const Explosion& explosion, engine::SpriteFrame* picture) const {
    constexpr float seconds = 0.1f;
    if (!getParent())
        return;
    const float size = getSizeScaled().width / 2;
    auto* particles = engine::ParticleSystem::create({.mostParticles = explosion.pieces,
                                                      .duration = seconds,
                                                      .emissionRate = static_cast<float>(explosion.pieces) / seconds,
                                                      .life = {1},
                                                      .angle = {90, 180},
                                                      .belonging = engine::ParticleSettings::Belonging::Grouped,
                                                      .startSize = {size, size / 4},
                                                      .endSpin = {0, 360},
                                                      .gravity = explosion.gravity,
                                                      .speed = {explosion.speed}});
    particles->setDisplayFrame(picture);
    particles->setAutoRemoveOnFinish(true);
    // The particles belong to the parent, so the item's middle goes through world space into the
    // parent's.
    particles->setPosition(getParent()->convertToNodeSpace(
        convertToWorldSpace({getContentSize().width / 2, getContentSize().height / 2})));
    getParent()->addChild(particles);
}

// ---- Frames

std::string AnimatedItemSprite::fill(TextView format) const {
    std::string filled(format);
    StringUtils::replaceAll(filled, "%s", getName()->getText());
    return filled;
}

Action* AnimatedItemSprite::play(Film film) const {
    // The filled text has to live until the round is created.
    const std::string format = fill(film.framePathFormat);
    film.framePathFormat = format;
    return pictures()->createFilmRound(film);
}

Sprite* AnimatedItemSprite::addOverlay(const char* frameFormat) {
    auto* overlay = frameFormat ? pictures()->createSprite(fill(frameFormat)) : Sprite::create();
    overlay->setContentSize(getContentSize());
    overlay->setAnchorPoint(0.5f, 0.5f);
    overlay->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    addChild(overlay);
    return overlay;
}

void AnimatedItemSprite::playOnce(Sprite* overlay, Action* frames, float delay) {
    overlay->runDelayedAction(Sequence::create({show(), frames, hide()}), delay);
}

Action* AnimatedItemSprite::hide() {
    return engine::FadeTo::create(0, 0);
}

Action* AnimatedItemSprite::show() {
    return engine::FadeTo::create(0, 255);
}
