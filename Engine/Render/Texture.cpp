/*
 * Holds a picture with what is needed to draw it, drop it and get it back. Textures from pixels
 * keep them in `picture`; targets have none there. dropPixels() and restorePixels() form a pair
 * that relies on the source file. Changes are noted in `onGpu` as a flag and a range of rows, and
 * `opaque` caches which pixels can be touched, so whatever changes the pixels must clear it.
 */
#include "Engine/Render/Texture.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Render/PictureFiles.h"

namespace engine {

// The sizes come from the member, as the parameter has been moved from by then. This needs
// `picture` to be declared before them.
Texture::Texture(Picture newPicture)
    : picture(std::move(newPicture)),
      width(picture.width),
      height(picture.height),
      contentScale(Director::sharedDirector()->getContentScaleFactor()) {}

Texture* Texture::create(Picture picture) {
    return picture.pixels.empty() ? nullptr : autoreleased(new Texture(std::move(picture)));
}

Texture* Texture::createWithFile(const std::string& fileName) {
    auto picture = readPicture(fileName);
    if (!picture)
        return nullptr;
    auto* texture = create(std::move(*picture));
    // Not null here: a decoded picture has at least one pixel.
    texture->setSourceFile(fileName);
    return texture;
}

Texture* Texture::createWithData(std::string_view bytes) {
    auto picture = decodePicture(bytes);
    return picture ? create(std::move(*picture)) : nullptr;
}

Texture* Texture::createTarget(int pixelsWide, int pixelsHigh) {
    if (pixelsWide <= 0 || pixelsHigh <= 0 || pixelsWide > Picture::longestSide || pixelsHigh > Picture::longestSide)
        return nullptr;
    // create() refuses pictures without pixels, so a target is made directly.
    auto* texture = new Texture({pixelsWide, pixelsHigh, PixelFormat::Rgba, {}});
    texture->target = true;
    return autoreleased(texture);
}

Texture::~Texture() = default;

void Texture::setSourceFile(const std::string& fileName) {
    const std::string path = FileUtils::sharedFileUtils()->fullPathForFilename(fileName);
    sourceFile = path.empty() ? fileName : path;
}

void Texture::dropPixels() {
    dropped = true;
    picture.pixels = {};
    // Lets go of the GPU's copy and forgets the changed rows along with it.
    onGpu = {};
}

bool Texture::restorePixels() {
    if (!dropped)
        return true;
    // On failure the texture stays dropped, so a later call can try again.
    auto again = readPicture(sourceFile);
    if (!again)
        return false;
    picture = std::move(*again);
    // The file may have another size by now. The content scale stays, so the size in points
    // follows.
    width = picture.width;
    height = picture.height;
    opaque.clear();
    dropped = false;
    return true;
}

void Texture::replacePixels(int x, int y, const Picture& part) {
    // A part that sticks out is refused whole, not trimmed.
    if (part.format != picture.format || x < 0 || y < 0 || x + part.width > width || y + part.height > height ||
        picture.pixels.empty())
        return;
    for (int row = 0; row < part.height; ++row)
        std::memcpy(picture.at(x, y + row), part.at(0, row),
                    static_cast<std::size_t>(part.width) * part.bytesPerPixel());
    opaque.clear();
    // An empty range means that no rows are waiting. Otherwise the range grows to hold both: rows
    // 10 to 14 and then 20 to 25 become 10 to 25, with those between.
    const bool unchanged = onGpu.changedFrom == onGpu.changedTo;
    onGpu.changedFrom = unchanged ? y : std::min(onGpu.changedFrom, y);
    onGpu.changedTo = unchanged ? y + part.height : std::max(onGpu.changedTo, y + part.height);
    onGpu.changed = true;
}

void Texture::setPixelated(bool sharp) {
    pixelated = sharp;
    onGpu.changed = true;
}

bool Texture::isOpaqueAt(Point place) const {
    // Rounding down keeps -0.5 outside as -1; a plain cast to int would make it 0.
    const float x = std::floor(place.x * contentScale);
    const float y = std::floor(place.y * contentScale);
    // Put this way round, the test also turns away NaN, for which each comparison is false.
    if (!(x >= 0 && y >= 0 && x < static_cast<float>(width) && y < static_cast<float>(height)))
        return false;
    if (target)
        return true;                                   // only the GPU knows
    const std::size_t step = picture.bytesPerPixel();  // alpha is the last byte of each pixel
    if (!picture.pixels.empty())
        return picture.at(static_cast<int>(x), static_cast<int>(y))[step - 1] != 0;
    if (opaque.empty()) {
        const auto again = readPicture(sourceFile);
        // Done even if reading failed: the flags are then all false, and later calls don't try the
        // file again.
        opaque.resize(static_cast<std::size_t>(width) * height);
        // The second limit guards against a file that has fewer pixels by now. With four bytes a
        // pixel, the first alpha is byte 3.
        for (std::size_t i = 0; again && i < opaque.size() && (i + 1) * step <= again->pixels.size(); ++i)
            opaque[i] = again->pixels[(i + 1) * step - 1] != 0;
    }
    return opaque[static_cast<std::size_t>(y) * width + static_cast<std::size_t>(x)];
}

}  // namespace engine
