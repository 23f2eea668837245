/*
 * Puts the screen's bars, and the windows that drop from them, on a stage and checks their nodes,
 * their light and how they close. The first tests use the plain stage with the sample's content
 * and so clean up themselves: the nodes are removed, a frame passes and the container is reset, in
 * that order. The last uses the bar stage with a small layout of its own.
 */
#include <set>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotWinnerLayer.h"
#include "Classes/HUD/LevelInfoLayer.h"
#include "Classes/HUD/TopBarMenuLayer.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Lobby/BottomBarLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Base/Log.h"
#include "Tests/Classes/GUI/BarStage.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

/// The sample game's own bars.
TEST_F(Stage, barsFindAllTheirNodes) {
    // Comes before the bars, which take their layouts from it, and stays until the end of the
    // test.
    const SampleContent content;
    std::string faults;
    const auto sink = engine::setLogSink([&](std::string_view line) {
        // Two kinds of complaint are gathered, one known by how the line starts and the other by
        // how it ends.
        if (line.starts_with("&&&>>>") || line.ends_with("specified."))
            faults.append(line) += '\n';
    });
    for (engine::Node* bar : std::initializer_list<engine::Node*>{TopInfoBarLayer::create(), BottomBarLayer::create(),
                                                                  JackpotWinnerLayer::create()})
        scene->addChild(bar);
    step();
    EXPECT_EQ(faults, "");
    // The sink refers to the local string, so the earlier one is put back before the test ends.
    engine::setLogSink(sink);
    scene->removeAllChildren();
    step();
    IocContainer::reset();
}

TEST_F(Stage, theLightOfTheTopBarMeetsAllItsElements) {
    const SampleContent content;
    auto* bar = TopInfoBarLayer::create();
    scene->addChild(bar);
    bar->startGlowingAnimation(0);
    const engine::String glow("Glow Timeline");
    std::set<const engine::Node*> lit;
    // Looks at the bar after each of 60 frames, three seconds in all, since the elements don't
    // have to be lit at the same time. The set counts an element once however long it glows.
    for (int frame = 0; frame < 60; ++frame) {
        step(0.05f);
        NodeUtils::foreachRecursively(bar, [&](const engine::Node* node) {
            // The manager is asked for first, so that nodes without one are passed over before
            // their timeline is looked up.
            if (CCBUtils::getAnimationManagerFromNode(node) && CCBUtils::isRunningTimeline(node, &glow))
                lit.insert(node);
            return true;
        });
    }
    EXPECT_EQ(lit.size(), 9u) << "eight elements, and one of them in two places";
    scene->removeAllChildren();
    step();
    IocContainer::reset();
}

TEST_F(Stage, whatDropsFromTheTopBarGoesByItselfOrByATouch) {
    const SampleContent content;
    auto* service = IocContainer::sharedInstance()->getActivePlayerService();
    auto* player = ZuvPlayer::create();
    player->setXP(20);
    service->updateActivePlayer(player, true);
    auto* ranks = engine::Array::create();
    for (const char* level : {"0", "1"}) {
        auto* rank = GameRank::create();
        rank->setRank(engine::String::create(level));
        // With 20 points already earned, 1500 - 20 leaves the 1,480 that the window shows.
        rank->setDeltaPoints(1500);
        rank->setMaxBet(2000);
        ranks->addObject(rank);
    }
    IocContainer::sharedInstance()->getGamesModel()->getGamesBundle()->setGameRanks(ranks);

    auto* level = LevelInfoLayer::create(LevelInfoLayerMode::HoverWindow, engine::Point(400, 500));
    scene->addChild(level);
    level->show();
    step(0.5f);
    EXPECT_STREQ(level->getMaxBetLabel()->getString(), "2,000");
    EXPECT_STREQ(level->getRequiredExperienceLabel()->getString(), "1,480");
    EXPECT_TRUE(level->getCCBContentLayer()->isVisible());
    // Four seconds without a touch are enough for the hovering window to go.
    step(0.5f, 8);
    EXPECT_FALSE(level->getCCBContentLayer()->isVisible());

    auto* menu = TopBarMenuLayer::create();
    scene->addChild(menu);
    menu->setPosition(300, 300);
    menu->show();
    step(0.5f);
    EXPECT_TRUE(menu->getMenuSettingsBtn()->isEnabled());
    // This point is close to the menu's own position and leaves it open; the next, 200 to the
    // right of it, is outside and closes it.
    tap({290, 290});
    EXPECT_TRUE(menu->isOnScreen());
    tap({500, 290});
    EXPECT_FALSE(menu->isOnScreen());
    EXPECT_FALSE(menu->getMenuSettingsBtn()->isEnabled());
    scene->removeAllChildren();
    step();
    IocContainer::reset();
}

TEST_F(BarStage, theLevelsWindowInTheMiddleStaysUntilItIsClosed) {
    // Each path leads to a node by the numbers in the layout below: "4,1" is item 1 within menu 4.
    // Both must be changed together.
    configure(R"({"Popups": {"LevelInfo": {"InterfaceFileName": "level.ccbi",
        "TagPaths": {"MaxBetLabel": "1", "LevelUpBonusLabel": "2", "RequiredExperienceLabel": "3",
                     "CloseButton": "4,1", "LeaderboardMenu": "5"}}}})");
    writeLayout("level.ccbi", R"(ColoredNode
  size 960 640
  Label 1
    font Arial
  Label 2
    font Arial
  Label 3
    font Arial
  Menu 4
    MenuItem 1
      size 50 50
      position 600 400
  Menu 5
end
)");
    auto* level = LevelInfoLayer::create(LevelInfoLayerMode::CenteredPopup, engine::Point());
    scene->addChild(level);
    level->show();
    // Ten seconds are far longer than the hovering window lasted, so this mode doesn't close by
    // time.
    step(1, 10);
    EXPECT_TRUE(level->isOnScreen());
    // (25, 25) is the middle of the button's 50 by 50, turned into a place on the screen for the
    // tap.
    tap(level->getCloseButton()->convertToWorldSpace({25, 25}));
    EXPECT_FALSE(level->isOnScreen());
}
