/*
 * Draws labels and examines the pixels that come out, both for fonts that go through the shared
 * glyph atlas and for bitmap fonts. A test changes a label, calls draw and then reads the picture,
 * often through inked, which finds where the text really is. Rows count upwards, and the
 * background is black unless a test puts something behind the text. A draw replaces the picture,
 * so a test that compares two of them keeps a copy of the pixels.
 */
#include "Engine/Base/Log.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Text/BitmapFontLabel.h"
#include "Engine/Text/GlyphAtlas.h"
#include "Engine/Text/Label.h"
#include "Tests/Engine/Render/PictureFolder.h"
#include "Tests/Engine/Render/Screen.h"

using namespace engine;

namespace {

constexpr Color4 white{255, 255, 255};

struct TextOnScreen : ScreenTest {
    /// The smallest rectangle around all that isn't black.
    Rect inked() const {
        // Starts inside out, so that the first inked pixel sets all four sides. right and top are
        // exclusive: a lone pixel at 3, 4 gives Rect(3, 4, 1, 1).
        int left = picture.width, right = 0, bottom = picture.height, top = 0;
        for (int y = 0; y < picture.height; ++y)
            for (int x = 0; x < picture.width; ++x)
                if (at(x, y) != black) {
                    left = std::min(left, x), right = std::max(right, x + 1);
                    bottom = std::min(bottom, y), top = std::max(top, y + 1);
                }
        // right is at least 1 once a pixel was found, so 0 means that all is black.
        return right ? Rect(left, bottom, right - left, top - bottom) : Rect();
    }
    Label* add(const char* text, float size, const Size& box = {}) {
        auto* label = Label::create(text, "DejaVu Sans", size, box);
        label->setAnchorPoint(0, 0);
        scene->addChild(label);
        return label;
    }
};

}  // namespace

TEST_F(TextOnScreen, eachTextShowsItsOwnLetters) {
    auto* label = add("-", 30);
    draw();
    const Rect dash = inked();
    label->setString("H");
    draw();
    EXPECT_GT(inked().size.height, dash.size.height * 4) << "a letter that wasn't there at first";
    label->setString("-");
    draw();
    EXPECT_EQ(inked(), dash);
    label->setFillColor({0, 255, 0});
    // Both colours multiply per channel: green becomes 255 * 127 / 255 = 127, while red and blue
    // stay 0 from the fill.
    label->setColor({255, 127, 255});
    draw();
    EXPECT_EQ(at(static_cast<int>(dash.midX()), static_cast<int>(dash.midY())), Color4(0, 127, 0));
}

TEST_F(TextOnScreen, standsInItsBoxOnWholePixels) {
    auto* label = add("xx", 10, {64, 48});
    struct {
        HorizontalAlignment horizontal;
        VerticalAlignment vertical;
        Point corner;  // of the ink, in fractions of the screen
    } cases[] = {{HorizontalAlignment::Left, VerticalAlignment::Top, {0, 0.8f}},
                 {HorizontalAlignment::Center, VerticalAlignment::Center, {0.4f, 0.44f}},
                 {HorizontalAlignment::Right, VerticalAlignment::Bottom, {0.8f, 0.05f}}};
    for (const auto& [horizontal, vertical, corner] : cases) {
        label->setHorizontalAlignment(horizontal);
        label->setVerticalAlignment(vertical);
        // The round before has left the label between pixels.
        label->setPosition(0, 0);
        draw();
        const Rect place = inked();
        EXPECT_NEAR(place.minX() / width, corner.x, 0.05f);
        EXPECT_NEAR(place.minY() / height, corner.y, 0.05f);
        const auto pixels = picture.pixels;
        // Both offsets are below half a pixel, so the text has to land where it stood at 0, 0.
        label->setPosition(0.4f, -0.3f);
        draw();
        EXPECT_EQ(picture.pixels, pixels) << "between pixels it would be blurred";
    }
}

TEST_F(TextOnScreen, strokesSurroundTheLettersOrEatIntoThem) {
    auto* label = add("\u2588", 30);  // a full block
    label->setPosition(10, 5);
    draw();
    const Rect plain = inked();
    const int x = static_cast<int>(plain.midX()), y = static_cast<int>(plain.midY());

    label->enableStroke({255, 0, 0}, 2);
    label->setOpacity(128);
    draw();
    EXPECT_EQ(inked(), plain.grown({2, 2, 2, 2}));
    // Half of white over black is 128. Were the stroke blended in under the letter as well, red
    // would come to about 192.
    EXPECT_EQ(at(x, y), Color4(128, 128, 128)) << "the stroke doesn't shine through";
    EXPECT_EQ(at(static_cast<int>(plain.minX()) - 1, y), Color4(128, 0, 0));

    label->setOpacity(255);
    // From here the stroke takes its 2 pixels from the letter itself, so the ink is no larger than
    // without one and the second column inside is blue.
    label->setOuterStrokeEnabled(false);
    label->setStrokeColor({0, 0, 255});
    draw();
    EXPECT_EQ(inked(), plain);
    EXPECT_EQ(at(x, y), white);
    EXPECT_EQ(at(static_cast<int>(plain.minX()) + 1, y), blue);

    label->setStrokeEnabled(false);
    label->enableShadow({0, -3}, 1, 0);
    label->setFillColor({0, 255, 0});
    // A black shadow can't be seen on black, hence the white ground, and the letter is green to
    // stand out from it.
    scene->addChild(filled(white, {0, 0, width, height}), -1);
    draw();
    // Moved down by 3, the shadow shows in the three rows below the letter, of which this is the
    // middle one.
    EXPECT_EQ(at(x, static_cast<int>(plain.minY()) - 2), black);
    EXPECT_EQ(at(x, y), green);
}

TEST_F(TextOnScreen, aFullAtlasBeginsAnew) {
    auto* label = add("Hgl", 20);
    draw();
    const auto pixels = picture.pixels;
    const unsigned generation = GlyphAtlas::shared().getGeneration();
    // Fills the atlas with big glyphs until its generation changes, which marks a new beginning.
    // The last letter bounds the loop in case that doesn't happen.
    for (char letter = '!'; letter < '~' && GlyphAtlas::shared().getGeneration() == generation; ++letter) {
        auto* huge = Label::create(std::string(1, letter).c_str(), "DejaVu Sans", 390);
        huge->enableStroke({}, 40);
        // Draws the glyph without a visit. These labels don't join the scene, so they can't show
        // up in the picture.
        huge->updateTexture();
    }
    EXPECT_NE(GlyphAtlas::shared().getGeneration(), generation);
    // The label hasn't changed, but the places of its glyphs belong to the old generation and have
    // to be fetched again.
    draw();
    EXPECT_EQ(picture.pixels, pixels);
    view->replaceContext();
    renderer->contextWasReplaced();
    // The detour over x makes the label change its letters, and ask for a further one, after the
    // context was replaced.
    label->setString("Hglx");
    label->setString("Hgl");
    draw();
    EXPECT_EQ(picture.pixels, pixels);
}

TEST_F(TextOnScreen, cutsBitmapFontsFromTheirPictures) {
    const PictureFolder folder;
    // A red A of 4 x 6 pixels, and a green B of 6 x 4 that stands on the same line.
    auto sheet = Picture::blank(16, 8);
    for (int y = 0; y < 8; ++y)
        for (int x = 0; x < 16; ++x)
            std::copy_n(
                std::array<std::uint8_t, 4>{std::uint8_t(x < 8 ? 255 : 0), std::uint8_t(x < 8 ? 0 : 255), 0, 255}
                    .begin(),
                4, sheet.at(x, y));
    writePng(sheet, folder.path("letters.png"));
    folder.write("letters.fnt", R"(info face="Two Letters" size=8
common lineHeight=10 base=8 scaleW=16 scaleH=8 pages=1
page id=0 file="letters.png"
chars count=3
char id=65 x=0 y=0 width=4 height=6 xoffset=1 yoffset=2 xadvance=6 page=0 chnl=15
char id=66   x=8   y=0   width=6   height=4   xoffset=0   yoffset=4   xadvance=7   page=0
char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=5 page=0
kernings count=1
kerning first=65 second=66 amount=-1
)");
    auto* label = cast<BitmapFontLabel>(LayoutReader::readText(
        "BitmapFontLabel\n  font " + folder.path("letters.fnt") + "\n  text AB\nend", "letters"));
    label->setAnchorPoint(0, 0);
    scene->addChild(label);
    // A advances by 6, the kerning takes 1 back and B adds 7, which makes 12 on one line of 10.
    EXPECT_EQ(label->getContentSize(), (Size{12, 10}));
    draw();
    // A covers x 1 to 5 and, 2 below the top of 10, y 2 to 8. B starts at 6 - 1 = 5 and covers x 5
    // to 11 and y 2 to 6.
    EXPECT_EQ(inked(), Rect(1, 2, 10, 6));
    EXPECT_EQ(at(4, 7), red);
    EXPECT_EQ(at(5, 5), green);

    label->setString("B A?");  // there is no question mark
    label->setWidth(12);
    label->setAlignment(HorizontalAlignment::Right);
    // B, space and A need 7 + 5 + 6 = 18 and break into two lines. The unknown sign takes no room.
    EXPECT_EQ(label->getContentSize(), (Size{12, 20}));
    draw();
    // B starts at 12 - 7 = 5, so the space at the break doesn't count for the alignment. A starts
    // at 12 - 6 + 1 = 7, one line lower.
    EXPECT_EQ(at(5, 15), green);
    EXPECT_EQ(at(7, 5), red);
}

TEST_F(TextOnScreen, brokenBitmapFontsAreALineInTheLog) {
    const PictureFolder folder;
    folder.write("broken.fnt", "common lineHeight=x\nchar id=65 xadvance=\nkerning\npage file");
    // The picture doesn't exist, and the letter asks for page 7 where only page 0 is named.
    folder.write("blind.fnt",
                 "common lineHeight=10 base=8\npage id=0 file=\"gone.png\"\nchar id=65 width=5 xadvance=6 page=7\n");
    for (const char* name : {"none.fnt", "broken.fnt", "blind.fnt"}) {
        std::vector<std::string> lines;
        const auto previous = setLogSink([&](std::string_view line) { lines.emplace_back(line); });
        auto* label = BitmapFontLabel::create("A", folder.path(name));
        // The sink refers to lines of this round and has to go before they do. Only what loading
        // reports is counted.
        setLogSink(previous);
        scene->addChild(label);
        draw();
        EXPECT_EQ(inked(), Rect());
        EXPECT_EQ(lines.size(), 1u) << name;
    }
}
