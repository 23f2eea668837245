/*
 * Declares a fade that stores only its goal up front and takes the other end from the target.
 */
#pragma once

#include <cstdint>

#include "Engine/Actions/Action.h"

namespace engine {

/// Fades what has an opacity.
class FadeTo : public IntervalAction {
public:
    static FadeTo* create(float duration, std::uint8_t opacity);

    void startWithTarget(Object* newTarget) override;
    void update(float progress) override;
    // The copy gets no start value; it reads one when it starts.
    Object* copyWithZone() const override { return create(getDuration(), end); }

private:
    std::uint8_t start = 0;
    std::uint8_t end = 0;
};

}  // namespace engine
