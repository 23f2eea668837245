#pragma once

#include <memory>
#include <vector>

#include "Engine/Physics/PhysicsBody.h"

class b2World;

namespace engine {

/// Solid bodies that fall, push each other and take their nodes along. All these nodes have one parent, or parents
/// that lie on each other.
class PhysicsWorld : public Object {
public:
    enum class Mobility { Fixed, Moving };
    struct Contact {
        Retained<PhysicsBody> one;
        Retained<PhysicsBody> other;
    };
    struct Contacts {
        std::vector<Contact> begun;
        std::vector<Contact> ended;
    };

    /// Gravity in metres a second squared.
    static PhysicsWorld* create(Point gravity, float pointsPerMetre);
    ~PhysicsWorld() override;

    /// Where the node stands, or at the origin without one. A fixed body leaves its node alone, so that the node can be
    /// animated.
    PhysicsBody* addBody(Node* node, Mobility mobility);
    /// Its node stays in the tree.
    void removeBody(PhysicsBody* body);

    /// Lets the time pass. More iterations are more exact. Answers who has begun to touch each other and who has
    /// parted meanwhile; a body that was removed doesn't part from anything.
    Contacts step(float seconds, int velocityIterations, int positionIterations);

private:
    class ContactList;

    PhysicsWorld(Point gravity, float pointsPerMetre);

    std::unique_ptr<ContactList> list;
    std::unique_ptr<b2World> world;
    std::vector<Retained<PhysicsBody>> bodies;
    float pointsPerMetre;
};

}  // namespace engine
