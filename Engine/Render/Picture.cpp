/*
 * Turns the bytes of picture files into rows of premultiplied RGBA, and such rows back into PNG
 * files. Decoding first reads the claimed size and structure straight from the bytes, and hands
 * them to SDL_image only when these pass. The result is then brought to one byte order, multiplied
 * by alpha and copied without gaps between the rows. Writing goes the other way on a copy.
 */
#include "Engine/Render/Picture.h"

#include <SDL_image.h>

#include <cstring>
#include <memory>
#include <mutex>

namespace engine {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Checks no bounds: callers make sure that `place + count` lies within the bytes. The bytes 01 02
// give 1 << 8 | 2 = 258. Four bytes from 0x80000000 up come out negative, which isReasonable()
// refuses.
int bigEndian(std::string_view bytes, std::size_t place, int count) {
    unsigned value = 0;
    for (int i = 0; i < count; ++i)
        value = value << 8 | static_cast<std::uint8_t>(bytes[place + i]);
    return static_cast<int>(value);
}

bool isReasonable(int width, int height) {
    return width > 0 && height > 0 && width <= Picture::longestSide && height <= Picture::longestSide;
}

/// Whether the chunks of a PNG file lead to its end: the decoder never stops looking for it.
bool isWholePng(std::string_view bytes) {
    // Chunks start after the signature of 8 bytes. Each has 12 bytes around its data: length, type
    // and checksum, 4 each. A first chunk with 13 bytes of data leads from 8 to 33.
    for (std::size_t place = 8; place + 12 <= bytes.size();) {
        const auto length = static_cast<unsigned>(bigEndian(bytes, place, 4));
        // The loop's condition keeps this subtraction from wrapping around; adding `length` to
        // `place` instead would need a check of its own.
        if (length > bytes.size() - place - 12)
            return false;
        if (bytes.substr(place + 4, 4) == "IEND")
            return true;
        place += 12 + length;
    }
    return false;
}

/// Looks at the size that a PNG or JPEG file claims, so that a broken one doesn't take all memory, and at its end: a
/// JPEG's decoder fills up what was cut off.
bool looksSound(std::string_view bytes) {
    if (bytes.starts_with("\x89PNG"))
        return bytes.size() >= 24 && isReasonable(bigEndian(bytes, 16, 4), bigEndian(bytes, 20, 4)) &&
               isWholePng(bytes);
    // Other formats pass unseen; their size is checked after decoding.
    if (!bytes.starts_with("\xff\xd8"))
        return true;
    // A segment's length counts its own two bytes but not the two of the marker, hence the 2. Nine
    // bytes must be left because the width ends at `place + 9`.
    for (std::size_t place = 2; place + 9 <= bytes.size(); place += 2 + bigEndian(bytes, place + 2, 2)) {
        const int marker = bigEndian(bytes, place, 2);
        // These markers start a frame header, which holds the size, height before width. The three
        // left out lie in the same range but carry no size.
        if (marker >= 0xffc0 && marker <= 0xffcf && marker != 0xffc4 && marker != 0xffc8 && marker != 0xffcc)
            return isReasonable(bigEndian(bytes, place + 7, 2), bigEndian(bytes, place + 5, 2)) &&
                   bytes.find("\xff\xd9", place) != std::string_view::npos;
    }
    return false;
}

void multiplyByAlpha(std::uint8_t* pixel) {
    const unsigned alpha = pixel[3];
    if (alpha == 255)
        return;
    // Adding 127 rounds to the nearest: 150 at alpha 100 gives 15127 / 255 = 59, where plain
    // division would give 58.
    for (int i = 0; i < 3; ++i)
        pixel[i] = static_cast<std::uint8_t>((pixel[i] * alpha + 127) / 255);
}

void divideByAlpha(std::uint8_t* pixel) {
    const unsigned alpha = pixel[3];
    // Alpha 0 would divide by zero, and its colours are lost anyway.
    if (alpha == 255 || alpha == 0)
        return;
    // The way back for 59 at alpha 100 is (15045 + 50) / 100 = 150. The limit catches colours
    // greater than their alpha, which would not fit into a byte.
    for (int i = 0; i < 3; ++i)
        pixel[i] = static_cast<std::uint8_t>(std::min(255u, (pixel[i] * 255 + alpha / 2) / alpha));
}

void prepareDecoders() {
    static std::once_flag once;  // loading them on first use isn't safe with several threads
    std::call_once(once, [] { IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG); });
}

}  // namespace

Picture Picture::blank(int width, int height, PixelFormat format) {
    Picture picture{width, height, format, {}};
    picture.pixels.resize(static_cast<std::size_t>(width) * height * picture.bytesPerPixel());
    return picture;
}

std::optional<Picture> decodePicture(std::string_view bytes) {
    if (bytes.empty() || !looksSound(bytes))
        return std::nullopt;
    prepareDecoders();
    // The 1 lets SDL_image close the stream, also on failure. The stream reads `bytes` in place,
    // so they need to live until the call returns.
    Surface loaded(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1), SDL_FreeSurface);
    if (!loaded || !isReasonable(loaded->w, loaded->h))
        return std::nullopt;
    // In memory this format is red, green, blue, alpha on any processor, so that `pixel[3]` is
    // alpha. The conversion reads the old surface before reset() frees it.
    if (loaded->format->format != SDL_PIXELFORMAT_RGBA32)
        loaded.reset(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!loaded)
        return std::nullopt;

    Picture picture{loaded->w, loaded->h, PixelFormat::Rgba, {}};
    const std::size_t length = static_cast<std::size_t>(loaded->w) * 4;
    picture.pixels.reserve(length * loaded->h);
    for (int y = 0; y < loaded->h; ++y) {
        // SDL may pad its rows, so they start `pitch` bytes apart, while a Picture has no gaps.
        auto* row = static_cast<std::uint8_t*>(loaded->pixels) + static_cast<std::size_t>(y) * loaded->pitch;
        for (std::uint8_t* pixel = row; pixel != row + length; pixel += 4)
            multiplyByAlpha(pixel);
        picture.pixels.insert(picture.pixels.end(), row, row + length);
    }
    return picture;
}

bool writePng(const Picture& picture, const std::string& path) {
    Picture straight = picture;
    for (std::size_t i = 0; i < straight.pixels.size(); i += 4)
        divideByAlpha(&straight.pixels[i]);
    // The surface borrows the pixels of `straight`, which is declared earlier and so outlives it.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(straight.pixels.data(), straight.width, straight.height,
                                                             32, straight.width * 4, SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

}  // namespace engine
