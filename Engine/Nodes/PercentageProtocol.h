#pragma once

namespace engine {

/// What shows a part of something, from 0 to 100 percent. Actions can fill it.
class PercentageProtocol {
public:
    virtual ~PercentageProtocol() = default;
    virtual float getPercentage() const = 0;
    virtual void setPercentage(float percent) = 0;
};

}  // namespace engine
