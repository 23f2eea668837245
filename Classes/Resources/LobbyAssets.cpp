/*
 * Ties an address to a file in the cache of pictures and to a version in the settings, both under
 * the same trimmed address. A caller asks whether the file is up to date, starts a download if
 * not, and keeps the version only once the file has arrived; done earlier, an old file would pass
 * for the new one.
 */
#include "Classes/Resources/LobbyAssets.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;

static double versionOf(const EventMessage* message) {
    // A message without data counts as version 0.
    return message->getData() ? message->getData()->getVisualsVersion() : 0;
}

String* LobbyAssets::getLocalPath(const String* url) {
    return locator()->getFilesManager()->getPathForImageInCache(StringUtils::trimURLSpecialCharacters(url));
}

bool LobbyAssets::isUpToDate(const String* url, const EventMessage* message) {
    const auto* key = StringUtils::trimURLSpecialCharacters(url);
    // The versions must be equal, so a message with a lower version causes a download too.
    return locator()->getFilesManager()->imageExistsInCache(key) &&
           SettingsManager::getVisualsVersionForResourceName(key) == versionOf(message);
}

void LobbyAssets::keepVersion(const String* url, const EventMessage* message) {
    SettingsManager::saveVisualsVersionForResourceName(versionOf(message), StringUtils::trimURLSpecialCharacters(url));
}

MediaQueueItem* LobbyAssets::createDownload(String* url) {
    auto* item = MediaQueueItem::create();
    item->setMediaUrl(url);
    item->setLocalPath(getLocalPath(url));
    item->setOverwritingOldContentEnabled(true);
    return item;
}
