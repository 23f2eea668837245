#pragma once

#include <vector>

#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Render/Texture.h"
#include "Engine/Text/FontDefinition.h"
#include "Engine/Text/LabelProtocol.h"
#include "Engine/Text/Letter.h"

namespace engine {

class BitmapFont;

/// A text whose characters are cut from a picture; its text may change every frame.
class BitmapFontLabel : public WithColor<Node>, public BlendProtocol, public LabelProtocol {
public:
    /// `fontFile` is a `.fnt` description. A width above 0 wraps the text and is the box it is aligned in.
    static BitmapFontLabel* create(const char* text, const std::string& fontFile, float width = 0,
                                   HorizontalAlignment alignment = HorizontalAlignment::Left);

    using Node::init;
    virtual bool init(const char* text, const std::string& fontFile, float width, HorizontalAlignment alignment);

    using LabelProtocol::setString;
    void setString(const char* text) override;
    const char* getString() const override { return text.c_str(); }

    void setFontFile(const std::string& file);
    void setWidth(float width);
    void setAlignment(HorizontalAlignment alignment);

    BlendFunction getBlendFunction() const override { return blendFunction; }
    void setBlendFunction(BlendFunction function) override { blendFunction = function; }

    void draw() override;

private:
    void updateLetters();

    std::string text;
    FontDefinition definition;
    const BitmapFont* font = nullptr;
    std::vector<Retained<Texture>> pages;  // null where the picture is missing
    std::vector<Letter> letters;
    BlendFunction blendFunction;
};

}  // namespace engine
