/*
 * Shows masks over a collection of games and checks that the collection cannot be scrolled
 * meanwhile. The masks node and the layers it opens are children of one stage, which lets the test
 * count the layers. Dismissing the layer frees the scrolling and calls the closure once.
 */
#include "Classes/Lobby/FeaturedGameMasks.h"

#include <gtest/gtest.h>

#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct Games : engine::Node, GameIconsCollection {
    using GameIconsCollection::init;
    void reloadData() override {}
    void updateBackgroundSprite(engine::Sprite*) override {}
    void updateTournamentsBadges() override {}
    // Keeps the last setting, so that the test can see when the masks hold the games and when they
    // let go.
    void setScrollEnabled(bool enabled) override { isFree = enabled; }
    bool isScrollEnabled() const override { return isFree; }
    void scrollToGameZoneID(long, bool) override {}
    void scrollToRelativeContentOffset(float) override {}

    bool isFree = true;
};

struct Masks : testing::Test, SampleContent, GameServer {
    Masks() {
        stage->addChild(masks);
        engine::Director::sharedDirector()->runWithScene(stage);
        frame();
    }
    // The masks node itself is a child of the stage too and is taken off the count.
    unsigned countMasks() const { return stage->getChildrenCount() - 1; }

    // Stays 0 when a second layer replaces the first; only the dismissal raises it.
    int dismissed = 0;
    StrongPointer<engine::Scene> stage = engine::Scene::create();
    StrongPointer<Games> games = engine::autoreleased(new Games);
    StrongPointer<FeaturedGameMasks> masks = FeaturedGameMasks::create(
        static_cast<GameIconsCollection*>(games.getObject()), ClosureDelegate<>::create([this] { ++dismissed; }));
};

}  // namespace

TEST_F(Masks, holdTheGamesStillUntilTheLastOneHasGone) {
    using Kind = FeaturedGameMasks::MaskKind;
    masks->showTopThreeLayer(Kind::NewPlayer);
    masks->showTopThreeLayer(Kind::LevelUp);
    EXPECT_EQ(countMasks(), 1u) << "one takes the other's place";
    EXPECT_FALSE(games->isFree);
    masks->dissmissTopThreeAction();
    EXPECT_EQ(countMasks(), 0u);
    EXPECT_FALSE(masks->isShown());
    EXPECT_TRUE(games->isFree);
    EXPECT_EQ(dismissed, 1);
}
