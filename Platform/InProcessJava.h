#pragma once

#include <functional>
#include <string>

#include "Platform/JavaEnvironment.h"

/// A Java virtual machine without a phone, for the desktop and the tests: its classes are made of functions.
///
/// It has what passes between the library and its Java layer: texts, byte arrays and static methods without a result.
/// Any thread may use its environment.
namespace platform::InProcessJava {

JavaVM* virtualMachine();
JNIEnv* environment();

using StaticMethod = std::function<void(const jvalue* arguments)>;
/// Defines the method, or replaces it; an empty function takes it away.
void define(const std::string& className, const std::string& method, const std::string& signature, StaticMethod body);

/// A byte array with these bytes, to be released with DeleteLocalRef().
jbyteArray newBytes(std::string_view bytes);

}  // namespace platform::InProcessJava
