#include "Engine/Base/Values.h"

#include <cmath>
#include <limits>

#include "Engine/Base/Cast.h"

namespace engine {

namespace {

long long truncated(double value) {
    constexpr double limit = 9223372036854775808.0;  // 2^63
    if (std::isnan(value))
        return 0;
    if (value >= limit)
        return std::numeric_limits<long long>::max();
    if (value < -limit)
        return std::numeric_limits<long long>::min();
    return static_cast<long long>(value);
}

template <class T>
bool sameValue(const T& value, const Object* other) {
    const auto* same = cast<const T>(other);
    return same && same->getValue() == value.getValue();
}

}  // namespace

bool Boolean::isEqual(const Object* other) const {
    return sameValue(*this, other);
}

bool Integer::isEqual(const Object* other) const {
    return sameValue(*this, other);
}

bool Double::isEqual(const Object* other) const {
    return sameValue(*this, other);
}

CCNumber::CCNumber(double value) : integer(truncated(value)), real(value) {}

bool CCNumber::isEqual(const Object* other) const {
    const auto* number = cast<const CCNumber>(other);
    return number && (number == this || (number->integer == integer && number->real == real));
}

bool CCNull::isEqual(const Object* other) const {
    return cast<const CCNull>(other) != nullptr;
}

}  // namespace engine
