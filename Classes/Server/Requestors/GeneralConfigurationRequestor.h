#pragma once

#include "Classes/Server/Requestors/PlainRequestor.h"

class GeneralConfiguration;

/// Fetches the general configuration: the first thing that the game asks of the server.
class GeneralConfigurationRequestor : public PlainRequestor {
public:
    using Caller = RequestorCaller<GeneralConfiguration*, DataRequestResultCode>;

    /// After four failed attempts the copy of an earlier start serves. The selector gets null when there is none.
    void requestCofiguration(engine::Object* target, Caller::Callback selector);

private:
    void onResponseReceived(RemoteResponse* response) override;
    void finishWithCache(DataRequestResultCode failure);
    engine::String* getAppConfigURL();

    Caller caller;
    StrongPointer<engine::String> appConfigURL;  // for the life of the object, its time included
};
