#pragma once

#include <array>

#include "Engine/Base/Object.h"
#include "Engine/Base/Retained.h"
#include "Engine/Math/Geometry.h"
#include "Engine/Render/Texture.h"

namespace engine {

/// A picture within a texture, often one of many on a sheet. All lengths are points.
class SpriteFrame final : public Object {
public:
    /// The part `rect` of the texture, counted from its upper left corner.
    static SpriteFrame* create(Texture* texture, const Rect& rect);
    /// A picture whose transparent borders were cut off, or that lies on the sheet turned clockwise by 90°. `rect` has
    /// the size of the upright picture; `offset` leads from the middle of `originalSize` to the middle of what is left.
    static SpriteFrame* create(Texture* texture, const Rect& rect, bool rotated, Point offset,
                               const Size& originalSize);
    /// The whole texture.
    static SpriteFrame* createWithTexture(Texture* texture);

    Texture* getTexture() const { return texture; }
    const Rect& getRect() const { return rect; }
    bool isRotated() const { return rotated; }
    Point getOffset() const { return offset; }
    const Size& getOriginalSize() const { return originalSize; }
    /// Where the upright picture's corners lie: lower left, lower right, upper left, upper right.
    std::array<Point, 4> getTextureCoordinates() const;

private:
    Retained<Texture> texture;
    Rect rect;
    Point offset;
    Size originalSize;
    bool rotated = false;
};

}  // namespace engine
