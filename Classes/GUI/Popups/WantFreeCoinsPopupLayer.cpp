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
    if (delegate)
        delegate->wantFreeCoinsPopupLayerYesClicked(this);
    dismissSelf();
}

void WantFreeCoinsPopupLayer::closeClicked(engine::Object* sender) {
    playClick();
    if (delegate)
        delegate->wantFreeCoinsPopupLayerCloseClicked(this);
    GUIConfigurablePopupLayer::closeClicked(sender);
}
