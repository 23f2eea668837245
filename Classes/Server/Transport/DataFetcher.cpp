/*
 * Carries one HTTP request to the connector, at once or through a queue, and hands the reply to
 * the target's selector as a RemoteResponse.
 */
#include "Classes/Server/Transport/DataFetcher.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Transport/FetcherConnector.h"
#include "Classes/Server/Transport/RemoteResponse.h"

DataFetcher::DataFetcher(engine::String* url, engine::Object* target, Callback selector, engine::String* body)
    : target(target), selector(selector), body(body) {
    setURL(url);
}

DataFetcher::~DataFetcher() = default;

void DataFetcher::start() {
    running = true;
    locator()->getFetcherConnector()->fetch(this);
}

void DataFetcher::enqueue(long queueId) {
    locator()->getFetcherConnector()->enqueueFetcher(this, queueId);
}

void DataFetcher::responseReceived(Response reply) {
    // A failed request gets null data, even if some text came with it.
    auto* response =
        RemoteResponse::createWithData(reply.success ? engine::Data::create(std::move(reply.data)) : nullptr);
    response->setUserData(getUserData());
    response->setHttpResponseCode(reply.httpCode);
    response->setRequestSentTimestamp(reply.requestSentTimestamp);
    response->setCallbackReceivedTimestamp(reply.callbackReceivedTimestamp);
    // Cleared before the selector runs, so the target already sees a finished fetcher.
    running = false;
    selector.call(target, response);
}
