/*
 * Checks a dragon that runs along winning lines, and how its coming affects the stop button. The
 * fixture sets up two reels of four rows and puts a frame for each expected film into the shared
 * cache. Its spin() plays a round up to the server's answer, whose "Data" decides whether there is
 * a feature. One test compares the dragons' frames and heights line by line, the other tries to
 * stop the reels with and without a feature.
 */
#include "Classes/Games/DarudorErudeve/DarudorErudeveSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::SpriteFrameCache;

namespace {

/// Two reels of four rows, each 100 × 100, and films of one frame.
struct DarudorErudeve : HostedGame {
    struct Game : DarudorErudeveSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    DarudorErudeve() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "Line drawer": {"amount of reels": "2", "amount of visible rows": "4", "amount of lines": "40"},
            "RoundPreCompletionActions": ["RivivUzEdovedo"],
            "SlotMachine": {"IconNames": ["a", "b"], "IconSize": "{100, 100}", "SlotMachineSize": "{200, 400}",
                "IconAnimationAssociation": {"5InRowFormat": {"FramePathFormat": "%d/%d_%s", "FramesCount": "1"}}}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        // One frame object per film. They look alike, but the test compares the pointers, so a
        // wrong film is noticed.
        for (const int film : {13, 14, 16, 21, 22, 38, 40})
            SpriteFrameCache::shared().addFrame(engine::SpriteFrame::create(nullptr, {0, 0, 20, 40}), nameOf(film));
    }
    // Follows "FramePathFormat" above: film 13 gives "13/13_00000".
    static std::string nameOf(int film) { return std::to_string(film) + "/" + std::to_string(film) + "_00000"; }

    void spin(Game* game, const std::string& data) {
        game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
        // Eight icons for two reels of four rows. The data goes in as it is and must be valid
        // JSON.
        result(R"({"WinValue": 0, "Icons": [{"Name": "a"}, {"Name": "b"}, {"Name": "a"}, {"Name": "b"}, {"Name": "a"},
            {"Name": "b"}, {"Name": "a"}, {"Name": "b"}], "WinningLines": [], "Data": )" +
               data + "}");
    }
};

}  // namespace

TEST_F(DarudorErudeve, runsAlongTheLinesThatTheServerNames) {
    auto* game = host<Game>();
    const struct {
        // Heights are multiples of the row height of 100, so 200 is the middle of the board.
        int line, film;
        float height;
    } cases[] = {{16, 16, 200}, {17, 13, 200}, {18, 14, 200}, {21, 22, 100},
                 {22, 21, 300}, {37, 40, 200}, {39, 38, 200}};
    std::string lines;
    for (const auto& one : cases)
        lines += std::to_string(one.line) + ", ";
    // The last three numbers lie outside the 40 lines and must not bring a dragon.
    spin(game, R"({"RivivUzEdovedoRewardType": "BoardWin", "Board Win": [)" + lines + "0, -1, 41]}");
    game->show5InRowDragonAnimation();
    const auto dragons = game->getFeatureAnimationsLayer()->getChildren()->all<engine::Sprite>();
    // The layer may hold other sprites before these, so the last seven are compared. Without this
    // check the subtraction below could wrap around, as sizes are unsigned.
    ASSERT_GE(dragons.size(), std::size(cases));
    const auto first = dragons.size() - std::size(cases);
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        EXPECT_EQ(dragons[first + i]->getDisplayFrame(), SpriteFrameCache::shared().getFrame(nameOf(cases[i].film)));
        EXPECT_FLOAT_EQ(dragons[first + i]->getPositionY(), cases[i].height) << cases[i].line;
    }
}

TEST_F(DarudorErudeve, stopsItsReelsFasterOnlyWithoutTheDragon) {
    auto* game = host<Game>();
    // With the feature announced, stop() must have no effect; with empty data it is accepted.
    for (const auto& [data, isStopped] :
         {std::pair(R"({"RivivUzEdovedoRewardType": "MysterySymbols"})", false), {"{}", true}}) {
        spin(game, data);
        game->stop();
        EXPECT_EQ(game->isStopClicked(), isStopped) << data;
        // Long enough for the round to end either way; the next spin in the loop needs the game to
        // be ready again.
        play(12);
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << data;
    }
}
