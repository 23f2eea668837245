/*
 * Plays a bonus of offers that the player takes or refuses, and checks the banknotes, the messages
 * on the display, the advice and the buttons. start() decides the offers, attaches the banknotes
 * and presses the start button, so each test begins in the first round. From there the tests
 * depend on time: messages last half a second and a hint waits for one second. wait() and
 * message() let them look at chosen moments, and enabled() tells whether the player may decide.
 */
#include "Classes/Games/Shared/ZozUzuvivBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Tests/Classes/GUI/BonusStage.h"

using namespace engine;

namespace {

/// Four banknotes on two reels; the display takes half a second for each message.
struct ZozUzuvivBonus : BonusStage {
    ZozUzuvivBonus() {
        writeLayout("bonus.ccbi", R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 1
        size 40 20
  Node
    size 1136 640
    Menu 1
      SpriteMenuItem 1
        size 40 20
      SpriteMenuItem 2
        size 40 20
    Layout 2
      file display.ccbi
    Node 3
      Node 1
        Node 1
          Sprite 1
            visible no
          Sprite 2
            visible no
        Node 2
          Sprite 1
            visible no
          Sprite 2
            visible no
    Label 4
  Node
    size 1136 640
end
)");
        // The timelines bear the names given under TimelineNames, so that message() can tell which
        // one was started last.
        std::string display = "Node\n";
        for (const char* message : {"Round", "Offer", "First Hint", "Hint"})
            display += std::string("  timeline ") + message + "\n    duration 0.5\n";
        writeLayout("display.ccbi", display + "end\n");
        // DollarsReels gives the values behind the sprites: 5 and 3 on the first reel, 5 and 2 on
        // the second.
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "WelcomeLayer": {"StartGameButton": "1,1"},
            "GameplayLayer": {"TakePrizeButton": "1,1", "PlayNextRoundButton": "1,2", "DisplayCCB": "2", "MoneyCCB": "3", "BestPlaySaysLabel": "4",
                              "DollarsReels": [["5", "3"], ["5", "2"]], "HintsDisplayAnimationDelay": "1"},
            "LocalizationKeys": {"BonusGameplayBestPlaySaysFormatLocalizationKey": "Best",
                                 "BonusGameplayBestPlaySaysTakeOfferLocalizationKey": "Take",
                                 "BonusGameplayBestPlaySaysTryAgainLocalizationKey": "Again"},
            "TimelineNames": {"DisplayRoundNumberShowingAnimationTimeline": "Round",
                              "DisplayCurrentOfferShowingAnimationTimeline": "Offer",
                              "DisplayHints1ShowingAnimationTimeline": "First Hint",
                              "DisplayHints2ShowingAnimationTimeline": "Hint"}})");
    }
    // Each offer is a step with a single option of value 7. The banknotes are a JSON array of
    // strings, one for each way to make up the sum, and have to be set before the scene reads the
    // options.
    ZozUzuvivBonusSceneLayer* start(int offers, const char* banknotes = "[]") {
        decide(std::vector<Step>(static_cast<std::size_t>(offers), {{{"Multiplier", 7, true}}}));
        for (const auto* step : rounds->callback->getSelectionBonus()->all<BonusStep>())
            step->getOptions()->at<GameLottery>(0)->setExtraData(
                String::createWithFormat(R"({"SumSubSet": %s})", banknotes));
        auto* bonus = open<ZozUzuvivBonusSceneLayer>();
        // A scene that failed to open is handed back as null for the test's own assertion.
        if (bonus)
            bonus->getStartGameButton()->activate();
        return bonus;
    }
    void wait(float seconds) { step(0.05f, static_cast<int>(seconds * 20)); }
    // The name stays after the timeline has ended, so an old message is still read when nothing
    // has followed it.
    static std::string message(const ZozUzuvivBonusSceneLayer* bonus) {
        return CCBUtils::getRunningTimeline(bonus->getDisplayCCB())->getText();
    }
    // Gives "take again" for both buttons, "take" or " again" for one and an empty text while the
    // player has to wait.
    static std::string enabled(const ZozUzuvivBonusSceneLayer* bonus) {
        return std::string(bonus->getTakePrizeButton()->isEnabled() ? "take" : "") +
               (bonus->getPlayNextRoundButton()->isEnabled() ? " again" : "");
    }
};

}  // namespace

TEST_F(ZozUzuvivBonus, lightsBanknotesThatMakeTheOffer) {
    struct {
        const char* banknotes;
        std::vector<bool> lit;  // reel by reel
    } cases[] = {{R"(["5,2"])", {true, false, false, true}},
                 {R"(["5,5", "3"])", {true, false, true, false}},
                 {R"(["3,3,9"])", {false, true, false, false}},
                 {"[]", {false, false, false, false}}};
    for (const auto& [banknotes, lit] : cases) {
        auto* bonus = start(1, banknotes);
        ASSERT_TRUE(bonus);
        wait(0.5f);
        // Places 0 and 1 are the first reel, 2 and 3 the second; place 3 leads to the tags 1, 2,
        // 2.
        for (int place = 0; place < 4; ++place)
            EXPECT_EQ(NodeUtils::getChildByTagPath(bonus->getMoneyCCB(), 1, place / 2 + 1, place % 2 + 1)->isVisible(),
                      lit[static_cast<std::size_t>(place)])
                << banknotes << place;
        // Closes the bonus and lets a frame pass before the next case opens its own.
        bonus->exitGame();
        step();
    }
}

TEST_F(ZozUzuvivBonus, announcesOffersAndHintsOnceInARound) {
    auto* bonus = start(3);
    ASSERT_TRUE(bonus);
    wait(0.4f);
    EXPECT_EQ(message(bonus), "Offer");
    // No choice is possible before the offer has been shown; one second after the start both
    // buttons work.
    EXPECT_EQ(enabled(bonus), "");
    wait(0.6f);
    EXPECT_EQ(enabled(bonus), "take again");
    wait(1);
    // Two seconds have passed since the start. The hint gives way to the offer again, and no
    // second hint may follow in this round.
    EXPECT_EQ(message(bonus), "First Hint");
    wait(0.6f);
    EXPECT_EQ(message(bonus), "Offer");
    wait(2);
    EXPECT_EQ(message(bonus), "Offer") << "the hint has been seen";

    bonus->getPlayNextRoundButton()->activate();
    wait(1);
    bonus->getPlayNextRoundButton()->activate();
    wait(1);
    // Two refusals out of three offers lead to the last one, which can only be taken.
    EXPECT_EQ(enabled(bonus), "take") << "there is no other offer";
}

TEST_F(ZozUzuvivBonus, advisesWhatPromisesMore) {
    localize(R"({"Best": "Best: %s", "Take": "take it", "Again": "try again"})");
    // The offer of 7 lies between the two expectations: with 0 to come it is better to take it,
    // with a million to go on.
    for (const auto& [expected, advice] : {std::pair(0.0, "Best: take it"), {1e6, "Best: try again"}}) {
        auto* bonus = start(3);
        ASSERT_TRUE(bonus);
        auto* options = Array::create();
        for (int round = 0; round < 3; ++round) {
            auto* option = GameLottery::create();
            option->setRewardValue(expected);
            options->addObject(option);
        }
        // Replaces the decided options, so that the advice rests on these values for the three
        // rounds.
        bonus->setBonusOptions(options);
        wait(2);
        EXPECT_STREQ(bonus->getBestPlaySaysLabel()->getString(), advice);
        bonus->exitGame();
        step();
    }
}

TEST_F(ZozUzuvivBonus, forgetsTheHintWhenThePlayerHasDecided) {
    auto* bonus = start(3);
    ASSERT_TRUE(bonus);
    wait(1.2f);
    // Pressed 1.2 seconds after the start, while the first hint is still to come. That hint must
    // not break into the second round.
    bonus->getPlayNextRoundButton()->activate();
    wait(1.3f);
    EXPECT_EQ(message(bonus), "Offer");
    wait(0.7f);
    // Two seconds into the second round its own hint appears, and from now on it is the later kind
    // rather than the first.
    EXPECT_EQ(message(bonus), "Hint");
    // Taken in the middle of a hint: the offer must not return to the display, and the buttons
    // stay off while the summary shows.
    bonus->getTakePrizeButton()->activate();
    wait(2);
    EXPECT_EQ(enabled(bonus), "");
    EXPECT_EQ(message(bonus), "Hint") << "nothing more is said";
    EXPECT_TRUE(bonus->getSummaryLayer()->isVisible());
}
