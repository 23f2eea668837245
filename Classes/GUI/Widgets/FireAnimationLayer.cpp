/*
 * Sends an invisible node along two joined Bezier curves, with a particle system as its child
 * drawing the trail. start() works out the points from the two rectangles, builds the trail and
 * reports the end through animationFinished.
 */
#include "Classes/GUI/Widgets/FireAnimationLayer.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::BezierTo;
using engine::Point;

bool FireAnimationLayer::init(engine::Rect source, engine::Rect destination, engine::Object* target,
                              engine::CallSelector selector) {
    sourceRect = source;
    destinationRect = destination;
    return OverlayAnimationLayer::init(target, selector);
}

void FireAnimationLayer::createTrail() {
    // The flying node is made before the particles are checked, so the flight and its final call
    // happen even without them.
    setFlyingLayer(engine::Node::create());
    addChild(getFlyingLayer());
    setParticleSystem(engine::ParticleSystem::createWithFile(getParticlesFile()));
    auto* particles = getParticleSystem();
    if (!particles)
        return;
    // The particle size is meant for a width of 640; at 320 it is halved.
    particles->settings.startSize.value *= getContentSize().width / 640;
    particles->settings.belonging = engine::ParticleSettings::Belonging::Free;
    particles->resetSystem();
    getFlyingLayer()->addChild(particles);
}

void FireAnimationLayer::start() {
    const Point from{sourceRect.midX(), sourceRect.midY()};
    const Point middle{destinationRect.midX() - 20, destinationRect.maxY()};
    const Point end{destinationRect.maxX() - destinationRect.size.width / 4, destinationRect.midY()};
    const Point way = from - middle;
    // With the middle at (530, 900) and the end at (575, 850), the control points are (580, 850)
    // and (625, 800), so the trail dips below its end and hooks back.
    const Point below{50, -50};
    createTrail();
    getFlyingLayer()->setPosition(from);
    getFlyingLayer()->runAction(engine::Sequence::create({
        BezierTo::create(
            getFirstDuration(),
            {{from.x - way.x * getFirstPointX(), from.y}, {middle.x, middle.y + way.y * getSecondPointY()}, middle}),
        BezierTo::create(getSecondDuration(), {middle + below, end + below, end}),
        engine::CallFunction::create(this, &FireAnimationLayer::animationFinished),
    }));
}
