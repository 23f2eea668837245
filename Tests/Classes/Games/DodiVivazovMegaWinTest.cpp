/*
 * Presents a popup that counts up to a win and checks that it reports its end once, whether it
 * runs out, is closed by its button or has no layout to show.
 */
#include "Classes/Games/DodiVivazov/DodiVivazovMegaWinPopupLayer.h"

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/GUIStage.h"

using Popup = DodiVivazovMegaWinPopupLayer;

namespace {

struct DodiVivazovMegaWin : GUIStage {
    struct Game : engine::Object, GameEventPopupLayerDelegate {
        void gameEventPopupDidDismiss(BaseGameEventPopupLayer*) override { ++ended; }
        int ended = 0;
    };

    Popup* present() {
        auto* popup = Popup::create(2500.0, nullptr, game.getObject());
        manager->presentPopupLayer(popup, false);
        step(0.1f, 10);
        return popup;
    }
    // Returns the first node of the wanted type below the popup, or null if there is none.
    template <class T>
    static T* find(engine::Node* popup) {
        return dynamic_cast<T*>(NodeUtils::findRecursively(popup, [](auto* node) { return dynamic_cast<T*>(node); }));
    }

    StrongPointer<Game> game = engine::autoreleased(new Game);
};

}  // namespace

TEST_F(DodiVivazovMegaWin, countsUpAndGoes) {
    writeLayout("DodiVivazovMegaWin.ccbi", R"(Node
  size 1136 640
  Label 2
    font Arial
  Menu 1
    MenuItem 1
      size 40 40
end
)");
    const StrongPointer<Popup> popup = present();
    const auto* amount = find<engine::Label>(popup);
    ASSERT_TRUE(amount);
    // With the second in present, four seconds have passed: the count is complete and the popup
    // still open. One more second ends it.
    step(0.1f, 30);
    EXPECT_STREQ(amount->getString(), "2,500");
    EXPECT_EQ(game->ended, 0);
    step(0.1f, 10);
    EXPECT_EQ(game->ended, 1);

    auto* button = find<engine::MenuItem>(present());
    ASSERT_TRUE(button);
    button->activate();
    // Six seconds are longer than the popup lasts by itself, so a second report after the button
    // would be counted.
    step(0.1f, 60);
    EXPECT_EQ(game->ended, 2) << "once for each";
}

TEST_F(DodiVivazovMegaWin, doesNotHoldTheGameUpWithoutItsLayout) {
    present();
    step(0.1f, 50);
    EXPECT_EQ(game->ended, 1);
}
