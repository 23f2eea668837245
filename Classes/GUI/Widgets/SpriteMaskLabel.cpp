/*
 * Draws the label's letters into a render texture, replaces their colour with the sprite's
 * picture, and keeps the result as a sprite. updateTexture prepares that sprite whenever the
 * label's texture is made anew, and drawFill shows it instead of the plain letters. Without a
 * picture both fall back on Label.
 */
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"

#include "Engine/Director/Director.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Text/TextDrawing.h"

using engine::BlendFunction;
using engine::FontDefinition;

SpriteMaskLabel* SpriteMaskLabel::create(const char* text, const std::string& fontName, float fontSize,
                                         const engine::Size& dimensions, engine::HorizontalAlignment horizontal,
                                         engine::VerticalAlignment vertical) {
    return createWithFontDefinition(text, {fontName, fontSize, dimensions, horizontal, vertical});
}

SpriteMaskLabel* SpriteMaskLabel::createWithFontDefinition(const char* text, const FontDefinition& definition) {
    auto* label = new SpriteMaskLabel;
    return engine::created(label, label->init(text, definition));
}

void SpriteMaskLabel::setTextureSprite(engine::Sprite* sprite, engine::Redraw redraw) {
    // Setting the same sprite again does nothing, even if the sprite itself has been changed
    // since.
    if (sprite == textureSprite)
        return;
    textureSprite = sprite;
    if (redraw == engine::Redraw::Now)
        updateTextureSize();
    dropTexture();
}

void SpriteMaskLabel::updateTexture() {
    Label::updateTexture();
    // Dropped first, so that without a sprite or a render texture drawFill shows plain letters and
    // not the old picture.
    filledLetters = nullptr;
    const engine::Rect bounds = getFillBounds();
    auto* picture = textureSprite ? engine::RenderTexture::create(bounds.size) : nullptr;
    if (!picture)
        return;
    auto& renderer = *engine::Director::sharedDirector()->getRenderer();
    picture->beginWithClear(0, 0, 0, 0);
    // Moves the corner of the bounds to the picture's origin: bounds that start at (-3, 2) are
    // shifted by (3, -2).
    renderer.pushTransform({.tx = -bounds.origin.x, .ty = -bounds.origin.y});
    Label::drawFill({});
    renderer.popTransform();
    textureSprite->setAnchorPoint(0, 0);
    textureSprite->setPosition(0, 0);
    textureSprite->setSizeScaled(bounds.size);
    // The result is the sprite's colour times the alpha already in the picture, so the letters
    // must be drawn first. Alpha 1 keeps the sprite's pixel, 0.5 halves it and 0 leaves nothing.
    textureSprite->setBlendFunction({BlendFunction::DestinationAlpha, BlendFunction::Zero});  // in place of the letters
    textureSprite->visit();
    picture->end();

    // The strong pointer takes hold before the sprite leaves its parent, so it outlives the render
    // texture. Its position then undoes the shift made for drawing.
    filledLetters = picture->getSprite();
    filledLetters->removeFromParent();
    filledLetters->setAnchorPoint(0, 0);
    filledLetters->setPosition(bounds.origin);
}

void SpriteMaskLabel::drawFill(const engine::TextLook& look) {
    if (!filledLetters)
        return Label::drawFill(look);
    // Applied at each drawing, so another tint or opacity needs no new picture.
    filledLetters->setBlendFunction(look.blending);
    filledLetters->setColor(look.tint);
    filledLetters->setOpacity(look.opacity);
    filledLetters->visit();
}
