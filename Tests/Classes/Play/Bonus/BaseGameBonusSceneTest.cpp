/*
 * Covers what bonus scenes share: the sum to pay, settling with the server, leaving, the search
 * through steps and options, and the refusal of picks when there is no connection. Bonus adds a
 * single summary page to the base scene, and BonusScene writes the layout and settings that it
 * reads. The tests then act as player and server, and look at the game, the round and the active
 * player afterwards.
 */
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

struct Bonus : BaseGameBonusSceneLayer {
    void createGUI() override {
        BaseGameBonusSceneLayer::createGUI();
        summary = addPage(0, 2);
        locateShareCheckbox(summary);
    }
    using BaseGameBonusSceneLayer::refusesPicks;

    // The settings hold the tag path: "Win" under "TagPaths" is 3, which finds the label with tag
    // 3 on the summary page.
    BONUS_NODE(Label, WinLabel, Summary, "TagPaths", "Win")
    BaseLayer* getSummary() const { return summary; }
    // The settings above have no such text, so the getter returns the default given here.
    BONUS_TEXT(Formula, "none")
    WeakPointer<BaseLayer> summary;
};

struct BonusScene : BonusStage {
    BonusScene() {
        writeLayout("bonus.ccbi", R"(Node
  size 1136 640
  Node
    size 1136 640
    Label 3
      font Arial
    Menu 29102
      SpriteMenuItem 29103
        size 40 20
        position 100 100
end
)");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "TagPaths": {"Win": "3"},
                          "ShareCheckboxPreChecked": "true", "ShareCheckboxSensitivity": "0.5"})");
    }
    Bonus* openBonus() { return open<Bonus>({{{{"Multiplier", 10, true}}}}); }
};

}  // namespace

TEST_F(BonusScene, paysTheRoundAndLeavesOnce) {
    gameplay->getCurrentRound()->setBonusMultiplier(3);
    auto* bonus = openBonus();
    ASSERT_TRUE(bonus);
    EXPECT_EQ(bonus->getWinLabel(), bonus->summary->getChildByTag(3));
    bonus->setWinValue(10);
    // The value 10, times 3 from the round, times 2 from the stage makes 60; the scatter
    // multiplier of 2 then doubles it.
    EXPECT_EQ(bonus->calculateWinSum(), 60);
    bonus->setScatterMultiplier(2);
    EXPECT_EQ(bonus->calculateWinSum(), 120);

    update([](ZuvPlayer& player) { player.setCredits(500.75); });
    bonus->settleBonus(4, 0);
    // A failed answer is reported to the game once, and the bonus still accepts the good one that
    // follows.
    answer(nullptr);
    EXPECT_EQ(game->failures, 1);
    auto* player = ZuvPlayer::create();
    player->setCredits(9000);
    player->setRank(String::create("6"));
    answer(player);
    auto* checkbox = static_cast<SpriteMenuItem*>(bonus->summary->getChildByTag(29102)->getChildByTag(29103));
    EXPECT_EQ(checkbox->getTouchArea().size.width, 0.5f * checkbox->getContentSize().width);
    // The settings check the box in advance, so this tap clears it: sharing stays possible but is
    // not chosen, and the session remembers that.
    checkbox->activate();

    bonus->exitGame();
    bonus->exitGame();  // the second of two taps
    EXPECT_EQ(game->endings, 1);
    EXPECT_EQ(game->win, 120);
    EXPECT_TRUE(game->canShare);
    EXPECT_FALSE(game->shares);
    EXPECT_FALSE(IocContainer::sharedInstance()->getCurrentSessionDataService()->isShareCheckedOnBonusSummary());
    EXPECT_EQ(gameplay->getCurrentRound()->getBonusWinCount(), 120);
    EXPECT_TRUE(gameplay->getCurrentRound()->getBonusCompleted());
    const auto* active = IocContainer::sharedInstance()->getActivePlayerService()->getActivePlayer();
    // The answer's rank is taken over but not its 9000 credits: the player keeps the 500 from
    // before, without the fraction.
    EXPECT_EQ(active->getCredits(), 500);
    EXPECT_EQ(active->getRankNumber(), 6);
    EXPECT_EQ(session->getState(), GameController::State::Game);
}

TEST_F(BonusScene, findsItsWayThroughOptionsAndSteps) {
    // The number after the options marks a step as played. The second step has a marked option but
    // no such number, so it is the next unplayed one.
    auto* bonus = open<Bonus>({{{{"Strike", 1}, {"Strike", 1, true}, {"Strike", 1}}, 1}, {{{"Strike", 1, true}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(bonus->getStepIndex(bonus->searchNextUnplayedStep()), 1);
    auto* options = bonus->getStep(0)->getOptions();
    auto* chosen = Bonus::searchSelectedByServerGameLottery(bonus->getStep(0));
    ASSERT_TRUE(chosen);
    EXPECT_EQ(chosen->getId(), 1);
    // The ids now stand in the order 0, 2, 1. The searches below skip the chosen one, so they hand
    // out 0 and 2, then nothing, and leave it alone in the array.
    Bonus::swapLotteries(options, chosen, options->at<GameLottery>(2));
    EXPECT_EQ(options->objectAtIndex(2), chosen);
    EXPECT_EQ(Bonus::searchUnselectedLotteries(options)->count(), 2);
    EXPECT_EQ(Bonus::searchAndDeleteNextUnselectedLottery(options)->getId(), 0);
    EXPECT_EQ(Bonus::searchAndDeleteNextUnselectedLottery(options)->getId(), 2);
    EXPECT_FALSE(Bonus::searchAndDeleteNextUnselectedLottery(options));
    EXPECT_EQ(options->count(), 1);
}

TEST_F(BonusScene, turnsPicturesTowardsAPlace) {
    // Moves along an axis give a plain 180. Diagonal ones run from 135 to 405, and the last is not
    // folded back to 45.
    const struct {
        Point from, to;
        float angle;
    } cases[] = {{{0, 0}, {5, 0}, 180}, {{0, 0}, {0, 5}, 180}, {{0, 0}, {9, -9}, 135},
                 {{9, 9}, {0, 0}, 225}, {{9, 0}, {0, 9}, 315}, {{0, 0}, {9, 9}, 405}};
    for (const auto& [from, to, angle] : cases)
        EXPECT_NEAR(Bonus::calculateFaceRotationAngle(from, to), angle, 0.1f) << to.x << " " << to.y;
}

TEST_F(BonusScene, hasNoPicksWithoutAServer) {
    auto* bonus = openBonus();
    IocContainer::sharedInstance()->getDeviceManager();  // asks for the connection
    NDKHelper::receiveMessage(
        R"({"calling_method_name": "getNetworkStatus", "calling_method_params": {"status": "none"}})");
    step();
    EXPECT_TRUE(bonus->refusesPicks());
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1);
    gameplay->getGameplayData()->setSpinsQueue(SpinsQueue::create());
    // Still without a connection, but an enabled queue of spins allows picks again.
    gameplay->getGameplayData()->getSpinsQueue()->setIsEnabled(true);
    EXPECT_FALSE(bonus->refusesPicks());
    EXPECT_STREQ(bonus->getLocalizedString_Formula()->getCString(), "none");
}
