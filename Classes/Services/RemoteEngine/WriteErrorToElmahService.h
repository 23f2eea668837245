#pragma once

#include "Classes/Services/RemoteEngine/ServerAPIService.h"

/// Writes to the server's error log.
class WriteErrorToElmahService : public ServerAPIService {
public:
    const char* description() const override { return "WriteErrorToElmahService"; }

    /// `method` is the server method or the place of the error. All but the message may be null.
    void writeErrorMessage(engine::String* method, engine::String* errorMessage,
                           engine::String* exceptionType = nullptr, Credentials* credentials = nullptr);

private:
    bool shouldReloginOnFailure() const override { return false; }
};
