/*
 * Opens the leaderboard popups over a fake server and checks the lists, the player's own row, the
 * gift buttons, the loading spinner and the countdown. The fixture signs in a player and clears
 * the requests, so that answer(0, ...) means the first question of the popup. A test opens a
 * popup, answers its questions by index and then reads labels out of the table cells by their
 * tags. The table counts its cells from the bottom, which the index sums in the tests follow.
 */
#include <gtest/gtest.h>

#include "Classes/Features/Leaderboard/LeaderboardPopupLayer.h"
#include "Classes/Features/Leaderboard/LeaderboardTabsPopupLayer.h"
#include "Classes/Features/Leaderboard/TimeboardSprite.h"
#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;

namespace {

/// The player 7 of level 20, and a server that the test answers for.
struct Leaderboards : testing::Test, SampleContent, GameServer {
    // A scene has to run and the texts have to be loaded before a popup can be shown. The player's
    // 4000 points and 1500 daily points come back in the tests as "4,000" and "1,500". Requests
    // made up to here are dropped, or the indexes given to answer() would be off.
    Leaderboards() {
        engine::Director::sharedDirector()->runWithScene(engine::Scene::create());
        frame();
        locator()->getLocalizer()->initialize();
        auto* player = ZuvPlayer::create();
        player->setUserId(7);
        player->setRank(String::create("20"));
        player->setPoints(4000);
        player->setPointsDaily(1500);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        java.requests.clear();
    }
    // The connection is kept in static settings, which outlive the fixture; without this the next
    // test would start connected.
    ~Leaderboards() override { connect(false); }
    static void connect(bool isConnected) {
        SettingsManager::setUserConnectedToFacebook(isConnected, isConnected ? String::create("7") : nullptr,
                                                    isConnected ? String::create("t") : nullptr);
    }
    StrongPointer<LeaderboardPopupLayer> open() {
        const StrongPointer<LeaderboardPopupLayer> popup = LeaderboardPopupLayer::create();
        locator()->getGUIManager()->presentPopupLayer(popup, true);
        // 12 steps of 0.05 make 0.6 seconds for the popup to come in.
        for (int i = 0; i < 12; ++i)
            frame(0.05f);
        return popup;
    }
    /// So many players, each with 10 points less than the one before him; one of them may be the player.
    static std::string board(int count, int ownPlace) {
        // ownPlace counts from 0, so 30 is the place shown as 31; -1 or anything beyond count
        // leaves the player out. The others get the ids from 100 on, which never meet his id 7.
        std::string players;
        for (int i = 0; i < count; ++i)
            players +=
                (i > 0 ? "," : "") + engine::format(R"({"UserId": %d, "FullName": "P%d", "Rank": "5",
                "Points": %d, "PointsDaily": %d})",
                                                    i == ownPlace ? 7 : 100 + i, i, 9000 - i * 10, 2000 - i * 10);
        return R"({"Today": {"ExpiredAt": 99999999999999, "Players": [)" + players + "]}}";
    }
    static bool isBusy() { return locator()->getGUIManager()->isOverlaySpinnerShown(); }
    // The cell must be a LeaderboardTableViewCell and the tag must lead to a label, as neither
    // cast is checked here.
    static std::string textIn(const engine::Node* cell, int tag) {
        const auto* layout = static_cast<const LeaderboardTableViewCell*>(cell)->getCCBLayer()->getCCBContentNode();
        return dynamic_cast<engine::Label*>(NodeUtils::getChildByTagPath(layout, 60, tag, -1))->getString();
    }
};

}  // namespace

TEST_F(Leaderboards, keepTheOwnRowInSight) {
    const auto popup = open();
    auto* driver = popup->getController()->getTableDriver();
    auto* table = driver->getTableView();
    const auto* own = driver->getCurrentUserCell();
    EXPECT_EQ(popup->getController()->getCurrentBoard(), SelectedLeaderboard::Live) << "he has no friends here";
    EXPECT_TRUE(isBusy());
    answer(0, board(50, 30));
    EXPECT_FALSE(isBusy());
    EXPECT_TRUE(own->isVisible());
    EXPECT_EQ(textIn(own, 1), "31");
    // The list gives him 2000 - 30 * 10 = 1700 daily points, but the own row shows the 1500 of the
    // active player.
    EXPECT_EQ(textIn(own, 6), "1,500");
    EXPECT_EQ(textIn(table->cellAtIndex(49), 2), "P0") << "the first one is at the top";
    // Cells exist for the rows in sight and not for all 50.
    EXPECT_LT(table->getCells().size(), 10u);

    const float full = table->getViewSize().height;
    // His cell is 49 - 30 = 19. The offset of -18 * 67 = -1206 puts cell 18 at the lower edge of
    // the view, so his place in the list can be seen and the separate row hides. At the offset 0
    // the view ends with the last place, far below his. The separate row shows as long as his
    // place is still further down, as it was after opening.
    table->setContentOffset({0, -(19 - 1) * 67});  // two rows below his
    EXPECT_FALSE(own->isVisible());
    table->setContentOffset({0, 0});
    EXPECT_FALSE(own->isVisible()) << "his place lies above";

    // The list changes while it moves.
    table->setContentOffset({0, -300}, true);
    popup->getController()->getLiveBtn()->activate();
    answer(1, R"({"HallOfFame": {"Players": [{"UserId": 3, "FirstName": "Ann", "Rank": "1200", "Points": 5}]}})");
    EXPECT_TRUE(own->isVisible());
    // He isn't in this list, so his place is "#", and his total points stand in for the daily
    // ones.
    EXPECT_EQ(textIn(own, 1), "#");
    EXPECT_EQ(textIn(own, 6), "4,000");
    // The view gives up the height of one row, 67, to a player who isn't in the list. While he was
    // in it, the view had its full height although the separate row was visible.
    EXPECT_EQ(table->getViewSize().height, full - 67);
    frame(0.5f);
    ASSERT_TRUE(table->cellAtIndex(0));
    EXPECT_EQ(textIn(table->cellAtIndex(0), 3), "1,200");
    popup->getController()->getLastDayBtn()->activate();
    // An answer without a list empties the table but leaves the own row.
    answer(2, "{}");
    EXPECT_TRUE(table->getCells().empty());
    EXPECT_TRUE(own->isVisible());
}

TEST_F(Leaderboards, rankTheFriendsWithThePlayer) {
    // Must come before open(): the popup picks its first board by the connection.
    connect(true);
    const auto popup = open();
    auto* controller = popup->getController();
    answer(0, R"([{"UserId": 1, "Rank": "12"}, {"UserId": 2, "Rank": "30"}, {"UserId": 3, "Rank": "7"}])");
    // The friends board needs two answers, the friends and then the keys of those who have had a
    // gift. The spinner stays until both are there.
    EXPECT_TRUE(isBusy());
    answer(1, R"([{"SCNMemberKey": "2"}])");
    EXPECT_FALSE(isBusy());
    std::string ids;
    for (const auto* user : controller->getSelectedUsers()->all<GameUserShort>())
        ids += std::to_string(user->getUserId());
    // Sorted by rank as a number, highest first: 30, 20, 12 and 7 belong to the ids 2, 7, 1 and 3.
    // The player is put among his friends although the answer doesn't name him.
    EXPECT_EQ(ids, "2713");
    const auto hasButton = [&](int place) {
        // Four rows counted from the bottom: place 0 is cell 3, place 2 is cell 1.
        const auto* cell = static_cast<LeaderboardTableViewCell*>(
            controller->getTableDriver()->getTableView()->cellAtIndex(3 - place));
        return NodeUtils::getChildByTagPath(cell->getCCBLayer()->getCCBContentNode(), 50, 1, -1)->isVisible();
    };
    EXPECT_FALSE(hasButton(0)) << "he has had his gift";
    EXPECT_FALSE(hasButton(1)) << "the player himself";
    EXPECT_TRUE(hasButton(2));
}

TEST_F(Leaderboards, offerToConnectForTheFriends) {
    const auto popup = open();
    // Without a connection the board doesn't change; a second popup joins the first in the queue
    // instead.
    popup->getController()->getFriendsBtn()->activate();
    EXPECT_EQ(popup->getController()->getCurrentBoard(), SelectedLeaderboard::Live);
    EXPECT_EQ(locator()->getGUIManager()->getPopupsInQueueNumber(), 2u);
}

TEST_F(Leaderboards, closeWithoutAnAnswer) {
    open();
    answer(0, "null");
    // Waits for the popup to give up, at most 100 seconds, so that a spinner that never goes fails
    // the test and doesn't hang it.
    for (int i = 0; i < 100 && isBusy(); ++i)
        frame(1);
    EXPECT_FALSE(isBusy());
    EXPECT_EQ(locator()->getGUIManager()->getPopupsInQueueNumber(), 0u);
}

TEST_F(Leaderboards, canBeLeftWhileTheyLoad) {
    const auto popup = open();
    // The back key closes the popup while its question is still open, and its claim on the spinner
    // goes with it.
    engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked();
    EXPECT_FALSE(isBusy());
    // The spinner counts those who need it. If the late answer gave back the popup's claim a
    // second time, it would take this one away.
    locator()->getGUIManager()->incrementOverlaySpinnerNecessarity("something else");
    answer(0, board(5, 0));
    EXPECT_TRUE(isBusy()) << "the late answer takes away nothing";
    EXPECT_TRUE(popup->getController()->getTableDriver()->getTableView()->getCells().empty());
}

TEST_F(Leaderboards, lieOnTabsToo) {
    const StrongPointer<LeaderboardTabsPopupLayer> popup = LeaderboardTabsPopupLayer::create();
    locator()->getGUIManager()->presentPopupLayer(popup, true);
    frame();
    EXPECT_EQ(popup->getTabsContentController()->getActiveTab(), 1) << "today's";
    EXPECT_EQ(popup->getController()->getCurrentBoard(), SelectedLeaderboard::Live);
    answer(0, board(50, 30));
    EXPECT_FALSE(popup->getController()->getTableDriver()->getTableView()->getCells().empty());
    // Tab 1 stands for the Live board and tab 2 for HallOfFame; the controller must follow the
    // tab.
    popup->getTabsContentController()->switchToTab(2);
    EXPECT_EQ(popup->getController()->getCurrentBoard(), SelectedLeaderboard::HallOfFame);
}

TEST_F(Leaderboards, countDownToTheirEnd) {
    // The pictures have to be in the cache before the timeboard is created from them.
    engine::SpriteFrameCache::shared().addSheet("Pictures/leaderboard.plist");
    struct {
        TimeboardSpriteType type;
        long long seconds;
        const char* shown;
    } cases[] = {{TimeboardSpriteType::Daily, 90061, "01 01 00 "},
                 {TimeboardSpriteType::Weekly, 3 * 86400 + 5, "03 00 00 04 "},
                 {TimeboardSpriteType::Daily, 0, "00 00 00 "},
                 {TimeboardSpriteType::Weekly, 200 * 86400, "99 23 59 59 "}};
    const StrongPointer<TimeboardSprite> timeboard = TimeboardSprite::create(TimeboardSpriteType::Daily);
    ASSERT_TRUE(timeboard);
    // One timeboard serves all cases and changes its type on the way, so the labels of the other
    // type may still be there but hidden.
    for (const auto& [type, seconds, shown] : cases) {
        timeboard->update(seconds, type);
        std::string text;
        for (const auto* label : timeboard->getChildren()->all<engine::Label>())
            if (label->isVisible() && std::isdigit(label->getString()[0]))
                text += engine::format("%c%c ", label->getString()[0], label->getString()[5]);
        EXPECT_EQ(text, shown);
    }
}
