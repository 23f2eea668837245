/*
 * Checks the mode of the free rounds in the slot game and the two parts of its bonus: a choice
 * among three gates for lives, then figures that hide angels or demons. The slot test sets an
 * earlier visit before host() and then answers spins with a new mode. In the bonus, press() finds
 * a button by its tags, and the start button of the popup lies between gates and figures. The last
 * page pays for the angel found last.
 */
#include "Classes/Games/ZoruzaRera/ZoruzaReraBonusSceneLayer.h"
#include "Classes/Games/ZoruzaRera/ZoruzaReraSceneLayer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/GUI/BonusStage.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Node;
using Mode = ZoruzaReraSceneLayer::HHScatterMode;

namespace {

/// Five reels of one row.
struct ZoruzaRera : HostedGame {
    struct Game : ZoruzaReraSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };
    ZoruzaRera() {
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "ZoruzaRera",
            "Line drawer": {"amount of reels": "5", "amount of visible rows": "1"},
            "SlotMachine": {"IconNames": ["ZoruzaReraIcon1", "ZoruzaReraWildCard"], "IconSize": "{100, 100}",
                "SlotMachineSize": "{1000, 300}"}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    // Gives a whole JSON object, used both as the zone of an earlier visit and inside the answer
    // to a spin.
    static std::string zoneWith(const std::string& mode, int rounds) {
        return R"({"ScatterCredits": )" + std::to_string(rounds) +
               R"(, "PlayerZoneData": {"ScatterSelectedSubstitueIcon": ")" + mode + R"("}})";
    }
    /// With a wild card on the middle reel.
    void answerSpin(const std::string& mode, int rounds) const {
        // A failed assertion leaves only this helper; the test itself would go on. It shows that
        // the game has asked for the spin by now.
        ASSERT_TRUE(spins->waiting);
        const std::string icon = R"({"Name": "ZoruzaReraIcon1"}, )";
        result(R"({"WinValue": 0, "IsScatterTurn": true, "Icons": [)" + icon + icon +
               R"({"Name": "ZoruzaReraWildCard"}, )" + icon + R"({"Name": "ZoruzaReraIcon1"}], "PlayerZone": )" +
               zoneWith(mode, rounds) + "}");
    }
};

/// The gates and three figures.
struct ZoruzaReraBonus : BonusStage {
    ZoruzaReraBonus() {
        const std::string page = "  Node\n    size 1136 640\n", three[] = {"1", "2", "3"};
        // Repeats one kind of child for the tags 1 to 3, with its property two spaces deeper, as
        // the layout format nests by indentation.
        const auto items = [&](const std::string& indent, const std::string& kind, const std::string& more) {
            std::string found;
            for (const auto& tag : three)
                found += indent + kind + " " + tag + "\n" + indent + "  " + more + "\n";
            return found;
        };
        // The paths used by press() begin at these pages: 47, 4 for the gates, 54, 2216 for the
        // figures and 1, 704 for the last button. The game puts a number in the place of %d.
        writeLayout(
            "bonus.ccbi",
            "Node\n  size 1136 640\n" + page + page + page + "    Node 47\n" + items("      ", "Label", "text %d") +
                "      Menu 4\n" + items("        ", "SpriteMenuItem", "size 9 9") + page +
                "    Node 54\n      Menu 2216\n" + items("        ", "SpriteMenuItem", "size 9 9") +
                "    Label 313\n      font Arial\n" + page +
                "    Label 700\n      font Arial\n    Menu 1\n      SpriteMenuItem 704\n        size 9 9\nend\n");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi"})");
    }
    // Goes down one level for each tag and presses what it reaches; a tag that is not there would
    // break the walk.
    static void press(const Node* page, std::initializer_list<int> path) {
        for (const int tag : path)
            page = page->getChildByTag(tag);
        static_cast<engine::MenuItem*>(const_cast<Node*>(page))->activate();
    }
    void uncover(const ZoruzaReraBonusSceneLayer* bonus, int figure) {
        press(bonus->getGameplayOverlayLayer(), {54, 2216, figure});
        step(0.1f, 3);
    }
};

}  // namespace

TEST_F(ZoruzaRera, showsTheRealmThatRulesAndChangesItBeforeTheReelsStart) {
    // Comes before host(), so that the scene begins in this mode.
    visitedBefore(zoneWith("Hell", 3));
    auto* game = host<Game>();
    EXPECT_EQ(game->getScatterMode(), Mode::Hell) << "after a restart";
    game->play();
    play(0.1f);
    answerSpin("Heaven", 2);
    play(7);
    EXPECT_EQ(game->getScatterMode(), Mode::Heaven);
    // Nobody has pressed play again: within the seven seconds the game has asked for the next free
    // round itself. This answer leaves 0 rounds, so no change of mode may be prepared.
    answerSpin("Heaven", 0);
    play(7);
    EXPECT_TRUE(game->getWildCardAnimationLayer()->getChildren()->isEmpty()) << "nothing comes after the last round";
}

TEST_F(ZoruzaReraBonus, paysTheLastAngel) {
    // The gate is worth 1.9, shown and counted as 1 life. The figures then bring 50, 20 and the
    // strike, and the 75 stays covered.
    auto* bonus = open<ZoruzaReraBonusSceneLayer>(
        {{{{"Selection", 4}, {"Selection", 1.9, true}, {"Selection", 3}}},
         {{{"Multiplier", 50}, {"Multiplier", 20}, {"Strike", 0}, {"Multiplier", 75}}}});
    ASSERT_TRUE(bonus);
    press(bonus->getAnimationLayer(), {47, 4, 3});
    press(bonus->getAnimationLayer(), {47, 4, 1});  // too late
    const auto* gates = bonus->getAnimationLayer()->getChildByTag(47);
    // The pressed gate shows what was decided, the other two what was missed.
    EXPECT_EQ(text(gates->getChildByTag(1)) + text(gates->getChildByTag(2)) + text(gates->getChildByTag(3)), "341");
    step(0.1f, 45);
    // The handler wants a sender, and a bare item is enough.
    bonus->popupStartButtonClicked(engine::SpriteMenuItem::create(nullptr));
    for (const int figure : {3, 1, 2})
        uncover(bonus, figure);
    // The single life is gone after the strike.
    EXPECT_EQ(text(bonus->getLivesLabel()), "BE CAREFUL, 0 DEMONS WILL END THE GAME.");
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{1, 0}, {10, 1}, {11, 1}, {12, 1}}));
    press(bonus->getCongratulationsLayer(), {1, 704});
    // The angel found last counts, not the best and not the sum: 20 x 2, where adding up would
    // give 70 x 2.
    EXPECT_EQ(game->win, 20 * 2);
}

TEST_F(ZoruzaReraBonus, countsAngelsFromBeforeARestart) {
    // The gate was chosen before the restart, and two angels were found. The next figure is the
    // strike, so the win has to come from the earlier angels, and again from the last: 10 x 2.
    auto* bonus = open<ZoruzaReraBonusSceneLayer>(
        {{{{"Selection", 1, true}}, 0}, {{{"Multiplier", 250, true}, {"Multiplier", 10, true}, {"Strike", 0}}}});
    ASSERT_TRUE(bonus);
    bonus->popupStartButtonClicked(engine::SpriteMenuItem::create(nullptr));
    uncover(bonus, 3);
    press(bonus->getCongratulationsLayer(), {1, 704});
    EXPECT_EQ(game->win, 10 * 2);
}
