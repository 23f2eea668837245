/*
 * Evaluates expressions in an ExpressionScope and compares the results as text, so that a number's
 * type shows as well as its value. A scope holds the names that expressions use and keeps those
 * they assign. Whatever has no value must end in an ExpressionError.
 */
#include "Platform/Expression.h"

#include <gtest/gtest.h>

using platform::ExpressionError;
using platform::ExpressionScope;

namespace {

std::string evaluate(ExpressionScope& scope, std::string_view expression) {
    return ExpressionScope::toText(scope.evaluate(expression));
}

}  // namespace

TEST(Expression, hasTheValueThatItSays) {
    // Division stays whole where it comes out even: 12/4 is 3, but 10/4 is 2.5. Whole numbers
    // beyond 64 bits turn into floating point instead of wrapping around, while the smallest one,
    // -9223372036854775808, still fits. Branches that aren't taken aren't evaluated: "0 && unknown
    // / 0" is false, though unknown alone throws. "1 < 2 == 0" compares first, then asks whether
    // true equals 0.
    const struct {
        const char* expression;
        const char* value;
    } cases[] = {
        {"1+2*3", "7"},
        {"(1 + 2) * 3", "9"},
        {"10-4-3", "3"},
        {"-2 - -3", "1"},
        {"12/4", "3"},
        {"10/4", "2.5"},
        {"7 % 4", "3"},
        {"1.5e3 + .5", "1500.5"},
        {"9223372036854775807 + 1", "9.22337e+18"},
        {"-9223372036854775807 - 1", "-9223372036854775808"},
        {"(-9223372036854775807 - 1) / -1", "9.22337e+18"},
        {"(-9223372036854775807 - 1) % -1", "0"},
        {"stars >= 12 && stars != 13", "true"},
        {"1 < 2 == 0", "false"},
        {"!stars || 0.0", "false"},
        {"true + true", "2"},
        {"'gold' == \"gold\"", "true"},
        {"'gold' == 1", "false"},
        {"'a' < 'b'", "true"},
        {"'star_' + stars + '.png'", "\"star_12.png\""},
        {"stars > 10 ? 'many' : 'few'", "\"many\""},
        {"0 ? 1 : 0 ? 2 : 3", "3"},
        {"0 && unknown / 0", "false"},
        {"stars == 0 ? 0 : 120 / stars", "10"},
        {"max(2, 3) + min(2, 3.5) + abs(-4)", "9"},
        {"floor(2.5) + ceil(2.5) + round(2.5) + int('2.5')", "10"},
        {"pow(2, 10) + sqrt(16)", "1028"},
        {"", "None"},
        {" ", "None"},
    };
    for (auto [expression, value] : cases) {
        // A new scope for each case, so none depends on the one before.
        ExpressionScope scope;
        // A number under the name true, which is why "true + true" is 2.
        scope.set("true", 1);
        scope.set("stars", 12);
        EXPECT_EQ(evaluate(scope, expression), value) << expression;
    }
}

TEST(Expression, keepsWhatIsAssigned) {
    // Both expressions share this scope; the second reads what the first has assigned.
    ExpressionScope scope;
    EXPECT_EQ(evaluate(scope, "half = 7 / 2"), "3.5");
    EXPECT_EQ(evaluate(scope, "half == 3.5"), "true");
}

TEST(Expression, throwsWhenThereIsNoValue) {
    ExpressionScope scope;
    // The last three nest 100000 deep: they must throw as the others do, not exhaust the stack.
    // "1e999" is too large for a double, and "1,234" has a comma outside a call.
    const std::string wrong[] = {"1+",
                                 "1 2",
                                 "(1",
                                 "1)",
                                 "unknown",
                                 "'text",
                                 "'a' * 2",
                                 "'a' < 1",
                                 "1/0",
                                 "1 % 0",
                                 "0.0/0",
                                 "1,234",
                                 "cat.png",
                                 "1 ? 2",
                                 "= 1",
                                 "1 = 2",
                                 "max(1)",
                                 "f(1)",
                                 "1 & 2",
                                 "{}",
                                 "1e999",
                                 "\xC3\xA9",
                                 std::string(100000, '('),
                                 std::string(100000, '-') + "1",
                                 std::string(100000, '!')};
    // The message shows just the first 20 characters, because of the very long ones.
    for (const auto& expression : wrong)
        EXPECT_THROW(scope.evaluate(expression), ExpressionError) << expression.substr(0, 20);
}
