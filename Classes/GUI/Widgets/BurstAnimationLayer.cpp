/*
 * Throws a ring of sparks outward from the place of a node. start() puts the layer on the stage
 * and runs the whole course as one sequence: the wait, the burst, the flight, then
 * animationFinished. Each spark has its own actions, which last flightDuration like the sequence's
 * second delay, so sparks and sequence end together.
 */
#include "Classes/GUI/Widgets/BurstAnimationLayer.h"

#include <cmath>
#include <numbers>

#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Nodes/Sprite.h"

namespace {

constexpr int sparksCount = 80;
constexpr float flightDuration = 1;
constexpr engine::Color3 gold{243, 205, 69};

float randomBelow(unsigned limit) {
    return static_cast<float>(engine::arc4random() % limit);
}

}  // namespace

bool BurstAnimationLayer::init(engine::Node* source, engine::Object* target, engine::CallSelector selector) {
    sourceNode = source;
    setParticles(engine::Array::create());
    return OverlayAnimationLayer::init(target, selector);
}

void BurstAnimationLayer::start() {
    addToStage();
    // The end belongs to the same sequence, so animationFinished comes even when the source is
    // gone and no spark was made.
    runAction(engine::Sequence::create({
        engine::DelayTime::create(1),
        engine::CallFunction::create(this, &BurstAnimationLayer::showBurstAnimation),
        engine::DelayTime::create(flightDuration),
        engine::CallFunction::create(this, &BurstAnimationLayer::animationFinished),
    }));
}

void BurstAnimationLayer::showBurstAnimation() {
    const engine::Node* source = sourceNode;
    if (!source)
        return;  // it went in the meantime
    const engine::Point origin = placeOf(source);
    for (int i = 0; i < sparksCount; ++i)
        addSpark(origin);
}

void BurstAnimationLayer::addSpark(engine::Point origin) {
    const float angle = randomBelow(360) * std::numbers::pi_v<float> / 180;
    const engine::Point direction{std::cos(angle), std::sin(angle)};
    auto* spark = engine::Sprite::createWithFrameName("star_spark.png");
    spark->setColor(gold);
    spark->setBlendFunction({engine::BlendFunction::SourceAlpha, engine::BlendFunction::One});
    // Sparks begin 50 to 99 units out and end 300 to 319 out on the same ray, so each moves away
    // from the centre.
    spark->setPosition(origin + direction * (50 + randomBelow(50)));
    const engine::Point end = origin + direction * (300 + randomBelow(20));
    // randomBelow gives a float, so the division keeps its fraction: on a layer 640 wide the scale
    // lies between 1 and 1.99.
    spark->setScale(getContentSize().width / 640 + randomBelow(100) / 100);
    spark->setRotation(randomBelow(360));
    spark->runAction(engine::Spawn::create({
        engine::Ease::create(engine::MoveTo::create(flightDuration, end), engine::easing::out, 2),
        engine::ScaleTo::create(flightDuration, 0.1f),
        engine::RotateBy::create(flightDuration, randomBelow(60)),
    }));
    addChild(spark);
    getParticles()->addObject(spark);
}
