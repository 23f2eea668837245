/*
 * Plays the keyboard and the delegate for a text field. Typing goes through the shared dispatcher
 * to the attached field, which lets its delegate refuse a change before it is made, and a callback
 * tells the fixture whether the keyboard is open. The dispatcher outlives a test, so what a
 * fixture hooks into it has to be taken out again.
 */
#include "Engine/Text/TextField.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"

namespace engine {

namespace {

struct Recorder : TextFieldDelegate, InputMethodDelegate {
    std::vector<std::string> calls;
    bool refuses = false;

    bool tell(std::string call) {
        calls.push_back(std::move(call));
        // To the field, true means a refusal. The call is recorded either way.
        return refuses;
    }
    bool onTextFieldAttachWithIME(TextField*) override { return tell("attach"); }
    bool onTextFieldDetachWithIME(TextField*) override { return tell("detach"); }
    bool onTextFieldInsertText(TextField*, const char* text, int) override { return tell(std::string("+") + text); }
    bool onTextFieldDeleteBackward(TextField*, const char* text, int) override { return tell(std::string("-") + text); }
    void keyboardWillShow(KeyboardInfo& info) override { tell("keyboard " + std::to_string(int(info.end.maxY()))); }
};

struct TextFieldTest : testing::Test {
    AutoreleasePool pool;
    InputMethodDispatcher& keys = InputMethodDispatcher::shared();
    bool keyboardOpen = false;
    Recorder recorder;
    // Declared after recorder and so destroyed before it, since the field was given a pointer to
    // it.
    Retained<TextField> field = TextField::create("Your name", "DejaVu Sans", 20);

    TextFieldTest() {
        keys.setKeyboard([this](bool open) { keyboardOpen = open; });
        field->setDelegate(&recorder);
    }
    // The callback captures this fixture, so it mustn't stay behind in the shared dispatcher.
    ~TextFieldTest() override { keys.setKeyboard(nullptr); }
    // The length is in bytes: "Zoë" has 4.
    void type(const std::string& text) { keys.insertText(text.c_str(), static_cast<int>(text.size())); }
};

}  // namespace

TEST_F(TextFieldTest, takesWhatIsTypedWhileAttached) {
    type("lost");
    ASSERT_TRUE(field->attachWithIME());
    EXPECT_TRUE(keyboardOpen);
    type("Zoë");
    EXPECT_STREQ(field->getString(), "Zoë");
    // Takes away both bytes of the ë, as the recorded "-ë" shows.
    keys.deleteBackward();
    EXPECT_STREQ(field->getString(), "Zo");
    // The delegate hears the text as it was typed, but just the part before the line feed goes
    // into the field.
    type("ra\nmore");
    EXPECT_STREQ(field->getString(), "Zora");
    EXPECT_FALSE(keyboardOpen) << "a line feed ends the typing";
    EXPECT_THAT(recorder.calls, testing::ElementsAre("attach", "+Zoë", "-ë", "+ra\nmore", "detach"));
}

TEST_F(TextFieldTest, theDelegateMayRefuseEverything) {
    ASSERT_TRUE(field->attachWithIME());
    type("a");
    recorder.refuses = true;
    type("b");
    keys.deleteBackward();
    EXPECT_FALSE(field->detachWithIME());
    EXPECT_STREQ(field->getString(), "a");

    auto* other = TextField::create("", "", 20);
    EXPECT_FALSE(other->attachWithIME()) << "the first field keeps the keyboard";
    // Ends the attachment although the delegate still refuses.
    keys.keyboardDidHide({});
    EXPECT_EQ(keys.getAttached(), nullptr) << "nobody holds a keyboard that has gone";
    EXPECT_FALSE(field->attachWithIME());
}

TEST_F(TextFieldTest, showsItsPlaceholderWhileEmpty) {
    field->setTextColor({1, 2, 3});
    field->setPlaceholderColor({4, 5, 6});
    const Size placeholder = field->getContentSize();
    EXPECT_EQ(field->getFillColor(), (Color3{4, 5, 6}));
    EXPECT_STREQ(field->getString(), "");
    field->setString("Q");
    EXPECT_EQ(field->getFillColor(), (Color3{1, 2, 3}));
    EXPECT_LT(field->getContentSize().width, placeholder.width);
    // Null counts as empty and brings the placeholder back.
    field->setString(nullptr);
    EXPECT_EQ(field->getContentSize(), placeholder);
}

TEST_F(TextFieldTest, keyboardNoticesReachAllAndAGoneFieldGivesTheKeyboardBack) {
    // The recorder notes the upper edge of the end rectangle, 0 + 300; the first one would give
    // -300 + 300 = 0. No field is attached yet.
    keys.keyboardWillShow({{0, -300, 100, 300}, {0, 0, 100, 300}, 0.25f});
    EXPECT_THAT(recorder.calls, testing::ElementsAre("keyboard 300"));
    field->attachWithIME();
    field = nullptr;
    // The pool may still hold a reference from create, which would keep the field alive and the
    // keyboard open.
    AutoreleasePool::drain();
    EXPECT_FALSE(keyboardOpen);
    type("nobody there");
}

}  // namespace engine
