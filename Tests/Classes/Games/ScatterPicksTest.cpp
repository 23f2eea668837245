/*
 * Lets the player pick free rounds and then their multiplier, after scatters on three reels. The
 * result already fixes both, so a pick only decides which card shows the won value; the other
 * cards take the values left. ScatterStages works on nodes of the layout and ScatterPick on
 * children of its own, and both report the end through a callback.
 */
#include "Classes/Games/Shared/CollectedScatters.h"
#include "Classes/Games/Shared/ScatterPick.h"
#include "Classes/Games/Shared/ScatterStages.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Tests/Classes/Play/HostedGame.h"

using engine::Label;
using engine::Menu;
using engine::MenuItem;
using engine::Node;

namespace {

/// Ten free rounds times three, won by scatters on the first, the third and the last reel.
struct ScatterPicks : HostedGame {
    struct Game : ConfigurableSlotMachineBasedSceneLayer {
        bool shouldCreateTopInfoBarLayer() const override { return false; }
        using ConfigurableSlotMachineBasedSceneLayer::createScatterAnimation;
        // This override would hide the other overloads of the base, which is why the using above
        // brings them back.
        Node* createScatterAnimation() override { return nullptr; }
    };

    ScatterPicks() {
        configure({"ActivateUI"});
        // The tag paths must match what layOut builds: node 900 holds the cards under 1 and the
        // menus under 2 and 3, and each card has its label under 5.
        for (const auto& entry : *CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"game prefix": "",
                "SlotMachine": {"IconNames": ["a", "Scatter"], "IconSize": "{100, 100}", "SlotMachineSize": "{500, 300}"},
                "ScatterStages": {"TagPaths": {"ScatterStagesNode": ["900"], "ScatterAnimationsContainer": ["1"],
                    "PickRoundsMenu": ["2"], "PickMultiplierMenu": ["3"], "ScatterPickRewardLabelTagPath": ["5"]},
                    "Formats": {"ScatterMultiplierRewardFormat": "x%d"}}})"))
            settings->get<engine::Dictionary>("Game")->setObject(entry.value, entry.key);
        spins->setSetStateFieldService(engine::autoreleased(new SetStateFieldService));
    }

    Game* open(int status) {
        auto* game = host<Game>();
        EXPECT_TRUE(game->getGameplayEngine()->attemptNewRound(nullptr));
        play(0.5f);
        std::string icons;
        // Fifteen symbols with scatters at 0, 7 and 14, which are on reels 0, 2 and 4.
        for (const char symbol : std::string("SaaaaaaSaaaaaaS"))
            icons +=
                std::string(icons.empty() ? "" : ",") + (symbol == 'S' ? R"({"Name": "Scatter"})" : R"({"Name": "a"})");
        // Here 10 rounds and the multiplier 3 are won, and the two lists are what the three cards
        // show. The list of multipliers has a second 3 that is not the won one.
        result(R"({"WinValue": 0, "ScatterFreeGames": 10, "Icons": [)" + icons + R"(], "Scatter": {
            "RoundsAmountValues": [5, 10, 15], "RoundMultiplierValues": [2, 3, 3], "RoundChosenMultiplier": 3,
            "ScatterStatus": )" +
               std::to_string(status) + "}}");
        play(0.3f);
        return game;
    }

    /// The stages' nodes: five cards, and a button over each of them for each stage.
    static Node* layOut(Game* game) {
        auto* stages = Node::create();
        auto* cards = Node::create();
        for (int reel = 0; reel < 5; ++reel) {
            auto* card = Node::create();
            card->addChild(Label::create(), 0, 5);
            cards->addChild(card);
        }
        stages->addChild(cards, 0, 1);
        for (const int tag : {2, 3}) {
            auto* menu = Menu::create();
            for (int reel = 0; reel < 5; ++reel)
                menu->addChild(MenuItem::create());
            stages->addChild(menu, 0, tag);
        }
        game->getForegroundLayer()->addChild(stages, 0, 900);
        return stages;
    }
    static void press(const Node* menu, int reel) {
        menu->getChildren()->at<MenuItem>(static_cast<std::size_t>(reel))->activate();
    }
    static std::string readCards(const Node* stages) {
        std::string text;
        // A dash stands for a hidden card, as on reels 1 and 3, which have no scatter.
        for (const auto* card : stages->getChildByTag(1)->getChildren()->all<Node>())
            text +=
                std::string(card->isVisible() ? engine::cast<Label>(card->getChildByTag(5))->getString() : "-") + " ";
        return text;
    }
};

}  // namespace

TEST_F(ScatterPicks, revealRoundsAndThenTheirMultiplier) {
    auto* game = open(1);
    const auto* nodes = layOut(game);
    int ended = 0;
    auto* stages = ScatterStages::create(game, {});
    stages->begin([&] { ++ended; });
    play(0.1f);
    press(nodes->getChildByTag(2), 2);
    press(nodes->getChildByTag(2), 0);  // too late
    // Reel 2 was pressed and shows the 10; the 5 and the 15 fill the other cards from left to
    // right. Had the press on reel 0 counted, the 10 would be there.
    EXPECT_EQ(readCards(nodes), "5 - 10 - 15 ");
    play(0.2f);
    press(nodes->getChildByTag(3), 4);
    EXPECT_EQ(readCards(nodes), "x2 - x3 - x3 ");
    EXPECT_EQ(ended, 0);
    play(0.2f);
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(nodes->getChildByTag(1)->isVisible());
}

TEST_F(ScatterPicks, goOnWhereThePlayerHasLeftThem) {
    // Status 4 still asks for the multiplier. Status 2 has nothing left to ask, and without nodes
    // there is nothing to ask on, so both end at once.
    for (const auto& [status, hasNodes, asks] : {std::tuple(4, true, true), {2, true, false}, {1, false, false}}) {
        auto* game = open(status);
        const auto* nodes = hasNodes ? layOut(game) : nullptr;
        int ended = 0;
        ScatterStages::create(game, {})->begin([&] { ++ended; });
        play(0.1f);
        // Compared as a number: exactly one call where nothing is asked, none where a pick is
        // awaited.
        EXPECT_EQ(ended, !asks) << status;
        if (nodes)
            EXPECT_EQ(nodes->getChildByTag(3)->isVisible(), asks || status == 2);
    }
}

TEST_F(ScatterPicks, areMadeOnTheReelsThemselves) {
    auto* game = open(1);
    std::string stages;
    int ended = 0;
    auto* pick = ScatterPick::create(game, {});
    const auto texts = [&] {
        std::string all;
        for (const auto* label : pick->getChildren()->all<Label>())
            all += std::string(label->getString()) + " ";
        return all;
    };
    pick->begin([&](int stage) { stages += std::to_string(stage); }, [&] { ++ended; });
    // This menu has an item for each scatter, not for each reel, so item 1 is the middle scatter.
    press(pick->getChildren()->all<Menu>().at(0), 1);
    EXPECT_EQ(texts(), "5 10 15 ");
    play(4);
    press(pick->getChildren()->all<Menu>().at(0), 0);
    // Item 0 was pressed and shows the won 3; the 2 and the other 3 follow in their order.
    EXPECT_EQ(texts(), "x3 x2 x3 ");
    EXPECT_EQ(ended, 0);
    play(4);
    EXPECT_EQ(stages, "123");
    EXPECT_EQ(ended, 1);
}
