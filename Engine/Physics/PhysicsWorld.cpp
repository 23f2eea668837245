/*
 * Runs a Box2D world and ties its bodies to nodes. addBody links each b2Body to its PhysicsBody
 * through the user data, which is how ContactList finds the pair behind a contact. step lets Box2D
 * move, puts the nodes of moving bodies in place and hands out the contacts gathered meanwhile.
 */
#include "Engine/Physics/PhysicsWorld.h"

#include <box2d/box2d.h>

#include <utility>

namespace engine {

/// Collects the contacts, as nobody may change the world in the middle of a step.
class PhysicsWorld::ContactList : public b2ContactListener {
public:
    void BeginContact(b2Contact* contact) override { contacts.begun.push_back(contactOf(contact)); }
    void EndContact(b2Contact* contact) override { contacts.ended.push_back(contactOf(contact)); }

    Contacts contacts;

private:
    static Contact contactOf(b2Contact* contact) {
        return {bodyOf(contact->GetFixtureA()), bodyOf(contact->GetFixtureB())};
    }
    static PhysicsBody* bodyOf(b2Fixture* fixture) {
        return reinterpret_cast<PhysicsBody*>(fixture->GetBody()->GetUserData().pointer);
    }
};

PhysicsWorld* PhysicsWorld::create(Point gravity, float pointsPerMetre) {
    return autoreleased(new PhysicsWorld(gravity, pointsPerMetre));
}

PhysicsWorld::PhysicsWorld(Point gravity, float pointsPerMetre)
    : list(std::make_unique<ContactList>()),
      world(std::make_unique<b2World>(b2Vec2(gravity.x, gravity.y))),
      pointsPerMetre(pointsPerMetre) {
    // The world keeps a plain pointer; `list` is declared before `world` and so outlives it.
    world->SetContactListener(list.get());
}

PhysicsWorld::~PhysicsWorld() {
    for (const auto& body : bodies) {  // somebody may still hold it, even its own node
        // The b2Body goes with the world, and a PhysicsBody that lives longer must not reach for
        // it.
        body->body = nullptr;
        body->node = nullptr;
    }
}

PhysicsBody* PhysicsWorld::addBody(Node* node, Mobility mobility) {
    b2BodyDef definition;
    definition.type = mobility == Mobility::Moving ? b2_dynamicBody : b2_staticBody;
    if (node)
        definition.position.Set(node->getPositionX() / pointsPerMetre, node->getPositionY() / pointsPerMetre);
    b2Body* made = world->CreateBody(&definition);
    bodies.push_back(Retained<PhysicsBody>::adopt(new PhysicsBody(made, node, pointsPerMetre)));
    // Stays valid because `bodies` holds the object until the b2Body is destroyed.
    made->GetUserData().pointer = reinterpret_cast<std::uintptr_t>(bodies.back().get());
    return bodies.back();
}

void PhysicsWorld::removeBody(PhysicsBody* body) {
    if (!body || !body->body)
        return;
    // This can report ended contacts to the list, which still finds the PhysicsBody through the
    // user data.
    world->DestroyBody(std::exchange(body->body, nullptr));
    body->node = nullptr;
    // Comes last, as it may let go of the last hold on the body.
    std::erase_if(bodies, [body](const auto& one) { return one.get() == body; });
}

PhysicsWorld::Contacts PhysicsWorld::step(float seconds, int velocityIterations, int positionIterations) {
    list->contacts = {};  // of bodies that were removed
    world->Step(seconds, velocityIterations, positionIterations);
    for (const auto& body : bodies)
        if (body->node && body->body->GetType() == b2_dynamicBody)
            body->moveNode();
    // Leaves the list empty, so that it doesn't keep the bodies alive until the next step.
    return std::exchange(list->contacts, {});
}

}  // namespace engine
