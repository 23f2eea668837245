#pragma once

#include <cstdint>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>

namespace platform {

/// Why an expression has no value.
struct ExpressionError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// Names with their values, and the expressions that are computed from them.
///
/// An expression has numbers, texts in single or double quotes, names, parentheses and, from the weakest to the
/// strongest: name = value, condition ? one : other, ||, &&, == !=, < <= > >=, + -, * / %, and - ! before a value.
/// "+" joins texts. A division of integers that comes out even stays an integer. The functions are abs, ceil, floor,
/// int, max, min, pow, round, sqrt and str.
class ExpressionScope {
public:
    using Value = std::variant<std::monostate, bool, std::int64_t, double, std::string>;

    void set(std::string name, Value value) { values.insert_or_assign(std::move(name), std::move(value)); }
    /// Throws an ExpressionError. A blank expression has no value.
    Value evaluate(std::string_view expression);

    /// Reals have six significant digits, texts stand in double quotes, no value is "None".
    static std::string toText(const Value& value);

private:
    std::map<std::string, Value> values;
};

}  // namespace platform
