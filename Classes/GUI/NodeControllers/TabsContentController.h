#pragma once

#include <map>
#include <vector>

#include "Classes/DeveloperTools/DebugPanelSinglePicker.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Engine/Nodes/Node.h"

/// What a node does with its children, of which each belongs to a tab.
enum class TabDependencyType {
    Stacked = 0,    // shows all of them, the active tab's above the others
    Exclusive = 1,  // shows the active tab's only
};

/// Turns a menu into a tab bar, and keeps any number of other nodes in step with the chosen tab.
///
/// The children of these nodes are the tabs in their order, and get the tab's index as their tag. Where a child has
/// children with the tags 0 and 1 itself, the first shows while the tab is locked and the second otherwise. There are
/// at most 32 tabs.
class TabsContentController : public engine::Object {
public:
    /// The callback gets the active tab after each change of what is shown. The validator may be null, else it allows a
    /// switch with anything but 0.
    static TabsContentController* create(engine::Node* tabsMenu, IntValueChangedCallback* tabChanged,
                                         IntConversionFunc* validator = nullptr);
    virtual bool init(engine::Node* tabsMenu, IntValueChangedCallback* tabChanged, IntConversionFunc* validator);

    void setTabsSelectionMenu(engine::Node* menu);
    void addTabDependentNode(engine::Node* node, TabDependencyType type);
    /// Null when there is none.
    static engine::Node* getTabSpecificNode(const engine::Node* node, int tab);

    int getActiveTab() const { return picker ? picker->getCurrentItemIndex() : 0; }
    int getTabsCount() const { return picker ? picker->getItemsCount() : 0; }
    void switchToTab(int tab);
    void tabMenuPickedTab(int tab);

    /// The button of a locked tab can't be pressed. The active tab stays the active one.
    bool isTabLocked(int tab) const { return isTabIndex(tab) && lockedTabs[tab]; }
    void setTabLocked(int tab, bool locked) { mark(lockedTabs, tab, locked); }
    /// In stacked nodes; the active tab shows all the same.
    bool isTabHidden(int tab) const { return isTabIndex(tab) && hiddenTabs[tab]; }
    void setTabHidden(int tab, bool hidden) { mark(hiddenTabs, tab, hidden); }

    void setTabSwitchValidator(IntConversionFunc* validator);
    bool hasTabSwitchValidator() const { return tabSwitchValidator; }

private:
    static bool isTabIndex(int tab) { return tab >= 0 && tab < 32; }
    void mark(BitMask& tabs, int tab, bool set);
    void showTab(engine::Node* node, TabDependencyType type, int activeTab) const;
    void showLock(engine::Node* child, int tab) const;

    BitMask lockedTabs;
    BitMask hiddenTabs;
    StrongPointer<DebugPanelSinglePicker> picker;
    StrongPointer<IntValueChangedCallback> tabChangedCallback;
    StrongPointer<IntConversionFunc> tabSwitchValidator;
    std::map<TabDependencyType, std::vector<StrongPointer<engine::Node>>> dependentNodes;
};
