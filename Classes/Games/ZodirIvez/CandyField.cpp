/*
 * Runs a small physics world in which one ball bounces between fixed walls and candies. The walls
 * come first, then the owner adds the candies' bodies and fires a ball. From there update carries
 * everything: it steps the world, turns contacts that have ended into hits, and corrects the
 * ball's speed. A candy's payload is its state, read when its body is made and again at a hit, so
 * hitCandy moves a candy on by writing a new payload. The body's node leads from a contact back to
 * the button.
 */
#include "Classes/Games/ZodirIvez/CandyField.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numbers>

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

using engine::PhysicsBody;
using engine::PhysicsWorld;
using engine::Point;
using engine::Sprite;
using engine::SpriteMenuItem;
using engine::String;

static constexpr float ballDiameter = 51;

// ---- Candies

static bool hasSize(const SpriteMenuItem* candy, const char* size) {
    const auto* own = engine::cast<String>(candy->getPayload());
    return own && own->getText() == size;
}

static bool isSmallCandy(const SpriteMenuItem* candy) {
    return hasSize(candy, "small");
}

static bool isMiddleCandy(const SpriteMenuItem* candy) {
    return hasSize(candy, "middle");
}

static bool isBigCandy(const SpriteMenuItem* candy) {
    return hasSize(candy, "big");
}

static Sprite* createSprite(const char* frameName) {
    return locator()->getResourceProvider()->createSprite(frameName);
}

CandyField* CandyField::create(engine::Layer* stage, const engine::Rect& walls) {
    auto* field = engine::autoreleased(new CandyField(stage));
    field->preparePhysicsEngine(walls);
    return field;
}

// The walls are one body without a node, which is how hitCandy tells them from candies.
void CandyField::preparePhysicsEngine(const engine::Rect& walls) {
    PhysicsBody* body = world->addBody(nullptr, PhysicsWorld::Mobility::Fixed);
    const Point corners[] = {{walls.minX(), walls.minY()},
                             {walls.maxX(), walls.minY()},
                             {walls.maxX(), walls.maxY()},
                             {walls.minX(), walls.maxY()}};
    // The remainder closes the ring: for i = 3 the edge runs from the last corner back to corner
    // 0.
    for (std::size_t i = 0; i < std::size(corners); ++i)
        body->addEdge(corners[i], corners[(i + 1) % std::size(corners)]);
}

void CandyField::createPhysicBodiesForCandies(const std::vector<SpriteMenuItem*>& candies) {
    // These are diameters, which createStaticObstacle halves: a big candy gets a radius of 56.5, a
    // middle one 29, a small one 22.5.
    for (auto* candy : candies)
        createStaticObstacle(isBigCandy(candy) ? 113 : isMiddleCandy(candy) ? 58 : isSmallCandy(candy) ? 45 : 0, candy);
}

void CandyField::createStaticObstacle(float size, SpriteMenuItem* candy) {
    world->addBody(candy, PhysicsWorld::Mobility::Fixed)
        ->addCircle(size / 2, {.density = 10, .friction = 0.4f, .restitution = 1.2f});
}

void CandyField::hitCandy(PhysicsBody* body) {
    // The strong pointer keeps the button alive to the end of this call, even when
    // removeFromParent lets go of it.
    const StrongPointer<SpriteMenuItem> candy = engine::cast<SpriteMenuItem>(body->getNode());
    if (!candy)
        return;  // a wall, or a candy that has burst
    auto* audio = locator()->getAudioEngine();
    if (isBigCandy(candy)) {
        audio->playSoundEffectGroup("ZodirIvezBonusBigBall.wav");
        candy->runAction(engine::RotateBy::create(1, 720));
    } else if (isMiddleCandy(candy)) {
        audio->playSoundEffectGroup("ZodirIvezBonusCandy.wav");
        // Payload and picture change, while the body stays as it was made. The next hit finds
        // "small", so a middle candy is gone after two hits.
        candy->setPayload(String::create("small"));
        candy->setNormalImage(createSprite("candy.png"));
    } else if (isSmallCandy(candy)) {
        audio->playSoundEffectGroup("ZodirIvezBonusSmallBall.wav");
        // The body goes before the button, so the world keeps no obstacle for a candy that can't
        // be seen.
        world->removeBody(body);
        showDestroyAnimation(candy->getPosition());
        candy->removeFromParent();
    }
}

void CandyField::showDestroyAnimation(Point place) const {
    AnimationHelper::show(
        {.framePathFormat = "sweets_boom/Boomeffect00%02d.png", .framesCount = 24, .repeats = false, .width = 124},
        {.layer = stage, .position = place, .zOrder = stage->getZOrder()});
}

// ---- The ball

static Sprite* createBallSprite(float part) {
    auto* sprite = createSprite("flying_ball.png");
    // Scales by the picture's own width, so its resolution doesn't matter: at 102 wide, a part of
    // 1 gives a scale of 0.5. The lower bound of 1 keeps an empty picture from dividing by zero.
    sprite->setScale(part * ballDiameter / std::max(1.0f, sprite->getContentSize().width));
    return sprite;
}

void CandyField::spawnBall(Point place) {
    constexpr int zOrder = 10;
    // At most one ball exists, since an earlier one goes before the new one is made. Its flight
    // time starts again from 0 below.
    removeBall();
    auto* sprite = createBallSprite(1);
    sprite->setPosition(place);
    stage->addChild(sprite, zOrder);
    ball = world->addBody(sprite, PhysicsWorld::Mobility::Moving);
    ball->addCircle(ballDiameter / 2, {.density = 1, .friction = 0.2f, .restitution = 0.8f});
    flightSeconds = 0;
}

void CandyField::spawnBallWithAngle(Point place, float degrees) {
    constexpr float push = 100, radians = std::numbers::pi_v<float> / 180;
    spawnBall(place);
    // Cosine and sine make a direction of length 1, so the push is equally strong at any angle: 0
    // degrees gives (100, 0), 90 gives (0, 100).
    ball->applyImpulse(Point{std::cos(degrees * radians), std::sin(degrees * radians)} * push);
}

void CandyField::spawnBallInDirectionToPoint(Point gun, Point target) {
    // Turns a face angle into the one spawnBallWithAngle counts in: 0 becomes 90, straight up, and
    // 90 becomes 0, to the right.
    spawnBallWithAngle(gun, 90 - BaseGameBonusSceneLayer::calculateFaceRotationAngle(gun, target));
}

Sprite* CandyField::getBall() const {
    return ball ? static_cast<Sprite*>(ball->getNode()) : nullptr;
}

void CandyField::removeBall() {
    if (!ball)
        return;
    // The sprite is reached through the body, so it must leave before the body is dropped. The
    // null afterwards tells getBall and update that nothing flies.
    getBall()->removeFromParent();
    world->removeBody(ball);
    ball = nullptr;
}

void CandyField::spawnBallTailElement() const {
    constexpr float part = 0.4f, shrinking = 0.3f, seconds = 0.2f;
    constexpr int zOrder = 9, spread = 25;
    // A distance from 0 to 24 with a random sign, drawn separately for x and y.
    const auto offset = [] {
        const auto way = static_cast<float>(engine::arc4random() % spread);
        return engine::arc4random() % 2 == 1 ? way : -way;
    };
    auto* spark = createBallSprite(part);
    spark->setPosition(getBall()->getPosition() + Point{offset(), offset()});
    spark->runAction(
        engine::Sequence::create({engine::ScaleBy::create(seconds, shrinking), engine::RemoveSelf::create()}));
    stage->addChild(spark, zOrder);
}

/// It never comes to rest among the candies.
void CandyField::checkForBallMinVelocityThreshold() const {
    constexpr float slowest = 20;
    const Point velocity = ball->getVelocity();
    // Doubling keeps the direction: a speed of 15 becomes 30 at once, one of 8 needs two updates
    // to pass 20.
    if (velocity.length() < slowest)
        ball->setVelocity(velocity * 2);
}

/// Most balls are in a basket before it begins. The others get heavier and heavier, so that nobody waits for long.
void CandyField::pullBallDown(float elapsed) {
    constexpr float begin = 3, growth = 100;  // seconds, and metres a second squared in each of them
    flightSeconds += elapsed;
    // Nothing for the first three seconds, then growing: after 5 seconds the pull is 200, which
    // takes 4 off the vertical speed in an update of 0.02 seconds. The world's own gravity comes
    // on top.
    const float pull = growth * std::max(0.0f, flightSeconds - begin);
    ball->setVelocity(ball->getVelocity() - Point{0, pull * elapsed});
}

void CandyField::update(float elapsed) {
    constexpr int iterations = 5;
    // The world moves on even without a ball. Hits are handled after the step, so hitCandy doesn't
    // remove bodies in the middle of it.
    const auto hits = world->step(elapsed, iterations, iterations).ended;
    if (!ball)
        return;
    spawnBallTailElement();
    // Walls and candies are fixed, so a contact has the ball on one side, and the other side is
    // what it hit.
    for (const auto& [one, other] : hits)
        hitCandy(one == ball ? other : one);
    checkForBallMinVelocityThreshold();
    pullBallDown(elapsed);
}
