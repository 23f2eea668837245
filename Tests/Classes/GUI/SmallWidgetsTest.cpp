/*
 * Checks a check box, a row of page dots, a badge for punch amounts and a label whose letters are
 * filled with a picture. The first two get real taps or item activations and report to an Ear,
 * whose text is compared afterwards. The badge is built from a layout and skins that its fixture
 * writes before a badge is created. The label is drawn to a screen and judged by the pixels read
 * back, so it has to be drawn again after a change.
 */
#include "Classes/Features/PunchProgram/ProductPunchBonusGrantedAmountLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/Widgets/CheckBoxControl.h"
#include "Classes/GUI/Widgets/PageControlLayer.h"
#include "Classes/GUI/Widgets/SpriteMaskLabel.h"
#include "Tests/Classes/GUI/GUIStage.h"
#include "Tests/Engine/Render/Screen.h"

using namespace engine;

namespace {

struct SmallWidgets : GUIStage {
    // Notes a check as +, an uncheck as - and a page switch as the page's index, so the text shows
    // the order and number of the calls.
    struct Ear : Object, CheckBoxControlDelegate, PageControlLayerDelegate {
        void checkBoxClicked(bool isChecked) override { heard += isChecked ? "+" : "-"; }
        void pageControlLayerSwitchedPage(PageControlLayer*, unsigned page) override { heard += std::to_string(page); }
        std::string heard;
    };
    // A sprite without a texture: it has a size, which is what these tests measure.
    static Sprite* picture(float width, float height) {
        return Sprite::createWithFrame(SpriteFrame::create(nullptr, {0, 0, width, height}, false, {}, {width, height}));
    }

    StrongPointer<Ear> ear = autoreleased(new Ear);
};

// Offers two skins over the same layout. A tag path such as 1,4 leads from the root to its child
// with tag 1 and on to that one's child with tag 4, so the layout and the paths must be changed
// together.
struct PunchBadges : GUIStage {
    PunchBadges() {
        writeLayout("stamp.ccbi", R"(Node
  size 60 60
  Node 1
    size 60 60
    Label 1
    Label 2
    Node 3
    Node 4
      Node 1
      Node 2
end
)");
        // The three colours differ in their red part, 1, 2 or 3, so reading red alone tells which
        // was chosen. The plain skin leaves out the format, the colours and the text label to show
        // that a badge can do without them.
        configure(R"({"PunchProgram": {"StampSkins": {
            "default": {"InterfaceFileName": "stamp.ccbi", "PunchAmountFormat": "+%d", "OnePunchColor": "#010000",
                "TwoPunchColor": "#020000", "MultiPunchColor": "#030000", "TagPaths": {"PunchAmountLabel": "1,1",
                "PunchTextLabel": "1,2", "DefaultPunchNode": "1,3", "NumberedPunchesNode": "1,4"}},
            "plain": {"InterfaceFileName": "stamp.ccbi", "TagPaths": {"PunchAmountLabel": "1,1",
                "DefaultPunchNode": "1,3", "NumberedPunchesNode": "1,4"}}}}})");
    }
};

using MaskedLetters = ScreenTest;

}  // namespace

TEST_F(SmallWidgets, aCheckBoxChangesWithEachPress) {
    auto* checked = picture(10, 10);
    auto* unchecked = picture(20, 40);
    auto* box = CheckBoxControl::create(checked, unchecked);
    box->setDelegate(ear);
    box->setContentSize(30, 30);
    scene->addChild(box);
    step();
    // A new box starts unchecked. The picture that doesn't apply has no parent, rather than being
    // hidden.
    EXPECT_TRUE(unchecked->getParent());
    tap(box->getPosition());
    EXPECT_EQ(ear->heard, "+");
    EXPECT_FALSE(unchecked->getParent());
    EXPECT_EQ(checked->getSizeScaled(), (Size{30, 30}));
    // The size changes while the box is checked, and the picture in use has to follow it.
    box->setContentSize(15, 15);
    EXPECT_EQ(box->getContentSize(), (Size{15, 15}));
    EXPECT_EQ(checked->getSizeScaled(), (Size{15, 15}));
    // Setting the state from code doesn't call the delegate, so the text stays as it was. The two
    // taps that follow then check and uncheck.
    box->setIsChecked(false);
    EXPECT_EQ(ear->heard, "+");
    tap(box->getPosition());
    tap(box->getPosition());
    EXPECT_EQ(ear->heard, "++-");
}

TEST_F(SmallWidgets, dotsLeadToTheirPages) {
    auto* pages = PageControlLayer::create();
    pages->setContentSize(90, 20);
    pages->setDelegate(ear);
    scene->addChild(pages);
    // Collects where the visible dots are. The set sorts them, so the order of the children
    // doesn't matter.
    const auto places = [&] {
        std::set<float> shown;
        for (auto* dot : pages->getMenu()->getChildren()->all<MenuItem>())
            if (dot->isVisible())
                shown.insert(dot->getPositionX());
        return shown;
    };
    pages->setPagesNumber(1);
    EXPECT_EQ(places(), std::set<float>({45}));
    EXPECT_TRUE(pages->getActiveDotSprite()->isVisible());
    pages->setPagesNumber(3);
    // The dots lie 19 apart around the middle of the 90 wide layer: 45 - 19, 45 and 45 + 19.
    EXPECT_EQ(places(), std::set<float>({26, 45, 64}));
    EXPECT_EQ(pages->getActiveDotSprite()->getPosition(), Point(26, 10));
    // Pressing the third dot moves the active sprite onto it and reports index 2. Setting the
    // number of pages before has reported nothing.
    pages->getInactiveDotSprites()->at<MenuItem>(2)->activate();
    EXPECT_EQ(pages->getActiveDotSprite()->getPosition(), Point(64, 10));
    EXPECT_EQ(ear->heard, "2");
}

TEST_F(PunchBadges, showTheAmountInWordsAndPictures) {
    // An unknown skin name falls back to the default skin, as the texts and colours below show.
    auto* badge = ProductPunchBonusGrantedAmountLayer::create(String::create("no such skin"));
    badge->setPunchAmount(5);
    scene->addChild(badge);
    // 1 and 2 have pictures of their own, the children with those tags. 5 has none, so the default
    // node shows and the colour for many punches applies.
    const struct {
        int amount;
        const char *text, *word;
        std::uint8_t red;
        bool isNumbered;
    } cases[] = {{5, "+5", "PUNCHES", 3, false}, {1, "+1", "PUNCH", 1, true}, {2, "+2", "PUNCHES", 2, true}};
    for (const auto& one : cases) {
        badge->setPunchAmount(one.amount);
        EXPECT_STREQ(badge->getPunchAmountLabel()->getString(), one.text);
        EXPECT_STREQ(badge->getPunchTextLabel()->getString(), one.word);
        EXPECT_EQ(badge->getPunchAmountLabel()->getFillColor().red, one.red);
        EXPECT_EQ(badge->getPunchTextLabel()->getFillColor().red, one.red);
        EXPECT_EQ(badge->getDefaultPunchNode()->isVisible(), !one.isNumbered);
        for (auto* picture : badge->getNumberedPunchesNode()->getChildren()->all<Node>())
            EXPECT_EQ(picture->isVisible(), picture->getTag() == one.amount);
    }
    // With nothing granted the whole badge disappears, not just its text.
    badge->setPunchAmount(0);
    EXPECT_FALSE(badge->isVisible());
}

TEST_F(PunchBadges, lieOnProductsWhileThereIsAPunchCard) {
    auto* product = Node::create();
    product->setContentSize(30, 30);
    scene->addChild(product);
    const auto* skin = String::create("plain");
    // While the punch program is inactive no badge is made, so callers have to expect null.
    EXPECT_FALSE(ProductPunchBonusGrantedAmountLayer::createInside(product, skin));
    IocContainer::sharedInstance()->getControllers()->getPunchProgramController()->setIsActive(true);
    auto* badge = ProductPunchBonusGrantedAmountLayer::createInside(product, skin);
    ASSERT_TRUE(badge);
    badge->setPunchAmount(1);
    // The layout is 60 by 60 and is scaled down to cover the product.
    EXPECT_EQ(badge->getSizeScaled(), (Size{30, 30}));
    // Without a format in the skin the amount stays blank, but the picture for 1 still replaces
    // the default node.
    EXPECT_STREQ(badge->getPunchAmountLabel()->getString(), "");
    EXPECT_FALSE(badge->getDefaultPunchNode()->isVisible());
}

// ---- Letters filled with a picture

TEST_F(MaskedLetters, showAPicture) {
    // One pixel wide and two high. The colour goes to channel y * 2, which is red for row 0 and
    // blue for row 1, and channel 3 makes both opaque.
    Picture halves = Picture::blank(1, 2);
    for (int y = 0; y < 2; ++y)
        for (int part : {0, 3})
            halves.at(0, y)[part == 0 ? y * 2 : part] = 255;                   // red above blue
    auto* label = SpriteMaskLabel::create("\xe2\x96\x88", "DejaVu Sans", 30);  // a filled box
    label->setPosition(width / 2, height / 2);
    label->enableStroke({0, 255, 0}, 3);
    scene->addChild(label);
    const auto x = static_cast<int>(width / 2);
    draw();
    // Before a picture is set, the letter has its plain white fill.
    EXPECT_EQ(at(x, 30), (Color4{255, 255, 255}));
    label->setTextureSprite(Sprite::createWithTexture(Texture::create(halves)));
    draw();
    // Searches downwards for the highest red pixel, then upwards for the lowest blue one. Their
    // distance shows that the picture is stretched over the letter's height. Both loops stop at
    // the edge if the colour is absent, and the checks then fail.
    int top = 47;
    while (top > 0 && at(x, top) != red)
        --top;
    int bottom = 0;
    while (bottom < 47 && at(x, bottom) != blue)
        ++bottom;
    EXPECT_GT(top, 35);
    EXPECT_LT(bottom, 12);
    // Two pixels above the fill lies the outline, which is 3 wide.
    EXPECT_GT(at(x, top + 2).green, 200) << "the stroke keeps its colour";
    // Opacity has to reach the filled letter too, so the background shows where red was.
    label->setOpacity(0);
    draw();
    EXPECT_EQ(at(x, top), black);
}
