/*
 * Plays rounds in the cheat-trying scene and checks both what it asks of the server and what it
 * logs. The constructor prepares configuration and zone data before it hosts the scene; spin()
 * then starts a round, keeps the request and feeds in a result.
 */
#include "Classes/DeveloperTools/Unreleased/CheatsBuilderGameSceneLayer.h"
#include "Classes/Model/Games/ZoneData.h"
#include "Engine/Base/Log.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

/// The scene that tries cheats in place of a game with three reels of two rows.
struct CheatsBuilder : HostedGame {
    CheatsBuilder() {
        engine::writePropertyList(
            CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"Debug": {"Info": {"EnableCheatsBuilder": "1"}}})"),
            folder.path("application_configuration.plist"));
        auto* data = session->getGameZone()->getZoneData();
        data->setNumOfReels(3);
        data->setNumOfStopLines(2);
        game = host<CheatsBuilderGameSceneLayer>();
    }
    // The sink holds `this`, so the former one has to be back before the fixture is gone.
    ~CheatsBuilder() override { engine::setLogSink(sink); }

    /// What the spin asks of the server.
    std::string spin(const std::string& icons) {
        logged.clear();
        game->getGameplayEngine()->attemptNewRound(nullptr);
        play(0.2f);
        // Copied before the result arrives, as the scene then moves on to its next cheat.
        const std::string asked = spins->request->getRoundOptions()->getText();
        result(R"({"Icons": [)" + icons + "]}");
        play(0.2f);
        return asked;
    }

    CheatsBuilderGameSceneLayer* game = nullptr;
    std::string logged;
    // Declared after `logged`, which must exist when the first line comes in.
    engine::LogSink sink = engine::setLogSink([this](std::string_view line) { logged.append(line) += '\n'; });
};

}  // namespace

TEST_F(CheatsBuilder, triesOneCheatAfterTheOther) {
    // Five icons fill three reels row by row: the one without a name shows as (null), the missing
    // sixth as dashes.
    EXPECT_EQ(spin(R"({"Name": "Seven"}, {"Name": "A"}, {"Name": "LuckyCat"}, {}, {"Name": "B"})"),
              R"({\"DeveloperManipulation\":\"0,0,0\"})");
    EXPECT_NE(logged.find("CheatsBuilder : Lotteries [0,0,0]:\n"
                          "CheatsBuilder : [---------+--------+------------]\n"
                          "CheatsBuilder : [ 'Seven' | 'A'    | 'LuckyCat' ]\n"
                          "CheatsBuilder : [ (null)  | 'B'    |  ----      ]\n"
                          "CheatsBuilder : [---------+--------+------------]\n"),
              std::string::npos)
        << logged;
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    // Each cheat is 2 further on every reel. A result without icons logs no table.
    EXPECT_EQ(spin(""), R"({\"DeveloperManipulation\":\"2,2,2\"})");
    EXPECT_EQ(logged.find("Lotteries"), std::string::npos);
    game->onCancel();
    play(0.2f);
    EXPECT_STREQ(game->getRoundOptions()->getCString(), "4,4,4") << "one step, and no new round";
}
