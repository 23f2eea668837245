/*
 * Brings the folder of the dynamic loader in line with a message: it is emptied, left alone, or
 * emptied and filled from a downloaded archive. The name of the wanted pack is noted before the
 * download, and when the archive arrives it is unpacked only if that name still matches. The
 * settings get the name only after unpacking has succeeded, so a name found there belongs to a
 * pack that was unpacked.
 */
#include "Classes/Resources/LoaderProvider.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Files/ZipUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::String;

static FilesManager* files() {
    return locator()->getFilesManager();
}

/// What the settings remember a pack by.
static std::string savedName(const String* url, const EventMessage* message) {
    // One decimal of the version goes into the name: going from 1.0 to 1.1 at the same address
    // makes another pack, while 1.01 and 1.04 both end in "_1.0".
    return StringUtils::trimURLSpecialCharacters(url)->getText() +
           engine::format("_%.1f", message->getData()->getVisualsVersion());
}

void LoaderProvider::report(const std::string& text) {
    locator()->getControllers()->getDebugInfoController()->setDebugInfo("AlternativeLoader", String::create(text),
                                                                        this);
}

void LoaderProvider::createDynamicAppLoaderForMessage(EventMessage* message) {
    const auto* loader = message && message->getData() ? message->getData()->getAppLoader() : nullptr;
    // A message that says nothing about the loader leaves the present look in place.
    if (!loader)
        return;
    if (loader->getText() == "Default") {
        removeDynamicAppLoaderResources();
        return report("Removed_");
    }
    const auto* folder = IocContainer::currentGeneralConfiguration()->getDynamicLoaderUrl();
    auto* url = String::create(folder->getText() + loader->getText());
    const std::string name = savedName(url, message);
    // The name alone isn't enough, since the files may have gone while the settings still remember
    // them.
    if (files()->isDynamicLoaderResourceExist() && SettingsManager::getAltLoaderName()->getText() == name)
        return report("Using saved " + textOf(message->getName()) + " ");
    // This has to come before the next line, because it clears `awaitedLoader`.
    removeDynamicAppLoaderResources();
    awaitedLoader = name;
    loadResourcePack(message, url);
}

void LoaderProvider::removeDynamicAppLoaderResources() {
    // A download that is still on its way becomes unwanted by this: a saved name always contains
    // an underscore and so never equals the empty string.
    awaitedLoader.clear();
    SettingsManager::setAltLoaderName(nullptr);
    if (const auto* folder = files()->getDynamicLoaderResourcesPath(); FileUtils::doesDirectoryExist(folder))
        FileUtils::removeDirectory(folder);
}

// ---- The download

String* LoaderProvider::filePathPathForMassage(const EventMessage* message) {
    // The archive takes the last part of the loader's path as its name and lies in the same folder
    // that it is unpacked into.
    const auto* name = StringUtils::getLastPathComponent(message->getData()->getAppLoader(), '/', 0);
    return String::create(files()->getDynamicLoaderResourcesPath()->getText() + textOf(name));
}

void LoaderProvider::loadResourcePack(EventMessage* message, String* url) {
    auto* item = MediaQueueItem::create();
    item->setMediaUrl(url);
    item->setOverwritingOldContentEnabled(true);
    // The message travels with the item because its version is needed again to work out the pack's
    // name on arrival.
    item->setUserData(message);
    item->setTarget(this);
    item->setLocalPath(filePathPathForMassage(message));
    item->setCompleteAction(&LoaderProvider::loaderLoaded);
    locator()->getGameZoneIconsMediaQueue()->pushItem(item);
}

void LoaderProvider::loaderLoaded(MediaQueueItem* item, DataRequestResultCode code) {
    constexpr unsigned maxNesting = 8;
    // The old pack and its saved name were removed before the download, so after a failure no pack
    // is remembered.
    if (code != DataRequestResultCode::Success)
        return;
    const auto* message = engine::cast<EventMessage>(item->getUserData());
    const auto* archive = item->getLocalPath();
    const std::string name = savedName(item->getMediaUrl(), message);
    const bool isWanted = name == awaitedLoader;  // or the server has changed its mind
    // An unwanted archive isn't unpacked at all, so it can't mix its files with those of the pack
    // that replaced it.
    const bool isUnpacked = isWanted && ZipUtils::unzip(archive, files()->getDynamicLoaderResourcesPath(), maxNesting);
    // The archive goes whether or not it was unpacked; otherwise it would stay among the loader's
    // files.
    FileUtils::removeFile(archive);
    if (!isUnpacked)
        return;
    const String saved(name);
    SettingsManager::setAltLoaderName(&saved);
    report(textOf(message->getName()) + " Download finished");
}
