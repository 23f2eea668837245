/*
 * Plays a card picking bonus of two rounds on a layout written by the fixture, with the server's
 * steps given by each test. An option marked true is the one that the server has chosen, and the
 * game must show it on whichever card is tapped. One test taps its way from the first round to the
 * congratulations, the other opens the bonus with steps that are already played. Both read the
 * state through cards(), which turns the visibility of a round's cards into a short string.
 */
#include "Classes/Games/Wonderland/AliceWonderlandBonusSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

namespace {

struct AliceWonderlandBonus : BonusStage {
    /// Three cards for each of two rounds, and an unasked one.
    AliceWonderlandBonus() {
        // The tags are 500 plus the option for the first round and 520 plus the option for the
        // second. 503 is the one that no option asks for.
        std::string cards;
        for (const int tag : {500, 501, 502, 503, 520, 521, 522})
            cards += "\n      SpriteMenuItem " + std::to_string(tag) + "\n        size 40 20";
        const std::string page = "\n  Node\n    size 1136 640";
        const std::string label = "\n      font Arial";
        // Indentation makes the tree: what is four spaces deep belongs to the page before it. The
        // joined string is a temporary, which lives until writeLayout() returns.
        writeLayout("bonus.ccbi", ("Node\n  size 1136 640" + page + "\n    Label 300" + label + "\n    Label 301" +
                                   label + page + "\n    Menu 1" + cards + page + page + "\n    Sprite 402" + page +
                                   page + "\n    Label 700" + label + "\n    Node 708\n      size 100 100\nend\n")
                                      .c_str());
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi"})");
    }
    void play(float seconds) { step(0.1f, static_cast<int>(seconds * 10)); }
    /// Of a round: those that stand there.
    static std::string cards(const AliceWonderlandBonusSceneLayer* bonus, int round) {
        // A digit is a visible card, "-" a hidden one, and a missing card adds nothing. Thus three
        // cards with two options give "01-", without a fourth sign.
        std::string seen;
        for (int option = 0; option < 4; ++option)
            if (const auto* card = bonus->getCardButton(option, round))
                seen += card->isVisible() ? std::to_string(option) : "-";
        return seen;
    }
    static std::string label(const AliceWonderlandBonusSceneLayer* bonus, int tag) {
        return text(bonus->getBackgroundLayer()->getChildByTag(tag));
    }
};

}  // namespace

TEST_F(AliceWonderlandBonus, showsTheServersChoiceOnWhateverIsPicked) {
    // The first round holds 20, 5 and the end, with 5 chosen; the second holds the end, chosen,
    // and 8.
    auto* bonus =
        open<AliceWonderlandBonusSceneLayer>({{{{"Multiplier", 20}, {"Multiplier", 5, true}, {"GameOver", 0}}},
                                              {{{"GameOver", 0, true}, {"Multiplier", 8}}}});
    ASSERT_TRUE(bonus);
    EXPECT_EQ(cards(bonus, 0), "012-");
    EXPECT_EQ(cards(bonus, 1), "01-");
    bonus->startGameplayClicked();
    play(0.2f);
    auto* first = bonus->getCardButton(0, 0);
    first->activate();
    // The selection is the card that was tapped, although the chosen option is the second one.
    EXPECT_EQ(bonus->getCardButton(bonus->getSelectedLottery()), first);
    bonus->getCardButton(2, 0)->activate();
    play(4.8f);
    EXPECT_EQ(server->settled.size(), 1u) << "the second tap comes too early";
    EXPECT_EQ(label(bonus, 301), "1");
    EXPECT_EQ(cards(bonus, 0), "----");
    play(1);
    // The first card was tapped, whose own option is 20, but the win is the chosen 5.
    EXPECT_EQ(label(bonus, 300), "5");
    EXPECT_EQ(label(bonus, 301), "2");

    // This card's own option is 8, yet the chosen end comes up, so the win stays at 5.
    bonus->getCardButton(1, 1)->activate();
    play(4.8f);
    // The congratulations come between 4.8 and 5.2 seconds after the tap.
    EXPECT_FALSE(bonus->getCongratulationsLayer()->isVisible());
    play(0.4f);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    EXPECT_EQ(bonus->getWinValue(), 5);
}

TEST_F(AliceWonderlandBonus, goesOnAfterARestart) {
    // The 0 at the end of a step makes it a played one, whose win counts on opening; next lacks it
    // and is still to be picked.
    const Step played{{{"Multiplier", 5, true}, {"Multiplier", 9}}, 0}, next{{{"Multiplier", 7, true}}};
    const Step last{{{"Multiplier", 7, true}}, 0};
    struct {
        std::vector<Step> steps;
        double win;
        bool isOver;
        const char* cards;
    } cases[] = {{{played, next}, 5, false, "0--"}, {{played, last}, 12, true, "---"}};
    // With next open, the win is 5 and one card of the second round waits. With last played too,
    // it is 5 + 7 = 12 and the game is over.
    for (const auto& one : cases) {
        auto* bonus = open<AliceWonderlandBonusSceneLayer>(one.steps);
        ASSERT_TRUE(bonus);
        EXPECT_EQ(bonus->getWinValue(), one.win);
        EXPECT_EQ(bonus->getWelcomeLayer()->isVisible(), !one.isOver);
        EXPECT_EQ(bonus->getCongratulationsLayer()->isVisible(), one.isOver);
        EXPECT_EQ(cards(bonus, 0), "----");
        EXPECT_EQ(cards(bonus, 1), one.cards);
        // Leaves the bonus and gives it a frame to go before the loop opens another.
        bonus->exitGame();
        step();
    }
}
