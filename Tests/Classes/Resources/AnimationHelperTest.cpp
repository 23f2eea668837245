/*
 * Plays frame animations on a stage whose clock the tests move by hand, and reads from the sprite
 * which frame is seen at which second. The fixture fills the shared frame cache, puts a layer on
 * the stage and describes an animation of four frames of one second each. A test changes that
 * description, starts the animation and then lets time pass. What is drawn does not matter: a
 * frame is known by its width alone.
 */
#include "Classes/Resources/AnimationHelper.h"

#include <gtest/gtest.h>

#include <string>

#include "Classes/App/IocContainer.h"
#include "Engine/Actions/Animate.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/SpriteFrameCache.h"

using namespace engine;

namespace {

/// Frames fx_1 to fx_4, each as wide as its number.
struct AnimationHelperTest : testing::Test {
    AnimationHelperTest() {
        for (int number = 1; number <= 4; ++number)
            SpriteFrameCache::shared().addFrame(SpriteFrame::create(nullptr, Rect(0, 0, static_cast<float>(number), 1)),
                                                "fx_" + std::to_string(number));
        auto* scene = Scene::create();
        scene->addChild(layer);
        Director::sharedDirector()->runWithScene(scene);
        // A step without time lets the director take the new scene before an animation starts in
        // it.
        step(0);
        info->layer = layer;
        info->name = String::create("fx_%d");
        info->startIndex = 1;
        info->framesCount = 4;
        info->updateInterval = 1;
    }
    // The frame cache and the director are shared by the whole program, so frames left here would
    // be found by later tests.
    ~AnimationHelperTest() override {
        SpriteFrameCache::shared().removeAllFrames();
        Director::reset();
    }

    static void step(float seconds) { Director::sharedDirector()->stepFrame(seconds); }
    /// The numbers of the frames that are seen in the middle of the next seconds; "-" where none is.
    static std::string seen(Sprite* sprite, int seconds) {
        // The half second at the start puts every look in the middle of a frame, away from the
        // moment of change. Looks come at 0.5, 1.5, 2.5 seconds and so on, and one more second
        // passes after the last.
        std::string numbers;
        step(0.5f);
        for (int i = 0; i < seconds; ++i, step(1))
            numbers += sprite->isVisible() ? std::to_string(static_cast<int>(sprite->getContentSize().width)) : "-";
        return numbers;
    }

    // Declared before the layer and the description, because members are built in this order and
    // the pool has to be there when those are created.
    AutoreleasePool pool;
    StrongPointer<Layer> layer = Layer::create();
    StrongPointer<FrameAnimationInfo> info = FrameAnimationInfo::create();
};

// Keeps the sprite alive after it has left its parent and notes whether it still had one at the
// moment of the call. hadParent starts as true, so a call that never comes fails the test too.
struct Receiver : Object {
    void completed(Object* sprite) {
        completedSprite = cast<Sprite>(sprite);
        hadParent = completedSprite->getParent() != nullptr;
    }
    StrongPointer<Sprite> completedSprite;
    bool hadParent = true;
};

}  // namespace

// Without repeats the last frame stays: "123444". A delay hides the sprite or holds the first
// frame. Two repeats with reverse play 1234 twice, then 4321 once, and rest on 1. In the last case
// the delay belongs to what is repeated: 1, 1234, 4321, and again 1, 123.
TEST_F(AnimationHelperTest, playsTheFramesAsDescribed) {
    struct {
        float delay;
        bool hidden;
        int repeatCount;
        bool reverse, forever;
        const char* seen;
    } cases[] = {
        {0, true, 0, false, false, "123444"},      {2, true, 0, false, false, "--123444"},
        {2, false, 0, false, false, "1112344"},    {0, true, 2, true, false, "12341234432111"},
        {0, true, 3, false, true, "123412341234"}, {1, false, 0, true, true, "1123443211123"},
    };
    for (const auto& one : cases) {
        info->delay = one.delay;
        info->delayBeforeFirstFrame = one.hidden;
        info->repeatCount = one.repeatCount;
        info->reverse = one.reverse;
        info->reapeatForever = one.forever;
        EXPECT_EQ(seen(AnimationHelper::addFramesAnimation(info), static_cast<int>(std::string(one.seen).size())),
                  one.seen);
    }
}

// Four frames from 3 on would be 3, 4, 5 and 6. The last two do not exist, so 4 stands in for them
// and each turn reads 3444.
TEST_F(AnimationHelperTest, showsTheFrameBeforeInPlaceOfAMissingOne) {
    info->startIndex = 3;
    info->reapeatForever = true;
    EXPECT_EQ(seen(AnimationHelper::addFramesAnimation(info), 8), "34443444");
}

// Flipping is done by a negative horizontal scale, so a scale of 2 becomes -2 across and stays 2
// upwards. Without a description there is no sprite.
TEST_F(AnimationHelperTest, placesNewSprites) {
    info->position = {3, 4};
    info->zOrder = 5;
    info->scale = 2;
    info->rotate = 30;
    info->flipHorizontally = true;
    auto* sprite = AnimationHelper::addFramesAnimation(info);
    EXPECT_EQ(sprite->getParent(), layer);
    EXPECT_EQ(sprite->getPosition(), (Point{3, 4}));
    EXPECT_EQ(sprite->getZOrder(), 5);
    EXPECT_EQ(sprite->getScaleX(), -2);
    EXPECT_EQ(sprite->getScaleY(), 2);
    EXPECT_EQ(sprite->getRotation(), 30);
    EXPECT_EQ(AnimationHelper::addFramesAnimation(nullptr), nullptr);
}

// The first film starts with a frame 2 points wide and has to be 6 wide, which makes a scale of 3,
// or -3 across when flipped.
TEST_F(AnimationHelperTest, showsFilmsInTheirPlace) {
    const StrongPointer<Sprite> loop = AnimationHelper::show(
        {.framePathFormat = "fx_%d", .framesCount = 3, .framesPerSecond = 1, .firstFrame = 2, .width = 6},
        {.layer = layer, .position = {3, 4}, .zOrder = 5, .flipsX = true});
    EXPECT_EQ(loop->getPosition(), (Point{3, 4}));
    EXPECT_EQ(loop->getZOrder(), 5);
    EXPECT_EQ(loop->getScaleX(), -3);
    EXPECT_EQ(loop->getScaleY(), 3);
    const Film once{.framePathFormat = "fx_%d", .framesCount = 2, .framesPerSecond = 1, .repeats = false};
    const StrongPointer<Sprite> gone = AnimationHelper::show(once, {.layer = layer, .delay = 1});
    const StrongPointer<Sprite> stays = AnimationHelper::show(once, {.layer = layer, .scale = 2, .stays = true});
    EXPECT_EQ(stays->getScaleX(), 2);
    // Also lets 4.5 seconds pass for the other two films. The delayed one ends after 1 + 2 = 3
    // seconds and leaves the layer, while the one that stays keeps its parent.
    EXPECT_EQ(seen(loop, 4), "2342");
    EXPECT_EQ(gone->getParent(), nullptr);
    EXPECT_EQ(stays->getParent(), layer);
}

// Four frames of one second end at 4.0 seconds, so nothing may be told at 3.9. When the receiver
// is called, the sprite must already be off the layer.
TEST_F(AnimationHelperTest, removesTheSpriteThenTellsTheReceiver) {
    Receiver receiver;
    info->startSprite = Sprite::create();
    layer->addChild(info->startSprite);
    info->removeOnCompletion = true;
    info->target = &receiver;
    info->completeAction = &Receiver::completed;
    auto* sprite = AnimationHelper::addFramesAnimation(info);
    info->removeOnCompletion = false;  // the description can be used again at once
    step(3.9f);
    EXPECT_FALSE(receiver.completedSprite);
    step(0.1f);
    EXPECT_EQ(receiver.completedSprite, sprite);
    EXPECT_FALSE(receiver.hadParent);
}

// What the delegate creates takes the place of what the description asks for: its own sprite, and
// frame 3 instead of the frames from 1 on.
TEST_F(AnimationHelperTest, asksTheDelegateFirst) {
    struct : AnimationHelperDelegate {
        Sprite* createStartSprite(FrameAnimationInfo*) override { return sprite; }
        Animation* createAnimation(FrameAnimationInfo*) override { return animation; }
        Sprite* sprite = Sprite::create();
        Animation* animation = Animation::create(Array::create({SpriteFrameCache::shared().getFrame("fx_3")}), 1);
    } delegate;
    EXPECT_EQ(AnimationHelper::addFramesAnimation(info, &delegate), delegate.sprite);
    EXPECT_EQ(seen(delegate.sprite, 2), "33");
}

// The number goes into the name's pattern, so 3 finds the frame "fx_3", which is 3 points wide.
TEST_F(AnimationHelperTest, makesSpritesOfSingleFrames) {
    EXPECT_EQ(AnimationHelper::getAnimationSprite(info->name, 3)->getContentSize().width, 3);
    IocContainer::reset();
}
