/*
 * Loads the popup by the names "Popups" and "Reconnect"; its button only dismisses it, and the
 * delegate is answered from popupClosed.
 */
#include "Classes/GUI/Popups/ReconnectPopupLayer.h"

using engine::String;

bool ReconnectPopupLayer::init(ReconnectPopupLayerDelegate* newDelegate) {
    setDelegate(newDelegate);
    return init(engine::Array::create({String::create("Popups"), String::create("Reconnect")}));
}

void ReconnectPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getReconnectBtn(), &ReconnectPopupLayer::reconnectClicked);
}

void ReconnectPopupLayer::reconnectClicked(engine::Object*) {
    playClick();
    dismissSelf();
}
