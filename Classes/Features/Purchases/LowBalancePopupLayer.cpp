/*
 * Runs the popup for a balance that is too low. The buy and play buttons click, answer the
 * delegate and dismiss the popup, while opening and leaving it are reported to analytics. The
 * close button gives no answer here; that comes from popupClosed() in the header.
 */
#include "Classes/Features/Purchases/LowBalancePopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Server/Analytics/GATracker.h"

using engine::String;

/// With the game that runs; nothing without one.
static void track(const char* action) {
    if (const auto* zone = locator()->getControllers()->getGameZoneLauncher()->getLastLaunchedGameZone())
        locator()->getGATracker()->trackEvent(String::create("Payment Page"), String::create(action), zone->getName());
}

bool LowBalancePopupLayer::init(LowBalancePopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("LowBalance")}));
}

void LowBalancePopupLayer::createGUI() {
    track("Low Balance Open");
    GUIConfigurablePopupLayer::createGUI();
    connect(getBuyBtn(), &LowBalancePopupLayer::buyButtonClicked);
    connect(getPlayBtn(), &LowBalancePopupLayer::playButtonClicked);
}

void LowBalancePopupLayer::onExit() {
    GUIConfigurablePopupLayer::onExit();
    // Reported on exit and not in the button handlers, so it doesn't depend on which button closed
    // the popup.
    track("Low Balance Closed");
}

void LowBalancePopupLayer::buyButtonClicked(engine::Object*) {
    playClick();
    // Answered before dismissSelf(), because popupClosed() puts a close answer to the same
    // listener.
    delegate.answer(&LowBalancePopupLayerDelegate::lowBalancePopupBuyClicked);
    dismissSelf();
}

void LowBalancePopupLayer::playButtonClicked(engine::Object*) {
    playClick();
    delegate.answer(&LowBalancePopupLayerDelegate::lowBalancePopupPlayClicked);
    dismissSelf();
}

void LowBalancePopupLayer::closeClicked(engine::Object* sender) {
    playClick();
    GUIConfigurablePopupLayer::closeClicked(sender);
}
