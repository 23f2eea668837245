/*
 * Draws a run of textured rectangles, four vertices each, and hands them to the renderer in
 * batches. Neighbours with the same texture share one batch, so letters from A, A, B cost two
 * calls and are still drawn in their given order.
 */
#include "Engine/Text/Letter.h"

#include "Engine/Render/Renderer.h"

namespace engine {

void drawLetters(Renderer& renderer, std::span<const Letter> letters, BlendFunction blending, Color4 color,
                 Point shift) {
    static std::vector<Vertex> corners;
    corners.clear();
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const auto& [texture, place, part] = letters[i];
        const Point low = place.origin + shift;
        const Point high = low + Point{place.size.width, place.size.height};
        // Texture fractions count from the top while places count upwards, so the low corners take
        // maxY().
        corners.push_back({low, {part.minX(), part.maxY()}, color});
        corners.push_back({{high.x, low.y}, {part.maxX(), part.maxY()}, color});
        corners.push_back({{low.x, high.y}, {part.minX(), part.minY()}, color});
        corners.push_back({high, {part.maxX(), part.minY()}, color});
        if (i + 1 < letters.size() && letters[i + 1].texture == texture)
            continue;
        renderer.drawQuads(texture, blending, corners);
        corners.clear();
    }
}

}  // namespace engine
