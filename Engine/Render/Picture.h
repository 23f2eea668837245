#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

enum class PixelFormat {
    Rgba,   // four bytes a pixel, the colours multiplied by alpha already
    Alpha,  // one byte a pixel: white, more or less transparent
};

/// Pixels in memory: rows from the top, without gaps. Any thread may work on its own pictures.
struct Picture {
    int width = 0;
    int height = 0;
    PixelFormat format = PixelFormat::Rgba;
    std::vector<std::uint8_t> pixels;

    /// Beyond this many pixels in width or height a picture counts as broken.
    static constexpr int longestSide = 8192;

    static Picture blank(int width, int height, PixelFormat format = PixelFormat::Rgba);
    int bytesPerPixel() const { return format == PixelFormat::Rgba ? 4 : 1; }
    const std::uint8_t* at(int x, int y) const {
        return pixels.data() + (static_cast<std::size_t>(y) * width + x) * bytesPerPixel();
    }
    std::uint8_t* at(int x, int y) { return const_cast<std::uint8_t*>(std::as_const(*this).at(x, y)); }
};

/// Reads PNG, JPEG and the like; nothing when the bytes are no whole picture.
std::optional<Picture> decodePicture(std::string_view bytes);
/// Writes an RGBA picture as PNG; false when the file can't be written.
bool writePng(const Picture& picture, const std::string& path);

}  // namespace engine
