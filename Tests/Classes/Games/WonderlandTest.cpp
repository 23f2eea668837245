/*
 * Checks two moving decorations against the clock: a pair of waves that run round the edge of a
 * reel, and a header that alternates between its title and hints. The tests add each one to the
 * scene, start it, step through time and compare what is seen. Stopping matters as much as
 * running, as it must hide the waves and bring the header back to its title.
 */
#include "Classes/Games/Wonderland/ChasingWaves.h"
#include "Classes/Games/Wonderland/WonderlandHeader.h"
#include "Engine/Nodes/Sprite.h"
#include "Tests/Classes/GUI/GUIStage.h"

using engine::Node;

namespace {

struct Wonderland : GUIStage {
    static engine::Sprite* wave() {
        auto* picture = engine::Sprite::create();
        picture->setContentSize(30, 100);
        return picture;
    }
    /// The panels of the header that are seen.
    static std::string seen(const Node* header) {
        // One sign for each panel in child order. Only full opacity gives a plus, so a panel in
        // the middle of a fade counts as not seen.
        std::string opaque;
        for (const auto* panel : header->getChildren()->all<engine::ColoredNode>())
            opaque += panel->getOpacity() == 255 ? "+" : "-";
        return opaque;
    }
};

}  // namespace

TEST_F(Wonderland, wavesChaseEachOtherRoundTheReel) {
    auto* waves = ChasingWaves::create(engine::Size{150, 400}, wave(), wave());
    scene->addChild(waves);
    waves->start();
    const Node* first = waves->getChildren()->at<Node>(0);
    const Node* second = waves->getChildren()->at<Node>(1);
    // The two waves stay opposite each other through the centre of the reel: their positions add
    // up to 150, 400 in each case. For example, 0, 150 goes with 150, 250, and 25, 400 goes with
    // 125, 0.
    const auto expect = [&](engine::Point one, engine::Point other, float rotation) {
        EXPECT_LT(first->getPosition().distance(one), 0.1f) << first->getPositionX() << " " << first->getPositionY();
        EXPECT_LT(second->getPosition().distance(other), 0.1f)
            << second->getPositionX() << " " << second->getPositionY();
        EXPECT_FLOAT_EQ(first->getRotation(), rotation);
    };
    step(0);
    step(0.4f);
    expect({0, 150}, {150, 250}, 0);
    step(0.8f);
    expect({25, 400}, {125, 0}, 90);
    // By now 2 seconds have passed, and the waves stand where they stood after 0.4, so the course
    // repeats after 1.6 seconds.
    step(0.8f);
    expect({0, 150}, {150, 250}, 0);
    waves->stop();
    EXPECT_FALSE(waves->isVisible());
}

TEST_F(Wonderland, headerShowsItsTitleAndHintsInTurn) {
    auto* header = WonderlandHeader::create();
    scene->addChild(header);
    header->startHeaderAnimation();
    const std::string title = "++--";  // and stars, which stay
    EXPECT_EQ(seen(header), title);
    const auto after = [&](float seconds) {
        step(0.5f, static_cast<int>(seconds * 2));
        return seen(header);
    };
    // The seconds add up from one call to the next: a hint at 18, the title again at 27 and a
    // different hint at 44.
    const auto hint = after(18);
    EXPECT_NE(hint, title);
    EXPECT_EQ(after(9), title);
    const auto other = after(17);
    EXPECT_NE(other, title);
    EXPECT_NE(other, hint);
    // The header is showing a hint at this moment, so the title must return at once, and 40 more
    // seconds must not start the turns again.
    header->stopHeaderAnimation();
    EXPECT_EQ(seen(header), title);
    EXPECT_EQ(after(40), title);
}
