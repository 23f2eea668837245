/*
 * Lets an object with its own kind of text accessors be used as a label, whether these work with
 * std::string, C strings or engine strings. The wrapper keeps a target and the member functions
 * chosen last, and passes setString and getString on to them. If the target or an accessor is
 * absent, it reports an assertion and carries on, with null as the text.
 */
#include "Classes/Utils/Nodes/LabelProtocolWrapper.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"

namespace {

/// Takes and gives its text in all three forms.
struct Field : engine::Object {
    void setText(const std::string& newText) { set("text", newText.c_str()); }
    void setCharacters(const char* newText) { set("characters", newText); }
    void setObject(engine::String* newText) { set("object", newText ? newText->getCString() : nullptr); }
    // The name of the form goes in front of the text, so reading it back shows which setter was
    // called.
    void set(const char* form, const char* text) { told = std::string(form) + " " + (text ? text : "null"); }

    std::string getText() { return told; }
    const char* getCharacters() const { return told.c_str(); }
    // Unlike the other two getters, this one can answer null, which it does when there is no text.
    engine::String* getObject() const { return told.empty() ? nullptr : engine::String::create(told); }

    std::string told;
};

TEST(LabelProtocolWrapper, usesTheLatestSetterAndGetter) {
    engine::AutoreleasePool pool;
    auto* field = engine::autoreleased(new Field);
    auto* label = LabelProtocolWrapper::create(field);
    struct {
        void (*choose)(LabelProtocolWrapper*);
        const char* written;
        // A std::string can't be null, so a null text reaches that setter as an empty one and
        // leaves "text " behind. The other two forms pass the null through.
        const char* writtenNull;
    } cases[] = {
        {[](auto* label) { label->setStringSetter(&Field::setText), label->setStringGetter(&Field::getText); },
         "text 5", "text "},
        {[](auto* label) {
             label->setCStringSetter(&Field::setCharacters), label->setCStringGetter(&Field::getCharacters);
         },
         "characters 5", "characters null"},
        {[](auto* label) { label->setCCStringSetter(&Field::setObject), label->setCCStringGetter(&Field::getObject); },
         "object 5", "object null"},
    };
    // One label serves all rows, so each choice also has to displace the pair chosen before it.
    for (const auto& [choose, written, writtenNull] : cases) {
        choose(label);
        label->setString("5");
        EXPECT_STREQ(label->getString(), written);
        label->setString(nullptr);
        EXPECT_STREQ(label->getString(), writtenNull);
    }
    // The getter chosen last is getObject, which now gives null, and the label has to hand that on
    // without reading from it.
    field->told.clear();
    EXPECT_EQ(label->getString(), nullptr);
}

TEST(LabelProtocolWrapper, reportsWhatIsMissing) {
    engine::AutoreleasePool pool;
    ReportedAssertions assertions;
    auto* label = LabelProtocolWrapper::create(engine::String::create("old"));
    label->setString("new");
    EXPECT_EQ(label->getString(), nullptr);
    EXPECT_EQ(assertions.take(), "No setter provided!No getter provided!");
    label->setStringSetter(&engine::String::setText);
    // The cast gives the null a member function type, which the template needs to deduce its
    // arguments. Setting null is reported and also clears the earlier setter, so the next
    // setString finds none.
    label->setStringSetter(static_cast<void (engine::String::*)(std::string)>(nullptr));
    label->setString("new");
    EXPECT_EQ(assertions.take(), "setter may not be NULL!No setter provided!");
    // Even without a target a wrapper is created and can be asked. Only the target is reported,
    // not the absent getter as well.
    EXPECT_EQ(LabelProtocolWrapper::create(nullptr)->getString(), nullptr);
    EXPECT_EQ(assertions.take(), "target may not be NULL!");
}

}  // namespace
