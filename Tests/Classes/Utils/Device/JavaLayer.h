#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Classes/App/AndroidNDKHelper.h"
#include "Engine/Director/Director.h"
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

    JavaLayer() {
        platform::Java::setVirtualMachine(platform::InProcessJava::virtualMachine());
        define([this](const jvalue* values) { messages.push_back(*text(values[0])); },
               [this](const jvalue* values) {
                   requests.push_back({values[0].j, *text(values[1]), text(values[2]).value_or(""), text(values[3]),
                                       text(values[4]), values[5].i, values[6].i});
               });
    }
    ~JavaLayer() {
        define(nullptr, nullptr);
        platform::Java::setVirtualMachine(nullptr);
    }

    /// A message from a Java thread; it is delivered in the next frame.
    static void say(std::string_view json) {
        auto* environment = platform::InProcessJava::environment();
        const jstring message = platform::Java::newText(environment, json);
        Java_com_easyndk_classes_AndroidNDKHelper_CPPNativeCallHandler(environment, nullptr, message);
        environment->DeleteLocalRef(message);
    }

    static void reply(std::int64_t requestId, std::string_view body, bool success = true, int httpCode = 200) {
        auto* environment = platform::InProcessJava::environment();
        const jbyteArray bytes = platform::InProcessJava::newBytes(body);
        Java_com_easyndk_classes_AndroidNDKHelper_CPPOkHttpCallHandler(environment, nullptr, requestId, bytes, success,
                                                                       httpCode, 1000, 2000);
        environment->DeleteLocalRef(bytes);
    }

    static void define(platform::InProcessJava::StaticMethod onMessage,
                       platform::InProcessJava::StaticMethod onRequest) {
        const char* bridge = "com/easyndk/classes/AndroidNDKHelper";
        platform::InProcessJava::define(bridge, "RecieveCppMessage", "(Ljava/lang/String;)V", std::move(onMessage));
        platform::InProcessJava::define(
            bridge, "RecieveOkHttpRequest",
            "(JLjava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;II)V", std::move(onRequest));
    }

private:
    static std::optional<std::string> text(const jvalue& value) {
        if (!value.l)
            return {};
        return platform::Java::textFrom(platform::InProcessJava::environment(), static_cast<jstring>(value.l));
    }
};
