/*
 * Plain values for colours and blending, compared member by member. A Color3 turns into an opaque
 * Color4 wherever one is expected, and rgb leads back without the alpha. The blend factors are
 * kept as plain numbers.
 */
#pragma once

#include <cstdint>

namespace engine {

// White unless told otherwise, while a default Color4 is opaque black.
struct Color3 {
    std::uint8_t red = 255;
    std::uint8_t green = 255;
    std::uint8_t blue = 255;

    friend bool operator==(const Color3&, const Color3&) = default;
};

struct Color4 {
    std::uint8_t red = 0;
    std::uint8_t green = 0;
    std::uint8_t blue = 0;
    std::uint8_t alpha = 255;

    Color4() = default;
    constexpr Color4(std::uint8_t red, std::uint8_t green, std::uint8_t blue, std::uint8_t alpha = 255)
        : red(red), green(green), blue(blue), alpha(alpha) {}
    // Not explicit on purpose of use: colors::white can be passed as a Color4 and becomes 255,
    // 255, 255, 255.
    constexpr Color4(Color3 color, std::uint8_t alpha = 255) : Color4(color.red, color.green, color.blue, alpha) {}

    Color3 rgb() const { return {red, green, blue}; }
    friend bool operator==(const Color4&, const Color4&) = default;
};

namespace colors {
inline constexpr Color3 white{255, 255, 255};
inline constexpr Color3 black{0, 0, 0};
}  // namespace colors

/// The factors of source and destination when drawing, with the values that OpenGL gives them.
struct BlendFunction {
    enum Factor : unsigned {
        Zero = 0,
        One = 1,
        SourceColor = 0x0300,
        OneMinusSourceColor = 0x0301,
        SourceAlpha = 0x0302,
        OneMinusSourceAlpha = 0x0303,
        DestinationAlpha = 0x0304,
        OneMinusDestinationAlpha = 0x0305,
        DestinationColor = 0x0306,
        OneMinusDestinationColor = 0x0307,
        SourceAlphaSaturate = 0x0308,
    };

    // The default suits colours already multiplied by their alpha: 0.5 at alpha 0.5 over 1 gives
    // 0.5 + 1 * (1 - 0.5) = 1.
    unsigned source = One;
    unsigned destination = OneMinusSourceAlpha;

    friend bool operator==(const BlendFunction&, const BlendFunction&) = default;
};

}  // namespace engine
