/*
 * Supplies the film of turning reels for a game's icon and fetches its pack of pictures if the
 * cache has none. A node is handed out at once, with the film or with a placeholder. In the second
 * case it joins the request for its game, and a single download serves all nodes that wait. When
 * the pack has been unpacked, each waiting node that still exists gets an action that swaps in the
 * film. The request list ties these steps together, and it also remembers failures, so that a pack
 * is not asked for again and again.
 */
#include "Classes/Lobby/GameSelector/LobbyIconReelsAnimationProvider.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Files/ZipUtils.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::String;

// Archives and unpacked sheets share this folder in the cache: an archive is unpacked where it
// lies, and sheetPath() looks there.
static constexpr const char* packsFolder = "reelAnimations";

static FilesManager* files() {
    return locator()->getFilesManager();
}

// A missing zone gives an empty name, so paths can be built without a check.
static std::string nameOf(const GameZone* zone) {
    return zone ? textOf(zone->getName()) : std::string();
}

/// The sheet with that number of a game's pack; "%d" stands for all of them.
static String* sheetPath(const GameZone* zone, const char* part) {
    // For a game named "abc", part "0" gives "reelAnimations/abc_lobby_icon_reels_anim_0.plist".
    const String name(std::string(packsFolder) + "/" + nameOf(zone) + "_lobby_icon_reels_anim_" + part + ".plist");
    return files()->getPathForImageInCache(&name);
}

// Null means that the game has no pack, either for want of data or because the name is empty. The
// zone itself must not be null. Folder and name are joined as they are, so the folder has to bring
// its own slash.
static String* packUrl(const GameZone* zone) {
    const auto* data = zone->getZoneData();
    const auto* name = data ? data->getReelsAnimation() : nullptr;
    if (!name || name->getText().empty())
        return nullptr;
    const auto* folder = IocContainer::currentGeneralConfiguration()->getDynamicPopupsAssetsUrl();
    return String::create(textOf(folder) + name->getText());
}

/// The sprite in the middle of the node, which gets its size.
static void show(engine::Sprite* sprite, BaseLayer* node) {
    // The size comes first, as the position is computed from it.
    node->setContentSize(sprite->getSizeScaled());
    sprite->setIgnoreAnchorPointForPosition(false);
    sprite->setAnchorPoint(0.5f, 0.5f);
    sprite->setPosition(node->getContentSize().width / 2, node->getContentSize().height / 2);
    node->addChild(sprite);
}

// Gives the proxy in use and makes a new one if there is none, so the member is set after the
// call.
AtlasRetainProxy* LobbyIconReelsAnimationProvider::getLivingProxy() {
    if (!atlasRetainProxy)
        atlasRetainProxy = AtlasRetainProxy::create();
    return atlasRetainProxy;
}

engine::Node* LobbyIconReelsAnimationProvider::createReelsAnimation(GameZone* zone, TextView placeholder,
                                                                    Completion* completion) {
    constexpr engine::Size placeholderSize{100, 100};
    auto* node = BaseLayer::create();
    // This call also fills atlasRetainProxy, which the next line passes on. The node holds the
    // proxy, so the sheets stay loaded for as long as the film needs them.
    node->setAtlasRetainProxy(getLivingProxy());
    auto* sprite = tryMakingReelsAnimationSprite(zone, atlasRetainProxy);
    if (!sprite) {
        // The node is registered before it has its placeholder; the swap later removes whatever
        // children it has by then.
        downloadZip(zone, node, completion);
        sprite = locator()->getResourceProvider()->createSpriteWithOptions(
            placeholder, placeholderSize, placeholderSize, ResourceProvider::repeatForever, -1);
    }
    if (sprite)
        show(sprite, node);
    return node;
}

engine::Sprite* LobbyIconReelsAnimationProvider::tryMakingReelsAnimationSprite(const GameZone* zone,
                                                                               AtlasRetainProxy* proxy) const {
    const auto* allSheets = sheetPath(zone, "%d");
    if (!allSheets)
        return nullptr;
    // Sheets that are retained already need no look at the files. Otherwise the first sheet,
    // number 0, stands for the whole pack, and if it is missing there is no film yet.
    if (!atlasRetainProxy || !atlasRetainProxy->hasRetainedAtlas(allSheets)) {
        if (!files()->imageExistsInCache(sheetPath(zone, "0")))
            return nullptr;
        proxy->retainAtlases(allSheets);
    }

    const std::string format = "lobby_game_icons/" + nameOf(zone) + "/reelsAnim/%02d.png";
    int count = 0;
    // Frames are numbered from 01 without gaps, and counting ends at the first one missing: with
    // 01, 02 and 04 the count is 2. It works only after the sheets have been retained, as that
    // brings the frames into the cache. No frame at all gives null and not an empty film.
    while (engine::SpriteFrameCache::shared().getFrame(engine::formatText(format, count + 1)))
        ++count;
    return count == 0 ? nullptr
                      : locator()->getResourceProvider()->createFilm(
                            {.framePathFormat = format, .framesCount = count, .framesPerSecond = 24, .pause = 2});
}

// ---- The packs

/// Forgets the games that are gone on the way.
LobbyIconReelsAnimationProvider::AnimationRequest* LobbyIconReelsAnimationProvider::findRequest(const GameZone* zone) {
    // Cleaning first means that no entry without a zone is left, so a null argument finds nothing.
    // The pointer returned is good only until the list changes.
    std::erase_if(requests, [](const auto& request) { return !request.zone; });
    const auto found =
        std::find_if(requests.begin(), requests.end(), [&](const auto& request) { return request.zone == zone; });
    return found == requests.end() ? nullptr : &*found;
}

// A game is in one of three states: without a request, which starts a download; with a running
// one, which the node joins; or with a failed one, which is not tried again while the request is
// kept.
void LobbyIconReelsAnimationProvider::downloadZip(GameZone* zone, BaseLayer* node, Completion* completion) {
    if (!zone)
        return;
    if (auto* request = findRequest(zone)) {
        auto& waiting = request->placeholders;
        // A node waits only once, or it would be replaced twice.
        const bool isWaiting =
            std::any_of(waiting.begin(), waiting.end(), [&](const auto& one) { return one.node == node; });
        if (!request->hasFailed && !isWaiting)
            waiting.push_back({node, completion});
        else if (request->hasFailed && completion)
            completion->execute(nullptr);
        return;
    }
    auto* url = packUrl(zone);
    // A game without a pack is entered as failed, so later calls end in the branch above. The
    // entry has to be there before the item is queued, because onZipDownloadFinished() looks for
    // it.
    requests.push_back({zone, {}, !url});
    if (!url)
        return;
    requests.back().placeholders.push_back({node, completion});
    const String archive(std::string(packsFolder) + "/" + StringUtils::trimURLSpecialCharacters(url)->getText());
    auto* item = MediaQueueItem::create();
    item->setMediaUrl(url);
    item->setCachingEnabled(true);
    // The callback learns from this which game the pack belongs to.
    item->setUserData(zone);
    item->setTarget(this);
    // Placed in the folder of the sheets, since the pack is unpacked beside its archive.
    item->setLocalPath(files()->getPathForImageInCache(&archive));
    item->setCompleteAction(&LobbyIconReelsAnimationProvider::onZipDownloadFinished);
    if (!mediaQueue)
        mediaQueue = engine::autoreleased(new MediaQueue);
    mediaQueue->pushItem(item);
}

void LobbyIconReelsAnimationProvider::onZipDownloadFinished(MediaQueueItem* item, DataRequestResultCode code) {
    constexpr unsigned maxNesting = 8;
    // A pack that was already in the cache is unpacked just like a new one.
    const bool isThere = code == DataRequestResultCode::Success || code == DataRequestResultCode::SuccessFromCache;
    if (isThere) {
        ZipUtils::unzip(item->getLocalPath(), StringUtils::createStringWithoutLastPathComponent(item->getLocalPath()),
                        maxNesting);
        // The archive is of no more use once its contents lie beside it.
        FileUtils::removeFile(item->getLocalPath());
    }
    // Held strongly, so that the game outlives the request erased below and the completions that
    // run after it.
    const StrongPointer<GameZone> zone = engine::cast<GameZone>(item->getUserData());
    auto* request = findRequest(zone);
    if (!request)
        return;
    // Taken out of the list first, as a completion may ask for another animation and so change the
    // list while this loop runs.
    const auto placeholders = std::exchange(request->placeholders, {});
    if (!isThere) {
        request->hasFailed = true;
        return;
    }
    // Turns the pointer back into a position in the vector; `request` must not be used after this.
    requests.erase(requests.begin() + (request - requests.data()));

    // One proxy held over the whole loop, so that all the replacements share the same sheets.
    const StrongPointer<AtlasRetainProxy> proxy = getLivingProxy();
    for (const auto& [node, completion] : placeholders) {
        // Stays null if the node is gone. Its completion is told all the same, and so learns that
        // there is nothing to show.
        engine::CallAction* replace = nullptr;
        if (node)
            replace = engine::CallWithObject::create(
                this, &LobbyIconReelsAnimationProvider::replacePlaceholder,
                CCCopyValueWrapper<ReplacementData>::create({node.getObject(), proxy, zone}));
        // With a completion, its owner decides when the swap happens; without one it happens at
        // once.
        if (completion)
            completion->execute(replace);
        else if (replace)
            replace->execute();
    }
}

void LobbyIconReelsAnimationProvider::replacePlaceholder(engine::Object* replacement) {
    const auto* wrapper = engine::cast<CCCopyValueWrapper<ReplacementData>>(replacement);
    // The action may run long after the download, so the node is checked again here.
    if (!wrapper || !wrapper->getValue().node)
        return;
    const auto& [node, proxy, zone] = wrapper->getValue();
    node->setAtlasRetainProxy(proxy);
    // The film is made before the children are removed, so the placeholder stays if there is none.
    if (auto* sprite = tryMakingReelsAnimationSprite(zone, proxy)) {
        // If the current proxy had the sheets already, the one passed in has retained nothing, so
        // the node must hold the current one to keep them loaded.
        node->setAtlasRetainProxy(getLivingProxy());
        node->removeAllChildren();
        show(sprite, node);
    }
}
