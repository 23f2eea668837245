/*
 * Holds the table of node properties that timelines can change, and the arithmetic on their
 * values. A caller finds a property by name, reads its value from layout text or from a node,
 * blends two values with toward() and sets the result. Numbers travel as floats in one common type
 * and are turned back into flags or bytes when they are set.
 */
#include "Engine/Layouts/AnimatedProperty.h"

#include <algorithm>
#include <cmath>

#include "Engine/Layouts/LayoutProperty.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/Sprite.h"

namespace engine {

namespace {

using Value = PropertyValue;
using Optional = std::optional<PropertyValue>;
using Text = const LayoutProperty&;

// Null for a node without colors. Opacity and color then read as nothing, which tells callers to
// leave their setters alone, as these don't test the pointer.
ColorProtocol* colorsOf(Node& node) {
    return dynamic_cast<ColorProtocol*>(&node);
}

// Each row gives name, jumps, read, get and set in the order of the struct's fields. The lambdas
// capture nothing, which lets them convert to plain function pointers.
const AnimatedProperty properties[] = {
    {"position", false, [](Text text) { return Value(text.point()); },
     [](Node& node) { return Optional(node.getPosition()); },
     [](Node& node, const Value& value) { node.setPosition(value.point()); }},
    {"scale", false, [](Text text) { return Value(text.pair()); },
     [](Node& node) {
         return Optional(Point{node.getScaleX(), node.getScaleY()});
     },
     [](Node& node, const Value& value) { node.setScale(value.numbers[0], value.numbers[1]); }},
    {"rotation", false, [](Text text) { return Value(text.pair()); },
     [](Node& node) {
         return Optional(Point{node.getRotationX(), node.getRotationY()});
     },
     [](Node& node, const Value& value) {
         node.setRotationX(value.numbers[0]);
         node.setRotationY(value.numbers[1]);
     }},
    {"skew", false, [](Text text) { return Value(text.point()); },
     [](Node& node) {
         return Optional(Point{node.getSkewX(), node.getSkewY()});
     },
     [](Node& node, const Value& value) {
         node.setSkewX(value.numbers[0]);
         node.setSkewY(value.numbers[1]);
     }},
    {"visible", true, [](Text text) { return Value(text.check()); },
     [](Node& node) { return Optional(node.isVisible()); },
     [](Node& node, const Value& value) { node.setVisible(value.numbers[0] != 0); }},
    {"opacity", false, [](Text text) { return Value(text.byte()); },
     [](Node& node) { return colorsOf(node) ? Optional(colorsOf(node)->getOpacity()) : Optional(); },
     [](Node& node, const Value& value) { colorsOf(node)->setOpacity(value.byte()); }},
    {"color", false, [](Text text) { return Value(text.color()); },
     [](Node& node) { return colorsOf(node) ? Optional(colorsOf(node)->getColor()) : Optional(); },
     [](Node& node, const Value& value) {
         // Channels may be fractions after blending, so each is rounded by itself.
         colorsOf(node)->setColor({value.byte(0), value.byte(1), value.byte(2)});
     }},
    {"frame", true, [](Text text) { return Value(text.frame()); },
     [](Node& node) {
         auto* sprite = dynamic_cast<Sprite*>(&node);
         return sprite ? Optional(sprite->getDisplayFrame()) : Optional();
     },
     [](Node& node, const Value& value) {
         // The unchecked cast to Sprite relies on get having returned a value for this node.
         static_cast<Sprite&>(node).setDisplayFrame(cast<SpriteFrame>(value.object.get()));
     }},
};

}  // namespace

std::uint8_t PropertyValue::byte(std::size_t index) const {
    // Clamping comes first, since a number beyond the byte's range would wrap: 300 gives 255, -4
    // gives 0 and 127.5 rounds up to 128.
    return static_cast<std::uint8_t>(std::lround(std::clamp(numbers[index], 0.0f, 255.0f)));
}

PropertyValue PropertyValue::toward(const PropertyValue& other, float part) const {
    // The copy brings this value's object along; only the numbers move. From 100 toward 200 with a
    // part of 0.25 gives 125, and a part of 1.2 overshoots to 220, as nothing is clamped here.
    PropertyValue value = *this;
    for (std::size_t i = 0; i < numbers.size(); ++i)
        value.numbers[i] += (other.numbers[i] - numbers[i]) * part;
    return value;
}

// The result points into the constant table, so it stays valid and is not to be freed.
const AnimatedProperty* AnimatedProperty::find(std::string_view name) {
    for (const auto& property : properties)
        if (property.name == name)
            return &property;
    return nullptr;
}

}  // namespace engine
