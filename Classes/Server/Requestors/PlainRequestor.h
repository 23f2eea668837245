#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Selector.h"
#include "Engine/Base/String.h"

class RemoteResponse;

/// How a plain download ended.
enum class DataRequestResultCode {
    Success = 1,       // fresh from the server
    SuccessFromCache,  // what an earlier download left
    NoResponse,
    NotDecoded,
    NotParsed,
};

/// What the player is told.
engine::String* getErrorMessageFromDataCode(DataRequestResultCode code);

/// The base of the downloads without an envelope.
class PlainRequestor : public engine::Object {
protected:
    void request(engine::String* newUrl);
    /// One more attempt at once. False after the fourth.
    bool retry();
    virtual void onResponseReceived(RemoteResponse* response) = 0;

    engine::String* getURL() const { return url; }

private:
    void send();

    StrongPointer<engine::String> url;
    int retryCount = 0;
};

/// Who waits for the result of a download; held until then.
template <class... Result>
class RequestorCaller {
public:
    using Callback = engine::Selector<Result...>;

    RequestorCaller() = default;
    RequestorCaller(engine::Object* target, Callback selector) : target(target), selector(selector) {}

    /// Calls back, once.
    void finish(Result... result) {
        const auto caller = std::exchange(*this, {});
        caller.selector.call(caller.target, result...);
    }

private:
    StrongPointer<engine::Object> target;
    Callback selector;
};
