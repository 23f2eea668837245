#pragma once

#include "Engine/Nodes/Sprite.h"

namespace engine {

/// A picture that nodes are drawn into, shown by a sprite that covers the node.
///
///     texture->beginWithClear(0, 0, 0, 0);
///     lamp->visit();
///     texture->end();
///
/// Things lie in the picture as they would lie in the node, upright, and the picture is as sharp as the screen. It has
/// depth and stencil, so masks work in it.
class RenderTexture : public Node {
public:
    /// Null for a size that is absurd or below one pixel.
    static RenderTexture* create(const Size& size);
    virtual bool init(const Size& size);

    /// A child; it can be taken out and shown elsewhere.
    Sprite* getSprite() const { return sprite; }

    /// What is drawn until end() goes on top of what is in the picture.
    void begin();
    /// The same on a picture of one colour. Parts from 0 to 1, the colour multiplied by alpha; what is above counts
    /// as 1.
    void beginWithClear(float red, float green, float blue, float alpha);
    void end();

private:
    using Node::init;

    Retained<Sprite> sprite;
    Retained<Texture> texture;
};

}  // namespace engine
