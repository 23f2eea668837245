/*
 * Wraps a Box2D body and translates between points and metres. Places and lengths are divided by
 * pointsPerMetre on the way in and multiplied on the way out, while speeds and impulses pass
 * unchanged. PhysicsWorld sets `body` to null at the removal, after which the calls here have no
 * effect.
 */
#include "Engine/Physics/PhysicsBody.h"

#include <box2d/box2d.h>

#include <numbers>

namespace engine {

void PhysicsBody::addCircle(float radius, const PhysicsMaterial& material) {
    b2CircleShape circle;
    circle.m_radius = radius / pointsPerMetre;
    addShape(circle, material);
}

void PhysicsBody::addBox(const Size& size, const PhysicsMaterial& material) {
    b2PolygonShape box;
    // SetAsBox wants half the sides: 64 points at 32 to the metre become 1.
    box.SetAsBox(size.width / 2 / pointsPerMetre, size.height / 2 / pointsPerMetre);
    addShape(box, material);
}

void PhysicsBody::addEdge(Point from, Point to, const PhysicsMaterial& material) {
    b2EdgeShape edge;
    edge.SetTwoSided({from.x / pointsPerMetre, from.y / pointsPerMetre},
                     {to.x / pointsPerMetre, to.y / pointsPerMetre});
    addShape(edge, material);
}

void PhysicsBody::addShape(const b2Shape& shape, const PhysicsMaterial& material) {
    if (!body)
        return;
    b2FixtureDef fixture;
    fixture.shape = &shape;
    fixture.density = material.density;
    fixture.friction = material.friction;
    fixture.restitution = material.restitution;
    // Box2D copies the shape, so the caller's may live on the stack.
    body->CreateFixture(&fixture);
}

void PhysicsBody::setPosition(Point position) {
    if (!body)
        return;
    body->SetTransform({position.x / pointsPerMetre, position.y / pointsPerMetre}, body->GetAngle());
    // SetTransform doesn't wake a sleeping body, which would then hang where it was put.
    body->SetAwake(true);
    // PhysicsWorld::step moves the nodes of moving bodies alone.
    if (node)
        moveNode();
}

void PhysicsBody::setUpright() {
    if (body)
        body->SetFixedRotation(true);
}

void PhysicsBody::setWeightless() {
    if (body)
        body->SetGravityScale(0);
}

Point PhysicsBody::getVelocity() const {
    return body ? Point{body->GetLinearVelocity().x, body->GetLinearVelocity().y} : Point();
}

void PhysicsBody::setVelocity(Point velocity) {
    if (body)
        body->SetLinearVelocity({velocity.x, velocity.y});
}

void PhysicsBody::applyImpulse(Point impulse) {
    if (body)
        body->ApplyLinearImpulseToCenter({impulse.x, impulse.y}, true);
}

void PhysicsBody::moveNode() {
    constexpr float degrees = 180 / std::numbers::pi_v<float>;
    node->setPosition(body->GetPosition().x * pointsPerMetre, body->GetPosition().y * pointsPerMetre);
    // Box2D turns counterclockwise in radians: pi / 2 becomes -90.
    node->setRotation(-body->GetAngle() * degrees);
}

}  // namespace engine
