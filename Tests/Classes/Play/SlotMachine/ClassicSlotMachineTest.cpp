/*
 * Plays a classic slot machine scene with sprite frames made up in memory, and checks its suspense
 * before the last reels and its films on winning lines. The fixture puts its own settings over
 * those of HostedGame; spin() then starts a round, lets half a second pass and hands in a result.
 * The tests move the time with play() and look at the scene after each stretch, so the durations
 * matter.
 */
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Sprite;

namespace {

/// A game of 500 × 300 points. A result has a letter for each symbol, row by row from the top.
struct ClassicSlotMachines : HostedGame {
    struct Game : ClassicSlotMachineSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    ClassicSlotMachines() {
        // The frames have no texture, only names by which the settings below refer to them. The
        // cache is shared, so the destructor empties it for the next test.
        for (const char* name : {"cow/01.png", "cow/02.png", "glow.png"})
            engine::SpriteFrameCache::shared().addFrame(engine::SpriteFrame::create(nullptr, {0, 0, 10, 10}), name);
        const auto* own = CCJSONConverter::sharedConverter()->dictionaryFrom(
            R"({"Line drawer": {"amount of lines": "1"}, "Line coordinates": [["0,2", "1,2", "2,2", "3,2", "4,2"]],
                "RoundCompletionActionSequence": ["WinningAnimation", "ActivateUI"], "game prefix": "Farm",
                "SlotMachine": {"IconNames": ["FarmBonus", "FarmCow", "FarmHay"], "SlotMachineSize": "{500, 300}",
                                "IconAnimationAssociation": {"Cow": {"FramePathFormat": "cow/%02d.png",
                                                                     "FramesCount": "4"}}},
                "Look": {"Bonus": {"Reels": ["0", "1", "3", "4"]},
                         "Anticipation": {"Foreground": {"FramePathFormat": "glow.png"}},
                         "Lines": {"PictureFormat": "line.png", "SymbolsStandStillTogether": "true"}}})");
        for (const auto& entry : *own)
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
    }
    ~ClassicSlotMachines() override { engine::SpriteFrameCache::shared().removeAllFrames(); }

    // B and C stand for bonus and cow, any other letter for hay. The text in more goes into the
    // JSON as it is, after the icons, and so has to begin with a comma.
    Game* spin(const std::string& letters, const std::string& more = "") {
        auto* game = host<Game>();
        game->play();
        play(0.5f);
        std::string icons;
        for (const char letter : letters)
            icons += std::string(icons.empty() ? "" : ",") + R"({"Name": "Farm)" +
                     (letter == 'B'   ? "Bonus"
                      : letter == 'C' ? "Cow"
                                      : "Hay") +
                     R"("})";
        result(R"({"WinValue": 0, "Icons": [)" + icons + "]" + more + "}");
        return game;
    }
    static std::string crazyReels(Game* game) {
        std::string reels;
        // A glow carries the number of its reel as its tag.
        for (const auto* glow : game->getGoingCrazyAnimationLayer()->getChildren()->all<Sprite>())
            if (glow->isVisible())
                reels += std::to_string(glow->getTag());
        return reels;
    }
};

}  // namespace

TEST_F(ClassicSlotMachines, keepThePlayerInSuspenseWhereALastSymbolMayCome) {
    // The bonus symbols are on reels 0 and 1, so another could still come on 3 and 4. Reel 1 has
    // only one before it, and the settings leave out reel 2.
    auto* game = spin("BhhhhhBhhhhhhhh");
    play(0.1f);
    EXPECT_FALSE(game->willReelGoCrazy(1));
    EXPECT_FALSE(game->willReelGoCrazy(2)) << "it never has a bonus symbol";
    EXPECT_TRUE(game->willReelGoCrazy(3));
    play(1.5f);
    EXPECT_EQ(crazyReels(game), "3");
    play(1.5f);
    EXPECT_EQ(crazyReels(game), "4");
    play(3);
    EXPECT_EQ(crazyReels(game), "");
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(ClassicSlotMachines, showTheirFilmsOnOneLineAtATime) {
    const char* lines = R"(, "WinningLines": [{"LineIndex": 1, "PayRule": "Cow", "SequenceCounter": 3, "WinValue": 5},
                                              {"LineIndex": 1, "PayRule": "Bonus", "SequenceCounter": 3}])";
    auto* game = spin("CCChhhhhhhhhhhh", lines);
    const auto isMoving = [&] {
        // Rows count from the bottom here: row 2 is the top one, where the three cows are.
        const auto* cow = game->getFrameAnimationIcon(0, 2);
        return cow && cow->numberOfRunningActions() > 0;
    };
    // Gives up after three seconds, so that a scene that doesn't get there fails instead of
    // hanging.
    for (float waited = 0; !game->isAnimatingAllWinningLinesSimultaneously() && waited < 3; waited += 0.1f)
        play(0.1f);
    EXPECT_EQ(game->getWinningLines()->count(), 1u) << "that of the bonus is none to show";
    EXPECT_FALSE(isMoving());
    EXPECT_FALSE(game->getGameplayEngine()->isUIEnabled());
    EXPECT_FALSE(game->getFrameAnimationIcon(0, 0)) << "hay has no film";
    play(1.2f);
    EXPECT_TRUE(isMoving());
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << "the player doesn't wait for the lines";
}
