/*
 * Plays a bonus in which matches are dragged to rockets, and checks the prizes, the matches left
 * and the payment. start() opens the layer with as many matches as the selection grants and
 * presses the start button; drag() then moves a match in places of the layout and waits for the
 * effect. The connection can be cut through a flag, to see that a match is not lost meanwhile. A
 * last test opens a game that was left halfway.
 */
#include "Classes/Games/RavaRavo/RavaRavoBonusSceneLayer.h"

#include "Engine/Input/KeypadDispatcher.h"
#include "Tests/Classes/GUI/BonusStage.h"

using engine::Node;
using engine::Point;

namespace {

/// Three matches in the lower part and three rockets in the upper one, each 40 × 40.
constexpr const char* pages = R"(Node
  size 1136 640
  Node
    size 1136 640
  Node
    size 1136 640
    SpriteMenuItem 1
      size 40 20
  Node
    size 1136 640
    Node 1
      Node
        size 40 40
        position 200 400
      Node
        size 40 40
        position 400 400
      Node
        size 40 40
        position 600 400
    Node 2
      Node
        size 40 40
        anchor 0.5 0.5
        position 200 100
        Node 22
      Node
        size 40 40
        anchor 0.5 0.5
        position 400 100
        Node 22
      Node
        size 40 40
        anchor 0.5 0.5
        position 600 100
        Node 22
    Label 3
      font Arial
    Label 4
      font Arial
  Node
    size 1136 640
    SpriteMenuItem 1
      size 40 20
end
)";

struct RavaRavoBonus : BonusStage {
    struct Fireworks : RavaRavoBonusSceneLayer {
        // Lets a test cut the connection in the middle of a game and restore it.
        bool isOfflineAndNotSemiOfflineMode() const override { return isOffline; }
        bool isOffline = false;
    };

    RavaRavoBonus() {
        writeLayout("bonus.ccbi", pages);
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "TagPaths": {"StartButton": "1", "RocketsContainer": "1",
            "MatchesContainer": "2", "TotalWinLabel": "3", "PickCountLabel": "4", "BackButton": "1"},
            "TopMatchLimit": "500", "AnimationParameters": {"MatchFlamePointOffset": "{0, 0}"}})");
    }
    Fireworks* start(const std::vector<Option>& rockets) {
        // The 3 is the number of matches, and the rockets' options are the prizes in the order in
        // which they are given out.
        bonus = open<Fireworks>({{{{"Selection", 3, true}}}, {rockets}});
        bonus->getStartButton()->activate();
        play(0.5f);
        return bonus;
    }
    void play(float seconds) { step(0.05f, static_cast<int>(seconds * 20)); }
    /// With places of the layout, and time for what follows.
    void drag(Point from, Point to) {
        // Touches need places on the screen, so both are converted from the container of the
        // matches. The layer has to be open by then.
        const auto* page = bonus->getMatchesContainer();
        swipe(page->convertToWorldSpace(from), page->convertToWorldSpace(to));
        play(0.6f);
    }
    /// There is a popup about the connection.
    void comeOnlineAgain() {
        // Online comes first, so that whatever the closing of the popup sets off finds the
        // connection there.
        bonus->isOffline = false;
        director->getKeypadDispatcher()->backClicked();
        play(1);
    }
    std::string labels() const {
        return text(bonus->getWinLabel()) + " won, " + text(bonus->getLivesLabel()) + " left";
    }

    Fireworks* bonus = nullptr;
};

// The anchor makes the position of a match its middle. A rocket's position is its lower left
// corner, so 20 is added both ways: 200, 400 gives 220, 420.
constexpr Point firstMatch{200, 100}, secondMatch{400, 100}, thirdMatch{600, 100};
constexpr Point firstRocket{220, 420}, lastRocket{620, 420};

}  // namespace

TEST_F(RavaRavoBonus, bringsTheServersPrizesWhicheverRocketIsLit) {
    start({{"Multiplier", 5}, {"Strike", 0}, {"Multiplier", 10}});
    // The last rocket would have 10 by its place, yet the first prize of the list, 5, comes.
    drag(firstMatch, lastRocket);
    EXPECT_EQ(labels(), "5 won, 2 left");
    // The second prize is a strike, so the match burns down when it is merely touched: a match is
    // gone and nothing is won.
    drag(secondMatch, secondMatch);
    EXPECT_EQ(labels(), "5 won, 1 left") << "it went out in his hand";
    EXPECT_EQ(bonus->getMatchesCCBs().size(), 1u);
    drag(thirdMatch, firstRocket);
    // The selection and three prizes, the strike among them, have each been reported once.
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 0}, {10, 1}, {11, 1}, {12, 1}}));
    bonus->getBackButton()->activate();
    // The win is paid on leaving: 5 + 10 = 15.
    EXPECT_EQ(game->win, 15 * 2) << "times the bet";
}

TEST_F(RavaRavoBonus, keepsAMatchThatHasLitNothing) {
    start({{"Multiplier", 5}, {"Strike", 0}, {"Multiplier", 10}});
    drag(firstMatch, {300, 300});  // beside the rockets
    EXPECT_EQ(bonus->getSelectedNode()->getPosition(), Point(300, 300));
    // 560 lies above "TopMatchLimit" of 500, so the next drag asks the match where it is instead
    // of assuming this place.
    drag({300, 300}, {220, 560});  // beyond the limit
    bonus->isOffline = true;
    drag(bonus->getSelectedNode()->getPosition(), firstRocket);
    EXPECT_EQ(labels(), "0 won, 3 left");
    // Only the selection has been reported; the rocket reached offline costs no match and brings
    // no prize.
    EXPECT_EQ(server->settled.size(), 1u);
    comeOnlineAgain();
    drag(bonus->getSelectedNode()->getPosition(), firstRocket);
    // The drag to a rocket that has just been lit must not bring a second prize.
    drag(firstRocket, firstRocket);
    EXPECT_EQ(labels(), "5 won, 2 left");
    EXPECT_EQ(server->settled.size(), 2u);

    bonus->isOffline = true;
    // Offline even the strike does not burn the match, which can be taken up again later.
    drag(secondMatch, secondMatch);  // the bad one
    EXPECT_EQ(labels(), "5 won, 2 left");
    comeOnlineAgain();
    drag(secondMatch, secondMatch);
    EXPECT_EQ(labels(), "5 won, 1 left");
}

TEST_F(RavaRavoBonus, goesOnWithTheMatchesThatAreLeftAfterARestart) {
    // Two of the three matches are used, one on a strike. Four prizes are listed, but the last
    // match can only bring the third, 10.
    bonus = open<Fireworks>({{{{"Selection", 3, true}}, 0},
                             {{{"Multiplier", 5, true}, {"Strike", 0, true}, {"Multiplier", 10}, {"Multiplier", 9}}}});
    EXPECT_EQ(labels(), "5 won, 1 left");
    EXPECT_EQ(bonus->getMatchesCCBs().size(), 1u);
    // The strike has used up a rocket as well, so one of three remains, and it stands at the first
    // place.
    EXPECT_EQ(bonus->getRocketsContainer()->getChildrenCount(), 1u);
    drag(bonus->getMatchesCCBs()[0]->getPosition(), firstRocket);
    bonus->getBackButton()->activate();
    EXPECT_EQ(game->win, 15 * 2);
}
