/*
 * Builds a popup whose nodes follow the selected tab. createGUI makes the controller from the tabs
 * menu, hands it the nodes that the configuration names, and stretches the pages last. Before that
 * there is no controller and the tab count is 0.
 */
#include "Classes/GUI/Popups/TabsPopupLayer.h"

#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/Utils/Objects/Delegates.h"

// The header only declares the controller's class, so both are defined here, where the full type
// is known.
TabsPopupLayer::TabsPopupLayer() = default;
TabsPopupLayer::~TabsPopupLayer() = default;

TabsContentController* TabsPopupLayer::getTabsContentController() const {
    return tabsContentController;
}

int TabsPopupLayer::getTabsCount() const {
    return tabsContentController ? tabsContentController->getTabsCount() : 0;
}

void TabsPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    tabsContentController = TabsContentController::create(getTabsMenu(), DELEGATE(this, onTabSwitched));
    const auto addNode = [this](const char* name, auto getNode, TabDependencyType type) {
        // The configuration is asked first, so the getter isn't called here for a node that it
        // doesn't name.
        if (isInLayout(getConfiguration(), name))
            tabsContentController->addTabDependentNode((this->*getNode)(), type);
    };
    addNode("BackgroundsNode", &TabsPopupLayer::getBackgroundsNode, TabDependencyType::Stacked);
    addNode("ForegroundsNode", &TabsPopupLayer::getForegroundsNode, TabDependencyType::Exclusive);
    addNode("IconsNode", &TabsPopupLayer::getIconsNode, TabDependencyType::Stacked);
    addNode("CloseMenu", &TabsPopupLayer::getCloseMenu, TabDependencyType::Exclusive);
    addNode("TipNode", &TabsPopupLayer::getTipNode, TabDependencyType::Exclusive);
    addNode("PagedNode", &TabsPopupLayer::getPagedNode, TabDependencyType::Exclusive);
    fitPages();
}

void TabsPopupLayer::fitPages() const {
    const auto* pages = getPagedNode();
    if (!pages)
        return;
    // The corner goes through world space to allow for each page's own position and scale. In a
    // node of 800 by 600, an unscaled page whose lower left corner is at 100, 50 becomes 700 by
    // 550.
    const engine::Point corner =
        pages->convertToWorldSpace({pages->getContentSize().width, pages->getContentSize().height});
    for (int tab = 0; tab < getTabsCount(); ++tab)
        if (auto* page = TabsContentController::getTabSpecificNode(pages, tab)) {
            const engine::Point end = page->convertToNodeSpace(corner);
            page->setContentSize(end.x, end.y);
        }
}
