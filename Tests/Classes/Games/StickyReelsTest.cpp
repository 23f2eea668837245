/*
 * Plays rounds of a slot machine with five reels and three rows, and checks which reels a wild
 * card covers, for how long, and how that limits the bet. The fixture supplies settings and small
 * frames; a test then hosts the game, starts a round, hands it a server result as JSON and lets
 * time pass. The numbers under StickyWild reach the game in the player's zone, either from an
 * earlier visit or inside a round's result. What is covered is read back as a string of tags.
 */
#include "Classes/Games/Shared/StickyReelsSceneLayer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Node;

namespace {

/// Of 500 × 300 points. The player has bet 20 in his last round.
struct StickyReelGames : HostedGame {
    struct Game : StickyReelsSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        // Tags are joined in the order of the children, so "14" means that reels 1 and 4 are
        // covered, counted from 0. A child with a negative tag stands for no reel and gives F.
        std::string wildReels() {
            std::string reels;
            for (const auto* wild : getWildCardAnimationLayer()->getChildren()->all<Node>())
                reels += wild->getTag() < 0 ? "F" : std::to_string(wild->getTag());
            return reels;
        }
        Node* topCell(int reel) { return getIconFromTheLastLotteriesReceivedSprites(reel, 2); }
        engine::MenuItem* stopButton() {
            return dynamic_cast<engine::MenuItem*>(
                NodeUtils::findRecursively(this, [](const Node* node) { return node->getTag() == 23; }));
        }
    };

    StickyReelGames() {
        // The frames have no texture, just a name and a size. FramePathFormat below is formatted
        // twice: the first pass turns "fence/%d/%%02d.png" into "fence/0/%02d.png", the second
        // into "fence/0/01.png".
        for (const char* name : {"fence.png", "fork.png", "fence/0/01.png", "fence/1/01.png"})
            engine::SpriteFrameCache::shared().addFrame(engine::SpriteFrame::create(nullptr, {0, 0, 10, 10}), name);
        configure({"Scatter", "ActivateUI"});
        const auto* own = CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "Farm",
            "SlotMachine": {"IconNames": ["FarmHay", "FarmScatter", "FarmWildCard"], "SlotMachineSize": "{500, 300}"},
            "StickyReels": {"WildReel": "fence.png", "PickerFrame": "fork.png",
                            "Expansion": {"FramePathFormat": "fence/%d/%%02d.png", "FramesCount": "20"}}})");
        // Entries are set key by key, so other keys that the stage has put under Game stay there.
        for (const auto& entry : *own)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    // The frame cache is shared by the whole process, so frames left in it would be found by later
    // tests.
    ~StickyReelGames() override { engine::SpriteFrameCache::shared().removeAllFrames(); }

    static std::string zone(const std::string& stickyWild) {
        // Takes the inside of the StickyWild object, such as "4": 1 for reel 4 and one round. The
        // same text serves as an earlier visit and as the PlayerZone of a result.
        return R"({"ScatterCredits": 0, "PlayerZoneData": {"LastBet": 20, "LastBetLines": 10, "StickyWild": {)" +
               stickyWild + "}}}";
    }
    /// The symbols row by row from the top: w is a wild card, and a capital letter is marked.
    void spin(Game* game, const std::string& symbols, const std::string& stickyWild, const std::string& more = "") {
        // A failed ASSERT leaves just this helper, and the calling test goes on.
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        std::string icons;
        // A place is 5 * row + reel, so the places 1, 6 and 11 make up reel 1. W becomes a
        // FarmWildCard with ToDelete true, and h a FarmHay with false.
        for (const char symbol : symbols)
            icons += std::string(icons.empty() ? "" : ",") + R"({"Name": ")" +
                     (std::tolower(symbol) == 'w' ? "FarmWildCard" : "FarmHay") + R"(", "ToDelete": )" +
                     (std::isupper(symbol) ? "true}" : "false}");
        result(R"({"WinValue": 0, "Icons": [)" + icons + R"(], "PlayerZone": )" + zone(stickyWild) + more + "}");
    }
};

}  // namespace

TEST_F(StickyReelGames, coverAReelAsLongAsTheServerSaysSo) {
    visitedBefore(zone(R"("4": 1)"));
    auto* game = host<Game>();
    EXPECT_EQ(game->wildReels(), "4") << "from an earlier visit";

    // Reel 1 reads H, W, H from the top: one wild card, with the whole reel marked. Reel 4 has
    // come to 0 but stays covered during this round, hence "14" below.
    spin(game, "hHhhhhWhhhhHhhh", R"("1": 2, "4": 0)");
    play(1.5f);
    EXPECT_EQ(game->wildReels(), "14");
    EXPECT_FALSE(game->getGameplayEngine()->isUIEnabled()) << "the wild card spreads first";
    play(2);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());

    spin(game, "hwhhhhwhhhhwhhh", R"("1": 1, "4": 0)");
    EXPECT_EQ(game->wildReels(), "1");
    play(3);
    // With 0 rounds left the reel is still covered until the next round begins, which is what the
    // last attemptNewRound shows.
    spin(game, "hwhhhhwhhhhwhhh", R"("1": 0)");
    EXPECT_EQ(game->wildReels(), "1");
    play(3);
    ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
    EXPECT_EQ(game->wildReels(), "");
    EXPECT_FLOAT_EQ(game->topCell(1)->getSizeScaled().height, 300) << "its picture leaves with the reel";
}

TEST_F(StickyReelGames, coverAReelThatALostRoundHasWon) {
    auto* game = host<Game>();
    // Reel 2 holds wild cards at the places 2, 7 and 12. Reel 1 has one at the top and hay below,
    // so it isn't covered yet although the server counts 2 for it.
    spin(game, "hwwhhhhwhhhhwhh", R"("1": 2, "2": 2)");
    play(3);
    EXPECT_EQ(game->wildReels(), "2") << "one with other symbols is for the next round";
}

TEST_F(StickyReelGames, keepTheBetThatHasBroughtThem) {
    struct {
        const char* wild;
        double bet;
        void (Game::*press)();
        double then;
    } cases[] = {
        {R"("2": 3)", 10, &Game::increaseBet, 20},       {R"("2": 3)", 20, &Game::increaseBet, 20},
        {R"("2": 0)", 20, &Game::increaseBet, 50},       {R"("2": 3)", 5, &Game::pressMaxBetButton, 20},
        {R"("2": 3)", 20, &Game::pressMaxBetButton, 20}, {R"("2": 0)", 20, &Game::pressMaxBetButton, 100},
    };
    // With rounds left on reel 2 the bet can't go above 20, the last bet: 10 rises to 20, 20
    // stays, and the maximum is 20 too. With 0 left the same buttons reach 50 and 100.
    for (const auto& [wild, bet, press, then] : cases) {
        visitedBefore(zone(wild));
        auto* game = host<Game>();
        auto* engine = game->getGameplayEngine();
        // The engine is moved directly, not through the game's buttons, so that each case starts
        // from its own bet whatever the game opened with.
        while (engine->getCurrentBet() > bet)
            engine->lowerBet();
        while (engine->getCurrentBet() < bet)
            engine->raiseBet();
        (game->*press)();
        EXPECT_EQ(engine->getCurrentBet(), then) << wild << " " << bet;
    }
}

TEST_F(StickyReelGames, letThePlayerStopTheFrameBeforeFreeRounds) {
    auto* game = host<Game>();
    spin(game, "hhhhhhhhhhhhhhh", R"("3": -1)", R"(, "ScatterFreeGames": 5)");
    play(2);
    EXPECT_EQ(game->wildReels(), "3") << "without a button the round goes on";

    auto layout = folder.read("wheel.ccbi");
    std::string pages;
    for (int page = 3; page <= 5; ++page)
        pages += "  Node\n    size 960 640\n";
    // The closing "end" gives way to three more pages, the last of which holds a menu with button
    // 23, and a new "end". The game has to be hosted again to read the changed layout.
    folder.write("wheel.ccbi", layout.replace(layout.rfind("end\n"), 4, pages + R"(    Menu 1
      MenuItem 23
        size 40 40
end
)"));
    game = host<Game>();
    spin(game, "hhhhhhhhhhhhhhh", R"("3": -1)", R"(, "ScatterFreeGames": 5)");
    play(5);
    EXPECT_EQ(game->wildReels(), "01234F");
    auto* stop = game->stopButton();
    ASSERT_TRUE(stop);
    stop->activate();
    // A second press must change nothing: one reel stays covered and one child is left in the
    // frame layer.
    stop->activate();
    EXPECT_EQ(game->wildReels(), "3");
    EXPECT_EQ(game->getFrameLayer()->getChildren()->count(), 1u)
        << "the frame shows the reel that the server has chosen";
    play(1.2f);
    EXPECT_TRUE(game->getFrameLayer()->getChildren()->isEmpty());
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}
