/*
 * Shows the connection type through a button's look and an offline sprite, first with the current
 * type in init(), then with each change the device manager reports.
 */
#include "Classes/GUI/NodeControllers/NetworkStateNodeController.h"

#include "Classes/App/IocContainer.h"

bool NetworkStateNodeController::init(engine::Node* root, AppConfiguration* section, Callback* callback,
                                      engine::String* sound) {
    if (!ActiveElementController::init(root, section, callback, sound))
        return false;
    // An empty touch area leaves nothing to press.
    for (auto* button : {getActiveBtn(), getNetworkStateBnt()})
        if (button)
            button->setTouchArea({});
    auto* device = locator()->getDeviceManager();
    device->addObserver(this);
    updateState(device->getInternetConnectionType());
    return true;
}

void NetworkStateNodeController::updateState(InternetConnectionType type) {
    auto* button = getNetworkStateBnt();
    auto* offline = getOfflineSprite();
    if (!button || !offline)
        return;
    // Hidden first, so the sprite doesn't stay when the connection is back.
    offline->setVisible(false);
    // Selected means cellular, unselected Wi-Fi. Other types leave the button's look as it was.
    if (type == InternetConnectionTypeCellular)
        button->selected();
    else if (type == InternetConnectionTypeWiFi)
        button->unselected();
    else
        offline->setVisible(button->isVisible());
}
