/*
 * Draws one egg and plays how it lights up, turns wild, flies off or fades. Its endings answer
 * their length in seconds, so that the caller can time what follows. A flight is first worked out
 * as numbers, and these then drive the movement, the trail and the moment of removal alike. For a
 * flight, and for an ending with moving pictures, a child takes over the item's look while the
 * item itself turns invisible and later leaves its parent.
 */
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoItemSprite.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeOut;
using engine::FadeTo;
using engine::Point;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Item = RediveZevoradudoItemSprite;

static Point middleOf(const engine::Node* node) {
    return {node->getContentSize().width / 2, node->getContentSize().height / 2};
}

// ---- What it is

bool Item::isCashbackItem() const {
    return getName() && getName()->getText().find(getCashBackCriteriaString()->getText()) != std::string::npos;
}

bool Item::isAnimatedItem() const {
    return getName() && getAnimatedItems() && getAnimatedItems()->containsObject(getName());
}

engine::Label* Item::getUnknownNameLabel() {
    // The pointer is weak: once the label is gone it reads null, and the next call makes a new
    // one.
    if (unknownNameLabel)
        return unknownNameLabel;
    const float size = locator()->getDeviceTypeRulePolicy()->isTablet() ? 18 : 16;
    // Dividing by the scale cancels the item's own: at scale 0.5 a size of 16 becomes 32 and is
    // seen as 16 again.
    auto* label = engine::Label::create("dummy", "Impact.ttf", size / getScaleX());
    label->setFillColor({32, 255, 64});
    label->enableStroke(engine::colors::black, 2);
    label->setOuterStrokeEnabled(true);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(middleOf(this));
    label->setRotation(-25);
    addChild(label);
    unknownNameLabel = label;
    return label;
}

void Item::setUnknownName(const String* name) {
    if (name)
        getUnknownNameLabel()->setString(name->getText());
}

// ---- A winning egg flashes

void Item::highlightBeforeDestruction(float, float duration) {
    constexpr float rate = 2;
    const float half = duration / 2;
    // An additive copy over the item brightens for half of the duration, dims for the other half
    // and then removes itself.
    auto* light = Sprite::createWithFrame(getDisplayFrame());
    light->setAnchorPoint(0, 0);
    light->setBlendFunction({engine::BlendFunction::SourceAlpha, engine::BlendFunction::One});
    light->setOpacity(0);
    light->setColor({128, 128, 128});
    light->runAction(Sequence::create(
        {engine::Spawn::create({engine::Ease::create(FadeTo::create(half, 255), engine::easing::softOut, rate),
                                engine::TintTo::create(half, engine::colors::white)}),
         engine::Ease::create(FadeOut::create(half), engine::easing::out, rate), engine::RemoveSelf::create()}));
    addChild(light);
}

// ---- The flight

Item::Flight Item::calculateFlightParams(Point target) const {
    // The velocities and accelerations are 0 when not configured; this floor keeps the divisions
    // below from dividing by zero.
    constexpr float slowest = 30;
    const bool isButterfly = isCashbackItem();
    const float speed = std::max(slowest, isButterfly ? getButterflyMaxVelocity() : getFlyingEggMaxVelocity());
    const float acceleration = std::max(slowest, isButterfly ? getButterflyAcceleration() : getFlyingEggAcceleration());
    const float launchDelay = isButterfly ? getButterflyLaunchDelay() : 0;
    const Point way = target - getPosition();
    // Reaching full speed from rest takes v * v / 2a points: at 300 with 600 that is 75. A way of
    // 48 is shorter, so it takes sqrt(96 / 600) = 0.4 s and has no cruise. A way of 375 takes 0.5
    // s for its first fifth and 300 / 300 = 1 s for the rest. A way of 0 ends in the first case,
    // before the division by the distance.
    const float distance = way.length(), untilFullSpeed = speed * speed / (2 * acceleration);
    if (distance <= untilFullSpeed)
        return {launchDelay, std::sqrt(2 * distance / acceleration), 0, way};
    return {launchDelay, speed / acceleration, (distance - untilFullSpeed) / speed, way * (untilFullSpeed / distance)};
}

float Item::calculateFlightDuration(Point target) const {
    return calculateFlightParams(target).getDuration();
}

void Item::logEggArrived() {
    engine::log("Egg Arrived");
}

float Item::flyToAndDestroy(Point target, const String* trailKey) {
    constexpr float rate = 2;
    const Flight flight = calculateFlightParams(target);
    const float total = flight.getDuration();
    // Easing in at rate 2 is even acceleration, so it ends at the cruising speed and MoveTo goes
    // on without a jolt. MoveTo names the target itself, so rounding in the first part can't shift
    // the end.
    runAction(Sequence::create(
        {DelayTime::create(flight.launchDelay),
         engine::Ease::create(engine::MoveBy::create(flight.accelerationTime, flight.accelerationWay),
                              engine::easing::in, rate),
         engine::MoveTo::create(flight.cruiseTime, target), engine::CallFunction::create(this, &Item::logEggArrived)}));
    // The trail must be a child before placeAnimatedSelf turns off cascading opacity in the tree
    // and hides the item.
    addTrail(trailKey, target, flight);
    placeAnimatedSelf(total);
    engine::log("Egg Launch time. ETA: %5.3f ( %5.3f + %5.3f + %5.3f )", total, flight.launchDelay,
                flight.accelerationTime, flight.cruiseTime);
    return total;
}

void Item::addTrail(const String* key, Point target, const Flight& flight) {
    auto* frame = key ? engine::SpriteFrameCache::shared().getFrame(
                            engine::formatText(getTrailSpriteNamesFormat()->getText(), key->getText()))
                      : nullptr;
    if (!frame)
        return;
    // Measured from the present position, so this has to run before the item has moved.
    const Point way = target - getPosition();
    auto* trail = Sprite::createWithFrame(frame);
    trail->setAnchorPoint(getTrailSpriteAnchorPoint());
    trail->setPosition(middleOf(this));
    // atan2 counts anticlockwise and the node clockwise, hence the minus: a way of (100, 100)
    // gives a rotation of -45.
    trail->setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
    trail->setScaleY(0);
    trail->runDelayedAction(engine::ScaleTo::create(flight.accelerationTime, 1), flight.launchDelay);
    addChild(trail, -1);
}

// ---- Eggs whose pictures move while they go

Sprite* Item::placeAnimatedSelf(float duration) {
    Sprite* shown = nullptr;
    if (isAnimatedItem() && getIconsAnimationFormat()) {
        const auto options = engine::formatText(getIconsAnimationFormat()->getText(), getName()->getText());
        shown = locator()->getResourceProvider()->createSpriteWithOptions(options, {1, 1}, {1, 1}, 1, -1);
        shown->setScale(shown->getScaleX() * getContentSize().width, shown->getScaleY() * getContentSize().height);
    } else {
        shown = Sprite::createWithFrame(getDisplayFrame());
        shown->setAnchorPoint(0, 0);
    }
    addChild(shown);
    runDelayedAction(engine::RemoveSelf::create(), duration);
    // Cascading goes off first; otherwise the item's opacity of 0 could pass on to the new child
    // and the trail.
    NodeUtils::enableCascadeOpacityInTree(this, false);
    setOpacity(0);
    return shown;
}

float Item::performSpecialDestroy() {
    const float fading = getSpecialsFadeOutDuration(), delay = getSpecialsFadeOutDelay();
    // A plain item fades by itself, without the delay, and isn't removed here; that is left to the
    // caller.
    if (!isAnimatedItem()) {
        runAction(FadeOut::create(fading));
        return fading;
    }
    // The item is invisible by now, so the child has to fade. With a delay of 0.2 and a fading of
    // 0.5 the item leaves after 0.7.
    placeAnimatedSelf(delay + fading)->runDelayedAction(FadeOut::create(fading), delay);
    return delay + fading;
}

// ---- Golden eggs

float Item::turnToWildDelayed(const String* wildName, float delay) {
    constexpr int frames = 3;
    constexpr float secondsPerFrame = 0.1f;
    const auto play = [&](const std::string& format, float start) {
        runDelayedAction(locator()->getResourceProvider()->createFilmRound({.framePathFormat = format,
                                                                            .framesCount = frames,
                                                                            .framesPerSecond = 1 / secondsPerFrame,
                                                                            .firstFrame = 0}),
                         start);
    };
    const std::string wild =
        engine::formatText(getIconsLocationFormat()->getText(), wildName ? wildName->getText() : "") + ".png";
    // Set at once and not after the delay, so that nobody picks this item again while an egg is on
    // its way.
    turnedToWild = true;
    auto* frame = engine::SpriteFrameCache::shared().getFrame(getGoldenWildSpriteFrameName()->getText());
    if (!frame) {
        play(wild, delay);
        return 0;
    }
    const float fading = getGoldenWildFadeInDuration();
    auto* golden = Sprite::createWithFrame(frame);
    golden->setSizeScaled(getContentSize());
    golden->setPosition(middleOf(this));
    golden->setOpacity(0);
    // With a delay of 1.5 and a fading of 0.4 the golden picture comes up from 1.5 to 1.9. The
    // core film starts at 1.5 too, and the wild one at 1.9, when the cover goes. The 0.4 that is
    // answered leaves out the delay.
    golden->runDelayedAction(Sequence::create({FadeTo::create(fading, 255), engine::RemoveSelf::create()}), delay);
    addChild(golden);
    play(getGoldenCoreSpriteFrameName()->getText(), delay);
    play(wild, delay + fading);
    return fading;
}
