/*
 * Tests the reader that builds a node tree from an indented text. Layouts are given as text or
 * written to a temporary folder when they refer to each other, and the tests then examine the
 * nodes that come out. The reader reports faults through the log instead of throwing, so the
 * fixture collects the log lines, and many tests check their number or wording along with the
 * tree.
 */
#include "Engine/Layouts/LayoutReader.h"

#include <gtest/gtest.h>

#include "Engine/Base/Array.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Layouts/NodeLoader.h"
#include "Engine/Nodes/ClippingNode.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Text/Label.h"
#include "Tests/Engine/Render/PictureFolder.h"

using namespace engine;

namespace {

class LayoutReaderTest : public ::testing::Test {
protected:
    LayoutReaderTest() {
        previousSink = setLogSink([this](std::string_view line) { logged.emplace_back(line); });
    }
    ~LayoutReaderTest() override {
        // Comes before the sink is put back, so lines logged while the director shuts down still
        // go to `logged`, which is alive until this body ends.
        Director::reset();
        setLogSink(previousSink);
    }

    // Returns the full path, ready to be placed in the text of another layout.
    std::string write(const std::string& name, const std::string& text) {
        folder.write(name, text);
        return folder.path(name);
    }

    TemporaryFolder folder;
    std::vector<std::string> logged;
    LogSink previousSink;
};

TEST_F(LayoutReaderTest, buildsTheTreeAsWritten) {
    Node* root = LayoutReader::readText(R"(
# A frame with a light in it.
Layer
  size 200 100
  touchPriority -5
  GradientLayer 2
    position 10 -20.5
    scale 2
    rotation 30 40
    color 1 2 3
    endColor 4 5 6
    opacity 128
    blend sourceAlpha one
    z 3
    payload {"ClipToBounds": true}
    Node 7
      visible no
  Node 2
    scale 1 3
    anchor 0.5 1
end
)",
                                        "frame");
    ASSERT_TRUE(root);
    // The message is only evaluated on failure, so `front` is not called on an empty list.
    EXPECT_TRUE(logged.empty()) << logged.front();
    EXPECT_EQ(cast<Layer>(root)->getTouchPriority(), -5);
    EXPECT_EQ(root->getContentSize(), (Size{200, 100}));
    EXPECT_TRUE(cast<AnimationManager>(root->getUserObject()));
    ASSERT_EQ(root->getChildrenCount(), 2u);

    // Both children carry the tag 2, so they are fetched by their place.
    auto* light = root->getChildren()->at<GradientLayer>(0);
    ASSERT_TRUE(light);
    EXPECT_EQ(light->getTag(), 2);
    EXPECT_EQ(light->getZOrder(), 3);
    EXPECT_EQ(light->getPosition(), (Point{10, -20.5f}));
    // One number for the scale holds for both axes, while the rotation above gives one for each.
    EXPECT_EQ(light->getScaleY(), 2);
    EXPECT_EQ(light->getRotationY(), 40);
    EXPECT_EQ(light->getEndColor(), (Color3{4, 5, 6}));
    EXPECT_EQ(light->getOpacity(), 128);
    EXPECT_EQ(light->getBlendFunction(), (BlendFunction{BlendFunction::SourceAlpha, BlendFunction::One}));
    // The payload stays the text it was, braces included, and is not parsed.
    EXPECT_EQ(cast<String>(light->getPayload())->getText(), R"({"ClipToBounds": true})");
    EXPECT_FALSE(light->getChildByTag(7)->isVisible());
    EXPECT_EQ(root->getChildren()->at<Node>(1)->getAnchorPoint(), (Point{0.5f, 1}));
}

TEST_F(LayoutReaderTest, nestsLayoutsWithTimelinesOfTheirOwn) {
    // The timeline plays by itself and has an opacity key at time 0, so the value 7 must be there
    // right after reading, without a frame being run.
    const std::string lamp = write("lamp.ccbi",
                                   "ColorLayer\n  timeline On\n    autoplay\n    duration 1\n  in On\n"
                                   "    opacity\n      0 7\nend\n");
    Node* root =
        LayoutReader::read(write("panel.ccbi", "Node\n  Layout 4\n    file " + lamp + "\n    color 9 9 9\nend"));
    ASSERT_TRUE(root);
    auto* nested = cast<ColorLayer>(root->getChildByTag(4));
    ASSERT_TRUE(nested);
    // The properties under `Layout` go to the root of the nested file, as does the tag 4. That
    // root keeps an animation manager of its own.
    EXPECT_EQ(nested->getColor(), (Color3{9, 9, 9}));
    EXPECT_EQ(nested->getOpacity(), 7);
    EXPECT_EQ(cast<AnimationManager>(nested->getUserObject())->getRunningTimelineName(), "On");
    EXPECT_TRUE(logged.empty());
}

TEST_F(LayoutReaderTest, measuresLabelsWithAllTheirProperties) {
    // The doubled backslash puts a backslash and an n into the layout, which keeps the property on
    // one line; the reader turns them into a line break.
    auto* label = cast<Label>(LayoutReader::readText(
        "Label\n  text Lobby\\nTitle\n  fontSize 40\n  align right\n  strokeSize 1.5\n  fillColor 1 2 3\nend",
        "label"));
    ASSERT_TRUE(label);
    EXPECT_STREQ(label->getString(), "Lobby\nTitle");
    // Two lines at size 40 come to roughly 80, so the label was measured with both its text and
    // its font size in place.
    EXPECT_GT(label->getContentSize().height, 60);
    EXPECT_EQ(label->getHorizontalAlignment(), HorizontalAlignment::Right);
    EXPECT_TRUE(label->isStrokeEnabled());
    EXPECT_EQ(label->getFillColor(), (Color3{1, 2, 3}));
}

TEST_F(LayoutReaderTest, takesPicturesFromSheetsAndFiles) {
    const PictureFolder pictures;
    pictures.writeSheet();
    // The sheet has to be known before reading, since the layout names its frames "upright" and
    // "cut".
    SpriteFrameCache::shared().addSheet(pictures.path("sheet.plist"));
    const std::string file = pictures.path("sheet.png");
    Node* root = LayoutReader::readText(
        "Node\n  timeline Turn\n    duration 1\n"
        "  Sprite 1\n    frame upright\n    in Turn\n      frame\n        0 cut\n"
        "  SpriteMenuItem 2\n    normal " +
            file +
            "\n    selected cut\n"
            "  ControlButton 3\n    normal upright\n    preferredSize 40 20\n"
            "  ToggleMenuItem 4\n    SpriteMenuItem\n      normal upright\n"
            "    SpriteMenuItem\n      normal cut\n"
            "  ProgressTimer 6\n    frame upright\n    type bar\n    percentage 40\n"
            "  ClippingNode 7\n    stencil cut\n"
            "  Sprite 5\n    frame missing.png\nend",
        "pictures");
    auto* sprite = cast<Sprite>(root->getChildByTag(1));
    EXPECT_EQ(sprite->getContentSize(), (Size{4, 2}));
    auto* manager = cast<AnimationManager>(root->getUserObject());
    manager->run("Turn");
    // The key at time 0 takes effect in `run` itself: the sprite changes from "upright", 4 by 2,
    // to "cut", 10 by 8.
    EXPECT_EQ(sprite->getContentSize(), (Size{10, 8}));
    manager->run("Turn");
    EXPECT_EQ(sprite->getDisplayFrame(), SpriteFrameCache::shared().getFrame("cut"));

    auto* item = cast<SpriteMenuItem>(root->getChildByTag(2));
    EXPECT_EQ(item->getContentSize(), (Size{8, 8}));
    item->setChecksTransparency(true);
    EXPECT_TRUE(item->containsTouch({1.5f, 7.5f}));
    // Both points lie within the 8 by 8 picture, so only the transparency of the pixel tells them
    // apart.
    EXPECT_FALSE(item->containsTouch({4, 4}));
    EXPECT_EQ(root->getChildByTag(3)->getContentSize(), (Size{40, 20}));
    auto* toggle = cast<ToggleMenuItem>(root->getChildByTag(4));
    toggle->activate();
    // Activating moves on from the first item, 4 by 2, to the second, 10 by 8.
    EXPECT_EQ(toggle->getContentSize(), (Size{10, 8}));

    auto* progress = cast<ProgressTimer>(root->getChildByTag(6));
    EXPECT_EQ(progress->getContentSize(), (Size{4, 2}));
    EXPECT_EQ(progress->getPercentage(), 40);

    const auto* stencil = cast<ClippingNode>(root->getChildByTag(7))->getStencil();
    EXPECT_EQ(stencil->getBoundingBox(), Rect(0, 0, 10, 8));

    // The node is kept even though its picture is missing.
    ASSERT_TRUE(cast<Sprite>(root->getChildByTag(5)));
    EXPECT_EQ(logged.back(), "&&&>>> Layout 'pictures' line 27, 'frame' needs a picture, not 'missing.png'");
    // The cache is shared by the whole process, so its frames would otherwise be found by later
    // tests.
    SpriteFrameCache::shared().removeAllFrames();
}

// Knows a single name and answers any other with null, which the reader has to report.
struct Owner : Object, SelectorResolver {
    ObjectSelector resolveSelector(std::string_view name) override {
        return name == "spin" ? ObjectSelector(&Owner::spin) : nullptr;
    }
    void spin(Object*) { ++spins; }
    int spins = 0;
};

TEST_F(LayoutReaderTest, connectsButtonsWithTheOwner) {
    const char* text = "Menu\n  MenuItem 1\n    call spin\n  MenuItem 2\n    call spni\nend";
    Owner owner;
    Node* menu = LayoutReader::readText(text, "menu", &owner);
    cast<MenuItem>(menu->getChildByTag(1))->activate();
    cast<MenuItem>(menu->getChildByTag(2))->activate();
    EXPECT_EQ(owner.spins, 1);
    // The misspelt "spni" gives the one line, and activating its item does nothing.
    EXPECT_EQ(logged.size(), 1u);
    LayoutReader::readText(text, "menu");
    // Without an owner neither call can be resolved, which adds two lines to the first.
    EXPECT_EQ(logged.size(), 3u);
}

/// A loader from outside of the engine, that notes what happens to its nodes.
struct Steps : Node {
    // Notes p for getting a parent and o for losing it.
    void setParent(Node* parent) override {
        steps += parent ? 'p' : 'o';
        Node::setParent(parent);
    }
    void setStiffness(float value) { steps += std::to_string(static_cast<int>(value)); }
    std::string steps;
};
struct StepsLoader : NodeLoader {
    Node* createNode() const override { return autoreleased(new Steps); }
    bool setProperty(Node* node, const LayoutProperty& property) const override {
        static constexpr NodeProperty own[] = {{"stiffness", setWith<&Steps::setStiffness>}};
        // The loader's own table is tried first; what it does not know, such as `position`, goes
        // on to the base.
        return setPropertyFrom(own, node, property) || NodeLoader::setProperty(node, property);
    }
    void finishProperties(Node* node) const override { static_cast<Steps*>(node)->steps += 'f'; }
};

TEST_F(LayoutReaderTest, setsAllPropertiesBeforeTheNodeGetsItsParent) {
    NodeLoaderLibrary::shared().add("Steps", std::make_unique<StepsLoader>());
    Node* root = LayoutReader::readText("Node\n  Steps 1\n    stiffness 5\n    position 1 2\nend", "steps");
    // The stiffness 5, then the finish, then the parent. A parent set too early would move the p
    // forward.
    EXPECT_EQ(cast<Steps>(root->getChildByTag(1))->steps, "5fp");
    EXPECT_EQ(root->getChildByTag(1)->getPositionY(), 2);
}

TEST_F(LayoutReaderTest, reportsEachFaultAndGoesOn) {
    struct {
        const char* line;
        const char* report;
    } cases[] = {
        {"Spirte 1", "line 3, 'Spirte' is no kind of node"},
        {"Node x", "line 3, 'Node' needs a whole number, not 'x'"},
        {"position 1", "line 3, 'position' needs 2 numbers, not '1'"},
        {"size 1e30 1", "line 3, 'size' needs 2 numbers, not '1e30 1'"},
        {"scale nan", "line 3, 'scale' needs a number, not 'nan'"},
        {"size -5 1", "line 3, 'size' needs a size, not '-5 1'"},
        {"visible maybe", "line 3, 'visible' needs yes or no, not 'maybe'"},
        {"frame a.png", "line 3, 'frame' is no property of this node"},
        {"Node\n    timeline A", "line 4, 'timeline' is no property of this node"},
        {"in Nowhere", "line 3, 'in' names no timeline of this layout: Nowhere"},

    };
    for (const auto& [line, report] : cases) {
        logged.clear();
        Node* root = LayoutReader::readText("Node\n  anchor 1 1\n  " + std::string(line) + "\n  tag 12\nend", "faulty");
        ASSERT_TRUE(root) << line;
        // The tag stands after the fault, so it is only set if the reader goes on with the same
        // node.
        EXPECT_EQ(root->getTag(), 12) << line;
        ASSERT_EQ(logged.size(), 1u) << line;
        EXPECT_EQ(logged[0], std::string("&&&>>> Layout 'faulty' ") + report);
    }
}

TEST_F(LayoutReaderTest, givesNothingForWhatIsNoWholeLayout) {
    std::string deep;
    for (int depth = 0; depth < 100; ++depth)
        deep += std::string(depth, ' ') + "Node\n";
    // In turn: no text, no root, a text that breaks off before its end, two roots, a property
    // without a node, and too many levels.
    const std::string texts[] = {"", "end", "Node\n  Node 1\n  ta", "Node\nNode\nend", "size 1 1\nend", deep + "end"};
    for (const auto& text : texts) {
        logged.clear();
        EXPECT_FALSE(LayoutReader::readText(text, "cut")) << text;
        EXPECT_EQ(logged.size(), 1u) << text;
    }
    EXPECT_FALSE(LayoutReader::read("no such file.ccbi"));
}

TEST_F(LayoutReaderTest, endsRecursion) {
    const std::string file = folder.path("self.ccbi");
    write("self.ccbi", "Node\n  Layout 3\n    file " + file + "\nend");
    Node* root = LayoutReader::read(file);
    ASSERT_TRUE(root);
    // The inner node stays, with its tag but without children, and the recursion costs one line in
    // the log.
    EXPECT_EQ(root->getChildByTag(3)->getChildrenCount(), 0u);
    EXPECT_EQ(logged.size(), 1u);

    // No layout holds itself, and still each one doubles the next.
    for (int i = 0; i < 40; ++i) {
        // Each file names the next one twice, so the last would be needed 2^40 times, about a
        // million million. Looking only for a file inside itself would not stop this; the read has
        // to give up and return nothing.
        const std::string next = "  Layout\n    file " + folder.path(std::to_string(i + 1) + ".ccbi") + "\n";
        write(std::to_string(i) + ".ccbi", "Node\n" + next + next + "end");
    }
    EXPECT_FALSE(LayoutReader::read(folder.path("0.ccbi")));
}

}  // namespace
