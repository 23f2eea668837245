/*
 * Plays a bonus in which boxes hide things and three equal ones end it, and shows a popup with a
 * counted amount. The fixture turns a string of letters into one decided step, where each letter
 * gives both an option's multiplier and its name. Boxes are then pressed by number, and the
 * settled pairs tell which options were used and in which shop.
 */
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Classes/Games/VareVidov/RedarOrIviDidiMegaWinPopupLayer.h"
#include "Classes/Games/VareVidov/VareVidovSelectionBonusSceneLayer.h"
#include "Tests/Classes/Games/OwnBonusStage.h"

namespace {

struct VareVidovBonus : OwnBonusStage {
    VareVidovBonus() : OwnBonusStage("varevidov") {}
    static engine::MenuItem* box(const VareVidovSelectionBonusSceneLayer* bonus, int number) {
        constexpr int menu = 1, firstBox = 101;
        // The tag path has no length of its own; -1 ends it and must come last.
        return static_cast<engine::MenuItem*>(
            NodeUtils::getChildByTagPath(bonus->getGameplayLayer(), menu, firstBox + number, -1));
    }
    /// Things A, B and C, of which some were found before.
    void hide(const std::string& things, std::size_t found, int shop) {
        Step step;
        // The character's code is the multiplier, so A is worth 65 and equal things have equal
        // values. The last flag marks the first ones as already found.
        for (std::size_t place = 0; place < things.size(); ++place)
            step.options.push_back({"Multiplier", static_cast<double>(things[place]), place < found});
        decide({step});
        auto* decided = rounds->callback->getSelectionBonus()->at<BonusStep>(0);
        // Names are set on the decided options afterwards: A becomes item 1, B item 2 and C item
        // 3.
        for (std::size_t place = 0; place < things.size(); ++place)
            decided->getOptions()->at<GameLottery>(place)->setName(
                engine::String::createWithFormat("VidoZeraBonusItem%d", things[place] - 'A' + 1));
        // Shop 0 means that none has been chosen yet, and the step is left without a selection.
        if (shop != 0) {
            auto* chosen = GameLottery::create();
            chosen->setId(shop);
            decided->setSelected(chosen);
        }
    }
};

}  // namespace

TEST_F(VareVidovBonus, endsWithThreeEqualThings) {
    hide("ABACABC", 0, 0);
    auto* bonus = open<VareVidovSelectionBonusSceneLayer>();
    ASSERT_TRUE(bonus);
    static_cast<engine::MenuItem*>(NodeUtils::getChildByTagPath(bonus->getWelcomeLayer(), 1, 501, -1))->activate();
    play(0.5f);
    // Options are used in the order A, B, A, C, A whichever boxes are pressed. The third A is the
    // fifth thing, so five are settled, and the repeated press of box 3 brings nothing.
    for (const int number : {17, 3, 3, 0, 8, 9, 10}) {
        box(bonus, number)->activate();
        play(1);
    }
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{0, 2}, {1, 2}, {2, 2}, {3, 2}, {4, 2}}))
        << "in the server's order, with the shop in place of the step";
    // Three things A win their multiplier once, not three times.
    EXPECT_EQ(bonus->getWinValue(), 'A');
    play(6);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
}

TEST_F(VareVidovBonus, goesOnInItsShopAfterARestart) {
    hide("ABACABC", 2, 3);
    auto* bonus = open<VareVidovSelectionBonusSceneLayer>();
    ASSERT_TRUE(bonus);
    play(1);
    // A and B are known from before, so the next ones are A, C and A from places 2 to 4. With the
    // third A the bonus is over, and the other two presses settle nothing.
    for (const int number : {0, 1, 5, 6, 7}) {
        box(bonus, number)->activate();
        play(1);
    }
    EXPECT_EQ(server->settled, (std::vector<std::pair<long, int>>{{2, 3}, {3, 3}, {4, 3}}));
    play(6);
    EXPECT_TRUE(bonus->getCongratulationsLayer()->isVisible());
}

TEST_F(VareVidovBonus, sharesItsPackWithAPopupOfStars) {
    struct Listener : engine::Object, GameEventPopupLayerDelegate {
        void gameEventPopupDidDismiss(BaseGameEventPopupLayer*) override { ++ended; }
        int ended = 0;
    };
    // The strong pointer keeps the listener past the autorelease pool, as its count is read after
    // several frames.
    const StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    const StrongPointer<RedarOrIviDidiMegaWinPopupLayer> popup =
        RedarOrIviDidiMegaWinPopupLayer::create(2500, nullptr, listener.getObject());
    manager->presentPopupLayer(popup, false);
    // By now the amount has been counted up to its end; the popup closes by itself later.
    play(2.5f);
    const auto* amount = dynamic_cast<SpriteMaskLabel*>(NodeUtils::findRecursively(
        popup, [](engine::Node* node) { return dynamic_cast<SpriteMaskLabel*>(node) != nullptr; }));
    ASSERT_TRUE(amount);
    EXPECT_EQ(std::string(amount->getString()), "2,500");
    play(3);
    EXPECT_EQ(listener->ended, 1);
}
