/*
 * Delivers a games bundle, either parsed from the cached file or downloaded as an archive that is
 * unpacked and then parsed. The requested version waits in a member until the archive arrives, and
 * reaches the settings only after the content has been parsed and saved. A cached file that is
 * missing or does not parse leads into a download, so the answer then comes through the same
 * selector, but from the response.
 */
#include "Classes/Server/Requestors/GamesBundleRequestor.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Files/ZipEntry.h"
#include "Classes/Utils/Time/TimeUtils.h"

void GamesBundleRequestor::requestGamesBundle(engine::Object* target, Caller::Callback selector,
                                              engine::String* version) {
    caller = {target, selector};
    requestedVersion = version;
    auto* url = IocContainer::currentGeneralConfiguration()->getGamesBundleUrl(version);
    engine::log("Requesting games bundle: %s", url->getCString());
    request(url);
}

void GamesBundleRequestor::onResponseReceived(RemoteResponse* response) {
    // Taken before the unpacking, so that the time spent there does not count.
    const auto arrival = TimeUtils::getCurrentEpochTimestamp();
    if (!response->isSuccess())
        return caller.finish(nullptr, DataRequestResultCode::NoResponse, response->getHttpResponseCode(), arrival);
    auto* bundle = unpack(response->getResponseData());
    caller.finish(bundle, bundle ? DataRequestResultCode::Success : DataRequestResultCode::NotParsed,
                  response->getHttpResponseCode(), arrival);
}

GamesBundle* GamesBundleRequestor::unpack(engine::Data* archive) {
    auto* files = locator()->getFilesManager();
    auto* archivePath = files->getZippedGamesBundleCachePath();
    // The zip reader works on a path, so the archive goes through a file, which is removed whether
    // or not the entry was found.
    FileUtils::saveDataAtPath(archive, archivePath);
    auto* content = readFromZip(archivePath, files->getUnzippedGamesBundleName());
    FileUtils::removeFile(archivePath);

    auto* bundle = content ? GamesBundleParser::create()->parse(content) : nullptr;
    // The version stands for the file: neither is kept without the other.
    if (bundle && FileUtils::saveDataAtPath(content, files->getUnzippedGamesBundleCachePath()))
        SettingsManager::setDataDictionaryCachedVersion(requestedVersion);
    // The bundle is returned even when saving failed; the settings then keep the version they had.
    return bundle;
}

void GamesBundleRequestor::useCachedGamesBundle(engine::Object* target, Caller::Callback selector) {
    const auto now = TimeUtils::getCurrentEpochTimestamp();
    auto* files = locator()->getFilesManager();
    // The cached bundle is delivered through a temporary caller, so the member that a running
    // download needs stays untouched. The HTTP code is 0, as nothing was asked of the server.
    if (FileUtils::doesFileExistAtPath(files->getUnzippedGamesBundleCachePath()))
        if (auto* bundle = GamesBundleParser::create()->parse(files->getGamesBundleData()))
            return Caller(target, selector).finish(bundle, DataRequestResultCode::SuccessFromCache, 0, now);
    requestGamesBundle(target, selector, IocContainer::currentGeneralConfiguration()->getDataDictionaryVersion());
}
