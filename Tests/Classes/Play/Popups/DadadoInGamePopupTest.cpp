/*
 * Checks when an in-game announcement ends and that it tells its delegate once, both undisturbed
 * and with another popup shown meanwhile. The delegate counts the calls and dismisses the popup
 * itself, after which the queue is empty.
 */
#include "Classes/Play/Popups/DadadoInGamePopupLayer.h"

#include "Classes/GUI/Screens/GUIManager.h"
#include "Tests/Classes/GUI/GUIStage.h"

namespace {

struct DadadoInGamePopup : GUIStage {
    struct Game : engine::Object, DadadoInGamePopupLayerDelegate {
        void dadadoInGamePopupDidFinishShowing(DadadoInGamePopupLayer* popup) override {
            ++told;
            popup->dismissSelf();
        }
        int told = 0;
    };
    StrongPointer<Game> game = engine::autoreleased(new Game);
};

}  // namespace

TEST_F(DadadoInGamePopup, endsByItself) {
    for (const auto type : {DadadoInGamePopupTypeMegaWin, DadadoInGamePopupTypeBigWin, DadadoInGamePopupTypeBonus}) {
        // One delegate serves the three types, so its count starts anew.
        game->told = 0;
        auto* popup = static_cast<DadadoInGamePopupLayer*>(manager->presentDadadoInGamePopup(game, type));
        EXPECT_EQ(popup->getAnnouncement(), type);
        // 48 steps of 0.05 s make 2.4 s, which is still too early; six more make 2.7 s, when the
        // end has been told.
        step(0.05f, 48);
        EXPECT_EQ(popup->isTouchEnabled(), type == DadadoInGamePopupTypeBonus) << "the board takes touches again";
        EXPECT_EQ(game->told, 0);
        step(0.05f, 6);
        EXPECT_EQ(game->told, 1);
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    }
}

TEST_F(DadadoInGamePopup, endsAfterAnotherPopup) {
    manager->presentDadadoInGamePopup(game, DadadoInGamePopupTypeBigWin);
    step(0.5f, 2);
    auto* other = BasePopupLayer::create();
    manager->presentPopupLayer(other, true);
    step(0.5f, 2);
    other->dismissSelf();
    EXPECT_EQ(game->told, 0);
    // The announcement has to survive the popup that came after it and still finish within two
    // more seconds.
    step(0.5f, 4);
    EXPECT_EQ(game->told, 1);
}
