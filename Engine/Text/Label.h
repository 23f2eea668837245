#pragma once

#include <memory>

#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Text/FontDefinition.h"
#include "Engine/Text/LabelProtocol.h"

namespace engine {

class TextDrawing;
struct TextLayout;
struct TextLook;

/// When a label's size follows a change: at once, or with the next visit, which saves measuring after each of
/// several changes. The text itself is always drawn anew with the next visit.
enum class Redraw { Now, OnNextVisit };

/// A text in a scalable font.
///
/// Its content size is the box of its dimensions, and on a free axis that of the text; strokes and shadows may
/// reach beyond. The node's colour tints all of it, fill, stroke and shadow alike.
class Label : public WithColor<Node>, public BlendProtocol, public LabelProtocol {
public:
    static Label* create();
    static Label* create(const char* text, const std::string& fontName, float fontSize, const Size& dimensions = {},
                         HorizontalAlignment horizontal = HorizontalAlignment::Center,
                         VerticalAlignment vertical = VerticalAlignment::Top);
    static Label* createWithFontDefinition(const char* text, const FontDefinition& definition);

    Label();
    ~Label() override;
    using Node::init;
    virtual bool init(const char* text, const FontDefinition& definition);

    using LabelProtocol::setString;
    void setString(const char* text) override;
    const char* getString() const override { return text.c_str(); }

    const FontDefinition& getFontDefinition() const { return definition; }
    void setFontDefinition(const FontDefinition& newDefinition, Redraw redraw = Redraw::Now);

    const std::string& getFontName() const { return definition.fontName; }
    void setFontName(const std::string& name, Redraw redraw = Redraw::Now);
    float getFontSize() const { return definition.fontSize; }
    void setFontSize(float size, Redraw redraw = Redraw::Now);
    const Size& getDimensions() const { return definition.dimensions; }
    void setDimensions(const Size& dimensions, Redraw redraw = Redraw::Now);
    HorizontalAlignment getHorizontalAlignment() const { return definition.horizontalAlignment; }
    void setHorizontalAlignment(HorizontalAlignment alignment, Redraw redraw = Redraw::Now);
    VerticalAlignment getVerticalAlignment() const { return definition.verticalAlignment; }
    void setVerticalAlignment(VerticalAlignment alignment, Redraw redraw = Redraw::Now);

    // What follows leaves the size alone.

    Color3 getFillColor() const { return definition.fillColor; }
    void setFillColor(Color3 color);

    bool isStrokeEnabled() const { return definition.stroke.enabled; }
    void setStrokeEnabled(bool enabled);
    void setOuterStrokeEnabled(bool outer);
    Color3 getStrokeColor() const { return definition.stroke.color; }
    void setStrokeColor(Color3 color);
    float getStrokeSize() const { return definition.stroke.size; }
    void setStrokeSize(float size);
    void enableStroke(Color3 color, float size);

    float getShadowBlur() const { return definition.shadow.blur; }
    void enableShadow(const Size& offset, float opacity, float blur);

    void enableCrossLine(Color3 color, float thickness);

    /// The size of the text alone, wrapped but without the rest of its box.
    Size getTextSize() const;

    /// Makes the content size follow the text now.
    void updateTextureSize();
    /// The next visit draws the text anew.
    void dropTexture() { textureValid = false; }
    /// Draws the text anew; called by the next visit after a change.
    virtual void updateTexture();

    BlendFunction getBlendFunction() const override { return blendFunction; }
    void setBlendFunction(BlendFunction function) override { blendFunction = function; }

    void onEnter() override;
    void visit() override;
    void draw() override;

protected:
    /// The letters themselves, above their strokes and shadows.
    virtual void drawFill(const TextLook& look);
    /// What they cover; right after updateTexture().
    Rect getFillBounds() const;

private:
    void textChanged(Redraw redraw);
    const TextLayout& getLayout() const;

    std::string text;
    FontDefinition definition;
    BlendFunction blendFunction;
    mutable std::unique_ptr<TextLayout> layout;  // null after a change
    std::unique_ptr<TextDrawing> drawing;
    bool contentSizeValid = false;
    bool textureValid = false;
};

}  // namespace engine
