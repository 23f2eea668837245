// What the server's messages change about the lobby: its backgrounds, its music, and the loading screen before it.

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/LoaderProvider.h"
#include "Classes/Resources/LobbyBackgroundProvider.h"
#include "Classes/Resources/LobbyMusicProvider.h"
#include "Classes/Server/StartUpProtocol.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Nodes/Sprite.h"

using engine::Array;
using engine::Sprite;
using engine::String;

namespace {

/// The latest message of each kind.
struct LobbyMessages {
    // None of these are owned: the struct lives for one call of handleDynamicLobbyBackground().
    // Null means that no message of the kind was found.
    EventMessage* loader = nullptr;
    EventMessage* background = nullptr;
    EventMessage* music = nullptr;

    void take(const Array* messages) {
        // A null array counts as an empty one. Later messages overwrite earlier ones of their
        // kind, and a message counts for the first kind it matches, not for several.
        for (auto* message : messages ? messages->all<EventMessage>() : std::vector<EventMessage*>()) {
            if (message->isDynamicAppLoader())
                loader = message;
            else if (message->isDynamicLobbyBackground())
                background = message;
            else if (message->isDynamicLobbyMusic())
                music = message;
        }
    }
};

void updateLoader(EventMessage* message, engine::Object* screen) {
    auto* loaders = locator()->getLoaderProvider();
    if (message)
        return loaders->createDynamicAppLoaderForMessage(message);
    // Read before the removal, because the debug text below tells "Removed" from "Default" by what
    // was there at the start.
    const bool isThere = locator()->getFilesManager()->isDynamicLoaderResourceExist();
    if (isThere)
        loaders->removeDynamicAppLoaderResources();
    locator()->getControllers()->getDebugInfoController()->setDebugInfo(
        "AlternativeLoader", String::create(isThere ? "Removed" : "Default"), screen);
}

}  // namespace

void LobbySceneLayer::handleDynamicLobbyBackground() {
    LobbyMessages latest;
    // The order decides who wins: the player's messages are taken second and replace those of the
    // start-up. With backgrounds A and B and music M, where B is the player's and the rest came at
    // start-up, the lobby gets B and M.
    latest.take(locator()->getStartUp()->getDynamicLobbyMessages());
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    latest.take(player ? player->getMessages() : nullptr);

    // Until the pictures are there, nothing shows through.
    auto* backgrounds = locator()->getLobbyBackgroundProvider();
    if (const auto* url = TargetAppUtils::getBackgroundURL(latest.background)) {
        // Hidden before the request is made, so that a callback that comes at once can still show
        // it again. Without a URL the default picture is left as it is.
        defaultBackgroundSprite->setVisible(false);
        backgrounds->createDynamicLobbyBackgroundSpriteForMessage(url, latest.background,
                                                                  DELEGATE(this, dynamicBackgroundLoaded));
    }
    if (const auto* url = TargetAppUtils::getFarBackgroundURL(latest.background)) {
        showFarBackground(false);
        backgrounds->createDynamicLobbyBackgroundSpriteForMessage(url, latest.background,
                                                                  DELEGATE(this, dynamicFarBackgroundLoaded));
    }
    if (latest.music)
        locator()->getLobbyMusicProvider()->createDynamicLobbyMusicForMessage(latest.music, this,
                                                                              &LobbySceneLayer::dynamicMusicLoaded);
    // Called without a loader message too, since that is the case in which the resources of an
    // earlier one are removed.
    updateLoader(latest.loader, this);
}

void LobbySceneLayer::dynamicBackgroundLoaded(Sprite* sprite) {
    if (!defaultBackgroundSprite)
        return;  // the player has gone into a game
    // A sprite without a texture counts as a failed download, and the default hidden in
    // handleDynamicLobbyBackground() comes back.
    if (!sprite || !sprite->getTexture())
        return defaultBackgroundSprite->setVisible(true);
    dynamicBackgroundSprite = sprite;
    addChild(sprite, defaultBackgroundSprite->getZOrder());
    coverWith(sprite, getInsetScale(), &GameIconsCollection::updateBackgroundSprite);
}

// The far default is optional, unlike the near one, which is used above without a check.
void LobbySceneLayer::showFarBackground(bool visible) {
    if (defaultFarBackgroundSprite)
        defaultFarBackgroundSprite->setVisible(visible);
}

void LobbySceneLayer::dynamicFarBackgroundLoaded(Sprite* sprite) {
    constexpr int order = -2;
    // The near background is tested here as the sign that the lobby still has its pictures; a null
    // far one would prove nothing, as it may be missing anyway.
    if (!defaultBackgroundSprite)
        return;
    if (!sprite || !sprite->getTexture())
        return showFarBackground(true);
    dynamicFarBackgroundSprite = sprite;
    addChild(sprite, order);
    coverWith(sprite, 1, &GameIconsCollection::updateFarBackgroundSprite);
}

void LobbySceneLayer::dynamicMusicLoaded(String* path) {
    if (!path)
        return;
    // Kept even when the music can't start now, so that a later playBackgroundMusic() finds it.
    actualLobbyMusic = path;
    if (!locator()->getControllers()->getVIPStatusController()->shouldShowWelcomeMessage() &&
        TopSceneLayerUtils::getLobbySceneWhenCurrent() == this)
        playBackgroundMusic();
}

void LobbySceneLayer::playBackgroundMusic() {
    auto* channel = getBackgroundMusicChannel();
    if (!isRunning() || !channel)
        return;
    // The debug flag also silences music that is already playing, not just the next start.
    if (locator()->getControllers()->getDebugInfoController()->getGlobalFlag("Mute_LobbyBackgroundMusic"))
        return channel->stop();
    // A channel that is playing is left alone, so calling this repeatedly doesn't restart the
    // track. For the same reason a new path isn't heard before the channel has stopped.
    if (actualLobbyMusic && !channel->isPlaying())
        channel->play(actualLobbyMusic);
}
