/*
 * Draws small scenes through the whole path from nodes to GLRenderer and compares single pixels,
 * and in some tests the number of draw calls. Tests add nodes to the scene of ScreenTest, call
 * draw(), and then look at the result with at(), whose coordinates count from the lower left. They
 * cover batching by texture, blending, nested scissors, flipped and turned frames, and the
 * recovery from a lost GL context.
 */
#include "Engine/Render/GLRenderer.h"

#include <gtest/gtest.h>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/ScissorScope.h"
#include "Engine/Render/Texture.h"
#include "Tests/Engine/Render/PictureFolder.h"
#include "Tests/Engine/Render/Screen.h"

using namespace engine;

namespace {

/// A picture of one colour with alpha.
Sprite* sprite(Color4 color, int width, int height) {
    auto picture = Picture::blank(width, height);
    // Pixels are four bytes in the order red, green, blue, alpha, so i % 4 picks the channel.
    for (std::size_t i = 0; i < picture.pixels.size(); ++i)
        picture.pixels[i] = std::array{color.red, color.green, color.blue, color.alpha}[i % 4];
    auto* made = Sprite::createWithTexture(Texture::create(std::move(picture)));
    // With the anchor in the lower left corner, a position is the corner of the area covered, as
    // with filled().
    made->setAnchorPoint(0, 0);
    return made;
}

}  // namespace

TEST_F(ScreenTest, drawsInOrderWhateverTheTexture) {
    scene->addChild(filled(red, {0, 0, 20, 20}));
    scene->addChild(sprite({0, 255, 0, 255}, 10, 20));
    scene->addChild(filled(blue, {0, 0, 20, 10}));
    // Plain colour takes a texture place as well. With one place per call, the order plain,
    // picture, plain needs 3 calls; with all places in use, a single call has to keep the same
    // order.
    for (const auto& [textures, calls] : {std::pair(1U, 3U), {GLRenderer::mostTextures, 1U}}) {
        renderer->setTexturesPerCall(textures);
        draw();
        EXPECT_EQ(at(5, 5), blue);
        EXPECT_EQ(at(5, 15), green);
        EXPECT_EQ(at(15, 15), red);
        EXPECT_EQ(at(25, 5), black);
        EXPECT_EQ(renderer->getDrawCalls(), calls);
    }
}

TEST_F(ScreenTest, drawsManyTexturesAndAddedLightInFewCalls) {
    constexpr int pictures = 20;
    const BlendFunction added{BlendFunction::SourceAlpha, BlendFunction::One};
    renderer->setTexturesPerCall(GLRenderer::mostTextures);
    for (int i = 0; i < pictures; ++i) {
        auto* picture = sprite({static_cast<std::uint8_t>(10 * i), 0, 0, 255}, 3, 10);
        picture->setPositionX(static_cast<float>(3 * i));
        scene->addChild(picture);
        // Each strip of added light follows a picture with ordinary blending, so the blend
        // function changes between neighbours. That must not start a new call.
        scene->addChild(filled({0, 255, 0, 128}, {3.0f * static_cast<float>(i), 0, 3, 5}, added));
    }
    draw();
    for (int i = 0; i < pictures; ++i) {
        EXPECT_EQ(at(3 * i + 1, 8), Color4(static_cast<std::uint8_t>(10 * i), 0, 0)) << i;
        EXPECT_EQ(at(3 * i + 1, 2), Color4(static_cast<std::uint8_t>(10 * i), 128, 0)) << i;
    }
    // 20 pictures at seven per call make 7 + 7 + 6.
    EXPECT_EQ(renderer->getDrawCalls(), 3U) << "seven of them and the plain colour in each";
}

TEST_F(ScreenTest, blendsAndStaysOpaque) {
    const BlendFunction ordinary{BlendFunction::SourceAlpha, BlendFunction::OneMinusSourceAlpha};
    const BlendFunction added{BlendFunction::SourceAlpha, BlendFunction::One};
    scene->addChild(filled(red, {0, 0, 40, 10}));
    // Half green over red: 255 * 128 / 255 = 128 green, and 255 * 127 / 255 = 127 of the red is
    // left. Added light in the next line leaves the red at 255.
    scene->addChild(filled({0, 255, 0, 128}, {0, 0, 10, 10}, ordinary));
    scene->addChild(filled({0, 255, 0, 128}, {10, 0, 10, 10}, added));
    // The colour in a picture is already multiplied by its alpha: 128 green arrives as 128.
    // Multiplied once more, it would come out as 64.
    auto* half = sprite({0, 128, 0, 128}, 10, 10);
    half->setPositionX(20);
    scene->addChild(half);
    draw();
    EXPECT_EQ(at(5, 5), Color4(127, 128, 0));
    EXPECT_EQ(at(15, 5), Color4(255, 128, 0));
    EXPECT_EQ(at(25, 5), Color4(127, 128, 0));
}

TEST_F(ScreenTest, fillsTheHolesThatMasksCut) {
    scene->addChild(filled(red, {0, 0, 40, 20}));
    // Source colour counts for nothing here, and the full alpha of black takes away all that was
    // there, alpha included. This leaves a hole from x = 10 to 30.
    scene->addChild(filled(black, {10, 0, 20, 20}, {BlendFunction::Zero, BlendFunction::OneMinusSourceAlpha}));
    // The saturating factor is the smaller of the source alpha and 1 minus the alpha already
    // there. Over opaque red it is 0, so nothing is added; in the hole it is 1, so green appears
    // in full. Below y = 10 nothing fills the hole.
    scene->addChild(filled(green, {0, 10, 40, 10}, {BlendFunction::SourceAlphaSaturate, BlendFunction::One}));
    draw();
    EXPECT_EQ(at(5, 15), red);
    EXPECT_EQ(at(15, 15), green);
    EXPECT_EQ(at(15, 5), black);
    EXPECT_EQ(at(35, 15), red);
}

TEST_F(ScreenTest, cutsNestedRectangles) {
    struct Cut : Node {
        Rect rect;
        void visit() override {
            // The scope has to last until the children are drawn; its end brings back the
            // rectangle of the parent.
            const ScissorScope cut(*Director::sharedDirector()->getRenderer(), rect);
            Node::visit();
        }
    };
    auto outer = Retained<Cut>::adopt(new Cut);
    outer->rect = {0, 0, 30, 30};
    auto inner = Retained<Cut>::adopt(new Cut);
    // Reaches from (10, 20) to (40, 50), of which the outer rectangle leaves (10, 20) to (30, 30).
    inner->rect = {10, 20, 30, 30};
    inner->addChild(filled(red, {0, 0, width, height}));
    outer->addChild(inner);
    // Drawn after the inner cut has ended but within the outer one, so it must reach to x = 30 and
    // no further.
    outer->addChild(filled(blue, {0, 0, width, 5}));
    scene->addChild(outer);
    // Lies outside both cuts, which shows that nothing of them remains after the outer node.
    scene->addChild(filled(green, {0, 46, width, 2}));
    draw();
    for (const auto& [x, y, color] : std::initializer_list<std::tuple<int, int, Color4>>{{10, 20, red},
                                                                                         {29, 29, red},
                                                                                         {9, 20, black},
                                                                                         {10, 19, black},
                                                                                         {30, 29, black},
                                                                                         {29, 30, black},
                                                                                         {29, 4, blue},
                                                                                         {30, 4, black},
                                                                                         {60, 47, green}})
        EXPECT_EQ(at(x, y), color) << x << ", " << y;
}

TEST_F(ScreenTest, showsFramesUprightFlippedAndTurned) {
    PictureFolder folder;
    auto sheet = Picture::blank(8, 8);
    const auto paint = [&sheet](int x, int y, Color4 color) {
        const std::uint8_t bytes[] = {color.red, color.green, color.blue, color.alpha};
        std::copy(std::begin(bytes), std::end(bytes), sheet.at(x, y));
    };
    // Upright from the upper left: red green / blue black; the same beside it, turned clockwise: blue red / black
    // green.
    for (const auto& [x, y, color] : std::initializer_list<std::tuple<int, int, Color4>>{{0, 0, red},
                                                                                         {1, 0, green},
                                                                                         {0, 1, blue},
                                                                                         {1, 1, black},
                                                                                         {4, 0, blue},
                                                                                         {5, 0, red},
                                                                                         {4, 1, black},
                                                                                         {5, 1, green}})
        paint(x, y, color);
    auto* texture = Texture::create(std::move(sheet));
    // Without smoothing, neighbouring colours don't mix and pixels can be compared exactly.
    texture->setPixelated(true);
    // Returns the sprite so that the caller can still flip it; draw() comes after all four are set
    // up.
    const auto show = [&](Rect rect, bool rotated, float x) {
        auto* sprite = Sprite::createWithFrame(SpriteFrame::create(texture, rect, rotated, {}, rect.size));
        sprite->setAnchorPoint(0, 0);
        sprite->setPositionX(x);
        scene->addChild(sprite);
        return sprite;
    };
    show({0, 0, 2, 2}, false, 0);
    show({4, 0, 2, 2}, true, 10);
    // Flips apply to the upright picture, also for a turned frame: here green comes to the upper
    // left, and in the next one red comes to the lower left.
    show({0, 0, 2, 2}, false, 20)->setFlipX(true);
    show({4, 0, 2, 2}, true, 30)->setFlipY(true);
    draw();
    for (const int x : {0, 10}) {
        EXPECT_EQ(at(x, 1), red) << x;
        EXPECT_EQ(at(x + 1, 1), green) << x;
        EXPECT_EQ(at(x, 0), blue) << x;
    }
    EXPECT_EQ(at(20, 1), green);
    EXPECT_EQ(at(21, 0), blue);
    EXPECT_EQ(at(30, 0), red);
    EXPECT_EQ(at(31, 0), green);
}

TEST_F(ScreenTest, bringsEverythingBackAfterALostContext) {
    PictureFolder folder;
    auto file = Picture::blank(4, 4);
    std::fill(file.pixels.begin(), file.pixels.end(), 255);
    writePng(file, folder.path("white.png"));
    scene->addChild(sprite({0, 255, 0, 255}, 10, 10));
    auto* fromFile = Sprite::createWithFile(folder.path("white.png"));
    fromFile->setPosition(22, 2);
    scene->addChild(fromFile);
    // Three sources to restore: pixels given in memory, a file, and this target, whose blue was
    // painted by GL itself.
    auto* target = Texture::createTarget(10, 10);
    renderer->beginTarget(*target);
    renderer->clear(0, 0, 1, 1);
    renderer->endTarget();
    auto* painted = Sprite::createWithTexture(target);
    painted->setPosition(35, 5);
    scene->addChild(painted);
    // The first round draws before any loss and the other two after one each, so the recovery has
    // to work repeatedly.
    for (int i = 0; i < 3; ++i) {
        draw();
        EXPECT_EQ(at(5, 5), green);
        EXPECT_EQ(at(22, 2), Color4(255, 255, 255));
        EXPECT_EQ(at(35, 5), blue);
        // This order matters: what exists just in the old context can be fetched only while that
        // context is still there, and new GL objects need the new one.
        renderer->prepareForLostContext();
        view->replaceContext();
        renderer->contextWasReplaced();
    }
}
