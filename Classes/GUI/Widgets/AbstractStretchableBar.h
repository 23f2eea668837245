#pragma once

#include <initializer_list>

#include "Engine/Forward.h"

/// A bar of any length: a middle that stretches lies between two caps that don't. For classes that are nodes too.
class AbstractStretchableBar {
public:
    virtual ~AbstractStretchableBar() = default;

    /// Of the middle.
    virtual float getLength() const { return length; }
    virtual void setLength(float newLength) { length = newLength; }
    /// From the lower edge to the upper one.
    virtual float getWidth() const { return width; }
    virtual float getPrefixLength() const { return prefixLength; }
    virtual float getSuffixLength() const { return suffixLength; }
    /// With the caps.
    float getWholeLength() const { return getPrefixLength() + getLength() + getSuffixLength(); }

protected:
    void setMeasures(float newPrefixLength, float newSuffixLength, float newWidth);
    /// Makes other bars this one's children, with their middles on each other, and has room for the largest. Null ones
    /// are left out.
    void stack(std::initializer_list<AbstractStretchableBar*> bars);
    /// Scales and stretches the bar so that it covers the size with caps of the right proportions. False when there is
    /// nothing to cover, or nothing to cover it with.
    bool cover(const engine::Size& size);

private:
    float length = 0;
    float width = 0;
    float prefixLength = 0;
    float suffixLength = 0;
};
