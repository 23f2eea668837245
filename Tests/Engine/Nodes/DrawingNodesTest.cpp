/*
 * Draws clipping nodes, render textures, layers, progress timers, nine-slice sprites, cameras and
 * particles, then reads single pixels back. Each test fills the scene with plain coloured areas,
 * calls draw() and compares colours at points chosen just inside or outside an expected border.
 * Coordinates count from the lower left, as those of the nodes do. Tests that loop over cases
 * empty the scene first where they add new nodes, so that nothing from the case before shows
 * through.
 */
#include "Engine/Nodes/Camera.h"
#include "Engine/Nodes/ClippingNode.h"
#include "Engine/Nodes/NineSliceSprite.h"
#include "Engine/Nodes/ParticleSystem.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Tests/Engine/Render/PictureFolder.h"
#include "Tests/Engine/Render/Screen.h"

using namespace engine;

class DrawingNodesTest : public ScreenTest {
protected:
    /// White, its left half transparent.
    static Sprite* halfSprite(int size) {
        auto picture = Picture::blank(size, size);
        for (int y = 0; y < size; ++y)
            std::fill(picture.at(size / 2, y), picture.at(size / 2, y) + size / 2 * 4, 255);
        auto* texture = Texture::create(std::move(picture));
        // Keeps the border between the halves sharp, so that pixels beside it can be compared
        // exactly.
        texture->setPixelated(true);
        auto* sprite = Sprite::createWithTexture(texture);
        sprite->setAnchorPoint(0, 0);
        return sprite;
    }
    // Shows the white right half of a picture twice as large. The sprite therefore covers only
    // part of its texture, which catches code that takes texture coordinates to run from 0 to 1.
    static Sprite* wholeSprite(int size) {
        auto* sprite = halfSprite(size * 2);
        sprite->setTextureRect({static_cast<float>(size), 0, static_cast<float>(size), static_cast<float>(size)});
        return sprite;
    }
};

TEST_F(DrawingNodesTest, clipsToTheShapeOfItsStencil) {
    struct {
        float threshold;
        bool inverted;
        // Colours expected at x = 5 and 15, in the two halves of the stencil, and at 25, beyond
        // its 20 pixels.
        Color4 left, right, beside;
    } cases[] = {{0.5f, false, black, red, black},
                 {0.5f, true, red, black, red},
                 {1, false, red, red, black},
                 {1, true, black, black, red}};
    for (const auto& [threshold, inverted, left, right, beside] : cases) {
        auto* clip = ClippingNode::create(halfSprite(20));
        clip->setAlphaThreshold(threshold);
        clip->setInverted(inverted);
        clip->addChild(filled(red, {0, 0, 40, 40}));
        scene->removeAllChildren();
        scene->addChild(clip);
        scene->addChild(filled(green, {0, 44, width, 4}));  // what comes after is whole again
        draw();
        EXPECT_EQ(at(5, 5), left) << threshold << inverted;
        EXPECT_EQ(at(15, 5), right) << threshold << inverted;
        EXPECT_EQ(at(25, 5), beside) << threshold << inverted;
        EXPECT_EQ(at(50, 45), green);
    }
}

TEST_F(DrawingNodesTest, narrowsClipsWithinClips) {
    auto* outer = ClippingNode::create(filled(red, {0, 0, 20, 20}));
    auto* inner = ClippingNode::create(filled(red, {10, 10, 20, 20}));
    inner->addChild(filled(red, {0, 0, width, height}));
    outer->addChild(inner);
    outer->addChild(filled(blue, {0, 0, width, 5}));
    scene->addChild(outer);
    draw();
    // Only the overlap of both stencils, from 10 to 20, may show. The next two points each lie in
    // just one of them.
    EXPECT_EQ(at(15, 15), red);
    EXPECT_EQ(at(5, 15), black);
    EXPECT_EQ(at(25, 15), black);
    // Drawn after the inner clip, the blue strip must again be cut by the outer stencil alone,
    // which ends at x = 20.
    EXPECT_EQ(at(19, 4), blue);
    EXPECT_EQ(at(20, 4), black);
}

TEST_F(DrawingNodesTest, fadesAsAWholeInATexture) {
    auto* group = Node::create();
    group->addChild(filled(red, {0, 0, 20, 20}));
    group->addChild(filled(green, {10, 0, 10, 10}));
    // Clipping has to work inside the render texture as well, not only on the screen.
    auto* clip = ClippingNode::create(filled(red, {0, 0, 5, 5}));
    clip->addChild(filled(blue, {0, 0, 20, 20}));
    group->addChild(clip);
    auto* texture = RenderTexture::create({20.5f, 20});
    // Starts transparent, so that places the group doesn't cover stay see-through.
    texture->beginWithClear(0, 0, 0, 0);
    // The group is in no scene; it is drawn by hand and lands in the texture because this stands
    // between begin and end.
    group->visit();
    texture->end();
    texture->getSprite()->setOpacity(128);
    texture->setPosition(10, 10);
    scene->addChild(texture);
    draw();
    EXPECT_EQ(at(12, 28), Color4(128, 0, 0));
    // This point is (15, 5) in the group, where green covers red. Fading the nodes one by one
    // would let red through.
    EXPECT_EQ(at(25, 15), Color4(0, 128, 0));
    EXPECT_EQ(at(12, 12), Color4(0, 0, 128));
    EXPECT_EQ(at(9, 15), black);
    EXPECT_EQ(at(31, 15), black);
    // A size without area, or one too large for a texture, gives no object.
    EXPECT_FALSE(RenderTexture::create({0, 20}));
    EXPECT_FALSE(RenderTexture::create({20, 1e9f}));
}

TEST_F(DrawingNodesTest, layersFadeWithAllThatIsOnThem) {
    auto* layer = filled(red, {10, 10, 20, 20});
    layer->addChild(filled(green, {0, 0, 10, 10}));
    layer->setOpacity(128);
    scene->addChild(layer);
    draw();
    // Without a texture the layer's opacity leaves its child alone; with one, the child fades too.
    EXPECT_EQ(at(12, 12), green);
    layer->enableRenderingToTexture(true);
    draw();
    EXPECT_EQ(at(12, 12), Color4(0, 128, 0));
    EXPECT_EQ(at(25, 25), Color4(128, 0, 0));
    layer->setContentSize(40, 20);
    layer->setOpacity(255);
    draw();
    // The layer now reaches x = 50, so a texture kept at its old width of 20 would leave this
    // point black.
    EXPECT_EQ(at(45, 12), red);
    layer->enableRenderingToTexture(false);
    draw();
    EXPECT_EQ(at(45, 12), red);
}

TEST_F(DrawingNodesTest, showsPartsOfASprite) {
    using Type = ProgressTimer::Type;
    // Which quarters show: lower left, lower right, upper left, upper right.
    struct {
        Type type;
        float percentage;
        Point midpoint, rate;
        bool reversed;
        const char* shown;
    } cases[] = {{Type::Bar, 50, {0, 0.5f}, {1, 0}, false, "1010"},
                 {Type::Bar, 50, {1, 0.5f}, {1, 0}, false, "0101"},
                 {Type::Bar, 50, {0.5f, 0}, {0, 1}, false, "1100"},
                 {Type::Bar, 50, {0.5f, 1}, {0, 1}, false, "0011"},
                 {Type::Bar, 0, {0, 0}, {1, 0}, false, "0000"},
                 {Type::Bar, 130, {0, 0}, {1, 0}, false, "1111"},
                 {Type::Radial, 25, {0.5f, 0.5f}, {1, 0}, false, "0001"},
                 {Type::Radial, 75, {0.5f, 0.5f}, {1, 0}, false, "1101"},
                 {Type::Radial, 50, {0.5f, 0.5f}, {1, 0}, true, "1010"},
                 {Type::Radial, 100, {0.5f, 0.5f}, {1, 0}, true, "1111"}};
    for (const auto& [type, percentage, midpoint, rate, reversed, shown] : cases) {
        auto* timer = ProgressTimer::create(wholeSprite(20));
        timer->setAnchorPoint(0, 0);
        timer->setType(type);
        timer->setMidpoint(midpoint);
        timer->setBarChangeRate(rate);
        timer->setReverseDirection(reversed);
        timer->setPercentage(percentage);
        scene->removeAllChildren();
        scene->addChild(timer);
        draw();
        // Bit 0 of i picks the column and bit 1 the row, in the order of the string. The points 5
        // and 14 lie clear of the borders between quarters.
        for (int i = 0; i < 4; ++i)
            EXPECT_EQ(at(i % 2 ? 14 : 5, i / 2 ? 14 : 5).red, shown[i] == '1' ? 255 : 0)
                << shown << " at " << percentage << ", quarter " << i;
    }
}

TEST_F(DrawingNodesTest, stretchesAllButTheCorners) {
    auto picture = Picture::blank(3, 3);  // red corners on blue edges around a green middle
    for (int i = 0; i < 9; ++i) {
        // Counted row by row, the middle is 4, edges are odd and corners even. The part is the
        // colour channel to fill: 0 red, 1 green, 2 blue.
        const int part = i == 4 ? 1 : i % 2 ? 2 : 0;
        picture.pixels[i * 4 + part] = 255;
        picture.pixels[i * 4 + 3] = 255;
    }
    auto* texture = Texture::create(std::move(picture));
    texture->setPixelated(true);
    auto* sprite = NineSliceSprite::create(SpriteFrame::createWithTexture(texture));
    // No insets are given, so the picture is split in thirds and each corner stays one pixel wide
    // at any size.
    sprite->setContentSize(30, 20);
    sprite->setAnchorPoint(0, 0);
    scene->addChild(sprite);
    draw();
    for (const auto& [x, y, color] : std::initializer_list<std::tuple<int, int, Color4>>{
             {0, 0, red}, {29, 19, red}, {1, 0, blue}, {28, 19, blue}, {0, 10, blue}, {1, 1, green}, {28, 18, green}})
        EXPECT_EQ(at(x, y), color) << x << ", " << y;
}

TEST_F(DrawingNodesTest, turnsWithItsCamera) {
    auto* sheet = filled(red, {22, 14, 20, 20});
    scene->addChild(sheet);
    struct {
        Camera::Vector eye, up;
        int heightShown;
    } cases[] = {{{0, 0, 1}, {0, 1, 0}, 20}, {{0, 1, 0}, {0, 0, -1}, 0}, {{0, 0, -1}, {0, -1, 0}, 20}};
    for (const auto& [eye, up, heightShown] : cases) {
        sheet->getCamera()->setEye(eye);
        sheet->getCamera()->setUp(up);
        draw();
        int shown = 0;
        for (int y = 0; y < height; ++y)
            shown += at(32, y) == red;
        EXPECT_EQ(shown, heightShown) << eye.x << eye.y << eye.z;
    }
}

TEST_F(DrawingNodesTest, sendsParticlesAndEnds) {
    PictureFolder folder;
    folder.write("sparks.plist",
                 "<plist version=\"1.0\"><dict><key>mostParticles</key><string>8</string>"
                 "<key>emissionRate</key><string>10000</string><key>duration</key><string>0</string>"
                 "<key>life</key><string>1 0.1</string><key>startSize</key><string>6</string>"
                 "<key>startColor</key><string>0 255 0 255</string><key>endColor</key><string>0 255 0 255"
                 "</string><key>gravity</key><string>0 x</string><key>unknown</key><string>1</string>"
                 "</dict></plist>");
    auto* sparks = ParticleSystem::createWithFile(folder.path("sparks.plist"));
    ASSERT_TRUE(sparks);
    EXPECT_FALSE(ParticleSystem::createWithFile(folder.path("missing.plist")));
    sparks->setAutoRemoveOnFinish(true);
    auto* hand = Node::create();
    hand->setPosition(10, 10);
    hand->addChild(sparks);
    scene->addChild(hand);
    draw();
    Director::sharedDirector()->stepFrame(0.1f);
    EXPECT_EQ(sparks->getParticleCount(), 8u);
    EXPECT_FALSE(sparks->isActive());

    // The particles were sent at (10, 10) and keep that place when their parent moves.
    hand->setPosition(40, 10);  // free particles stay behind
    draw();
    EXPECT_EQ(at(10, 10), green);
    EXPECT_EQ(at(40, 10), black);
    // Grouped particles move with the parent, so they show at its new place without another step.
    sparks->settings.belonging = ParticleSettings::Belonging::Grouped;
    sparks->resetSystem();
    Director::sharedDirector()->stepFrame(0.1f);
    hand->setPosition(30, 30);
    draw();
    EXPECT_EQ(at(30, 30), green);

    // The longest life is 1 + 0.1 s; after 1.2 s the last particle is gone and the system removes
    // itself.
    for (int i = 0; i < 12; ++i)
        Director::sharedDirector()->stepFrame(0.1f);
    EXPECT_EQ(hand->getChildrenCount(), 0u);
}
