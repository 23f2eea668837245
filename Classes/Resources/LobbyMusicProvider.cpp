#include "Classes/Resources/LobbyMusicProvider.h"

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Resources/LobbyAssets.h"
#include "Classes/Server/Transport/MediaQueue.h"

using engine::String;

void LobbyMusicProvider::createDynamicLobbyMusicForMessage(EventMessage* message, engine::Object* newTarget,
                                                           ResultSelector newSelector) {
    const auto* sound = message && message->getData() ? message->getData()->getLobbyBGSound() : nullptr;
    if (!sound)
        return;
    setTarget(newTarget);
    selector = newSelector;
    auto* url = ApplicationBootstrapper::currentGeneralConfiguration()->getMobileAssetUrl(sound);
    if (LobbyAssets::isUpToDate(url, message))
        callTargetWithResult(LobbyAssets::getLocalPath(url));
    else
        loadMusic(message, url);
}

void LobbyMusicProvider::callTargetWithResult(String* path) {
    const StrongPointer<engine::Object> receiver = getTarget();
    setTarget(nullptr);  // it may ask for another sound at once
    std::exchange(selector, nullptr).call(receiver, path);
}

void LobbyMusicProvider::loadMusic(EventMessage* message, String* url) {
    auto* item = LobbyAssets::createDownload(url);
    item->setUserData(message);
    item->setTarget(this);
    item->setContentType(String::create("audio/mpeg3"));
    item->setCompleteAction(&LobbyMusicProvider::musicLoaded);
    locator()->getGameZoneIconsMediaQueue()->pushItem(item);
}

void LobbyMusicProvider::musicLoaded(MediaQueueItem* item, DataRequestResultCode code) {
    if (code != DataRequestResultCode::Success)
        return callTargetWithResult(nullptr);
    if (const auto* message = engine::cast<EventMessage>(item->getUserData()))
        LobbyAssets::keepVersion(item->getMediaUrl(), message);
    callTargetWithResult(LobbyAssets::getLocalPath(item->getMediaUrl()));
}
