/*
 * Starts the program with one of the developers' switches on and waits until the screen that
 * belongs to it is there. The switches are globals that decide which bootstrapper the container
 * hands out, so they must be set before it is asked for one. The tests then look for a node of the
 * expected kind in the running scene, or for a popup in the queue.
 */
#include <gtest/gtest.h>

#include "Classes/DeveloperTools/Unreleased/ApplicationBootstrapperDebug.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateLobbyBanner.h"
#include "Classes/Features/DynamicPopups/DynamicTemplatePopupLayer.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/Shared/RererazeVadeBonusSceneLayer.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Text/Label.h"
#include "Host/Player.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

/// The program as it starts with one of the build's switches on.
struct StartsForDevelopers : testing::Test, SampleContent, LocalWorld {
    ~StartsForDevelopers() override {
        // The switches outlive the test, and one left on would change how the next test starts.
        for (bool* start : {&DEBUG_JSON_MAKE, &DEBUG_BONUS_GAMES, &DEBUG_DYNAMIC_POPUS, &DEBUG_DYNAMIC_BANNERS})
            *start = false;
    }
    static void start(bool& buildSwitch) {
        buildSwitch = true;
        locator()->getApplicationBootstrapper()->bootstrap(nullptr, nullptr);
    }
    /// The first node of that kind on the screen.
    template <class T>
    static T* find() {
        // Subclasses of T count as well. If nothing is found the result is null, so a call can
        // serve directly as the condition of `waitFor`.
        const auto isKind = [](engine::Node* node) { return dynamic_cast<T*>(node) != nullptr; };
        return dynamic_cast<T*>(
            NodeUtils::findRecursively(engine::Director::sharedDirector()->getRunningScene(), isKind));
    }
    static std::size_t countPopups() { return engine::Director::sharedDirector()->getPopupsQueue()->count(); }
};

}  // namespace

TEST_F(StartsForDevelopers, theLastSwitchCounts) {
    // With two switches on, the one for popups wins. Nothing is started here; only the choice is
    // looked at.
    DEBUG_JSON_MAKE = DEBUG_DYNAMIC_POPUS = true;
    auto* bootstrapper = locator()->getApplicationBootstrapper();
    EXPECT_TRUE(dynamic_cast<ApplicationBootstrapperDebugDynamicPopups*>(bootstrapper));
}

TEST_F(StartsForDevelopers, playABonusGame) {
    start(DEBUG_BONUS_GAMES);
    ASSERT_TRUE(waitFor([] { return find<RererazeVadeBonusSceneLayer>(); }));
    auto* bonus = find<RererazeVadeBonusSceneLayer>();
    const host::Player player;
    // Both taps are repeated until the second one succeeds, so the test needs no fixed delay for
    // the start button to do its work.
    EXPECT_TRUE(waitFor([&] {
        player.tap(bonus->getStartButton());
        return player.tap(bonus->getShellButtons()->at<engine::MenuItem>(0));
    }));
    EXPECT_TRUE(waitFor([&] { return bonus->calculateWinSum() > 0; }));
}

TEST_F(StartsForDevelopers, showAPopupOnce) {
    start(DEBUG_DYNAMIC_POPUS);
    ASSERT_TRUE(waitFor([] { return countPopups() > 0; }));
    auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<DynamicTemplatePopupLayer>(0);
    ASSERT_TRUE(popup);
    // 60 frames of 0.05 are three seconds of the program's time, in which a second popup could
    // come.
    for (int frame = 0; frame < 60; ++frame)
        engine::Director::sharedDirector()->stepFrame(0.05f);
    EXPECT_EQ(countPopups(), 1U);
}

TEST_F(StartsForDevelopers, showABanner) {
    start(DEBUG_DYNAMIC_BANNERS);
    ASSERT_TRUE(waitFor([] { return find<DynamicTemplateLobbyBanner>(); }));
    EXPECT_TRUE(find<DynamicTemplateLobbyBanner>()->getTemplateLayer());
}

TEST_F(StartsForDevelopers, showThePagesOfALayout) {
    start(DEBUG_JSON_MAKE);
    ASSERT_TRUE(waitFor([] { return find<engine::Label>(); }));
    EXPECT_STREQ(find<engine::Label>()->getString(), "Pages of a layout");
}
