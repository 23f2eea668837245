/*
 * Checks which pixels of a sprite count as opaque, what size it takes, and how it fares without a
 * picture or under an animation. The fixture writes a small sheet into its own folder and loads it
 * into the shared SpriteFrameCache, from which the tests fetch frames by name. Its destructor
 * resets the Director while the pool and the folder still exist, as members go after the
 * destructor's body.
 */
#include "Engine/Nodes/Sprite.h"

#include <gtest/gtest.h>

#include "Engine/Actions/Animate.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Engine/Render/PictureFolder.h"

using namespace engine;

class SpriteTest : public testing::Test {
protected:
    SpriteTest() {
        folder.writeSheet();
        SpriteFrameCache::shared().addSheet(folder.path("sheet.plist"));
    }
    ~SpriteTest() override { Director::reset(); }

    AutoreleasePool pool;
    PictureFolder folder;
};

TEST_F(SpriteTest, looksAtThePixelsOfItsFrame) {
    // Where the sheet's only opaque pixel shows, from the sprite's lower left corner.
    struct {
        const char* frame;
        bool flipX, flipY;
        // "cut" has the middle of its 4 x 2 pixels at (5 + 1, 4 - 2) = (6, 2) of the 10 x 8
        // original, so their corner is (4, 1) and the pixel shows at (5.5, 2.5). Flips mirror
        // within the whole original, hence (4.5, 5.5).
        Point opaque;
    } cases[] = {{"upright", false, false, {1.5f, 1.5f}}, {"upright", true, false, {2.5f, 1.5f}},
                 {"upright", false, true, {1.5f, 0.5f}},  {"turned", false, false, {0.5f, 1.5f}},
                 {"turned", true, true, {3.5f, 0.5f}},    {"cut", false, false, {5.5f, 2.5f}},
                 {"cut", true, true, {4.5f, 5.5f}}};
    for (const auto& [frame, flipX, flipY, opaque] : cases) {
        auto* sprite = Sprite::createWithFrameName(frame);
        sprite->setFlipX(flipX);
        sprite->setFlipY(flipY);
        const Size size = sprite->getContentSize();
        // Halves are exact in float, so the pixel centres can be compared for equality.
        for (float x = 0.5f; x < size.width; ++x)
            for (float y = 0.5f; y < size.height; ++y)
                EXPECT_EQ(sprite->isOpaqueAt({x, y}), opaque == Point(x, y))
                    << frame << " " << flipX << flipY << " at " << x << ", " << y;
    }
}

TEST_F(SpriteTest, isSmallerThanThePixelsOfADenseSheet) {
    const std::string before = "<key>textureFileName";
    std::string sheet = folder.read("sheet.plist");
    folder.write("dense.plist", sheet.insert(sheet.find(before), "<key>pixelsPerPoint</key><string>2</string>"));
    // Both sheets use the same frame names, so the first one goes before the second is loaded.
    SpriteFrameCache::shared().removeSheet(folder.path("sheet.plist"));
    ASSERT_TRUE(SpriteFrameCache::shared().addSheet(folder.path("dense.plist")));
    const auto* sprite = Sprite::createWithFrameName("upright");
    EXPECT_EQ(sprite->getContentSize(), Size(2, 1));
    // At 2 pixels per point the opaque pixel covers 0.5 to 1 both ways.
    EXPECT_TRUE(sprite->isOpaqueAt({0.75f, 0.75f}));
    EXPECT_FALSE(sprite->isOpaqueAt({1.25f, 0.75f}));
}

TEST_F(SpriteTest, staysEmptyWithoutAPicture) {
    for (auto* sprite : {Sprite::create(), Sprite::createWithFrameName("unknown"),
                         Sprite::createWithFile(folder.path("missing.png")), Sprite::createWithFrame(nullptr)}) {
        ASSERT_TRUE(sprite);
        EXPECT_FALSE(sprite->getDisplayFrame());
        EXPECT_EQ(sprite->getContentSize(), Size());
        sprite->visit();
    }
}

TEST_F(SpriteTest, animatesAndComesBackToItsFrame) {
    auto& cache = SpriteFrameCache::shared();
    auto* frames = Array::create({AnimationFrame::create(cache.getFrame("upright"), 2), cache.getFrame("turned")});
    // One round takes 2 + 1 units of 0.1 s, so two rounds take 0.6 s.
    auto* animation = Animation::create(frames, 0.1f, 2);
    animation->setRestoreOriginalFrame(true);
    auto* sprite = Sprite::createWithFrameName("cut");
    auto* animate = Animate::create(animation);
    EXPECT_FLOAT_EQ(animate->getDuration(), 0.6f);

    animate->startWithTarget(sprite);
    animate->step(0);
    // Expected after 0.1 s, 0.2 s and so on: the second round starts at 0.3 s, and at 0.6 s the
    // last frame stays.
    const char* shown[] = {"upright", "turned", "upright", "upright", "turned", "turned"};
    animate->step(0.1f);
    for (const char* name : shown) {
        EXPECT_EQ(sprite->getDisplayFrame(), cache.getFrame(name)) << name << " at " << animate->getElapsed();
        animate->step(0.1f);
    }
    EXPECT_TRUE(animate->isDone());
    animate->stop();
    EXPECT_EQ(sprite->getDisplayFrame(), cache.getFrame("cut"));
}
