/*
 * Answers JNI calls with two tables of function pointers that lead to C++ functions. define()
 * fills a map of methods; a caller gets the environment through GetEnv, finds a class, then a
 * method ID, and calls the method with its arguments. References are heap objects cast to JNI's
 * pointer types, and whoever receives one frees it with DeleteLocalRef. The mutex guards the map,
 * while a pending exception belongs to its thread, as in Java.
 */
#include "Platform/InProcessJava.h"

#include <algorithm>
#include <map>
#include <mutex>

namespace platform::InProcessJava {

namespace {

/// What a reference leads to: a text, an array of bytes or a class.
struct Value {
    std::u16string text;
    std::string bytes;
    std::string className;
};

std::mutex mutex;
std::map<std::string, StaticMethod> methods;  // by class, name and signature
thread_local bool exceptionPending = false;

template <class Reference>
Reference newReference(Value value) {
    return reinterpret_cast<Reference>(new Value(std::move(value)));
}

// Takes only what newReference() made, and never null.
Value& valueOf(jobject reference) {
    return *reinterpret_cast<Value*>(reference);
}

// "a/B", "run" and "(I)V" give "a/B.run(I)V", so overloads have entries of their own.
std::string keyOf(const std::string& className, const std::string& method, const std::string& signature) {
    return className + '.' + method + signature;
}

JNINativeInterface_ makeFunctions() {
    // The slots that aren't set below stay null and must not be called.
    JNINativeInterface_ functions{};
    // Succeeds for any name; a class without methods is noticed only when GetStaticMethodID looks
    // for one.
    functions.FindClass = [](JNIEnv*, const char* name) { return newReference<jclass>({{}, {}, name}); };
    functions.GetStaticMethodID = [](JNIEnv*, jclass holder, const char* name, const char* signature) {
        std::lock_guard lock(mutex);
        // The ID is the address of the map's entry, which stays where it is until define() erases
        // that entry.
        const auto found = methods.find(keyOf(valueOf(holder).className, name, signature));
        exceptionPending = found == methods.end();
        return exceptionPending ? nullptr : reinterpret_cast<jmethodID>(&*found);
    };
    functions.CallStaticVoidMethodA = [](JNIEnv*, jclass, jmethodID method, const jvalue* arguments) {
        // The body is copied under the lock and run without it, so that it may itself call
        // define() or another method without a deadlock.
        std::unique_lock lock(mutex);
        const auto body = reinterpret_cast<decltype(methods)::value_type*>(method)->second;
        lock.unlock();
        body(arguments);
    };
    functions.NewString = [](JNIEnv*, const jchar* units, jsize length) {
        return newReference<jstring>({{units, units + length}, {}, {}});
    };
    functions.GetStringLength = [](JNIEnv*, jstring text) { return static_cast<jsize>(valueOf(text).text.size()); };
    functions.GetStringRegion = [](JNIEnv*, jstring text, jsize start, jsize length, jchar* units) {
        std::copy_n(valueOf(text).text.begin() + start, length, units);
    };
    functions.GetArrayLength = [](JNIEnv*, jarray array) { return static_cast<jsize>(valueOf(array).bytes.size()); };
    functions.GetByteArrayRegion = [](JNIEnv*, jbyteArray array, jsize start, jsize length, jbyte* bytes) {
        std::copy_n(valueOf(array).bytes.begin() + start, length, bytes);
    };
    functions.DeleteLocalRef = [](JNIEnv*, jobject reference) { delete reinterpret_cast<Value*>(reference); };
    functions.ExceptionCheck = [](JNIEnv*) { return static_cast<jboolean>(exceptionPending); };
    functions.ExceptionClear = [](JNIEnv*) { exceptionPending = false; };
    return functions;
}

}  // namespace

JNIEnv* environment() {
    static const JNINativeInterface_ functions = makeFunctions();
    static JNIEnv instance{&functions};
    return &instance;
}

JavaVM* virtualMachine() {
    static const JNIInvokeInterface_ functions = [] {
        JNIInvokeInterface_ table{};
        table.GetEnv = [](JavaVM*, void** result, jint) {
            *result = environment();
            return jint{JNI_OK};
        };
        return table;
    }();
    static JavaVM instance{&functions};
    return &instance;
}

// Replacing a body keeps the map's entry, so IDs that were found earlier run the new one.
void define(const std::string& className, const std::string& method, const std::string& signature, StaticMethod body) {
    std::lock_guard lock(mutex);
    if (body)
        methods[keyOf(className, method, signature)] = std::move(body);
    else
        methods.erase(keyOf(className, method, signature));
}

jbyteArray newBytes(std::string_view bytes) {
    return newReference<jbyteArray>({{}, std::string(bytes), {}});
}

}  // namespace platform::InProcessJava
