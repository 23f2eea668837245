#include "Classes/GUI/Popups/TabsPopupLayer.h"

#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/Utils/Objects/Delegates.h"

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
    const std::pair<engine::Node*, TabDependencyType> dependentNodes[] = {
        {getBackgroundsNode(), TabDependencyType::Stacked}, {getForegroundsNode(), TabDependencyType::Exclusive},
        {getIconsNode(), TabDependencyType::Stacked},       {getCloseMenu(), TabDependencyType::Exclusive},
        {getTipNode(), TabDependencyType::Exclusive},       {getPagedNode(), TabDependencyType::Exclusive},
    };
    for (const auto& [node, type] : dependentNodes)
        tabsContentController->addTabDependentNode(node, type);
    fitPages();
}

void TabsPopupLayer::fitPages() const {
    const auto* pages = getPagedNode();
    if (!pages)
        return;
    const engine::Point corner =
        pages->convertToWorldSpace({pages->getContentSize().width, pages->getContentSize().height});
    for (int tab = 0; tab < getTabsCount(); ++tab)
        if (auto* page = TabsContentController::getTabSpecificNode(pages, tab)) {
            const engine::Point end = page->convertToNodeSpace(corner);
            page->setContentSize(end.x, end.y);
        }
}
