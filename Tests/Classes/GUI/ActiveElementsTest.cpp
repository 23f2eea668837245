/*
 * Checks the wrappers that attach callbacks to buttons, with hidden gifts that may come before
 * those callbacks, and the base controller that takes its root and configuration from a screen.
 * The fixture puts a button into a menu and replaces the gifts service with one that the test
 * controls. A press first asks that service if the element has a gift type; with a gift at hand
 * the callbacks wait until the test executes the stored action, otherwise they run at once.
 */
#include "Classes/Features/Gifts/HiddenGiftsController.h"
#include "Classes/GUI/Base/BaseGUIController.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Controls/Menu.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

/// Has a gift for each press until `gifts` are gone, and runs what follows when the test says so.
struct Gifts : HiddenGiftsController {
    // Returning true promises that the action will be run later, so the caller must hold its
    // callbacks back. The type is noted even when there is no gift left, which lets a test see
    // that the question was asked.
    bool showHiddenGiftIfAvailable(unsigned type, Node*, CallAction* afterwards) override {
        asked = type;
        if (gifts == 0)
            return false;
        --gifts;
        pending = afterwards;
        return true;
    }
    int gifts = 0;
    unsigned asked = 0;
    StrongPointer<CallAction> pending;
};

struct Receiver : Object {
    void hear(Object*) { ++presses; }
    // Writes how many presses hear has counted so far, which reveals which of the two ran first.
    void hearToo(Object*) { order += std::to_string(presses); }
    void event(Object*, unsigned event) { order += std::to_string(event) + " "; }
    int presses = 0;
    std::string order;
};

struct ActiveElements : GUIStage {
    ActiveElements() {
        button->setTag(4);
        // The menu gets tag 2 and the button has tag 4, which makes the path "2,4" in the
        // configurations below.
        root->addChild(Menu::create({button}), 0, 2);
        LazyService<HiddenGiftsController>::make([this] { return gifts; });
    }

    Node* root = Node::create();
    MenuItem* button = MenuItem::create();
    Gifts* gifts = new Gifts;  // the locator's
    StrongPointer<Receiver> receiver = autoreleased(new Receiver);
};

}  // namespace

TEST_F(ActiveElements, tellEachCallbackOnceAndInOrder) {
    auto* element = ActiveElement::create(button, DELEGATE(receiver.getObject(), hear), nullptr);
    element->setTarget(receiver, &Receiver::hearToo);
    element->addCallback(DELEGATE(receiver.getObject(), hear));  // moves to the end
    button->activate();
    EXPECT_EQ(receiver->presses, 1);
    // The 0 shows that hearToo ran before hear. Had hear kept its first place, this would be 1;
    // had it been added twice, presses would be 2.
    EXPECT_EQ(receiver->order, "0");
    element->setEnabled(false);
    button->activate();
    EXPECT_EQ(receiver->presses, 1);
    EXPECT_FALSE(ActiveElement::create(nullptr, nullptr, nullptr));
}

TEST_F(ActiveElements, findTheirButtonInTheLayout) {
    auto* found = ActiveElementController::create(root, section(R"({"TagPaths": {"ActiveBtn": "2,4"}})"),
                                                  DELEGATE(receiver.getObject(), hear), nullptr);
    ASSERT_TRUE(found);
    EXPECT_EQ(found->getActiveBtn(), button);
    EXPECT_STREQ(found->getGlowingAnimationTimelineName()->getCString(), "Glow Timeline");
    button->activate();
    EXPECT_EQ(receiver->presses, 1);
    // Without a gift type the service isn't even asked.
    EXPECT_EQ(gifts->asked, 0u);
    // The path "2" ends at the menu, which is no button, and the empty section has no path;
    // neither may yield a controller.
    for (const char* missing : {R"({"TagPaths": {"ActiveBtn": "2"}})", "{}"})
        EXPECT_FALSE(ActiveElementController::create(root, section(missing), nullptr, nullptr)) << missing;
}

TEST_F(ActiveElements, actAfterTheGiftThatTheyHid) {
    gifts->gifts = 1;
    auto* element = ActiveElementController::create(root, section(R"({"TagPaths": {"ActiveBtn": "2,4"}})"),
                                                    DELEGATE(receiver.getObject(), hear), nullptr, 2048u);
    ASSERT_TRUE(element);
    button->activate();
    EXPECT_EQ(gifts->asked, 2048u);
    EXPECT_EQ(receiver->presses, 0);
    gifts->pending->execute();
    EXPECT_EQ(receiver->presses, 1);
    // The single gift is gone, so this press reaches the receiver directly.
    button->activate();
    EXPECT_EQ(receiver->presses, 2);
}

TEST_F(ActiveElements, controlButtonsHideAGiftForEachEvent) {
    auto* control = ControlButton::create();
    auto* wrapper = HiddenGiftControlBtnWrapper::create(control);
    wrapper->addTargetEventForTouchUpInside(8, receiver, &Receiver::event);
    wrapper->addTargetEventForLongTouch(16, receiver, &Receiver::event);
    // One gift for two events: the long touch takes it and has to wait, and the touch after it
    // finds none.
    gifts->gifts = 1;
    control->sendActions(ControlEventLongTouch);
    EXPECT_EQ(gifts->asked, 16u);
    EXPECT_EQ(receiver->order, "");
    control->sendActions(ControlEventTouchUpInside);
    gifts->pending->execute();
    // The order is reversed from the one in which the events were sent: 32 for the touch came at
    // once, 512 for the long touch when the stored action ran.
    EXPECT_EQ(receiver->order, "32 512 ");
}

TEST_F(ActiveElements, controllersReadWhatTheirScreenWasBuiltFrom) {
    struct Screen : Object, GUIControllable {
        BaseConfiguration* getGUIConfiguration() override { return section(R"({"Speed": "3"})"); }
        Node* getGUIRootNode() override { return root; }
        void performDismiss() override { dismissed = true; }
        Node* root = nullptr;
        bool dismissed = false;
    };
    const StrongPointer<Screen> screen = autoreleased(new Screen);
    screen->root = root;
    const StrongPointer<BaseGUIController_GameConfigured> controller =
        autoreleased(new BaseGUIController_GameConfigured);
    // Before it is bound, a controller has no root and must answer with null.
    EXPECT_FALSE(controller->getRootNode());
    controller->bindToControllable(screen);
    EXPECT_EQ(controller->getRootNode(), root);
    // The value is text in the configuration and is read as a number.
    EXPECT_EQ(controller->getConfiguration()->getInt(0, "Speed"), 3);
    controller->dismissControllable();
    EXPECT_TRUE(screen->dismissed);
}
