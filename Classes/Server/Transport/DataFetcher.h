#pragma once

#include <cstdint>
#include <string>

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Selector.h"
#include "Engine/Base/String.h"

class RemoteResponse;

/// One HTTP request. Its target is held until the reply, and so is the fetcher itself once it is on its way. Give it a
/// content type before that.
class DataFetcher final : public engine::Object {
public:
    using Callback = engine::Selector<RemoteResponse*>;

    /// A reply as it comes from the Java layer.
    struct Response {
        std::int32_t requestId;
        std::string data;
        bool success;
        std::int32_t httpCode;
        std::int64_t requestSentTimestamp;
        std::int64_t callbackReceivedTimestamp;
    };

    /// URL and body may be null.
    DataFetcher(engine::String* url, engine::Object* target, Callback selector, engine::String* body);
    ~DataFetcher() override;

    /// Sends the request now.
    void start();
    /// Sends it when all earlier ones of that queue have their replies, if the general configuration uses the queue.
    void enqueue(long queueId);
    void responseReceived(Response reply);

    engine::String* getBody() const { return body; }
    bool getRunning() const { return running; }

    PLAIN_OBJECT(engine::String, URL)
    PLAIN_OBJECT(engine::String, SessionData)
    PLAIN_OBJECT(engine::Object, UserData)  // comes back with the reply
    PLAIN_OBJECT(engine::String, ContentType)
    PLAIN_VALUE(double, Payload, 0)  // the caller's own

private:
    StrongPointer<engine::Object> target;
    Callback selector;
    StrongPointer<engine::String> body;
    bool running = false;
};
