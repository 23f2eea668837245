/*
 * Checks a slot game in which a symbol two cells wide turns into one two cells high and back, and
 * then the apple bonus that belongs to it. The slot tests write the symbols of a round as numbers,
 * feed them to the game as a server's answer and compare the board after the animations, read back
 * as numbers too. The bonus tests build a small layout and a list of decided steps, pick apples
 * and look at the win that reaches the game. In both halves layout and settings are written in the
 * fixture's constructor, before the layer is created.
 */
#include "Classes/Games/DeveDazaz/DeveDazazBonusSceneLayer.h"
#include "Classes/Games/DeveDazaz/DeveDazazSceneLayer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/GUI/BonusStage.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Node;

namespace {

struct DeveDazaz : HostedGame {
    struct Game : DeveDazazSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        /// By the numbers of the symbols, row by row from the top.
        std::string getBoard() const {
            // Rows are counted from the bottom, so the loop starts at the highest one.
            // "DeveDazazIcon" has 13 letters, so substr(13) leaves the number: "DeveDazazIcon15"
            // gives "15". A name shorter than that would throw.
            std::string board;
            for (int row = getVisibleRowsCount() - 1; row >= 0; --row)
                for (int reel = 0; reel < getReelsCount(); ++reel)
                    board += getLotteryFromTheLastLotteriesReceived(reel, row)->getName()->getText().substr(13) +
                             (reel + 1 == getReelsCount() ? " / " : " ");
            return board;
        }
    };
    DeveDazaz() {
        configure({"WinningAnimation", "ActivateUI"});
        // The menu and its two items carry the tags that the tag paths below name: "1,1" is the
        // cancel button and "1,2" the play button.
        folder.write(
            "warning.ccbi",
            "Node\n  size 960 640\n  Menu 1\n    MenuItem 1\n      size 9 9\n    MenuItem 2\n      size 9 9\nend\n");
        // A machine of 500 by 300 with icons of 100 by 100 has five reels and three rows, which is
        // why the tests list 15 symbols.
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "DeveDazaz",
            "RoundPreCompletionActions": ["AnimateKiss"],
            "Feature": {"BetIncreasePopupWarning": {"BetIncreasePopupWarningOnSnowdeadEnabled": "true",
                "BetIncreasePopupWarningInterfaceFile": "warning.ccbi",
                "BetIncreasePopupWarningShow_buttonCancel_tagPath": "1,1",
                "BetIncreasePopupWarningShow_buttonPlay_tagPath": "1,2"}},
            "SlotMachine": {"IconNames": ["DeveDazazIcon1", "DeveDazazIcon13", "DeveDazazIcon14", "DeveDazazIcon15"],
                "HighIconNames": ["DeveDazazIcon13", "DeveDazazIcon14"], "WideIconNames": ["DeveDazazIcon15"],
                "IconSize": "{100, 100}", "SlotMachineSize": "{500, 300}"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    /// "13" is the Prince and "15" Snow White, who lies there.
    static std::string answerOf(const std::vector<int>& symbols, const std::string& lines) {
        // Symbols are given row by row from the top, five to a row, so index 7 is the middle reel
        // of the middle row. The text in lines goes into the array as it is, and an empty one
        // means no winning line.
        std::string icons;
        for (const int symbol : symbols)
            icons += std::string(icons.empty() ? "" : ", ") + R"({"Name": "DeveDazazIcon)" + std::to_string(symbol) +
                     R"("})";
        return R"({"WinValue": 500, "WinningLines": [)" + lines + R"(], "Icons": [)" + icons + "]}";
    }
};

}  // namespace

TEST_F(DeveDazaz, wakesUpWhereThePrinceStandsBesideHer) {
    // In the first case 15 15 lies on reels 3 and 4 of the middle row. Afterwards 5 is on reel 3,
    // and 14 fills reel 4 there and in the row above. In the third case she lies in the top row,
    // where there is no row above, so 14 appears once.
    const struct {
        std::vector<int> symbols;
        const char *cell, *board;
    } cases[] = {{{1, 1, 1, 1, 1, 1, 1, 13, 15, 15, 1, 1, 13, 1, 1}, "7", "1 1 1 1 14 / 1 1 13 5 14 / 1 1 13 1 1 / "},
                 {{1, 1, 13, 1, 1, 15, 15, 13, 1, 1, 1, 1, 1, 1, 1}, "6", "1 14 13 1 1 / 5 14 13 1 1 / 1 1 1 1 1 / "},
                 {{15, 15, 13, 1, 1, 1, 1, 13, 1, 1, 1, 1, 1, 1, 1}, "1", "5 14 13 1 1 / 1 1 13 1 1 / 1 1 1 1 1 / "}};
    auto* game = host<Game>();
    for (const auto& [symbols, cell, board] : cases) {
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        result(answerOf(symbols, R"({"LineIndex": -1, "WinValue": 500, "LineCoords": [)" + std::string(cell) + "]}"));
        // Asked between the answer and the stop of the reels, because it is about a spin that is
        // still running.
        EXPECT_TRUE(game->willReelGoCrazy(2));
        play(15);
        EXPECT_EQ(game->getBoard(), board);
        // The wait for the middle reel and the locked buttons must both be over, or the next case
        // could not start its round in the same game.
        EXPECT_FALSE(game->isMiddleReelAwaited());
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    }
}

TEST_F(DeveDazaz, liesDownAgainWhenAnAppleWasPoisoned) {
    auto* game = host<Game>();
    ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
    play(0.5f);
    // Here 14 stands on reel 3 in the top and middle rows. The lower one becomes the right half of
    // 15 15, which takes reel 2 as well, and the upper one becomes 5.
    result(answerOf({1, 1, 1, 14, 1, 1, 1, 1, 14, 1, 1, 1, 1, 1, 1}, ""));
    play(8);
    EXPECT_FALSE(game->isSnowDead());
    game->antiKiss();
    // No time is played after antiKiss, so the board has to change within the call itself.
    EXPECT_EQ(game->getBoard(), "1 1 1 5 1 / 1 1 15 15 1 / 1 1 1 1 1 / ");
    EXPECT_TRUE(game->isSnowDead());
}

TEST_F(DeveDazaz, warnsOnceOfAHigherBet) {
    auto* game = host<Game>();
    // Presses a button of the first popup in the queue by its tag. The second before lets the
    // popup come up, and the second after lets it leave the queue.
    const auto press = [&](int button) {
        play(1);
        auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<LayoutPopupLayer>(0);
        static_cast<engine::MenuItem*>(popup->getContainerLayer()->getChildByTag(1)->getChildByTag(button))->activate();
        play(1);
    };
    ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
    play(0.5f);
    result(answerOf({15, 15, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1}, ""));
    play(8);
    // The warning depends on this state, so without it the missing popup further down would prove
    // nothing.
    ASSERT_TRUE(game->isSnowDead());
    game->pressMaxBetButton();
    press(1);
    EXPECT_TRUE(engine::Director::sharedDirector()->getPopupsQueue()->isEmpty());
    game->pressMaxBetButton();
    play(1);
    EXPECT_TRUE(engine::Director::sharedDirector()->getPopupsQueue()->isEmpty()) << "he knows";
}

// ---- The apples

namespace {

struct DeveDazazBonus : BonusStage {
    DeveDazazBonus() {
        const std::string page = "  Node\n    size 1136 640\n";
        std::string apples = "    Node 1\n";
        // These lines are indented one level deeper than a page, so they become children of the
        // third page, which stands just before them.
        for (int apple = 0; apple < 3; ++apple)
            apples += "      Node " + std::to_string(apple) +
                      "\n        Node 13\n          Menu 1\n            MenuItem 5\n              size 9 9\n";
        writeLayout("bonus.ccbi", "Node\n  size 1136 640\n" + page + page + page + apples + page + page + "end\n");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "TagPaths": {"ApplesContainerNode": "1"},
            "AnimationParameters": {"CongratsPageDelay": "0"}})");
    }
    // Replaces the layer's own reaction to the final screen with a flag, so the tests decide when
    // exitGame is called.
    struct Apples : DeveDazazBonusSceneLayer {
        void onCongratulationScreenShown() override { isOver = true; }
        bool isOver = false;
    };
    void pick(const Apples* bonus, std::size_t apple) {
        static_cast<engine::MenuItem*>(bonus->getItems()[apple])->activate();
        step(0.1f, 30);
    }
    const Step life{{{"Selection", 1}}}, consolation{{{"Multiplier", 20}}};
};

}  // namespace

TEST_F(DeveDazazBonus, consolesForAPoisonedFirstApple) {
    // Options come in the order of the list, whichever apple is touched. A strike at once leaves
    // the consolation of 20, a strike after 5 keeps the 5, and 5 and 7 make 12 with the strike
    // left over, since two picks end the game.
    const struct {
        std::vector<Option> apples;
        int picks;
        double win;
    } cases[] = {{{{"Strike", 0}, {"Multiplier", 5}, {"Multiplier", 7}}, 1, 20},
                 {{{"Multiplier", 5}, {"Strike", 0}, {"Multiplier", 7}}, 2, 5},
                 {{{"Multiplier", 5}, {"Multiplier", 7}, {"Strike", 0}}, 2, 12}};
    for (const auto& [apples, picks, win] : cases) {
        auto* bonus = open<Apples>({life, {apples}, consolation});
        ASSERT_TRUE(bonus);
        step(0.1f, 30);
        // Apples are picked from the highest number down, so two picks touch apple 2 and then
        // apple 1. The check before each pick shows that the game doesn't end early.
        for (int apple = picks; apple > 0; --apple) {
            EXPECT_FALSE(bonus->isOver);
            pick(bonus, static_cast<std::size_t>(apple));
        }
        EXPECT_TRUE(bonus->isOver);
        bonus->exitGame();
        // The game receives twice the multiplier, so the consolation of 20 arrives as 40.
        EXPECT_EQ(game->win, win * 2);
        step(0.1f, 3);
    }
}

TEST_F(DeveDazazBonus, keepsTheConsolationAfterARestart) {
    // The strike is already marked and the consolation is still open, so the game must be over as
    // soon as it is opened, without a pick or a step of time.
    auto* bonus = open<Apples>(
        {{{{"Selection", 1, true}}, 0}, {{{"Strike", 0, true}, {"Multiplier", 5}, {"Multiplier", 7}}}, consolation});
    ASSERT_TRUE(bonus);
    EXPECT_TRUE(bonus->isOver);
    bonus->exitGame();
    EXPECT_EQ(game->win, 20 * 2);
}
