#pragma once

#include "Classes/Model/Properties.h"
#include "Classes/Utils/DelegatesForward.h"
#include "Engine/Base/Array.h"

class UpdateDeviceSettingsResult;

/// What the lobby asks of the server and the social network.
class LobbyEngine : public engine::Object {
public:
    /// Tells the server whether it may send notifications.
    void updateAllowNotificationsSettings(bool allow, AbstractVoidDelegate1<UpdateDeviceSettingsResult*>* callback);
    void resetFacebookFriendsInGame() { setFriendsInGame(nullptr); }

    PLAIN_OBJECT(engine::Array, FriendsInGame)      // GameUserShort
    PLAIN_VALUE(double, AuthorizationTimestamp, 0)  // of the last login request, in seconds since 1970
};
