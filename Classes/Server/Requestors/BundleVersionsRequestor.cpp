/*
 * Downloads a JSON list and hands it to the waiting caller, who hears of a failure only when the
 * retries are used up.
 */
#include "Classes/Server/Requestors/BundleVersionsRequestor.h"

#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Utils/Text/CCJSONConverter.h"

void BundleVersionsRequestor::request(engine::Object* target, Caller::Callback selector, engine::String* url) {
    caller = {target, selector};
    // The qualifier is needed: this class's own request hides the inherited one.
    PlainRequestor::request(url);
}

void BundleVersionsRequestor::onResponseReceived(RemoteResponse* response) {
    if (response->isSuccess())
        caller.finish(CCJSONConverter::sharedConverter()->arrayFrom(response->getResponseData()->getView()),
                      DataRequestResultCode::Success);
    else if (!retry())
        caller.finish(nullptr, DataRequestResultCode::NoResponse);
}
