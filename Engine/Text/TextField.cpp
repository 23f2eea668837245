/*
 * Keeps the typed text apart from the placeholder and lets the label show one of the two. Changes
 * of either text or its colour are stored first and then go through showText(), which picks what
 * is seen. Typing and deleting ask the delegate before they change anything, and end in
 * setString().
 */
#include "Engine/Text/TextField.h"

#include "Engine/Text/Utf8.h"

namespace engine {

TextField* TextField::create(const char* placeholder, const std::string& fontName, float fontSize) {
    return create(placeholder, {}, HorizontalAlignment::Center, fontName, fontSize);
}

TextField* TextField::create(const char* placeholder, const Size& dimensions, HorizontalAlignment alignment,
                             const std::string& fontName, float fontSize) {
    auto* field = new TextField;
    return created(field, field->init(placeholder, dimensions, alignment, fontName, fontSize));
}

bool TextField::init(const char* text, const Size& dimensions, HorizontalAlignment alignment,
                     const std::string& fontName, float fontSize) {
    placeholder = text ? text : "";
    if (!init(text, {fontName, fontSize, dimensions, alignment}))
        return false;
    // The input of a new field is empty, so this gives the placeholder its own colour.
    showText();
    return true;
}

void TextField::showText() {
    // The call has to name Label: the field's own setString() would take the placeholder for typed
    // text and call showText() again without end.
    Label::setString(input.empty() ? placeholder.c_str() : input.c_str());
    setFillColor(input.empty() ? placeholderColor : textColor);
}

void TextField::setString(const char* text) {
    input = text ? text : "";
    showText();
}

void TextField::setPlaceHolder(const char* text) {
    placeholder = text ? text : "";
    showText();
}

void TextField::setTextColor(Color3 color) {
    textColor = color;
    showText();
}

void TextField::setPlaceholderColor(Color3 color) {
    placeholderColor = color;
    showText();
}

void TextField::insertText(const char* text, int length) {
    const std::string typed(text, static_cast<std::size_t>(std::max(length, 0)));
    if (delegate && delegate->onTextFieldInsertText(this, typed.c_str(), length))
        return;
    // Text counts up to the first line feed and the rest is dropped: "ab\ncd" adds "ab" and then
    // gives the keyboard back, while a leading line feed leaves the input alone. Without one, npos
    // makes substr() take everything.
    const auto lineFeed = typed.find('\n');
    if (lineFeed != 0)
        setString(input + typed.substr(0, lineFeed));
    if (lineFeed != std::string::npos)
        detachWithIME();
}

void TextField::deleteBackward() {
    if (input.empty())
        return;
    // Cuts at the start of a UTF-8 character, so a two-byte letter goes as a whole and the
    // delegate is told a length of 2.
    const auto start = lastCharacterStart(input);
    const std::string deleted = input.substr(start);
    if (delegate && delegate->onTextFieldDeleteBackward(this, deleted.c_str(), static_cast<int>(deleted.size())))
        return;
    setString(input.substr(0, start));
}

bool TextField::canAttachWithIME() {
    // The delegate answers true to refuse, hence the negation; without one the keyboard may come.
    return !delegate || !delegate->onTextFieldAttachWithIME(this);
}

bool TextField::canDetachWithIME() {
    return !delegate || !delegate->onTextFieldDetachWithIME(this);
}

void TextField::draw() {
    if (!delegate || !delegate->onDraw(this))
        Label::draw();
}

}  // namespace engine
