#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Base/Object.h"
#include "Engine/Math/Geometry.h"
#include "Engine/Render/Picture.h"

namespace engine {

/// A picture to draw with. The renderer brings it to the GPU when it is first drawn, and again after a lost GL
/// context; without a context it is the same but for the drawing.
///
/// Places in a texture are points from its upper left corner: pixels over the content scale.
class Texture final : public Object {
public:
    /// Null for a picture without pixels.
    static Texture* create(Picture picture);
    /// Null, and a line in the log, when the file is missing or broken. The pixels can be dropped and restored.
    static Texture* createWithFile(const std::string& fileName);
    /// From the bytes of a PNG, JPEG or the like; null when they are broken.
    static Texture* createWithData(std::string_view bytes);
    /// A transparent one that the renderer can draw into; null for absurd sizes.
    static Texture* createTarget(int pixelsWide, int pixelsHigh);
    ~Texture() override;

    int getPixelsWide() const { return width; }
    int getPixelsHigh() const { return height; }
    /// In points.
    Size getContentSize() const { return {width / contentScale, height / contentScale}; }
    /// Pixels per point: the director's content scale factor, unless set.
    float getContentScale() const { return contentScale; }
    void setContentScale(float scale) { contentScale = scale; }

    /// The file that the pixels can be read from again.
    const std::string& getSourceFile() const { return sourceFile; }
    /// Remembers where the file is now: the search paths may change before its pixels are read again.
    void setSourceFile(const std::string& fileName);
    /// Frees the memory; the texture stays valid and draws nothing until its pixels are restored.
    void dropPixels();
    /// Reads the source file again; false when that fails. What was not dropped stays as it is.
    bool restorePixels();
    bool isDropped() const { return dropped; }

    /// Replaces the part of the picture whose upper left pixel is at `x`, `y`. Only for textures made from pixels, of
    /// the same format.
    void replacePixels(int x, int y, const Picture& part);
    /// Whether the pixel at the place is not fully transparent; false outside. Without pixels in memory the first call
    /// reads them all again.
    bool isOpaqueAt(Point place) const;

    /// Pixels stay sharp squares when enlarged; off at first.
    void setPixelated(bool sharp);

private:
    friend class GLRenderer;  // brings the pixels to the GPU and frees those that can be read again

    explicit Texture(Picture newPicture);

    /// What the GPU has of the texture.
    struct OnGpu {
        std::shared_ptr<void> texture;
        bool changed = false;
        int changedFrom = 0;  // rows that differ
        int changedTo = 0;
    };

    mutable Picture picture;  // without pixels where they can be had again
    mutable OnGpu onGpu;
    mutable std::vector<bool> opaque;  // a flag for each pixel, once somebody asked
    std::string sourceFile;
    int width;
    int height;
    float contentScale;
    bool target = false;
    mutable bool dropped = false;
    bool pixelated = false;
};

}  // namespace engine
