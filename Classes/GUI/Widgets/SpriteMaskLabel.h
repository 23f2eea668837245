#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"
#include "Engine/Text/Label.h"

/// A text whose letters are filled with a picture, which is stretched over all of them. Without one it looks like every
/// other label.
class SpriteMaskLabel : public engine::Label {
public:
    static SpriteMaskLabel* create(const char* text, const std::string& fontName, float fontSize,
                                   const engine::Size& dimensions = {},
                                   engine::HorizontalAlignment horizontal = engine::HorizontalAlignment::Center,
                                   engine::VerticalAlignment vertical = engine::VerticalAlignment::Top);
    static SpriteMaskLabel* createWithFontDefinition(const char* text, const engine::FontDefinition& definition);

    engine::Sprite* getTextureSprite() const { return textureSprite; }
    void setTextureSprite(engine::Sprite* sprite, engine::Redraw redraw = engine::Redraw::Now);

    void updateTexture() override;

protected:
    void drawFill(const engine::TextLook& look) override;

private:
    StrongPointer<engine::Sprite> textureSprite;
    StrongPointer<engine::Sprite> filledLetters;  // not a child
};
