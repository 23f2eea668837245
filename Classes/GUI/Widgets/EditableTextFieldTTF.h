#pragma once

#include <optional>
#include <string>

#include "Engine/Text/TextField.h"

/// Also hears when the field got the keyboard and when it gave it back.
class EditableTextFieldDelegate : public engine::TextFieldDelegate {
public:
    virtual void onTextFieldDidAttachWithIME() {}
    virtual void onTextFieldDidDetachWithIME() {}
};

/// A line to type in that can draw a blinking cursor behind its text. Nobody but the player sees the cursor.
class EditableTextFieldTTF : public engine::TextField {
public:
    static EditableTextFieldTTF* create(const char* placeholder, const engine::Size& dimensions,
                                        engine::HorizontalAlignment alignment, const std::string& fontName,
                                        float fontSize);
    using TextField::init;
    bool init(const char* placeholder, const engine::Size& dimensions, engine::HorizontalAlignment alignment,
              const std::string& fontName, float fontSize) override;

    bool isEmulatingCursor() const { return emulatingCursor; }
    /// The placeholder is hidden meanwhile.
    virtual void setEmulatingCursor(bool emulate);

    using TextField::setString;
    void setString(const char* text) override;
    const char* getString() const override;
    void setPlaceHolder(const char* text) override;
    const char* getPlaceHolder() const override { return placeholder ? placeholder->c_str() : nullptr; }

    void insertText(const char* text, int length) override;
    void deleteBackward() override;
    void didAttachWithIME() override;
    void didDetachWithIME() override;
    void onExit() override;

private:
    void updateCursor(float elapsed);
    void showCursor(bool show);
    template <class Edit>
    void editWithoutCursor(Edit edit);

    std::optional<std::string> placeholder;
    std::string textWithoutCursor;  // while the cursor is shown
    bool emulatingCursor = false;
    bool cursorShown = false;
};
