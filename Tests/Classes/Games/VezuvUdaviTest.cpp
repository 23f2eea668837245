/*
 * Checks a bingo game on two levels. Whole rounds are played with odd lists of balls and broken
 * cards, after which the controls must come back; and a single card layer is fed numbers one by
 * one to see when it wins. Cards for the second part have five rows of five ascending numbers.
 */
#include "Classes/Games/VezuvUdavi/VezuvUdaviSceneLayer.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

struct Bingo : HostedGame {
    struct Game : VezuvUdaviSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
    };

    Bingo() {
        // A small tree with just the nodes this stage needs; the tag path set below names node 1
        // as the content.
        folder.write("wheel.ccbi", R"(Node
  size 960 640
  Node
    size 960 640
    Node 1
      Node 349
        size 600 60
      Sprite 350
      Sprite 450
      Sprite 451
  Node
    size 960 640
  Node
    size 960 640
end
)");
        settings->get<engine::Dictionary>("Game")->setObject(
            CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"ContentNode": "1"})"), "TagPaths");
        session->getGameZone()->getZoneData()->setMaxCards(2);
    }
};

/// The first row is 1 to 5, the last one 21 to 25.
BingoCard* cardWith(int multiplier) {
    auto* rows = engine::Array::create();
    for (int row = 0; row < 5; ++row) {
        auto* numbers = engine::Array::create();
        // A number is 5 * row + column, with rows from 0 and columns from 1, so row 4 begins with
        // 21.
        for (int column = 1; column <= 5; ++column)
            numbers->addObject(engine::CCNumber::create(5LL * row + column));
        rows->addObject(numbers);
    }
    auto* card = BingoCard::create();
    card->setMultiplier(multiplier);
    card->setRows(rows);
    return card;
}

}  // namespace

TEST_F(Bingo, roundsEndWhateverIsDrawn) {
    auto* game = host<Game>();
    std::string many = "1";
    for (int number = 2; number < 60; ++number)
        many += "," + std::to_string(number);
    // One game plays all fourteen rounds, so each starts from the state the one before has left.
    // The list holds plain C strings, which is why the long one is passed as c_str().
    for (const std::string balls : {"1,2,3,4,5,6", "", "7", "5,-2", "-1", "-1,-2,-1,9", many.c_str()})
        for (const char* cards : {"[]", R"([{"Multiplier": 5, "Rows": [[1, 2], [3], 4, [], []]}, {}])"}) {
            ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
            play(0.5f);
            result(R"({"WinValue": 0, "WinningBalls": [)" + balls + R"(], "Cards": )" + cards + "}");
            play(10);
            EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << balls << " and " << cards;
        }
}

TEST_F(Bingo, aFullRowWinsTheCardsMultiplierOnce) {
    const StrongPointer<engine::Sprite> background = engine::Sprite::create();
    struct {
        int multiplier;
        std::vector<int> drawn;
        std::size_t winsWith;  // this one; 0 for none
    } cases[] = {{5, {1, 2, 3, 30, 4, 5, 21, 22, 23, 24, 25}, 6}, {5, {1, 2, 3, 4, 4, 6}, 0}, {1, {1, 2, 3, 4, 5}, 0}};
    // In the first case 30 isn't on the card and 5, the sixth ball, completes the first row. The
    // last row is completed later but doesn't win again. In the second case the repeated 4 doesn't
    // count twice, so four cells are marked in that row. A multiplier of 1 wins nothing even with
    // a full row.
    for (const auto& [multiplier, drawn, winsWith] : cases) {
        VezuvUdaviCardLayer card(background);
        card.StopCard(cardWith(multiplier));
        for (std::size_t place = 0; place < drawn.size(); ++place)
            EXPECT_EQ(card.SelectCardCell(drawn[place]), place + 1 == winsWith) << drawn[place];
        EXPECT_EQ(card.getMultiplier(), winsWith ? multiplier : 0);
        // A disabled card must ignore new numbers and leave nothing on the background. The
        // background is shared by all cases, so leftovers of an earlier card would show in the
        // count too.
        card.setCardEnabled(false);
        card.StopCard(cardWith(multiplier));
        EXPECT_FALSE(card.SelectCardCell(1));
        EXPECT_EQ(background->getChildrenCount(), 0u) << "it isn't played";
    }
}
