/*
 * Fills a message box from its info and turns its buttons into answers for the delegate. Accept
 * and cancel are roles that the info's green flag maps onto the layout's two buttons, so texts and
 * clicks go through the role getters, while the shifts of position address the buttons themselves.
 * Accept and cancel answer the delegate and then close; the close button only closes and leaves
 * the answer to popupClosed.
 */
#include "Classes/GUI/Popups/NotificationPopupLayer.h"

#include "Classes/Utils/Text/TextFields.h"

// Moves relative to the present position, so a second call adds up; negative points move the node
// down.
static void moveUp(engine::Node* node, float points) {
    if (node)
        node->setPosition(node->getPosition() + engine::Point{0, points});
}

bool NotificationPopupLayer::init(NotificationPopupLayerInfo* newInfo, NotificationPopupLayerDelegate* newDelegate) {
    if (!FixedLayoutPopupLayer::init())
        return false;
    delegate = newDelegate;
    // createGUI returns early without an info, leaving texts and clicks unset, so this has to come
    // before it.
    setInfo(newInfo);
    return true;
}

void NotificationPopupLayer::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    const auto* info = getInfo();
    if (!info)
        return;
    setText(getTitleLabel(), textOf(info->getTitle()));
    setText(getMessageLabel(), textOf(info->getMessage()));
    setText(getAcceptBtnLabel(), textOf(info->getAcceptButtonTitle()));
    setText(getCancelBtnLabel(), textOf(info->getCancelButtonTitle()));
    connect(getCancelBtn(), &NotificationPopupLayer::onCancelBtnClicked);
    connect(getAcceptBtn(), &NotificationPopupLayer::onAcceptBtnClicked);
    connect(getCloseBtn(), &NotificationPopupLayer::onCloseBtnClicked);
    // Has to follow the texts above: it measures the label, and takes an empty one for a missing
    // button.
    fitUnderline();
    show(getCloseBtn(), info->getShowCloseButton());
    if (info->getShowLogo() && getLogoNode())
        moveUp(getMessageLabel(), 40);
    show(getLogoNode(), info->getShowLogo());
}

void NotificationPopupLayer::fitUnderline() {
    auto* label = getUnderlineBtnLabel();
    auto* line = getUnderlineBtn();
    if (!label || !line)
        return;
    if (label->getString()[0]) {
        if (line->getContentSize().width > 0)
            line->setScaleX(label->getContentSize().width / line->getContentSize().width);
        return;
    }
    label->setVisible(false);
    line->setVisible(false);
    moveUp(getGreenBtn(), -50);
    moveUp(getGreenBtnLabel(), -50);
}

void NotificationPopupLayer::updateGUI() {
    if (auto* line = getUnderlineBtn())
        line->setTouchAreaRelatively(-0.25f, 0, 1.5f, 13);  // the text above it too
    FixedLayoutPopupLayer::updateGUI();
}

void NotificationPopupLayer::onAcceptBtnClicked(engine::Object*) {
    // The info's callback runs first, then the delegate, and only then is the popup told to close.
    if (auto* callback = getInfo() ? getInfo()->getAcceptCallback() : nullptr)
        callback->execute();
    delegate.answer(&NotificationPopupLayerDelegate::notificationPopupLayerAcceptClicked, this, getInfo());
    close();
}

void NotificationPopupLayer::onCancelBtnClicked(engine::Object*) {
    delegate.answer(&NotificationPopupLayerDelegate::notificationPopupLayerCancelClicked, this, getInfo());
    close();
}

void NotificationPopupLayer::onCloseBtnClicked(engine::Object*) {
    close();
}

void NotificationPopupLayer::popupClosed() {
    delegate.answer(&NotificationPopupLayerDelegate::notificationPopupLayerCloseClicked, this, getInfo());
}

void NotificationPopupLayer::close() {
    playClick();
    dismissSelf();
}
