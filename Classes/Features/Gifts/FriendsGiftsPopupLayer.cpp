/*
 * Joins the gifts' engine to a popup with a page for sending and a page for collecting. init makes
 * the engine, createGUI builds the pages and opens the first one, and what the engine reports is
 * passed to the page concerned. Calls that come before the GUI are either remembered, as the
 * chosen gift and the disabled tab are, or have no effect because there is no page yet.
 */
#include "Classes/Features/Gifts/FriendsGiftsPopupLayer.h"

#include "Classes/GUI/NodeControllers/TabsContentController.h"
#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"

using engine::Node;
using engine::String;
using Popup = FriendsGiftsPopupLayer;

// The enum's values serve as indices of the tabs, SendGifts as 0 and CollectGifts as 1, so the
// enum must keep the order of the layout's pages.
static constexpr int sendTab = static_cast<int>(Popup::TabType::SendGifts);
static constexpr int collectTab = static_cast<int>(Popup::TabType::CollectGifts);

Popup::FriendsGiftsPopupLayer() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {}
Popup::~FriendsGiftsPopupLayer() = default;

bool Popup::init(GiftsPopupDelegate* delegate, TabType tab, long long playerId) {
    // The engine and the first tab are set before the base class's init, so that they are there
    // whenever createGUI runs.
    engine = GiftsPopupEngine::create(this, delegate);
    engine->setSelectedPlayerId(playerId);
    firstTab = tab;
    return init(engine::Array::create({String::create("Popups"), String::create("FriendsGiftsPopup")}));
}

FriendsGiftsTab::SendGift* Popup::getSendTab() const {
    // The size is checked because the list is empty until createGUI has run. An entry may also be
    // null, and the cast then gives null too.
    return sendTab < std::ssize(tabs) ? dynamic_cast<FriendsGiftsTab::SendGift*>(tabs[sendTab].getObject()) : nullptr;
}

FriendsGiftsTab::CollectGift* Popup::getCollectTab() const {
    return collectTab < std::ssize(tabs) ? dynamic_cast<FriendsGiftsTab::CollectGift*>(tabs[collectTab].getObject())
                                         : nullptr;
}

// ---- The GUI

void Popup::createGUI() {
    TabsPopupLayer::createGUI();
    auto* controller = getTabsContentController();
    for (auto* node : {getBadgesNode(), getTitlesNode()})
        controller->addTabDependentNode(node, TabDependencyType::Stacked);
    // A tab without a page still gets an entry, a null one, so that the indices here match those
    // of the tabs.
    for (int index = 0; index < getTabsCount(); ++index)
        tabs.emplace_back(createTab(TabsContentController::getTabSpecificNode(getPagedNode(), index), index));
    if (auto* place = TabsContentController::getTabSpecificNode(getBadgesNode(), collectTab))
        collectBadge = NumericBadgeCircleLayer::createInside(place);
    if (collectTabDisabled)
        lockCollectGiftsTab();
    // The pages have to exist by now, since onTabSwitched goes through them to tell each whether
    // it is selected.
    controller->switchToTab(static_cast<int>(firstTab));
    // Comes after the switch: when selected, the page for sending shows the choice of gifts, which
    // would replace the friends' table.
    if (pendingGift != GiftType::Unknown)
        selectGiftForSending(pendingGift);
    updateReceivedGiftsCounter(GiftsPopupEngine::getReceivedGiftsCount());
}

FriendsGiftsTab::Abstract* Popup::createTab(Node* node, int index) {
    FriendsGiftsTab::Delegate* delegate = this;
    if (node && index == sendTab)
        return FriendsGiftsTab::SendGift::create(node, getConfiguration(), engine.getObject(), delegate);
    if (node && index == collectTab)
        return FriendsGiftsTab::CollectGift::create(node, getConfiguration(), engine.getObject(), delegate);
    return nullptr;
}

void Popup::onTabSwitched(int index) {
    // The pages that lose the selection are told as well, with false.
    for (int tab = 0; tab < std::ssize(tabs); ++tab)
        if (tabs[tab])
            tabs[tab]->tabSelected(tab == index);
}

void Popup::switchToSendGiftTab() {
    getTabsContentController()->switchToTab(sendTab);
}

void Popup::willBeRemovedFropPopupQueue() {
    // The engine hears of the closing first, while the popup is still as it was.
    engine->onPopupClosed();
    TabsPopupLayer::willBeRemovedFropPopupQueue();
}

// ---- For one kind of gift

void Popup::disableCollectGiftsTab() {
    // A second call does nothing. Before there is a GUI only the flag is set, and createGUI hides
    // the tab later.
    if (!std::exchange(collectTabDisabled, true) && isGUICreated())
        lockCollectGiftsTab();
}

void Popup::lockCollectGiftsTab() {
    getTabsContentController()->setTabHidden(collectTab, true);
}

void Popup::showFriendsTable(GiftType type) {
    if (isGUICreated())
        selectGiftForSending(type);
    else
        pendingGift = type;
}

void Popup::selectGiftForSending(GiftType type) {
    pendingGift = GiftType::Unknown;
    if (auto* tab = getSendTab())
        tab->showFriendsTable(type);
}

// ---- What the engine tells

void Popup::showConnectToFacebook() {
    if (auto* tab = getSendTab())
        tab->showConnectToFacebook();
}

void Popup::setInviteMoreFriendsNodeVisible(bool visible) {
    if (auto* tab = getSendTab())
        tab->setInviteMoreFriendsNodeVisible(visible);
}

void Popup::setSendGiftBtnEnable(bool enabled) {
    if (auto* tab = getSendTab())
        tab->setSendGiftBtnEnable(enabled);
}

void Popup::setNoMoreGiftsLeftNodeVisible(bool visible) {
    if (auto* tab = getCollectTab())
        tab->setNoMoreGiftsLeftNodeVisible(visible);
}

void Popup::updateReceivedGiftsCounter(int count) {
    if (!collectBadge)
        return;
    collectBadge->setDisplayedNumber(count);
    // A count of 3 shows the badge with a 3; a count of 0 hides it.
    collectBadge->setVisible(count > 0);
}

float Popup::getReceivedGiftsTableVisibleCellsAmount() const {
    const auto* tab = getCollectTab();
    return tab ? tab->getReceivedGiftsTableVisibleCellsAmount() : 0;
}
