/*
 * Covers the track, the race and the steeplechase of one game. The track is tested as plain
 * geometry, from a distance to a point and a heading. The race is hosted with a player zone, whose
 * data the tests fill directly or through a server's answer. The steeplechase is a bonus layer
 * that turns the value of a result into the place of the rider.
 */
#include "Classes/Games/ZeridavOveve/ZeridavOveveBonusSceneLayer.h"
#include "Classes/Games/ZeridavOveve/ZeridavOveveSceneLayer.h"
#include "Classes/Games/ZeridavOveve/ZeridavOveveTrack.h"
#include "Tests/Classes/GUI/BonusStage.h"
#include "Tests/Classes/Play/HostedGame.h"

TEST(ZeridavOveveTrack, leadsAroundInBothDirections) {
    namespace track = ZeridavOveveTrackControllerNamespace;
    // A corner is as long as a quarter circle of radius R, 35 x pi / 2 = 54.9779, while k shrinks
    // only its shape, to a radius of 35 x 0.8 = 28. So the top runs at y = 25 + 28 = 53 and the
    // left side at x = -50 - 28 = -78.
    constexpr float W = 100, H = 50, R = 35, k = 0.8f, corner = 54.9779f, length = 2 * (W + H) + 4 * corner;
    constexpr float pi = std::numbers::pi_v<float>;
    const struct {
        float distance, x, y, heading;
    } cases[] = {{0, 50, 53, pi},
                 {W, -50, 53, pi},
                 {W + corner / 2, -69.799f, 44.799f, 1.25f * pi},
                 {W + corner, -78, 25, 1.5f * pi},
                 {W + corner + H, -78, -25, 1.5f * pi},
                 {W + 2 * corner + H, -50, -53, 2 * pi},
                 {-corner, 78, 25, 2.5f * pi},
                 {length + 10, 40, 53, pi}};
    // Distance 0 is the right end of the top, and the way leads left, down, right and up, with the
    // heading growing by half a pi at each corner. Distances wrap at both ends: -corner is the
    // start of the last corner, and length + 10 is the same point as 10. In the middle of the
    // first corner x is -50 - 28 x sin 45 = -69.799.
    for (const auto& [distance, x, y, heading] : cases) {
        // The second function runs the same track mirrored left to right, so x changes its sign
        // and the heading becomes 3 pi minus the first: pi, to the left, turns into 2 pi, to the
        // right.
        const auto point = track::f(distance, W, H, R, k), mirrored = track::f_phone(distance, W, H, R, k);
        EXPECT_NEAR(point.x, x, 0.01) << distance;
        EXPECT_NEAR(point.y, y, 0.01) << distance;
        EXPECT_NEAR(point.heading, heading, 0.001) << distance;
        EXPECT_NEAR(mirrored.x, -x, 0.01) << distance;
        EXPECT_NEAR(mirrored.y, y, 0.01) << distance;
        EXPECT_NEAR(mirrored.heading, 3 * pi - heading, 0.001) << distance;
    }
}

// ---- The race

namespace {

struct ZeridavOveve : HostedGame {
    struct Game : ZeridavOveveSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    ZeridavOveve() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "Line drawer": {"amount of reels": "3", "amount of visible rows": "3", "amount of lines": "1"},
            "SlotMachine": {"IconNames": ["a", "b"], "IconSize": "{100, 100}", "SlotMachineSize": "{300, 300}"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        auto* zone = PlayerZone::create();
        zone->setPlayerZoneData(PlayerZoneData::create());
        session->getGameplayData()->setPlayerZone(zone);
    }
    // At least one request must have been recorded before this is called, since the count is
    // unsigned and 0 - 1 would wrap.
    std::size_t last() const { return java.requests.size() - 1; }
};

}  // namespace

TEST_F(ZeridavOveve, beginsTheRaceWithTheServersAnswerOnly) {
    auto* game = host<Game>();
    EXPECT_TRUE(game->race.isEndOfRace());
    game->horseSelectionPopupPicked(2);
    game->horseSelectionPopupPicked(1);  // a second tap
    EXPECT_NE(call(last()).parameters.find("InitReelIndicators"), std::string::npos);
    // A failed request must leave the race unstarted. The retry sends the same kind of request
    // again, and only its answer starts the race, with the rider of the first tap.
    fail(last());
    play(0.5f);
    EXPECT_TRUE(game->race.isEndOfRace());
    game->onRetry();
    EXPECT_EQ(call(last()).method, "UpdateLotteryCardProperties") << "this is no new round";
    GameServer::answer(last(), R"({"PlayerZone": {"PlayerZoneData": {"PlayerReelIndicator": 2,
        "PlayerProgressionEndStatus": 0, "ReelIndicatorsProgression": [0, 0, 0]}}})");
    play(0.5f);
    EXPECT_FALSE(game->race.isEndOfRace());
    EXPECT_EQ(game->race.getPlayerReelIndicator(), 2);
}

TEST_F(ZeridavOveve, announcesOnlyWhoFinishesBeforeThePlayersEyes) {
    auto* data = session->getGameplayData()->getPlayerZone()->getPlayerZoneData();
    const auto setProgress = [=](std::initializer_list<int> steps) {
        auto* progress = engine::Array::create();
        for (const int step : steps)
            progress->addObject(engine::String::create(std::to_string(step)));
        data->setReelIndicatorsProgression(progress);
    };
    session->getGameZone()->getZoneData()->setReelIndicatorsProgressionMaxAmount(10);
    data->setPlayerReelIndicator(1);
    data->setPlayerProgressionEndStatus(0);
    setProgress({-1, 0, 0});
    auto* game = host<Game>();
    // Adds up the running actions of childless nodes with a negative tag, so a node with two
    // actions counts twice.
    const auto countAnnouncements = [=] {
        unsigned count = 0;
        for (const auto* node : game->getGameLayer()->getChildren()->all<engine::Node>())
            if (node->getTag() < 0 && node->getChildrenCount() == 0)
                count += node->numberOfRunningActions();
        return count;
    };
    EXPECT_EQ(countAnnouncements(), 0) << "of a race that the player has left for a while";
    // A progress of -1 stands for a rider who has finished. Rider 0 had that before the game was
    // hosted and stays unannounced, while rider 2 gets it now and brings two announcements.
    setProgress({-1, 0, -1});
    game->race.moveRiders();
    EXPECT_EQ(countAnnouncements(), 2) << "the name and the place of the last one";
}

// ---- The steeplechase

namespace {

struct ZeridavOveveBonus : BonusStage {
    ZeridavOveveBonus() { writeSettings("{}"); }
};

}  // namespace

/// The last place, 0, is never his.
TEST_F(ZeridavOveveBonus, placesTheRiderByTheValueOfTheResult) {
    const std::vector<Option> options{{"Multiplier", 20}, {"Multiplier", 5}, {"Multiplier", 50}, {"Multiplier", 20}};
    // The options are ranked by rising value, from place 1: the 5 gets 1, the two 20s get 2 and 3
    // in the order of the options, and the 50 gets 4.
    const int places[] = {2, 1, 4, 3};
    auto* bonus = open<ZeridavOveveBonusSceneLayer>({{options, 0}});
    ASSERT_TRUE(bonus);
    for (int result = 0; result < 4; ++result) {
        decide({{options, result}});
        // The same layer is given each newly decided result, so its place must be worked out
        // afresh and not kept from the result before.
        bonus->setSelectionBonus(rounds->callback->getSelectionBonus());
        EXPECT_EQ(bonus->getSelectRiderPlace(), places[result]) << result;
    }
}
