/*
 * Shows an enemy's ship that can be touched, sails, sinks and returns. A ship gets a random
 * picture first, then its place and scale, and only then setup() gives it foam, a speed and the
 * layer for its films. From there update() carries ship and foam along between move() and stop().
 * hide() and destroy() mark the ship as destroyed at once but make it vanish only after their
 * delay, and recover() undoes both.
 */
#include "Classes/Games/VuvuzidOdir/EnemyObject.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/FrameAnimationInfo.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::String;

EnemyObject* EnemyObject::createRandom(EnemyObjectDelegate* delegate) {
    // Shared by all ships, so two created in a row differ. A repeated draw moves on to the next
    // type and wraps around: 3 becomes 4, and 6 becomes 6 % 6 + 1 = 1.
    static int last = 0;
    int type = static_cast<int>(engine::lrand48() % typesCount) + 1;
    if (type == last)
        type = type % typesCount + 1;
    last = type;

    const auto picture = [type](const char* format) {
        return locator()->getResourceProvider()->createSprite(engine::formatText(format, type, type));
    };
    auto* ship = engine::autoreleased(new EnemyObject);
    ship->init();
    ship->setNormalImage(picture("ship_%d/ship_%d_1.png"));
    ship->setSelectedImage(picture("ship_%d/ship_%d_1_.png"));
    ship->setTarget(ship, &EnemyObject::enemyClicked);
    ship->typeIndex = type;
    ship->delegate = delegate;
    ship->scheduleUpdate();
    return ship;
}

void EnemyObject::enemyClicked(engine::Object*) {
    if (auto* listener = delegate.getInterface())
        listener->onSelected(this);
}

// ---- It sails

void EnemyObject::setup(engine::Layer* layer, float newVelocity) {
    constexpr float waterline = 0.36f;  // below the ship's middle, as part of its height
    constexpr std::uint8_t faint = 128;
    interactionLayer = layer;
    velocity = newVelocity;
    // Depends on the scale, so setup() has to come after setScale(). A ship 400 high at scale 0.5
    // gets its foam 0.36 * 400 * 0.5 = 72 points below its position.
    const float below = waterline * getContentSize().height * getScaleY();
    foamSprite = AnimationHelper::show(
        {.framePathFormat = "foam/foam_000%02d.png", .framesCount = 6, .firstFrame = 0, .width = 370},
        {.layer = layer, .position = getPosition() - engine::Point{0, below}, .zOrder = layer->getZOrder()});
    if (foamSprite)
        foamSprite->setOpacity(faint);
}

void EnemyObject::update(float elapsed) {
    if (moving)
        setPositionX(getPositionX() + velocity * elapsed);
    // The foam lies in the layer and not in the ship, so it has to be moved by hand, even while
    // the ship is stopped. Only x follows; y stays as setup() left it.
    if (foamSprite)
        foamSprite->setPositionX(getPositionX());
}

// ---- It goes

void EnemyObject::setShown(bool shown) {
    setVisible(shown);
    if (foamSprite)
        foamSprite->setVisible(shown);
}

void EnemyObject::hide(float delay) {
    destroyed = true;
    runDelayedAction(engine::CallClosure::create([this] { setShown(false); }), delay);
}

void EnemyObject::destroy(float delay) {
    destroyed = true;
    runDelayedAction(engine::CallClosure::create([this] {
                         setShown(false);
                         showDestroyAnimation();
                     }),
                     delay);
}

void EnemyObject::recover() {
    destroyed = false;
    setShown(true);
}

void EnemyObject::showDestroyAnimation() {
    constexpr float below = 80;
    if (!interactionLayer)
        return;
    auto* film = AnimationHelper::describe(
        {.framePathFormat = isAnyKindOfThinShip() ? "ship_down/Ship_2_000%02d.png" : "ship_down/Ship_1_000%02d.png",
         .framesCount = 25,
         .framesPerSecond = 10,
         .firstFrame = 0,
         .repeats = false},
        {.layer = interactionLayer,
         .position = getPosition() - engine::Point{0, below},
         .zOrder = interactionLayer->getZOrder(),
         .scale = getScaleY(),
         .flipsX = getScaleX() < 0});
    // The smoke starts when this film ends: 25 frames at 10 a second make 2.5 seconds.
    film->target = this;
    film->completeAction = static_cast<engine::ObjectSelector>(&EnemyObject::showSmokeDestroyAnimation);
    AnimationHelper::addFramesAnimation(film);
}

void EnemyObject::showSmokeDestroyAnimation(engine::Object*) {
    constexpr float above = 150;
    if (!interactionLayer)
        return;
    AnimationHelper::show({.framePathFormat = "smoke_1/smoke_1__000%02d.png",
                           .framesCount = 54,
                           .firstFrame = 0,
                           .repeats = false,
                           .width = 312},
                          {.layer = interactionLayer,
                           .position = getPosition() + engine::Point{0, above},
                           .zOrder = interactionLayer->getZOrder()});
}
