#pragma once

#include <span>

#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

namespace engine {

class Renderer;
class Texture;

/// A part of a texture, in fractions from its upper left corner, and where it is drawn. Without a texture it is a
/// plain rectangle.
struct Letter {
    const Texture* texture;
    Rect place;
    Rect part;
};

/// Draws them in one colour, moved by `shift`.
void drawLetters(Renderer& renderer, std::span<const Letter> letters, BlendFunction blending, Color4 color,
                 Point shift = {});

}  // namespace engine
