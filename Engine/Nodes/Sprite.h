#pragma once

#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/SpriteFrame.h"

namespace engine {

/// Shows a picture. It is as large as the picture was before its borders were cut off, and anchored in its middle.
class Sprite : public WithColor<Node>, public BlendProtocol {
public:
    /// An empty sprite; it shows nothing until it gets a frame or a texture.
    static Sprite* create();
    /// These give an empty sprite when there is no such picture, the first two with a line in the log.
    static Sprite* createWithFile(const std::string& fileName);
    static Sprite* createWithFrameName(const std::string& name);
    static Sprite* createWithFrame(SpriteFrame* frame);
    static Sprite* createWithTexture(Texture* texture);
    static Sprite* createWithTexture(Texture* texture, const Rect& rect);
    bool init() override;

    /// Null while the sprite is empty.
    SpriteFrame* getDisplayFrame() const { return frame; }
    /// Null empties the sprite; its size stays.
    virtual void setDisplayFrame(SpriteFrame* newFrame);
    /// False, and a line in the log, when no loaded sheet has the frame.
    bool setDisplayFrameName(const std::string& name);

    Texture* getTexture() const { return frame ? frame->getTexture() : nullptr; }
    /// Shows the whole texture.
    void setTexture(Texture* texture);
    Rect getTextureRect() const { return frame ? frame->getRect() : Rect(); }
    /// Shows another part of the same texture.
    void setTextureRect(const Rect& rect);

    bool isFlipX() const { return flippedX; }
    void setFlipX(bool flip);
    void setFlipY(bool flip);

    BlendFunction getBlendFunction() const override { return blendFunction; }
    void setBlendFunction(BlendFunction function) override { blendFunction = function; }

    /// Where the picture itself lies within the sprite, once its borders were cut off. Only with a texture.
    Rect getPictureRect() const;
    /// What draws the pixel at a place of the sprite.
    Vertex cornerAt(Point own) const;
    bool isOpaqueAt(Point own) const override;
    void draw() override;

protected:
    void displayedColorChanged() override;

private:
    void placeCorners();

    Retained<SpriteFrame> frame;
    Vertex corners[4];
    BlendFunction blendFunction;
    bool flippedX = false;
    bool flippedY = false;
};

}  // namespace engine
