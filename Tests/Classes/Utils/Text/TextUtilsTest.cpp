/*
 * Replaces key words in braces inside strings and labels, and searches node trees for labels,
 * payloads and sprites. The fixture builds a small tree, a layer with an inner node that holds the
 * label, so a search of direct children can be told from a recursive one. Key words may carry a
 * format after a dot, which tests compare with what StringUtils writes for the same settings.
 */
#include "Classes/Utils/Text/TextUtils.h"

#include <gtest/gtest.h>

#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

struct TextUtilsTest : testing::Test {
    AutoreleasePool pool;
    // The order of the members matters: add() needs the layer, and the label needs the inner node
    // as its parent.
    Node* layer = Node::create();
    Node* inner = add(Node::create());
    Label* label = addLabel("Win {Coins}!", inner);

    Node* add(Node* child) {
        layer->addChild(child);
        return child;
    }
    static Label* addLabel(const char* text, Node* parent) {
        auto* label = Label::create(text, "DejaVu Sans", 10);
        parent->addChild(label);
        return label;
    }
};

}  // namespace

TEST_F(TextUtilsTest, replacesKeyWordsByTexts) {
    // What follows the key after a dot is dropped along with it. A longer word, other capitals or
    // a missing closing brace leave the text alone. In "{Coins.{Coins}" the second brace starts
    // anew, so only the inner key word is replaced.
    struct {
        const char *text, *result;
    } cases[] = {
        {"{Coins} and {Coins.3} and {Coins.short/2}", "X and X and X"},
        {"{Coinsy} {coins} {Coins", "{Coinsy} {coins} {Coins"},
        {"{Coins.{Coins}", "{Coins.X"},
        {"{Coins.3", "{Coins.3"},
    };
    for (const auto& [text, result] : cases)
        EXPECT_EQ(TextUtils::replaceTextValue(String::create(text), "Coins", String::create("X"))->getText(), result);
    // The new text contains the key word itself, so it mustn't be searched again, or the
    // replacement would have no end.
    auto* recursive = String::create("{Coins}");
    EXPECT_EQ(TextUtils::replaceTextValue(recursive, "Coins", recursive)->getText(), "{Coins}");
}

TEST_F(TextUtilsTest, replacesKeyWordsByNumbers) {
    // Works out the expected text with the formatter itself, so the table checks only that digits
    // and suffix are read correctly out of the key word.
    const auto shortened = [](int digits, auto suffixes) {
        return StringUtils::formatThousandSeparatorWithSuffix(1234567, digits, suffixes)->getText();
    };
    // After the dot come the digits, then either "/" and a number or a suffix letter: ".4" passes
    // no suffix, ".3/3" passes the number 3 and ".1K" the letter K. Without a closing brace
    // nothing changes.
    std::pair<const char*, std::string> cases[] = {
        {"Win {Coins}!", "Win 1,234,567!"},
        {"{Coins.4}", shortened(4, Optional<long>())},
        {"{Coins.3/3}|{Coins}", shortened(3, Optional<long>(3)) + "|1,234,567"},
        {"{Coins.1K}", shortened(1, 'K')},
        {"{Coins.3x", "{Coins.3x"},
        {"{Coinsy}{Coins}", "{Coinsy}1,234,567"},
    };
    for (const auto& [text, result] : cases) {
        label->setString(text);
        TextUtils::replaceTextValue(label, "Coins", 1234567);
        EXPECT_EQ(label->getString(), result);
    }
}

TEST_F(TextUtilsTest, writesThroughTheWrapperOfALabel) {
    auto* wrapper = addLabel("{Coins}", layer);
    // A label set as user object takes over: its text is read and written, and the label itself
    // keeps its own.
    label->setUserObject(wrapper);
    TextUtils::replaceTextValue(label, "Coins", 7);
    EXPECT_STREQ(wrapper->getString(), "7");
    EXPECT_STREQ(label->getString(), "Win {Coins}!");
}

TEST_F(TextUtilsTest, findsLabelsAndPayloads) {
    // The plain search sees direct children only, and the label is a level deeper.
    EXPECT_EQ(TextUtils::getLabelContaingTextKey(layer, "Coins"), nullptr);
    EXPECT_EQ(TextUtils::getLabelContaingTextKey(inner, "Coins"), label);
    EXPECT_EQ(TextUtils::getLabelContaingTextKeyRecursive(layer, "Coins"), label);
    // "Coin" is just the beginning of the key word, which is no match.
    EXPECT_EQ(TextUtils::getLabelContaingTextKeyRecursive(layer, "Coin"), nullptr);
    // Replacing on a node is limited to direct children too, so the layer changes nothing and the
    // inner node does.
    TextUtils::replaceTextValue(layer, "Coins", String::create("all"));
    EXPECT_STREQ(label->getString(), "Win {Coins}!");
    TextUtils::replaceTextValue(inner, "Coins", String::create("all"));
    EXPECT_STREQ(label->getString(), "Win all!");

    auto* payload = Dictionary::create();
    // The value is empty because the key alone decides.
    payload->setObject(String::create(""), "Glow");
    inner->setPayload(payload);
    EXPECT_EQ(TextUtils::getLayerContaingPayloadRecursive(layer, "Glow"), inner);
    EXPECT_EQ(TextUtils::getLayerContaingPayloadRecursive(layer, "Blow"), nullptr);

    // The hidden sprite comes first in the tree, under the inner node, so the search has to pass
    // over it and go on.
    auto* hidden = Sprite::create();
    auto* shown = Sprite::create();
    hidden->setVisible(false);
    inner->addChild(hidden);
    layer->addChild(shown);
    EXPECT_EQ(TextUtils::getFirstVisibleSpriteRecursive(layer), shown);
}

TEST_F(TextUtilsTest, readsWhatStandsInAKeyWord) {
    auto* text = String::create("x{Coins.short}y");
    // An empty end mark stands for the closing brace. With "rt" the value stops before that text,
    // and if the mark or the key isn't found, the result is null.
    EXPECT_EQ(TextUtils::textValueBetween(text, "Coins", "")->getText(), ".short");
    EXPECT_EQ(TextUtils::textValueBetween(text, "Coins.", "rt")->getText(), "sho");
    EXPECT_EQ(TextUtils::textValueBetween(text, "Coins", "long"), nullptr);
    EXPECT_EQ(TextUtils::textValueBetween(text, "Gems", ""), nullptr);
}
