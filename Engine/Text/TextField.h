#pragma once

#include "Engine/Base/Weak.h"
#include "Engine/Input/InputMethod.h"
#include "Engine/Text/Label.h"

namespace engine {

class TextField;

/// Has a say in what happens to a text field: true refuses.
class TextFieldDelegate {
public:
    virtual ~TextFieldDelegate() = default;

    virtual bool onTextFieldAttachWithIME(TextField*) { return false; }
    virtual bool onTextFieldDetachWithIME(TextField*) { return false; }
    virtual bool onTextFieldInsertText(TextField*, const char* /*text*/, int /*length*/) { return false; }
    virtual bool onTextFieldDeleteBackward(TextField*, const char* /*deleted*/, int /*length*/) { return false; }
    /// Called each frame; true when the delegate draws the field itself.
    virtual bool onDraw(TextField*) { return false; }
};

/// A line that can be typed into; while it is empty it shows its placeholder.
class TextField : public Label, public InputMethodDelegate {
public:
    static TextField* create(const char* placeholder, const std::string& fontName, float fontSize);
    static TextField* create(const char* placeholder, const Size& dimensions, HorizontalAlignment alignment,
                             const std::string& fontName, float fontSize);
    using Label::init;
    virtual bool init(const char* placeholder, const Size& dimensions, HorizontalAlignment alignment,
                      const std::string& fontName, float fontSize);

    TextFieldDelegate* getDelegate() const { return delegate; }
    void setDelegate(TextFieldDelegate* newDelegate) { delegate = newDelegate; }

    using Label::setString;
    void setString(const char* text) override;
    /// What was typed, never the placeholder.
    const char* getString() const override { return input.c_str(); }
    virtual void setPlaceHolder(const char* text);
    virtual const char* getPlaceHolder() const { return placeholder.c_str(); }

    void setTextColor(Color3 color);
    Color3 getPlaceholderColor() const { return placeholderColor; }
    void setPlaceholderColor(Color3 color);

    /// A line feed gives the keyboard back.
    void insertText(const char* text, int length) override;
    void deleteBackward() override;
    bool canAttachWithIME() override;
    bool canDetachWithIME() override;

    void draw() override;

private:
    void showText();

    std::string input;
    std::string placeholder;
    Color3 textColor;
    Color3 placeholderColor{127, 127, 127};
    Weak<TextFieldDelegate> delegate;
};

}  // namespace engine
