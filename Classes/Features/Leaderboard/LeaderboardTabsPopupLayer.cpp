/*
 * Connects a popup with tabs to the controller that fills the leaderboards. Pages are counted from
 * 0 and boards by the numbers of their enum, and two lookups translate between them, by a
 * configured list or by a shift of one. When the popup is built and after each tab switch, the
 * controller gets the board of the active page and the node on which its table is to lie. The
 * controller is created late, so the methods that use it check for it first.
 */
#include "Classes/Features/Leaderboard/LeaderboardTabsPopupLayer.h"

#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::Array;
using engine::String;
using Popup = LeaderboardTabsPopupLayer;

bool Popup::init() {
    return init(Array::create({String::create("Popups"), String::create("LeaderboardTabs")}));
}

Array* Popup::getPageTypes() const {
    return getConfiguration()->getTagPath(nullptr, "PageTypes");
}

Array* Popup::getTableAlignmentNodeTagPath() const {
    return getConfiguration()->getTagPath(nullptr, "TagPaths", "TableAlignmentNode");
}

SelectedLeaderboard Popup::getTypeOfPageIndex(int page) const {
    const auto* types = getPageTypes();
    const auto* type = types && page >= 0 ? types->at<String>(page) : nullptr;
    // Without an entry for the page the boards follow in the order of the enum: page 0 is Friends
    // (1), page 2 is HallOfFame (3).
    return static_cast<SelectedLeaderboard>(type ? type->intValue() : page + 1);
}

// The way back from getTypeOfPageIndex. The list holds its numbers as text, so the board's number
// is turned into text for the search; without a list, Live (2) gives page 1.
int Popup::getIndexOfPageType(SelectedLeaderboard board) const {
    const int number = static_cast<int>(board);
    const auto* types = getPageTypes();
    const String text(std::to_string(number));
    const std::size_t place = types ? types->indexOfObject(&text) : Array::notFound;
    return place == Array::notFound ? number - 1 : static_cast<int>(place);
}

void Popup::createGUI() {
    TabsPopupLayer::createGUI();
    if (auto* tabs = getTabsContentController())
        tabs->setTabSwitchValidator(DELEGATE(this, validateTabSwitch));
    controller = LeaderboardPopupController::create(getRootNode(), this);
    // A tab switch that came before the controller existed had no effect on the tables, so the
    // first page is filled here.
    updateTablesAfterTabSwitch();
}

int Popup::validateTabSwitch(int page) {
    // As long as there is no controller each switch is allowed.
    return !controller || controller->validateTabSwitch(getTypeOfPageIndex(page));
}

void Popup::onTabSwitched(int page) {
    TabsPopupLayer::onTabSwitched(page);
    updateTablesAfterTabSwitch();
}

void Popup::updateTablesAfterTabSwitch() {
    const auto* tabs = getTabsContentController();
    if (!tabs || !controller)
        return;
    // The page is asked of the tabs and not passed in, so that createGUI and onTabSwitched can
    // share this method.
    const int page = tabs->getActiveTab();
    const auto* pageNode = TabsContentController::getTabSpecificNode(getPagedNode(), page);
    const auto* path = getTableAlignmentNodeTagPath();
    controller->onTabSwitched(getTypeOfPageIndex(page),
                              pageNode && path ? NodeUtils::getChildByTagPath(pageNode, path) : nullptr);
}

void Popup::switchToLeaderboardTab(SelectedLeaderboard board) {
    if (auto* tabs = getTabsContentController())
        tabs->switchToTab(getIndexOfPageType(board));
}

void Popup::onEnter() {
    TabsPopupLayer::onEnter();
    if (controller)
        controller->onEnterPopupUI();
}

bool Popup::keyBackClicked() {
    // The controller hears of the key before the base class handles it.
    if (controller)
        controller->onKeyBackClicked();
    return TabsPopupLayer::keyBackClicked();
}
