/*
 * Drives a text field through the shared input dispatcher and checks how its controller slides the
 * scene away from the keyboard. The fixture holds the field, the button that starts the typing,
 * and a form that stands behind the controller as its delegate. A test opens the keyboard with
 * open(), lets time pass with step(), then reads the shift from the root node and the order of
 * calls from the form's told. The last test leaves the keyboard out and looks at the blinking bar
 * which the field adds to its shown text.
 */
#include "Classes/GUI/Widgets/TextFieldController.h"

#include "Engine/Controls/MenuItem.h"
#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

/// Notes what the field tells and may refuse it.
struct Form : Object, EditableTextFieldDelegate {
    // The answer counts for the two calls that ask; the two that merely report drop it. True means
    // no, so refuses = true keeps the field from attaching.
    bool tell(const char* what) {
        told += what;
        return refuses;
    }
    bool onTextFieldAttachWithIME(TextField*) override { return tell("attach "); }
    bool onTextFieldDetachWithIME(TextField*) override { return tell("detach "); }
    void onTextFieldDidAttachWithIME() override { tell("attached "); }
    void onTextFieldDidDetachWithIME() override { tell("detached "); }
    std::string told;
    bool refuses = false;
};

class TextFieldControllerTest : public Stage {
protected:
    TextFieldControllerTest() { scene->addChild(field); }
    // The slide moves the director's root node and not the scene, so it is put back here in case a
    // test ends while it is shifted.
    ~TextFieldControllerTest() override { director->getRootNode()->setPosition(0, 0); }

    /// Puts the field, 40 high, on its place and opens the keyboard.
    void open(float bottom, float keyboardHeight) {
        // The field is placed by its middle, so half of its 40 is added to get the lower edge to
        // bottom.
        field->setPosition(100, bottom + 20);
        // The button attaches the field. This has to come before the keyboard's notices, which
        // find nothing to make room for otherwise.
        button->activate();
        KeyboardInfo info = keyboard(keyboardHeight);
        keys.keyboardWillShow(info);
        keys.keyboardDidShow(info);
    }
    // The keyboard comes up from below the screen within 1 second. A height of 0 serves for the
    // notices that it goes away.
    static KeyboardInfo keyboard(float height) { return {{0, -height, 960, height}, {0, 0, 960, height}, 1}; }
    float sceneY() const { return director->getRootNode()->getPositionY(); }

    InputMethodDispatcher& keys = InputMethodDispatcher::shared();
    StrongPointer<Form> form = autoreleased(new Form);
    StrongPointer<MenuItem> button = MenuItem::create();
    EditableTextFieldTTF* field =
        EditableTextFieldTTF::create("Name", {200, 40}, HorizontalAlignment::Left, "DejaVu Sans", 20);
    // Built from the three members above, so it has to stay declared after them.
    TextFieldController* controller = TextFieldController::create(field, button, form);
};

TEST_F(TextFieldControllerTest, slidesTheSceneWhileTheKeyboardCoversTheField) {
    struct {
        float bottom, keyboard, shift;
    } cases[] = {
        {400, 300, 0},    // above the keyboard
        {50, 300, 300},   // no higher than the keyboard
        {250, 300, 200},  // to the middle of what is left
    };
    // The numbers fit a view 640 high. With the bottom at 250 the field's middle is at 270, and
    // the space above the keyboard has its middle at 300 + 340 / 2 = 470, which makes 200. With
    // the bottom at 50 it would take 400, but the shift ends at the keyboard's 300.
    for (const auto& [bottom, height, shift] : cases) {
        open(bottom, height);
        EXPECT_EQ(field->isEmulatingCursor(), shift > 0);
        // 1.5 seconds outlast the keyboard's 1 second.
        step(0.5f, 3);
        EXPECT_NEAR(sceneY(), shift, 0.01f) << bottom;

        KeyboardInfo gone = keyboard(0);  // by the back button
        keys.keyboardWillHide(gone);
        EXPECT_EQ(keys.getAttached(), nullptr);
        keys.keyboardDidHide(gone);
        step(0.3f);
        // The way back takes 0.6 seconds, so after 0.3 a shifted scene is still on its way.
        EXPECT_EQ(sceneY() > 0.01f, shift > 0) << "0.6 times as long as the keyboard";
        step(0.3f, 2);
        EXPECT_NEAR(sceneY(), 0, 0.01f);
        EXPECT_FALSE(field->isEmulatingCursor());
        EXPECT_EQ(form->told, "attach attached detach detached ");
        form->told.clear();
    }
}

TEST_F(TextFieldControllerTest, slidesBackAtOnceWhenTheFieldEndsTheTyping) {
    open(50, 300);
    step(0.5f, 3);
    // The line feed ends the typing and does not become part of the text.
    keys.insertText("Zora\n", 5);
    step(0.01f, 2);
    EXPECT_NEAR(sceneY(), 0, 0.01f);
    EXPECT_STREQ(field->getString(), "Zora");
    EXPECT_EQ(form->told, "attach attached detach detached ");
}

TEST_F(TextFieldControllerTest, leavesRefusalsToItsDelegateAndOtherFieldsAlone) {
    form->refuses = true;
    open(50, 300);
    EXPECT_EQ(keys.getAttached(), nullptr);
    // The keyboard's notices came all the same, but without an attached field nothing slides.
    EXPECT_EQ(sceneY(), 0);
    auto* other = TextField::create("", "DejaVu Sans", 20);
    EXPECT_TRUE(controller->onTextFieldAttachWithIME(other));
    EXPECT_TRUE(controller->onTextFieldDetachWithIME(other));
    EXPECT_EQ(TextFieldController::create(nullptr, button, form), nullptr);
}

TEST_F(TextFieldControllerTest, nobodySeesTheCursorInTheText) {
    field->setEmulatingCursor(true);
    field->attachWithIME();
    // The placeholder gives way as soon as the field is attached, before the first letter.
    EXPECT_STREQ(field->Label::getString(), "");
    keys.insertText("ab", 2);
    step(0.6f);
    // The bar belongs to the string of the base class; getString() of the field itself leaves it
    // out.
    EXPECT_STREQ(field->TextField::getString(), "ab|");
    keys.insertText("c", 1);
    // The bar is showing now, yet both deletions must take letters: "abc" becomes "a", not "ab".
    keys.deleteBackward();
    keys.deleteBackward();
    EXPECT_STREQ(field->getString(), "a");
    EXPECT_STREQ(field->TextField::getString(), "a|");
    step(0.6f);
    EXPECT_STREQ(field->TextField::getString(), "a");
    // Brings the bar back, so that switching the emulation off has something to remove.
    step(0.6f);
    field->setPlaceHolder("Your name");
    field->setEmulatingCursor(false);
    EXPECT_STREQ(field->TextField::getString(), "a");
    EXPECT_STREQ(field->TextField::getPlaceHolder(), "Your name");
    // A field that leaves the scene while attached must let go of the dispatcher, which would keep
    // pointing to it.
    scene->removeChild(field);
    EXPECT_EQ(keys.getAttached(), nullptr);
}

}  // namespace
