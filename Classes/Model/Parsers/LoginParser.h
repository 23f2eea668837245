#pragma once

#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Utils/Text/JsonFields.h"

class AuthorizationResult;

/// The answer to a login, and the requests of friends, which come elsewhere too.
class LoginParser : public TextParser<LoginParser, AuthorizationResult> {
public:
    using TextParser::parse;
    /// Never null; the code of an answer that can't be read says so.
    static AuthorizationResult* parse(const engine::Dictionary* json);

    /// The last one first; null when there is no array.
    static engine::Array* parsePendingRequests(const char* text);
    static engine::Array* parsePendingRequests(const engine::Array* requests);
    static engine::Array* parsePendingRequests(const engine::Dictionary* json) {
        return parsePendingRequests(getArray(json, "PendingRequest"));
    }
    static PendingRequest* parsePendingRequest(const char* text) { return parsePendingRequest(jsonObjectFrom(text)); }
    static PendingRequest* parsePendingRequest(const engine::Dictionary* json);
};
