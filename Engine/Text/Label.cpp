/*
 * Shows a text as a node and puts off work until it is needed. A change of text, font or box
 * discards the layout and the size, while a change of colour, stroke or shadow only marks the
 * drawing as stale. The next visit of a visible label brings the drawing up to date from layout
 * and definition; draw() then paints strokes and shadows first and the letters above them.
 */
#include "Engine/Text/Label.h"

#include "Engine/Director/Director.h"
#include "Engine/Text/FontLibrary.h"
#include "Engine/Text/TextDrawing.h"
#include "Engine/Text/TextLayout.h"

namespace engine {

Label* Label::create() {
    return createWithFontDefinition("", {});
}

Label* Label::create(const char* text, const std::string& fontName, float fontSize, const Size& dimensions,
                     HorizontalAlignment horizontal, VerticalAlignment vertical) {
    return createWithFontDefinition(text, {fontName, fontSize, dimensions, horizontal, vertical});
}

Label* Label::createWithFontDefinition(const char* text, const FontDefinition& definition) {
    auto* label = new Label;
    return created(label, label->init(text, definition));
}

Label::Label() : drawing(std::make_unique<TextDrawing>()) {}
Label::~Label() = default;

bool Label::init(const char* newText, const FontDefinition& newDefinition) {
    if (!init())
        return false;
    setAnchorPoint(0.5f, 0.5f);
    definition = newDefinition;
    // Null counts as an empty text, here and in setString().
    text = newText ? newText : "";
    textChanged(Redraw::Now);
    return true;
}

void Label::setString(const char* newText) {
    const std::string_view shown = newText ? newText : "";
    // The same text is skipped only while its layout still stands; after a postponed change the
    // call goes on and measures at once.
    if (shown == text && layout)
        return;
    text = shown;
    textChanged(Redraw::Now);
}

// With Redraw::OnNextVisit the size stays marked as invalid and updateTexture() sets it later, so
// three such changes in a row cost one measuring. Until then the content size is the old one.
void Label::textChanged(Redraw redraw) {
    layout.reset();
    contentSizeValid = false;
    dropTexture();
    if (redraw == Redraw::Now)
        updateTextureSize();
}

// ---- What changes the size

void Label::setFontDefinition(const FontDefinition& newDefinition, Redraw redraw) {
    definition = newDefinition;
    textChanged(redraw);
}

void Label::setFontName(const std::string& name, Redraw redraw) {
    definition.fontName = name;
    textChanged(redraw);
}

void Label::setFontSize(float size, Redraw redraw) {
    definition.fontSize = size;
    textChanged(redraw);
}

void Label::setDimensions(const Size& dimensions, Redraw redraw) {
    definition.dimensions = dimensions;
    textChanged(redraw);
}

void Label::setHorizontalAlignment(HorizontalAlignment alignment, Redraw redraw) {
    definition.horizontalAlignment = alignment;
    textChanged(redraw);
}

void Label::setVerticalAlignment(VerticalAlignment alignment, Redraw redraw) {
    definition.verticalAlignment = alignment;
    textChanged(redraw);
}

// ---- What changes only the look

void Label::setFillColor(Color3 color) {
    // Colours have no part in the layout, so it is kept and only the drawing is renewed.
    definition.fillColor = color;
    dropTexture();
}

void Label::setStrokeEnabled(bool enabled) {
    definition.stroke.enabled = enabled;
    dropTexture();
}

void Label::setOuterStrokeEnabled(bool outer) {
    definition.stroke.outer = outer;
    dropTexture();
}

void Label::setStrokeColor(Color3 color) {
    definition.stroke.color = color;
    dropTexture();
}

void Label::setStrokeSize(float size) {
    definition.stroke.size = size;
    dropTexture();
}

void Label::enableStroke(Color3 color, float size) {
    // Whether the stroke lies around or within the letters stays as it was set before.
    definition.stroke = {true, definition.stroke.outer, color, size};
    dropTexture();
}

void Label::enableShadow(const Size& offset, float opacity, float blur) {
    definition.shadow = {true, offset, opacity, blur};
    dropTexture();
}

void Label::enableCrossLine(Color3 color, float thickness) {
    definition.crossLine = {true, color, thickness};
    dropTexture();
}

// ---- Measuring and drawing

const TextLayout& Label::getLayout() const {
    // Built on first use after a change. getTextSize() may thus measure ahead of a postponed
    // update, without touching the content size.
    if (!layout)
        layout = std::make_unique<TextLayout>(
            TextLayout::of(text, FontLibrary::shared().getFace(definition.fontName), definition));
    return *layout;
}

Size Label::getTextSize() const {
    return getLayout().textSize;
}

void Label::updateTextureSize() {
    setContentSize(getLayout().contentSize);
    contentSizeValid = true;
    dropTexture();
}

void Label::updateTexture() {
    // Must come before `textureValid` is set, since updateTextureSize() clears that flag.
    if (!contentSizeValid)
        updateTextureSize();
    drawing->update(getLayout(), definition);
    textureValid = true;
}

// `textureValid` stays false on purpose: the first visit still has to go through the virtual
// updateTexture(), which also settles a postponed size.
void Label::onEnter() {
    WithColor<Node>::onEnter();
    // So the glyphs of a whole new screen reach the GPU together, not one label's after the other's while it draws.
    if (isVisible() && !textureValid)
        drawing->update(getLayout(), definition);
}

// A hidden label keeps its stale drawing and catches up when it is visible again. The update
// precedes Node::visit(), so the node is visited with its new size.
void Label::visit() {
    if (isVisible() && !textureValid)
        updateTexture();
    Node::visit();
}

void Label::draw() {
    // Asked apart from `textureValid`, which tells only of the label's own changes. The layout is
    // still good here, so nothing is measured again.
    if (!drawing->isValid())
        drawing->update(getLayout(), definition);
    const TextLook look{blendFunction, getDisplayedColor(), getDisplayedOpacity()};
    drawing->drawOutline(*Director::sharedDirector()->getRenderer(), definition, look);
    // Virtual, so a derived label can paint the letters in its own way and keep the strokes and
    // shadows below.
    drawFill(look);
}

void Label::drawFill(const TextLook& look) {
    drawing->drawFill(*Director::sharedDirector()->getRenderer(), definition, look);
}

// Comes from the drawing and not the layout, so after a change it is out of date until the drawing
// is updated.
Rect Label::getFillBounds() const {
    return drawing->getFillBounds();
}

}  // namespace engine
