#pragma once

#include "Classes/Server/SecuredMethods/SecuredMethodExecutor.h"
#include "Classes/Server/Transport/FetcherFactory.h"

/// Sends plain test requests, for a server without the envelope.
class SecureMethodStub : public SecuredMethodExecutor {
public:
    using SecuredMethodExecutor::SecuredMethodExecutor;
    void execute(const engine::String* methodName, engine::String* parameters, engine::Object* target,
                 Callback callback) override;

private:
    void readResponse(RemoteResponse* response, SecureMethodResult* result) const override;
};

/// Makes an executor for each call.
class SecuredMethodExecutorFactory : public engine::Object {
public:
    SecuredMethodExecutor* create();

    PLAIN_OBJECT(FetcherFactory, FetcherFactory)
};
