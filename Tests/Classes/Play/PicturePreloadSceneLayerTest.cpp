/*
 * Checks how a preload screen lays out pictures given as parts of the screen and how their motions
 * run. A constant table feeds the layer; the fixture registers the picture that the table names
 * before it creates the layer, and the tests read the nodes back by their order in the clip layer.
 */
#include "Classes/Play/PicturePreloadSceneLayer.h"

#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

// Copy 1 starts at x = 100, so a position tells which copy it is and how much of the one-second
// move is done.
Action* sail(const PreloadStage& stage) {
    stage.picture->setPositionX(static_cast<float>(stage.copy) * 100);
    return MoveBy::create(1, {stage.screen.width, 0});
}
constexpr PreloadPicture moons[] = {{.name = "moon", .place = {0.1f, 0}, .height = 0.01f}};
// One node is shown per copy: 0 is the first entry, 1 and 2 are the second, 3 is the third with
// its part as a child.
constexpr PreloadPicture pictures[] = {{.name = "moon", .place = {0.5f, 0.5f}, .height = 0.5f},
                                       {.name = "moon", .height = 0.1f, .width = 0.3f, .motion = sail, .copies = 2},
                                       {.place = {0.2f, 0}, .height = 0.5f, .width = 0.1f, .parts = moons}};
constexpr PicturePreload table{pictures, {.font = "Impact", .place = {0.5f, 0.1f}, .height = 0.05f}};

struct PicturePreloadTest : GUIStage {
    PicturePreloadTest() {
        // Twice as wide as high, so at half the screen's height it is as wide as the screen is
        // high.
        SpriteFrameCache::shared().addFrame(SpriteFrame::createWithTexture(Texture::create(Picture::blank(8, 4))),
                                            "moon");
        auto* zone = GameZone::create();
        zone->setName(String::create("zavevir"));
        game = GameController::create(zone);
        layer = PicturePreloadSceneLayer::create<table>(game, true);
        scene->addChild(layer);
    }
    Node* shown(std::size_t index) const { return layer->getClipLayer()->getChildren()->at<Node>(index); }

    StrongPointer<GameController> game;
    StrongPointer<GamePreloadSceneLayer> layer;
};

}  // namespace

TEST_F(PicturePreloadTest, placesPicturesByPartsOfTheScreen) {
    const Size screen = layer->getClipLayer()->getContentSize();
    EXPECT_EQ(shown(0)->getPosition(), Point(screen.width / 2, screen.height / 2));
    EXPECT_FLOAT_EQ(shown(0)->getSizeScaled().width, screen.height);  // as wide as it is in proportion
    EXPECT_FLOAT_EQ(shown(1)->getSizeScaled().width, screen.width * 0.3f);
    EXPECT_FLOAT_EQ(shown(1)->getSizeScaled().height, screen.height * 0.1f);
    EXPECT_FLOAT_EQ(shown(3)->getContentSize().width, screen.width * 0.1f);
    // Parts go by the screen too: a tenth of the parent would be a hundredth of the screen.
    EXPECT_FLOAT_EQ(shown(3)->getChildren()->at<Node>(0)->getPositionX(), screen.width * 0.1f);
    EXPECT_FLOAT_EQ(layer->getPercentageLabel()->getFontSize(), screen.height * 0.05f);
}

TEST_F(PicturePreloadTest, beginsMotionsAnewWithEachLayout) {
    const float width = layer->getClipLayer()->getContentSize().width;
    step(0);
    step(0.5f);
    EXPECT_FLOAT_EQ(shown(2)->getPositionX(), 100 + width / 2);
    // A motion that ran on through the layout would reach 100 + width instead.
    layer->updateGUI();
    step(0);
    step(0.5f);
    EXPECT_FLOAT_EQ(shown(2)->getPositionX(), 100 + width / 2);
}
