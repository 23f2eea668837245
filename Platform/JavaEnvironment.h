#pragma once

#include <jni.h>

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

#include "Engine/Base/String.h"

/// The way into the app's Java layer.
namespace platform::Java {

/// The virtual machine that loaded the library.
void setVirtualMachine(JavaVM* machine);

/// UTF-8; null gives an empty text.
std::string textFrom(JNIEnv* environment, jstring text);
std::string bytesFrom(JNIEnv* environment, jbyteArray bytes);
jstring newText(JNIEnv* environment, std::string_view text);

/// A number, of the width that the method declares, or a text; a null text is Java's null.
class Argument {
public:
    Argument(std::int32_t number) : value(number) {}
    Argument(std::int64_t number) : value(number) {}
    Argument(const engine::String* text) : value(text) {}

    std::variant<std::int32_t, std::int64_t, const engine::String*> value;
};

/// Calls a static method without a result. False when there is none of that signature, when it throws, and on a thread
/// that Java doesn't know.
bool callStatic(const char* className, const char* method, const char* signature,
                std::initializer_list<Argument> arguments);

}  // namespace platform::Java
