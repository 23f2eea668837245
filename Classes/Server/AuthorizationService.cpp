/*
 * Logs in by the method that fits the credentials and turns the answer into a result; the stored
 * credentials are named again when a failure is reported.
 */
#include "Classes/Server/AuthorizationService.h"

#include "Classes/Model/Parsers/LoginParser.h"

void AuthorizationService::login(::Credentials* credentials, Delegate* delegate) {
    setCredentials(credentials);
    // The device test comes first, so it wins over anonymous.
    const char* method = credentials->isDependsOnDeviceType() ? Methods::LOGIN_DEVICE
                         : credentials->isAnonymous()         ? Methods::LOGIN_QUICK
                                                              : Methods::LOGIN;
    setLastLoginMethod(String::create(method));
    call(method, Factory::createLoginBody(credentials), delegate);
}

ServerAPIResult* AuthorizationService::handleResponseData(ServerAPIResultInfo* info, String* text,
                                                          ServerAPIServiceRequest* request) {
    auto* result = AuthorizationResult::create(info);
    if (info->getResultCode() == ServerAPIResultCode::Success) {
        // The parsed result replaces the first one, and its code overwrites that of the info: an
        // answered login can still end as failed.
        result = LoginParser::parse(text);
        info->setResultCode(result->getResultCode());
        result->setResultInfo(info);  // it knows when the answer came
    } else {
        writeErrorToServer("login failed", result, getCredentials());
    }
    return delivered(result, request);
}
