#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Data.h"
#include "Engine/Base/String.h"

/// The reply to an HTTP request as its receiver sees it.
class RemoteResponse final : public engine::Object {
public:
    /// Without data it is a failure; an empty body is data too.
    static RemoteResponse* createWithData(engine::Data* data) { return engine::autoreleased(new RemoteResponse(data)); }

    bool isSuccess() const { return responseData; }
    engine::Data* getResponseData() const { return responseData; }
    /// The body up to its first zero byte; null for a failure.
    engine::String* getResponseString() const {
        return responseData ? engine::String::create(responseData->getBytes()) : nullptr;
    }

    PLAIN_OBJECT(engine::Object, UserData)  // the fetcher's
    PLAIN_VALUE(int, HttpResponseCode, -1)  // as the Java layer reports it, and so the times
    PLAIN_VALUE(long long, RequestSentTimestamp, 0)
    PLAIN_VALUE(long long, CallbackReceivedTimestamp, 0)

private:
    explicit RemoteResponse(engine::Data* data) : responseData(data) {}

    StrongPointer<engine::Data> responseData;
};
