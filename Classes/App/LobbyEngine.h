#pragma once

#include "Classes/Utils/DelegatesForward.h"
#include "Engine/Base/Object.h"

class UpdateDeviceSettingsResult;

/// What the lobby asks of the server and the social network.
class LobbyEngine : public engine::Object {
public:
    /// Tells the server whether it may send notifications.
    void updateAllowNotificationsSettings(bool allow, AbstractVoidDelegate1<UpdateDeviceSettingsResult*>* callback);
    void resetFacebookFriendsInGame();
};
