/*
 * Fills the two pages of the gifts' popup and switches between the views on them. init stores what
 * a page works with and calls populateContentNode, which puts the engine's table in place of a
 * model node and connects the buttons. Clicks go to the engine, the social service or the popup.
 * Views change through showOnly, so a page shows one at a time.
 */
#include "Classes/Features/Gifts/FriendsGiftsTab.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftsPopupParts.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

using engine::Node;

static const std::string pictures = "friends_gifts_popup/tab1_send_gifts/";

namespace FriendsGiftsTab {

Abstract::~Abstract() = default;

bool Abstract::init(Node* newContentNode, AppConfiguration* newConfiguration, GiftsPopupEngine* newEngine,
                    Delegate* newDelegate) {
    contentNode = newContentNode;
    configuration = newConfiguration;
    giftsEngine = newEngine;
    delegate = newDelegate;
    // populateContentNode uses all three without asking again, so a page that lacks one fails
    // here.
    if (!contentNode || !configuration || !giftsEngine)
        return false;
    populateContentNode();
    return true;
}

// The same name can stand under both pages, as TableNode does, because the section is part of the
// path.
engine::Array* Abstract::getTagPath(const char* name) const {
    return configuration->getTagPath(nullptr, "TagPaths", section, name);
}

void Abstract::connect(engine::Targetable* button) {
    if (button)
        button->setTarget(this, &Abstract::onBtnClicked);
}

void Abstract::hideContent() {
    // Just the direct children are hidden; what lies deeper keeps its own visibility.
    if (contentNode)
        for (auto* child : contentNode->getChildren()->all<Node>())
            child->setVisible(false);
}

// The view should be a direct child of the content node, for a deeper one would stay unseen under
// its hidden parent. With null the page ends up blank.
void Abstract::showOnly(Node* view) {
    hideContent();
    if (view)
        view->setVisible(true);
}

void Abstract::placeTable(engine::TableView* table, const Node* model) {
    GiftsPopupParts::putInPlaceOf(table, model);
    table->setVerticalFillOrder(engine::VerticalFillOrder::TopDown);
    // The table becomes a sibling of the model, so it shows and hides with the view that holds
    // them. The model must have a parent.
    model->getParent()->addChild(table);
}

// ---- Sending

void SendGift::populateContentNode() {
    if (const auto* model = getTableNode())
        placeTable(getEngine()->createFriendsTable(model->getSizeScaled()), model);
    createCheckBox();
    for (auto* button : {getSpinsGiftBtn(), getCoinsGiftBtn(), getConnectToFbBtn(), getSendGiftBtn(), getInviteBtn()})
        connect(button);
}

void SendGift::createCheckBox() {
    auto* place = getCheckBoxNode();
    auto* box = place
                    ? GiftsPopupParts::createCheckBox(pictures + "chech_box_high.png", pictures + "chech_box_norm.png")
                    : nullptr;
    if (!box)
        return;
    // Whatever the layout has in the place is removed, and the box is stretched over the whole of
    // it from the lower left corner.
    place->removeAllChildren();
    box->setContentSize(place->getContentSize());
    box->setAnchorPoint(0, 0);
    box->setPosition(0, 0);
    place->addChild(box);
    // The engine is given the box that stands for all friends at once, so it can follow and set
    // it.
    getEngine()->setAllFriendsCheckBox(box);
}

void SendGift::onBtnClicked(engine::Object* sender) {
    auto* social = locator()->getSocialService();
    // The two buttons for Facebook need no engine and are dealt with before it is checked; the
    // gift buttons come after.
    if (sender == getConnectToFbBtn())
        social->reloginToFacebook(true);
    else if (sender == getInviteBtn())
        social->inviteFacebookFriendsDialog(engine::Array::create(), nullptr, nullptr);
    else if (!getEngine())
        return;
    else if (sender == getCoinsGiftBtn())
        getEngine()->onGiftTypeSelected(GiftType::FreeCoins);
    else if (sender == getSpinsGiftBtn())
        getEngine()->onGiftTypeSelected(GiftType::Free5Spins);
    else if (sender == getSendGiftBtn())
        getEngine()->onSendGiftBtnClicked();
}

void SendGift::tabSelected(bool selected) {
    // Coming back to the tab starts again at the choice of gifts, even if the friends' table was
    // open before. Leaving it changes nothing.
    if (selected)
        showOnly(getGiftsTypeSelectionNode());
}

void SendGift::showFriendsTable(GiftType type) {
    showOnly(getFriendsSelectionNode());
    if (auto* place = getGiftTypeNode()) {
        // Any kind other than FreeCoins gets the title for spins.
        auto* title = locator()->getResourceProvider()->createSprite(
            pictures + "txt/" + (type == GiftType::FreeCoins ? "send_free_coins" : "send_free_spins") + ".png");
        place->removeAllChildren();
        title->setSizeScaled(place->getContentSize());
        title->setAnchorPoint(0, 0);
        title->setPosition(0, 0);
        place->addChild(title);
    }
    if (getEngine())
        getEngine()->reloadFriendsTable();
}

void SendGift::setSendGiftBtnEnable(bool enabled) {
    if (auto* button = getSendGiftBtn())
        button->setEnabled(enabled);
}

// ---- Collecting

void CollectGift::populateContentNode() {
    if (const auto* model = getTableNode())
        placeTable(getEngine()->createReceivedGiftsTable(model->getSizeScaled()), model);
    connect(getSendGiftsTabBtn());
}

// The sender isn't looked at, because the page connects a single button.
void CollectGift::onBtnClicked(engine::Object*) {
    if (getDelegate())
        getDelegate()->switchToSendGiftTab();
}

void CollectGift::tabSelected(bool selected) {
    if (!selected)
        return;
    // The view is shown before the update, so that a setNoMoreGiftsLeftNodeVisible(true) called
    // during it has the last word.
    showOnly(getReceivedGiftsNode());
    if (getEngine())
        getEngine()->updateReceivedGiftsTable();
}

void CollectGift::setNoMoreGiftsLeftNodeVisible(bool visible) {
    // False does nothing here: the view with the gifts comes back through tabSelected.
    if (visible)
        showOnly(getNoMoreGiftsNode());
}

float CollectGift::getReceivedGiftsTableVisibleCellsAmount() const {
    // A wide screen fits 4 rows; others fit 4.8, so that the last one is cut off.
    return locator()->getDeviceTypeRulePolicy()->getAspectRatio() == AspectRatio::Wide ? 4 : 4.8f;
}

}  // namespace FriendsGiftsTab
