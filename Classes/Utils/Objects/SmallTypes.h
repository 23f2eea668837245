#pragma once

#include <algorithm>
#include <bit>
#include <cstdint>
#include <utility>
#include <vector>

#include "Engine/Base/Object.h"

/// Starts false; once true it stays true.
class FalseConstructedBool_Nonresettable {
public:
    operator bool() const { return value; }
    FalseConstructedBool_Nonresettable& operator=(bool newValue) {
        value = value || newValue;
        return *this;
    }

private:
    bool value = false;
};

/// Starts false.
class FalseConstructedBool_Resettable {
public:
    operator bool() const { return value; }
    FalseConstructedBool_Resettable& operator=(bool newValue) {
        value = newValue;
        return *this;
    }

private:
    bool value = false;
};

/// Carries a plain value through engine containers.
template <class V>
class CCCopyValueWrapper : public engine::Object {
public:
    static CCCopyValueWrapper* create(V value) {
        return engine::autoreleased(new CCCopyValueWrapper(std::move(value)));
    }
    explicit CCCopyValueWrapper(V value) : value(std::move(value)) {}

    void setValue(V newValue) { value = std::move(newValue); }
    const V& getValue() const { return value; }
    engine::Object* copyWithZone() const override { return create(value); }

private:
    V value;
};

/// 32 flags by number.
class BitMask {
public:
    /// One bit of a mask, to read and to set. Numbers from 32 on read false and set nothing.
    class BitRef {
    public:
        BitRef(std::int32_t& mask, std::uint8_t number) : mask(mask), bit(bitOf(number)) {}
        operator bool() const { return (mask & bit) != 0; }
        BitRef& operator=(bool set) {
            mask = set ? mask | bit : mask & ~bit;
            return *this;
        }
        BitRef& operator=(const BitRef& other) { return *this = static_cast<bool>(other); }

    private:
        std::int32_t& mask;
        std::int32_t bit;
    };

    BitMask(std::int32_t mask = 0) : mask(mask) {}
    std::int32_t toInt() const { return mask; }

    BitRef operator[](unsigned number) { return {mask, static_cast<std::uint8_t>(number)}; }
    bool operator[](unsigned number) const { return (mask & bitOf(static_cast<std::uint8_t>(number))) != 0; }

    /// The numbers of the set bits among the lowest 31, ascending.
    std::vector<int> toVector() const {
        std::vector<int> numbers;
        for (int number = 0; number < 31; ++number)
            if (mask & bitOf(static_cast<std::uint8_t>(number)))
                numbers.push_back(number);
        return numbers;
    }

    /// How many bits from the lowest one on are in `state`; 31 for an empty mask and false.
    int countLowerBitsInState(bool state) const {
        const auto bits = static_cast<std::uint32_t>(mask);
        return state ? std::countr_one(bits) : std::min(std::countr_zero(bits), 31);
    }

private:
    static std::int32_t bitOf(std::uint8_t number) {
        return number < 32 ? static_cast<std::int32_t>(std::uint32_t{1} << number) : 0;
    }

    std::int32_t mask;
};

namespace LERP {

inline double Double(double from, double to, double part) {
    return (1 - part) * from + part * to;
}

inline float Float(float from, float to, double part) {
    return static_cast<float>(Double(from, to, part));
}

}  // namespace LERP
