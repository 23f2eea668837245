/*
 * Downloads the general configuration, parses it and keeps the raw response on disk for a time
 * when the server cannot be reached. A missing response and one that does not parse are handled
 * alike: both use up the same retries, and after the last one the file on disk is tried. The
 * caller is called once for a request, with a fresh configuration, a cached one or null. The
 * address is put together on first use and then reused, also by the retries.
 */
#include "Classes/Server/Requestors/GeneralConfigurationRequestor.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Parsers/GeneralConfigurationParser.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Engine/Base/Clock.h"

using engine::String;

static void trackLoginFailure(const char* action, const char* label) {
    locator()->getGATracker()->trackEvent(String::create("LoginFailure"), String::create(action),
                                          String::create(label));
}

void GeneralConfigurationRequestor::requestCofiguration(engine::Object* target, Caller::Callback selector) {
    caller = {target, selector};
    auto* url = getAppConfigURL();
    engine::log("Requested General configuration from url: %s", url->getCString());
    request(url);
}

String* GeneralConfigurationRequestor::getAppConfigURL() {
    if (appConfigURL)
        return appConfigURL;
    // A missing setting becomes an empty text, which counts below as no suffix.
    const auto configured = [&](const char* key) {
        auto* text = locator()->getAppConfiguration()->getString("Server", "GeneralConfiguration", key);
        return text ? text->getText() : "";
    };
    const auto* deviceSuffix = locator()->getDeviceManager()->getAppConfigSuffix();
    // The device's suffix goes before the configured one. With the URL "config", the suffix "b"
    // and the time 100, the result is "config.b?timestamp=100"; without a suffix the dot is left
    // out too.
    const std::string suffix =
        deviceSuffix && !deviceSuffix->isEmpty() ? deviceSuffix->getText() : configured("Suffix");
    locator()->getControllers()->getDebugInfoController()->setDebugInfo(
        "ServerSuffix", String::create(suffix.empty() ? "(null)" : suffix), this);

    std::string url = configured("URL");
    if (!suffix.empty())
        url += "." + suffix;
    appConfigURL =
        String::createWithFormat("%s?timestamp=%ld", url.c_str(), static_cast<long>(engine::Clock::seconds()));
    return appConfigURL;
}

void GeneralConfigurationRequestor::onResponseReceived(RemoteResponse* response) {
    auto code = DataRequestResultCode::NoResponse;
    if (response->isSuccess()) {
        if (auto* configuration = GeneralConfigurationParser::create()->parse(response->getResponseData())) {
            // Saved only after it has been parsed, so a damaged response cannot replace a good
            // copy.
            FileUtils::saveDataAtPath(response->getResponseData(),
                                      locator()->getFilesManager()->getGeneralConfigurationCachePath());
            return caller.finish(configuration, DataRequestResultCode::Success);
        }
        code = DataRequestResultCode::NotParsed;
    } else {
        engine::log("General configuration response FAILED: code %d", response->getHttpResponseCode());
    }
    // By the time the failure is tracked, retry() has already started the next attempt. Of four
    // failures, the first three are tracked here and the fourth goes to the cache.
    if (retry())
        trackLoginFailure("AppConfig", getURL()->getCString());
    else
        finishWithCache(code);
}

void GeneralConfigurationRequestor::finishWithCache(DataRequestResultCode failure) {
    auto* files = locator()->getFilesManager();
    auto* path = files->getGeneralConfigurationCachePath();
    GeneralConfiguration* configuration = nullptr;
    if (FileUtils::doesFileExistAtPath(path)) {
        configuration = GeneralConfigurationParser::create()->parse(files->getDataFromPath(path));
        // Once a file exists, its outcome replaces the download's: NoResponse becomes
        // SuccessFromCache or NotParsed. Without a file the original failure is passed on.
        failure = configuration ? DataRequestResultCode::SuccessFromCache : DataRequestResultCode::NotParsed;
    }
    trackLoginFailure("ConnectionIssueDisplayed", "AppConfig");
    caller.finish(configuration, failure);
}
