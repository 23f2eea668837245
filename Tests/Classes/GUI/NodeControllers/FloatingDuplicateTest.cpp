/*
 * Shows floating copies of a bar's element above the scene and checks where they lie and how they
 * come and go. The fixture fixes the window at 1200 by 600 and uses one layout for both sections,
 * so the places follow from each section's factors. Creating a duplicate adds a layer to the
 * director's root node; hiding it takes the layer away and lets its controller go.
 */
#include "Classes/GUI/NodeControllers/FloatingDuplicate.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

struct FloatingDuplicates : GUIStage {
    FloatingDuplicates() {
        director->setDesignHeight(600);
        director->setFrameSize({1200, 600});
        configure(R"({"FloatingDuplicates": {
            "Balance": {"InterfaceFileName": "balance.ccbi", "TargetNode": "1,5", "Location": {
                "Position": {"ScreenWidthFactors": "{0.5,0}", "ScreenHeightFactors": "{0,1}",
                             "ScreenRatioFactors": "{10,-50}"},
                "Size": {"ScreenHeightFactors": "{0.5,0.1}"},
                "AnchorPoint": "{0.5,0.5}", "Animation": {"DestinationOffset": "{7,8}"}}},
            "Copy": {"InterfaceFileName": "balance.ccbi", "OriginalNode": "1,5",
                     "Location": {"Size": {"ScreenHeightFactors": "{5,1}"}}}}})");
        writeLayout("balance.ccbi", R"(
ColoredNode
  size 200 40
  ColoredNode 1
    size 200 40
    ColoredNode 5
      position 10 20
      size 20 20
    ColoredNode 20100
      opacity 0
end
)");
    }
    unsigned layersAboveTheScene() const { return director->getRootNode()->getChildrenCount() - 1; }
};

/// Stands for the controller of an element.
struct Element : Object {
    // Takes the arguments that FloatingDuplicate passes to a controller's create(). The -1 ends
    // the list of tags.
    static Element* create(Node* root, AppConfiguration* section, std::nullptr_t, std::nullptr_t) {
        auto* element = new Element;
        element->hasLayout = section && NodeUtils::getChildByTagPath(root, 1, 5, -1);
        return autoreleased(element);
    }
    bool hasLayout = false;
};

}  // namespace

TEST_F(FloatingDuplicates, lieWhereTheirSectionSays) {
    auto* duplicate = FloatingDuplicateController::create("Balance");
    ASSERT_TRUE(duplicate);
    // The ratio is 1200 / 600 = 2, so x = 0.5 * 1200 + 2 * 10 and y = 600 - 2 * 50. The size is
    // 0.5 and 0.1 of the height.
    EXPECT_EQ(duplicate->getDesiredRect(), Rect(620, 500, 300, 60));
    EXPECT_EQ(duplicate->getNode()->getBoundingBox(), Rect(470, 470, 300, 60));
    // Node 5 covers (10, 20) to (30, 40). Its middle, (20, 30), times 1.5 and counted from the
    // corner (470, 470) gives (500, 515).
    EXPECT_EQ(duplicate->getTargetPoint(), Point(500, 515));  // the layout is 1.5 times as large there
    EXPECT_EQ(duplicate->getDestinationOffset(), Point(7, 8));
    EXPECT_EQ(duplicate->getOriginalNodePoint(), Point());
    // 3000 by 600 is 15 times the layout's size, and 15 times (20, 30) is (300, 450).
    EXPECT_EQ(FloatingDuplicateController::create("Copy")->getNode()->getPosition(), Point(300, 450));
    EXPECT_FALSE(FloatingDuplicateController::create("Nothing"));
    EXPECT_EQ(layersAboveTheScene(), 2u);
}

TEST_F(FloatingDuplicates, stayUntilTheyAreHidden) {
    for (const bool fade : {true, false}) {
        auto* duplicate = FloatingDuplicate<Element>::create("Balance");
        EXPECT_TRUE(duplicate->getController()->hasLayout);
        const auto* glow = cast<ColoredNode>(NodeUtils::getChildByUniqueTag(duplicate, 20100));
        duplicate->setInitialScale(2);
        duplicate->setMaximumScale(3);
        duplicate->show(fade);
        step(0.25f);
        // Halfway through a fade of 0.5 seconds: 127.5, rounded up.
        EXPECT_EQ(duplicate->getRGBA()->getOpacity(), fade ? 128 : 255);
        EXPECT_EQ(cast<ColoredNode>(NodeUtils::getChildByTagPath(duplicate, 1, 5, -1))->getDisplayedOpacity(),
                  fade ? 128 : 255);
        step(0.75f);
        EXPECT_EQ(duplicate->getNode()->getScale(), 3);
        EXPECT_EQ(glow->getOpacity(), 255);

        duplicate->setPunchAmount(0);
        EXPECT_FALSE(duplicate->isVisible());
        // Watches the controller without keeping it alive, which the last check depends on.
        const WeakPointer<Element> element = duplicate->getController();
        duplicate->hide(fade);
        step(0.5f);
        // Shrinking from 3 to 2 takes a whole second, while the fade is over after half of it.
        EXPECT_EQ(duplicate->getNode()->getScale(), 2.5f);
        EXPECT_EQ(duplicate->getRGBA()->getOpacity(), fade ? 0 : 255);
        step(0.6f);
        EXPECT_EQ(layersAboveTheScene(), 0u);
        step();
        EXPECT_FALSE(element);
    }
}
