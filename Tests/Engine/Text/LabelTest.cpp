/*
 * Checks how a label measures, wraps, redraws and finds its font, by sizes and counts alone and
 * without looking at a picture. The fixture keeps an autorelease pool for the labels and diverts
 * the log into lines, so that a test can also count what was reported. Many expected sizes are
 * taken from another label, or from the same one earlier, so that few figures depend on the font.
 */
#include "Engine/Text/Label.h"

#include <gtest/gtest.h>

#include <cmath>
#include <fstream>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Log.h"
#include "Engine/Text/FontLibrary.h"

namespace engine {

namespace {

constexpr const char* font = "DejaVu Sans";

struct LabelTest : testing::Test {
    AutoreleasePool pool;
    std::vector<std::string> lines;
    // setLogSink hands back the sink it replaces, and the destructor puts that one back while
    // lines still exists. lines has to stay declared above, as the new sink writes to it.
    LogSink previous = setLogSink([this](std::string_view line) { lines.emplace_back(line); });
    ~LabelTest() override { setLogSink(previous); }

    static Label* label(const char* text, float size = 20, const Size& dimensions = {}) {
        return Label::create(text, font, size, dimensions);
    }
    static float lineHeight() { return label("x")->getTextSize().height; }
};

}  // namespace

TEST_F(LabelTest, growsEvenlyWithTheFontSize) {
    auto* text = label("1,234,567", 10);
    const float width = text->getContentSize().width;
    EXPECT_GT(width, 40);
    EXPECT_LT(width, 70);
    // Eight sizes from 10 to 11.75. At 11 the text must be 1.1 times as wide as at 10, which fails
    // once advances are rounded to whole pixels.
    for (float size = 10; size < 12; size += 0.25f) {
        text->setFontSize(size);
        EXPECT_NEAR(text->getContentSize().width, width * size / 10, 0.01f);
    }
}

TEST_F(LabelTest, measures) {
    struct {
        const char* text;
        // A side of 0 leaves that direction free, and the content size then follows the text.
        Size box;
        // The lines that are measured, which needn't be all of the text. \r\n is one break and a
        // final line feed opens an empty line, so the fourth case has 3. The first line stays even
        // where the box is too low for it.
        int lines;
    } cases[] = {
        {"", {}, 1},
        {"one two three", {}, 1},
        {"one\ntwo", {}, 2},
        {"one\r\ntwo\n", {}, 3},
        {"one two three", {95, 0}, 2},  // between the words
        {"one two three", {60, 0}, 3},
        {"incomprehensibilities", {80, 0}, 3},  // no other way than through the word
        {"W", {1, 0}, 1},
        {"日本語日本語", {65, 0}, 2},
        {"one\ntwo\nthree\nfour", {0, 50}, 2},  // what would stick out is left out
        {"one", {200, 5}, 1},
    };
    for (const auto& [text, box, lines] : cases) {
        auto* shown = label(text, 20, box);
        const Size size = shown->getTextSize();
        EXPECT_NEAR(size.height, static_cast<float>(lines) * lineHeight(), 0.01f) << text;
        EXPECT_EQ(shown->getContentSize().width, box.width > 0 ? box.width : size.width) << text;
        EXPECT_EQ(shown->getContentSize().height, box.height > 0 ? box.height : size.height) << text;
    }
}

TEST_F(LabelTest, aBoxOfTheTextsOwnWidthDoesntWrapIt) {
    for (const char* text : {"Total win", "1,234,567", "AVAVAV"})
        for (float size = 9; size < 40; size += 0.7f) {
            // The width measured without a box goes back in as the limit. If wrapping added up
            // widths differently from measuring, a tiny difference would push the last word or
            // letter onto a new line.
            const Size own = label(text, size)->getContentSize();
            EXPECT_NEAR(label(text, size, {own.width, 0})->getTextSize().height, own.height, 0.01f) << text << size;
        }
}

TEST_F(LabelTest, theSizeCanWaitForTheNextVisit) {
    struct Counting : Label {
        int drawn = 0;
        void updateTexture() override {
            ++drawn;
            Label::updateTexture();
        }
    };
    Retained<Counting> text = Retained<Counting>::adopt(new Counting);
    text->init("100", {font, 20});
    const Size before = text->getContentSize();

    // The new size is only noted here and the stroke colour joins it, so that one redraw serves
    // both.
    text->setFontSize(40, Redraw::OnNextVisit);
    text->setStrokeColor({1, 2, 3});
    EXPECT_EQ(text->getContentSize(), before);
    EXPECT_EQ(text->drawn, 0);
    EXPECT_GT(text->getTextSize().width, before.width) << "measured early, as when a scene enters";
    text->visit();
    EXPECT_NEAR(text->getContentSize().width, before.width * 2, 0.01f);
    text->visit();
    EXPECT_EQ(text->drawn, 1);

    text->setVisible(false);
    text->setString("1000");
    text->visit();
    EXPECT_EQ(text->drawn, 1) << "nobody sees it";
}

TEST_F(LabelTest, aMissingOrBrokenFontIsOneLineInTheLog) {
    const std::string broken = testing::TempDir() + "broken.ttf";
    // The temporary stream is closed at the end of this statement, so the file is complete before
    // a label asks for it.
    std::ofstream(broken) << "no font at all";
    for (const std::string& name : {std::string("No Such Font.ttf"), broken}) {
        lines.clear();
        EXPECT_GT(Label::create("text", name, 20)->getContentSize().width, 0) << "another font stands in";
        // The same name in another size mustn't be reported again.
        Label::create("more", name, 30);
        ASSERT_EQ(lines.size(), 1u) << name;
        EXPECT_NE(lines[0].find(name), std::string::npos);
    }
}

TEST_F(LabelTest, findsFontsByAnyOfTheirNames) {
    const float width = Label::create("Will", "DejaVu Sans Bold", 20)->getContentSize().width;
    // If bold fell back to the regular face, the equal widths below would prove nothing.
    EXPECT_NE(width, label("Will")->getContentSize().width);
    for (const char* name : {"DejaVuSans-Bold", "DejaVuSans-Bold.ttf", "fonts/dejavusans-bold.TTF",
                             "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf"})
        EXPECT_EQ(Label::create("Will", name, 20)->getContentSize().width, width) << name;
    FontLibrary::shared().addFolder("Content/Fonts");
    EXPECT_NE(Label::create("Will", "Lobster Two", 20)->getContentSize().width, label("Will")->getContentSize().width);
    EXPECT_EQ(Label::create("Will", "Myriad Web Pro", 20)->getContentSize().width,
              Label::create("Will", "League Spartan ExtraBold", 20)->getContentSize().width);
    EXPECT_TRUE(lines.empty());
}

TEST_F(LabelTest, survivesAbsurdValues) {
    // Twenty labels. One text has bytes that can't occur in UTF-8, followed by a four-byte
    // character cut after two. The same odd value serves for stroke and shadow, and the box must
    // still decide the size.
    for (float size : {0.f, -5.f, NAN, INFINITY, 1e30f})
        for (const char* text : {"", "text", "\xff\xfe\xf0\x9f", "\n\n\n"}) {
            auto* shown = label(text, size, {10, 10});
            shown->enableStroke({}, size);
            shown->enableShadow({size, size}, size, size);
            shown->visit();
            EXPECT_EQ(shown->getContentSize(), (Size{10, 10}));
        }
}

}  // namespace engine
