/*
 * Keeps the children of several nodes in step with the tab chosen in a picker. The menu's children
 * become the picker's items, and the menu itself joins the dependent nodes. A pick, a new node or
 * a changed lock or hidden mark leads to tabMenuPickedTab(), which shows every dependent node anew
 * and then calls the callback. Children are matched to tabs by tag.
 */
#include "Classes/GUI/NodeControllers/TabsContentController.h"

#include <algorithm>

#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Controls/MenuItem.h"

using engine::Node;

TabsContentController* TabsContentController::create(Node* tabsMenu, IntValueChangedCallback* tabChanged,
                                                     IntConversionFunc* validator) {
    auto* controller = new TabsContentController;
    return engine::created(controller, controller->init(tabsMenu, tabChanged, validator));
}

bool TabsContentController::init(Node* tabsMenu, IntValueChangedCallback* tabChanged, IntConversionFunc* validator) {
    // Both must be set before the menu: setting it hands the validator to the picker and already
    // calls the callback.
    tabChangedCallback = tabChanged;
    tabSwitchValidator = validator;
    setTabsSelectionMenu(tabsMenu);
    return true;
}

void TabsContentController::setTabsSelectionMenu(Node* menu) {
    picker = nullptr;
    if (!menu)
        return;
    const auto buttons = menu->getChildren()->all<Node>();
    picker = DebugPanelSinglePicker::create(static_cast<int>(buttons.size()), DELEGATE(this, tabMenuPickedTab),
                                            tabSwitchValidator);
    // A child that is no sprite menu item still takes up an index, but isn't given to the picker.
    for (int tab = 0; tab < getTabsCount(); ++tab)
        if (auto* button = dynamic_cast<engine::SpriteMenuItem*>(buttons[tab]))
            picker->setMenuItem(button, tab);
    addTabDependentNode(menu, TabDependencyType::Stacked);
}

void TabsContentController::addTabDependentNode(Node* node, TabDependencyType type) {
    if (!node)
        return;
    auto& nodes = dependentNodes[type];
    if (std::find(nodes.begin(), nodes.end(), node) == nodes.end())
        nodes.emplace_back(node);
    // Tags keep a child's tab known after showTab() has changed the drawing order.
    int tab = 0;
    for (auto* child : node->getChildren()->all<Node>())
        child->setTag(tab++);
    tabMenuPickedTab(getActiveTab());
}

Node* TabsContentController::getTabSpecificNode(const Node* node, int tab) {
    return node ? node->getChildByTag(tab) : nullptr;
}

void TabsContentController::switchToTab(int tab) {
    if (picker)
        picker->switchToItem(tab);
}

void TabsContentController::setTabSwitchValidator(IntConversionFunc* validator) {
    tabSwitchValidator = validator;
    if (picker)
        picker->setPickValidator(validator);
}

void TabsContentController::mark(BitMask& tabs, int tab, bool set) {
    // The masks have 32 bits; other indices are ignored.
    if (!isTabIndex(tab))
        return;
    tabs[tab] = set;
    // The callback runs here too, though the active tab is the same.
    tabMenuPickedTab(getActiveTab());
}

// ---- Showing the active tab

void TabsContentController::tabMenuPickedTab(int tab) {
    for (const auto& [type, nodes] : dependentNodes)
        for (const auto& node : nodes)
            showTab(node, type, tab);
    if (tabChangedCallback)
        tabChangedCallback->execute(tab);
}

void TabsContentController::showTab(Node* node, TabDependencyType type, int activeTab) const {
    // Tags end at the count minus 1, so this order is above them all. With four tabs and tab 1
    // active, the orders are 0, 4, 2, 3.
    const int top = static_cast<int>(node->getChildrenCount());
    for (auto* child : node->getChildren()->all<Node>()) {
        const int tab = child->getTag();
        const bool isActive = tab == activeTab;
        if (type == TabDependencyType::Stacked) {
            child->setZOrder(isActive ? top : tab);
            child->setVisible(isActive || !isTabHidden(tab));
        } else if (type == TabDependencyType::Exclusive) {
            child->setVisible(isActive);
        }
        showLock(child, tab);
    }
    node->sortAllChildren();
}

void TabsContentController::showLock(Node* child, int tab) const {
    const bool locked = isTabLocked(tab);
    Node* lockedLook = child->getChildByTag(0);
    Node* openLook = child->getChildByTag(1);
    // A child without both looks keeps its appearance, but as a button it is still disabled below.
    if (lockedLook && openLook) {
        lockedLook->setVisible(locked);
        openLook->setVisible(!locked);
    }
    if (auto* button = dynamic_cast<engine::MenuItem*>(child))
        button->setEnabled(!locked);
}
