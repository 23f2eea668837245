#pragma once

#include "Engine/Forward.h"
#include "Engine/Math/Color.h"

class SpriteUtils {
public:
    /// A new sprite with the shape of this one, all in one colour. Null when there is nothing to draw.
    static engine::Sprite* tintSprite(const engine::Sprite* sprite, engine::Color4 color);
    static engine::Sprite* tintSprite(const engine::Sprite* sprite, engine::Color3 color);

    /// Scales the node as large as it fits into its parent.
    static void fitToParent(engine::Node* node);
    /// Shows another sprite's picture, fitted like that. Nothing happens when one of them is missing.
    static void showInParent(engine::Sprite* place, const engine::Sprite* picture);
};
