/*
 * Spins a zodiac wheel and checks that its two pointers end at the signs which the server names.
 * The fixture supplies a small layout with the wheel and both pointers, and a pay table that holds
 * some of the signs. The test plays two rounds in the same game, so the second one starts from
 * turned nodes.
 */
#include "Classes/Games/Dadado/DadadoSceneLayer.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

struct Zodiac : HostedGame {
    struct Game : DadadoSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        float rotation(int tag) const { return getContentNode()->getChildByTag(tag)->getRotation(); }
    };

    Zodiac() {
        folder.write("wheel.ccbi", R"(Node
  size 960 640
  Node
    size 960 640
    Node 1
      Node 268
      Node 741
      Node 742
  Node
    size 960 640
  Node
    size 960 640
end
)");
        settings->get<engine::Dictionary>("Game")->setObject(
            CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"ContentNode": "1"})"), "TagPaths");
        // Two stops, one for each pointer and for each option in the result.
        session->getGameZone()->getZoneData()->setNumOfStops(2);
        auto* table = engine::Array::create();
        // The lowest id is not the first on purpose: places are counted from 31, whatever the
        // order of the table.
        for (const int id : {32, 31, 33}) {
            auto* sign = engine::autoreleased(new PayTableItem);
            sign->setId(id);
            table->addObject(sign);
        }
        session->getGameplayData()->setPayTable(table);
    }
};

}  // namespace

TEST_F(Zodiac, pointersShowTheSignsOfTheResult) {
    constexpr int wheel = 268, firstPointer = 741, firstSign = 31;
    auto* game = host<Game>();
    for (const auto& signs : {std::pair(31, 33), {42, 31}}) {
        ASSERT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        result(engine::format(R"({"WinValue": 0, "Wheels": [{"Options": [{"Id": %d}, {"Id": %d}]}]})", signs.first,
                              signs.second));
        play(6);
        EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
        for (const auto& [sign, pointer] : {std::pair(signs.first, firstPointer), {signs.second, firstPointer + 1}}) {
            // Twelve signs share the circle, 30 degrees each, and only the angle between pointer
            // and wheel matters. Rounding absorbs small errors of the rotation.
            const auto place = std::lround((game->rotation(pointer) - game->rotation(wheel)) / 30) % 12;
            // The remainder can be negative: -30 degrees give -1, which becomes 11, the place of
            // sign 42.
            EXPECT_EQ((place + 12) % 12, sign - firstSign) << "pointer " << pointer;
        }
    }
}
