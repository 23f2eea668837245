#pragma once

#include <cstdint>

#include "Classes/Server/Requestors/PlainRequestor.h"

namespace engine {
class Data;
}
class GamesBundle;

/// Gets the games bundle, from the server or from the file that the last download left.
class GamesBundleRequestor : public PlainRequestor {
public:
    /// The bundle, how it went, the HTTP code and the time of arrival in milliseconds since 1970.
    using Caller = RequestorCaller<GamesBundle*, DataRequestResultCode, int, std::int64_t>;

    /// Downloads that version, keeps it and notes its version in the settings. One attempt.
    void requestGamesBundle(engine::Object* target, Caller::Callback selector, engine::String* version);
    /// Calls back at once. Without a readable file the general configuration's version is requested.
    void useCachedGamesBundle(engine::Object* target, Caller::Callback selector);

private:
    void onResponseReceived(RemoteResponse* response) override;
    GamesBundle* unpack(engine::Data* archive);

    Caller caller;
    StrongPointer<engine::String> requestedVersion;
};
