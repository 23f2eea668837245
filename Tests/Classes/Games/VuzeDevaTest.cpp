/*
 * Covers a slot game that sells wild reels, where the price depends on the set of reels bought and
 * on the bet per line, and also the cup that shows the rounds left. The fixture provides three
 * reel buttons, a scoreboard and a logo, with a pay table that prices some sets of reels. Buttons
 * are touched through the derived Game, and the tests read back the bought set and the total cost,
 * which must stay within what the player may stake. After a spin the server's answer decides which
 * reels are wild.
 */
#include "Classes/Games/VuzeDeva/VuzeDevaSceneLayer.h"

#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Controls/MenuItem.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Node;

namespace {

/// Three reels of one row, with a button for each. The player may stake 1000, and bets 20 on each of ten lines.
struct VuzeDeva : HostedGame {
    struct Game : VuzeDevaSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        void touch(int reel) { wildReelButtonClicked(getWildReelButtonsMenu()->getChildByTag(reel)); }
        // Joins the indices of the active reels in rising order, the same form as the names in the
        // pay table, such as "01", and as WildReels in the server's answer.
        std::string boughtReels() const {
            std::string reels;
            for (int reel = 0; reel < getReelsCount(); ++reel)
                reels += isReelActivated(reel) ? std::to_string(reel) : "";
            return reels;
        }
        std::string cost() const { return getWildReelFeatureCostLabel()->getString(); }
    };

    VuzeDeva() {
        // The menu and the logo both have the tag path "1", which works because they stand in two
        // separate pieces of the foreground.
        writeForeground(R"(    Menu 1
      SpriteMenuItem 0
      SpriteMenuItem 1
      SpriteMenuItem 2
    Node 2
      Label 1
        font Arial
)",
                        R"(  Node
    size 960 640
    Node 1
)");
        const auto* game = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "VuzeDeva",
            "Line drawer": {"amount of reels": "3", "amount of visible rows": "1", "amount of lines": "1"},
            "Line coordinates": [["{0, 0}", "{1, 0}", "{2, 0}"]],
            "SlotMachine": {"IconNames": ["VuzeDevaIcon1"], "IconSize": "{100, 100}", "SlotMachineSize": "{300, 100}"},
            "WildReelFeature": {"TagPaths": {"WildReelButtonsMenu": "1", "WildReelFeatureCostScoreboard": "2",
                "WildReelFeatureCostLabel": "2,1", "VuzeDevaLogo": "1"}}})");
        for (const auto& entry : *game)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        auto* prices = engine::Array::create();
        // A price is counted in bets on a line: set "0" costs 20 x 20 = 400 on top of the 10 x 20
        // = 200 for the lines. Sets with reel 2 have no price on purpose.
        for (const auto& [reels, price] : {std::pair{"0", 20}, {"1", 20}, {"01", 500}}) {
            auto* item = PayTableItem::create();
            item->setItem(engine::String::create("VuzeDevaWildReelsVariation"));
            item->setName(engine::String::create(reels));
            item->setValue(price);
            prices->addObject(item);
        }
        session->getGameplayData()->setPayTable(prices);
    }
    // The extra text is placed inside the outer JSON object after Icons, so it must be empty or
    // begin with a comma. The function returns void because ASSERT_TRUE can only be used in such a
    // function.
    void spin(Game* game, const std::string& more) {
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        result(R"({"WinValue": 0, "Icons": [{"Name": "VuzeDevaIcon1"}, {"Name": "VuzeDevaIcon1"},
                   {"Name": "VuzeDevaIcon1"}])" +
               more + "}");
        play(6);
    }
};

}  // namespace

TEST_F(VuzeDeva, sellsReelsAsLongAsThePlayerMayStakeThat) {
    auto* game = host<Game>();
    const struct {
        int touched;
        const char *bought, *cost, *about;
    } cases[] = {{0, "0", "600", "20 bets on a line more"},
                 {1, "0", "600", "both together cost too much"},
                 {2, "02", "200", "a set without a price"},
                 {0, "2", "200", "given up"}};
    // The rows build on each other, as one game goes through them all. Reel 0 makes 600; adding
    // reel 1 would make 200 + 500 x 20 = 10200, above 1000, so the set stays. Adding reel 2 gives
    // "02", which has no price, so only the 200 for the lines remain.
    for (const auto& [touched, bought, cost, about] : cases) {
        game->touch(touched);
        EXPECT_EQ(game->boughtReels(), bought) << about;
        EXPECT_EQ(game->cost(), cost) << about;
        EXPECT_TRUE(game->getWildReelFeatureCostScoreboard()->isVisible());
        EXPECT_FALSE(game->getVuzeDevaLogo()->isVisible());
    }
}

TEST_F(VuzeDeva, refusesAHigherBetThatItsReelsMakeTooExpensive) {
    // The limit is set before the game is hosted. The next bet is 50 a line, which makes 500
    // without reels but 500 + 20 x 50 = 1500 with reel 0, so the raise is refused until that reel
    // is given up.
    session->getGameZone()->getZoneData()->setMaxTotalCost(1000);
    auto* game = host<Game>();
    game->touch(0);
    game->increaseBet();
    EXPECT_EQ(game->cost(), "600");
    game->touch(0);
    game->increaseBet();
    EXPECT_EQ(game->cost(), "500") << "without them it may be raised";
}

TEST_F(VuzeDeva, showsTheReelsThatTheServerHasPlayed) {
    auto* game = host<Game>();
    game->touch(0);
    spin(game, R"(, "Data": {"WildReels": "0"})");
    EXPECT_EQ(game->boughtReels(), "0");
    EXPECT_TRUE(game->isCurrentReelsStatesSameAsPrevious());
    // The server's reels replace the player's own choice, even with a set that the pay table does
    // not price. An answer without Data, as in the next spin, leaves no reel active and brings
    // back the logo.
    spin(game, R"(, "Data": {"WildReels": "12"})");
    EXPECT_EQ(game->boughtReels(), "12");
    spin(game, "");
    EXPECT_EQ(game->boughtReels(), "");
    EXPECT_TRUE(game->getVuzeDevaLogo()->isVisible());
}

TEST(WineCup, hasAMarkForEachRoundThatIsLeft) {
    const StrongPointer<Node> meter = Node::create();
    meter->setContentSize(10, 60);
    for (int mark = 0; mark < 6; ++mark)
        meter->addChild(engine::Sprite::create());
    WineCup cup({.meter = meter});
    const auto marks = [&] {
        std::string seen;
        for (const auto* mark : meter->getChildren()->all<Node>())
            if (mark->isVisible())
                seen += std::to_string(std::lround(mark->getPosition().y)) + " ";
        return seen;
    };
    // Three rounds still get five marks, 60 / 5 = 12 apart, and all of them are seen at first.
    cup.build(3);
    EXPECT_EQ(marks(), "0 12 24 36 48 ") << "at least five";
    // Levels count from 0, so level 2 leaves three marks and -1 leaves none.
    cup.setLevel(2);
    EXPECT_EQ(marks(), "0 12 24 ");
    // Eight rounds make nine levels, but the meter holds only six marks. They stand 60 / 8 = 7.5
    // apart, and lround takes halves upward here, so 7.5, 22.5 and 37.5 read as 8, 23 and 38.
    cup.build(8);
    EXPECT_EQ(cup.getLevelsCount(), 9);
    EXPECT_EQ(marks(), "0 8 15 23 30 38 ") << "as many as the cup has";
    cup.setLevel(-1);
    EXPECT_EQ(marks(), "");
}
