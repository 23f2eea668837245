/*
 * Builds the paths of files that the game downloads or writes, reads some of them, and keeps a
 * stack of file name lookups. Names from outside are joined to their folder by one helper, which
 * refuses those that climb out with ".." and returns null, and the path methods hand that null on.
 * The last lookup on the stack is the one in force: each change of the stack passes its
 * "filenames" to the engine's shared FileUtils, so both must be changed together.
 */
#include "Classes/Model/Files/FilesManager.h"

#include <climits>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Nodes/MarkerUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Data.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"

using engine::Dictionary;
using engine::String;

namespace {

String* writable(const String* name) {
    // A null name gives the writable folder itself.
    return String::create(FileUtils::getWritablePath()->getText() + (name ? name->getText() : ""));
}

String* writable(const char* name) {
    return String::create(FileUtils::getWritablePath()->getText() + name);
}

template <class... Keys>
String* configured(const Keys&... keys) {
    // The keys are looked up under "Server", so a call with "GamesBundle" and "CachedFileName"
    // asks for these two within that section.
    return locator()->getAppConfiguration()->getString("Server", keys...);
}

/// Names come from addresses of the server.
String* below(const String* folder, const String* name) {
    if (!name)
        return nullptr;
    // The added slashes let one search find ".." at either end as well: "../a" turns into "/../a/"
    // and "a/.." into "/a/../". A name such as "a..b" passes.
    if (("/" + name->getText() + "/").find("/../") != std::string::npos) {
        engine::log("The name %s leaves its folder", name->getCString());
        return nullptr;
    }
    // No slash is put in between, so the folder has to end with one, as "images/" does.
    return String::create(folder->getText() + name->getText());
}

/// A server's name and the whole path.
String* localName(const String* url) {
    return url ? StringUtils::getLastPathComponent(url, INT_MAX) : nullptr;
}

bool isFileBelow(const String* folder, const std::string& name) {
    const String text(name);
    return FileUtils::doesFileExistAtPath(below(folder, &text));
}

}  // namespace

String* FilesManager::getGeneralConfigurationCachePath() const {
    return writable(configured("GeneralConfiguration", "CachedFileName"));
}

String* FilesManager::getZippedGamesBundleCachePath() const {
    return writable(configured("GamesBundle", "CachedFileName"));
}

String* FilesManager::getUnzippedGamesBundleName() const {
    return configured("GamesBundle", "FileNameToUncompress");
}

String* FilesManager::getUnzippedGamesBundleCachePath() const {
    return writable(getUnzippedGamesBundleName());
}

String* FilesManager::getIncompletePurchaseTransactionsPath() const {
    const auto* configuration = IocContainer::findGeneralConfiguration();
    const auto* name = configuration ? configuration->getPurchaseTransactionsDataFile() : nullptr;
    // An empty name would give the folder instead of a file, so it counts as missing. A refused
    // name leads to the default file too.
    auto* path = name && !name->isEmpty() ? below(FileUtils::getWritablePath(), name) : nullptr;
    return path ? path : writable("incomplete_transactions.json");
}

String* FilesManager::getTopPlayerIconsPath() const {
    return writable("images/");
}

String* FilesManager::getDynamicPopupsResourcesPath() const {
    return writable("dynamic_popups/");
}

String* FilesManager::getDynamicLoaderResourcesPath() const {
    return writable("dynamic_loader/");
}

String* FilesManager::getDynamicCampaignResourcesPath() const {
    return writable("dynamic_campaign/");
}

String* FilesManager::getDynamicLoaderDescriptorFile() const {
    return String::create(getDynamicLoaderResourcesPath()->getText() + "descriptor.plist");
}

engine::Data* FilesManager::getGamesBundleData() const {
    // Unlike getDataFromPath, this accepts content that begins with a zero byte.
    const auto bytes = engine::FileUtils::sharedFileUtils()->readFile(getUnzippedGamesBundleCachePath()->getText());
    return bytes ? engine::Data::create(*bytes) : nullptr;
}

engine::Data* FilesManager::getIncompletePurchaseTransactionsData() const {
    return getDataFromPath(getIncompletePurchaseTransactionsPath());
}

engine::Data* FilesManager::getDataFromPath(const String* path) const {
    if (!FileUtils::doesFileExist(path))
        return nullptr;
    const auto bytes = engine::FileUtils::sharedFileUtils()->readFile(path->getText());
    // The test for emptiness must come first, because front() on an empty container is undefined.
    return bytes && !bytes->empty() && bytes->front() != '\0' ? engine::Data::create(*bytes) : nullptr;
}

String* FilesManager::getFullPathFromBasePathAndName(const String* base, const String* name) const {
    return below(base, name);
}

// ---- Server popups and banners

String* FilesManager::getDynamicPopupTemplatePath(const EventMessage* message) const {
    // The message is dereferenced here, so callers have to rule out null beforehand, as
    // EventMessageFileUtils does.
    return getDynamicPopupTemplatePath(message, localName(message->getPopupVisual()));
}

String* FilesManager::getDynamicPopupTemplatePath(const EventMessage*, const String* name) const {
    // With one of the debug switches on, the name is resolved through the engine's search paths
    // and not in the popup folder.
    if (name && (DEBUG_DYNAMIC_POPUS || DEBUG_DYNAMIC_BANNERS))
        return String::create(engine::FileUtils::sharedFileUtils()->fullPathForFilename(name->getText()));
    return below(getDynamicPopupsResourcesPath(), name);
}

String* FilesManager::getDynamicBannerTemplatePath(const EventMessage* message) const {
    // Banner templates lie in the same folder as those of popups and are found the same way.
    return getDynamicPopupTemplatePath(message, localName(message->getBannerVisual()));
}

String* FilesManager::getDynamicPopupPath(const EventMessage* message) const {
    const auto* path = getDynamicPopupTemplatePath(message);
    // Keeps everything up to and including the last slash: "x/popup/main.json" gives "x/popup/".
    // Without a slash, npos + 1 wraps to 0 and the result is empty.
    return path ? String::create(path->getText().substr(0, path->getText().rfind('/') + 1)) : nullptr;
}

String* FilesManager::getDynamicPopupImagePath(const String* url) const {
    return getDynamicPopupTemplatePath(nullptr, localName(url));
}

bool FilesManager::isDynamicPopupResourceExist(const String* url) const {
    return FileUtils::doesFileExistAtPath(getDynamicPopupImagePath(url));
}

String* FilesManager::getPathForImageInCache(const String* name) const {
    const auto* folder = getTopPlayerIconsPath();
    // A name that already begins with the folder is a full path. It is joined to an empty folder,
    // which leaves it unchanged but still checks it for "..". The length test keeps the bare
    // folder from passing as a picture.
    if (name && name->length() > folder->length() && name->getText().starts_with(folder->getText()))
        return below(String::create(), name);
    return below(folder, name);
}

bool FilesManager::imageExistsInCache(const String* name) const {
    return FileUtils::doesFileExistAtPath(getPathForImageInCache(name));
}

// ---- The downloaded loading screen

bool FilesManager::isDynamicLoaderResourceExist() const {
    const auto* folder = getDynamicLoaderResourcesPath();
    const auto* file = getDynamicLoaderDescriptorFile();
    const auto* descriptor = FileUtils::doesFileExistAtPath(file) ? engine::readPropertyList(file->getText()) : nullptr;
    if (!descriptor)
        return false;
    const auto* version = descriptor->get<String>("version");
    // Above version 1 the descriptor names a layout file, which must exist. The list of atlas tags
    // may be absent but not empty.
    if (version && version->intValue() > 1) {
        const auto* layout = descriptor->get<String>("InterfaceFileName");
        const auto* tags = descriptor->get<engine::Array>("AtlasDescriptorTags");
        return layout && isFileBelow(folder, layout->getText()) && !(tags && tags->isEmpty());
    }
    // In the other form, the keys of each nested dictionary are file names, and a single missing
    // file makes the screen incomplete. Values that are no dictionaries are skipped.
    for (const auto& group : *descriptor)
        if (const auto* files = engine::cast<Dictionary>(group.value))
            for (const auto& entry : *files)
                if (!isFileBelow(folder, entry.key))
                    return false;
    return true;
}

// ---- File names

static Dictionary* fileNames(const Dictionary* lookup) {
    return lookup ? lookup->get<Dictionary>("filenames") : nullptr;
}

Dictionary* FilesManager::getFilenameLookupDictionary() const {
    return lookups ? engine::cast<Dictionary>(lookups->lastObject()) : nullptr;
}

bool FilesManager::pushFilenameLookupDictionary(const String* gameZoneName, bool) {
    auto* name = String::create("{gameZone.name}_audio_filename_lookup_{device.platform}.plist");
    // Fills the markers within the string itself, so the checks below see the finished file name.
    MarkerUtils::replaceMarkersInString(name, MarkerUtilsMode::Game, gameZoneName);
    if (!engine::FileUtils::sharedFileUtils()->isFileExist(name->getText()))
        return false;
    auto* lookup = engine::readPropertyList(name->getText());
    // The method is static and therefore reaches the stack through the locator's manager.
    if (lookup)
        locator()->getFilesManager()->pushFilenameLookupDictionary(lookup, true);
    return lookup != nullptr;
}

void FilesManager::pushFilenameLookupDictionary(Dictionary* lookup, bool merge) {
    if (!lookup)
        return REPORT_ASSERTION("pFilenameLookupDict may not be NULL");
    // Both checks come before any change, so a rejected lookup leaves the stack as it was.
    if (!fileNames(lookup))
        return REPORT_ASSERTION("pFilenameLookupDict must contain 'filenames' subdictionary");
    if (const auto* present = getFilenameLookupDictionary(); merge && present) {
        // Merging works on copies, because the present lookup stays on the stack and must be
        // unchanged when it comes into force again.
        auto* merged = engine::cast<Dictionary>(fileNames(present)->copyWithZone());
        for (const auto& entry : *fileNames(lookup)) {
            // A new entry replaces a present one with the same key.
            merged->setObject(entry.value, entry.key);
            if (const auto* name = engine::cast<String>(entry.value))
                merged->setObject(String::create("overridden_" + name->getText()), "overridden_" + entry.key);
        }
        // The copy keeps the other keys of the present lookup and takes just "filenames" from the
        // merge. The stack then holds this new dictionary, not the one passed in.
        lookup = engine::cast<Dictionary>(present->copyWithZone());
        lookup->setObject(merged, "filenames");
    }
    if (!lookups)
        lookups = engine::Array::create();
    lookups->addObject(lookup);
    engine::FileUtils::sharedFileUtils()->setFilenameLookupDictionary(fileNames(lookup));
}

void FilesManager::popFilenameLookupDictionary() {
    if (!lookups || lookups->isEmpty())
        return;
    removeFilenameLookupDictionary(getFilenameLookupDictionary());
}

void FilesManager::removeFilenameLookupDictionary(const Dictionary* lookup) {
    const auto index = lookups ? lookups->indexOfObject(lookup) : engine::Array::notFound;
    if (index == engine::Array::notFound)
        return;
    lookups->removeObjectAtIndex(index);
    // Removing one from the middle sets the same last lookup again. Merged lookups above it keep
    // the names they copied from it.
    engine::FileUtils::sharedFileUtils()->setFilenameLookupDictionary(fileNames(getFilenameLookupDictionary()));
}
