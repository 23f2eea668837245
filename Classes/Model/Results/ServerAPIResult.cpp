/*
 * Answers what became of a server call from the single code in its ServerAPIResultInfo. The
 * message and the predicates go through getResultCode(), so a result without an info behaves as
 * Unknown everywhere.
 */
#include "Classes/Model/Results/ServerAPIResult.h"

#include "Classes/Model/Results/ServerAPIServiceRequest.h"

ServerAPIResultInfo::ServerAPIResultInfo() = default;

// Defined here, where the request's type is complete; the header only declares it, and the strong
// pointer has to release it.
ServerAPIResultInfo::~ServerAPIResultInfo() = default;

ServerAPIServiceRequest* ServerAPIResultInfo::getRequest() const {
    return request;
}

void ServerAPIResultInfo::setRequest(ServerAPIServiceRequest* newRequest) {
    request = newRequest;
}

ServerAPIResult* ServerAPIResult::create(ServerAPIResultInfo* info) {
    auto* result = engine::autoreleased(new ServerAPIResult);
    result->setResultInfo(info);
    return result;
}

ServerAPIResultCode ServerAPIResult::getResultCode() const {
    return getResultInfo() ? getResultInfo()->getResultCode() : ServerAPIResultCode::Unknown;
}

engine::String* ServerAPIResult::getResultMessage() const {
    static constexpr const char* messages[] = {
        "Success",
        "Response is empty",
        "Response body is null",
        "Failed to reach server",
        "Failed to decode secured response",
        "Failed to uncompress response",
        "Failed to parse response data",
        "Wrong JSON format",
        "Unknown",
    };
    // Codes start at 1, so ServerNotReached, 4, takes messages[3]. A code of 0 wraps to a huge
    // index and gives null. Keep the texts in the order of the enum.
    const auto index = static_cast<std::size_t>(getResultCode()) - 1;
    return index < std::size(messages) ? engine::String::create(messages[index]) : nullptr;
}

bool ServerAPIResult::isEmpty() const {
    return getResultCode() == ServerAPIResultCode::EmptyResponse || getResultCode() == ServerAPIResultCode::NoBody;
}

bool ServerAPIResult::isFailedToRead() const {
    return getResultCode() == ServerAPIResultCode::NotParsed || getResultCode() == ServerAPIResultCode::WrongJSON;
}
