#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"

class TabsContentController;

/// A configurable popup with tabs. Of the nodes that its section names, each has a child for every tab.
class TabsPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(TabsPopupLayer)
    TabsPopupLayer();
    ~TabsPopupLayer() override;

    LAZY_NODE(engine::Node, BackgroundsNode)
    LAZY_NODE(engine::Node, ForegroundsNode)
    LAZY_NODE(engine::Menu, TabsMenu)
    LAZY_NODE(engine::Node, TipNode)
    LAZY_NODE(engine::Node, PagedNode)
    LAZY_NODE(engine::Node, IconsNode)

    /// Also runs, once and again, while the GUI is built.
    virtual void onTabSwitched(int /*tab*/) {}
    int getTabsCount() const;
    /// Null before the GUI is built.
    TabsContentController* getTabsContentController() const;

    void createGUI() override;

private:
    /// Every page covers the whole node.
    void fitPages() const;

    StrongPointer<TabsContentController> tabsContentController;
};
