/*
 * Downloads collection packs and finds sprites in them. Each path has one RemoteAssetsLoader,
 * which both the downloads and the sprite lookups use. Overlapping download calls share one batch
 * of counters, and the delegate gets a single report when nothing is in flight any more. A sprite
 * is sought among the loaded frames, then in the collection's downloaded pack, then in the default
 * collection.
 */
#include "Classes/Features/PunchProgram/PunchProgramAssetsLoader.h"

#include <algorithm>
#include <cctype>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/PunchProgram.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Sprite;
using engine::String;

static constexpr const char* folder = "punch_program/collections";

PunchProgramAssetsLoader* PunchProgramAssetsLoader::create(PunchProgramAssetsLoaderDelegate* delegate) {
    auto* loader = new PunchProgramAssetsLoader;
    return engine::created(loader, loader->init(delegate));
}

bool PunchProgramAssetsLoader::init(PunchProgramAssetsLoaderDelegate* newDelegate) {
    delegate = newDelegate;
    mediaQueue = engine::autoreleased(new MediaQueue);
    return true;
}

// ---- Packs

RemoteAssetsLoader* PunchProgramAssetsLoader::getPack(const PunchCollection* collection) {
    const auto* path = collection ? collection->getPath() : nullptr;
    if (StringUtils::isStringEmpty(path))
        return nullptr;
    auto& pack = packs[path->getText()];
    if (!pack)
        pack = RemoteAssetsLoader::create(path, folder, RemoteAssetsLoader::DstDirMode::RemotePath, false, this);
    return pack;
}

// Adds to the running batch if there is one. Example: of three collections one is already there,
// one has no path and one must be fetched. That gives 1 succeeded, 1 failed, 2 processed and 1 in
// flight; when the last arrives, the report says 2, 1 and 3.
void PunchProgramAssetsLoader::downloadCollections(const engine::Array* collections, int* count) {
    ++batch.requests;
    for (const auto* collection : collections->all<PunchCollection>()) {
        auto* pack = getPack(collection);
        // Such a pack was started by an earlier call or stands twice in the list. Counting it here
        // would count it double.
        if (pack && pack->isDownloading())
            continue;  // counted at its end
        if (!pack || pack->isDownloaded()) {
            // A missing pack counts as failed, a downloaded one as succeeded. The method needs
            // "this->" because the parameter of the same name hides it.
            this->count(pack != nullptr);
            continue;
        }
        pack->download(mediaQueue);
        // A download that didn't start brings no callback to wait for, so it counts as failed at
        // once.
        if (pack->isDownloading())
            ++batch.inFlight;
        else
            this->count(false);
    }
    // The number covers the whole batch, including downloads that earlier calls started.
    if (count)
        *count = batch.inFlight;
    // With nothing in flight no callback would ever close the batch, so it is reported right here.
    if (!isDownloading())
        report();
}

void PunchProgramAssetsLoader::onRemoteAssetsDownloadFinished(RemoteAssetsLoader*, bool success) {
    count(success);
    if (--batch.inFlight == 0)
        report();
}

// Raises processed together with one of the other two, so succeeded plus failed equals processed.
void PunchProgramAssetsLoader::count(bool success) {
    ++(success ? batch.succeeded : batch.failed);
    ++batch.processed;
}

void PunchProgramAssetsLoader::report() {
    // The batch is emptied before the delegate is called, so a delegate that starts new downloads
    // from its callback begins with fresh counters.
    const auto [requests, succeeded, failed, processed, inFlight] = std::exchange(batch, {});
    // The delegate is held weakly and may be gone by now; then the result is dropped.
    if (auto* listener = delegate.getInterface())
        listener->onAssetsDownloadFinished(this, succeeded, failed, processed, requests > 1);
}

// ---- Pictures

AtlasRetainProxy* PunchProgramAssetsLoader::getAtlasRetainProxy() {
    // Held weakly: once the popups have let go of the proxy, the next call makes a new one.
    // Callers that need the atlases to stay must keep the proxy themselves.
    if (!atlases)
        atlases = AtlasRetainProxy::create();
    return atlases;
}

static std::string nameOf(const String* path) {
    const auto* name = path ? StringUtils::getLastPathComponent(path) : nullptr;
    return name ? name->getText() : std::string();
}

// The pack's file name without its extension: "a/b/Summer.zip" gives "Summer". Empty for a null
// collection or one without a path.
static std::string nameOf(const PunchCollection* collection) {
    std::string name = nameOf(collection ? collection->getPath() : nullptr);
    StringUtils::replaceAll(name, ".zip", "");
    return name;
}

static std::string nameOf(const PunchCard* card) {
    std::string name = nameOf(card ? card->getName() : nullptr);
    // Card names are lowered while collection names keep their case. The unsigned char matters,
    // because tolower() is undefined for negative values.
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return name;
}

static Sprite* findSprite(const std::string& frameName) {
    auto* frame = engine::SpriteFrameCache::shared().getFrame(frameName);
    return frame ? Sprite::createWithFrame(frame) : nullptr;
}

Sprite* PunchProgramAssetsLoader::getSprite(const PunchCollection* collection, const std::string& file,
                                            const std::string& defaultFile) {
    // For the collection "Summer" and "title.png" this is
    // "punch_program/collections/Summer/title.png".
    const std::string frameName = std::string(folder) + "/" + nameOf(collection) + "/" + file;
    if (auto* sprite = findSprite(frameName))
        return sprite;
    // The frame may be missing only because the pack's atlases aren't loaded, so they are retained
    // and the lookup is repeated. A pack that isn't downloaded yet leads to the default picture
    // instead of a wait.
    if (const auto* pack = getPack(collection); pack && pack->isDownloaded()) {
        getAtlasRetainProxy()->retainAtlases(pack->getPathToFile("collection_atlas_%d.plist"));
        if (auto* sprite = findSprite(frameName))
            return sprite;
    }
    engine::log("Failed to load sprite '%s'!", frameName.c_str());
    return getDefaultSprite(defaultFile);
}

// The last resort, with the same two lookups around the loading of the atlas. It can still return
// null, after an assertion report, so callers have to allow for that.
Sprite* PunchProgramAssetsLoader::getDefaultSprite(const std::string& file) {
    const std::string frameName = std::string(folder) + "/_DefaultCollection/" + file;
    if (auto* sprite = findSprite(frameName))
        return sprite;
    getAtlasRetainProxy()->retainAtlases(
        locator()->getGUIConfiguration()->findString("PunchProgram", "DefaultCollectionAtlasTag"));
    if (auto* sprite = findSprite(frameName))
        return sprite;
    REPORT_ASSERTION(("Failed to load sprite '" + frameName + "'!").c_str());
    return nullptr;
}

Sprite* PunchProgramAssetsLoader::getCollectionTitleSprite(const PunchCollection* collection) {
    constexpr const char* file = "title.png";
    // An empty name would make a path with an empty folder in it, so the default picture is taken
    // directly.
    if (!nameOf(collection).empty())
        return getSprite(collection, file, file);
    engine::log("collection with a name must be provided");
    return getDefaultSprite(file);
}

Sprite* PunchProgramAssetsLoader::getCollectionYearSprite(const PunchCollection* collection) {
    constexpr const char* file = "year.png";
    if (!nameOf(collection).empty())
        return getSprite(collection, file, file);
    engine::log("collection with a name must be provided");
    return getDefaultSprite(file);
}

// Card files carry both names: collection "Summer" and card "Lion" give
// "cards/normal/Summer_lion.png". If either name is empty, the default card of the same style,
// blurred or normal, is used.
Sprite* PunchProgramAssetsLoader::getCollectionCardSprite(const PunchCollection* collection, const PunchCard* card,
                                                          bool blurred) {
    const std::string cards = blurred ? "cards/blurred/" : "cards/normal/";
    const std::string defaultFile = cards + "_DefaultCard.png";
    const std::string collectionName = nameOf(collection), cardName = nameOf(card);
    if (!collectionName.empty() && !cardName.empty())
        return getSprite(collection, cards + collectionName + "_" + cardName + ".png", defaultFile);
    engine::log("%s with a name must be provided", collectionName.empty() ? "collection" : "card");
    return getDefaultSprite(defaultFile);
}
