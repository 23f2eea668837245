/*
 * Runs texts with bracketed conditions through performExpressions(), which changes the string in
 * place, and compares the result. Failed expressions show only in the log, so a sink counts their
 * lines during the test. It refers to a local variable, so the previous sink has to be put back
 * before the test ends.
 */
#include "Classes/Utils/Text/ExpressionUtils.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"

TEST(ExpressionUtils, replacesBracketsByTheirResults) {
    struct {
        const char *text, *result;
        // Only the last row expects failures. Four of its brackets lack a "?" or a proper
        // comparison and leave nothing; the fifth compares "a" with "a;b" and picks y. Spaces
        // count too, which makes "a " differ from " a", and an unclosed bracket drops the rest of
        // the text.
        int failures = 0;
    } cases[] = {
        {"plain", "plain"},
        {"[a==a?yes:no], [a==b?yes:no]", "yes, no"},
        {"[a!=b?yes]|[a==b?yes]", "yes|"},
        {"[a==b?:hidden]|[a==a?:hidden]", "hidden|"},
        {"[a==a&&b==c?x:y][a==b||c==c?x:y][a==a||q?x:y]", "yxx"},
        {"[a==b&&c==c||d==d?x:y]", "y"},  // what follows a failed "&&" isn't read
        {"[a == a?x:y]", "y"},
        {"[[b==b?c:d]==c?e:f]", "e"},
        {"a[]b]", "ab]"},
        {"a[b==b?c:d", "a"},
        {"a[ [b==b?c:d]", "a"},
        {"[a==b&&c==d]|[a=b?x:y]|[==b?x:y]|[a==a]|[a==a;b?x:y]", "||||y", 4},
    };
    engine::AutoreleasePool pool;
    int failures = 0;
    auto previousSink =
        engine::setLogSink([&](std::string_view line) { failures += line == "Expression operation failed."; });
    for (const auto& one : cases) {
        auto* text = engine::String::create(one.text);
        ExpressionUtils::performExpressions(text);
        EXPECT_EQ(text->getText(), one.result);
        // Reading the count also sets it back to 0 for the next row.
        EXPECT_EQ(std::exchange(failures, 0), one.failures) << one.text;
    }
    // Deep nesting must neither exhaust the stack nor leave brackets behind.
    auto* deep = engine::String::create(std::string(20000, '[') + std::string(20000, ']'));
    ExpressionUtils::performExpressions(deep);
    EXPECT_EQ(deep->getText(), "");
    engine::setLogSink(previousSink);
}
