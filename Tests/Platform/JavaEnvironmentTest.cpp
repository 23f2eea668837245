/*
 * Calls static Java methods through platform::Java, with InProcessJava as the virtual machine, and
 * passes texts to Java strings and back. Methods are defined as lambdas that receive the raw
 * jvalue arguments.
 */
#include "Platform/JavaEnvironment.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Platform/InProcessJava.h"

using namespace platform;

TEST(JavaEnvironment, callsStaticMethods) {
    engine::AutoreleasePool pool;
    Java::setVirtualMachine(InProcessJava::virtualMachine());
    std::vector<std::string> heard;
    InProcessJava::define("a/B", "say", "(Ljava/lang/String;IJLjava/lang/String;)V", [&](const jvalue* arguments) {
        heard.push_back(Java::textFrom(InProcessJava::environment(), static_cast<jstring>(arguments[0].l)));
        heard.push_back(engine::format("%d %lld", arguments[1].i, static_cast<long long>(arguments[2].j)));
        EXPECT_EQ(arguments[3].l, nullptr);
    });
    // Characters of two, three and four bytes in UTF-8; the fourth kind needs a surrogate pair in
    // Java's UTF-16. The replacement character must survive as a character of its own.
    const std::string text = "caf\u00E9 \u20AC \U0001F3B0 \uFFFD";
    const auto call = [&](const char* method) {
        // 2 to the power of 40 is 1099511627776, which would not survive being cut to 32 bits.
        return Java::callStatic("a/B", method, "(Ljava/lang/String;IJLjava/lang/String;)V",
                                {engine::String::create(text), 7, std::int64_t{1} << 40, nullptr});
    };
    EXPECT_TRUE(call("say"));
    EXPECT_THAT(heard, testing::ElementsAre(text, "7 1099511627776"));
    EXPECT_FALSE(call("sing"));
    // A method that isn't found must leave no exception pending, since most JNI calls aren't
    // allowed while one is.
    EXPECT_FALSE(InProcessJava::environment()->ExceptionCheck());
    // The lambda refers to heard, which ends with this test, so it must not stay defined.
    InProcessJava::define("a/B", "say", "(Ljava/lang/String;IJLjava/lang/String;)V", nullptr);
    Java::setVirtualMachine(nullptr);
    EXPECT_FALSE(call("say"));
}

TEST(JavaEnvironment, brokenTextsDontStopIt) {
    auto* environment = InProcessJava::environment();
    const auto passed = [&](std::string_view text) {
        const jstring reference = Java::newText(environment, text);
        const auto result = Java::textFrom(environment, reference);
        environment->DeleteLocalRef(reference);
        return result;
    };
    // The stray FF becomes one replacement character, the cut-off sequence E2 82 one for each
    // byte.
    EXPECT_EQ(passed("a\xFF"
                     "b\xE2\x82"),
              "a\uFFFDb\uFFFD\uFFFD");
    // The first half of a surrogate pair without its second; the x after it must not be swallowed.
    const jchar half[] = {0xD83C, 'x'};
    const jstring reference = environment->NewString(half, 2);
    EXPECT_EQ(Java::textFrom(environment, reference), "\uFFFDx");
    environment->DeleteLocalRef(reference);
}
