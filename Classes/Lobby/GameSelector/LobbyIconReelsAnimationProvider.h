#pragma once

#include <vector>

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Resources/AtlasRetainProxy.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Objects/AsyncTaskSynchronizer.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Forward.h"

class BaseLayer;

/// Makes the small spinning reels of the lobby's game icons. Each game's pictures are a pack of its own, which is
/// downloaded when an icon asks for it first.
class LobbyIconReelsAnimationProvider : public engine::Object {
public:
    /// Gets the call that puts the reels in place of the placeholder, to be executed when it suits; null when they
    /// won't come.
    using Completion = CallFuncResultCallback;

    static LobbyIconReelsAnimationProvider* create() {
        return engine::autoreleased(new LobbyIconReelsAnimationProvider);
    }

    /// Until the game's pictures are there, the node shows what the placeholder's text describes: a frame, or an
    /// animation; see ResourceProvider::createSpriteWithOptions(). Never null. Without a completion the reels come as
    /// soon as they can.
    engine::Node* createReelsAnimation(GameZone* zone, TextView placeholder, Completion* completion = nullptr);

    /// Null while the game's pictures aren't on the device.
    engine::Sprite* tryMakingReelsAnimationSprite(const GameZone* zone, AtlasRetainProxy* proxy) const;

private:
    struct PlaceholderRequest {
        WeakPointer<BaseLayer> node;
        StrongPointer<Completion> completion;
    };
    struct AnimationRequest {
        WeakPointer<GameZone> zone;
        std::vector<PlaceholderRequest> placeholders;
        bool hasFailed = false;  // it isn't tried again
    };
    struct ReplacementData {
        StrongPointer<BaseLayer> node;
        StrongPointer<AtlasRetainProxy> proxy;
        StrongPointer<GameZone> zone;
    };

    AtlasRetainProxy* getLivingProxy();
    void downloadZip(GameZone* zone, BaseLayer* node, Completion* completion);
    AnimationRequest* findRequest(const GameZone* zone);
    void onZipDownloadFinished(MediaQueueItem* item, DataRequestResultCode code);
    void replacePlaceholder(engine::Object* replacement);

    StrongPointer<MediaQueue> mediaQueue;
    WeakPointer<AtlasRetainProxy> atlasRetainProxy;  // held by the icons
    std::vector<AnimationRequest> requests;          // one for each game at most
};
