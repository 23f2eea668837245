/*
 * Offers a reconnect button and reports its press to the delegate, which does the reconnecting.
 */
#include "Classes/GUI/PopupLayers/ConnectionIssue/ReconnectPopupLayer.h"

#include "Classes/App/AudioEngine.h"
#include "Classes/App/IocContainer.h"

using engine::String;

bool ReconnectPopupLayer::init(ReconnectPopupLayerDelegate* newDelegate) {
    setDelegate(newDelegate);
    return init(engine::Array::create({String::create("Popups"), String::create("Reconnect")}));
}

void ReconnectPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    if (auto* button = getReconnectBtn())
        button->setTarget(this, &ReconnectPopupLayer::reconnectClicked);
}

// The delegate hears of the press before the popup dismisses itself. Without a delegate the popup
// still closes.
void ReconnectPopupLayer::reconnectClicked(engine::Object*) {
    IocContainer::sharedInstance()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
    if (delegate)
        delegate->reconnectPopupLayerDidClose();
    dismissSelf();
}
