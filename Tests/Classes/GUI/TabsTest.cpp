/*
 * Opens a popup with three tabs and checks how pages, backgrounds and buttons follow the active
 * one. The popup finds its nodes through a configured layout, so both are written before it is
 * created. Switches come from button presses or straight from the controller, and the popup notes
 * the last tab it was told of. Most results are read as a string of the visible children's tags in
 * drawing order.
 */
#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/GUI/Popups/TabsPopupLayer.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Controls/MenuItem.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

struct NotingPopup : TabsPopupLayer {
    SIMPLE_CREATE(NotingPopup)
    bool init() override { return TabsPopupLayer::init(Array::create({String::create("Games")})); }
    void onTabSwitched(int tab) override { shown = tab; }
    // A validator that accepts a tab by returning non-zero, so it turns down index 2.
    int refuseThird(int tab) { return tab != 2; }
    // Stays -1 until a first switch is reported.
    int shown = -1;
};

struct Tabs : GUIStage {
    Tabs() {
        configure(R"({"Games": {"InterfaceFileName": "games.ccbi",
            "TagPaths": {"TabsMenu": "1,1", "PagedNode": "1,2", "BackgroundsNode": "1,3"}}})");
        // The second button has two children, 0 shown while it is locked and 1 while it is not.
        // The second page has an offset and a scale, which its size has to make up for.
        writeLayout("games.ccbi", R"(
Node
  size 1024 768
  Node 1
    Menu 1
      SpriteMenuItem
      SpriteMenuItem
        Node 0
        Node 1
      SpriteMenuItem
    Node 2
      size 400 300
      Node
      Node
        position 10 20
        scale 2
    Node 3
      Node
      Node
      Node
end
)");
        popup = NotingPopup::create();
        manager->presentPopupLayer(popup, false);
        step(0.5f, 2);
        tabs = popup->getTabsContentController();
    }
    /// The tabs of the children that can be seen, from the lowest to the highest.
    static std::string visible(const Node* node) {
        std::string found;
        for (auto* child : node->getChildren()->all<Node>())
            if (child->isVisible())
                found += std::to_string(child->getTag());
        return found;
    }
    // A disabled button is passed over, as a finger's press would be.
    void press(int tab) const {
        auto* button = TabsContentController::getTabSpecificNode(popup->getTabsMenu(), tab);
        if (auto* item = static_cast<MenuItem*>(button); item->isEnabled())
            item->activate();
    }

    NotingPopup* popup = nullptr;
    TabsContentController* tabs = nullptr;
};

}  // namespace

TEST_F(Tabs, showWhatBelongsToTheActiveOne) {
    EXPECT_EQ(popup->getTabsCount(), 3);
    EXPECT_EQ(popup->shown, 0);
    EXPECT_EQ(visible(popup->getPagedNode()), "0");
    // Backgrounds all stay visible. The active one is drawn last and the others keep the order of
    // their tabs.
    EXPECT_EQ(visible(popup->getBackgroundsNode()), "120");
    press(1);
    EXPECT_EQ(popup->shown, 1);
    EXPECT_EQ(visible(popup->getPagedNode()), "1");
    EXPECT_EQ(visible(popup->getBackgroundsNode()), "021");
    // There is no tab 5, so the active one stays.
    tabs->switchToTab(5);
    EXPECT_EQ(tabs->getActiveTab(), 1);
    tabs->setTabSwitchValidator(DELEGATE(popup, refuseThird));
    press(2);
    EXPECT_EQ(popup->shown, 1);
    press(0);
    EXPECT_EQ(popup->shown, 0);

    const auto* page = TabsContentController::getTabSpecificNode(popup->getPagedNode(), 1);
    // The page fills what is left of the 400 by 300 area, in its own scale: (400 - 10) / 2 and
    // (300 - 20) / 2.
    EXPECT_NEAR(page->getContentSize().width, 195, 1e-3f);
    EXPECT_NEAR(page->getContentSize().height, 140, 1e-3f);
}

TEST_F(Tabs, canBeLockedAndHidden) {
    const auto* button = static_cast<MenuItem*>(popup->getTabsMenu()->getChildByTag(1));
    press(1);
    // Locking the active tab disables its button but doesn't leave the tab.
    tabs->setTabLocked(1, true);
    EXPECT_FALSE(button->isEnabled());
    EXPECT_EQ(visible(button), "0");
    EXPECT_EQ(tabs->getActiveTab(), 1);
    tabs->switchToTab(0);
    press(1);
    EXPECT_EQ(popup->shown, 0);
    tabs->setTabLocked(1, false);
    EXPECT_EQ(visible(button), "1");

    tabs->setTabHidden(2, true);
    EXPECT_EQ(visible(popup->getTabsMenu()), "10");
    // Switching to a hidden tab from code brings its button back.
    tabs->switchToTab(2);
    EXPECT_EQ(visible(popup->getTabsMenu()), "012");

    // Indices out of range are ignored. None of them may end up marking tab 0, which the last
    // check looks at.
    for (const int tab : {-256, -1, 32, 256}) {
        tabs->setTabLocked(tab, true);
        tabs->setTabHidden(tab, true);
        EXPECT_FALSE(tabs->isTabLocked(tab) || tabs->isTabHidden(tab)) << tab;
    }
    EXPECT_FALSE(tabs->isTabLocked(0) || tabs->isTabHidden(0));
}
