/*
 * Shows the welcome coins and reports when they are taken. createGUI scales the layout, connects
 * the button and writes the amount. A press tells the delegate, plays the closing timeline and
 * dismisses the popup a second later.
 */
#include "Classes/Features/VIPStatus/NPEWelcomeBonusPopupLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Text/StringUtils.h"

NPEWelcomeBonusPopupLayer::NPEWelcomeBonusPopupLayer()
    : NPEPopupLayer("vip_welcome_bonus", "VipWelcomePopup"),
      PendingMessagesLocker(true, true),
      PopupsLocker(true, true) {}

bool NPEWelcomeBonusPopupLayer::init(NPEWelcomeBonusPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return NPEPopupLayer::init();
}

void NPEWelcomeBonusPopupLayer::createGUI() {
    // The layout is scaled to four fifths of the height: content 768 high gives 768 / 640 * 0.8 =
    // 0.96.
    constexpr float designHeight = 640, partOfScreen = 0.8f;
    NPEPopupLayer::createGUI();
    if (auto* main = getMainLayer())
        main->setScale(getContentLayer()->getContentSize().height / designHeight * partOfScreen);
    connect(getCollectBtn(), &NPEWelcomeBonusPopupLayer::collectButtonClicked);
    run(getContentLayer(), "show");
    writeCoins();
    run({getFrameCCB(), getCollectCCB()}, "show");
    writeButtonText(getCollectLabel(), "VipWelcomePopup_CollectNow", getCollectBtn());
}

void NPEWelcomeBonusPopupLayer::writeCoins() {
    constexpr float partOfPlace = 0.95f;
    auto* label = getCoinLabel();
    if (!label)
        return;
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Fractions are cut, not rounded: 1999.75 shows as 1999. Without an active player the label
    // shows 0.
    const double coins = player ? std::trunc(player->getCredits()) : 0;
    setText(label, "$" + StringUtils::formatAmount(coins)->getText());
    const float width = label->getSizeScaled().width, place = getCoinLayer()->getContentSize().width;
    // Text that is too wide shrinks to 95% of its place: 400 wide in a place of 300 is scaled by
    // 0.7125 and ends up 285 wide.
    if (width > place)
        label->setScale(label->getScale() * partOfPlace * place / width);
}

void NPEWelcomeBonusPopupLayer::collectButtonClicked(engine::Object* sender) {
    constexpr float secondsToHide = 1;
    disable(sender);
    locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(engine::cast<engine::Node>(sender), 0);
    tellDelegate();
    run(getContentLayer(), "hide");
    dismissSelfAfter(secondsToHide);
}

void NPEWelcomeBonusPopupLayer::tellDelegate() {
    // The delegate comes first: the welcome layer marks the welcome as shown, and until then the
    // balance counts as zero.
    delegate.answer(&NPEWelcomeBonusPopupLayerDelegate::onNPEWelcomeBonusPopup_CollectClicked);
    auto* players = locator()->getActivePlayerService();
    players->updateActivePlayer(players->getActivePlayer(), false);  // the balance may show the coins now
}

// A popup that goes away while its delegate still waits counts as collected.
void NPEWelcomeBonusPopupLayer::popupClosed() {
    if (delegate)
        tellDelegate();
}
