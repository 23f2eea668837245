#pragma once

#include "Classes/Server/ServerAPIService.h"
#include "Engine/Base/Assertion.h"

namespace BoosterMultiplier::Model {
class Mission;
}

/// One report. What is null is left out.
struct ElmahErrorData {
    StrongPointer<engine::String> method;        // the server method or the place of the error
    StrongPointer<engine::String> errorMessage;  // its limit goes by this text
    StrongPointer<engine::String> exceptionType;
    StrongPointer<Credentials> credentials;  // those of the last login for null
    StrongPointer<BoosterMultiplier::Model::Mission> mission;
    Optional<int> lineIndex;
    StrongPointer<engine::String> prettyFunction;

    /// JSON, escaped for the text that carries it. Without tokens, and with shortened ids of the device.
    engine::String* createParamsJson() const;
};

/// Writes to the server's error log, so often for each kind of message as the server allows in a session. Failed
/// assertions come here too.
class WriteErrorToElmahService : public ServerAPIService, public engine::CCFailedAssertionLoggerProtocol {
public:
    using Delegate = AbstractVoidDelegate1<ServerAPIResult*>;

    WriteErrorToElmahService();
    ~WriteErrorToElmahService() override;
    const char* description() const override { return "WriteErrorToElmahService"; }

    void writeErrorMessage(const ElmahErrorData& error, Delegate* delegate = nullptr);
    void writeErrorMessage(engine::String* method, engine::String* errorMessage,
                           engine::String* exceptionType = nullptr, Credentials* credentials = nullptr);
    void logAssertionFailure(const char* message, const char* function, int line) override;

    /// Takes the limits from a new games bundle.
    void setupLogLimits();
    bool isReachedLimits(const engine::String* errorMessage) const;
    void updateLimitCount(const engine::String* errorMessage);
    /// The limit that holds for the message: its own text, or a pattern of pieces joined by "*".
    engine::String* keyForMessage(const engine::String* errorMessage) const;

    /// Arrays of the limit and the count; null for no limits.
    PLAIN_OBJECT(engine::Dictionary, ErrorLimits)

private:
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, engine::String* text,
                                        ServerAPIServiceRequest* request) override;
    bool shouldReloginOnFailure() const override { return false; }
};
