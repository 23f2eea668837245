#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace host {

/// How the server reads and writes what passes between it and the app. The code is the server's own and shares nothing
/// with the library's, so each checks the other.
struct ServerCall {
    std::string method;
    std::string parameters;
    std::string appKey;
    int compression = 0;  // 1 gzip, 2 none, 3 gzip and cipher
    std::string vector;   // of the cipher, 16 bytes

    /// Nothing when the body is no call.
    static std::optional<ServerCall> read(const std::string& body);
    /// The body of the reply whose result is `text`, packed as the call was.
    std::string makeReply(std::string_view text) const;
};

}  // namespace host
