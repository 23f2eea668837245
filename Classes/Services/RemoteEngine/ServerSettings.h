#pragma once

#include "Classes/App/LazyService.h"
#include "Classes/Model/Properties.h"
#include "Classes/Utils/BuildSettings.h"
#include "Engine/Base/String.h"

/// What the general configuration says about the calls to the server. It stands in for that class until it has these
/// fields: each current() is then ApplicationBootstrapper::currentGeneralConfiguration().
class ServerSettings : public engine::Object {
public:
    static ServerSettings* current() { return LazyService<ServerSettings>::construct(); }
    ServerSettings() { setSCNAppUniqueKey(engine::String::create(BuildSettings::appUniqueKey)); }

    engine::String* getServerAPIUrl() const { return address("Varnolo/VarnoloWebService.asmx/"); }
    engine::String* getTournamentsServerAPIUrl() const { return address("Tournament/"); }

    PLAIN_VALUE(int, CompressionType, 0)
    PLAIN_VALUE(bool, TournamentsFeatureDisabled, false)
    PLAIN_VALUE(int, FetcherQueueUsageMask, 0)
    PLAIN_VALUE(int, RequestRetrySilentAttempts, 3)
    PLAIN_VALUE(int, RequestRetryDialogAttempts, 3)
    PLAIN_VALUE(int, RequestRetryDelaySeconds, 0)
    PLAIN_OBJECT(engine::String, RequestRetryDelayLogic)
    PLAIN_OBJECT(engine::String, SCNAppUniqueKey)

private:
    static engine::String* address(const char* path) {
        return engine::String::create(std::string(BuildSettings::webServerScheme) + BuildSettings::webServerURL + path);
    }
};
