/*
 * Plays a shooting bonus in which each activated ship brings the next option of the server,
 * whether a win or a strike that costs a life. The start helper opens the scene with a decided
 * number of lives, presses the item of the welcome layer and waits until shooting can begin. The
 * tests find the ships by walking the game layer and then compare lives, holes, settled shots and
 * the win after each shot.
 */
#include "Classes/Games/VuvuzidOdir/VuvuzidOdirBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

using engine::Node;

namespace {

struct VuvuzidOdirBonus : OwnBonusStage {
    VuvuzidOdirBonus() : OwnBonusStage("vuvuzidodir") {}

    // The ships come in the order of the walk through the node tree, and the tests use that order
    // as their index. Nodes of other types give null in the cast and are passed over.
    static std::vector<EnemyObject*> shipsOf(const VuvuzidOdirBonusSceneLayer* bonus) {
        std::vector<EnemyObject*> ships;
        NodeUtils::foreachRecursively(bonus->getGameLayer(), [&](Node* node) {
            if (auto* ship = engine::cast<EnemyObject>(node))
                ships.push_back(ship);
            return true;
        });
        return ships;
    }
    VuvuzidOdirBonusSceneLayer* start(const std::vector<Option>& shots) {
        constexpr int menu = 1, wheel = 901;
        // The marked Selection 3 is the one that counts, as the first shot finds three lives. The
        // shots share one step that is still open.
        auto* bonus = open<VuvuzidOdirBonusSceneLayer>({{{{"Selection", 2}, {"Selection", 3, true}}}, {shots}});
        static_cast<engine::MenuItem*>(NodeUtils::getChildByTagPath(bonus->getWelcomeLayer(), menu, wheel, -1))
            ->activate();
        play(3);
        return bonus;
    }
};

}  // namespace

TEST_F(VuvuzidOdirBonus, countsEachShotOnceAndEndsWithTheLastLife) {
    constexpr int firstHole = 840;
    auto* bonus = start({{"Multiplier", 5}, {"Strike", 0}, {"Strike", 0}, {"Strike", 0}, {"Multiplier", 50}});
    const auto ships = shipsOf(bonus);
    ASSERT_EQ(ships.size(), 10u);
    for (std::size_t ship = 1; ship < ships.size(); ++ship)
        EXPECT_NE(ships[ship]->getTypeIndex(), ships[ship - 1]->getTypeIndex());
    // Drops what the opening of the bonus has settled, so that the size below counts shots alone.
    server->settled.clear();
    for (std::size_t shot = 0; shot < 4; ++shot) {
        EXPECT_FALSE(bonus->getCongratulationsLayer()->isVisible()) << shot;
        // Shot 0 is the Multiplier and costs nothing, so the lives before shots 0 to 3 are 3, 3, 2
        // and 1. The strike of shot 3 takes the last one, and the Multiplier 50 is never reached.
        EXPECT_EQ(bonus->getLives(), 3 - std::max<int>(static_cast<int>(shot) - 1, 0)) << shot;
        ships[shot]->activate();
        // This ship is shot at while the first shot is still under way, so it must not count. It
        // remains a valid target and is the first ship of the next turn.
        ships[shot + 1]->activate();
        EXPECT_EQ(server->settled.size(), shot + 1) << "the second shot comes too early";
        play(5);
        EXPECT_EQ(bonus->getShipLayer()->getChildByTag(firstHole)->isVisible(), shot > 0) << shot;
    }
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
    EXPECT_EQ(bonus->getShipsDestroyed(), 1);
    EXPECT_EQ(bonus->getWinValue(), 5);
}

TEST_F(VuvuzidOdirBonus, bringsSunkShipsBackFromTheOtherSide) {
    auto* bonus = start({{"Multiplier", 5}, {"Strike", 0}});
    auto* ship = shipsOf(bonus).front();
    ship->activate();
    play(4);
    EXPECT_TRUE(ship->isDestroyed());
    EXPECT_FALSE(ship->isVisible());
    // A negative horizontal scale means that the ship faces and sails left. It is therefore put
    // far out on the left, and one step later it must be whole again on the right, or the other
    // way round.
    const bool sailsLeft = ship->getScaleX() < 0;
    ship->setPositionX(sailsLeft ? -10000.0f : 10000.0f);
    step();
    EXPECT_FALSE(ship->isDestroyed());
    EXPECT_TRUE(ship->isVisible());
    EXPECT_EQ(ship->getPositionX() > 0, sailsLeft);
}
