// What the server and the trackers hear of the device.

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Results/UpdateDeviceSettingsResult.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Objects/Delegates.h"

using engine::String;

void DeviceManager::startSession(const String* timestamp) {
    // The timestamp must not be null. It comes as text, and its integer value is what the tracker
    // generates the session client id from.
    locator()->getVizidTracker()->generateSessionClientId(timestamp->longLongValue());
}

// The server is asked first and the device second. The caller is stored before the request because
// the answer arrives in another method. There is room for one caller, so a second request replaces
// the first.
void DeviceManager::registerForRemoteNotifications(engine::Object* target, TokenSelector selector) {
    tokenCaller = {target, selector};
    locator()->getLobbyEngine()->updateAllowNotificationsSettings(true, DELEGATE(this, registerServerSettingsUpdated));
}

void DeviceManager::registerServerSettingsUpdated(UpdateDeviceSettingsResult* result) {
    // The call must succeed and the result it carries must be true as well; otherwise the stored
    // caller hears false, with no token.
    if (result->isSuccess() && result->getResult())
        requestPushToken(nullptr, nullptr);
    else
        tokenCaller.answer(false, nullptr);
}

void DeviceManager::unregisterFromRemoteNotifications(engine::Object* target, TokenSelector selector) {
    tokenCaller = {target, selector};
    locator()->getLobbyEngine()->updateAllowNotificationsSettings(false,
                                                                  DELEGATE(this, unregisterServerSettingsUpdated));
}

void DeviceManager::unregisterServerSettingsUpdated(UpdateDeviceSettingsResult* result) {
    // The device unregisters only after the server has accepted the change, so a refusal leaves
    // its registration alone.
    if (result->isSuccess() && result->getResult())
        SendMessageForAnswer(selectorsGroup, "unregisterFromNotifications", &DeviceManager::deviceTokenReceived, this);
    else
        tokenCaller.answer(false, nullptr);
}

/// Enough of an identifier to compare it with another.
static std::string shortened(const String* identifier) {
    // A shorter identifier comes back whole, since substr stops at the end.
    return identifier->getText().substr(0, 8);
}

void DeviceManager::handleDeviceIdChange() {
    const auto* previous = getPreviousIDFV();
    const auto* current = getCurrentIDFV();
    // With either id missing there is nothing to compare, so that isn't reported as a change.
    if (!previous || !current || previous->getText() == current->getText())
        return;
    locator()->getRemoteEngineServices()->getWriteErrorToElmahService()->writeErrorMessage(
        String::create("IDFV"), String::createWithFormat("IDVF has changed from %s to %s", shortened(previous).c_str(),
                                                         shortened(current).c_str()));
}
