/*
 * Runs rounds of a game whose eggs win, vanish and are replaced step by step, and checks the order
 * and the timing of its animations. Eggs overrides the hooks of the base layer: they return empty
 * nodes or finish at once, and write what they were asked for into heard. The fixture's spin()
 * starts a round, hands over the server's steps and stops when the first eggs have landed, so the
 * tests measure their times from there. The resulting string reads as the story of the round.
 */
#include "Classes/Games/Shared/BaseRezEvaroSceneLayer.h"

#include "Tests/Classes/Play/HostedGame.h"

namespace {

constexpr FallingEggsSceneLayer::Birds flock = {{{"a"}, {"b"}, {"c"}, {"d"}, {"e"}, {"Wild"}, {"Bonus"}, {"Scatter"}}};

/// Notes which stripes get eggs, and when each step is over.
struct Eggs : BaseRezEvaroSceneLayer {
    Eggs() : BaseRezEvaroSceneLayer(flock) {}

    bool shouldCreateTopInfoBarLayer() const override { return false; }
    // The nodes tagged 1 and 2, at (100, 150) and (200, 300), have to be in the game layer before
    // addBoard() is called with these numbers.
    void createGUI() override {
        BaseRezEvaroSceneLayer::createGUI();
        for (const int tag : {1, 2}) {
            auto* corner = Node::create();
            corner->setPosition(static_cast<float>(tag * 100), static_cast<float>(tag * 150));
            getLayerGame()->addChild(corner, 0, tag);
        }
        addBoard(1, 2, 3);
    }
    Node* getFlyingItemAnimationNode(const ItemAnimationNodeInfo& info) override {
        // Flying items that are not final get a node too but leave no note, so a cell is named
        // once. The star marks a golden one.
        if (info.isFinal)
            heard += info.cell->getName()->getText() + (info.isGolden ? "* " : " ");
        return Node::create();
    }
    Node* getLandingItemAnimationNode(const ItemAnimationNodeInfo&) override { return Node::create(); }
    Node* getAppearingItemAnimationNode(const ItemAnimationNodeInfo&) override { return Node::create(); }
    Node* getItemActionAnimationNode(const ItemAnimationNodeInfo& info) override {
        // "+" stands for an egg that is new in this step, "-" for one that has stayed. The delay
        // kept is that of the latest call.
        heard += info.isNewInThisStep ? "+" : "-";
        actionDelay = info.actionDelay;
        return Node::create();
    }
    void showWinningAnimation(bool hasWin, double previous, double win) override {
        heard += hasWin ? " won " + std::to_string(static_cast<int>(previous + win)) + " " : " lost ";
    }
    // Bonus and scatter report their end at once, for the base layer waits for it before it goes
    // on.
    void showBonusAnimation() override { didFinishBonusAnimation(); }
    void showScatterAnimation() override { didFinishScatterAnimation(); }
    void roundAnimationFinished() override { heard += "end"; }

    std::string heard;
    float actionDelay = 0;
};

struct BaseRezEvaro : HostedGame {
    /// Until the eggs have landed.
    void spin(Eggs* game, const std::string& steps) {
        // Removes the notes of the round before, whose "+" would end the wait below at once.
        game->heard.clear();
        game->play();
        play(0.1f);
        // A failed assertion leaves spin() but not the test that called it.
        ASSERT_TRUE(spins->waiting);
        result(R"({"WinValue": 0, "Steps": )" + steps + "}");
        // Goes on in small frames, so that it stops close to the landing. It gives up after 200 of
        // them, 4 seconds, which is what happens when there are no steps.
        for (int frame = 0; frame < 200 && game->heard.find_first_of("+-") == std::string::npos; ++frame)
            play(0.02f);
    }
};

// Both parts go into the JSON as they are, so the last cell must come without a comma.
std::string step(const std::string& cells, const std::string& more) {
    return R"({"Cells": [)" + cells + "], " + more + "}";
}

}  // namespace

TEST_F(BaseRezEvaro, bringsNewEggsForTheCellsThatHaveWon) {
    auto* game = host<Eggs>();
    const std::string kept = R"({"Name": "a"}, )", won = R"({"Name": "b", "ToDelete": true}, )";
    const std::string first = step(kept + won + kept + won + R"({"Name": "Wild"})",
                                   R"("MatchType": "b", "Matches": 3, "Multiplier": 10, "WinValue": 20)");
    // The two cells with "b" were marked for deletion, so "c" and "Bonus" arrive there and the
    // other three stay. This gives "-+-+-", and two names instead of five.
    const std::string second = step(kept + R"({"Name": "c"}, )" + kept + R"({"Name": "Bonus"}, {"Name": "Wild"})",
                                    R"("Multiplier": 5, "WinValue": 0)");
    spin(game, "[" + first + "," + second + "]");
    EXPECT_EQ(game->heard, "a b a b Wild* +++++");
    EXPECT_EQ(game->actionDelay, 1.3f) << "the wild card shows itself first";
    play(10);
    EXPECT_EQ(game->heard, "a b a b Wild* +++++ won 20 c Bonus* -+-+- lost end");
}

TEST_F(BaseRezEvaro, endsEachRoundInTime) {
    auto* game = host<Eggs>();
    const std::string cell = R"({"Name": "a"},)", four = cell + cell + cell + cell;
    // The times are in seconds after the landing: 2 without a win, 3.5 with one. The last case
    // fills a single cell and still has to end.
    const struct {
        std::string steps, heard;
        float seconds;
    } cases[] = {{"[" + step(four + R"({"Name": "b"})", R"("Multiplier": 5, "WinValue": 0)") + "]",
                  "a a a a b +++++ lost end", 2},
                 {"[" + step(four + R"({"Name": "Bonus"})", R"("Multiplier": 5, "WinValue": 5)") + "]",
                  "a a a a Bonus* +++++ won 5 end", 3.5f},
                 {"[" + step(R"({"Name": "a"})", R"("Multiplier": 5, "WinValue": 0)") + "]", "a + lost end", 2}};
    for (const auto& [steps, heard, seconds] : cases) {
        spin(game, steps);
        play(seconds - 0.1f);
        // A tenth of a second early, everything but "end" must have been noted; a tenth late, that
        // as well.
        EXPECT_EQ(game->heard + "end", heard) << "not before its time";
        play(0.2f);
        EXPECT_EQ(game->heard, heard);
        play(3);
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    }
    spin(game, "[]");
    play(3);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << "no steps";
}
