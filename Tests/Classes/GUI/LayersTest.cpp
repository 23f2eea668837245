/*
 * Checks how layers build and drop their GUI, report swipes, find nodes through a configuration
 * section, scale layout files and claim touches. A test writes the configuration and layouts it
 * needs, creates the layer, and puts it into the scene before it reads places on the screen. Small
 * layers and controllers defined beside the tests record the calls that reach them, so several
 * checks compare records of calls instead of nodes.
 */
#include "Classes/GUI/Base/GUIControllableLayer.h"
#include "Classes/GUI/Scenes/BaseFeaturedGameMaskLayer.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Input/Touch.h"
#include "Engine/Nodes/Sprite.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

/// Notes what happens to its GUI.
struct NotedLayer : BaseLayer {
    // init() can be called here because virtual calls from a constructor's body reach the
    // overrides of its own class, and type and notes are set before the body runs.
    NotedLayer(GUIManagementType type, std::string& notes) : type(type), notes(notes) { init(); }
    GUIManagementType getGUIManagementType() const override { return type; }
    void createGUI() override { notes += 'c'; }
    void initGUI() override { notes += 'i'; }
    void updateGUI() override { notes += 'u'; }
    void deleteGUI() override { notes += 'd'; }

    GUIManagementType type;
    std::string& notes;
};

struct Layers : GUIStage {};

// Covers three outcomes of a lookup: with the layout below, Lamp is found, Gone has no node at its
// path, and Odd's path ends at a plain Node instead of a Sprite.
struct Bar : GUIConfigurableLayer {
    CREATE_WITH_INIT_ARGUMENTS(Bar)
    LAZY_NODE(Sprite, Lamp)
    LAZY_NODE(Sprite, Gone)
    LAZY_NODE(Sprite, Odd)
};

const char* layoutWithLamp = R"(
Node
  size 400 200
  Node 3
    size 400 200
    Sprite 7
      position 300 100
end
)";

}  // namespace

TEST_F(Layers, buildTheirGUIAsTheirKindSays) {
    struct {
        GUIManagementType type;
        // Each letter is one call. WhileOnStage gives "ciu", "d" and "ciu" for entering, leaving
        // and entering again; FromFirstEnter builds on the first entry and keeps its GUI until the
        // layer is destroyed.
        const char* made;
        const char* enteredTwice;
        const char* gone;
    } cases[] = {
        {GUIManagementType::FromInit, "ciu", "ciu", "ciud"},
        {GUIManagementType::WhileOnStage, "", "ciudciu", "ciudciud"},
        {GUIManagementType::FromFirstEnter, "", "ciu", "ciud"},
    };
    for (const auto& one : cases) {
        std::string notes;
        {
            // Closes before the last check, so that no reference left in the pool can delay the
            // layer's destruction and its 'd'.
            const AutoreleasePool frame;
            auto* layer = new NotedLayer(one.type, notes);
            EXPECT_EQ(notes, one.made);
            scene->addChild(layer);
            scene->removeChild(layer);
            scene->addChild(layer);
            EXPECT_EQ(notes, one.enteredTwice);
            scene->removeChild(layer);
            layer->release();
        }
        EXPECT_EQ(notes, one.gone);
    }
}

TEST_F(Layers, tellWhereASwipeGoes) {
    struct Swiped : BaseLayer {
        void layerWasSwiped(Direction direction, Touch*) override { last = static_cast<int>(direction); }
        int last = 0;
    };
    Swiped layer;
    layer.setShouldListenToSwipeGesture(true);
    // The larger part of the movement decides, and a tie counts as vertical: {3, 3} gives 1, while
    // {5, 2} gives 4.
    struct {
        Point delta;
        int direction;
    } cases[] = {{{5, 2}, 4}, {{-5, 2}, 3}, {{3, 3}, 1}, {{1, -9}, 2}};
    for (auto [delta, direction] : cases) {
        Touch touch(0, {50, 50});
        touch.moveTo(Point{50, 50} + delta);
        layer.ccTouchMoved(&touch);
        EXPECT_EQ(layer.last, direction) << delta.x << ", " << delta.y;
        // Cleared so that a second report for the same touch would show. The next case brings a
        // new Touch and is reported again.
        layer.last = 0;
        touch.moveTo({0, 0});
        layer.ccTouchMoved(&touch);
        EXPECT_EQ(layer.last, 0) << "only the first movement counts";
    }
}

TEST_F(Layers, comeFromASectionOfTheConfiguration) {
    configure(R"({"Bar": {"InterfaceFileName": "bar.ccbi", "TagPaths": {"Lamp": "3,7", "Gone": "3,8", "Odd": "3"}}})");
    writeLayout("bar.ccbi", layoutWithLamp);
    auto* bar = Bar::create(path({"Bar"}));
    scene->addChild(bar);
    EXPECT_EQ(bar->getContentSize(), Size(400, 200));
    ASSERT_TRUE(bar->getLamp());
    const Size window = director->getWinSize();
    // The layout lies centred in the window. Its middle is (200, 100), so the lamp at (300, 100)
    // is 100 to the right of the window's middle.
    EXPECT_EQ(bar->getLamp()->convertToWorldSpaceAR({0, 0}), Point(window.width / 2 + 100, window.height / 2));
    EXPECT_FALSE(bar->getGone());
    EXPECT_FALSE(bar->getOdd());

    auto* missing = Bar::create(path({"Nowhere"}));
    scene->addChild(missing);
    EXPECT_FALSE(missing->getLamp());
}

TEST_F(Layers, followTheirController) {
    struct Controller : Object, GUIControllerProtocol {
        void bindToControllable(GUIControllable* controllable) override { root = controllable->getGUIRootNode(); }
        Optional<GUIManagementType> getControllableGUIManagementType() const override {
            return GUIManagementType::FromInit;
        }
        // Copies the root at the moment of building: if bindToControllable() came later,
        // rootWhenBuilt would stay null.
        void createGUI() override { rootWhenBuilt = root; }
        Node* root = nullptr;
        Node* rootWhenBuilt = nullptr;
    };
    auto* controller = autoreleased(new Controller);
    auto* layer = GUIControllableLayer::create(path({"Nowhere"}), controller);
    EXPECT_TRUE(layer->isGUICreated());
    EXPECT_EQ(controller->rootWhenBuilt, layer->getRootNode());
}

TEST_F(Layers, fitLayoutFilesToTheirHeight) {
    writeLayout("big.ccbi", "Node\n  size 2048 1536\n  timeline Open\n    duration 2\nend\n");
    auto* layer = CCBLayer::create("big.ccbi", nullptr, false);
    // The new height over the file's height gives the scale: 768 / 1536 = 0.5.
    layer->setContentSize(1024, 768);
    EXPECT_EQ(layer->getCCBContentNode()->getScale(), 0.5f);
    EXPECT_EQ(layer->getCCBContentNode()->getPosition(), Point(0, 0));
    EXPECT_EQ(layer->getTimelineDuration("Open"), 2);
    EXPECT_EQ(layer->getTimelineDuration("Close"), 0);
    EXPECT_EQ(CCBLayer::create("big.ccbi", nullptr, true)->getContentSize(), Size(2048, 1536));

    auto* empty = CCBLayer::create("missing.ccbi", nullptr, false);
    EXPECT_TRUE(empty->getCCBContentNode());
    EXPECT_FALSE(empty->getAnimationManager());
}

TEST_F(Layers, ofScenesTakeTheTouchesThatNobodyWanted) {
    auto* layer = BaseSceneLayer::create();
    auto* below = Layer::create();
    below->setTouchMode(TouchMode::OneByOne);
    below->setTouchEnabled(true);
    scene->addChild(below);
    scene->addChild(layer);
    Touch touch(0, {1, 1});
    EXPECT_TRUE(layer->ccTouchBegan(&touch));
    const Rect place = layer->getCollectedCoinsDestinationRect();
    EXPECT_EQ(place, Rect(0.2f * 1136, 0.9f * 640, 50, 50));
}

TEST_F(Layers, ofScenesFillTheSidesOfWideScreens) {
    struct {
        Size frame, picture;
        float expected;  // the picture's width
    } cases[] = {{{1420, 640}, {1200, 700}, 1420},
                 {{1136, 640}, {1000, 700}, 1000},  // as it was designed
                 {{1420, 640}, {700, 700}, 700}};   // no scenery
    for (const auto& [frame, picture, expected] : cases) {
        // Set before the layer is created. On the wide frame the picture of 1200 grows by 1420 /
        // 1200, about 1.18; 1000 stays as it is on the designed frame, and 700 is too narrow to be
        // widened even on the wide one.
        director->setFrameSize(frame);
        auto* layer = BaseSceneLayer::create();
        auto* sprite = Sprite::create();
        sprite->setContentSize(picture);
        sprite->setPosition(frame.width / 2, frame.height / 2);
        layer->addChild(sprite);
        scene->addChild(layer);
        EXPECT_NEAR(sprite->getSizeScaled().width, expected, 0.1f) << frame.width << " " << picture.width;
    }
}

TEST_F(Layers, thatMaskAGameLetOneButtonThroughAndFinishByThemselves) {
    struct Mask : BaseFeaturedGameMaskLayer {
        float getAutoDissmisTimeout() const override { return 1; }
        Node* getInactiveNode() const override { return inactive; }
        Node* inactive = Node::create();
    };
    struct Owner : Object {
        void finished() { ++calls; }
        int calls = 0;
    } owner;
    auto* mask = new Mask;
    auto* layer = Layer::create();
    auto* menu = Menu::create({});
    layer->addChild(menu);
    // The menu hangs two levels below the inactive node. The tree is complete before init() and
    // before the mask enters the scene, so the mask can find it.
    mask->inactive->addChild(layer);
    mask->addChild(mask->inactive);
    ASSERT_TRUE(mask->init(path({"Nowhere"})));
    mask->autorelease();
    mask->setActionDelegate(&owner, &Owner::finished);
    scene->addChild(mask);
    EXPECT_EQ(menu->getTouchPriority(), -1000);
    mask->startAnimation();
    // 1.5 seconds after the start the mask isn't finished, although its timeout is 1, so the
    // timeout isn't the whole duration. By 3 seconds the owner has been called, and just once.
    step(0.5f, 3);
    EXPECT_EQ(owner.calls, 0);
    step(0.5f, 3);
    EXPECT_EQ(owner.calls, 1);
}
