/*
 * Plays rounds of a game with five reels and one row and checks where the reels lie and what the
 * bombs show. The fixture writes the animation layout and fills the game's settings in its
 * constructor, so both are there before a test hosts the game. One helper then takes a round from
 * the press to the server's answer, and another reads back the labels that the round has put on
 * the screen.
 */
#include "Classes/Games/RavaRavo/RavaRavoSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Node;

namespace {

/// Five reels of one row.
struct RavaRavo : HostedGame {
    struct Game : RavaRavoSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    RavaRavo() {
        folder.write("ravaravo_multiplier_value_animation.ccbi", R"(Node
  size 200 200
  timeline Bomb2
    duration 1
  Node 1
    Label 2
      font Arial
end
)");
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
            "Line drawer": {"amount of reels": "5", "amount of visible rows": "1"},
            "RoundPreCompletionActions": ["TotalBetMultiplier"],
            "SlotMachine": {"IconNames": ["a", "b"], "IconSize": "{100, 100}", "SlotMachineSize": "{1000, 100}",
                "IconAnimationAssociation": {"Bomb2": {"FramePathFormat": "%d.png", "FramesCount": "3"}}}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    /// A round with two bombs, and seconds of it.
    void bomb(Game* game, const std::string& lines, float seconds) {
        const std::string bomb =
            R"({"Name": "TotalBetMultiplier", "RewardType": "TotalBetMultiplier", "RewardValue": 2.9,
                "Data": {"IconType": "Bomb2"}})";
        // The round must be asked for and the spin must be waiting before a result can be handed
        // in. A failed assertion leaves only this helper, not the test that has called it.
        game->play();
        play(0.5f);
        ASSERT_TRUE(spins->waiting);
        result(R"({"WinValue": 0, "Icons": [{"Name": "a"}, )" + bomb + ", " + bomb +
               R"(, {"Name": "a"}, {"Name": "b"}], "WinningLines": [)" + lines + "]}");
        play(seconds);
    }
    static std::string valuesOf(Game* game) {
        std::string values;
        // The first label under each child is taken, in the order of the children, and a child
        // without one adds nothing. Two bombs of 2 give "X 2, X 2, ".
        for (auto* child : game->getMultiplierAnimationslayer()->getChildren()->all<Node>())
            if (const auto* label = NodeUtils::findRecursively(
                    child, [](Node* node) { return dynamic_cast<engine::Label*>(node) != nullptr; }))
                values += std::string(static_cast<const engine::Label*>(label)->getString()) + ", ";
        return values;
    }
};

}  // namespace

TEST_F(RavaRavo, drawsItsReelsCloserTogether) {
    const auto* game = host<Game>();
    // Five reels over a width of 1000 would start 200 apart, but these start 182.5 apart. As each
    // rectangle is still 200 wide, neighbours overlap by 17.5, and the middle one stays at 2 * 200
    // = 400.
    const float places[] = {35, 217.5f, 400, 582.5f, 765};
    for (int reel = 0; reel < 5; ++reel) {
        EXPECT_FLOAT_EQ(game->getReelRect(reel).origin.x, places[reel]);
        EXPECT_FLOAT_EQ(game->getReelRect(reel).size.width, 200);
    }
}

TEST_F(RavaRavo, letsBombsExplodeWhenTheyPay) {
    auto* game = host<Game>();
    // Both rounds bring the same two bombs, so only the winning line decides whether values show.
    // The reward of 2.9 is shown as 2.
    const struct {
        const char *line, *values;
    } cases[] = {{R"({"LineIndex": 1, "PayRule": "a", "SequenceCounter": 0})", ""},
                 {R"({"LineIndex": -2, "PayRule": "TotalBetMultiplier", "SequenceCounter": 0})", "X 2, X 2, "}};
    for (const auto& [line, values] : cases) {
        bomb(game, line, 2.5f);
        EXPECT_EQ(valuesOf(game), values) << line;
        // The round has to end here, because the next pass starts another one on the same game.
        play(6);
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << line;
    }
    EXPECT_FLOAT_EQ(game->runMultiplierBombAnimations(), 2) << "a second for each";
}
