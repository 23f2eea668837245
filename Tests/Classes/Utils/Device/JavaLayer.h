#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Platform/InProcessJava.h"

/// The app's Java layer, played by the test: it notes what it is asked and answers when told to.
class JavaLayer {
public:
    struct Request {
        std::int64_t id;
        std::string url;
        std::string contentType;
        std::optional<std::string> sessionData;
        std::optional<std::string> body;
        int connectTimeout;
        int readTimeout;
    };

    std::vector<std::string> messages;
    std::vector<Request> requests;

    JavaLayer();
    ~JavaLayer();

    /// A message from a Java thread; it is delivered in the next frame.
    static void say(std::string_view json);
    static void reply(std::int64_t requestId, std::string_view body, bool success = true, int httpCode = 200);
    static void define(platform::InProcessJava::StaticMethod onMessage,
                       platform::InProcessJava::StaticMethod onRequest);
};
