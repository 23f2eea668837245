/*
 * Calls static Java methods from C++ and converts texts and byte arrays between the two.
 * setVirtualMachine() has to come first, as callStatic() gets the calling thread's environment
 * from that machine and returns false without one. It then finds class and method, turns the
 * arguments into JNI values, makes the call, and clears both the exception and the local
 * references. Texts go through one conversion template in either direction.
 */
#include "Platform/JavaEnvironment.h"

#include <algorithm>
#include <atomic>
#include <locale>
#include <vector>

namespace platform::Java {

namespace {

std::atomic<JavaVM*> virtualMachine = nullptr;

// Java's own UTF-8 differs from that of everybody else outside the basic plane, so texts pass in UTF-16.
using Utf16 = std::codecvt<char16_t, char8_t, std::mbstate_t>;

/// Converts what it can of `text`, and writes `unreadable` for each unit that makes no sense.
template <class To, class From, class Convert>
std::basic_string<To> converted(std::basic_string_view<From> text, std::size_t longest, Convert convert,
                                std::basic_string_view<To> unreadable) {
    // `longest` is the most units of output for one of input, so the result never has to grow. A
    // byte of UTF-8 gives at most one unit of UTF-16; a unit of UTF-16 gives at most three bytes,
    // as a surrogate pair takes four for its two. The replacement character fits as well, with one
    // unit or three bytes.
    std::basic_string<To> result(text.size() * longest, To());
    const From* from = text.data();
    const From* const end = from + text.size();
    To* to = result.data();
    while (from < end) {
        // A fresh state for each round keeps a broken sequence from spoiling what follows it.
        std::mbstate_t state{};
        (std::use_facet<Utf16>(std::locale::classic()).*convert)(state, from, end, from, to,
                                                                 result.data() + result.size(), to);
        // The conversion stopped at a unit it can't read: that one is replaced and skipped, so
        // each round moves on and the loop ends.
        if (from < end) {
            to = std::copy(unreadable.begin(), unreadable.end(), to);
            ++from;
        }
    }
    result.resize(to - result.data());
    return result;
}

std::u16string toUtf16(std::string_view text) {
    const std::u8string_view bytes(reinterpret_cast<const char8_t*>(text.data()), text.size());
    return converted<char16_t>(bytes, 1, &Utf16::in, {u"\uFFFD"});
}

std::string fromUtf16(std::u16string_view units) {
    const auto bytes = converted<char8_t>(units, 3, &Utf16::out, {u8"\uFFFD"});
    return {bytes.begin(), bytes.end()};
}

JNIEnv* currentEnvironment() {
    // Read once, so that the check and the call see the same machine. GetEnv doesn't attach a
    // thread, it only fails for one that isn't attached.
    JavaVM* machine = virtualMachine;
    void* environment = nullptr;
    return machine && machine->GetEnv(&environment, JNI_VERSION_1_6) == JNI_OK ? static_cast<JNIEnv*>(environment)
                                                                               : nullptr;
}

bool clearException(JNIEnv* environment) {
    if (!environment->ExceptionCheck())
        return false;
    environment->ExceptionClear();
    return true;
}

}  // namespace

void setVirtualMachine(JavaVM* machine) {
    virtualMachine = machine;
}

std::string textFrom(JNIEnv* environment, jstring text) {
    if (!text)
        return {};
    // The length counts UTF-16 units, not characters.
    std::u16string units(environment->GetStringLength(text), u'\0');
    environment->GetStringRegion(text, 0, static_cast<jsize>(units.size()), reinterpret_cast<jchar*>(units.data()));
    return fromUtf16(units);
}

std::string bytesFrom(JNIEnv* environment, jbyteArray array) {
    if (!array)
        return {};
    std::string bytes(environment->GetArrayLength(array), '\0');
    environment->GetByteArrayRegion(array, 0, static_cast<jsize>(bytes.size()), reinterpret_cast<jbyte*>(bytes.data()));
    return bytes;
}

jstring newText(JNIEnv* environment, std::string_view text) {
    const auto units = toUtf16(text);
    return environment->NewString(reinterpret_cast<const jchar*>(units.data()), static_cast<jsize>(units.size()));
}

bool callStatic(const char* className, const char* method, const char* signature,
                std::initializer_list<Argument> arguments) {
    JNIEnv* environment = currentEnvironment();
    if (!environment)
        return false;

    std::vector<jobject> references;
    // Notes each local reference for release at the end, also a null one, which the release skips.
    const auto local = [&](auto reference) {
        references.push_back(reference);
        return reference;
    };
    const auto call = [&] {
        const jclass holder = local(environment->FindClass(className));
        const jmethodID found = holder ? environment->GetStaticMethodID(holder, method, signature) : nullptr;
        if (!found)
            return;
        std::vector<jvalue> values;
        for (const auto& argument : arguments) {
            // The union's member has to match the signature: `i` for I, `j` for J, `l` for an
            // object.
            jvalue value{};
            if (const auto* text = std::get_if<const engine::String*>(&argument.value))
                value.l = *text ? local(newText(environment, (*text)->getText())) : nullptr;
            else if (const auto* number = std::get_if<std::int32_t>(&argument.value))
                value.i = *number;
            else
                value.j = std::get<std::int64_t>(argument.value);
            values.push_back(value);
        }
        environment->CallStaticVoidMethodA(holder, found, values.data());
    };
    call();
    // One check covers a missing class, a missing method and a method that throws, since each
    // leaves an exception pending.
    const bool failed = clearException(environment);
    for (const jobject reference : references)
        if (reference)
            environment->DeleteLocalRef(reference);
    return !failed;
}

}  // namespace platform::Java
