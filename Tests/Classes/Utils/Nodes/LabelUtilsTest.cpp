/*
 * Tries the label helpers on a label two levels below a parent, with a plain node between them.
 * They match font sizes to the scale on the screen, shrink text to a given width or box, change
 * letters and fonts, and copy a label into an ancestor. Several of them change the label they are
 * given, so tests that go through rows first set it back. Limits are derived from measured widths,
 * not from fixed ones.
 */
#include <gtest/gtest.h>

#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

struct LabelUtilsTest : testing::Test {
    AutoreleasePool pool;
    Node* parent = Node::create();
    Node* between = Node::create();
    Label* label = Label::create("1,234,567", "DejaVu Sans", 30);

    LabelUtilsTest() {
        parent->setContentSize(100, 100);
        between->setContentSize(100, 100);
        parent->addChild(between);
        between->addChild(label);
    }
    float width() const { return label->getTextSize().width; }
};

}  // namespace

TEST_F(LabelUtilsTest, drawsTextsAtTheSizeTheyHaveOnTheScreen) {
    auto* wrapper = autoreleased(new FitLabelWidthWrapper);
    wrapper->setMaxWidth(80);
    label->setUserObject(wrapper);
    label->setDimensions({200, 100});
    // Everything measured in the label's own units has to follow the font. At half scale the font
    // goes from 30 to 15 and the label's scale to 2, so its size on the screen stays the same. The
    // box is halved to 100 by 50, the stroke to 1 and the wrapper's maximum width to 40.
    label->enableStroke({}, 2);
    parent->setScale(0.5f);
    // With false, a font larger than the screen needs is left as it is.
    NodeUtils::adjustChildLabelVisualQuality(parent, false, false, false);
    EXPECT_EQ(label->getFontSize(), 30);
    NodeUtils::adjustChildLabelVisualQuality(parent, true, false, false);
    EXPECT_EQ(label->getFontSize(), 15);
    EXPECT_EQ(label->getScale(), 2);
    EXPECT_EQ(label->getDimensions(), (Size{100, 50}));
    EXPECT_EQ(label->getStrokeSize(), 1);
    EXPECT_EQ(wrapper->getMaxWidth(), 40);
    // The scales now multiply to 0.5 * 2 = 1, so a second pass changes nothing and the call may be
    // repeated.
    NodeUtils::adjustChildLabelVisualQuality(parent, true, false, false);
    EXPECT_EQ(label->getFontSize(), 15);  // nothing is left to do
    // This overload takes a number in place of the first flag. With 4 the font becomes four times
    // as large, from 15 to 60.
    NodeUtils::adjustChildLabelVisualQuality(between, 4.0f, true, true);
    EXPECT_EQ(label->getFontSize(), 60);
}

TEST_F(LabelUtilsTest, canUndoTheDistortionByParents) {
    struct {
        bool restore;
        float scaleX, scaleY, fontSize;
    } cases[] = {{false, 1, 1, 30}, {true, 1, 2, 15}};
    for (const auto& one : cases) {
        label->setScale(1);
        label->setFontSize(30);
        between->setScale(1, 0.5f);
        NodeUtils::adjustChildLabelVisualQuality(between, true, false, one.restore);
        EXPECT_EQ(label->getScaleX(), one.scaleX);
        EXPECT_EQ(label->getScaleY(), one.scaleY);
        EXPECT_EQ(label->getFontSize(), one.fontSize);
    }
}

TEST_F(LabelUtilsTest, hiddenLabelsKeepTheirFont) {
    // A scale of 0 can't be divided by, so such a label has to be skipped, with and without
    // restoring.
    label->setScale(0);
    NodeUtils::adjustChildLabelVisualQuality(parent, true, false, false);
    NodeUtils::adjustChildLabelVisualQuality(parent, true, false, true);
    EXPECT_EQ(label->getFontSize(), 30);
    EXPECT_EQ(label->getScale(), 0);
}

TEST_F(LabelUtilsTest, shrinksTextsUntilTheyFit) {
    const float full = width();
    // A text that fits keeps its size, and the result is the size in use. A width of 0 can't be
    // fitted and gives -1.
    EXPECT_EQ(NodeUtils::adjustFontSizeToFitWidth(label, full + 1), 30);
    EXPECT_EQ(NodeUtils::adjustFontSizeToFitWidth(label, 0), -1);
    const float size = NodeUtils::adjustFontSizeToFitWidth(label, full * 0.8f);
    EXPECT_EQ(size, label->getFontSize());
    // Width grows about in step with font size, so 0.8 of the width needs about 0.8 * 30 = 24.
    EXPECT_NEAR(size, 24, 0.25f);
    EXPECT_LE(width(), full * 0.8f);
    // A width of 1 is out of reach, so the shrinking ends at the lower limit: 10.1 leads to size
    // 10.
    EXPECT_EQ(NodeUtils::adjustFontSizeToFitWidth(label, 1, 10.1f), 10);
    EXPECT_LT(NodeUtils::adjustFontSizeToFitWidth(label), 10);

    label->setFontSize(30);
    label->setString("one two three four");
    // On one line, half the width would need size 15. The box has room for more lines, so the text
    // can wrap and stay larger than that.
    const float wrapped = NodeUtils::adjustFontSizeToFitRect(label, {width() / 2, 60});
    EXPECT_GT(wrapped, 15);
    EXPECT_LT(wrapped, 30);
    label->setString("");
    // An empty text has no width to go by and gives -1 as well.
    EXPECT_EQ(NodeUtils::adjustFontSizeToFitWidth(label, 5), -1);
}

TEST_F(LabelUtilsTest, writesInCapitals) {
    struct {
        int depth;
        const char* text;
    } cases[] = {{0, "win"}, {1, "win"}, {2, "WIN"}, {NodeUtils::anyDepth, "WIN"}};
    // The start node is depth 0 and the label is depth 2, so limits of 0 and 1 end before it.
    for (const auto& [depth, text] : cases) {
        label->setString("win");
        NodeUtils::capitalizeLabelsRecursively(parent, depth);
        EXPECT_STREQ(label->getString(), text) << depth;
    }
}

TEST_F(LabelUtilsTest, replacesFonts) {
    auto* fonts = Dictionary::create();
    // The old font is the key and the new one the value. The new name is no key itself, so the
    // second pass finds nothing to replace.
    fonts->setObject(String::create("DejaVu Serif"), "DejaVu Sans");
    NodeUtils::replaceChildLabelsFonts(parent, fonts);
    EXPECT_EQ(label->getFontName(), "DejaVu Serif");
    NodeUtils::replaceChildLabelsFonts(parent, fonts);
    EXPECT_EQ(label->getFontName(), "DejaVu Serif");
}

TEST_F(LabelUtilsTest, copiesLabelsToWhereTheyAreSeen) {
    parent->setScale(2);
    between->setScale(3);
    between->setPosition(10, 0);
    label->setPosition(5, 5);
    label->enableShadow({1, -1}, 0.5f, 0);
    auto* clone = NodeUtils::cloneLabelIntoAncestor(label, parent);
    EXPECT_EQ(clone->getParent(), parent);
    // The position goes through the node between: 10 + 3 * 5 = 25 and 0 + 3 * 5 = 15. The parent's
    // own scale of 2 is left out, because it still applies to the clone as its child.
    EXPECT_EQ(clone->getPosition(), (Point{25, 15}));
    EXPECT_EQ(clone->getScale(), 3);
    EXPECT_STREQ(clone->getString(), "1,234,567");
    EXPECT_EQ(clone->getContentSize(), label->getContentSize());
    EXPECT_EQ(clone->getShadowBlur(), 1);
    // Without a label to copy the result is an empty label, not null.
    EXPECT_STREQ(NodeUtils::cloneLabelIntoAncestor(nullptr, parent)->getString(), "");
}
