/*
 * Hands the local file of a message's sound to a selector, at once if the cached file has the
 * right version and otherwise after a download. Callers that want the same sound share one queued
 * item, whose completion records the version and answers each of them.
 */
#include "Classes/Resources/LobbyMusicProvider.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Resources/LobbyAssets.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Objects/SmallTypes.h"

using engine::Array;
using engine::String;
using UserData = CCCopyValueWrapper<LobbyMusicProviderUserData>;

void LobbyMusicProvider::createDynamicLobbyMusicForMessage(EventMessage* message, engine::Object* target,
                                                           ResultSelector selector) {
    // A missing message, missing data and a missing sound end alike: the selector isn't called.
    const auto* sound = message && message->getData() ? message->getData()->getLobbyBGSound() : nullptr;
    if (!sound)
        return;
    auto* url = IocContainer::currentGeneralConfiguration()->getMobileAssetUrl(sound);
    // The selector may thus run before this method returns, so the target has to be ready for it
    // beforehand.
    if (LobbyAssets::isUpToDate(url, message))
        selector.call(target, LobbyAssets::getLocalPath(url));
    else
        loadMusic(url, {message, {target, selector}});
}

void LobbyMusicProvider::loadMusic(String* url, const LobbyMusicProviderUserData& request) {
    auto* item = LobbyAssets::createDownload(url);
    // A list: whoever asks for the same sound meanwhile is added to it.
    item->setUserData(Array::create({UserData::create(request)}));
    item->setTarget(this);
    item->setContentType(String::create("audio/mpeg3"));
    item->setCompleteAction(&LobbyMusicProvider::musicLoaded);
    auto* queue = locator()->getGameZoneIconsMediaQueue();
    // Only when no queued item took over this caller does the new item go into the queue.
    if (!queue->addUserDataForItemInQueue(item))
        queue->pushItem(item);
}

void LobbyMusicProvider::musicLoaded(MediaQueueItem* item, DataRequestResultCode code) {
    const bool isLoaded = code == DataRequestResultCode::Success;
    for (auto* waiting : engine::cast<Array>(item->getUserData())->all<UserData>()) {
        // These are copies, so the message stays alive while its caller is being answered.
        auto [message, caller] = waiting->getValue();
        if (isLoaded)
            LobbyAssets::keepVersion(item->getMediaUrl(), message);
        // After a failure the answer is null even if an older file of this sound still lies in the
        // cache.
        caller.answer(isLoaded ? LobbyAssets::getLocalPath(item->getMediaUrl()) : nullptr);
    }
}
