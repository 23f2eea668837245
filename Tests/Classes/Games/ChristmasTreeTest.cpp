/*
 * Hangs toys on a Christmas tree from a pay table and counts how many are lit. The fixture writes
 * a layout with five places and one for each colour of toy, then creates the tree inside a hosted
 * game. The test goes through its life in order: totals from the server, single wins, and the cash
 * back that puts the lights out. Each check builds on the number lit before it.
 */
#include "Classes/Games/DorivaVozud/DorivaVozudChristmasTreeLayer.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Array;
using engine::String;

namespace {

/// Five places, for three red toys and three blue ones.
struct ChristmasTree : HostedGame {
    ChristmasTree() {
        std::string places;
        for (int place = 0; place < 5; ++place)
            places += "    Node\n      size 10 10\n";
        folder.write("tree.ccbi", R"(Node
  size 100 100
  Node 2
)" + places + R"(  Node 3
    Node 2
      Node 1
        Node 1
          Label 1
            font Arial
        Node 2
          Label 1
            font Arial
  Node 4
end
)");
        // The tree loads one layout per colour by this name, so a new colour in the pay table
        // needs its own.
        for (const char* color : {"Red", "Blue"})
            folder.write("DorivaVozudTree" + std::string(color) + "Toy.ccbi", "Node\n  size 10 10\nend\n");
        // Has to be set before the tree is created from the game's configuration, as it names the
        // layout to load.
        settings->get<engine::Dictionary>("Game")->setObject(
            CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"ContainerInterfaceFileName": "tree.ccbi"})"),
            "ChristmasTree");
        auto* game = host<Game>();
        // "CrossRound" items hang toys, three each; "Icon1" adds none. That makes six toys for
        // five places, so three red and two blue remain.
        tree = DorivaVozudChristmasTreeLayer::create(
            game->getConfiguration(),
            Array::create({item("CrossRound", "Red"), item("Icon1", "Red"), item("CrossRound", "Blue")}), {100, 100});
        game->addChild(tree);
    }
    static PayTableItem* item(const char* kind, const char* name) {
        auto* item = PayTableItem::create();
        item->setItem(String::create(kind));
        item->setName(String::create(name));
        item->setCount(3);
        return item;
    }
    static GameLottery* won(const char* color) {
        auto* item = GameLottery::fakeGameLottery();
        item->setName(String::create(color));
        return item;
    }

    StrongPointer<DorivaVozudChristmasTreeLayer> tree;
};

}  // namespace

TEST_F(ChristmasTree, lightsWhatIsCollected) {
    EXPECT_EQ(tree->getTotalToys(), 5) << "there is no place for the last one";
    EXPECT_EQ(tree->getColors(), std::vector<std::string>({"Red", "Blue"}));
    // 7 is cut to the three red toys, one blue is added, and a colour that the tree lacks is
    // ignored: 3 + 1 = 4.
    tree->applyCrossRoundAcumulator({{"Red", 7}, {"Blue", 1}, {"Green", 2}});
    EXPECT_EQ(tree->getLitToys(), 4);
    // Totals replace what was lit and may lower it. A negative one counts as none.
    tree->applyCrossRoundAcumulator({{"Red", 1}, {"Blue", -1}});
    EXPECT_EQ(tree->getLitToys(), 1) << "a held result may be larger than what is known";
    tree->applyCrossRoundAnimations(nullptr);
    // Wins add to what is lit: red goes from 1 to 2, blue from 0 to 2 with the third one finding
    // no toy, and green is ignored.
    tree->applyCrossRoundAnimations(Array::create({won("Red"), won("Blue"), won("Blue"), won("Blue"), won("Green")}));
    EXPECT_EQ(tree->getLitToys(), 4) << "both blue ones, and one red";
    tree->applyCashBackAnimation();
    EXPECT_EQ(tree->getLitToys(), 0);
    // Lets the started animations run out while the tree still exists.
    play(5);
}
