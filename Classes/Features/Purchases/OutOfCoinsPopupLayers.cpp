/*
 * Runs two popups for a player short of coins, one that sells coins and one that gives the bonus.
 * Both take their configuration path in init(), wire the button in createGUI(), and answer the
 * delegate before they dismiss themselves. Only the first reports to analytics: opening, buying
 * and closing.
 */
#include "Classes/Features/Purchases/OutOfCoinsPopupLayers.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Engine/Controls/MenuItem.h"

using engine::Array;
using engine::String;

static void trackStar(const char* action) {
    locator()->getGATracker()->trackOutOfCoinsStar(String::create(action));
}

// ---- Coins to buy

bool OutOfCoinsPopupLayer::init(OutOfCoinsPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return init(Array::create({String::create("Popups"), String::create("OutOfCoins")}));
}

void OutOfCoinsPopupLayer::createGUI() {
    const auto* zone = locator()->getControllers()->getGameZoneLauncher()->getLastLaunchedGameZone();
    // Without a launched game there is no name to report, so this event is left out; the star's
    // events don't depend on it.
    if (zone)
        locator()->getGATracker()->trackEvent(String::create("Payment Page"), String::create("Low Balance Open"),
                                              zone->getName());
    GUIConfigurablePopupLayer::createGUI();
    if (auto* button = getBuyBtn())
        button->setTarget(this, &OutOfCoinsPopupLayer::buyButtonClicked);
}

void OutOfCoinsPopupLayer::updateGUI() {
    // Counted with each update of the GUI, not in createGUI().
    trackStar("Open");
}

void OutOfCoinsPopupLayer::buyButtonClicked(engine::Object*) {
    playClick();
    // The buy answer goes out before dismissSelf(), since popupClosed() answers the same listener
    // with a close.
    delegate.answer(&OutOfCoinsPopupLayerDelegate::outOfCoinsPopupBuyClicked);
    trackStar("Click");
    dismissSelf();
}

void OutOfCoinsPopupLayer::closeClicked(engine::Object* sender) {
    // Shares the handler of the back button, so both ways of closing give one click and one
    // "Close" event.
    onPopupClosedByAndroidHWBackButton();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

void OutOfCoinsPopupLayer::onPopupClosedByAndroidHWBackButton() {
    playClick();
    trackStar("Close");
}

// ---- Free coins

bool OutOfCoinsBonusPopupLayer::init(OutOfCoinsBonusPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return init(Array::create({String::create("Popups"), String::create("OutOfCoinsBonus")}));
}

void OutOfCoinsBonusPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    if (auto* button = getBuyBtn())
        button->setTarget(this, &OutOfCoinsBonusPopupLayer::getCoinsButtonClicked);
}

void OutOfCoinsBonusPopupLayer::getCoinsButtonClicked(engine::Object*) {
    playClick();
    // As in the other popup, this answer has to precede the one from popupClosed().
    delegate.answer(&OutOfCoinsBonusPopupLayerDelegate::outOfCoinsBonusPopupGetCoinsClicked);
    dismissSelf();
}

void OutOfCoinsBonusPopupLayer::closeClicked(engine::Object* sender) {
    playClick();
    GUIConfigurablePopupLayer::closeClicked(sender);
}
