#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Data.h"
#include "Engine/Base/String.h"

/// How the opening of an answer's envelope went.
enum class SecuredMethodErrorCode {
    None,
    NoReply,
    Unreadable,
    Undecodable,
    Empty,
    DecodingFailed,
    DecompressionFailed,
    BodyNull,
};

/// An answer out of its envelope.
class SecureMethodResult final : public engine::Object {
public:
    static SecureMethodResult* create() { return engine::autoreleased(new SecureMethodResult); }

    bool isSuccess() const { return getErrorCode() == SecuredMethodErrorCode::None && getResultData(); }
    /// The server may answer with the text "null".
    bool containData() const { return isSuccess() && getResultData()->getText() != "null"; }

    PLAIN_VALUE(int, HttpResponseCode, -1)
    PLAIN_VALUE(long long, RequestSentTimestamp, 0)
    PLAIN_VALUE(long long, ResponseReceivedTimestamp, 0)
    PLAIN_VALUE(SecuredMethodErrorCode, ErrorCode, SecuredMethodErrorCode::None)
    PLAIN_OBJECT(engine::String, ResultData)
    PLAIN_OBJECT(engine::Data, RawResponseData)  // the reply's body as it came
};
