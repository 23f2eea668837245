/*
 * Checks the node helpers on a small tree that the fixture builds anew for each test: finding
 * nodes by tag, measuring and fitting them, replacing them and fading them. Many helpers report
 * trouble through a null result and a log line, so the fixture redirects the log into a list that
 * the tests compare. Tests that touch the shared Director reset it at their end, since its window
 * size and running actions would otherwise reach later tests.
 */
#include "Classes/Utils/Nodes/NodeUtils.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/ActionManager.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/ProgressTimer.h"

using namespace engine;

namespace {

// Members are set up in the order they are declared, and that order matters: the pool must exist
// before the first node, the log list before the sink that fills it, and each parent before its
// children.
struct NodeUtilsTest : testing::Test {
    AutoreleasePool pool;
    std::vector<std::string> logged;
    // The sink captures this, so the destructor has to put the previous one back before the list
    // goes away.
    LogSink previousSink = setLogSink([this](std::string_view line) { logged.emplace_back(line); });
    ~NodeUtilsTest() override { setLogSink(previousSink); }

    // The default argument is evaluated on each call, so every added node is a new one.
    static Node* add(Node* parent, int tag, Node* child = Node::create()) {
        parent->addChild(child, 0, tag);
        return child;
    }
    static Node* sized(float width, float height, Node* node = Node::create()) {
        node->setContentSize(width, height);
        return node;
    }
    static Array* path(std::initializer_list<const char*> tags) {
        auto* path = Array::create();
        for (const char* tag : tags)
            path->addObject(String::create(tag));
        return path;
    }

    Node* root = Node::create();
    // Two children of root share the tag 3. Lookups by tag take the first, so second is found just
    // when it comes earlier in the list.
    Node* tagged = add(root, 3);
    Node* zero = add(tagged, 0);
    Node* untagged = add(tagged, -1);
    Node* second = add(root, 3);
};

}  // namespace

TEST_F(NodeUtilsTest, followsTagPaths) {
    // "x" is not a number and counts as tag 0, and "-1" finds a child that has this tag. An empty
    // path gives null, not root, and so does a path whose first tag is missing. Integer objects
    // work as well as strings.
    struct {
        Array* path;
        Node* found;
    } cases[] = {
        {path({"3"}), tagged},
        {path({"3", "x"}), zero},
        {path({"3", "-1"}), untagged},
        {path({"-1"}), nullptr},
        {path({}), nullptr},
        {path({"7", "3"}), nullptr},
        {Array::create({Integer::create(3), Integer::create(0)}), zero},
        {nullptr, nullptr},
    };
    for (auto& [path, found] : cases)
        EXPECT_EQ(NodeUtils::getChildByTagPath(root, path), found) << &path - &cases[0].path;
    // A -1 after the first tag adds no further step, so this stops at zero. As the first tag, in
    // the next check, it is looked up like any other.
    EXPECT_EQ(NodeUtils::getChildByTagPath(root, 3, 0, -1), zero);
    EXPECT_EQ(NodeUtils::getChildByTagPath(tagged, -1, -1), untagged);
}

TEST_F(NodeUtilsTest, saysWhichNodeOfALayoutIsMissing) {
    EXPECT_EQ(NodeUtils::getLayoutNode("Lamp", path({"3", "0"}), root, "ContentNode"), zero);
    EXPECT_TRUE(logged.empty());
    EXPECT_FALSE(NodeUtils::getLayoutNode("Lamp", nullptr, root, "ContentNode"));
    EXPECT_FALSE(NodeUtils::getLayoutNode("Lamp", path({"3"}), nullptr, "ContentNode"));
    EXPECT_FALSE(NodeUtils::getLayoutNode("Lamp", path({"3", "4"}), root, "ContentNode"));
    EXPECT_FALSE(NodeUtils::getLayoutNode<Layer>("Lamp", path({"3"}), root, "ContentNode"));
    // Four failures leave five lines, because a path that leads nowhere is reported once by the
    // search and once by getLayoutNode.
    EXPECT_EQ(logged, (std::vector<std::string>{
                          "&&&>>> Extracting Tag Path for 'Lamp' Failed!",
                          "&&&>>> getContentNode() returned NULL!",
                          "No node has the tag path 3,4",
                          "&&&>>> getChildByTagPath(3,4) in 'ContentNode' returned NULL!",
                          "&&&>>> casting 'Lamp' to 'Layer' returned NULL!",
                      }));
}

TEST_F(NodeUtilsTest, searchesWholeTrees) {
    EXPECT_EQ(NodeUtils::getChildByUniqueTag(root, 0), zero);
    // The search includes the node it starts from. In the next check -1 finds nothing, although a
    // node with that tag is in the tree.
    EXPECT_EQ(NodeUtils::getChildByUniqueTag(tagged, 3), tagged);
    EXPECT_EQ(NodeUtils::getChildByUniqueTag(root, -1), nullptr);
    // Two children are not a single one, so the result is null. Below, removing zero leaves
    // untagged as the only child of tagged.
    EXPECT_EQ(NodeUtils::getSingleChild(root), nullptr);
    EXPECT_TRUE(NodeUtils::removeChildByTagAll(tagged, 0));
    EXPECT_FALSE(NodeUtils::removeChildByTagAll(tagged, 0));
    EXPECT_EQ(NodeUtils::getSingleChild(tagged), untagged);
}

TEST_F(NodeUtilsTest, walksFromTheLastChildAndSkipsWhatIsPruned) {
    struct Visitor : Object {
        std::vector<Node*> visited;
        Node* pruned;
        // The answer goes out through descend: false keeps the walk from entering the children of
        // this node, which itself has already been visited.
        void visit(Node* node, bool* descend) {
            visited.push_back(node);
            *descend = node != pruned;
        }
    } visitor;
    visitor.pruned = tagged;
    Node* below = add(second, 1);
    NodeUtils::foreachRecursively(root, DELEGATE(&visitor, visit));
    // second comes before tagged because children are walked from last to first. zero and untagged
    // are absent, as they lie below the pruned node.
    EXPECT_EQ(visitor.visited, (std::vector<Node*>{root, second, below, tagged}));
}

TEST_F(NodeUtilsTest, measuresThroughAncestors) {
    root->setScale(2, 3);
    root->setPosition(100, 100);
    sized(10, 10, tagged)->setAnchorPoint(0.5f, 0.5f);
    tagged->setScale(0.5f, 2);
    tagged->setPosition(20, 20);
    zero->setPosition(5, 15);
    // The scales multiply along the way up: 2 x 0.5 = 1 across and 3 x 2 = 6 upwards.
    EXPECT_EQ(NodeUtils::getWorldScale(zero), (Size{1, 6}));
    EXPECT_EQ(NodeUtils::extractNodeScale(zero, 1), (Size{0.5f, 2}));
    EXPECT_EQ(NodeUtils::extractNodePosition(zero, 0), (Point{5, 15}));
    // The second argument is the number of ancestors to pass. The anchor of tagged is at (5, 5),
    // so (5, 15) becomes 20 + 0 x 0.5 = 20 and 20 + 10 x 2 = 40.
    EXPECT_EQ(NodeUtils::extractNodePosition(zero, 1), (Point{20, 40}));
    // Nine levels are more than there are, so the climb ends at root: 100 + 20 x 2 = 140 and 100 +
    // 40 x 3 = 220.
    EXPECT_EQ(NodeUtils::extractNodePosition(zero, 9), (Point{140, 220}));
    NodeUtils::restoreProportions(zero);
    // Of the world scales 1 and 6 the larger is used for both axes.
    EXPECT_EQ(NodeUtils::getWorldScale(zero), (Size{6, 6}));
}

TEST_F(NodeUtilsTest, fitsNodesToTheWindow) {
    Director::sharedDirector()->setFrameSize({1280, 640});
    root->setScale(2);
    NodeUtils::adjustNodeToScreenHeight(sized(100, 80, tagged));
    // 640 / 80 = 8, divided by the parent's scale of 2. The position is the middle of the 1280 x
    // 640 window.
    EXPECT_EQ(tagged->getScaleX(), 4);
    EXPECT_EQ(tagged->getPosition(), (Point{640, 320}));
    NodeUtils::adjustNodeToScreenSize(sized(640, 80, second));
    // The width asks for 1280 / 640 / 2 = 1 and the height for 640 / 80 / 2 = 4. The smaller one
    // wins, so the node does not stick out.
    EXPECT_EQ(second->getScaleY(), 1);
    EXPECT_EQ(logged.back(), "SIZE>>: 1.000000 4.000000");
    // zero has no height to divide by, so its scale stays as it was.
    NodeUtils::adjustNodeToScreenHeight(zero);
    EXPECT_EQ(zero->getScale(), 1);
    Director::reset();
}

TEST_F(NodeUtilsTest, puttingALayerInPlaceOfANodeKeepsItsPlace) {
    // Sorts second to the front, which leaves the last place to the node that is replaced.
    second->setZOrder(-1);
    sized(30, 40, tagged)->setPosition(7, 8);
    auto* layer = NodeUtils::convertToBaseLayer(tagged, {});
    // A node that is already a layer comes back as it is, so converting twice does no harm.
    EXPECT_EQ(NodeUtils::convertToBaseLayer(layer, {}), layer);
    EXPECT_EQ(root->getChildrenCount(), 2u);
    EXPECT_EQ(root->getChildren()->lastObject(), layer);
    EXPECT_EQ(layer->getBoundingBox(), Rect(7, 8, 30, 40));
    EXPECT_EQ(NodeUtils::getChildByTagPath(root, 3, 0), nullptr);  // the other one comes first now
    EXPECT_EQ(layer->getChildByTag(0), zero);
    EXPECT_EQ(untagged->getParent(), layer);
}

TEST_F(NodeUtilsTest, aProgressTimerTakesThePlaceOfItsSprite) {
    auto* sprite = Sprite::createWithFrame(SpriteFrame::create(nullptr, {0, 0, 20, 10}));
    // Without a parent there is no place to take over, hence null.
    EXPECT_EQ(NodeUtils::convertSpriteToProgressTimer(sprite), nullptr);
    root->addChild(sprite, 4, 8);
    sprite->setPosition(5, 6);
    sprite->setScale(2, 3);
    // Taken before the conversion, so the comparison does not depend on what happens to the
    // sprite.
    const Rect place = sprite->getBoundingBox();
    auto* timer = NodeUtils::convertSpriteToProgressTimer(sprite);
    EXPECT_EQ(NodeUtils::getChildByTagPath(root, 8), timer);
    EXPECT_EQ(timer->getBoundingBox(), place);
    EXPECT_EQ(timer->getZOrder(), 4);
    EXPECT_FALSE(sprite->isVisible());
}

TEST_F(NodeUtilsTest, aTextFieldTakesThePlaceOfItsLabels) {
    auto* label = Label::create("Name", "DejaVu Sans", 20, {200, 30}, HorizontalAlignment::Left);
    auto* placeholder = Label::create("Your name", "DejaVu Sans", 20);
    placeholder->setFillColor({200, 100, 0});
    label->setPosition(50, 60);
    root->addChild(label);
    root->addChild(placeholder);
    auto* field = NodeUtils::createTextField(label, placeholder, nullptr, nullptr);
    EXPECT_EQ(field->getBoundingBox(), label->getBoundingBox());
    EXPECT_EQ(field->getParent(), root);
    // The field starts empty: "Name" from the label gives it its place but not its text.
    EXPECT_STREQ(field->getString(), "");
    EXPECT_STREQ(field->getPlaceHolder(), "Your name");
    EXPECT_EQ(field->getPlaceholderColor(), (Color3{200, 100, 0}));
    EXPECT_FALSE(label->isVisible() || placeholder->isVisible());
}

TEST_F(NodeUtilsTest, coloursWhatANodeCovers) {
    // root has no size yet, so there is nothing to cover.
    EXPECT_FALSE(NodeUtils::addScopingOverlay(root, 2, 9));
    // A margin of 3 leaves an inner area of 34 x 14, while 10 from both sides uses up the height
    // of 20, and fewer pieces are needed.
    struct {
        float margin;
        unsigned pieces;
    } cases[] = {{3, 16}, {10, 4}};
    for (const auto& [margin, pieces] : cases) {
        auto* overlay = NodeUtils::addScopingOverlay(sized(40, 20, root), margin, 9);
        EXPECT_EQ(overlay->getChildrenCount(), pieces);
        float area = 0;
        // Starts from a real piece, so that the union holds nothing but pieces.
        Rect all = overlay->getChildren()->at<Node>(0)->getBoundingBox();
        for (Node* piece : overlay->getChildren()->all<Node>()) {
            area += piece->getContentSize().width * piece->getContentSize().height;
            all = all.united(piece->getBoundingBox());
        }
        // A gap would lower the sum below 40 x 20 = 800 and an overlap would raise it.
        EXPECT_EQ(area, 800);
        EXPECT_EQ(all, Rect(0, 0, 40, 20));
    }
}

TEST_F(NodeUtilsTest, fadesAllBelowANode) {
    auto* colored = ColoredNode::create();
    zero->addChild(colored);
    colored->setOpacity(100);
    // A start of -1 means the present opacity, here 100. Other starts apply at once, before any
    // time passes. The cases share one node, so each begins where the last one ended.
    struct {
        int from, to, atOnce, inTheEnd;
    } cases[] = {{-1, 0, 100, 0}, {0, 255, 0, 255}, {30, 30, 30, 30}};
    for (const auto& one : cases) {
        NodeUtils::fadeAllChildren(root, 0.2f, one.from, one.to);
        EXPECT_EQ(colored->getOpacity(), one.atOnce);
        // The tree is in no running scene, so the test resumes the actions and moves time on
        // itself.
        Director::sharedDirector()->getActionManager()->resumeTarget(colored);
        Director::sharedDirector()->getActionManager()->update(0.2f);
        EXPECT_EQ(colored->getOpacity(), one.inTheEnd);
    }
    NodeUtils::fadeAllChildren(nullptr, 1, 0, 0);
    EXPECT_EQ(logged.back(), "NodeUtils::FadeAllChildren parent is NULL");
    Director::reset();
}

TEST_F(NodeUtilsTest, cascadesOpacityUpToANodeWithoutOne) {
    Node* top = ColoredNode::create();
    auto* below = ColoredNode::create();
    auto* beyond = ColoredNode::create();
    top->addChild(below);
    auto* bare = autoreleased(new Node);  // without an opacity
    top->addChild(bare);
    // beyond has an opacity but hangs below a node without one, where the walk down the tree ends.
    bare->addChild(beyond);
    NodeUtils::enableCascadeOpacityInTree(top, true);
    EXPECT_TRUE(below->isCascadeOpacityEnabled());
    EXPECT_FALSE(beyond->isCascadeOpacityEnabled());
}
