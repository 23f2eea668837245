/*
 * Chooses at compile time between the executor with the envelope and a stub without it. The stub
 * keeps the inherited way of sending and receiving and replaces only the two ends, the request's
 * body and the reading of the reply.
 */
#include "Classes/Server/SecuredMethods/SecuredMethodExecutorFactory.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Server/SecuredMethods/SecureMethodResult.h"
#include "Classes/Server/SecuredMethods/SecuredMethods.h"
#include "Classes/Server/Transport/RemoteResponse.h"

// The parameters are ignored: the body is the same for each method. There is no vector, hence the
// null user data.
void SecureMethodStub::execute(const engine::String* methodName, engine::String*, engine::Object* target,
                               Callback callback) {
    const auto& server = IocContainer::currentGeneralConfiguration()->getServerAPIUrl()->getText();
    send(server + "/" + methodName->getText(),
         engine::format(R"({"iUserId":"1","iSCNAppUniqueKey":"%s"})", BuildSettings::appUniqueKey), nullptr, target,
         callback);
}

void SecureMethodStub::readResponse(RemoteResponse* response, SecureMethodResult* result) const {
    result->setResultData(response->getResponseString());
}

SecuredMethodExecutor* SecuredMethodExecutorFactory::create() {
    if constexpr (SecuredMethods::ENABLED)
        return engine::autoreleased(new SecuredMethodExecutor(getFetcherFactory()));
    else
        return engine::autoreleased(new SecureMethodStub(getFetcherFactory()));
}
