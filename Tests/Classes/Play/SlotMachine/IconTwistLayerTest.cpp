/*
 * Runs the animations of a layer of twenty icons, the twist, the slide-in and the shuffle, and
 * checks places, opacity and the mode that the listener is told at the end. The fixture's fill()
 * puts icons on a grid of five columns and four rows, and the test keeps hold of them to look at
 * each.
 */
#include "Classes/Play/SlotMachine/IconTwistLayer.h"

#include "Engine/Nodes/Sprite.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Point;
using engine::Sprite;
using Mode = IconTwistLayer::Mode;

struct TwistListener : engine::Object, IconTwistLayer_Delegate {
    void animationFinished(IconTwistLayer*, Mode mode) override { finished = mode; }
    Mode finished = Mode::None;
};

class IconTwistLayerTest : public Stage {
protected:
    IconTwistLayerTest() {
        layer->setContentSize(500, 400);
        scene->addChild(layer);
    }
    static Point placeOf(std::size_t icon) {
        return {50 + 100 * static_cast<float>(icon / 4), 50 + 100 * static_cast<float>(icon % 4)};
    }
    void fill(std::size_t count) {
        // Goes on from the icons there are: after 19, fill(20) adds just one. Clearing the layer
        // doesn't empty this list.
        for (std::size_t i = icons.size(); i < count; ++i) {
            icons.emplace_back(Sprite::create());
            icons.back()->setPosition(placeOf(i));
            layer->addContainer(icons.back());
        }
    }

    // Declared before the layer, whose initializer needs it.
    engine::Retained<TwistListener> listener = engine::Retained<TwistListener>::adopt(new TwistListener);
    StrongPointer<IconTwistLayer> layer = IconTwistLayer::create(nullptr, listener.get());
    std::vector<StrongPointer<Sprite>> icons;
};

TEST_F(IconTwistLayerTest, takesTwentyIconsAndOneAnimationAtATime) {
    fill(19);
    EXPECT_FALSE(layer->animationBeginTwist(1));
    fill(20);
    EXPECT_TRUE(layer->animationBeginTwist(1));
    EXPECT_FALSE(layer->animationBeginShuffle(1));
    // During an animation this changes nothing, so the 21st icon finds the layer full. After the
    // end the same call empties it.
    layer->clearIcons();
    fill(21);
    EXPECT_EQ(layer->getChildrenCount(), 20u);
    step(0.1f, 12);
    EXPECT_EQ(listener->finished, Mode::Twist);
    layer->clearIcons();
    EXPECT_EQ(layer->getChildrenCount(), 0u);
}

TEST_F(IconTwistLayerTest, twistsEachIconToTheOppositePlace) {
    fill(20);
    layer->animationBeginTwist(3.75f);
    std::vector<Point> before(20);
    for (int frame = 0; frame < 230; ++frame) {
        for (std::size_t i = 0; i < 20; ++i)
            before[i] = icons[i]->getPosition();
        step();
        for (std::size_t i = 0; i < 20; ++i)
            EXPECT_LT(icons[i]->getPosition().distance(before[i]), 15) << i << " jumps in frame " << frame;
    }
    for (std::size_t i = 0; i < 20; ++i) {
        // Half a turn about the middle takes icon 0 from 50, 50 to 450, 350. Whole turns more or
        // less don't count in the rotation.
        EXPECT_LT(icons[i]->getPosition().distance(Point{500, 400} - placeOf(i)), 0.01f);
        EXPECT_NEAR(std::remainder(icons[i]->getRotation() - 180, 360), 0, 0.01);
    }
}

TEST_F(IconTwistLayerTest, slidesTheIconsInOneAfterTheOther) {
    fill(20);
    layer->animationBeginSlideappear(2);
    const auto countOpaque = [&] {
        return std::count_if(icons.begin(), icons.end(), [](auto& icon) { return icon->getOpacity() == 255; });
    };
    EXPECT_EQ(countOpaque(), 0);
    // One second of two has passed, so ten of the twenty icons are in.
    step(0.125f, 8);
    EXPECT_EQ(countOpaque(), 10);
    step(0.125f, 9);
    EXPECT_EQ(countOpaque(), 20);
    for (std::size_t i = 0; i < 20; ++i)
        EXPECT_EQ(icons[i]->getPosition(), placeOf(i));
    EXPECT_EQ(listener->finished, Mode::Slideappear);

    layer->animationBeginShuffle(1);
    step(0.1f, 10);
    EXPECT_EQ(icons[0]->getOpacity(), 63);
    EXPECT_EQ(listener->finished, Mode::Shuffle);
}
