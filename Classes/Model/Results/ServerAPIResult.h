#pragma once

#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Data.h"

class ServerAPIServiceRequest;

/// How a call to the server went.
enum class ServerAPIResultCode {
    Success = 1,
    EmptyResponse,
    NoBody,
    ServerNotReached,
    NotDeciphered,
    NotUncompressed,
    NotParsed,
    WrongJSON,
    Unknown,
};

/// What is known of an answer before it is read.
class ServerAPIResultInfo : public engine::Object {
public:
    static ServerAPIResultInfo* create(ServerAPIResultCode code = ServerAPIResultCode::Success) {
        auto* info = engine::autoreleased(new ServerAPIResultInfo);
        info->setResultCode(code);
        return info;
    }
    ServerAPIResultInfo();
    ~ServerAPIResultInfo() override;

    /// The request that was answered.
    ServerAPIServiceRequest* getRequest() const;
    void setRequest(ServerAPIServiceRequest* newRequest);

    PLAIN_VALUE(ServerAPIResultCode, ResultCode, ServerAPIResultCode::Success)
    PLAIN_VALUE(long, HttpResponseCode, 0)
    PLAIN_VALUE(long long, RequestSentTimestamp, 0)
    PLAIN_VALUE(long long, ResponseReceivedTimestamp, 0)

private:
    StrongPointer<ServerAPIServiceRequest> request;
};

/// What a service hands to its caller, success or not. Calls whose answer carries more than a player have
/// subclasses with what was read.
class ServerAPIResult : public engine::Object {
public:
    static ServerAPIResult* create(ServerAPIResultInfo* info);

    /// Unknown without an info.
    ServerAPIResultCode getResultCode() const;
    /// Null for a code that has no message.
    engine::String* getResultMessage() const;

    virtual bool isSuccess() const { return getResultCode() == ServerAPIResultCode::Success; }
    bool isEmpty() const;
    bool isFailedToReach() const { return getResultCode() == ServerAPIResultCode::ServerNotReached; }
    bool isFailedToRead() const;
    bool isFailedToDecode() const { return getResultCode() == ServerAPIResultCode::NotDeciphered; }
    bool isFailedToUncompress() const { return getResultCode() == ServerAPIResultCode::NotUncompressed; }

    PLAIN_OBJECT(ServerAPIResultInfo, ResultInfo)
    PLAIN_OBJECT(ZuvPlayer, Player)  // the updated player, where the answer has one
    PLAIN_OBJECT(engine::Data, Data)
    PLAIN_OBJECT(engine::String, DataString)
};

/// create() of a result class.
#define RESULT_CREATE(Class)                            \
    static Class* create(ServerAPIResultInfo* info) {   \
        auto* result = engine::autoreleased(new Class); \
        result->setResultInfo(info);                    \
        return result;                                  \
    }

/// A result with one thing read.
template <class Callback_>
class GenericServerAPIResult : public ServerAPIResult {
public:
    RESULT_CREATE(GenericServerAPIResult)
    PLAIN_OBJECT(Callback_, Callback)
};
