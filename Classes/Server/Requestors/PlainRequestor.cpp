/*
 * Runs a download for its subclasses: request() starts a new count, and a subclass may call
 * retry() from its response handler to send the same address again.
 */
#include "Classes/Server/Requestors/PlainRequestor.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Transport/FetcherFactory.h"

engine::String* getErrorMessageFromDataCode(DataRequestResultCode code) {
    switch (code) {
        case DataRequestResultCode::NoResponse:
            return engine::String::create("Failed to get response");
        case DataRequestResultCode::NotDecoded:
            return engine::String::create("Failed to decode response");
        case DataRequestResultCode::NotParsed:
            return engine::String::create("Failed to parse content");
        // Both kinds of success end up here.
        default:
            return engine::String::create("Success");
    }
}

void PlainRequestor::request(engine::String* newUrl) {
    url = newUrl;
    retryCount = 0;
    send();
}

bool PlainRequestor::retry() {
    // Counts the repeats, not the first attempt: 1 + 3 makes four sends.
    if (retryCount == 3)
        return false;
    ++retryCount;
    send();
    return true;
}

void PlainRequestor::send() {
    // The method is virtual, so the response reaches the subclass's override.
    auto* fetcher = locator()->getFetcherFactory()->create(url, this, &PlainRequestor::onResponseReceived);
    fetcher->setContentType(engine::String::create("application/json; charset=UTF-8"));
    fetcher->start();
}
