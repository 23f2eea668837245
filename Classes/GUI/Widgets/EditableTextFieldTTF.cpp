/*
 * Draws a blinking "|" behind the typed text by adding it to the string of the underlying text
 * field. While it is shown, the real text lives in `textWithoutCursor`, and getString() answers
 * that one. A timer toggles the cursor, and edits take it away first and put it back afterwards.
 * The placeholder is kept here as well, since the base field's is emptied while the cursor is
 * emulated.
 */
#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"

#include "Classes/Utils/Objects/Pointers.h"

EditableTextFieldTTF* EditableTextFieldTTF::create(const char* placeholder, const engine::Size& dimensions,
                                                   engine::HorizontalAlignment alignment, const std::string& fontName,
                                                   float fontSize) {
    auto* field = new EditableTextFieldTTF;
    return engine::created(field, field->init(placeholder, dimensions, alignment, fontName, fontSize));
}

bool EditableTextFieldTTF::init(const char* text, const engine::Size& dimensions, engine::HorizontalAlignment alignment,
                                const std::string& fontName, float fontSize) {
    // A null leaves the optional empty, so that getPlaceHolder() answers null and not an empty
    // text.
    if (text)
        placeholder = text;
    return TextField::init(text, dimensions, alignment, fontName, fontSize);
}

void EditableTextFieldTTF::setEmulatingCursor(bool emulate) {
    if (emulate == emulatingCursor)
        return;
    emulatingCursor = emulate;
    if (emulate) {
        schedule(&EditableTextFieldTTF::updateCursor, 0.6f);
        // Calls the base class, as the override would replace the remembered placeholder that is
        // needed when the emulation ends.
        TextField::setPlaceHolder("");
    } else {
        unschedule(&EditableTextFieldTTF::updateCursor);
        // The timer may have stopped while the cursor was visible; this takes the "|" out of the
        // text.
        showCursor(false);
        TextField::setPlaceHolder(getPlaceHolder());
    }
}

void EditableTextFieldTTF::updateCursor(float) {
    showCursor(!cursorShown);
}

void EditableTextFieldTTF::showCursor(bool show) {
    if (show == cursorShown)
        return;
    // Must be read before the flag changes, since getString() and setString() both go by it.
    // Showing the cursor turns "ab" into "ab|", and hiding it writes "ab" back.
    const std::string text = getString();
    cursorShown = show;
    setString(text);
}

void EditableTextFieldTTF::setString(const char* text) {
    if (!cursorShown)
        return TextField::setString(text);
    textWithoutCursor = text ? text : "";
    TextField::setString((textWithoutCursor + "|").c_str());
}

const char* EditableTextFieldTTF::getString() const {
    return cursorShown ? textWithoutCursor.c_str() : TextField::getString();
}

void EditableTextFieldTTF::setPlaceHolder(const char* text) {
    placeholder = text ? std::optional<std::string>(text) : std::nullopt;
    if (!emulatingCursor)
        TextField::setPlaceHolder(text);
}

// The base class edits at the end of its string, where the "|" would be in the way. The emulation
// is checked again afterwards, because the edit may have led to its being switched off.
template <class Edit>
void EditableTextFieldTTF::editWithoutCursor(Edit edit) {
    const StrongPointer<EditableTextFieldTTF> kept = this;  // the end of the typing may close the screen
    const bool shown = cursorShown;
    showCursor(false);
    edit();
    showCursor(shown && emulatingCursor);
}

void EditableTextFieldTTF::insertText(const char* text, int length) {
    editWithoutCursor([=, this] { TextField::insertText(text, length); });
}

void EditableTextFieldTTF::deleteBackward() {
    editWithoutCursor([this] { TextField::deleteBackward(); });
}

void EditableTextFieldTTF::didAttachWithIME() {
    // A delegate that is only a plain TextFieldDelegate fails the cast and hears nothing.
    if (auto* delegate = engine::cast<EditableTextFieldDelegate>(getDelegate()))
        delegate->onTextFieldDidAttachWithIME();
}

void EditableTextFieldTTF::didDetachWithIME() {
    if (auto* delegate = engine::cast<EditableTextFieldDelegate>(getDelegate()))
        delegate->onTextFieldDidDetachWithIME();
}

void EditableTextFieldTTF::onExit() {
    detachWithIME();
    TextField::onExit();
}
