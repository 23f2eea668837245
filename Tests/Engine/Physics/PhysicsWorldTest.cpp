/*
 * Plays short simulations and checks how bodies move their nodes and which contacts are reported.
 * Bodies come from the shared world, mostly through addCircle(), and play() advances it in steps
 * of 1/60 s while it gathers the contacts. The world has a gravity of 10 metres per second squared
 * and 20 points to the metre.
 */
#include "Engine/Physics/PhysicsWorld.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"

using namespace engine;

namespace {

struct Physics : testing::Test {
    using Mobility = PhysicsWorld::Mobility;

    PhysicsBody* addCircle(Point place, Mobility mobility) {
        auto* node = Node::create();
        node->setPosition(place);
        auto* body = world->addBody(node, mobility);
        // Full restitution makes a circle bounce off what it hits instead of coming to rest there.
        body->addCircle(10, {.density = 1, .restitution = 1});
        return body;
    }
    PhysicsWorld::Contacts play(float seconds) {
        PhysicsWorld::Contacts all;
        for (float passed = 0; passed < seconds; passed += 1 / 60.0f) {
            // Each step reports its own contacts, so they are added up here for the whole time
            // played.
            const auto [begun, ended] = world->step(1 / 60.0f, 5, 5);
            all.begun.insert(all.begun.end(), begun.begin(), begun.end());
            all.ended.insert(all.ended.end(), ended.begin(), ended.end());
        }
        return all;
    }

    AutoreleasePool pool;
    Retained<PhysicsWorld> world = PhysicsWorld::create({0, -10}, 20);
};

}  // namespace

TEST_F(Physics, bodiesTakeTheirNodesAlong) {
    auto* falling = addCircle({100, 200}, Mobility::Moving);
    auto* fixed = addCircle({300, 200}, Mobility::Fixed);
    fixed->getNode()->setRotation(45);  // the game's own animation
    falling->applyImpulse({3, 0});
    EXPECT_GT(falling->getVelocity().x, 0);
    play(1);
    EXPECT_GT(falling->getNode()->getPositionX(), 100);
    // 5 metres are 100 points, so the ball ends near 200 - 100. The tolerance covers the stepwise
    // motion and a further step that float rounding may add.
    EXPECT_NEAR(falling->getNode()->getPositionY(), 100, 6);  // half of 10 metres
    EXPECT_EQ(fixed->getNode()->getPosition(), Point(300, 200));
    EXPECT_EQ(fixed->getNode()->getRotation(), 45);
}

TEST_F(Physics, tellsOnceWhoHasPartedAndNothingOfWhoWasRemoved) {
    auto* floor = world->addBody(nullptr, Mobility::Fixed);
    floor->addEdge({0, 0}, {200, 0});
    // The ball falls 60 - 10 = 50 points less its radius, so 2 metres, and hits the floor after
    // about 0.63 s. The next hit would come about 1.26 s later, which leaves one parting within
    // the second.
    auto* ball = addCircle({100, 60}, Mobility::Moving);
    const auto contacts = play(1).ended;
    ASSERT_EQ(contacts.size(), 1u);
    EXPECT_TRUE((contacts[0].one == floor && contacts[0].other == ball) ||
                (contacts[0].one == ball && contacts[0].other == floor));

    ball->setVelocity({});
    auto* resting = addCircle({50, 10}, Mobility::Moving);
    play(0.1f);
    world->removeBody(resting);
    world->removeBody(ball);
    EXPECT_TRUE(play(0.1f).ended.empty());
    // Both checks hold in either order of the pair: the floor was added without a node, and the
    // ball loses its own on removal.
    for (const auto& contact : contacts) {  // still there to be asked
        EXPECT_FALSE(contact.one->getNode());
        EXPECT_EQ(contact.other->getVelocity(), Point());
    }
}

TEST_F(Physics, aBoxThatIsPutSomewhereMeetsWhatIsThere) {
    auto* shelf = addCircle({300, 100}, Mobility::Fixed);
    auto* box = world->addBody(Node::create(), Mobility::Moving);
    box->addBox({60, 20}, {.density = 1});
    box->setUpright();
    box->setWeightless();
    EXPECT_TRUE(play(1).begun.empty());
    EXPECT_EQ(box->getNode()->getPosition(), Point());

    // Half of 60 x 20 puts the lower left corner at (305, 105), about 7.1 from the circle's centre
    // and so within its radius of 10.
    box->setPosition({335, 115});  // its corner is over the circle
    EXPECT_EQ(box->getNode()->getPosition(), Point(335, 115));
    const auto contacts = play(0.1f).begun;
    ASSERT_EQ(contacts.size(), 1u);
    EXPECT_TRUE(contacts[0].one == shelf || contacts[0].other == shelf);
    EXPECT_EQ(box->getNode()->getRotation(), 0);
}
