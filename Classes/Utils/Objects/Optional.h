#pragma once

#include <utility>

#include "Engine/Base/Assertion.h"

/// A value or nothing. Reading nothing is a failed assertion and gives the default value.
template <class T>
class Optional {
public:
    Optional() = default;
    Optional(T value) : stored(std::move(value)), present(true) {}

    void setValue(T value) { *this = std::move(value); }
    bool hasValue() const { return present; }
    const T& value() const {
        if (!present)
            REPORT_ASSERTION("Attempt to get value, absent in Optional.");
        return stored;
    }

private:
    T stored{};
    bool present = false;
};
