/*
 * Checks how the GUI manager queues popups, shares one fade between them, tells its listeners and
 * keeps the busy spinner, and how popups scale and close. The tests hand popups to the manager,
 * advance time with step, and send taps or the back button through the director. Small helper
 * types write one letter for each event into a string, so a single comparison covers both the
 * order of events and how often they came. The second argument of presentPopupLayer decides
 * whether a popup waits behind the current one or goes on top of it at once.
 */
#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Model/Games/GameZone.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;

namespace {

struct Popups : GUIStage {
    /// The shared fade behind the popups; null when there is none.
    ColorLayer* fade() const {
        // The fade has no name or tag to look for, so it is found by its z-order among the root
        // node's children. The first node on that level decides the result.
        for (auto* child : *director->getRootNode()->getChildren())
            if (static_cast<Node*>(child)->getZOrder() == RootNodeLevelFade)
                return dynamic_cast<ColorLayer*>(child);
        return nullptr;
    }
    void pressBack() const { director->getKeypadDispatcher()->backClicked(); }
};

struct Listener : Object, GUIManagerListener {
    void popupPushedToScreen() override { notes += 'p'; }
    void allPopupsCleared() override { notes += 'c'; }
    std::string notes;
};

struct PersistentPopup : BasePopupLayer {
    // Reason 1 is the one that reaches popups when a game zone is launched, as the test of that
    // launch shows; for any other reason this popup goes with the rest.
    SIMPLE_CREATE(PersistentPopup)
    bool shouldPersistOnMassDismiss(int reason) override { return reason == 1; }
};

/// Writes down what happens to it: (a)rrived, (t)ick each half second, (c)losed.
struct Diary : BasePopupLayer {
    SIMPLE_CREATE(Diary)
    void popupPresentationFinished() override { notes += 'a'; }
    void popupClosed() override { notes += 'c'; }
    void tick(float) { notes += 't'; }
    std::string notes;
};

/// Counts the presses of its close button.
struct Offer : GUIConfigurablePopupLayer {
    // The count is raised before the base class closes the popup, so a press is noted even though
    // it ends the popup.
    CREATE_WITH_INIT_ARGUMENTS(Offer)
    void closeClicked(Object* sender) override {
        ++presses;
        GUIConfigurablePopupLayer::closeClicked(sender);
    }
    int presses = 0;
};

}  // namespace

TEST_F(Popups, showOneAtATimeAboveOneFade) {
    const StrongPointer<Listener> listener = autoreleased(new Listener);
    manager->addListener(listener);
    StrongPointer<BasePopupLayer> first = BasePopupLayer::create();
    StrongPointer<BasePopupLayer> second = BasePopupLayer::create();
    second->setBackgroundFadeColor(Color4(200, 0, 0, 90));
    manager->presentPopupLayer(first, false);
    manager->presentPopupLayer(second, false);
    // The first popup runs as soon as it is presented, without a step, while the second waits in
    // the queue.
    EXPECT_TRUE(first->isRunning());
    EXPECT_FALSE(second->isRunning());
    step(0.1f, 10);
    auto* shared = fade();
    ASSERT_TRUE(shared);
    // 170 is the opacity for a popup that sets no fade colour; the second one brings its own 90.
    EXPECT_EQ(shared->getOpacity(), 170);

    pressBack();
    EXPECT_TRUE(second->isRunning());
    step(0.1f, 10);
    // The same layer is recoloured for the next popup instead of being replaced, so the screen
    // doesn't flash between the two.
    EXPECT_EQ(fade(), shared);
    EXPECT_EQ(shared->getOpacity(), 90);
    EXPECT_EQ(shared->getColor(), Color3(200, 0, 0));
    EXPECT_EQ(listener->notes, "pp");

    second->dismissSelf();
    // The repeated call must not report a second time that the queue is empty, hence one 'c'
    // below.
    second->dismissSelf();
    EXPECT_FALSE(fade());
    EXPECT_EQ(listener->notes, "ppc");
}

TEST_F(Popups, thatPersistStayWhenAGameIsLaunched) {
    const StrongPointer<Listener> listener = autoreleased(new Listener);
    manager->addListener(listener);
    auto* going = BasePopupLayer::create();
    auto* staying = PersistentPopup::create();
    manager->presentPopupLayer(going, false);
    manager->presentPopupLayer(staying, false);
    manager->onGameZoneLaunched(GameZone::create());
    EXPECT_TRUE(staying->isRunning());
    EXPECT_TRUE(going->isBeingDismissed());
    EXPECT_FALSE(fade());
    // One popup is still in the queue, so the listeners aren't told yet that all are gone. That
    // comes when the persistent one is dismissed by name.
    EXPECT_EQ(listener->notes, "pp");
    manager->dismissPopupLayer(staying);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    EXPECT_EQ(listener->notes, "ppc");
}

TEST_F(Popups, tellWhenAllOfThemWentAtOnce) {
    const StrongPointer<Listener> listener = autoreleased(new Listener);
    manager->addListener(listener);
    manager->presentPopupLayer(BasePopupLayer::create(), false);
    manager->presentPopupLayer(BasePopupLayer::create(), false);
    manager->dismissAllPopupLayers(0);
    EXPECT_EQ(listener->notes, "ppc") << "else the lobby's games couldn't be swiped";
    // The queue is empty already, so this call adds no further 'c'.
    manager->dismissAllPopupLayers(0);
    EXPECT_EQ(listener->notes, "ppc");
}

TEST_F(Popups, leaveHoweverOftenOthersComeBefore) {
    auto* leaving = BasePopupLayer::create();
    manager->presentPopupLayer(leaving, false);
    for (int time = 0; time < 2; ++time) {
        auto* other = BasePopupLayer::create();
        manager->presentPopupLayer(other, true);
        // The request comes while another popup lies on top, and the next round covers the popup
        // once more. The one-second wait has to survive both: 0.4 seconds pass in the loop and 1
        // second after it.
        if (time == 0)
            leaving->dismissSelfAfter(1);
        other->dismissSelf();
        step(0.1f, 2);
    }
    step(0.5f, 2);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
}

TEST_F(Popups, pauseWhileAnotherOneCoversThem) {
    const StrongPointer<Diary> popup = Diary::create();
    manager->presentPopupLayer(popup, false);
    // Ticks, the closing delay and the child's movement run on the popup's own time, which stands
    // still while it is covered. Each round of the loop gives it 2 * 0.25 = 0.5 seconds uncovered,
    // so after both rounds it has lived for 1 second.
    popup->schedule(&Diary::tick, 0.5f);
    popup->dismissSelfAfter(1.6f);
    auto* child = Node::create();
    popup->addChild(child);
    child->runAction(MoveTo::create(1, {100, 0}));
    for (const char* notes : {"", "at"}) {  // during its arrival, and later
        auto* above = BasePopupLayer::create();
        manager->presentPopupLayer(above, true);
        // Five seconds under the cover are longer than the closing delay, the tick interval and
        // the movement, so a popup that went on running would show it in its notes.
        step(0.25f, 20);
        EXPECT_EQ(popup->notes, notes);
        above->dismissSelf();
        step(0.25f, 2);
    }
    // The movement takes 1 second, exactly the uncovered time so far, and two ticks of half a
    // second fit into it.
    EXPECT_FLOAT_EQ(child->getPositionX(), 100);
    EXPECT_EQ(popup->notes, "att");
    // These 0.75 seconds bring the popup to 1.75: the third tick falls at 1.5 and the close at
    // 1.6.
    step(0.25f, 3);
    EXPECT_EQ(popup->notes, "atttc");
}

TEST_F(Popups, tellTheirEndOnceWhicheverWayTheyGo) {
    // Each entry ends the popup by two calls in the same frame, such as two dismissals, or a cover
    // followed by a dismissal. The popup has had no step before that, so its arrival is never
    // finished.
    const std::function<void(BasePopupLayer*)> ways[] = {
        [&](auto* popup) { popup->dismissSelf(), popup->dismissSelf(); },
        [&](auto*) { pressBack(), pressBack(); },
        [&](auto* popup) { popup->dismissSelf(), manager->dismissPopupLayer(popup); },
        [&](auto* popup) { popup->dismissSelf(), manager->dismissAllPopupLayers(0); },
        [&](auto* popup) { manager->dismissAllPopupLayers(0), popup->dismissSelf(); },
        [&](auto* popup) { manager->presentPopupLayer(BasePopupLayer::create(), true), popup->dismissSelf(); },
        [&](auto*) {
            manager->presentPopupLayer(BasePopupLayer::create(), true);
            manager->dismissAllPopupLayers(1);
        },
    };
    for (const auto& leave : ways) {
        const StrongPointer<Diary> popup = Diary::create();
        manager->presentPopupLayer(popup, true);
        popup->schedule(&Diary::tick, 0.5f);
        leave(popup);
        step(1, 2);
        // A lone 'c' means one report of the end, no arrival told afterwards and no tick, although
        // two seconds have passed. The pointer difference gives the index of the failing way.
        EXPECT_EQ(popup->notes, "c") << &leave - ways;
        // Some ways leave a covering popup behind, which would otherwise lie in the queue when the
        // next way begins.
        manager->dismissAllPopupLayers(0);
    }
}

TEST_F(Popups, takeEveryTouch) {
    auto* button = MenuItem::create();
    button->setContentSize(100, 100);
    bool pressed = false;
    // A local struct can't use the variables of the function around it, so it gets a pointer to
    // the flag.
    struct Target : Object {
        void press(Object*) { *pressed = true; }
        bool* pressed = nullptr;
    } target;
    target.pressed = &pressed;
    button->setTarget(&target, &Target::press);
    auto* menu = Menu::create({button});
    menu->setPosition(0, 0);
    scene->addChild(menu);
    // This tap proves that the button can be hit at this place; without it the later check would
    // pass for a misplaced button too.
    tap({10, 10});
    EXPECT_TRUE(pressed);
    pressed = false;
    manager->presentPopupLayer(BasePopupLayer::create(), false);
    step();
    tap({10, 10});
    EXPECT_FALSE(pressed);
}

TEST_F(Popups, stayWhenTheSceneBelowChanges) {
    auto* popup = BasePopupLayer::create();
    manager->presentPopupLayer(popup, false);
    step();
    auto* next = Scene::create();
    manager->presentScene(next, false);
    step();
    EXPECT_EQ(director->getRunningScene(), next);
    EXPECT_TRUE(popup->isRunning());
    // Children are kept in drawing order, so the last one lies on top. A new scene is added later
    // than the popup and still has to go below it.
    EXPECT_EQ(director->getRootNode()->getChildren()->lastObject(), popup) << "above the new scene and the fade";
    manager->dismissTopScene();
    step();
    EXPECT_TRUE(scene->isRunning());
    EXPECT_TRUE(popup->isRunning());
}

TEST_F(Popups, closeOnceForADoubleTapAndNotForOnesBeside) {
    // The path 1,2 leads to the menu in the layout below, whose button lies at 256, 160, the
    // middle of the 512 by 320 design. As the layout is centred, the button is found in the middle
    // of the window.
    configure(R"({"Offer": {"InterfaceFileName": "offer.ccbi", "TagPaths": {"CloseMenu": "1,2"}}})");
    writeLayout("offer.ccbi", R"(
Node
  size 512 320
  Node 1
    size 512 320
    Menu 2
      MenuItem 1
        size 40 40
        position 256 160
end
)");
    const StrongPointer<Offer> first = Offer::create(path({"Offer"}));
    const StrongPointer<Offer> second = Offer::create(path({"Offer"}));
    manager->presentPopupLayer(first, false);
    manager->presentPopupLayer(second, false);
    step(0.5f, 2);
    const Size window = director->getWinSize();
    const Point middle{window.width / 2, window.height / 2};
    // One tap beside the button and one in the corner of the window: neither may count as a press.
    tap(middle + Point{200, 0});
    tap({1, 1});
    EXPECT_EQ(first->presses, 0);
    tap(middle);
    // The second tap of the pair comes while the first popup is leaving. The third, 0.2 seconds
    // later, meets the second popup during its arrival and must not close it; after another second
    // the same tap does.
    tap(middle);
    step(0.1f, 2);
    tap(middle);
    EXPECT_EQ(first->presses, 1);
    EXPECT_EQ(second->presses, 0);
    step(0.5f, 2);
    tap(middle);
    EXPECT_EQ(second->presses, 1);
}

TEST_F(Popups, ofGameEventsTellOnceThatTheyWent) {
    struct Game : Object, GameEventPopupLayerDelegate {
        void gameEventPopupDidPresent(BaseGameEventPopupLayer*) override { notes += 'p'; }
        void gameEventPopupDidDismiss(BaseGameEventPopupLayer*) override { notes += 'd'; }
        std::string notes;
    };
    struct Stubborn : BaseGameEventPopupLayer {
        bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }
    };
    const StrongPointer<Game> game = autoreleased(new Game);
    const auto present = [&](BaseGameEventPopupLayer* popup, float seconds) {
        // These popups are made with plain new, so init has to be called by hand, and autorelease
        // gives up the reference that new returned.
        popup->init(seconds, game);
        popup->autorelease();
        manager->presentPopupLayer(popup, false);
        step(0.5f, 2);
        EXPECT_EQ(game->notes, "p");
        game->notes.clear();
    };
    present(new BaseGameEventPopupLayer, 3.5f);
    // One second has passed in present, so this reaches 3 seconds, short of the 3.5 given. The
    // next two seconds go past it.
    step(0.5f, 4);
    EXPECT_EQ(game->notes, "");
    step(0.5f, 4);
    EXPECT_EQ(game->notes, "d");
    game->notes.clear();

    // With a duration of 0 the popup doesn't leave by itself within the second that present waits,
    // so the back button has to end it. The second press finds it gone and adds no 'd'.
    present(new BaseGameEventPopupLayer, 0);
    pressBack();
    pressBack();
    EXPECT_EQ(game->notes, "d");
    game->notes.clear();

    present(new Stubborn, 0);
    pressBack();
    EXPECT_EQ(game->notes, "");
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1);
}

TEST_F(Popups, fillTheScreenFromTheirSection) {
    configure(
        R"({"Offer": {"InterfaceFileName": "offer.ccbi", "TagPaths": {"CloseMenu": "1,2", "AnchorNode": "1,3"}}})");
    writeLayout("offer.ccbi", R"(
Node
  size 512 320
  Node 1
    size 512 320
    Menu 2
      MenuItem 1
        size 40 40
    Node 3
      position 412 220
end
)");
    auto* popup = GUIConfigurablePopupLayer::create(path({"Offer"}));
    manager->presentPopupLayer(popup, false);
    step(0.5f, 2);
    // The 512 by 320 design is drawn at twice its size here, so distances from its middle double
    // as well.
    EXPECT_EQ(popup->getRootNode()->getScale(), 2);
    const auto* anchor = NodeUtils::getChildByTagPath(popup->getRootNode(), 1, 3, -1);
    const Point place = anchor->convertToWorldSpaceAR({0, 0});
    const Size window = director->getWinSize();
    // The anchor stands at 412, 220 and the middle of the design at 256, 160, which gives 156 and
    // 60 before scaling.
    EXPECT_NEAR(place.x, window.width / 2 + 156 * 2, 0.01f);
    EXPECT_NEAR(place.y, window.height / 2 + 60 * 2, 0.01f);

    static_cast<MenuItem*>(popup->getCloseMenu()->getChildByTag(1))->activate();
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
}

TEST_F(Popups, haveSizesThatFitTheWindow) {
    struct {
        Size frame, size;
    } cases[] = {{{1024, 768}, {921.6f, 614.4f}}, {{1280, 720}, {1080, 720}}};
    for (const auto& one : cases) {
        // With the design height equal to the frame's, the computed size can be compared in the
        // frame's own units.
        director->setDesignHeight(one.frame.height);
        director->setFrameSize(one.frame);
        const Size size = BasePopupLayer::computeContentSizeByScalingScreenHeight(1.5f, 1);
        EXPECT_NEAR(size.width, one.size.width, 0.01f);
        EXPECT_NEAR(size.height, one.size.height, 0.01f);
    }
}

TEST_F(Popups, spinnerLastsAsLongAsItIsNeeded) {
    for (const char* reason : {"login", "purchase"})
        manager->incrementOverlaySpinnerNecessarity(reason);
    manager->decrementOverlaySpinnerNecessarity("login");
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    manager->decrementOverlaySpinnerNecessarity("purchase");
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
    // This reason is no longer held. Were it counted below zero, the next reason would merely
    // bring the count back to zero and the spinner would stay hidden.
    manager->decrementOverlaySpinnerNecessarity("purchase");
    manager->incrementOverlaySpinnerNecessarity("again");
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    manager->decrementOverlaySpinnerNecessarity("again");
}

TEST_F(Popups, spinnerGivesTheScreenBackWhenNoAnswerComes) {
    BusySpinner purchase, other;
    purchase.show("purchase");
    // Ten seconds are within the spinner's patience; after twenty it has given up by itself.
    step(1, 10);
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    step(1, 10);
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
    other.show("the player goes on");
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    other.hide();
    // The purchase has already timed out, so its late hide has nothing left to take back.
    purchase.hide();
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
}

TEST_F(Popups, spinnerEndsWithWhoWaits) {
    BusySpinner other;
    {
        BusySpinner spinner;
        spinner.show("request");
        // Showing twice still counts as one need of this spinner: its destructor at the end of the
        // block has to clear it completely.
        spinner.show("request");
        EXPECT_TRUE(manager->isOverlaySpinnerShown());
        // A spinner that was never shown must not take away the need of another one.
        other.hide();
        EXPECT_TRUE(manager->isOverlaySpinnerShown());
    }
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
}

TEST_F(Popups, ofChallengesAreBridgedByTheSpinner) {
    manager->showMissionBash(nullptr);
    // A second request while the first is pending must not leave an extra need behind; the spinner
    // is gone within 0.4 seconds.
    manager->showMissionBash(nullptr);
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    step(0.2f, 2);
    EXPECT_FALSE(manager->isOverlaySpinnerShown());

    manager->incrementOverlaySpinnerNecessarity("purchase");
    manager->showMissionBash(nullptr);
    step(0.2f, 2);
    EXPECT_TRUE(manager->isOverlaySpinnerShown()) << "it belongs to somebody else";
    manager->decrementOverlaySpinnerNecessarity("purchase");
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
}

TEST_F(Popups, fromJSONLayoutsLieInTheMiddleToo) {
    configure(R"({"Offer": {"InterfaceFileName": "offer.json"}})");
    writeLayout("offer.json", R"({"paytable": {
        "aboutLayout": {"width": "480", "height": "320", "coordinateSystem": "topleft"},
        "pages": [{"items": [{"text": "Hi", "tag": "7", "x": "240", "y": "160", "anchorX": "50", "anchorY": "50"}]}]}})");
    auto* popup = GUIConfigurablePopupLayer::create(path({"Offer"}));
    manager->presentPopupLayer(popup, false);
    step(0.5f, 2);
    const auto* label = popup->getRootNode()->getChildByTag(7);
    ASSERT_TRUE(label);
    const Size window = director->getWinSize();
    const Point place = label->convertToWorldSpaceAR({0, 0});
    EXPECT_NEAR(place.x, window.width / 2, 0.01f);
    EXPECT_NEAR(place.y, window.height / 2, 0.01f);
}
