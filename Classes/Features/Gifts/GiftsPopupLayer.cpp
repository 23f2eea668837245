/*
 * Shows the popup with its two tabs, sending and collecting, and leaves the decisions to the
 * engine it creates. Buttons go to the engine, which calls back to show the friends, enable the
 * send button or change the counters. The send tab has two steps, the choice of a gift and then of
 * friends, and one of them is visible at a time. The engine has to exist before the GUI is built,
 * since it makes the tables.
 */
#include "Classes/Features/Gifts/GiftsPopupLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftsPopupEngine.h"
#include "Classes/Features/Gifts/GiftsPopupParts.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"

using engine::MenuItem;
using engine::Node;

GiftsPopupLayer::GiftsPopupLayer()
    : FixedLayoutPopupLayer("gifts_popup.ccbi", "Gifts"), PendingMessagesLocker(true, true), PopupsLocker(true, true) {}
GiftsPopupLayer::~GiftsPopupLayer() = default;

bool GiftsPopupLayer::init(GiftsPopupDelegate* delegate, TabType tab, long long playerId) {
    // Engine and first tab are set before the plain init(), because createGUI() and updateGUI()
    // rely on them.
    engine = GiftsPopupEngine::create(this, delegate);
    engine->setSelectedPlayerId(playerId);
    firstTab = tab;
    return init();
}

GiftsPopupEngine* GiftsPopupLayer::getEngine() const {
    return engine;
}

// ---- The GUI

void GiftsPopupLayer::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    createTables();
    auto* all = GiftsPopupParts::createCheckBox("common_popup/checkbox_on.png", "common_popup/checkbox_dis.png",
                                                getSelectAllFriendsCheckBoxModel(), getFriendSelectionNode());
    engine->setAllFriendsCheckBox(all);
    if (all) {
        // Widens the reach of the box to take in the words beside it: a model 40 wide gives 120,
        // with the height unchanged.
        constexpr float withItsWord = 3;
        const auto [width, height] = getSelectAllFriendsCheckBoxModel()->getSizeScaled();
        all->setReach({getSelectAllFriendsCheckBoxModel()->getPosition(), {width * withItsWord, height}});
    }
    setText(getRemainingFriendsToSend(), "");
    for (auto* button : {getSendGiftsTabBtn(), getCollectGiftsTabBtn(), getSendFreeCoinsBtn(), getSendFreeSpinsBtn(),
                         getCloseBtn(), getSendGiftToSelectedFriendsBtn()})
        connect(button, &GiftsPopupLayer::buttonClicked);
}

void GiftsPopupLayer::createTables() {
    // The model gives the table its size and place. Without one no table is made, which the engine
    // allows for.
    if (const auto* model = getGiftsTableModel()) {
        auto* table = engine->createReceivedGiftsTable(model->getSizeScaled());
        GiftsPopupParts::putInPlaceOf(table, model);
        getCollectGiftsNode()->addChild(table);
    }
    if (const auto* model = getFriendsTableModel()) {
        auto* table = engine->createFriendsTable(model->getSizeScaled());
        GiftsPopupParts::putInPlaceOf(table, model);
        table->setVerticalFillOrder(engine::VerticalFillOrder::TopDown);
        getFriendSelectionNode()->addChild(table);
    }
}

void GiftsPopupLayer::updateGUI() {
    FixedLayoutPopupLayer::updateGUI();
    updateReceivedGiftsCounter(GiftsPopupEngine::getReceivedGiftsCount());
    show(getInviteFriendsLabel(), false);
    switchToTab(firstTab);
}

void GiftsPopupLayer::onEnterTransitionDidFinish() {
    FixedLayoutPopupLayer::onEnterTransitionDidFinish();
    engine->updateReceivedGiftsTable();
    engine->updateFriendsTable(true);
}

void GiftsPopupLayer::switchToTab(TabType tab) {
    const bool sends = tab == TabType::SendGifts;
    // The button of the open tab is disabled, so it can't be pressed again.
    if (getSendGiftsTabBtn())
        getSendGiftsTabBtn()->setEnabled(!sends);
    if (getCollectGiftsTabBtn())
        getCollectGiftsTabBtn()->setEnabled(sends);
    show(getSendGiftsNode(), sends);
    show(getCollectGiftsNode(), !sends);
    if (!sends)
        return engine->updateReceivedGiftsTable();
    // Sending starts over with the choice of a gift, even if the friends were showing before.
    show(getGiftSelectionNode(), true);
    show(getFriendSelectionNode(), false);
}

void GiftsPopupLayer::setFriendsTableVisible(bool visible) {
    show(getGiftSelectionNode(), !visible);
    show(getFriendSelectionNode(), visible);
    if (visible)
        engine->reloadFriendsTable();
}

void GiftsPopupLayer::updateSelectedFriendsCounter() {
    auto* label = getRemainingFriendsToSend();
    const int count = engine->getAllFriendsCount();
    show(label, count > 0);
    // With 80 friends, all selected, the text gets 50 and 80, as the engine limits the first
    // number to those who will receive a gift.
    if (count > 0)
        setText(label,
                locator()->getLocalizer()->format("Gift_Send_Remaining", engine->getSelectedFriendsCount(), count));
}

// ---- Buttons

void GiftsPopupLayer::buttonClicked(engine::Object* sender) {
    playClick();
    if (sender == getSendGiftsTabBtn())
        switchToTab(TabType::SendGifts);
    else if (sender == getCollectGiftsTabBtn())
        switchToTab(TabType::CollectGifts);
    else if (sender == getSendFreeCoinsBtn())
        engine->onGiftTypeSelected(GiftType::FreeCoins);
    else if (sender == getSendFreeSpinsBtn())
        engine->onGiftTypeSelected(GiftType::Free5Spins);
    else if (sender == getSendGiftToSelectedFriendsBtn())
        engine->onSendGiftBtnClicked();
    else
        dismissSelf();
}

bool GiftsPopupLayer::keyBackClicked() {
    playClick();
    return FixedLayoutPopupLayer::keyBackClicked();
}

void GiftsPopupLayer::willBeRemovedFropPopupQueue() {
    engine->onPopupClosed();
    FixedLayoutPopupLayer::willBeRemovedFropPopupQueue();
}

// ---- What the engine tells

void GiftsPopupLayer::showConnectToFacebook() {
    locator()->getSocialService()->handleIfUserIsConnectedToFacebook();
}

void GiftsPopupLayer::setInviteMoreFriendsNodeVisible(bool visible) {
    show(getInviteFriendsLabel(), visible);
    // The engine calls this on each update of the table once the friends are known, so the counter
    // is refreshed here too.
    updateSelectedFriendsCounter();
}

void GiftsPopupLayer::showFriendsTable(GiftType) {
    // The order matters: switchToTab() hides the friends, so they can be shown only after it.
    switchToTab(TabType::SendGifts);
    setFriendsTableVisible(true);
}

void GiftsPopupLayer::setSendGiftBtnEnable(bool enabled) {
    if (auto* button = getSendGiftToSelectedFriendsBtn())
        button->setEnabled(enabled);
}

void GiftsPopupLayer::updateReceivedGiftsCounter(int count) {
    if (count > 0)
        setText(getCollectedGiftsAmountLabel(), std::to_string(count));
    // Without this check the next count would bring back the badge that disableCollectGiftsTab()
    // has hidden.
    if (!collectTabDisabled)
        show(getCollectedGiftsAmountNode(), count != 0);
}

// ---- For one kind of gift

void GiftsPopupLayer::disableCollectGiftsTab() {
    collectTabDisabled = true;
    if (getSendGiftsTabBtn() && getCollectGiftsTabBtn()) {
        // The tab that remains moves halfway between the two, cut to a whole number: 100 and 301
        // give 200.5 and so 200.
        const float middle =
            std::trunc((getSendGiftsTabBtn()->getPosition().x + getCollectGiftsTabBtn()->getPosition().x) / 2);
        for (Node* node : std::initializer_list<Node*>{getSendGiftsTabBtn(), getSendGiftsLabel()})
            if (node)
                node->setPosition(middle, node->getPosition().y);
    }
    for (Node* node : std::initializer_list<Node*>{getCollectGiftsLabel(), getCollectGiftsTabBtn(),
                                                   getCollectedGiftsAmountNode(), getCollectedGiftsAmountLabel()})
        show(node, false);
}

void GiftsPopupLayer::setSelectedGift(GiftType type) {
    // Takes the same path as the buttons, so the connection is checked and a player fixed in
    // init() gets the gift without choosing from the table, if he can receive one.
    engine->onGiftTypeSelected(type);
}
