/*
 * Checks the angle of a flying broom, then the bonus in which a first choice gives a number of
 * picks and the picks open bags. The fixture decides two steps: the kind of bag with its picks,
 * and the contents of the three bags. Clicks go straight to the scene's handlers, with time in
 * between, and repeated clicks must have no effect. A second test begins in the middle of the
 * game.
 */
#include "Classes/Games/ZodizIru/ZodizIruBonusSceneLayer.h"
#include "Classes/Games/ZodizIru/ZodizIruSceneLayer.h"
#include "Tests/Classes/GUI/BonusStage.h"

using engine::Point;

/// Its handle is at the upper right of the picture.
TEST(ZodizIru, letsBroomsFlyHandleFirst) {
    // Unturned, the handle points to 45 degrees, so a flight to the right, at 90, needs a turn of
    // 45.
    constexpr float ofThePicture = 45;
    const struct {
        Point to;
        float heading;  // clockwise from the top
    } flights[] = {{{0, 9}, 0},    {{9, 9}, 45},    {{9, 0}, 90},   {{9, -9}, 135},
                   {{0, -9}, 180}, {{-9, -9}, 225}, {{-9, 0}, 270}, {{-9, 9}, 315}};
    for (const auto& [to, heading] : flights) {
        const float turned = ZodizIruSceneLayer::calculateBroomRotationAngle({}, to) + ofThePicture;
        // Compares directions on a circle: equal angles give 540, which leaves 180, and so does a
        // difference of a full turn. Without the shift, a tiny error around 0 could come out near
        // 360.
        EXPECT_NEAR(std::fmod(turned - heading + 540, 360), 180, 0.5) << heading;
    }
}

namespace {

/// Three bags.
struct ZodizIruBonus : BonusStage {
    ZodizIruBonus() {
        writeLayout("bonus.ccbi", R"(Node
  size 1136 640
  Node
  Node
    Menu 3
      MenuItem 0
        size 80 80
      MenuItem 1
        size 80 80
        position 200 0
  Node
    Node 1
      Node 3
        Menu 6
          MenuItem 1
            size 80 80
            position 100 100
          MenuItem 2
            size 80 80
            position 300 100
          MenuItem 3
            size 80 80
            position 500 100
    Label 2
      font Arial
    Label 3
      font Arial
  Node
end
)");
        writeSettings(R"({"InterfaceFileName": "bonus.ccbi", "TagPaths": {"HalfColoredButtonMenu": "3",
            "BagContainerNode": "1", "PickCountLabel": "2", "TotalWinLabel": "3"}})");
    }
    // played is the option already chosen in the first step; -1 means that the player has yet to
    // choose. The second kind, worth 2 picks, is the decided one.
    ZodizIruBonusSceneLayer* play(const std::vector<Option>& bags, int played = -1) {
        return open<ZodizIruBonusSceneLayer>(
            {{.options = {{"ZodiziruBonusGroupChoices1", 3}, {"ZodiziruBonusGroupChoices2", 2, true}},
              .selected = played},
             {bags}});
    }
};

}  // namespace

TEST_F(ZodizIruBonus, givesThePicksOfTheMarkedKindWhicheverBagIsTaken) {
    auto* game = play({{"Multiplier", 12.7}, {"Multiplier", 5}, {"Multiplier", 9}});
    EXPECT_EQ(game->getBagType(), 2);
    // The first button is taken although the second kind is decided, and the click on the other
    // button comes too late: step 0 is settled once, as option 1.
    game->welcomeBagClicked(game->getHalfColoredButtonMenu()->getChildByTag(0));
    game->welcomeBagClicked(game->getHalfColoredButtonMenu()->getChildByTag(1));
    step(0.05f, 20);
    EXPECT_EQ(text(game->getPickCountLabel()), "2");
    // Six clicks on three bags, but there are two picks: the repeated clicks and the third bag
    // must settle nothing.
    for (engine::Node* bag : game->getItems()) {
        game->itemClicked(bag);
        game->itemClicked(bag);
        step(0.05f, 10);
    }
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{1, 0}, {10, 1}, {11, 1}}));
    // 12.7 and 5 make 17; the fraction is dropped.
    EXPECT_EQ(game->getWinValue(), 17) << "in whole parts";
}

TEST_F(ZodizIruBonus, goesOnAfterARestart) {
    // The first bag was opened before the restart, so one of 2 picks and two of three bags are
    // left.
    auto* game = play({{"Multiplier", 12.7, true}, {"Multiplier", 5}, {"Multiplier", 9}}, 1);
    step(0.05f, 10);
    EXPECT_EQ(text(game->getPickCountLabel()), "1");
    EXPECT_EQ(game->getWinValue(), 12);
    EXPECT_EQ(game->getClosedItems().size(), 2u);
}
