/*
 * Stands between a text field and its delegate, passes the field's events on, and lifts the whole
 * scene while the keyboard would cover the field. A tap on the button asks the field to attach;
 * once that is granted, attached lets keyboard events through to shift, and the end of input leads
 * to restore. Hiding can be reported by the keyboard and by the field, so attached and detaching
 * keep the way back from running twice. offset is the height the scene was sent to, 0 at rest.
 */
#include "Classes/GUI/Widgets/TextFieldController.h"

#include <algorithm>
#include <limits>
#include <source_location>

#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"

namespace {

// The default argument is evaluated at the call, so the log names the calling method.
void logCall(const void* controller, std::source_location place = std::source_location::current()) {
    engine::log("%s [%p]", place.function_name(), controller);
}

engine::Node* rootOf(engine::Node* node) {
    while (node && node->getParent())
        node = node->getParent();
    return node;
}

void slide(engine::Node* node, float distance, float duration, float rate) {
    engine::log("%s (%3.1fpx in %3.1fs)", __PRETTY_FUNCTION__, distance, duration);
    // An earlier slide must not add to this one. The distance counts from where the node stands
    // now, even halfway through a movement.
    node->stopAllActions();
    if (duration <= 0)
        return node->setPositionY(node->getPositionY() + distance);
    engine::Action* move = engine::MoveBy::create(duration, {0, distance});
    node->runAction(rate == 1 ? move : engine::Ease::create(move, engine::easing::out, rate));
}

}  // namespace

TextFieldController* TextFieldController::create(engine::TextField* textField, engine::MenuItem* button,
                                                 engine::TextFieldDelegate* delegate) {
    auto* controller = new TextFieldController;
    return engine::created(controller, controller->init(textField, button, delegate));
}

bool TextFieldController::init(engine::TextField* field, engine::MenuItem* button,
                               engine::TextFieldDelegate* newDelegate) {
    if (!field)
        return false;
    textField = field;
    delegate = newDelegate;
    DecoratableObject::saveDecorator(field, this);
    // Replaces the field's own delegate; newDelegate gets its events by forwarding from here.
    field->setDelegate(this);
    if (button) {
        DecoratableObject::saveDecorator(button, this);
        button->setTarget(this, &TextFieldController::onButtonClicked);
    }
    return true;
}

void TextFieldController::onButtonClicked(engine::Object*) {
    logCall(this);
    if (textField)
        textField->attachWithIME();
}

// ---- The field

bool TextFieldController::onTextFieldAttachWithIME(engine::TextField* field) {
    logCall(this);
    // A foreign field or a refusal by the delegate leaves attached unchanged.
    if (field != textField || (delegate && delegate->onTextFieldAttachWithIME(field)))
        return true;
    attached = true;
    detaching = false;
    return false;
}

bool TextFieldController::onTextFieldDetachWithIME(engine::TextField* field) {
    logCall(this);
    if (field != textField)
        return true;
    // Tells onKeyboardHidden that the field is already detaching, so it doesn't call detachWithIME
    // again.
    detaching = true;
    return delegate && delegate->onTextFieldDetachWithIME(field);
}

bool TextFieldController::onTextFieldInsertText(engine::TextField* field, const char* text, int length) {
    logCall(this);
    return delegate && delegate->onTextFieldInsertText(field, text, length);
}

bool TextFieldController::onTextFieldDeleteBackward(engine::TextField* field, const char* deleted, int length) {
    logCall(this);
    return delegate && delegate->onTextFieldDeleteBackward(field, deleted, length);
}

bool TextFieldController::onDraw(engine::TextField* field) {  // each frame: nothing for the log
    return delegate && delegate->onDraw(field);
}

void TextFieldController::onTextFieldDidAttachWithIME() {
    logCall(this);
    if (auto* listener = engine::cast<EditableTextFieldDelegate>(delegate.getInterface()))
        listener->onTextFieldDidAttachWithIME();
}

void TextFieldController::onTextFieldDidDetachWithIME() {
    logCall(this);
    // Does nothing if the keyboard has already reported its hiding, since attached is false by
    // then. The tiny duration is still above 0, so slide runs an action instead of jumping.
    onKeyboardHidden({.duration = std::numeric_limits<float>::epsilon()});
    detaching = false;
    if (auto* listener = engine::cast<EditableTextFieldDelegate>(delegate.getInterface()))
        listener->onTextFieldDidDetachWithIME();
}

// ---- The keyboard

void TextFieldController::keyboardDidHide(engine::KeyboardInfo& info) {
    onKeyboardHidden(info);
    detaching = false;
}

static void logKeyboard(const void* controller, bool attached, float offset, const engine::KeyboardInfo& info,
                        std::source_location place = std::source_location::current()) {
    engine::log("%s [%p, attached=%d, offset=%3.1f] (%3.1f->%3.1f px in %3.1fs)", place.function_name(), controller,
                attached, offset, info.begin.maxY(), info.end.maxY(), info.duration);
}

void TextFieldController::onKeyboardShown(const engine::KeyboardInfo& info) {
    logKeyboard(this, attached, offset, info);
    // Both the "will" and the "did" event end up here; once the scene stands as high as the
    // keyboard, further ones are skipped.
    if (attached && offset < info.end.maxY())
        shift(info);
}

void TextFieldController::onKeyboardHidden(const engine::KeyboardInfo& info) {
    logKeyboard(this, attached, offset, info);
    if (!attached)
        return;
    // Cleared before detachWithIME, so that a hiding reported during that call returns early and
    // the scene is restored once, with this info.
    attached = false;
    if (!detaching && textField)  // the player or the system closed the keyboard
        textField->detachWithIME();
    if (offset != 0)
        restore(info);
}

void TextFieldController::shift(const engine::KeyboardInfo& info) {
    engine::Node* root = rootOf(textField);
    if (!root)
        return;
    const engine::Size& size = textField->getContentSize();
    // Sorting two opposite corners gives the lower edge first even for a flipped field.
    const auto [bottom, top] = std::minmax(
        {textField->convertToWorldSpace({0, 0}).y, textField->convertToWorldSpace({size.width, size.height}).y});
    const float keyboardTop = info.end.maxY();
    if (keyboardTop < bottom)
        return;
    const float room = engine::Director::sharedDirector()->getWinSize().height - keyboardTop - (top - bottom);
    // Centres the field between keyboard and screen top, but lifts the scene by no more than the
    // keyboard's height. With a screen of 1000, a keyboard of 400 and a field from 300 to 350,
    // room is 550 and the distance 400 + 275 - 300 = 375. An equally tall field starting at 100
    // would need 575 and gets 400.
    const float distance = std::min(keyboardTop + room * 0.5f - bottom, keyboardTop);
    offset = root->getPositionY() + distance;
    slide(root, distance, info.duration, 1);
    emulateCursor(true);
}

void TextFieldController::restore(const engine::KeyboardInfo& info) {
    offset = 0;
    // The scene's rest position is y = 0, whatever shift added. The way back takes 0.6 of the
    // keyboard's time and slows down towards its end.
    if (engine::Node* root = rootOf(textField))
        slide(root, -root->getPositionY(), 0.6f * info.duration, 2);
    emulateCursor(false);
}

void TextFieldController::emulateCursor(bool emulate) const {
    if (auto* field = engine::cast<EditableTextFieldTTF>(textField.getObject()))
        field->setEmulatingCursor(emulate);
}
