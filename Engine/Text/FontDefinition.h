#pragma once

#include <string>

#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

namespace engine {

enum class HorizontalAlignment { Left, Center, Right };
enum class VerticalAlignment { Top, Center, Bottom };

/// A line along the edge of the letters.
struct TextStroke {
    bool enabled = false;
    /// Around the letters; else within them, which leaves less of the fill.
    bool outer = true;
    Color3 color = colors::black;
    float size = 1;

    friend bool operator==(const TextStroke&, const TextStroke&) = default;
};

struct TextShadow {
    bool enabled = false;
    /// Upwards is positive, as everywhere.
    Size offset;
    /// From 0 to 1.
    float opacity = 1;
    float blur = 0;

    friend bool operator==(const TextShadow&, const TextShadow&) = default;
};

/// Crosses the text out.
struct TextCrossLine {
    bool enabled = false;
    Color3 color{255, 0, 0};
    float thickness = 1;

    friend bool operator==(const TextCrossLine&, const TextCrossLine&) = default;
};

/// All that makes the look of a text. Lengths are points.
struct FontDefinition {
    /// A file or the name of a family; an unknown one gives the system's plain font.
    std::string fontName;
    float fontSize = 12;
    /// The box in which the text is wrapped and aligned; 0 leaves an axis free.
    Size dimensions;
    HorizontalAlignment horizontalAlignment = HorizontalAlignment::Center;
    VerticalAlignment verticalAlignment = VerticalAlignment::Top;
    Color3 fillColor;
    TextStroke stroke;
    TextShadow shadow;
    TextCrossLine crossLine;

    friend bool operator==(const FontDefinition&, const FontDefinition&) = default;
};

}  // namespace engine
