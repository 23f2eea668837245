/*
 * Plays a round of a five-reel game whose wilds stay on the board, and reads back which lights are
 * lit and how many sticky icons there are. The fixture writes a small layout and the settings
 * whose tag paths lead into it. The test feeds a result with three board states, shows two of
 * them, and expects another round to clear everything.
 */
#include "Classes/Games/RudurErivederu/RudurErivederuSceneLayer.h"

#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Node;

namespace {

/// Five reels of three rows; each cell but those of the first reel has a light.
struct RudurErivederu : HostedGame {
    struct Game : RudurErivederuSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        std::string show(int state) {
            // show(0) and show(1) differ in nothing but this index, so it has to be set before the
            // icons are fetched and shown.
            setCurrentMatrixStateIndex(state);
            setLastLotteriesReceivedAndTheirSprites(getIconsFromLastLotteriesReceived());
            showRespinsLeft();
            return getLights();
        }
        std::string getLights() {
            std::string lights;
            // The lights hang beside the sticky icons: the parent of that layer has them under tag
            // 1.
            for (const auto* light : getStickyIconsLayer()->getParent()->getChildByTag(1)->getChildren()->all<Node>())
                lights += light->isVisible() ? "*" : ".";
            return lights;
        }
    };
    RudurErivederu() {
        configure({"WinningAnimation", "ActivateUI"});
        const std::string page = "  Node\n    size 960 640\n";
        std::string lights;
        for (int cell = 0; cell < 12; ++cell)
            lights += "          Node\n            visible no\n";
        // Under node 30 the path 1,1 leads to the lights and 1,2 to the layer for sticky icons;
        // these tags must match the settings below.
        folder.write("wheel.ccbi",
                     "Node\n  size 960 640\n" + page + page + page + page +
                         "    Node 30\n      visible no\n      Node 1\n        Node 1\n          size 500 300\n" +
                         lights + "        Layer 2\nend\n");
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "Vedidizad",
            "SlotMachine": {"IconNames": ["VedidizadIcon1", "VedidizadWildCard"],
                "IconSize": "{100, 100}", "SlotMachineSize": "{500, 300}",
                "Respin": {"RespinCCBTagPath": "30", "RespinLayerNodeTag": "1", "GlowsContainerTagPath": "1,1",
                    "StickyIconsContainerTagPath": "1,2"}}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    static std::string boardOf(const std::string& symbols) {
        std::string icons;
        for (const char symbol : symbols)
            icons += std::string(icons.empty() ? "" : ", ") +
                     (symbol == 'W' ? R"({"Name": "VedidizadWildCard", "IsSticky": true})"
                                    : R"({"Name": "VedidizadIcon1"})");
        // Has no outer braces, so that the same text serves as fields of the result and as one of
        // its matrix states.
        return R"("WinValue": 0, "WinningLines": [], "Icons": [)" + icons + "]";
    }
};

}  // namespace

TEST_F(RudurErivederu, holdsWildBallsOfAllReelsButTheFirst) {
    auto* game = host<Game>();
    ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
    play(0.5f);
    // Lights run along the rows, four to a row, as reel 0 has none. Symbol 9 is reel 4 of row 1,
    // so its light is 1 * 4 + 3 = 7; symbols 0, 5 and 10 are on reel 0.
    const std::string first = boardOf("W....W...WW...."), second = boardOf("WW...W...WW.W..");
    result("{" + first + R"(, "MatrixStates": [{)" + first + "}, {" + second + "}, {" + second + "}]}");
    play(15);
    EXPECT_EQ(game->show(0), ".......*....");
    EXPECT_EQ(game->show(1), "*......*.*..");
    // One icon each for symbols 1, 9 and 12; the one that state 0 had already isn't doubled.
    EXPECT_EQ(game->getStickyIconsLayer()->getChildren()->count(), 3U);
    ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
    EXPECT_EQ(game->getLights(), "............");
    EXPECT_TRUE(game->getStickyIconsLayer()->getChildren()->isEmpty());
}
