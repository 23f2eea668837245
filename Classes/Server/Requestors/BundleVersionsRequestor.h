#pragma once

#include "Classes/Server/Requestors/PlainRequestor.h"

namespace engine {
class Array;
}

/// Fetches the list that says which version each game's resource pack has.
class BundleVersionsRequestor : public PlainRequestor {
public:
    using Caller = RequestorCaller<engine::Array*, DataRequestResultCode>;

    /// The selector gets the list, or null after four failed attempts.
    void request(engine::Object* target, Caller::Callback selector, engine::String* url);

private:
    void onResponseReceived(RemoteResponse* response) override;

    Caller caller;
};
