/*
 * Checks the controller behind the developer's tools without its panel: global flags with their
 * observers, and the local flags, texts, cheat format and actions that objects register. The
 * fixture turns the controller's lists into texts, so one comparison covers content and order. Its
 * run() and set() find entries by name, as a developer would pick them. Some changes take effect
 * with the next frame, which is why tests call step() between them.
 */
#include "Classes/DeveloperTools/DebugInfoController.h"

#include "Classes/DeveloperTools/DebugUtils.h"
#include "Classes/DeveloperTools/IntentionalCrashMaker.h"
#include "Classes/DeveloperTools/TestUtils.h"
#include "Tests/Classes/GUI/GUIStage.h"
#include "Tests/Classes/Utils/Device/JavaLayer.h"

using namespace engine;

namespace {

/// A developer's tools, frame by frame: what an object registered goes when the object does.
struct DeveloperTools : GUIStage {
    DebugInfoController* controller = IocContainer::sharedInstance()->getControllers()->getDebugInfoController();

    std::string actions() const {
        std::string list;
        for (const auto* action : controller->getDebugActions()->all<DebugActionData>())
            list += action->getDescription()->getText() + "; ";
        return list;
    }
    std::string localFlags() const {
        std::string list;
        for (const auto* flag : controller->getLocalFlagsList()->all<LocalDebugFlagInfo>())
            list += flag->getName()->getText() + (flag->isReadOnly() ? " (read-only); " : "; ");
        return list;
    }
    // Ends with the first match, so of two actions with the same description just one runs. A
    // missing one fails the test.
    void run(std::string_view description) const {
        for (const auto* action : controller->getDebugActions()->all<DebugActionData>())
            if (action->getDescription()->getText() == description)
                return action->getAction()();
        FAIL() << description << " is missing";
    }
    // A name that isn't listed is passed over without a failure, so a test has to check the
    // effect.
    void set(const char* localFlag, bool value) const {
        for (const auto* flag : controller->getLocalFlagsList()->all<LocalDebugFlagInfo>())
            if (flag->getName()->getText() == localFlag)
                controller->setLocalFlag(flag, value);
    }
};

// Writes down each call, which shows their number and order; it also serves as the owner of
// entries.
struct Observer : Object {
    void changed(bool value) { heard += value ? "on " : "off "; }
    std::string heard;
};

}  // namespace

TEST_F(DeveloperTools, globalFlagsTellOfChangesAndFallBackToTheConfiguration) {
    const StrongPointer<Observer> observer = autoreleased(new Observer);
    // Registering returns the flag's present value and makes its name known to the controller.
    EXPECT_FALSE(controller->registerGlobalFlagObserver("Beep", observer, &Observer::changed));
    EXPECT_TRUE(controller->getGlobalFlags()->containsObject(String::create("Beep")));

    controller->setGlobalFlag("Beep", true);
    // The same value again tells the observer nothing: two calls with true and a reset give "on
    // off ", not "on on off ".
    controller->setGlobalFlag("Beep", true);
    controller->resetGlobalFlags();
    EXPECT_EQ(observer->heard, "on off ");
    EXPECT_FALSE(controller->getGlobalFlag("Beep"));
}

TEST_F(DeveloperTools, entriesGoWithTheirOwners) {
    // Held by a plain pointer with a single reference, so that release() below destroys it at a
    // chosen moment.
    auto* owner = new Observer;
    bool isLoud = false;
    controller->registerLocalFlag(
        "Loud", owner, [&] { return isLoud; }, [&](bool value) { isLoud = value; });
    // Without a setter the flag is read-only, and setting it below must do no harm.
    controller->registerLocalFlag(
        "Fixed", owner, [] { return true; }, nullptr);
    controller->setDebugInfo("Colour", String::create("red"), owner);
    // The same key replaces the text, so one entry remains.
    controller->setDebugInfo("Colour", String::create("blue"), owner);
    EXPECT_EQ(localFlags(), "KeepActiveCheatAfterSpin; Fixed (read-only); Loud; ");
    set("Loud", true);
    set("Fixed", false);
    EXPECT_TRUE(isLoud);
    ASSERT_EQ(controller->getDebugInfo()->count(), 1u);
    EXPECT_EQ(controller->getDebugInfo()->at<DebugInfoData>(0)->getValue()->getText(), "blue");

    controller->setCheatsFormat(String::create("%d,%d"), owner);
    EXPECT_EQ(controller->getCheatsFormat()->getText(), "%d,%d");
    owner->release();
    // The flag that remains isn't the owner's.
    EXPECT_EQ(localFlags(), "KeepActiveCheatAfterSpin; ");
    EXPECT_TRUE(controller->getDebugInfo()->isEmpty());
    EXPECT_FALSE(controller->getCheatsFormat());
}

TEST_F(DeveloperTools, aTestCrashTakesThreeSteps) {
    // Asking for the instance creates the maker, whose flags and action the test then follows.
    IntentionalCrashMaker::getInstance();
    set("Arm IntentionalCrashMaker", true);
    EXPECT_EQ(actions(), "");
    // The second round shows that switching the maker off takes it back to its start and that it
    // can be armed again.
    for (int round = 0; round < 2; ++round) {
        controller->setGlobalFlag("Enable IntentionalCrashMaker", true);
        step();
        set("Arm IntentionalCrashMaker", true);
        set("Arm IntentionalCrashMaker", true);
        // Armed twice within one frame, it still offers a single action.
        step();
        EXPECT_EQ(actions(), "Perform Test Crash; ");
        controller->setGlobalFlag("Enable IntentionalCrashMaker", false);
        step();
        EXPECT_EQ(actions(), "");
        EXPECT_EQ(localFlags(), "KeepActiveCheatAfterSpin; ");
    }
}

TEST_F(DeveloperTools, globalActionsAreThereAfterEachLogin) {
    // Each emulated message in this file becomes an action that shows it.
    folder.write("emulated_messages.json", R"([{"Name": "HotSale"}])");
    DebugUtils::bootstrapGlobalDebugActions();
    const std::string once =
        "GEM Emulation: show 'HotSale'; Duplicate Balance Controller; "
        "Duplicate Level Controller; Duplicate FreeSpins Controller; ";
    EXPECT_EQ(actions(), once);
    DebugUtils::bootstrapGlobalDebugActions();
    // A second login adds the actions again and doesn't replace them.
    EXPECT_EQ(actions(), once + once);

    // The root node has children already, so only the difference counts: one more for each run.
    const auto squares = director->getRootNode()->getChildrenCount();
    run("Duplicate FreeSpins Controller");
    run("Duplicate FreeSpins Controller");
    EXPECT_EQ(director->getRootNode()->getChildrenCount(), squares + 2);
}

TEST_F(DeveloperTools, notificationsCanBeTried) {
    // Has to be there before the call, to collect its message.
    JavaLayer java;
    TestUtils::testNotification(30, 5);
    ASSERT_FALSE(java.messages.empty());
    // The delay of 30 goes out as a real number, the type as a text in quotes.
    EXPECT_NE(java.messages.back().find("30.0"), std::string::npos) << java.messages.back();
    EXPECT_NE(java.messages.back().find(R"("type":"5")"), std::string::npos) << java.messages.back();
}

TEST_F(DeveloperTools, thePanelIsForDevelopers) {
    // Without the flag the panel stays closed, and the result says so.
    EXPECT_FALSE(controller->showDebugPanelIfAllowed());
    controller->setGlobalFlag("EnableDebugPanelForAll", true);
    EXPECT_TRUE(controller->showDebugPanelIfAllowed());
    EXPECT_TRUE(controller->isDebugPanelShown());
    controller->hideDebugPanel();
}
