/*
 * Plays rounds of a game with falling eggs and checks when it announces the possible prize, the
 * outcome and the end of the round, and how its win popup leaves. The hosted game notes when the
 * round has stopped and gives access to its labels by tag. The fixture writes the layout and the
 * texts, and its spin helper returns once the eggs have landed, which is the zero point for the
 * times in the test. A free function builds the server's result for a round.
 */
#include "Classes/Games/RezEvaro/RezEvaroSceneLayer.h"

#include "Classes/Utils/Configuration/Localizer.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

struct Eggs : RezEvaroSceneLayer {
    bool shouldCreateTopInfoBarLayer() const override { return false; }
    // The flag is raised as soon as the stop is reported, before the base class goes on with the
    // round. It stays up until spin() lowers it for the next one.
    void didFinishStoppingRoundAnimation() override {
        hasStopped = true;
        RezEvaroSceneLayer::didFinishStoppingRoundAnimation();
    }
    const engine::Node* find(int tag) const {
        return NodeUtils::findRecursively(getLayerGame(), [=](engine::Node* node) { return node->getTag() == tag; });
    }
    std::string read(int tag) const { return engine::cast<const engine::Label>(find(tag))->getString(); }
    bool hasStopped = false;
};

struct RezEvaroScene : HostedGame {
    RezEvaroScene() {
        // Label 157 shows what can be won and label 156 what has come of it.
        folder.write("wheel.ccbi", R"(Node
  size 960 640
  Node
    size 960 640
    Sprite 102
      size 100 100
    Node 104
      position 100 100
    Node 105
      position 600 500
    Label 156
      font Arial
    Label 157
      font Arial
  Node
    size 960 640
  Node
    size 960 640
end
)");
        auto* texts = engine::Dictionary::create();
        texts->setObject(engine::String::create("won %s"), "rezevaro_you_win");
        texts->setObject(engine::String::create("lost"), "rezevaro_no_win");
        engine::writePropertyList(texts, folder.path("texts.plist"));
        locator->getLocalizer()->addGameLocalizationItemsFromPlist(engine::String::create("texts.plist"));
    }
    /// Until the eggs have landed: then the birds are on their way out.
    void spin(Eggs* game, const std::string& json) {
        game->hasStopped = false;
        game->play();
        play(0.1f);
        ASSERT_TRUE(spins->waiting);
        result(json);
        // An item that isn't there yet counts as not landed, so the wait goes on until each place
        // holds an item with a bird.
        const auto hasLanded = [&] {
            const auto items = game->getFallingItemsBoardLayer()->getStaticItems();
            return std::all_of(items.begin(), items.end(), [](const engine::Node* item) {
                return item && item->getChildByTag(3);  // a bird
            });
        };
        // Small steps keep the moment of landing exact to about 0.02 seconds, well within the
        // margin of 0.1 that the test leaves. After 200 of them, or 4 seconds, the wait gives up.
        for (int frame = 0; frame < 200 && !hasLanded(); ++frame)
            play(0.02f);
        ASSERT_TRUE(hasLanded());
    }
};

// The match goes into the JSON as it is, so a name must bring its own quotes and null must not. In
// the cells, "w" is a wild card and each other letter the same ordinary symbol.
std::string round(const char* cells, const char* match, double prize, double win) {
    std::string list;
    for (const char cell : std::string_view(cells))
        list += std::string(list.empty() ? "" : ",") + R"({"Name": ")" +
                (cell == 'w' ? "RezEvaroWildCard" : "VizArod2") + R"("})";
    return R"({"Bet": 2, "WinValue": )" + std::to_string(win) + R"(, "Steps": [{"Cells": [)" + list +
           R"(], "MatchType": )" + match + R"(, "Multiplier": )" + std::to_string(prize) + R"(, "WinValue": 0}]})";
}

}  // namespace

TEST_F(RezEvaroScene, tellsWhatCanBeWonAndWhatHasComeOfIt) {
    auto* game = host<Eggs>();
    // The sign is the prize times the bet of 2: 0.25 gives $0.50 and 617 gives $1,234. The last
    // two rounds have the same cells, but only the one with a match and a win of 26 tells a
    // multiplier, and it takes 1.25 seconds longer both to the outcome and to the end.
    const struct {
        double prize, win;
        const char *match, *cells, *sign, *outcome;
        float untilOutcome, untilEnd;
    } cases[] = {{0.25, 0, "null", "aaaaa", "$0.50", "lost", 1.3f, 2},
                 {617, 1234, R"("VizArod2")", "aaaaa", "$1,234", "won ", 1.3f, 2},
                 {5, 26, R"("VizArod2")", "aawaa", "$10", "won X3", 2.55f, 3.25f},
                 {5, 10, "null", "aawaa", "$10", "won ", 1.3f, 2}};
    for (const auto& [prize, win, match, cells, sign, outcome, untilOutcome, untilEnd] : cases) {
        spin(game, round(cells, match, prize, win));
        EXPECT_EQ(game->read(157), sign);
        // Each moment is checked 0.1 seconds before and after it is due. For 1.3 and 2 the checks
        // fall at 1.2, 1.4, 1.9 and 2.1 seconds.
        play(untilOutcome - 0.1f);
        // Neighbouring cases must have different outcomes, or a text left over from the round
        // before could fail this check.
        EXPECT_NE(game->read(156), outcome) << "not yet";
        play(0.2f);
        EXPECT_EQ(game->read(156), outcome);
        play(untilEnd - untilOutcome - 0.2f);
        EXPECT_FALSE(game->hasStopped);
        play(0.2f);
        EXPECT_TRUE(game->hasStopped);
        play(3);
        ASSERT_TRUE(game->getGameplayEngine()->isUIEnabled());
    }
    EXPECT_FALSE(game->gameEnginePolicyIsLowerBetAllowed(4));
    EXPECT_TRUE(game->gameEnginePolicyIsLowerBetAllowed(5));
}

TEST_F(RezEvaroScene, takesItsWinPopupAwayForTheNextRound) {
    auto* game = host<Eggs>();
    const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
    const auto* told = Events::sharedManager()->MEGAWIN_FINISHED;
    game->showMegaWinPopup();
    play(1);
    EXPECT_EQ(popups->count(), 1);
    // The popup is still up when the round starts. The round has to drop the event that the popup
    // would finish with at once, and the popup itself within a second.
    game->didStartNewRound();
    EXPECT_NE(game->getCurrentFinishEvent(), told);
    play(1);
    EXPECT_EQ(popups->count(), 0);
    game->showMegaWinPopup();
    play(3.2f);
    EXPECT_EQ(popups->count(), 0) << "it goes by itself";
}
