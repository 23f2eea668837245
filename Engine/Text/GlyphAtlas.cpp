/*
 * Packs glyph pictures into square alpha textures and remembers where each style went. A style
 * asked for the first time is drawn by GlyphImage, given a place on a shelf of some page and
 * copied there; later requests only read the map. Nothing is removed singly: clear() drops all at
 * once and raises the generation, by which holders of entries can tell that theirs are gone.
 */
#include "Engine/Text/GlyphAtlas.h"

#include "Engine/Render/Texture.h"

namespace engine {

namespace {

constexpr int side = 1024;
constexpr std::size_t mostPages = 16;

}  // namespace

GlyphAtlas& GlyphAtlas::shared() {
    static GlyphAtlas atlas;
    return atlas;
}

std::size_t GlyphAtlas::Hash::operator()(const GlyphStyle& style) const {
    std::size_t hash = reinterpret_cast<std::size_t>(style.face);
    for (const int part : {static_cast<int>(style.glyph), style.size, style.shift, style.stroke, style.blur,
                           static_cast<int>(style.shape)})
        hash = (hash ^ static_cast<unsigned>(part)) * 0x9E3779B97F4A7C15u + (hash >> 29);
    return hash;
}

const GlyphAtlas::Entry& GlyphAtlas::getEntry(const GlyphStyle& style) {
    if (const auto known = entries.find(style); known != entries.end())
        return known->second;
    // The reference outlives later insertions, as an unordered_map doesn't move its elements, but
    // not a clear().
    return entries[style] = add(GlyphImage::of(style));
}

GlyphAtlas::Entry GlyphAtlas::add(const GlyphImage& image) {
    const auto& [picture, left, bottom] = image;
    // Such a glyph gets an entry without a texture. The size limit is also what lets findPlace()
    // end.
    if (picture.pixels.empty() || picture.width > side || picture.height > side)
        return {};
    const Place place = findPlace(picture.width, picture.height);
    place.texture->replacePixels(place.x, place.y, picture);
    const Rect part(place.x, place.y, picture.width, picture.height);
    return {place.texture, Rect(left, bottom, picture.width, picture.height),
            Rect(part.origin * (1.f / side), part.size * (1.f / side))};
}

GlyphAtlas::Place GlyphAtlas::findPlace(int width, int height) {
    for (Page& page : pages) {
        for (Shelf& shelf : page.shelves) {
            const int shelfHeight = shelf.bottom - shelf.top;
            // A glyph 20 high takes shelves from 20 to 20 * 5 / 4 + 2 = 27 high, so low glyphs
            // don't waste tall rows.
            if (height > shelfHeight || shelfHeight > height * 5 / 4 + 2 || shelf.used + width > side)
                continue;
            return {page.texture, std::exchange(shelf.used, shelf.used + width), shelf.top};
        }
        const int top = page.shelves.empty() ? 0 : page.shelves.back().bottom;
        if (top + height > side)
            continue;
        page.shelves.push_back({top, top + height, width});
        return {page.texture, 0, top};
    }
    pages.push_back({Texture::create(Picture::blank(side, side, PixelFormat::Alpha)), {}});
    // Ends at the latest with the new page, whose empty height takes whatever add() lets through.
    return findPlace(width, height);
}

void GlyphAtlas::makeRoom() {
    // Tested here and not in getEntry(), so that a text being put together keeps its earlier
    // glyphs; the pages may pass the limit meanwhile.
    if (pages.size() > mostPages)
        clear();
}

void GlyphAtlas::clear() {
    ++generation;
    entries.clear();
    pages.clear();
}

}  // namespace engine
