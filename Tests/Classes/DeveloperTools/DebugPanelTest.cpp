/*
 * Drives the debug panel with taps and typed text, and checks what it shows, stores and passes to
 * the controller. open() shows the panel and picks a page, tapOn() taps the middle of a node and
 * lets a frame pass, and inRow() finds a node in a table by its row and tags. Panel and controller
 * are separate: several tests hide the panel and open it again to see what was kept. Saved cheats
 * go through UserDefault, under a key with the game's name or one for raw cheats.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/Unreleased/DebugPanelLayer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/NodeControllers/CheckboxWrapper.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Engine/Controls/TableView.h"
#include "Engine/Files/UserDefault.h"
#include "Engine/Input/InputMethod.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

/// The panel as a developer's finger finds it.
struct DebugPanel : Stage, SampleContent {
    // The panel is hidden and gets a frame to go before the container is reset, since the
    // controller comes from that container.
    ~DebugPanel() override {
        controller->hideDebugPanel();
        step();
        IocContainer::reset();
    }

    DebugPanelLayer* open() {
        controller->showDebugPanel();
        step();
        // The panel is expected on top, as the root's last child; anything else there gives null.
        return panel = dynamic_cast<DebugPanelLayer*>(director->getRootNode()->getChildren()->lastObject());
    }
    // Pages count from 0 in the menu's order: global flags, local flags, game cheats, raw input,
    // actions, texts.
    DebugPanelLayer* open(int page) {
        open();
        tapOn(panel->getPageMenu()->getChildren()->at<Node>(static_cast<std::size_t>(page)));
        return panel;
    }
    void tapOn(const Node* node) {
        const Rect place = NodeUtils::getWorldRect(node);
        tap({place.midX(), place.midY()});
        step();
    }
    /// The node of a row by the tags from the cell on.
    template <class... Tags>
    static Node* inRow(const Node* container, int row, Tags... tags) {
        // The table has to be the container's first child. Tags 2, 1 mean the child with tag 1 in
        // the cell's child with tag 2; -1 ends the path. A row without a cell gives null, which
        // tests use to show that it isn't there.
        const auto* table = container->getChildren()->at<TableView>(0);
        const auto* cell = table->cellAtIndex(row);
        return cell ? NodeUtils::getChildByTagPath(cell, tags..., -1) : nullptr;
    }
    static std::string textOf(const Node* label) { return cast<const Label>(label)->getString(); }
    std::string activeCheat() const {
        return controller->getActiveCheat() ? controller->getActiveCheat()->getText() : "none";
    }
    // The format belongs to `game`, which the fixture keeps alive until its end.
    void acceptCheats(const char* format, Array* items = nullptr) {
        controller->setCheatsFormat(String::create(format), game, items);
    }
    // The name of the last launched zone decides under which key the cheats are saved.
    static void launch(const char* name) {
        auto* zone = GameZone::create();
        zone->setName(String::create(name));
        IocContainer::sharedInstance()->getControllers()->getGameZoneLauncher()->setLastLaunchedGameZone(zone);
    }

    DebugInfoController* controller = IocContainer::sharedInstance()->getControllers()->getDebugInfoController();
    StrongPointer<Object> game = autoreleased(new Object);
    DebugPanelLayer* panel = nullptr;
};

struct Notes : Object {
    void note(bool value) { heard += value ? "on " : "off "; }
    void pressed(Object*) { heard += "pressed "; }
    std::string heard;
};

}  // namespace

TEST_F(DebugPanel, opensWhereItWasLeft) {
    open();
    const Node* pages[] = {panel->getGlobalFlagsPage(),   panel->getLocalFlagsPage(),   panel->getGameCheatsPage(),
                           panel->getRawCheatInputPage(), panel->getDebugActionsPage(), panel->getDebugInfoPage()};
    // Each tap must leave exactly one page visible. Page 2 leads to page 3, the raw input, because
    // no cheat format is set.
    for (const int page : {5, 4, 3, 2, 1, 0}) {
        tapOn(panel->getPageMenu()->getChildren()->at<Node>(static_cast<std::size_t>(page)));
        for (int other = 0; other < 6; ++other)  // without a game there are no cheats
            EXPECT_EQ(pages[other]->isVisible(), other == (page == 2 ? 3 : page)) << page << " " << other;
    }
    open(4);
    const Rect close = NodeUtils::getWorldRect(panel->getCloseButton());
    // Both fingers are down before the first one lifts, so the second release comes after the
    // button has already been used.
    for (int finger = 0; finger < 2; ++finger)
        down({close.midX(), close.midY()}, finger);
    for (int finger = 0; finger < 2; ++finger)
        up({close.midX(), close.midY()}, finger);
    EXPECT_FALSE(controller->isDebugPanelShown());
    EXPECT_TRUE(open()->getDebugActionsPage()->isVisible());
    controller->hideDebugPanel();
    IocContainer::sharedInstance()->getCurrentSessionDataService()->setLastOpenedDebugPanelPage(2);
    // A remembered page 2 opens the global flags when there are no cheats, unlike a tap on its
    // button, which leads to the raw input.
    EXPECT_TRUE(open()->getGlobalFlagsPage()->isVisible());
}

TEST_F(DebugPanel, letsNoTouchThrough) {
    const StrongPointer<Notes> notes = autoreleased(new Notes);
    auto* item = MenuItem::create(notes, &Notes::pressed);
    // The item covers the whole window, so any touch that gets past the panel would press it.
    item->setContentSize(director->getWinSize());
    item->setPosition(director->getWinSize().width / 2, director->getWinSize().height / 2);
    auto* menu = Menu::create({item});
    menu->setPosition(0, 0);
    scene->addChild(menu);
    // The first tap shows that the item does react; without it the later expectations would prove
    // little.
    tap({20, 20});
    EXPECT_EQ(notes->heard, "pressed ");
    open();
    tap({20, 20});
    tapOn(panel->getGlobalFlagsContainerNode());
    EXPECT_EQ(notes->heard, "pressed ");
}

TEST_F(DebugPanel, turnsSwitches) {
    const StrongPointer<Notes> notes = autoreleased(new Notes);
    controller->registerGlobalFlagObserver("Beep", notes, &Notes::note);
    open(0);
    EXPECT_EQ(textOf(inRow(panel->getGlobalFlagsContainerNode(), 0, 1)), "Beep");
    // In a flag's row the label has tag 1, and the switch is found by tags 2, 1.
    tapOn(inRow(panel->getGlobalFlagsContainerNode(), 0, 2, 1));
    EXPECT_TRUE(controller->getGlobalFlag("Beep"));
    controller->hideDebugPanel();
    // Opened anew, the switch has to start from the flag's present value, so that this tap turns
    // it off.
    open(0);
    tapOn(inRow(panel->getGlobalFlagsContainerNode(), 0, 2, 1));
    EXPECT_EQ(notes->heard, "on off ");
}

TEST_F(DebugPanel, showsWhatAnObjectMakesOfItsFlag) {
    auto* owner = new Notes;
    int tries = 0;
    bool isOn = false;
    controller->registerLocalFlag(
        "Fixed", owner, [] { return true; }, nullptr);
    // The setter is called but the getter keeps saying false, so the box must go back to
    // unchecked.
    controller->registerLocalFlag(
        "Refuses", owner, [] { return false; }, [&](bool) { ++tries; });
    controller->registerLocalFlag(
        "Takes", owner, [&] { return isOn; }, [&](bool value) { isOn = value; });
    open(1);
    const auto* list = panel->getLocalFlagsContainerNode();
    // Row 0 holds a flag that this test didn't register; its own begin at 1.
    enum Row { Controllers, Fixed, Refuses, Takes };
    const auto isShownOn = [&](int row) {
        return cast<CheckboxWrapper>(inRow(list, row, 2, 1)->getUserObject())->isChecked();
    };
    for (const int row : {Fixed, Refuses, Takes})
        tapOn(inRow(list, row, 2, 1));
    EXPECT_TRUE(isShownOn(Fixed));
    EXPECT_EQ(tries, 1);
    EXPECT_FALSE(isShownOn(Refuses));
    EXPECT_TRUE(isOn && isShownOn(Takes));
    // The owner goes while the panel is open. Its row stays in sight, but is disabled, and a tap
    // no longer reaches the setter.
    owner->release();
    tapOn(inRow(list, Takes, 2, 1));
    EXPECT_TRUE(isOn);
    EXPECT_FALSE(cast<MenuItem>(inRow(list, Takes, 2, 1))->isEnabled());
}

TEST_F(DebugPanel, closesBeforeACommandRuns) {
    int runs = 0;
    // The check runs inside the action, as only there can one see that the panel closed first.
    controller->registerDebugAction("Run", game, [&] {
        EXPECT_FALSE(controller->isDebugPanelShown());
        ++runs;
    });
    open(4);
    tapOn(inRow(panel->getDebugActionsContainerNode(), 0, 2, 1));
    EXPECT_EQ(runs, 1);
}

TEST_F(DebugPanel, showsPublishedTexts) {
    EXPECT_EQ(textOf(open(5)->getDebugInfoKeyLabel()), "Key\n");
    EXPECT_FALSE(panel->getDebugInfoEmailButton()->isEnabled());
    controller->hideDebugPanel();
    controller->setDebugInfo("A", String::create("short"), game);
    std::string text;
    // 1025 letters of two bytes make 2050. The label drops the beginning and shows the last 1024
    // letters, hence substr(2) below.
    for (int i = 0; i < 1025; ++i)
        text += "é";
    controller->setDebugInfo("B", String::create(text), game);
    open(5);
    // The first text is chosen when the page opens.
    EXPECT_EQ(textOf(panel->getDebugInfoValueLabel()), "short");
    tapOn(inRow(panel->getDebugInfoContainerNode(), 1, 1, 1));
    EXPECT_EQ(textOf(panel->getDebugInfoKeyLabel()), "Key\nB");
    EXPECT_EQ(textOf(panel->getDebugInfoValueLabel()), text.substr(2));
    EXPECT_TRUE(panel->getDebugInfoEmailButton()->isEnabled());
}

TEST_F(DebugPanel, makesCheatsOfNumbers) {
    launch("pandas");
    acceptCheats("%d,%d|%d");
    // The tags of the four buttons beside each number.
    enum Button { PlusOne = 1, PlusFive, MinusOne, MinusFive };
    // `number` is the row, that is the position of a %d in the format, from 0.
    const auto press = [&](int number, std::initializer_list<int> buttons) {
        for (const int button : buttons)
            tapOn(inRow(panel->getCheatCodeScrollerNode(), number, 3, button));
    };
    open(2);
    struct {
        std::initializer_list<int> buttons;
        const char* cheat;
    } cases[] = {{{PlusOne, PlusOne, PlusOne}, "0,3|0"},
                 {{PlusFive}, "0,5|0"},
                 {{PlusFive}, "0,10|0"},
                 {{MinusOne}, "0,9|0"},
                 {{MinusFive}, "0,5|0"},
                 {{MinusFive, MinusFive}, "0,0|0"},
                 {{MinusOne}, "0,0|0"},
                 {{PlusOne}, "0,1|0"}};
    for (const auto& [buttons, cheat] : cases) {
        press(1, buttons);
        EXPECT_EQ(textOf(panel->getCheatCodeLabel()), cheat);
    }
    // The buttons only change the label; the cheat becomes active when it is applied.
    EXPECT_EQ(activeCheat(), "none");
    tapOn(panel->getApplyCheatButton());
    EXPECT_EQ(activeCheat(), "0,1|0");
    press(0, {PlusOne});
    tapOn(panel->getApplyCheatButton());
    tapOn(panel->getApplyCheatButton());
    // The newest comes first, and applying the same one twice stores it once. Numbers are
    // separated by commas whatever the format says, cheats by semicolons.
    EXPECT_EQ(UserDefault::sharedUserDefault()->getStringForKey("CheatCodesFor_pandas"), "1,1,0;0,1,0");

    // Row 1 holds the older cheat, 0,1,0, and its button takes the numbers back into the editor.
    tapOn(inRow(panel->getSavedCheatsScrollerNode(), 1, 2, 1));
    EXPECT_EQ(textOf(panel->getCheatCodeLabel()), "0,1|0");
    EXPECT_EQ(textOf(inRow(panel->getCheatCodeScrollerNode(), 0, 2)), "0");
    EXPECT_EQ(activeCheat(), "1,1|0") << "it isn't applied yet";

    controller->hideDebugPanel();
    launch("touchdown");
    // Another game doesn't get the numbers of "pandas".
    EXPECT_EQ(textOf(open(2)->getCheatCodeLabel()), "0,0|0");
}

TEST_F(DebugPanel, makesCheatsOfNames) {
    // No game was launched, so the key ends in "(null)". The first entry has one number for a
    // format of two.
    UserDefault::sharedUserDefault()->setStringForKey("CheatCodesFor_(null)", "2;x,1;2");
    acceptCheats("%d-%d", Array::create({String::create("Big Cat"), String::create("Dog"), String::create("Owl")}));
    open(2);
    // The numbers are places in the list of names: 2 is "Owl", and the missing one becomes 0, "Big
    // Cat", written without its space.
    EXPECT_EQ(textOf(panel->getCheatCodeLabel()), "Owl-BigCat") << "missing numbers are 0";
    EXPECT_FALSE(inRow(panel->getSavedCheatsScrollerNode(), 2, 1));
    // Five up from the last name stays at the last name; one up from "Big Cat" gives "Dog".
    tapOn(inRow(panel->getCheatCodeScrollerNode(), 0, 3, 2));
    tapOn(inRow(panel->getCheatCodeScrollerNode(), 1, 3, 1));
    EXPECT_EQ(textOf(panel->getCheatCodeLabel()), "Owl-Dog");
}

TEST_F(DebugPanel, takesAnyTextAsACheat) {
    const auto type = [&](const Node* field, std::string text) {
        tapOn(field);
        // Clears up to 20 characters that the field may still hold; the line break added below
        // ends the input.
        for (int i = 0; i < 20; ++i)
            InputMethodDispatcher::shared().deleteBackward();
        text += "\n";
        InputMethodDispatcher::shared().insertText(text.c_str(), static_cast<int>(text.size()));
    };
    const auto row = [&](int index) { return textOf(inRow(panel->getSavedCheatsContainerNode(), index, 1)); };
    controller->setActiveCheat(String::create("7"));
    open(3);
    tapOn(panel->getApplyRawCheatButton());
    EXPECT_EQ(activeCheat(), "7") << "the field shows the active one";
    // The second "a" replaces the first, so two rows remain.
    for (const auto& [name, cheat] : {std::pair("a", "1,2"), {"b", "3"}, {"a", "9"}}) {
        type(panel->getEditCheatNameButton(), name);
        type(panel->getEditRawCheatButton(), cheat);
        tapOn(panel->getSaveRawCheatButton());
    }
    EXPECT_EQ(row(0), "a: 9");
    EXPECT_EQ(row(1), "b: 3");
    // Saving a cheat doesn't apply it.
    EXPECT_EQ(activeCheat(), "7");
    // Takes the saved "3" into the field, and only the next tap makes it active.
    tapOn(inRow(panel->getSavedCheatsContainerNode(), 1, 2, 1));
    tapOn(panel->getApplyRawCheatButton());
    EXPECT_EQ(activeCheat(), "3");

    controller->hideDebugPanel();
    controller->setActiveCheat(nullptr);
    open(3);
    EXPECT_EQ(row(0), "a: 9");
    tapOn(panel->getApplyRawCheatButton());
    // An empty field applies an empty text, which differs from no cheat at all, shown as "none".
    EXPECT_EQ(activeCheat(), "");
    // Names and cheats alternate in the list, so three entries leave a name without a cheat. The
    // others are a list in place of an object, and no JSON at all; each must give an empty table.
    for (const char* broken : {R"({"Saved_Raw_Cheats": ["a", "1", "b"]})", "[]", "no JSON"}) {
        UserDefault::sharedUserDefault()->setStringForKey("Saved_Raw_Cheats", broken);
        // The panel has to be opened anew to read the changed text.
        controller->hideDebugPanel();
        open(3);
        EXPECT_FALSE(inRow(panel->getSavedCheatsContainerNode(), 0, 1)) << broken;
    }
}
