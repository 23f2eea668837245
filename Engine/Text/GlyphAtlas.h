#pragma once

#include <unordered_map>
#include <vector>

#include "Engine/Base/Retained.h"
#include "Engine/Math/Geometry.h"
#include "Engine/Text/GlyphImage.h"

namespace engine {

class Texture;

/// The drawn glyphs of all labels, packed into a few textures, so that a changed text costs no drawing.
class GlyphAtlas {
public:
    struct Entry {
        const Texture* texture = nullptr;  // null when there is nothing to draw
        Rect place;                        // in pixels, from the glyph's origin on the base line
        Rect part;                         // of the texture, in fractions; the origin is its upper left corner
    };

    static GlyphAtlas& shared();

    /// The texture lives until the generation changes.
    const Entry& getEntry(const GlyphStyle& style);
    /// Changes with each clear().
    unsigned getGeneration() const { return generation; }
    /// Begins anew when the atlas is full: for whoever is about to ask for glyphs.
    void makeRoom();
    void clear();

private:
    /// A row of glyphs, one beside the other.
    struct Shelf {
        int top, bottom, used;
    };
    struct Page {
        Retained<Texture> texture;
        std::vector<Shelf> shelves;
    };
    struct Place {
        Texture* texture;
        int x, y;
    };
    struct Hash {
        std::size_t operator()(const GlyphStyle& style) const;
    };

    Entry add(const GlyphImage& image);
    Place findPlace(int width, int height);

    std::unordered_map<GlyphStyle, Entry, Hash> entries;
    std::vector<Page> pages;
    unsigned generation = 0;
};

}  // namespace engine
