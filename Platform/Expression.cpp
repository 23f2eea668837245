/*
 * Evaluates an expression in one pass, without building a tree: Reader computes each value as soon
 * as it has read it. Its methods call each other from the weakest binding to the strongest, from
 * readStatement through readChoice, readBinary and readUnary to readOperand. Reader works on the
 * scope's own values, so an assignment is still there at the next evaluate. Parts that a condition
 * rules out are read for their form while the flag counts is off, and errors leave as
 * ExpressionError.
 */
#include "Platform/Expression.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <compare>
#include <functional>
#include <optional>
#include <span>
#include <vector>

#include "Engine/Base/String.h"

namespace platform {

namespace {

using Value = ExpressionScope::Value;
using Values = std::map<std::string, Value>;

// readChoice and readUnary both count towards it, so a pair of parentheses costs two levels: 49
// around a number pass, 50 throw.
constexpr int deepest = 100;  // of parentheses and signs

const std::string* text(const Value& value) {
    return std::get_if<std::string>(&value);
}

// A bool counts as 0 or 1. A real gives nothing, even when it is 2.0.
std::optional<std::int64_t> integer(const Value& value) {
    if (const bool* flag = std::get_if<bool>(&value))
        return *flag;
    const auto* number = std::get_if<std::int64_t>(&value);
    return number ? std::optional(*number) : std::nullopt;
}

double number(const Value& value) {
    if (const auto whole = integer(value))
        return static_cast<double>(*whole);
    if (const double* real = std::get_if<double>(&value))
        return *real;
    throw ExpressionError("a number is missing");
}

// Empty text, None, false and zero are false. Text and None have to be sorted out first, because
// number throws on them.
bool truth(const Value& value) {
    if (const std::string* characters = text(value))
        return !characters->empty();
    return !std::holds_alternative<std::monostate>(value) && number(value) != 0;
}

// Text comes without the quotes that toText would put around it.
std::string plainText(const Value& value) {
    return text(value) ? *text(value) : ExpressionScope::toText(value);
}

Value wholeOrReal(double value) {
    // Converting a real beyond 64 bits would be undefined, so such values stay real, and so does
    // NaN, for which the comparison is false. The conversion cuts off any fraction.
    return std::abs(value) < 0x1p63 ? Value(static_cast<std::int64_t>(value)) : Value(value);
}

double nonzero(double divisor) {
    return divisor != 0 ? divisor : throw ExpressionError("a division by zero");
}

/// `whole` computes with integers and answers true when the result is none.
Value calculate(const Value& left, const Value& right, bool (*whole)(std::int64_t, std::int64_t, std::int64_t*),
                double (*real)(double, double)) {
    // Integers stay exact as long as the result fits. If `whole` reports that it doesn't, the same
    // operands are computed again as reals: 9223372036854775807 + 1 becomes about 9.22e18. Text or
    // None among the operands ends in number's exception.
    const auto a = integer(left);
    const auto b = integer(right);
    std::int64_t result;
    if (a && b && !whole(*a, *b, &result))
        return result;
    return real(number(left), number(right));
}

Value add(const Value& left, const Value& right) {
    // One text is enough to join both sides. As signs of equal strength work from the left, 1 + 2
    // + "a" gives "3a", but "a" + 1 + 2 gives "a12".
    if (text(left) || text(right))
        return plainText(left) + plainText(right);
    return calculate(
        left, right, [](auto a, auto b, auto* sum) { return __builtin_add_overflow(a, b, sum); },
        [](double a, double b) { return a + b; });
}

Value subtract(const Value& left, const Value& right) {
    return calculate(
        left, right, [](auto a, auto b, auto* difference) { return __builtin_sub_overflow(a, b, difference); },
        [](double a, double b) { return a - b; });
}

Value multiply(const Value& left, const Value& right) {
    return calculate(
        left, right, [](auto a, auto b, auto* product) { return __builtin_mul_overflow(a, b, product); },
        [](double a, double b) { return a * b; });
}

Value divide(const Value& left, const Value& right) {
    return calculate(
        left, right,
        [](auto a, auto b, auto* quotient) {
            // The smallest integer divided by -1 overflows, which is undefined, so that quotient
            // is computed as a checked product. Zero answers true and goes on to the real
            // division, where nonzero throws.
            if (b == 0 || b == -1)
                return b == 0 || __builtin_mul_overflow(a, b, quotient);
            *quotient = a / b;
            // Only a division without rest stays whole: 6 / 3 is 2, 7 / 2 is 3.5.
            return a % b != 0;
        },
        [](double a, double b) { return a / nonzero(b); });
}

Value remainder(const Value& left, const Value& right) {
    return calculate(
        left, right,
        [](auto a, auto b, auto* rest) {
            *rest = b == 0 || b == -1 ? 0 : a % b;
            // For -1 the rest is 0 without using %, which would be undefined for the smallest
            // integer. The sign follows the left side, as with fmod: -7 % 3 is -1.
            return b == 0;
        },
        [](double a, double b) { return std::fmod(a, nonzero(b)); });
}

// Integers are compared as such, since large ones would lose digits as doubles. The order is
// partial because of NaN, for which <, <=, > and >= are all false. Text against a number throws.
std::partial_ordering compare(const Value& left, const Value& right) {
    if (text(left) && text(right))
        return *text(left) <=> *text(right);
    if (integer(left) && integer(right))
        return *integer(left) <=> *integer(right);
    return number(left) <=> number(right);
}

bool equal(const Value& left, const Value& right) {
    const auto isNumber = [](const Value& value) { return integer(value) || std::holds_alternative<double>(value); };
    // Numbers are equal across their types, so 1 == 1.0 holds. Otherwise type and content must
    // both match: "1" == 1 is false and doesn't throw, unlike "1" < 1.
    return isNumber(left) && isNumber(right) ? compare(left, right) == 0 : left == right;
}

// A greater strength binds tighter. A null apply marks the two signs that readBinary works out
// itself.
struct Operator {
    std::string_view sign;
    int strength;
    Value (*apply)(const Value&, const Value&);
};

/// A sign stands before those that it begins with. "||" and "&&" skip their right side when the left decides.
constexpr Operator operators[] = {
    {"||", 1, nullptr},
    {"&&", 2, nullptr},
    {"==", 3, [](const Value& left, const Value& right) -> Value { return equal(left, right); }},
    {"!=", 3, [](const Value& left, const Value& right) -> Value { return !equal(left, right); }},
    {"<=", 4, [](const Value& left, const Value& right) -> Value { return compare(left, right) <= 0; }},
    {">=", 4, [](const Value& left, const Value& right) -> Value { return compare(left, right) >= 0; }},
    {"<", 4, [](const Value& left, const Value& right) -> Value { return compare(left, right) < 0; }},
    {">", 4, [](const Value& left, const Value& right) -> Value { return compare(left, right) > 0; }},
    {"+", 5, add},
    {"-", 5, subtract},
    {"*", 6, multiply},
    {"/", 6, divide},
    {"%", 6, remainder},
};

using Arguments = std::span<const Value>;

struct Function {
    std::string_view name;
    std::size_t arguments;
    Value (*call)(Arguments);
};

// The number of arguments has to match exactly. max and min return the first of two equals, and
// abs takes false as an integer zero, so the smallest integer becomes a real instead of
// overflowing.
constexpr Function functions[] = {
    {"abs", 1, [](Arguments a) { return compare(a[0], Value(false)) < 0 ? subtract(Value(false), a[0]) : a[0]; }},
    {"ceil", 1, [](Arguments a) { return wholeOrReal(std::ceil(number(a[0]))); }},
    {"floor", 1, [](Arguments a) { return wholeOrReal(std::floor(number(a[0]))); }},
    {"int", 1,
     [](Arguments a) {
         // Text is converted to a real first and loses its fraction in wholeOrReal: "12.7" gives
         // 12.
         return wholeOrReal(text(a[0]) ? engine::String(*text(a[0])).doubleValue() : std::trunc(number(a[0])));
     }},
    {"max", 2, [](Arguments a) { return compare(a[0], a[1]) < 0 ? a[1] : a[0]; }},
    {"min", 2, [](Arguments a) { return compare(a[1], a[0]) < 0 ? a[1] : a[0]; }},
    {"pow", 2, [](Arguments a) -> Value { return std::pow(number(a[0]), number(a[1])); }},
    {"round", 1, [](Arguments a) { return wholeOrReal(std::round(number(a[0]))); }},
    {"sqrt", 1, [](Arguments a) -> Value { return std::sqrt(number(a[0])); }},
    {"str", 1, [](Arguments a) -> Value { return plainText(a[0]); }},
};

/// Computes while it reads.
class Reader {
public:
    Reader(std::string_view text, Values& values) : rest(text), values(values) {}

    Value readAll() {
        skipBlanks();
        // An empty or blank expression is no error; its value is None.
        if (rest.empty())
            return {};
        Value value = readStatement();
        if (!rest.empty())
            throw ExpressionError("something follows the expression");
        return value;
    }

private:
    // With nothing but blanks left, the search gives npos, and the minimum limits it to what is
    // there.
    void skipBlanks() { rest.remove_prefix(std::min(rest.find_first_not_of(" \t\r\n"), rest.size())); }

    bool isDigit() const { return !rest.empty() && std::isdigit(static_cast<unsigned char>(rest.front())); }

    // Skipping the blanks here means that rest begins with the next piece or is empty whenever
    // something has been taken.
    void advance(std::size_t count) {
        rest.remove_prefix(count);
        skipBlanks();
    }

    bool take(std::string_view sign) {
        if (!rest.starts_with(sign))
            return false;
        advance(sign.size());
        return true;
    }

    void expect(std::string_view sign) {
        if (!take(sign))
            throw ExpressionError("missing: " + std::string(sign));
    }

    Value readStatement() {
        const auto before = rest;
        const std::string name(readName());
        // The second test keeps a == 1 from being read as an assignment to a.
        if (!name.empty() && rest.starts_with('=') && !rest.starts_with("==")) {
            advance(1);
            // The right side is evaluated first, so x = x + 1 throws for an unknown x and leaves
            // no entry behind. It is no statement itself: a = b = 1 is refused.
            return values[name] = readChoice();
        }
        // No assignment after all: the name is read again as part of the expression.
        rest = before;
        return readChoice();
    }

    Value readChoice() {
        if (++depth > deepest)
            throw ExpressionError("nested too deep");
        Value value = readBinary(1);
        if (take("?")) {
            const bool condition = truth(value);
            Value one = readIf(condition, [&] { return readChoice(); });
            expect(":");
            // Reading the last part with readChoice groups to the right: a ? b : c ? d : e means a
            // ? b : (c ? d : e). Both parts are read, but at most one counts.
            Value other = readIf(!condition, [&] { return readChoice(); });
            value = condition ? std::move(one) : std::move(other);
        }
        --depth;
        return value;
    }

    Value readBinary(int weakest) {
        Value left = readUnary();
        for (;;) {
            // The first match is taken, so "<=" has to stand before "<" in the table.
            const auto found = std::find_if(std::begin(operators), std::end(operators),
                                            [&](const Operator& each) { return rest.starts_with(each.sign); });
            if (found == std::end(operators) || found->strength < weakest)
                return left;
            advance(found->sign.size());
            // One more than the sign's own strength makes equal signs group to the left: in 8 - 3
            // - 2 the right side ends after 3, giving 5 and then 3. In 2 + 3 * 4 the right side
            // takes the stronger sign along and gives 12.
            const auto readRight = [&] { return readBinary(found->strength + 1); };
            if (found->apply) {
                const Value right = readRight();
                left = counts ? found->apply(left, right) : Value();
            } else {
                // A true left side decides "||", a false one "&&". The result is a bool, not the
                // deciding operand: 0 || 5 gives true.
                const bool decided = truth(left) == (found->sign == "||");
                const Value right = readIf(!decided, readRight);
                left = truth(decided ? left : right);
            }
        }
    }

    Value readUnary() {
        if (++depth > deepest)
            throw ExpressionError("nested too deep");
        Value value;
        if (take("!")) {
            value = !truth(readUnary());
        } else if (take("-")) {
            value = readUnary();
            // Subtracting from an integer zero keeps integers whole and turns true into -1. In a
            // part that doesn't count the operand may be None, on which subtract would throw.
            value = counts ? subtract(Value(false), value) : Value();
        } else {
            value = readOperand();
        }
        --depth;
        return value;
    }

    Value readOperand() {
        if (take("(")) {
            Value value = readChoice();
            expect(")");
            return value;
        }
        if (rest.starts_with('"') || rest.starts_with('\''))
            return readText(rest.front());
        if (isDigit() || rest.starts_with('.'))
            return readNumber();
        const std::string name(readName());
        if (name.empty())
            throw ExpressionError("a value is missing");
        if (take("("))
            return call(name);
        // Where nothing counts, an unknown name is allowed: 1 || missing gives true.
        if (!counts)
            return {};
        const auto found = values.find(name);
        return found != values.end() ? found->second : throw ExpressionError("unknown name: " + name);
    }

    Value readText(char quote) {
        // There are no escapes: the text ends at the next quote of the same kind, and the other
        // kind may stand inside.
        const auto end = rest.find(quote, 1);
        if (end == rest.npos)
            throw ExpressionError("a text doesn't end");
        std::string value(rest.substr(1, end - 1));
        advance(end + 1);
        return value;
    }

    Value readNumber() {
        std::int64_t whole = 0;
        double real = 0;
        const char* const end = rest.data() + rest.size();
        const auto asWhole = std::from_chars(rest.data(), end, whole);
        const auto asReal = std::from_chars(rest.data(), end, real);
        if (asReal.ec != std::errc())
            throw ExpressionError("a broken number");
        // Whole only if both readings stop at the same character. "12" is whole; "1.5" and "1e3"
        // are real, as the integer ends earlier, and so is a number too large for 64 bits.
        const bool isWhole = asWhole.ec == std::errc() && asWhole.ptr == asReal.ptr;
        advance(asReal.ptr - rest.data());
        return isWhole ? Value(whole) : Value(real);
    }

    std::string_view readName() {
        const auto belongs = [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; };
        const auto end = std::find_if_not(rest.begin(), rest.end(), belongs);
        // A name can't begin with a digit. The empty result tells the callers that there is none.
        const std::size_t length = isDigit() ? 0 : end - rest.begin();
        const auto name = rest.substr(0, length);
        advance(length);
        return name;
    }

    Value call(const std::string& name) {
        std::vector<Value> arguments;
        if (!take(")")) {
            do
                arguments.push_back(readChoice());
            while (take(","));
            expect(")");
        }
        const auto found = std::find_if(std::begin(functions), std::end(functions),
                                        [&](const Function& each) { return each.name == name; });
        // Name and number of arguments are checked even where nothing counts; only the call itself
        // is left out then.
        if (found == std::end(functions) || found->arguments != arguments.size())
            throw ExpressionError("unknown function: " + name);
        return counts ? found->call(arguments) : Value();
    }

    /// Reads a part that may not count: then it's only looked at for its form.
    template <class Read>
    Value readIf(bool needed, Read read) {
        // A part inside one that doesn't count can't switch counting on again, whatever its own
        // condition says.
        const bool before = std::exchange(counts, counts && needed);
        Value value = read();
        counts = before;
        return value;
    }

    std::string_view rest;
    Values& values;
    int depth = 0;
    bool counts = true;
};

}  // namespace

Value ExpressionScope::evaluate(std::string_view expression) {
    return Reader(expression, values).readAll();
}

std::string ExpressionScope::toText(const Value& value) {
    if (const std::string* characters = text(value))
        return '"' + *characters + '"';
    // bool has to come before integer, which would turn it into 1 or 0.
    if (const bool* flag = std::get_if<bool>(&value))
        return *flag ? "true" : "false";
    if (const auto whole = integer(value))
        return std::to_string(*whole);
    if (const double* real = std::get_if<double>(&value))
        return engine::format("%g", *real);
    return "None";
}

}  // namespace platform
