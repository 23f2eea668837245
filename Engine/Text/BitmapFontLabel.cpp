/*
 * Turns a text into letters, each with its place on the label and its piece of a page's texture.
 * The setters for text, font, width and alignment store their part and call updateLetters(), which
 * lays out the whole text anew; draw() only passes the finished letters on.
 */
#include "Engine/Text/BitmapFontLabel.h"

#include "Engine/Director/Director.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/TextureCache.h"
#include "Engine/Text/BitmapFont.h"
#include "Engine/Text/TextLayout.h"

namespace engine {

BitmapFontLabel* BitmapFontLabel::create(const char* text, const std::string& fontFile, float width,
                                         HorizontalAlignment alignment) {
    auto* label = new BitmapFontLabel;
    return created(label, label->init(text, fontFile, width, alignment));
}

bool BitmapFontLabel::init(const char* newText, const std::string& fontFile, float width,
                           HorizontalAlignment alignment) {
    if (!init())
        return false;
    setAnchorPoint(0.5f, 0.5f);
    text = newText ? newText : "";
    // Must be complete before setFontFile(), which adds the font's name and lays out the text.
    // With a content scale factor of 2 the font size is 0.5, and a character 20 pixels wide covers
    // 10 units.
    definition = {.fontSize = 1 / Director::sharedDirector()->getContentScaleFactor(),
                  .dimensions = {width, 0},
                  .horizontalAlignment = alignment};
    setFontFile(fontFile);
    return true;
}

void BitmapFontLabel::setFontFile(const std::string& file) {
    definition.fontName = file;
    font = file.empty() ? nullptr : BitmapFont::named(file);
    // Gets one entry for each page, null ones included, so that the characters' page numbers still
    // fit.
    pages.clear();
    if (font)
        for (const auto& page : font->getPages())
            pages.emplace_back(TextureCache::shared().addFile(page));
    updateLetters();
}

void BitmapFontLabel::setString(const char* newText) {
    const std::string_view shown = newText ? newText : "";
    if (shown == text)
        return;
    text = shown;
    updateLetters();
}

void BitmapFontLabel::setWidth(float width) {
    definition.dimensions.width = width;
    updateLetters();
}

void BitmapFontLabel::setAlignment(HorizontalAlignment alignment) {
    definition.horizontalAlignment = alignment;
    updateLetters();
}

void BitmapFontLabel::updateLetters() {
    const auto layout = TextLayout::of(text, font, definition);
    setContentSize(layout.contentSize);
    letters.clear();
    const float scale = definition.fontSize;
    for (const auto& glyph : layout.glyphs) {
        const auto& [picture, offset, page] = font->getCharacter(glyph.index);
        // A letter whose page or picture is missing isn't drawn, but the layout keeps its room.
        const Texture* texture = page < pages.size() ? pages[page].get() : nullptr;
        if (!texture)
            continue;
        const auto width = static_cast<float>(texture->getPixelsWide());
        const auto height = static_cast<float>(texture->getPixelsHigh());
        const Size size = picture.size * scale;
        // The offset counts down from the top of the line, the label's y upwards from the base
        // line. A base line of 30, an offset of 4 and a scale of 0.5 put the corner 13 above the
        // glyph's origin.
        const Point corner = glyph.origin + Point{offset.x, font->getBaseLine() - offset.y} * scale;
        // The place starts at the lower left corner, hence the height taken off. The piece is in
        // fractions of the texture: x 64 of 256 is 0.25.
        letters.push_back({texture,
                           {{corner.x, corner.y - size.height}, size},
                           {picture.minX() / width, picture.minY() / height, picture.size.width / width,
                            picture.size.height / height}});
    }
}

void BitmapFontLabel::draw() {
    // Colour and opacity are asked for at each draw, so changing them needs no new layout.
    drawLetters(*Director::sharedDirector()->getRenderer(), letters, blendFunction,
                {getDisplayedColor(), getDisplayedOpacity()});
}

}  // namespace engine
