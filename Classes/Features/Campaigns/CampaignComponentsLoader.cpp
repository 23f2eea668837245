/*
 * Finds the resource pack of a campaign's counter or indicator and hands it to the callers,
 * downloading it if needed. A request is answered from packs, or from an unpacked folder that
 * matches the record in the settings; otherwise an archive is queued, which onComponentLoaded
 * unpacks, records and opens. Callers wait in one multicast callback per type and get null if
 * there is no pack or the download fails. A record must be written only for an unpacked folder,
 * because the next check relies on it.
 */
#include "Classes/Features/Campaigns/CampaignComponentsLoader.h"

#include <filesystem>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Files/ZipUtils.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

using engine::log;
using engine::String;
using Type = CampaignComponentType;
using UserData = CCCopyValueWrapper<CampaignComponentData>;

CampaignComponentsLoader::CampaignComponentsLoader() = default;

CampaignComponentsLoader::~CampaignComponentsLoader() = default;

// ---- What is needed

static CampaignComponentData indicator(Type type) {
    using namespace Challenges;
    const auto* visuals =
        Utils::getVisualForType(Utils::getNewChallengeProfileType(), Model::ChallengeVisualVersionType::Indicator);
    // The first visual with the right flag wins. Without one the path is null, which loadComponent
    // answers with a null pack.
    for (const auto* visual : visuals->all<Model::ChallengeVisual>())
        if (type == Type::LobbyIndicator ? visual->isLobbyIndicator() : visual->isGameIndicator())
            return {visual->getPath(), StringUtils::getInt(visual->getVisualVersion(), -1), type};
    return {nullptr, -1, type};
}

static CampaignComponentData componentOf(Type type) {
    switch (type) {
        case Type::Counter:
            if (const auto* counter = CampaignUtils::getActiveCounter())
                return {counter->getResourcePath(), counter->getVisualVersion(), type};
            return {nullptr, -1, type};
        case Type::LobbyIndicator:
        case Type::InGameIndicator:
            return indicator(type);
    }
    const std::string failure = engine::format("Unrecognized CampaignComponentType: %d", static_cast<int>(type));
    REPORT_ASSERTION(failure.c_str());
    return {nullptr, -1, type};
}

// ---- What is there

namespace {

/// Where the settings say which pack is unpacked.
struct Record {
    // Getter and setter of a type stand side by side, so that a record is read from the place it
    // was written to.
    String* (*read)();
    void (*write)(const String*);
};

Record recordOf(Type type) {
    switch (type) {
        case Type::Counter:
            return {SettingsManager::getCampaignStatusCachedVersionJson,
                    SettingsManager::setCampaignStatusCachedVersion};
        case Type::LobbyIndicator:
            return {SettingsManager::getCampaignLobbyIndicatorCachedVersionJson,
                    SettingsManager::setCampaignLobbyIndicatorCachedVersion};
        case Type::InGameIndicator:
            return {SettingsManager::getCampaignInGameIndicatorCachedVersionJson,
                    SettingsManager::setCampaignInGameIndicatorCachedVersion};
    }
    return {[]() -> String* { return nullptr; }, [](const String*) {}};
}

void keepRecord(const CampaignComponentData& component) {
    auto* record = engine::Dictionary::create();
    record->setObject(component.resourcePath, "resourcePath");
    record->setObject(engine::CCNumber::create(static_cast<long long>(component.version)), "version");
    recordOf(component.type).write(JSONUtils::textOf(record));
}

}  // namespace

String* CampaignComponentsLoader::getLocalPath(const String* resourcePath) {
    // Only the last part of the path names the folder: "campaign/indicator" lies in "indicator"
    // under the folder for campaign resources. No path or an empty name gives null.
    const auto* name = resourcePath ? StringUtils::getLastPathComponent(resourcePath) : nullptr;
    if (StringUtils::isStringEmpty(name))
        return nullptr;
    auto* files = locator()->getFilesManager();
    return files->getFullPathFromBasePathAndName(files->getDynamicCampaignResourcesPath(), name);
}

static void removeWithEmptyParent(const String* folder) {
    if (!FileUtils::doesDirectoryExist(folder))
        return;
    FileUtils::removeDirectory(folder);
    // The parent comes from the text of the path, so it is still known after the folder has gone.
    const String parent(std::filesystem::path(folder->getText()).parent_path().string());
    if (FileUtils::isEmptyDirectory(&parent))
        FileUtils::removeDirectory(&parent);
}

bool CampaignComponentsLoader::isResourcesExistAndValid(const String* resourcePath, int version, Type type) const {
    const auto* text = recordOf(type).read();
    const auto* record = StringUtils::isStringEmpty(text) ? nullptr : StringUtils::convertJsonToDict(text);
    if (!record)
        return false;
    const auto* cachedPath = AbstractJsonParser::getString(record, "resourcePath");
    const auto* folder = getLocalPath(cachedPath);
    // A newer pack will do: a record of version 5 meets a demand for 4, but not for 6. The folder
    // is checked as well, since a record alone doesn't prove that the files are still there.
    const bool isValid = cachedPath && cachedPath->isEqual(resourcePath) &&
                         AbstractJsonParser::getInt(record, "version") >= version &&
                         FileUtils::doesDirectoryExist(folder) && !FileUtils::isEmptyDirectory(folder);
    // More than a check: a pack that no longer fits is removed here. The folder comes from the
    // record, not from the path asked for, so the old pack goes before a new one is fetched.
    if (!isValid && folder)
        removeWithEmptyParent(folder);
    return isValid;
}

// ---- Requests

MulticastVoidDelegate1<ResourcePackWrapper*>* CampaignComponentsLoader::getMultiCallback(Type type) {
    auto& callback = callbacks[type];
    if (!callback)
        callback = MulticastVoidDelegate1<ResourcePackWrapper*>::create();
    return callback;
}

void CampaignComponentsLoader::loadComponent(Type type, Callback* callback) {
    if (ResourcePackWrapper* open = packs[type]) {
        log("%s : resources already preloaded: '%s'", __PRETTY_FUNCTION__, open->getResourcePack()->getCString());
        if (callback)
            callback->execute(open);
        return;
    }
    const auto component = componentOf(type);
    const String* path = component.resourcePath;
    // Added before the checks, because each way from here answers through this delegate: with
    // null, with the pack from the folder or, later, with the result of the download.
    getMultiCallback(type)->add(callback);
    if (!getLocalPath(path))
        return getMultiCallback(type)->executeWithClear(nullptr);
    if (!isResourcesExistAndValid(path, component.version, type))
        return loadComponent(component);
    log("%s : resources already preloaded: '%s : %d'", __PRETTY_FUNCTION__, path->getCString(), component.version);
    getMultiCallback(type)->executeWithClear(makeResourcePackWrapper(type, getLocalPath(path)));
}

void CampaignComponentsLoader::loadComponent(const CampaignComponentData& component) {
    const String archive(component.resourcePath->getText() + ".zip");
    auto* item = MediaQueueItem::create();
    item->setMediaUrl(IocContainer::currentGeneralConfiguration()->getMobileAssetUrl(&archive));
    item->setOverwritingOldContentEnabled(true);
    item->setUserData(engine::Array::create({UserData::create(component)}));  // two components may have one pack
    item->setTarget(this);
    item->setLocalPath(String::create(getLocalPath(component.resourcePath)->getText() + ".zip"));
    item->setCompleteAction(&CampaignComponentsLoader::onComponentLoaded);
    auto* queue = locator()->getGameZoneIconsMediaQueue();
    // If the queue already holds this download, the component joins its user data and no second
    // item is pushed. That is why onComponentLoaded gets a list.
    if (!queue->addUserDataForItemInQueue(item))
        queue->pushItem(item);
}

void CampaignComponentsLoader::onComponentLoaded(MediaQueueItem* item, DataRequestResultCode code) {
    constexpr unsigned maxNesting = 8;
    const auto components = engine::cast<engine::Array>(item->getUserData())->all<UserData>();
    // The components of one item share one archive, so the path of the first gives the folder for
    // them all.
    const auto* folder = getLocalPath(components.front()->getValue().resourcePath);
    const bool isUnpacked =
        code == DataRequestResultCode::Success && ZipUtils::unzip(item->getLocalPath(), folder, maxNesting);
    FileUtils::removeFile(item->getLocalPath());
    for (const auto* wanted : components) {
        const auto& component = wanted->getValue();
        // Recorded before the callers are told, and only after unpacking. On failure packs stays
        // as it is, so a later loadComponent can ask again.
        if (isUnpacked)
            keepRecord(component);
        // The list is emptied as it is executed, so a type that occurs twice among the components
        // answers its callers once.
        getMultiCallback(component.type)
            ->executeWithClear(isUnpacked ? makeResourcePackWrapper(component.type, folder) : nullptr);
    }
}

ResourcePackWrapper* CampaignComponentsLoader::makeResourcePackWrapper(Type type, const String* localPath) {
    // One wrapper is shared per type: as long as packs has it, localPath isn't used.
    if (ResourcePackWrapper* open = packs[type])
        return open;
    auto* pack = ResourcePackWrapper::create(localPath, false);
    packs[type] = pack;
    return pack;
}
