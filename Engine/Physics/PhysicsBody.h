#pragma once

#include "Engine/Base/Retained.h"
#include "Engine/Nodes/Node.h"

class b2Body;
class b2Shape;

namespace engine {

struct PhysicsMaterial {
    float density = 0;  // kilograms in a square metre
    float friction = 0.2f;
    float restitution = 0;  // the part of the speed that comes back from a blow
};

/// Something solid in a PhysicsWorld, which makes it. Once it was removed it does nothing more.
///
/// Places and lengths are points in the space of the nodes; speeds and impulses count in metres.
class PhysicsBody : public Object {
public:
    /// What shows the body; null for none, and after the removal.
    Node* getNode() const { return node; }

    // Places count from the body's own.
    void addCircle(float radius, const PhysicsMaterial& material);
    /// Around the body's own place.
    void addBox(const Size& size, const PhysicsMaterial& material);
    void addEdge(Point from, Point to, const PhysicsMaterial& material = {});

    /// Puts it somewhere else, as it is; its node comes along.
    void setPosition(Point position);
    /// It never turns.
    void setUpright();
    /// It doesn't fall.
    void setWeightless();

    Point getVelocity() const;
    void setVelocity(Point velocity);
    /// A push in the middle, in kilograms times metres a second.
    void applyImpulse(Point impulse);

private:
    friend class PhysicsWorld;
    PhysicsBody(b2Body* body, Node* node, float pointsPerMetre)
        : body(body), node(node), pointsPerMetre(pointsPerMetre) {}
    void addShape(const b2Shape& shape, const PhysicsMaterial& material);
    /// Puts the node where the body is.
    void moveNode();

    b2Body* body;  // null after the removal
    Retained<Node> node;
    float pointsPerMetre;
};

}  // namespace engine
