/*
 * Stands in for the Java side of the native bridge inside the test process. Calls from C++ to Java
 * end in two handlers, which copy their arguments into the lists of messages and requests. In the
 * other direction, say() and reply() call the exported native functions directly, as Java would.
 * The handlers belong to the whole process, so one JavaLayer at a time should be alive.
 */
#include "Tests/Classes/Utils/Device/JavaLayer.h"

#include "Classes/App/AndroidNDKHelper.h"

namespace InProcessJava = platform::InProcessJava;

// Keeps a null Java string apart from an empty one: null gives an empty optional, "" gives an
// optional holding "".
static std::optional<std::string> text(const jvalue& value) {
    if (!value.l)
        return {};
    return platform::Java::textFrom(InProcessJava::environment(), static_cast<jstring>(value.l));
}

JavaLayer::JavaLayer() {
    platform::Java::setVirtualMachine(InProcessJava::virtualMachine());
    // The text is dereferenced unchecked, so a message must not be null.
    define([this](const jvalue* values) { messages.push_back(*text(values[0])); },
           [this](const jvalue* values) {
               // The URL must not be null either. A null content type becomes "", while session
               // data and body stay optional, so that a test can tell "not sent" from "empty".
               requests.push_back({values[0].j, *text(values[1]), text(values[2]).value_or(""), text(values[3]),
                                   text(values[4]), values[5].i, values[6].i});
           });
}

// The handlers hold a pointer to this object, so they are taken out before it goes.
JavaLayer::~JavaLayer() {
    define(nullptr, nullptr);
    platform::Java::setVirtualMachine(nullptr);
}

void JavaLayer::say(std::string_view json) {
    auto* environment = InProcessJava::environment();
    const jstring message = platform::Java::newText(environment, json);
    Java_com_easyndk_classes_AndroidNDKHelper_CPPNativeCallHandler(environment, nullptr, message);
    // Java frees local references when a native method returns to it. Here C++ is the caller, so
    // the reference is deleted by hand.
    environment->DeleteLocalRef(message);
}

void JavaLayer::reply(std::int64_t requestId, std::string_view body, bool success, int httpCode) {
    auto* environment = InProcessJava::environment();
    const jbyteArray bytes = InProcessJava::newBytes(body);
    Java_com_easyndk_classes_AndroidNDKHelper_CPPOkHttpCallHandler(environment, nullptr, requestId, bytes, success,
                                                                   httpCode, 1000, 2000);
    environment->DeleteLocalRef(bytes);
}

void JavaLayer::define(InProcessJava::StaticMethod onMessage, InProcessJava::StaticMethod onRequest) {
    const char* bridge = "com/easyndk/classes/AndroidNDKHelper";
    InProcessJava::define(bridge, "RecieveCppMessage", "(Ljava/lang/String;)V", std::move(onMessage));
    // The signature fixes the order in which the constructor reads the values: a long, four
    // strings, then two ints, which are values[0] to values[6].
    InProcessJava::define(bridge, "RecieveOkHttpRequest",
                          "(JLjava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;II)V",
                          std::move(onRequest));
}
