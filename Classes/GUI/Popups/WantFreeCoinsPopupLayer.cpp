/*
 * Offers free coins: a yes is answered from its click handler, the closing from popupClosed.
 */
#include "Classes/GUI/Popups/WantFreeCoinsPopupLayer.h"

using engine::String;

bool WantFreeCoinsPopupLayer::init(WantFreeCoinsPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("WantFreeCoins")}));
}

void WantFreeCoinsPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getYesButton(), &WantFreeCoinsPopupLayer::yesButtonClicked);
}

void WantFreeCoinsPopupLayer::yesButtonClicked(engine::Object*) {
    playClick();
    // Comes before the dismissal, so the delegate hears the yes ahead of any answer from
    // popupClosed.
    delegate.answer(&WantFreeCoinsPopupLayerDelegate::wantFreeCoinsPopupLayerYesClicked, this);
    dismissSelf();
}

// Adds only the click sound; the base goes on handling the click.
void WantFreeCoinsPopupLayer::closeClicked(engine::Object* sender) {
    playClick();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

void WantFreeCoinsPopupLayer::popupClosed() {
    delegate.answer(&WantFreeCoinsPopupLayerDelegate::wantFreeCoinsPopupLayerCloseClicked, this);
}
