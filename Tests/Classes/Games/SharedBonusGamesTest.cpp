/*
 * Plays two bonus games: in one, cards are turned until three are alike, step after step; in the
 * other, each shell opened costs a pick. A common fixture names the wanted scene in the game's
 * configuration. The tests deal a decision, press buttons, let time pass, and compare labels,
 * credits, coins and the options reported to the server. Both games are also resumed in the
 * middle.
 */
#include "Classes/Games/Shared/RarodIreBonusSceneLayer.h"
#include "Classes/Games/Shared/RererazeVadeBonusSceneLayer.h"
#include "Classes/Utils/Files/ContentFolders.h"
#include "Tests/Classes/GUI/BonusStage.h"

using engine::MenuItem;

namespace {

/// With the layouts and settings that games share.
struct SharedBonus : BonusStage {
    explicit SharedBonus(const char* bonusGame) {
        engine::writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(
                                      R"({"Reskinning": {"BonusSceneZoneName": ")" + std::string(bonusGame) + "\"}}"),
                                  folder.path("zavevir_quellar_game_configuration.plist"));
    }

    // Runs whole steps of 0.1 seconds and drops the rest: 2.25 seconds are 22 steps.
    void play(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }
    using Settled = std::vector<std::pair<long, int>>;
    const ContentFolders content{"Content/"};
};

// ---- Cards

struct CardBonus : SharedBonus {
    CardBonus() : SharedBonus("rarodire_bonus") {
        gameplay->getBet()->setValue(100);
        gameplay->setLines(27);
        rounds->zone = PlayerZone::create();
        rounds->zone->setPlayerZoneData(PlayerZoneData::create());
        rounds->zone->setScatterCredits(3);
    }

    /// A step's cards by their classes, "2122". The first ones were turned before a restart.
    struct Cards {
        const char* type;
        std::string classes;
        double worth;  // of the first class; the others multiply it
        std::size_t turned = 0;
    };
    RarodIreBonusSceneLayer* deal(const std::vector<Cards>& steps) {
        std::vector<Step> decision;
        for (const auto& cards : steps) {
            decision.emplace_back();
            // A card is worth its class times the first class: "21223" with a worth of 4 gives 8,
            // 4, 8, 8 and 12. Places below turned are marked as played.
            for (std::size_t place = 0; place < cards.classes.size(); ++place)
                decision.back().options.push_back(
                    {cards.type, cards.worth * (cards.classes[place] - '0'), place < cards.turned});
        }
        decide(decision);
        const auto* dealt = rounds->callback->getSelectionBonus();
        // The options made above carry no class, so it is put into their names here, before the
        // scene opens on the decision.
        for (unsigned step = 0; step < steps.size(); ++step)
            for (unsigned place = 0; place < steps[step].classes.size(); ++place)
                dealt->at<BonusStep>(step)->getOptions()->at<GameLottery>(place)->setName(
                    engine::String::create(std::string("BonusOption") + steps[step].classes[place]));
        return open<RarodIreBonusSceneLayer>();
    }
    /// Turns the first of the cards that can be touched, and waits for what follows. False when there is none.
    bool turn(const RarodIreBonusSceneLayer* bonus) {
        // A turned card can't be touched any more, nor can the others once three are alike; that
        // ends the loops of the callers.
        for (auto* button : bonus->getSelectionItemButtonsArr())
            if (button->isTouchEnabled()) {
                button->activate();
                play(0.7f);
                return true;
            }
        return false;
    }
    static bool isLit(const RarodIreBonusSceneLayer* bonus, int lamp) {
        return bonus->getIndicatorNode()->getChildByTag(7100 + lamp)->isVisible();
    }
    static constexpr float intro = 3, untilNextStep = 4;
};

}  // namespace

TEST_F(CardBonus, goesOnUntilThreeCardsAreAlike) {
    auto* bonus = deal({{"Scatter", "21223", 4}, {"ScatterRoundMultiplier", "111", 3}, {"Multiplier", "222", 270}});
    ASSERT_TRUE(bonus);
    EXPECT_FALSE(turn(bonus)) << "the step is still being announced";
    play(intro);
    int turned = 0;
    while (turn(bonus))
        ++turned;
    // The classes come as 2, 1, 2, 2, so the fourth card completes three alike and the fifth stays
    // closed.
    EXPECT_EQ(turned, 4);
    EXPECT_EQ(server->settled, (Settled{{0, 0}, {1, 0}, {2, 0}, {3, 0}}));
    EXPECT_TRUE(isLit(bonus, 9) && isLit(bonus, 10) && !isLit(bonus, 11));
    EXPECT_EQ(text(bonus->getHeaderWinLabel()), "8");
    play(untilNextStep + intro);
    EXPECT_FALSE(isLit(bonus, 9));

    for (const char* result : {"3x", "20x"}) {
        while (turn(bonus)) {
        }
        // The second step shows 1 * 3 as 3x. In the last one 2 * 270 = 540 is divided by the 27
        // lines, hence 20x.
        EXPECT_EQ(text(bonus->getHeaderWinLabel()), result);
        play(untilNextStep + intro);
    }
    ASSERT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    EXPECT_EQ(text(bonus->getCongratsBetLabel()), "2,700");
    EXPECT_EQ(text(bonus->getCongratsBonusMultiplierLabel()), "20");
    // The total bet is 100 * 27 = 2,700, and 20 times that is 54,000.
    EXPECT_EQ(text(bonus->getCongratsWinLabel()), "54,000");
    // The credits become the 8 won, not 3 + 8. With a scatter step alone, the next test expects
    // them added: 3 + 2 = 5.
    EXPECT_EQ(rounds->zone->getScatterCredits(), 8);
    EXPECT_EQ(rounds->zone->getPlayerZoneData()->getScatterMultiplier(), 3);
    static_cast<MenuItem*>(bonus->getQuitButton())->activate();
    EXPECT_EQ(game->win, 54000);
}

TEST_F(CardBonus, bringsMoreFreeGamesWithoutCoins) {
    auto* bonus = deal({{"Scatter", "111", 2}});
    ASSERT_TRUE(bonus);
    play(intro);
    while (turn(bonus)) {
    }
    // No button is pressed here: the scene leaves by itself after its delay.
    play(untilNextStep + bonus->getDelayForExitAdditionalBonus() + 0.5f);
    EXPECT_EQ(game->endings, 1);
    EXPECT_EQ(game->win, 0);
    EXPECT_EQ(rounds->zone->getScatterCredits(), 5);
}

TEST_F(CardBonus, comesBackToTheCardsOfItsStep) {
    struct {
        std::size_t second, third;
        int step;
        int further;  // cards until the step is won
    } cases[] = {{0, 0, 1, 4}, {2, 0, 1, 2}, {4, 1, 2, 2}, {4, 3, -1, 0}};
    for (const auto& [second, third, current, further] : cases) {
        auto* bonus = deal({{"Scatter", "111", 4, 3},
                            {"ScatterRoundMultiplier", "1211", 3, second},
                            {"Multiplier", "222", 270, third}});
        ASSERT_TRUE(bonus);
        EXPECT_EQ(bonus->getStepIndex(bonus->getBonusStep()), current);
        EXPECT_EQ(bonus->getCongratulationsLayer()->isVisible(), current < 0);
        play(intro);
        int turned = 0;
        // Stops when the current step is won, as the next one isn't ready within the 0.7 seconds
        // that follow a turn.
        while (turn(bonus))
            ++turned;
        EXPECT_EQ(turned, further);
        // With one card of the third step turned before, the loop completes it and wins 540 * 100.
        // Where the loop has only finished the second step, there is no win yet.
        EXPECT_EQ(bonus->calculateWinSum(), current < 0 || third == 1 ? 54000 : 0);
        bonus->exitGame();
        step();
    }
}

// ---- Shells

namespace {

struct ShellBonus : SharedBonus {
    ShellBonus() : SharedBonus("rererazevade_bonus") {}
    static constexpr float opening = 2.2f;
};

}  // namespace

TEST_F(ShellBonus, costsAPickForEachShell) {
    auto* bonus = open<RererazeVadeBonusSceneLayer>({{{{"Selection", 2}, {"Selection", 3, true}}},
                                                     {{{"Multiplier", 5},
                                                       {"ExtraSelection", 2},
                                                       {"Multiplier", 3},
                                                       {"Multiplier", 4},
                                                       {"Multiplier", 6},
                                                       {"Multiplier", 50}}}});
    ASSERT_TRUE(bonus);
    EXPECT_NE(text(bonus->getWelcomeDescriptionLabel()).find("open 3 shells"), std::string::npos);
    bonus->getStartButton()->activate();
    // There are three picks at first. The 5 leaves 2, the extra selection makes 2 - 1 + 2 = 3, and
    // then the 3 and the 4 leave 2 and 1.
    for (const char* picks : {"2", "3", "2", "1"}) {
        // An opened shell leaves the list, so place 1 holds another closed shell each time.
        auto* shell = bonus->getShellButtons()->at<MenuItem>(1);
        ASSERT_TRUE(shell->isTouchEnabled());
        shell->activate();
        EXPECT_FALSE(bonus->getShellButtons()->at<MenuItem>(0)->isTouchEnabled());
        play(opening);
        EXPECT_EQ(text(bonus->getPicksLabel()), picks);
    }
    EXPECT_EQ(bonus->getWinValue(), 12);
    EXPECT_EQ(text(bonus->getTotalWinLabel()), "x12");

    bonus->getShellButtons()->at<MenuItem>(0)->activate();
    play(opening);
    EXPECT_FALSE(bonus->getCongratulationsLayer()->isVisible()) << "the others open first";
    play(bonus->getShellsForNoPicksAnimationDuration());
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    bonus->getBackButton()->activate();
    // The last shell brings the 6: 5 + 3 + 4 + 6 = 18, doubled by the bet to 36. The 50 stays
    // unpaid.
    EXPECT_EQ(game->win, 36);
    EXPECT_EQ(server->settled, (Settled{{1, 0}, {10, 1}, {11, 1}, {12, 1}, {13, 1}, {14, 1}}));
}

TEST_F(ShellBonus, opensAllShellsAtOnce) {
    auto* bonus = open<RererazeVadeBonusSceneLayer>(
        {{{{"Selection", 3, true}}, 0},
         {{{"Multiplier", 5, true}, {"AllPicks", 0}, {"Multiplier", 7}, {"ExtraSelection", 1}, {"Multiplier", 9}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(text(bonus->getPicksLabel()), "2");
    EXPECT_EQ(bonus->getShellButtons()->count(), 11U) << "one was opened before the restart";
    bonus->getShellButtons()->at<MenuItem>(4)->activate();
    play(6);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    // All multipliers count, 5 + 7 + 9 = 21, doubled to 42. The extra selection adds no win, and
    // of the whole step just the AllPicks option is reported.
    EXPECT_EQ(bonus->calculateWinSum(), 42);
    EXPECT_EQ(server->settled, (Settled{{11, 1}}));
}
