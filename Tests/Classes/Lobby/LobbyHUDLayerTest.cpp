/*
 * Builds the lobby HUD from a small layout text and a JSON configuration, and checks which element
 * controllers the layer hands to the HUD controller. The second test gives it neither and expects
 * an empty layer.
 */
#include "Classes/Lobby/LobbyHUDLayer.h"

#include "Classes/App/Screens/HUDControllerImpl.h"
#include "Classes/Features/Gifts/GiftsNodeController.h"
#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Tests/Classes/GUI/BarStage.h"

struct LobbyHUD : BarStage {};

TEST_F(LobbyHUD, hasTheElementsOfItsLayout) {
    writeLayout("hud.ccbi", R"(
Node
  size 1136 640
  timeline Adjustment Timeline
    duration 1
  Node 1
    position 100 0
    MenuItem 1
    in Adjustment Timeline
      position
        0 0 0
        1 100 0
  Node 2
    MenuItem 1
end
)");
    // The layout has no node with tag 9, so the level controller has to stay null.
    configure(R"({"Lobby": {"HUD": {"InterfaceFileName": "hud.ccbi",
        "TagPaths": {"SettingsNode": "1", "GiftsNode": "2", "LevelNode": "9"},
        "Subconfigs": {"SettingsNode": {"TagPaths": {"ActiveBtn": "1"}}, "GiftsNode": {"TagPaths": {"ActiveBtn": "1"}}}}}})");
    const StrongPointer<LobbyHUDLayer> layer = LobbyHUDLayer::create();
    auto* hud = HUDControllerImpl::create();
    layer->fillHUDController(hud);
    ASSERT_TRUE(hud->getSettingsNodeController());
    EXPECT_TRUE(hud->getSettingsNodeController()->getActiveBtn());
    EXPECT_TRUE(hud->getGiftsNodeController());
    EXPECT_FALSE(hud->getLevelNodeController());
    const engine::Size window = director->getWinSize();
    // The timeline goes from 0 at 4:3 to 1 at 13:6 and is clamped outside. A 16:9 window gives
    // (1.778 - 1.333) / 0.833 = 0.533, so x is about 53.
    const float part = std::clamp((window.width / window.height - 4.0f / 3) / (13.0f / 6 - 4.0f / 3), 0.0f, 1.0f);
    EXPECT_NEAR(layer->getSettingsNode()->getPositionX(), 100 * part, 0.1f) << "it fits the screen";
}

TEST_F(LobbyHUD, isEmptyWithoutALayout) {
    auto* layer = LobbyHUDLayer::create();
    layer->fillHUDController(nullptr);
    EXPECT_FALSE(layer->getRootNode());
    EXPECT_FALSE(layer->getSettingsNode());
}
