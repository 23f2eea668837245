#pragma once

#include <cstdint>
#include <optional>
#include <stop_token>
#include <string>

namespace host {

/// A request as the library hands it over. With a body it's a POST.
struct HttpRequest {
    std::string url;
    std::string contentType;
    std::optional<std::string> sessionData;
    std::optional<std::string> body;
    int connectTimeout = 0;  // seconds
    int readTimeout = 0;     // seconds without a byte
};

struct HttpReply {
    std::string body;
    bool success = false;
    int code = 0;
    std::int64_t sent = 0;      // milliseconds since 1970
    std::int64_t received = 0;  // milliseconds since 1970
};

/// Waits for the reply. All hosts are taken for 127.0.0.1 with `port`: no request leaves the machine.
HttpReply sendRequest(const HttpRequest& request, int port, std::stop_token stop = {});

}  // namespace host
