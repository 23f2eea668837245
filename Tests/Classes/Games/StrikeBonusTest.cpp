/*
 * Runs a bonus in three scenes: a choice of doors decides the number of lives, a game of balls
 * uses them up, and a summary ends it. Tests open a scene with the server's decided steps, press
 * numbered items and compare the pairs of option id and step that were settled. An option's id is
 * 10 * step + place, so {12, 1} is the third option of step 1. Answers from the server are given
 * by hand, which allows failed and late ones.
 */
#include "Classes/Games/VeravuRiDi/StrikeBonusCongratulationsSceneLayer.h"
#include "Classes/Games/VeravuRiDi/StrikeBonusGameSceneLayer.h"
#include "Classes/Games/VeravuRiDi/StrikeBonusLivesSelectionSceneLayer.h"
#include "Engine/Director/Director.h"
#include "Tests/Classes/GUI/BonusStage.h"

namespace {

struct StrikeBonus : BonusStage {
    StrikeBonus() { writeSettings("{}"); }

    /// Two lives; the other doors have one and three.
    static Step lives(int selected = -1) {
        return {{{"Selection", 1}, {"Selection", 2, true}, {"Selection", 3}}, selected};
    }
    // Searches the running scene, so it follows the bonus from one scene to the next. The result
    // is null while no such layer is there.
    template <class Scene>
    static Scene* find() {
        return static_cast<Scene*>(
            NodeUtils::findRecursively(engine::Director::sharedDirector()->getRunningScene(),
                                       [](engine::Node* node) { return dynamic_cast<Scene*>(node) != nullptr; }));
    }
    /// The doors and balls are numbered.
    static void touch(int item) {
        std::vector<engine::SpriteMenuItem*> items;
        NodeUtils::foreachRecursively(find<GameBonusSceneLayer>(), [&](engine::Node* node) {
            auto* found = engine::cast<engine::SpriteMenuItem>(node);
            // A disabled item ignores the press, as it would ignore a finger.
            if (found && found->getTag() == item && found->isEnabled())
                found->activate();
            return true;
        });
    }
    void play(float seconds) { step(0.05f, static_cast<int>(seconds * 20)); }
};

}  // namespace

TEST_F(StrikeBonus, asksAgainForTheLivesUntilTheServerHasAnswered) {
    open<StrikeBonusLivesSelectionSceneLayer>({lives(), {{{"Multiplier", 5}}}});
    touch(0);
    touch(2);
    play(3.1f);
    ASSERT_EQ(server->settled, (std::vector<std::pair<long, int>>{{1, 0}}));  // what is decided, behind any door
    // A null player stands for a failed request. The same choice is sent again within about two
    // seconds, and the next scene waits for a real player.
    answer(nullptr);
    play(2.1f);
    ASSERT_EQ(server->settled.size(), 2u);
    answer(ZuvPlayer::create());
    step();
    ASSERT_TRUE(find<StrikeBonusGameSceneLayer>());
    EXPECT_EQ(find<StrikeBonusGameSceneLayer>()->getLives(), 2);
}

TEST_F(StrikeBonus, endsWithTheLastLifeAndCountsEveryPickOnce) {
    // One of the picks was made before a restart.
    auto* balls = open<StrikeBonusGameSceneLayer>(
        {lives(1), {{{"Multiplier", 5, true}, {"Strike", 0}, {"Multiplier", 20}, {"Strike", 0}, {"Multiplier", 9}}}});
    EXPECT_EQ(balls->getWinValue(), 5);
    touch(0);  // it is open
    // Ball 7 takes the strike at place 1, and its second press does nothing. Ball 3 takes the 20,
    // and ball 12 the second strike, which ends the last life. Ball 1 is therefore ignored, and
    // the 9 is never won.
    for (const int ball : {7, 7, 3, 12, 1})
        touch(ball);
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{11, 1}, {12, 1}, {13, 1}}));
    EXPECT_EQ(balls->getLives(), 0);
    play(3);
    auto* summary = find<StrikeBonusCongratulationsSceneLayer>();
    ASSERT_TRUE(summary);
    auto* player = ZuvPlayer::create();
    answer(player);  // late
    EXPECT_EQ(summary->getPlayer(), player);
    summary->backClicked(nullptr);
    EXPECT_EQ(game->endings, 1);
    // The picks make 5 + 20 = 25, and the stage's bet doubles that to 50.
    EXPECT_EQ(game->win, 2 * 25);
}
