/*
 * Checks that pictures move between sprites and between the two states of a button, and that null
 * sprites, items and images are tolerated. The sprites have frames with a size but no texture, so
 * no image has to be loaded.
 */
#include "Classes/Utils/Nodes/SpriteHelpers.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"

using namespace engine;

namespace {

Sprite* spriteOf(const Size& size) {
    return Sprite::createWithFrame(SpriteFrame::create(nullptr, {{0, 0}, size}));
}

TEST(SpriteHelpers, showsThePictureOfAnotherSprite) {
    AutoreleasePool pool;
    struct {
        // An empty size keeps the destination's own 100 x 100; otherwise the asked size is
        // applied.
        Size asked, result;
    } cases[] = {{{}, {100, 100}}, {{50, 50}, {50, 50}}};
    for (const auto& [asked, result] : cases) {
        auto* source = spriteOf({50, 50});
        auto* destination = spriteOf({100, 100});
        CCSwapSpriteAction::create(source, destination, asked)->copy()->update(1);
        EXPECT_EQ(destination->getDisplayFrame(), source->getDisplayFrame());
        EXPECT_EQ(destination->getContentSize(), result);
    }
    // Passes if it simply returns, as there is no destination to show the picture on.
    CCSwapSpriteAction::create(spriteOf({1, 1}), nullptr)->reverse()->update(1);
}

TEST(SpriteHelpers, exchangesThePicturesOfAButton) {
    AutoreleasePool pool;
    auto* off = spriteOf({20, 10});
    auto* on = spriteOf({40, 40});
    on->setScale(0.5f, 2);
    auto* item = SpriteMenuItem::create(off, on);
    item->setTouchArea({1, 2, 3, 4});
    // The expected frames are read before the first swap. The scale travels with its picture, and
    // a second swap restores the start, while the touch area stays as set.
    for (auto [normal, scale] : {std::pair(on->getDisplayFrame(), 2.0f), {off->getDisplayFrame(), 1.0f}}) {
        swapNormalWithSelectedStateSprites(item);
        EXPECT_EQ(cast<Sprite>(item->getNormalImage())->getDisplayFrame(), normal);
        EXPECT_EQ(item->getNormalImage()->getScaleY(), scale);
        EXPECT_EQ(item->getTouchArea(), Rect(1, 2, 3, 4));
    }
    swapNormalWithSelectedStateSprites(nullptr);
    // With nothing to swap in, the normal image must stay.
    item->setSelectedImage(nullptr);
    swapNormalWithSelectedStateSprites(item);
    EXPECT_TRUE(item->getNormalImage());
}

TEST(SpriteHelpers, measuresWhatStandsOut) {
    EXPECT_EQ(getAnchorPointCenteredForTwoRects({7, 8}, {7, 8}), Point(0, 0));
    EXPECT_EQ(getAnchorPointCenteredForTwoRects({100, 50}, {200, 100}), Point(0.5f, 0.5f));
}

}  // namespace
