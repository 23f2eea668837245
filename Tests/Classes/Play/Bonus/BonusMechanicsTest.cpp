/*
 * Plays several bonus mechanics from opening to payout, both fresh and resumed after some picks.
 * The tests open a scene with steps whose options are fixed in advance, then stand in for taps and
 * for animations that end. Hooks leave letters in a string, picks sent to the server gather in
 * server->settled, and the payout arrives in game->win. Small subclasses supply the pages and the
 * answers that each mechanic asks for, while the shared stage provides the session around them.
 */
#include "Classes/Games/Shared/RivivUzEdovedoBonusSceneLayer.h"
#include "Classes/Play/Bonus/BaseSelectionBonusWithFixedOptionsSceneLayer.h"
#include "Classes/Play/Bonus/ConfigurableMultiStrikeBonusSceneLayer.h"
#include "Classes/Play/Bonus/MultipliedGroupSelectionBonusSceneLayer.h"
#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"
#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// Pages, labels and buttons with the tags that the two simple mechanics look for.
constexpr const char* pages = R"(Node
  size 1136 640
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 5100
        size 40 20
  Node
    size 1136 640
  Node
    size 1136 640
    Label 5000
      font Arial
    Label 600
      font Arial
    Label 601
      font Arial
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 5200
        size 40 20
      SpriteMenuItem 704
        size 40 20
    Label 5201
      font Arial
    Label 700
      font Arial
end
)";

/// Adds those pages, and notes the hooks that it hears of.
template <class Mechanic>
struct Simple : Mechanic {
    void inflatePagesToLayers() override {
        // The base depends on the template parameter, so its members are found only through
        // this->. The first argument of addPage is the position of the page in the layout above.
        this->setWelcomeLayer(this->addPage(0, 8));
        this->setGameLayer(this->addPage(1, 5));
        this->setAnimationLayer(this->addPage(2, 6));
        this->setCongratulationsLayer(this->addPage(3, 13));
    }
    void onWelcomeScreenShown() override { heard += 'w'; }
    void onCongratulationScreenShown() override {
        Mechanic::onCongratulationScreenShown();
        heard += 'c';
    }
    void onStateRecovered() override { heard += 'r'; }
    void onBonusStepActivated() { heard += 's'; }  // not every mechanic has it
    // One letter for each hook in the order of the calls, so that one comparison checks the whole
    // course of a bonus.
    std::string heard;
};

struct Selection : Simple<SimpleBaseSelectionBonusSceneLayer> {
    // Takes the place of the mechanic's own start and does not call it, so the tests make the
    // picks themselves.
    void startGameplay() override { heard += 'g'; }
};

struct Strike : Simple<SimpleBaseStrikeBonusSceneLayer> {
    void onGameplayStarted() override { heard += 'g'; }
    void onRoundActivated() override { heard += '+'; }
};

// Fixture for all mechanics here. Settled lists picks as pairs of option id and step index. Ids
// start at ten times the step index, so {10, 1} is the first option of the second step and {13, 1}
// its fourth.
struct BonusMechanics : BonusStage {
    BonusMechanics() {
        writeLayout("bonus.ccbi", pages);
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi"})");
    }
    void press(const Node* page, int tag) const {
        // The page must have a menu with tag 1 that holds the button, as the result of the search
        // is used without a check.
        static_cast<MenuItem*>(NodeUtils::getChildByTagPath(page, 1, tag))->activate();
    }
    using Settled = std::vector<std::pair<long, int>>;
};

}  // namespace

// ---- A pick in each step

TEST_F(BonusMechanics, selectionGoesOnWithMultipliers) {
    // The marked options decide the course: 5 in the first step, then a GameOver that still adds
    // its 2. The third step must never be reached, so its 70 would show up in the sum if it were.
    auto* bonus = open<Selection>({{{{"Strike", 1}, {"Multiplier", 5, true}}},
                                   {{{"GameOver", 2, true}, {"Multiplier", 50}}},
                                   {{{"Multiplier", 70, true}}}});
    ASSERT_TRUE(bonus);
    press(bonus->getWelcomeLayer(), 5100);
    step(0.1f, 2);
    EXPECT_EQ(bonus->heard, "wg");
    EXPECT_FALSE(bonus->getWelcomeLayer()->isVisible());
    // No element is passed, because the pick is the marked option whatever was touched: here the
    // second one, with id 1.
    bonus->gameplayElementClicked(nullptr);
    step(0.1f, 5);
    EXPECT_EQ(text(bonus->getWinLabel()), "5");
    // The mechanic waits for this call after each result, in place of an animation that ends.
    // Without it the next step would not begin.
    bonus->handleAnimatingResultComplete(0);
    step(0.1f, 2);
    bonus->gameplayElementClicked(nullptr);
    bonus->handleAnimatingResultComplete(0);
    step(0.1f, 2);
    EXPECT_EQ(bonus->heard, "wgsc");
    EXPECT_EQ(server->settled, (Settled{{1, 0}, {10, 1}}));
    // 5 + 2 = 7, times 2 from the stage, is 14; the same sum is paid on leaving.
    EXPECT_EQ(text(bonus->getCongratulationsLayer()->getChildByTag(5201)), "14");
    press(bonus->getCongratulationsLayer(), 5200);
    EXPECT_EQ(game->win, 14);
}

TEST_F(BonusMechanics, selectionComesBackToItsStep) {
    const std::vector<Step> played = {{{{"Multiplier", 5, true}}, 0}, {{{"Multiplier", 7, true}}, 0}};
    // A step with a number after its options has been played. With one open step the bonus
    // recovers and play goes on there; with none left it goes straight to the congratulations,
    // whether or not the bonus was settled. The win is the sum of the played steps: 5, or 5 + 7 =
    // 12.
    struct {
        std::vector<Step> steps;
        bool isSettled;
        const char* heard;
        int step;
        double win;
    } cases[] = {{{played[0], {{{"Multiplier", 7, true}}}}, false, "rg", 1, 5},
                 {played, false, "c", 1, 12},
                 {played, true, "c", 1, 12}};
    for (const auto& one : cases) {
        gameplay->setIsBonusSetteled(one.isSettled);
        auto* bonus = open<Selection>(one.steps);
        ASSERT_TRUE(bonus);
        EXPECT_EQ(bonus->heard, one.heard);
        EXPECT_EQ(bonus->getStepIndex(bonus->getBonusStep()), one.step);
        EXPECT_EQ(bonus->getWinValue(), one.win);
        // Each case has to leave its scene before the next one opens a new bonus.
        bonus->exitGame();
        step();
    }
}

// ---- Lives

TEST_F(BonusMechanics, strikesCostLives) {
    // The first step gives the lives, one here. The second is then used up in its given order, so
    // the final 9 comes after the last life is gone and must not count.
    auto* bonus = open<Strike>(
        {{{{"Selection", 1, true}}},
         {{{"ExtraStrikes", 2}, {"Multiplier", 5}, {"Strike", 0}, {"Strike", 0}, {"Strike", 0}, {"Multiplier", 9}}}});
    ASSERT_TRUE(bonus);
    EXPECT_TRUE(bonus->chooseLives());
    bonus->handleLivesSelectionComplete();
    // ExtraStrikes turns 1 life into 3, the multiplier costs none, and each of the three strikes
    // takes one.
    for (const int lives : {3, 3, 2, 1, 0}) {
        bonus->handleSelection(nullptr);
        EXPECT_EQ(bonus->getLives(), lives);
    }
    step(0.1f, 5);
    // Four picks lead to another round; the fifth takes the last life and leads to the end
    // instead.
    EXPECT_EQ(bonus->heard, "wg++++c");
    EXPECT_EQ(text(bonus->getLivesLabel()), "0");
    EXPECT_EQ(text(bonus->getWinLabel()), "5");
    EXPECT_EQ(server->settled, (Settled{{0, 0}, {10, 1}, {11, 1}, {12, 1}, {13, 1}, {14, 1}}));
    EXPECT_FALSE(bonus->getWelcomeLayer()->isVisible());
}

TEST_F(BonusMechanics, strikesRecoverLivesAndWin) {
    // The second step has marks but no number of its own, so it was left halfway. Its marked
    // options are applied again: win 5, and 3 lives - 1 + 1 = 3.
    auto* bonus =
        open<Strike>({{{{"Selection", 3, true}}, 0},
                      {{{"Multiplier", 5, true}, {"Strike", 0, true}, {"ExtraStrikes", 1, true}, {"Strike", 0}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(bonus->heard, "rg");
    EXPECT_EQ(bonus->getWinValue(), 5);
    EXPECT_EQ(bonus->getLives(), 3);
    bonus->handleSelection(nullptr);
    bonus->handleSelection(nullptr);  // nothing is left
    // The end comes with 2 lives left, because the options have run out.
    EXPECT_EQ(bonus->heard, "rgc");
    // Only the new pick is sent; those that were recovered are not settled a second time.
    EXPECT_EQ(server->settled, (Settled{{13, 1}}));
}

// ---- Groups of picks

namespace {

/// A step is over with its second pick.
struct Groups : Simple<MultipliedGroupSelectionBonusSceneLayer> {
    // Decides between another pick in this step and moving on. The count includes the pick just
    // made, so the first gives 1 and stays, and the second gives 2 and leaves.
    bool shouldStartNewRound() override { return searchSelectedLotteries(getBonusStep()->getOptions())->count() < 2; }
    void onNewRoundStarted() override { heard += '+'; }
    void onNewStepStarted() override { heard += 's'; }
    void onGameplayStarted() override { heard += 'g'; }
    // Both calls belong together: the click settles an option, and only proceeding asks
    // shouldStartNewRound what comes next.
    void pick() {
        selectionItemClicked(nullptr);
        proceedToNextRound();
    }
};

}  // namespace

TEST_F(BonusMechanics, groupsMakeUpAStep) {
    // Three options for two picks, so the 7 is left over in both steps.
    const std::vector<Option> group = {{"Multiplier", 5}, {"Multiplier", 5}, {"Multiplier", 7}};
    auto* bonus = open<Groups>({{group}, {group}});
    ASSERT_TRUE(bonus);
    bonus->startButtonClicked(nullptr);
    for (int picks = 0; picks < 4; ++picks) {
        bonus->pick();
        step();
    }
    // The four picks bring "+", "s", "+" and "c": a round within the step, the next step, a round
    // again, and the end.
    EXPECT_EQ(bonus->heard, "wg+s+c");
    EXPECT_EQ(server->settled, (Settled{{0, 0}, {1, 0}, {10, 1}, {11, 1}}));
    bonus->setWinValue(5);
    // The selected multiplier is a factor too, and without one the sum is 0. With 3 it is 5 * 3 *
    // 2 = 30.
    EXPECT_EQ(bonus->calculateWinSum(), 0);
    bonus->setSelectedMultiplier(3);
    EXPECT_EQ(bonus->calculateWinSum(), 30);
}

TEST_F(BonusMechanics, groupsComeBackToTheirStep) {
    const Step played = {{{"Multiplier", 5, true}}, 0}, waiting = {{{"Multiplier", 5}}};
    // Both cases recover first. An open second step then starts the game, while a played one leads
    // to the congratulations.
    struct {
        Step second;
        const char* heard;
    } cases[] = {{waiting, "rg"}, {played, "rc"}};
    for (const auto& [second, heard] : cases) {
        auto* bonus = open<Groups>({played, second});
        ASSERT_TRUE(bonus);
        EXPECT_EQ(bonus->heard, heard);
        bonus->exitGame();
        step();
    }
}

// ---- A page for each step

namespace {

// Gives each step a page of its own. The animation hooks report their end at once, since the
// mechanic goes on only after the matching handle call; just the result asks for a delay of 0.2 s.
struct Fixed : BaseSelectionBonusWithFixedOptionsSceneLayer {
    int getOptionsCount() const override { return 2; }
    void inflatePagesToLayers() override {
        setGameLayers(Array::create());
        for (int page = 0; page < getStepsCount(); ++page)
            getGameLayers()->addObject(addPage(page, 5));
        setCongratulationsLayer(addPage(2, 13));
    }
    void resetCurrentGameplayPage() override { enableAllItemsForCurrentBonusStepItems(); }
    void animateSelectionResult() override { handleAnimatingResultComplete(0.2f); }
    void animateStepExit() override { handleAnimatingStepExitComplete(); }
    void animateStepEnter() override { handleAnimatingStepEnterComplete(); }
    void showLaunchAnimation() override { startGameplay(); }
    void showGameplayEndAnimation() override {
        ended = true;
        handleGameplayEndAnimatingComplete();
    }
    bool ended = false;
};

}  // namespace

// The server's option has to appear at the item that the player touched, even if that item stands
// elsewhere in the row.
TEST_F(BonusMechanics, fixedOptionsComeToTheTouchedItem) {
    std::string layout = "Node\n  size 1136 640\n";
    for (int page = 0; page < 3; ++page) {
        layout += "  Node\n    size 1136 640\n    Menu 1\n";
        // Option tags go on from page to page: 200 and 201 on the first, 202 and 203 on the
        // second. The last page gets 302 and 303 for its buttons instead.
        for (int option = 0; option < 2; ++option)
            layout += "      SpriteMenuItem " + std::to_string(page == 2 ? 302 + option : 200 + 2 * page + option) +
                      "\n        size 40 20\n";
    }
    writeLayout("bonus.ccbi", layout + "    Label 300\n      font Arial\nend\n");
    auto* bonus =
        open<Fixed>({{{{"Multiplier", 5, true}, {"GameOver", 0}}}, {{{"GameOver", 0}, {"Multiplier", 7, true}}}});
    ASSERT_TRUE(bonus);
    // The arguments are the option and then the step, so this is the second item of the first
    // page, with tag 201.
    auto* touched = bonus->getOptionNode(1, 0);
    ASSERT_TRUE(touched);
    EXPECT_EQ(touched->getTag(), 201);
    touched->activate();
    // The marked option is the first of its step, yet it now belongs to the second item. What is
    // settled is still its own id, 0.
    EXPECT_EQ(bonus->getOptionNodeForSelectedLottery(), touched);
    EXPECT_FALSE(bonus->getOptionNode(0, 0)->isEnabled());
    // Longer than the 0.2 s after the result, so the page has changed by then.
    step(0.1f, 4);
    EXPECT_EQ(bonus->getCurrentBonusStepIndex(), 1);
    EXPECT_FALSE(bonus->searchGameplayLayerForStep(0)->isVisible());
    EXPECT_TRUE(bonus->getGameplayLayerForCurrentStep()->isVisible());
    bonus->getOptionNode(1, 1)->activate();
    step(0.1f, 4);
    EXPECT_TRUE(bonus->ended);
    // 5 + 7 = 12, times 2 from the stage.
    EXPECT_EQ(text(bonus->getCongratulationsLayer()->getChildByTag(300)), "24");
    EXPECT_EQ(server->settled, (Settled{{0, 0}, {11, 1}}));
    press(bonus->getCongratulationsLayer(), 302);
    EXPECT_EQ(game->win, 24);
}

// ---- The wheel

namespace {

// Builds a wheel of 16 sectors as two groups of 8, each sector with two labels for one character
// apiece, and a summary popup with its button and win label. The options of the wheel come from
// the gameplay data and not from the steps.
struct Wheel : BonusMechanics {
    Wheel() {
        std::string layout = "Node\n  size 1136 640\n  Node 1\n    size 1136 640\n    Node 2\n";
        for (int group = 0; group < 2; ++group) {
            layout += "      Node\n";
            for (int sector = 1; sector <= 8; ++sector) {
                layout += "        Node " + std::to_string(sector) + "\n";
                for (int character = 1; character <= 2; ++character)
                    layout += "          Label " + std::to_string(character) + "\n            font Arial\n";
            }
        }
        writeLayout("wheel.ccbi", layout + "end\n");
        writeLayout("summary.ccbi", R"(Node
  size 1136 640
  timeline Default Timeline
    duration 0.5
  Node 1
    size 1136 640
    Menu 2
      SpriteMenuItem 3
        size 40 20
    Label 4
      font Arial
end
)");
        writeSettings(R"({"InterfaceFileName": {"Main": "wheel.ccbi", "SummaryPopup": "summary.ccbi"},
                          "TagPath": {"WheelSectorLabelsContainer": "1,2", "SummaryPopupBackButton": "1,2,3",
                                      "SummaryPopupWinAmountLabel": "1,4"},
                          "Delays": {"StateCompletionDuration": "1"}})");
        auto* sectors = Array::create();
        for (int i = 0; i < 16; ++i) {
            auto* option = GameLottery::create();
            // The index 9 gets id 0, the id of the only option in the step, and the reward 9 + 10
            // = 19 that goes with it.
            option->setId(i - 9);  // the ninth wins
            option->setRewardValue(i + 10);
            sectors->addObject(option);
        }
        // One inner array for each step, so a single step needs this extra level.
        gameplay->getGameplayData()->setBonusOptions(Array::create({sectors}));
    }
};

}  // namespace

TEST_F(Wheel, stopsAtTheServersSector) {
    auto* bonus = open<RivivUzEdovedoBonusSceneLayer>({{{{"Multiplier", 19}}, 0}});
    ASSERT_TRUE(bonus);
    auto* labels = bonus->getWheelSectorLabelsContainer();
    ASSERT_TRUE(labels);
    // Index 9 lies in the second group, as 8 + 1, which is the sector with tag 2. Two labels have
    // room for only the first two characters of "x19".
    const auto* sector = labels->getChildren()->at<Node>(1)->getChildByTag(2);
    EXPECT_EQ(text(sector->getChildByTag(1)) + text(sector->getChildByTag(2)), "x1");
    step(0.1f, 18);
    // Sectors are 360 / 16 = 22.5 degrees wide. Nine of them are turned back from a full circle
    // and half a sector is added, which gives 168.75.
    EXPECT_NEAR(labels->getRotation(), 11.25f + 360 - 9 * 22.5f, 0.1f);
    // The wheel stands still by now, but the popup waits for the completion delay of 1 s from the
    // settings.
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    step(0.1f, 25);
    ASSERT_EQ(manager->getPopupsInQueueNumber(), 1);
    auto* summary = director->getPopupsQueue()->at<LayoutPopupLayer>(0);
    EXPECT_EQ(text(NodeUtils::getChildByTagPath(summary->getContainerLayer(), 1, 4)), "38");
    // The result is already on display, but it is settled only when the summary is closed.
    EXPECT_TRUE(server->settled.empty());
    summary->keyBackClicked();  // as its button does
    EXPECT_EQ(server->settled, (Settled{{0, 0}}));
    EXPECT_EQ(game->win, 38);
    step();
    auto* player = ZuvPlayer::create();
    player->setRank(String::create("4"));
    // The scene is gone, yet the answer must still reach the active player.
    answer(player);  // after the scene has left
    EXPECT_EQ(IocContainer::sharedInstance()->getActivePlayerService()->getActivePlayer()->getRankNumber(), 4);
}

// ---- Stages

namespace {

// Keeps the rules as small as possible: multipliers add to the win, a LevelUp unlocks the next
// stage, and anything else costs a life. Play and recovery share performRecoveryOnLottery, so both
// count alike.
struct Stages : ConfigurableMultiStrikeBonusSceneLayer {
    void updateValues(GameLottery* option, MenuItem*) override { performRecoveryOnLottery(option); }
    void performRecoveryOnLottery(GameLottery* option) override {
        // No option hands out lives in these steps, so the first option applied with none left
        // fills them up. A strike as the first option therefore leaves 1.
        if (getLives() == 0)
            setLives(2);  // those of a step
        if (option->isMultiplier())
            setCurrentWinValue(getCurrentWinValue() + option->getRewardValue());
        else if (option->isLevelUp())
            setNextLevelUnlocked(true);
        else
            setLives(getLives() - 1);
    }
    String* rewardStringLorLottery(GameLottery* option) override {
        return String::create(std::to_string(static_cast<int>(option->getRewardValue())));
    }
    String* selectionSoundForLottery(GameLottery*) override { return nullptr; }
    void movedToNextLottery(GameLottery* option) override { next = option->getId(); }
    void movedToNextStage(int stage, bool) override { heard += std::to_string(stage); }
    void stateRecoveryFinished() override { heard += 'r'; }
    // Items go by their order in the menu, starting at 0, while their tags in the layout start at
    // 1.
    MenuItem* item(int stage, unsigned index) {
        return getSpecificMenu(LayerType::Stages, stage)->getChildren()->at<MenuItem>(index);
    }
    int next = -1;
    std::string heard;
};

// Writes the layouts of a two-stage bonus: a controller whose nodes 1 to 5 hold the layers, the
// display of win and lives, one popup layout for both welcome and congratulations, and a stage
// with three items and a reward for each. The settings connect them by tag paths and map the first
// two steps to stages 0 and 1.
struct StagesOfBonus : BonusMechanics {
    StagesOfBonus() {
        writeLayout("controller.ccbi", R"(Node
  size 1136 640
  timeline Transition 0-1 Timeline
    duration 0.5
  Node 1
    size 1136 640
  Node 2
    size 1136 640
  Node 3
    size 1136 640
  Node 4
    size 1136 640
  Node 5
    size 1136 640
end
)");
        writeLayout(
            "hud.ccbi",
            "Node\n  size 1136 640\n  Node 1\n    Label 1\n      font Arial\n    Label 2\n      font Arial\nend\n");
        writeLayout("popup.ccbi",
                    "Node\n  size 1136 640\n  Menu 1\n    MenuItem 1\n      size 40 20\n  Node 2\n    Label 1\n      "
                    "font Arial\nend\n");
        writeLayout("stage.ccbi", R"(Node
  size 1136 640
  Menu 1
    MenuItem 1
      position 100 0
    MenuItem 2
      position 200 0
    MenuItem 3
      position 300 0
  Node 2
    Layout
      file reward.ccbi
    Layout
      file reward.ccbi
    Layout
      file reward.ccbi
end
)");
        writeLayout("reward.ccbi", "Node\n  timeline Open\n    duration 0.2\n  Label 1\n    font Arial\nend\n");
        writeSettings(R"({
            "CCBFileNamesForLayers": {"TransitionController": "controller.ccbi", "PermanentHUD": "hud.ccbi",
                "WelcomePopup": "popup.ccbi", "CongratulationsPopup": "popup.ccbi", "Stages": "stage.ccbi"},
            "TagPathsForLayerContainers": {"PermanentHUD": "1", "WelcomePopup": "2", "CongratulationsPopup": "3",
                "Stages": ["4", "5"]},
            "TagPathsForMenusInLayers": {"WelcomePopup": "1", "CongratulationsPopup": "1", "Stages": "1"},
            "TagPathsForRewardsContainersInLayers": {"Stages": "2"},
            "TimelineNamesForSelectedRewardTypes": {"Strike": "Open", "Multiplier": "Open"},
            "TimelineNamesForUnselectedRewardTypes": {"Multiplier": "Open"},
            "WinLabelTagPath": "1,1", "LivesLabelTagPath": "1,2", "CongratsWinLabelTagPath": "2,1",
            "RewardLabelTagPath": "1", "MaxStagesNumber": "2", "StageIndicesForBonusSteps": ["0", "1"],
            "CongratsPopupWinCountingDuration": "1"})");
    }
    // Reads the text at an item's reward; index counts items from 0, as in Stages::item.
    std::string reward(Stages* bonus, int stage, unsigned index) const {
        return text(
            bonus->getSpecificRewardsNode(Type::Stages, stage)->getChildren()->at<Node>(index)->getChildByTag(1));
    }
    using Type = MultiStrikeBonusLayerType;
    const std::vector<Step> steps = {
        {{{"Multiplier", 5}, {"LevelUp", 0}, {"Strike", 0}, {"Strike", 0}, {"Multiplier", 8}}},
        {{{"Strike", 0}, {"Strike", 0}, {"Multiplier", 9}}}};
};

}  // namespace

TEST_F(StagesOfBonus, leadOnWhenAPickUnlocksThem) {
    auto* bonus = open<Stages>(steps);
    ASSERT_TRUE(bonus);
    bonus->getSpecificMenu(Type::WelcomePopup, 0)->getChildren()->at<MenuItem>(0)->activate();
    EXPECT_EQ(bonus->next, 0);
    // The third item is touched, but options are handed out in their own order, so it shows the 5
    // of the first.
    bonus->item(0, 2)->activate();
    EXPECT_EQ(bonus->next, 1);  // while the reward still opens
    EXPECT_EQ(reward(bonus, 0, 2), "5");
    EXPECT_EQ(text(bonus->getWinLabel()), "5");
    bonus->item(0, 0)->activate();
    bonus->item(0, 1)->activate();
    // Two lives at the first option, less one for the strike. The LevelUp took none and did not
    // end the stage either, as the next option is still one of the same step.
    EXPECT_EQ(text(bonus->getLivesLabel()), "1");
    EXPECT_EQ(bonus->next, 3);
    EXPECT_EQ(server->settled, (Settled{{0, 0}, {1, 0}, {2, 0}}));
}

TEST_F(StagesOfBonus, endWithoutLives) {
    // All options of the first step are marked, but the second strike takes the last life.
    // Recovery stops there, so the win is 5 and not 5 + 8, and the unlocked second stage opens.
    auto decided = steps;
    for (auto& option : decided[0].options)
        option.isMarked = true;
    // This strike leaves one life in the second stage and uses up its first item.
    decided[1].options[0].isMarked = true;
    auto* bonus = open<Stages>(decided);
    ASSERT_TRUE(bonus);
    EXPECT_EQ(bonus->heard, "1r");
    EXPECT_EQ(bonus->getCurrentWinValue(), 5);
    EXPECT_FALSE(bonus->item(1, 0)->isEnabled());
    // Takes the last life once it is settled. Only this pick reaches the server, so the 9 behind
    // the other item is shown but not won.
    bonus->item(1, 1)->activate();
    bonus->item(1, 2)->activate();  // waits for the one before
    EXPECT_TRUE(server->settled.empty());
    step(0.1f, 4);
    EXPECT_EQ(server->settled, (Settled{{11, 1}}));
    EXPECT_EQ(reward(bonus, 1, 2), "9");  // what the last item would have brought
    step(0.1f, 4);
    const auto* menu = bonus->getSpecificMenu(Type::CongratulationsPopup, 0);
    ASSERT_TRUE(menu);
    auto* exit = menu->getChildren()->at<MenuItem>(0);
    // Locked while the win counts up, for which the settings allow 1 s; the 1.2 s below cover it.
    EXPECT_FALSE(exit->isEnabled());
    step(0.1f, 12);
    EXPECT_EQ(text(bonus->getCongratsTotalWinLabel()), "5");
    exit->activate();
    EXPECT_EQ(game->win, 5);
}

// ---- Stages with a table of what their options do

namespace {

// Describes its rules as a table instead of code. In the tests each pick costs a life except
// LevelUp, whose entry says that lives stay, and which both opens the next stage and ends the
// current one.
struct Chests : ConfigurableMultiStrikeBonusSceneLayer {
    // The span does not own the entries, so the array has to be static to outlive the call.
    std::span<const StrikeEffect> getEffects() const override {
        static constexpr StrikeEffect effects[] = {
            {.type = RewardType::Multiplier, .isWon = true},
            {.type = RewardType::BonusMultiplier, .multiplier = StrikeEffect::Multiplier::Grow},
            {.type = RewardType::Scatter, .givesFreeRounds = true},
            {.type = RewardType::LevelUp,
             .lives = StrikeEffect::Lives::Stay,
             .opensNextStage = true,
             .endsStage = true}};
        return effects;
    }
    void press(int stage, unsigned item) {
        getSpecificMenu(LayerType::Stages, stage)->getChildren()->at<MenuItem>(item)->activate();
    }
};

struct ChestsOfBonus : StagesOfBonus {
    // Scatter credits are read from this zone in leave(), so it has to exist before a bonus opens.
    ChestsOfBonus() { rounds->zone = PlayerZone::create(); }
    /// The player goes back to the game, which has nothing from before.
    std::string leave(Chests* bonus) {
        // Two seconds let the summary open and finish counting, as its button works only after
        // that.
        step(0.1f, 20);
        const auto* menu = bonus->getSpecificMenu(Type::CongratulationsPopup, 0);
        if (!menu)
            return "no summary";
        // Cleared just before leaving, so that the rounds in the result are those credited by
        // leaving itself.
        rounds->zone->setScatterCredits(0);
        menu->getChildren()->at<MenuItem>(0)->activate();
        return std::to_string(static_cast<int>(game->win)) + " won, " +
               std::to_string(rounds->zone->getScatterCredits()) + " rounds";
    }
};

}  // namespace

TEST_F(ChestsOfBonus, countTheSameInPlayAndAfterARestart) {
    // Three lives pay for three picks, so the 9 at the end stays out of reach.
    const std::vector<Option> picks = {{"Scatter", 4}, {"BonusMultiplier", 2}, {"Multiplier", 5}, {"Multiplier", 9}};
    auto* bonus = open<Chests>({{{{"Selection", 3, true}}}, {picks}});
    ASSERT_TRUE(bonus);
    bonus->getSpecificMenu(Type::WelcomePopup, 0)->getChildren()->at<MenuItem>(0)->activate();
    EXPECT_EQ(text(bonus->getLivesLabel()), "3") << "without a touch";
    step(0.1f, 10);
    // Items may be touched in any order; the options still come as Scatter, BonusMultiplier and
    // Multiplier. The pause lets each reward open before the next touch.
    for (const unsigned item : {2, 0, 1}) {
        bonus->press(1, item);
        step(0.1f, 4);
    }
    // The multiplier grows from 1 by the 2 of its option.
    EXPECT_EQ(bonus->getAccumulatedMultiplier(), 3);
    EXPECT_EQ(leave(bonus), "10 won, 4 rounds");
    step(0.1f, 2);

    // Restarts the same bonus after two or three picks. After two, one life is left and a last
    // press finishes it; after three, none is left and the summary must come without a press. Both
    // have to end with the result of the uninterrupted game.
    for (const int played : {2, 3}) {
        auto marked = picks;
        for (int pick = 0; pick < played; ++pick)
            marked[static_cast<std::size_t>(pick)].isMarked = true;
        bonus = open<Chests>({{{{"Selection", 3, true}}, 0}, {marked}});
        ASSERT_TRUE(bonus);
        EXPECT_EQ(text(bonus->getLivesLabel()), std::to_string(3 - played));
        if (played == 2)
            bonus->press(1, 2);
        EXPECT_EQ(leave(bonus), "10 won, 4 rounds") << played << " were played";
        step(0.1f, 2);
    }
}

TEST_F(ChestsOfBonus, endWhereTheLastLifeWasLost) {
    // With a single life, the first marked option decides. A multiplier spends it, so the bonus
    // ends before the LevelUp is reached and the 50 never comes into play.
    const Step lives{{{"Selection", 1, true}}, 0}, next{{{"Multiplier", 50}}};
    auto* bonus = open<Chests>({lives, {{{"Multiplier", 5, true}, {"LevelUp", 0}}}, next});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(leave(bonus), "10 won, 0 rounds");
    step(0.1f, 2);
    // With the order reversed, the LevelUp costs nothing and ends its stage at once, so the bonus
    // resumes in the third step with the life still there.
    bonus = open<Chests>({lives, {{{"LevelUp", 0, true}, {"Multiplier", 5}}}, next});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(bonus->getCurrentBonusStepIndex(), 2) << "it was unlocked";
    EXPECT_EQ(bonus->getLives(), 1) << "those that were left";
}
