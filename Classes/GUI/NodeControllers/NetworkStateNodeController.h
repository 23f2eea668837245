/*
 * Declares an indicator that observes the device manager and tells cellular, Wi-Fi and offline
 * apart with one button and one sprite.
 */
#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Engine/Nodes/Sprite.h"

/// Shows how the device is connected. It can't be pressed.
class NetworkStateNodeController : public ActiveElementController, public DeviceManagerObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(NetworkStateNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;

    using ActiveElementController::updateState;
    // Would hide the base's updateState() without the using-declaration above. Does nothing if the
    // button or the sprite is missing.
    void updateState(InternetConnectionType type);
    void deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) override { updateState(type); }

    LAZY_NODE(engine::MenuItem, NetworkStateBnt)
    LAZY_NODE(engine::Sprite, OfflineSprite)
};
