/*
 * Out-of-line part of the lobby's calls to the server, with callbacks.
 */
#include "Classes/App/LobbyEngine.h"

#include "Engine/Base/Unfinished.h"

void LobbyEngine::updateAllowNotificationsSettings(bool, AbstractVoidDelegate1<UpdateDeviceSettingsResult*>*) {
    UNFINISHED("the lobby's server calls");
}
