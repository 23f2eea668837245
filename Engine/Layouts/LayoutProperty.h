#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>

#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

namespace engine {

class SpriteFrame;

/// Thrown by whatever reads a value that isn't what it should be; the layout's reader reports it and goes on
/// without the property.
struct LayoutError {
    std::string message;
};

/// A line of a layout: a name and a value, still text. Numbers are separated by spaces.
class LayoutProperty {
public:
    LayoutProperty(std::string_view name, std::string_view value) : name(name), value(value) {}

    std::string_view getName() const { return name; }
    std::string_view getValue() const { return value; }
    bool is(std::string_view otherName) const { return name == otherName; }

    float number() const;
    int integer() const;
    /// 0 to 255.
    std::uint8_t byte() const;
    /// "yes" or "no".
    bool check() const;
    Point point() const;
    /// Two numbers, or one that stands for both.
    Point pair() const;
    Size size() const;
    /// Left, bottom, width and height.
    Rect rect() const;
    Color3 color() const;
    /// The names of the two factors, such as "sourceAlpha one".
    BlendFunction blendFunction() const;
    /// The frame of that name on a loaded sheet, else the picture file.
    SpriteFrame* frame() const;
    /// The place of the value among `names`.
    int choice(std::initializer_list<std::string_view> names) const;
    /// The value with "\n" for a new line and "\\" for a backslash.
    std::string text() const;

private:
    void numbers(std::span<float> places) const;

    std::string_view name;
    std::string_view value;
};

/// Cuts the first word off `text`.
std::string_view takeWord(std::string_view& text);

}  // namespace engine
