/*
 * Checks a node that shows its place through a marker, an overlay under the director's root node
 * and not a child of the node itself. The marker appears when the node enters the scene, follows
 * its position, colour and visibility, and goes when it leaves. The Stage fixture supplies the
 * director and scene.
 */
#include "Classes/Utils/Nodes/TrackablePointNode.h"

#include "Engine/Nodes/Layer.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"
#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

class TrackablePointNodeTest : public Stage {
protected:
    /// The latest overlay, or null.
    Node* marker() const {
        // Overlays count only when they are last among the root's children, so the z-order tells a
        // marker from the scene.
        auto* last = static_cast<Node*>(director->getRootNode()->getChildren()->lastObject());
        return last && last->getZOrder() == RootNodeLevelOverlays ? last : nullptr;
    }
    std::uint8_t opacityOf(int tag) const { return cast<ColorLayer>(marker()->getChildByTag(tag))->getOpacity(); }

    Node* parent = Node::create();
};

TEST_F(TrackablePointNodeTest, marksItsPlaceWhileItIsShown) {
    auto* point = TrackablePointNode::create({255, 0, 0, 0});
    parent->setPosition(100, 50);
    parent->addChild(point);
    EXPECT_EQ(marker(), nullptr);
    scene->addChild(parent);
    ASSERT_TRUE(marker());
    EXPECT_EQ(marker()->getScale(), 64);
    EXPECT_EQ(opacityOf(29132), 0);

    point->setPosition(10, 20);
    point->setOpacity(101);
    // The marker is placed in world coordinates: 100 + 10 and 50 + 20.
    EXPECT_EQ(marker()->getPosition(), Point(110, 70));
    EXPECT_EQ(opacityOf(29132), 101);
    EXPECT_EQ(opacityOf(29131), 40);

    parent->setVisible(false);
    // The test changes the point after switching its parent, and looks at the marker after that.
    point->setPositionX(0);
    EXPECT_FALSE(marker()->isVisible());
    parent->setVisible(true);
    point->setColor({0, 1, 2});
    EXPECT_TRUE(marker()->isVisible());
    scene->removeChild(parent);
    EXPECT_EQ(marker(), nullptr);
}

TEST_F(TrackablePointNodeTest, fillsItsMarkerWithoutGaps) {
    ReportedAssertions assertions;
    scene->addChild(parent);
    struct {
        float size, center;
        unsigned parts;
    } cases[] = {
        {0.1f, 0.3f, 9},  // frame, field and dot
        {0.3f, 0.5f, 1},  // one full square
        {0.1f, 0, 4},     // the frame alone
        {0, 0.5f, 9},
    };
    for (const auto& [size, center, parts] : cases) {
        // Takes the earlier point and its marker away, so that the count belongs to the new one.
        parent->removeAllChildren();
        parent->addChild(TrackablePointNode::create({1, 2, 3, 4}, size, center));
        EXPECT_EQ(marker()->getChildrenCount(), parts) << size;
    }
    // Just the size of 0 is reported, and once, yet its marker is still built with nine parts.
    EXPECT_EQ(assertions.take(), "sizeToScreenHeightRatio must be positive!");
}

}  // namespace
