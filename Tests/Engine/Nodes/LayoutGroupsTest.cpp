/*
 * Reads a clipping group and a render texture group from layout text and compares pixels after
 * each change. Both tests change the live group between draws, so they also check that stencil and
 * texture follow its children and size.
 */
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Nodes/CCBPClippingNode.h"
#include "Engine/Nodes/CCBPRenderTexture.h"
#include "Tests/Engine/Render/Screen.h"

using namespace engine;

TEST_F(ScreenTest, cutsAGroupToOneOfItsNodes) {
    auto* group = cast<CCBPClippingNode>(
        LayoutReader::readText("ClippingNode\n  stencilNodeTag 5\n  ColorLayer 5\n    size 20 20\n    color 0 0 255\n"
                               "  ColorLayer 6\n    size 10 40\n    color 0 255 0\nend",
                               "group"));
    scene->addChild(group);
    draw();
    EXPECT_EQ(at(5, 5), green);
    // The stencil is a child like any other and is drawn too, not only used for cutting.
    EXPECT_EQ(at(15, 5), blue);
    EXPECT_EQ(at(5, 30), black);

    // Holds the node while it is out of the group, so that it can be added again.
    const Retained<Node> stencil = group->getChildByTag(5);
    group->removeChild(stencil);
    EXPECT_FALSE(group->getStencil());
    draw();
    // A group whose stencil is gone shows nothing, rather than everything uncut.
    EXPECT_EQ(at(5, 5), black);
    stencil->setPositionY(20);
    group->addChild(stencil);
    draw();
    // The stencil now covers y from 20 to 40 and, added last, is drawn over the green node.
    EXPECT_EQ(at(5, 30), blue);
    EXPECT_EQ(at(5, 5), black);
}

TEST_F(ScreenTest, fadesAGroupAsOnePicture) {
    auto* group = cast<CCBPRenderTexture>(LayoutReader::readText(
        "RenderTexture\n  size 20 20\n  position 10 0\n  opacity 128\n  clearColor 255 0 0\n"
        "  ColorLayer\n    size 20 10\n    color 255 255 255\n  ColorLayer\n    size 10 30\n    color 0 255 0\nend",
        "group"));
    scene->addChild(group);
    draw();
    EXPECT_EQ(at(15, 5), Color4(0, 128, 0));  // not what lies under it
    EXPECT_EQ(at(25, 5), Color4(128, 128, 128));
    EXPECT_EQ(at(15, 25), black);
    // The clear colour is given without an opacity, so uncovered places stay transparent.
    EXPECT_EQ(at(25, 15), black);

    group->setColor({0, 255, 255});
    group->setOpacity(255);
    group->setClearOpacity(1);
    draw();
    EXPECT_EQ(at(25, 5), Color4(0, 255, 255));
    // The tint also applies to the clear colour: red times (0, 255, 255) is black.
    EXPECT_EQ(at(25, 15), black);
    group->setColor(colors::white);
    draw();
    EXPECT_EQ(at(25, 15), red);

    // Without an area there is no texture. The children are then drawn directly, so green shows
    // above the former height of 20.
    group->setContentSize(0, 20);
    EXPECT_FALSE(group->getRenderTexture());
    draw();
    EXPECT_EQ(at(15, 25), green);
}
