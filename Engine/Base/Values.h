#pragma once

#include "Engine/Base/Object.h"

namespace engine {

// Plain values that travel in engine containers. Their kinds stay distinct: an Integer of 1 equals
// neither a Boolean nor a text.

class Boolean final : public Object {
public:
    static Boolean* create(bool value) { return autoreleased(new Boolean(value)); }
    explicit Boolean(bool value) : value(value) {}
    bool getValue() const { return value; }
    bool isEqual(const Object* other) const override;
    Object* copyWithZone() const override { return create(value); }

private:
    bool value;
};

class Integer final : public Object {
public:
    static Integer* create(long long value) { return autoreleased(new Integer(value)); }
    explicit Integer(long long value) : value(value) {}
    long long getValue() const { return value; }
    bool isEqual(const Object* other) const override;
    Object* copyWithZone() const override { return create(value); }

private:
    long long value;
};

class Double final : public Object {
public:
    static Double* create(double value) { return autoreleased(new Double(value)); }
    explicit Double(double value) : value(value) {}
    double getValue() const { return value; }
    bool isEqual(const Object* other) const override;
    Object* copyWithZone() const override { return create(value); }

private:
    double value;
};

/// A number of parsed JSON: the whole part and the real value together.
class CCNumber final : public Object {
public:
    static CCNumber* create(long long value) { return autoreleased(new CCNumber(value)); }
    /// The integer is the value truncated toward zero, held at the ends of its range.
    static CCNumber* create(double value) { return autoreleased(new CCNumber(value)); }

    explicit CCNumber(long long value) : integer(value), real(static_cast<double>(value)) {}
    explicit CCNumber(double value);

    int getIntValue() const { return static_cast<int>(integer); }
    long long getLongLongValue() const { return integer; }
    double getDoubleValue() const { return real; }

    bool isEqual(const Object* other) const override;
    Object* copyWithZone() const override { return autoreleased(new CCNumber(*this)); }

private:
    long long integer;
    double real;
};

/// A place in a container that holds nothing: JSON's null.
class CCNull final : public Object {
public:
    static CCNull* create() { return autoreleased(new CCNull); }
    bool isEqual(const Object* other) const override;
    Object* copyWithZone() const override { return create(); }
};

}  // namespace engine
