#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "Engine/Base/Object.h"
#include "Engine/Base/Retained.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

namespace engine {

class LayoutProperty;
class Node;

/// What an animated property is set to: up to three numbers, or an object.
struct PropertyValue {
    std::array<float, 3> numbers{};
    Retained<Object> object;

    PropertyValue() = default;
    PropertyValue(float number) : numbers{number} {}
    PropertyValue(Point point) : numbers{point.x, point.y} {}
    PropertyValue(Color3 color)
        : numbers{static_cast<float>(color.red), static_cast<float>(color.green), static_cast<float>(color.blue)} {}
    PropertyValue(Object* object) : object(object) {}

    Point point() const { return {numbers[0], numbers[1]}; }
    std::uint8_t byte(std::size_t index = 0) const;
    /// The value that lies `part` of the way from this one to `other`.
    PropertyValue toward(const PropertyValue& other, float part) const;
};

/// A property of nodes that timelines can change.
struct AnimatedProperty {
    std::string_view name;
    bool jumps;  // from value to value, with nothing in between
    PropertyValue (*read)(const LayoutProperty& text);
    /// Nothing when the node has no such property.
    std::optional<PropertyValue> (*get)(Node& node);
    /// Called only on nodes that have the property.
    void (*set)(Node& node, const PropertyValue& value);

    /// Null for an unknown name.
    static const AnimatedProperty* find(std::string_view name);
};

}  // namespace engine
