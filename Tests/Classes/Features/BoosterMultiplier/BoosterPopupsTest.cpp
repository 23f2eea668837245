/*
 * Shows the offer and the badge of a mission with real controllers on small layouts, and checks
 * what the labels say and what the delegate hears. The constructor writes the configuration and
 * the layouts first, since popups and badge are built from them. The offer goes through the popup
 * manager with a mission made by hand, while the badge follows the missions that the shared
 * controller receives. Between an action and its check the tests let frames pass, for the effects
 * to arrive.
 */
#include "Classes/Features/BoosterMultiplier/BasePopupController.h"
#include "Classes/Features/BoosterMultiplier/LevelUpBadge.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;
using namespace BoosterMultiplier;

namespace {

struct BoosterScreens : BarStage {
    struct Ears : Object, UI::BasePopupControllerDelegate {
        void onMissionPopupShown(Logic::MissionEntity*) override { heard += "shown "; }
        void onMissionPopupClosed(Logic::MissionEntity*, bool startChosen) override {
            heard += startChosen ? "started " : "closed ";
        }
        std::string heard;
    };

    BoosterScreens() {
        // The tag paths lead into the layouts below, so a tag that changes has to change in both
        // places. The offer's label 3 has no path: it gets its text from the placeholder alone.
        configure(R"({"BoosterMultiplier": {"LevelUp": {
            "Offer": {"InterfaceFileName": "offer.ccbi", "TagPaths": {"CloseMenu": "1", "StartMenu": "2"}},
            "Badge": {"InterfaceFileName": "badge.ccbi",
                "TagPaths": {"MultiplierLabel": "1", "BoosterWinLabel": "2", "TimerLabel": "3"}}}}})");
        // With the multiplier 2 of mission() the text x{Booster_Multiplier} becomes "x2".
        writeLayout("offer.ccbi", R"(
Node
  size 960 640
  Menu 1
    MenuItem 1
  Menu 2
    MenuItem 1
  Label 3
    text x{Booster_Multiplier}
end
)");
        writeLayout("badge.ccbi", R"(
Node
  size 100 40
  Label 1
  Label 2
  Label 3
    text {Booster_Timer_MM_SS}
end
)");
    }

    static Logic::MissionEntity* mission() {
        auto* model = Model::Mission::create();
        model->setId(String::create("m"));
        model->setMultiplier(2);
        return Logic::MissionEntity::create(model, nullptr);
    }
    /// Shows the offer; it closes by itself after so many seconds.
    BasePopupLayer* present(int secondsToStay) {
        auto* controller = UI::BasePopupController::create(mission(), ears.getObject());
        controller->setAutoDismissDelay(secondsToStay);
        auto* popup =
            manager->presentGUIControllablePopupLayer(path({"BoosterMultiplier", "LevelUp", "Offer"}), controller);
        // One second in two frames, for the popup to be on the stage before a test touches it.
        step(0.5f, 2);
        return popup;
    }
    template <class T>
    static T* find(Node* root, int tag) {
        // Tag and type are both compared, since a tag is not unique: in the offer the first menu
        // and its item both have the tag 1. The type check also makes the static_cast valid; if
        // nothing fits, the result is null.
        return static_cast<T*>(NodeUtils::findRecursively(
            root, [=](Node* node) { return node->getTag() == tag && dynamic_cast<T*>(node); }));
    }

    StrongPointer<Ears> ears = autoreleased(new Ears);
};

}  // namespace

TEST_F(BoosterScreens, offersTellOnceWhatThePlayerChose) {
    auto* offer = present(0);
    EXPECT_STREQ(find<Label>(offer, 3)->getString(), "x2");
    // Menu 2 is the StartMenu of the configuration, so its item means that the player starts the
    // mission.
    find<Menu>(offer, 2)->getChildren()->at<MenuItem>(0)->activate();
    // Time enough for the popup to go. Its going must not add a "closed " to the choice already
    // told.
    step(1, 3);
    EXPECT_EQ(ears->heard, "shown started ");
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);

    ears->heard.clear();
    present(0);
    // The manager takes the offer away without a choice, which counts as closed and not as
    // started.
    manager->dismissAllPopupLayers(0);
    step();
    EXPECT_EQ(ears->heard, "shown closed ");
}

TEST_F(BoosterScreens, summariesCloseByThemselves) {
    present(5);
    // One second has passed in present(), so this makes four of the five and the popup is still
    // there. The next five seconds go past the delay. Closing by itself is told as a start.
    step(1, 3);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1);
    step(1, 5);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    EXPECT_EQ(ears->heard, "shown started ");
}

TEST_F(BoosterScreens, theBadgeIsThereWhileAMissionRuns) {
    auto* missions = locator()->getControllers()->getBoosterMultiplierController();
    const auto receive = [&](const char* status, int win) {
        const std::string json = format(R"({"Id": "m", "Type": "level_up", "Status": "%s", "Multiplier": 3,
            "SecondsLeft": 90, "WinAmount": %d})",
                                        status, win);
        // Goes the way of a mission from the server, from JSON through the parser to the
        // controller, instead of touching the badge.
        missions->onMissionReceived(Model::parseMission(CCJSONConverter::sharedConverter()->dictionaryFrom(json)));
        step(0.5f, 2);
    };
    auto* place = Node::create();
    place->setContentSize(100, 40);
    scene->addChild(place);
    ASSERT_TRUE(UI::LevelUp::RootNodeController::create(place));
    // No mission has come yet, so the controller leaves the place empty.
    EXPECT_EQ(place->getChildrenCount(), 0u);
    receive("in_progress", 0);
    ASSERT_TRUE(find<Label>(place, 1));
    EXPECT_STREQ(find<Label>(place, 1)->getString(), "3");
    // 90 seconds were left and receive() lets one of them pass.
    EXPECT_STREQ(find<Label>(place, 3)->getString(), "01:29");
    receive("in_progress", 1500);
    EXPECT_STREQ(find<Label>(place, 2)->getString(), "+1,500");
    // No mission at all removes the badge at once, without a frame in between.
    missions->onMissionReceived(nullptr);
    EXPECT_EQ(place->getChildrenCount(), 0u);
}
