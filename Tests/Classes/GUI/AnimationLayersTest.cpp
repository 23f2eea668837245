/*
 * Drives the flying, burst and spinner layers through simulated frames and checks where their
 * nodes are, when the listener is called and whether the layers remove themselves. The fixture
 * builds plain nodes under the stage's scene, starts a layer on them and lets time pass through
 * step. Durations are pinned by stepping to just before and just past the expected moment, so the
 * step lengths within a test add up and can't be changed singly.
 */
#include "Classes/GUI/Widgets/BurstAnimationLayer.h"
#include "Classes/GUI/Widgets/FireAnimationLayer.h"
#include "Classes/GUI/Widgets/FlyAnimationLayer.h"
#include "Classes/GUI/Widgets/OverlaySpinnerLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/Texture.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

// Counts its calls, so that a callback that comes twice is noticed as well as one that doesn't
// come.
struct Listener : Object {
    void hear() { ++calls; }
    int calls = 0;
};

struct AnimationLayers : GUIStage {
    Node* add(Node* parent, Point position) const {
        auto* node = Node::create();
        node->setPosition(position);
        parent->addChild(node);
        return node;
    }
    // The scene is itself a child of the root node, hence the one taken off; what remains are
    // layers put beside it.
    unsigned layersAboveTheScene() const { return director->getRootNode()->getChildrenCount() - 1; }

    // A strong reference that a test can drop to let the listener go while a layer still knows of
    // it.
    StrongPointer<Listener> listener = autoreleased(new Listener);
};

}  // namespace

TEST_F(AnimationLayers, flyANodeToItsPlace) {
    auto* small = add(scene, {100, 50});
    small->setScale(0.5f);
    auto* badge = add(small, {40, 20});
    auto* fly = FlyAnimationLayer::create(badge, add(scene, {500, 300}), listener, &Listener::hear);
    fly->setMidPointOffset({0, 100});
    fly->setDestinationOffset({7, 0});
    fly->start();
    // The badge's place carries over from its half-size parent: 100 + 40 * 0.5 = 120 and 50 + 20 *
    // 0.5 = 60. It also takes on the scale of 0.5 that it was seen at.
    EXPECT_EQ(badge->convertToWorldSpace({0, 0}), Point(120, 60));
    EXPECT_EQ(badge->getScale(), 0.5f);
    step(0.5f);
    // The middle point is the start with its offset added: (120, 60) + (0, 100).
    EXPECT_EQ(badge->getPosition(), Point(120, 160));
    // This makes 1.29 seconds in total and the next step 1.31, so the flight has to end between
    // the two.
    step(0.79f);
    EXPECT_EQ(listener->calls, 0);
    // Keeps the badge readable after the layer that carried it has gone.
    const StrongPointer<Node> kept = badge;
    step(0.02f);
    EXPECT_EQ(listener->calls, 1);
    EXPECT_EQ(badge->getPosition(), Point(507, 300));
    EXPECT_EQ(badge->getScale(), 1);
    EXPECT_EQ(layersAboveTheScene(), 0u);
}

TEST_F(AnimationLayers, leaveAlsoWhenWhatTheyKnewIsGone) {
    auto* badge = add(scene, {40, 20});
    auto* place = add(scene, {50, 20});
    manager->presentFireAnimation(badge, place, listener, &Listener::hear);
    manager->presentFireAnimation(badge, nullptr, listener, &Listener::hear);
    // Two flights were asked for but one layer came: without a place to fly to, none is added.
    EXPECT_EQ(layersAboveTheScene(), 1u);
    const StrongPointer<FlyAnimationLayer> fly = FlyAnimationLayer::create(badge, place, listener, &Listener::hear);
    // Takes away the badge, the place and the listener while one layer is under way and another
    // has yet to start. Both must still finish and leave.
    scene->removeAllChildren();
    listener = nullptr;
    step();
    fly->start();
    step(1.2f);
    EXPECT_EQ(layersAboveTheScene(), 0u);
}

TEST_F(AnimationLayers, sendFireInTwoCurves) {
    const StrongPointer<FireAnimationLayer> fire =
        FireAnimationLayer::create(Rect(700, 100, 40, 20), Rect(100, 500, 80, 40), listener, &Listener::hear);
    scene->addChild(fire);
    fire->start();
    // The start is the middle of the first rectangle: 700 + 40 / 2 and 100 + 20 / 2.
    EXPECT_EQ(fire->getFlyingLayer()->getPosition(), Point(720, 110));
    step(0.9f);
    // The first curve ends a quarter along the target's top edge: 100 + 80 / 4 = 120 and 500 + 40
    // = 540. The second ends at three quarters of its width and half its height, (160, 520).
    EXPECT_NEAR(fire->getFlyingLayer()->getPosition().distance({120, 540}), 0, 1e-3);
    step(0.31f);
    EXPECT_NEAR(fire->getFlyingLayer()->getPosition().distance({160, 520}), 0, 1e-3);
    EXPECT_EQ(listener->calls, 1);
    EXPECT_FALSE(fire->getParent());
}

TEST_F(AnimationLayers, burstIntoSparks) {
    director->setFrameSize({1280, 640});
    SpriteFrameCache::shared().addFrame(SpriteFrame::createWithTexture(Texture::create(Picture::blank(8, 8))),
                                        "star_spark.png");
    const Point origin{600, 300};
    const StrongPointer<BurstAnimationLayer> burst =
        BurstAnimationLayer::create(add(scene, origin), listener, &Listener::hear);
    burst->start();
    step(0.99f);
    EXPECT_EQ(burst->getParticles()->count(), 0u);
    step(0.01f);
    ASSERT_EQ(burst->getParticles()->count(), 80u);
    for (auto* spark : burst->getParticles()->all<Node>()) {
        EXPECT_GE(spark->getScale(), 2);
        EXPECT_LT(spark->getScale(), 3);
        // Allows distances from 49 to 101 around the origin, as the sparks differ in where they
        // appear.
        EXPECT_NEAR(spark->getPosition().distance(origin), 75, 26);
    }
    step(1);
    EXPECT_EQ(listener->calls, 1);
    EXPECT_EQ(layersAboveTheScene(), 0u);
}

TEST_F(AnimationLayers, spinInTheMiddleAndKeepTheirSize) {
    struct Pictures : ResourceProvider {
        Sprite* createSprite(TextView) override {
            auto* sprite = Sprite::create();
            sprite->setContentSize(100, 100);
            return sprite;
        }
    };
    LazyService<ResourceProvider>::make([] { return new Pictures; });
    auto* container = add(scene, {});
    auto* spinner = OverlaySpinnerLayer::create();
    spinner->setScaleFactorFromScreenHeight(0.2f);
    container->addChild(spinner);
    for (float scale : {1.0f, 0.5f}) {
        container->setContentSize(300 / scale, 768);
        scene->setScale(scale);
        step(0);
        // The expected scale is 0.2 * 768 / 100 = 1.536 for a picture of 100 units, and the ball
        // is 1.1 times that. Dividing by the scene's scale keeps the size on the screen: 3.072 *
        // 0.5 is 1.536 again.
        EXPECT_FLOAT_EQ(spinner->getSpinnerSprite()->getScale(), 1.536f / scale);
        EXPECT_FLOAT_EQ(spinner->getSpinnerBallSprite()->getScale(), 1.6896f / scale);
        EXPECT_EQ(spinner->getSpinnerSprite()->getPosition(), Point(150 / scale, 384));
    }
    step(0.05f, 7);
    EXPECT_FLOAT_EQ(spinner->getSpinnerSprite()->getRotation(), 90);
}
