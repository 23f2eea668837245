/*
 * Clones node trees and compares the copies with their originals, property by property. Sprites,
 * labels, menus and layers have to come back as the same type with their children in the same
 * order, while a child that can't be cloned is dropped without harm to its siblings. The originals
 * get values that differ from one another, so a mixed-up or forgotten property shows.
 */
#include "Classes/Utils/Nodes/CloneUtils.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/ClippingNode.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

struct CloneUtilsTest : testing::Test {
    AutoreleasePool pool;
    // The frame has no texture behind it. Copies refer to this same object instead of cloning it,
    // which the sprite test checks by pointer.
    SpriteFrame* frame = SpriteFrame::create(nullptr, {1, 2, 30, 40});
};

}  // namespace

TEST_F(CloneUtilsTest, copiesWholeTrees) {
    auto* sprite = Sprite::createWithFrame(frame);
    sprite->setPosition(3, 4);
    sprite->setRotation(90);
    sprite->setScale(2, 3);
    // The labels share their order and tag and differ in text and, after the next step, in
    // visibility. Comparing them by index therefore also shows that equal siblings keep their
    // sequence.
    for (const char* text : {"one", "two"})
        sprite->addChild(Label::create(text, "DejaVu Sans", 12, {50, 20}), -1, 7);
    sprite->getChildren()->at<Node>(1)->setVisible(false);

    auto* copy = cast<Sprite>(CloneUtils::cloneTree(sprite));
    EXPECT_EQ(copy->getDisplayFrame(), frame);
    // Sending one point through both transforms covers position, rotation and the uneven scale at
    // once.
    EXPECT_EQ(copy->getNodeToParentTransform().apply({1, 1}), sprite->getNodeToParentTransform().apply({1, 1}));
    ASSERT_EQ(copy->getChildrenCount(), 2u);
    for (unsigned i = 0; i < 2; ++i) {
        auto* original = sprite->getChildren()->at<Label>(i);
        auto* label = copy->getChildren()->at<Label>(i);
        EXPECT_STREQ(label->getString(), original->getString());
        EXPECT_EQ(label->getBoundingBox(), original->getBoundingBox());
        EXPECT_EQ(label->getZOrder(), -1);
        EXPECT_EQ(label->getTag(), 7);
        EXPECT_EQ(label->isVisible(), original->isVisible());
    }
    // A null tree gives null, so callers may pass on a node they did not find.
    EXPECT_EQ(CloneUtils::cloneTree(nullptr), nullptr);
}

TEST_F(CloneUtilsTest, leavesOutWhatCantBeCopied) {
    auto* node = Node::create();
    node->addChild(ClippingNode::create());
    node->addChild(Node::create(), 0, 5);
    auto* copy = CloneUtils::cloneTree(node);
    // The clipping node came first but has no copy, so the plain node with tag 5 moves up to index
    // 0. The tree as a whole is still cloned.
    ASSERT_EQ(copy->getChildrenCount(), 1u);
    EXPECT_EQ(copy->getChildren()->at<Node>(0)->getTag(), 5);
}

TEST_F(CloneUtilsTest, copiesMenusWithTheirPictures) {
    auto* item = SpriteMenuItem::create(Sprite::createWithFrame(frame), Node::create());
    // The item and its menu are disabled separately, because each has a flag of its own that must
    // be carried over.
    item->setEnabled(false);
    auto* menu = Menu::create({item});
    menu->setEnabled(false);
    auto* copy = cast<Menu>(CloneUtils::cloneTree(menu));
    ASSERT_TRUE(copy);
    EXPECT_FALSE(copy->isEnabled());
    auto* copiedItem = copy->getChildren()->at<SpriteMenuItem>(0);
    ASSERT_TRUE(copiedItem);
    EXPECT_FALSE(copiedItem->isEnabled());
    // An equal number of children shows that a picture is not added twice, once as a child and
    // once as an image of the item.
    EXPECT_EQ(copiedItem->getChildrenCount(), item->getChildrenCount());
    EXPECT_TRUE(cast<Sprite>(copiedItem->getNormalImage()));
    // No disabled picture was given, and the copy must not make one up.
    EXPECT_FALSE(copiedItem->getDisabledImage());
    EXPECT_EQ(copiedItem->getContentSize(), item->getContentSize());
}

TEST_F(CloneUtilsTest, copiesLayersOfAllKinds) {
    // The fourth number of each colour is its opacity, hence the 4 and 8 expected below. All eight
    // numbers differ, so swapped ends or channels would fail.
    auto* gradient = GradientLayer::create({1, 2, 3, 4}, {5, 6, 7, 8}, {1, 0});
    gradient->setContentSize(5, 6);
    auto* copy = cast<GradientLayer>(CloneUtils::cloneTree(gradient));
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->getStartColor(), gradient->getStartColor());
    EXPECT_EQ(copy->getEndColor(), gradient->getEndColor());
    EXPECT_EQ(copy->getStartOpacity(), 4);
    EXPECT_EQ(copy->getEndOpacity(), 8);
    EXPECT_EQ(copy->getVector(), gradient->getVector());
    EXPECT_EQ(copy->getContentSize(), (Size{5, 6}));

    auto* color = cast<ColorLayer>(CloneUtils::cloneTree(ColorLayer::create({1, 2, 3, 4}, {7, 8})));
    EXPECT_EQ(color->getOpacity(), 4);
    // The flag decides how a position is applied, so a copy without it would be drawn elsewhere.
    EXPECT_TRUE(color->isIgnoreAnchorPointForPosition());
    auto* layer = Layer::create();
    layer->setTouchEnabled(true);
    EXPECT_TRUE(cast<Layer>(CloneUtils::cloneTree(layer))->isTouchEnabled());
    // A plain node must not come back as a layer. This also shows that the casts above can fail.
    EXPECT_FALSE(cast<Layer>(CloneUtils::cloneTree(Node::create())));
}
