/*
 * Compares the plain value objects by kind first and by content second, so that separate objects
 * with the same value are equal.
 */
#include "Engine/Base/Values.h"

#include "Engine/Base/Cast.h"
#include "Engine/Math/Truncated.h"

namespace engine {

namespace {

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
    // Both parts count: 2.2 and 2.7 share the integer 2, while 9007199254740993 and
    // 9007199254740992 share one double. The identity test lets a NaN equal itself.
    return number && (number == this || (number->integer == integer && number->real == real));
}

bool CCNull::isEqual(const Object* other) const {
    return cast<const CCNull>(other) != nullptr;
}

}  // namespace engine
