#pragma once

#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Forward.h"

/// Makes a text field usable on a phone: a button opens the keyboard, and while the keyboard covers the field the whole
/// scene slides up. The field holds its controller.
class TextFieldController : public engine::Object,
                            public EditableTextFieldDelegate,
                            public engine::InputMethodDelegate {
public:
    /// Null without a field. The button and the delegate, which is not held, may be null.
    static TextFieldController* create(engine::TextField* textField, engine::MenuItem* button,
                                       engine::TextFieldDelegate* delegate);
    virtual bool init(engine::TextField* textField, engine::MenuItem* button, engine::TextFieldDelegate* newDelegate);

    void onButtonClicked(engine::Object* sender);

    bool onTextFieldAttachWithIME(engine::TextField* field) override;
    bool onTextFieldDetachWithIME(engine::TextField* field) override;
    bool onTextFieldInsertText(engine::TextField* field, const char* text, int length) override;
    bool onTextFieldDeleteBackward(engine::TextField* field, const char* deleted, int length) override;
    bool onDraw(engine::TextField* field) override;
    void onTextFieldDidAttachWithIME() override;
    void onTextFieldDidDetachWithIME() override;

    void keyboardWillShow(engine::KeyboardInfo& info) override { onKeyboardShown(info); }
    void keyboardDidShow(engine::KeyboardInfo& info) override { onKeyboardShown(info); }
    void keyboardWillHide(engine::KeyboardInfo& info) override { onKeyboardHidden(info); }
    void keyboardDidHide(engine::KeyboardInfo& info) override;

private:
    void onKeyboardShown(const engine::KeyboardInfo& info);
    void onKeyboardHidden(const engine::KeyboardInfo& info);
    void shift(const engine::KeyboardInfo& info);
    void restore(const engine::KeyboardInfo& info);
    void emulateCursor(bool emulate) const;

    WeakPointer<engine::TextField> textField;
    WeakInterface<engine::TextFieldDelegate> delegate;
    bool attached = false;
    bool detaching = false;  // the field asked for it
    float offset = 0;        // how high the scene stands
};
