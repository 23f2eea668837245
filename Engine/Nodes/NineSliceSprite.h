#pragma once

#include "Engine/Nodes/Sprite.h"

namespace engine {

/// A picture that fills any size: its corners keep theirs, the edges stretch along themselves and the middle stretches
/// both ways. It is as large as its first picture until its content size is set.
class NineSliceSprite : public Sprite {
public:
    static NineSliceSprite* create(SpriteFrame* frame = nullptr);

    /// How far the edges reach into the picture; a third from each side until set.
    void setCapInsets(const Insets& newInsets);

    void setDisplayFrame(SpriteFrame* newFrame) override;
    bool isOpaqueAt(Point own) const override { return Node::isOpaqueAt(own); }
    void draw() override;

private:
    Insets insets;
    bool hasOwnInsets = false;
};

}  // namespace engine
