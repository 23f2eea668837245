#pragma once

#include "Classes/Model/Results/AuthorizationResult.h"
#include "Classes/Server/Credentials.h"
#include "Classes/Server/TypedServerAPIService.h"

/// Logs in. The result has a player, or the login has failed.
class AuthorizationService : public TypedServerAPIService<AuthorizationResult> {
public:
    AuthorizationService()
        : TypedServerAPIService({.name = "AuthorizationService", .relogins = false, .debugTag = "LastLoginResponse"}) {
        reportsConnectionIssues = true;
    }
    void login(Credentials* credentials, Delegate* delegate);

    // Of the last login.
    PLAIN_OBJECT(::Credentials, Credentials)
    PLAIN_OBJECT(engine::String, LastLoginMethod)

private:
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, String* text,
                                        ServerAPIServiceRequest* request) override;
};
