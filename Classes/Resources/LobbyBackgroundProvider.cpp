/*
 * Turns the address in a message into a sprite for the delegate, either at once from the cached
 * file or later from a download. Requests for the same picture gather in the user data of one
 * queued item, and its completion answers them all. The version is kept only after a successful
 * download, which makes the next request find the file.
 */
#include "Classes/Resources/LobbyBackgroundProvider.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Resources/LobbyAssets.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Engine/Base/Data.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/Texture.h"

using engine::Array;
using engine::Sprite;
using engine::String;
using engine::Texture;
using UserData = CCCopyValueWrapper<LobbyBackgroundProviderUserData>;

void LobbyBackgroundProvider::createDynamicLobbyBackgroundSpriteForMessage(const String* path, EventMessage* message,
                                                                           SpriteDelegate* delegate) {
    if (!path || !message)
        return;
    auto* url =
        String::create(IocContainer::currentGeneralConfiguration()->getMediaAssetsUrl()->getText() + path->getText());
    if (LobbyAssets::isUpToDate(url, message)) {
        // The cache of textures would still have the picture's former version.
        if (auto* texture = Texture::createWithFile(LobbyAssets::getLocalPath(url)->getText())) {
            // Here the delegate is called before the method returns, whereas after a download it
            // is called later; callers must cope with both.
            if (delegate)
                delegate->execute(Sprite::createWithTexture(texture));
            return;
        }
    }
    // A cached file that gives no texture ends up here as well, and the download then replaces it.
    loadImage(message, url, delegate);
}

void LobbyBackgroundProvider::loadImage(EventMessage* message, String* url, SpriteDelegate* delegate) {
    auto* item = LobbyAssets::createDownload(url);
    // A list: whoever asks for the same picture meanwhile is added to it.
    item->setUserData(Array::create({UserData::create({message, delegate})}));
    item->setTarget(this);
    item->setCompleteAction(&LobbyBackgroundProvider::imageLoaded);
    auto* queue = locator()->getGameZoneIconsMediaQueue();
    // If a queued item for this picture took over the waiting delegate, the new item isn't needed.
    if (!queue->addUserDataForItemInQueue(item))
        queue->pushItem(item);
}

void LobbyBackgroundProvider::imageLoaded(MediaQueueItem* item, DataRequestResultCode code) {
    const bool isLoaded = code == DataRequestResultCode::Success;
    // One texture, made from the received bytes, serves the sprites of all who wait.
    auto* texture = isLoaded ? Texture::createWithData(item->getResponse()->getResponseData()->getView()) : nullptr;
    for (auto* waiting : engine::cast<Array>(item->getUserData())->all<UserData>()) {
        const auto& [message, delegate] = waiting->getValue();
        // This comes before the delegate's call, so that a delegate asking for the same picture
        // again finds its version recorded.
        if (isLoaded && message)
            LobbyAssets::keepVersion(item->getMediaUrl(), message);
        if (delegate)
            delegate->execute(isLoaded ? Sprite::createWithTexture(texture) : nullptr);
    }
}
