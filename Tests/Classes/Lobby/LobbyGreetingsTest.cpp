/*
 * Drives the greeting sequence of the lobby with a stub delegate that writes each request into one
 * string, so that both the order and the number of requests can be compared. The fixture makes a
 * player active, hangs the greetings below the stub lobby in a running scene and lets time pass
 * through play. The tests take the greetings out of the lobby in the middle of the sequence and
 * look at what is left in the lobby engine, the GUI manager and the popup lock.
 */
#include "Classes/Lobby/LobbyGreetings.h"

#include <gtest/gtest.h>

#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/LobbyEngine.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

/// A lobby that notes what it is asked for.
struct Lobby : engine::Node, LobbyGreetingsDelegate {
    void showDailyBonusPopup() override { asked += "daily bonus "; }
    void showVIPWelcomeLayer() override { asked += "welcome "; }
    void claimFreeRoundsCouponIfAvailable() override { asked += "coupon "; }
    bool getIsFreeRoundsGameModeEnabled() const override { return isChoosing; }

    std::string asked;
    bool isChoosing = false;
};

struct Greetings : testing::Test, SampleContent, GameServer {
    Greetings() {
        auto* player = ZuvPlayer::create();
        player->setUserId(60982);
        player->setVisits(2);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        stage->addChild(lobby);
        lobby->addChild(greetings);
        engine::Director::sharedDirector()->runWithScene(stage);
    }
    static void play(float seconds) {
        // One second is about twenty frames; what the float subtraction leaves over can add one
        // more.
        for (float left = seconds; left > 0; left -= 0.05f)
            frame(0.05f);
    }

    // Members are built in this order, and the greetings need the lobby as their delegate.
    LobbyEngine* lobbyEngine = locator()->getLobbyEngine();
    StrongPointer<engine::Scene> stage = engine::Scene::create();
    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
    StrongPointer<LobbyGreetings> greetings = LobbyGreetings::create(lobby.getObject());
};

}  // namespace

TEST_F(Greetings, goOnWhereTheyWereWhenThePlayerComesBackFromAGame) {
    play(1);
    EXPECT_EQ(lobby->asked, "coupon ");
    ASSERT_EQ(greetings->getLobbyPopupPriority(), kLobbyPopupPriority::FirstTimeLevelStatus);
    locator()->getGUIManager()->dismissTopPopupLayer();
    // The fixture's strong pointer keeps the greetings alive outside the tree, so the same object
    // can be added again below.
    lobby->removeChild(greetings, false);
    play(5);
    EXPECT_TRUE(lobbyEngine->getIsLoginSequence()) << "nobody is greeted in a game";
    lobbyEngine->setShouldDisplayPopupsInLobbyOnNextEnter(false);
    lobby->addChild(greetings);
    play(1);
    EXPECT_FALSE(lobbyEngine->getIsLoginSequence());
    EXPECT_EQ(lobby->asked, "coupon ") << "that was no new entry";
}

TEST_F(Greetings, leaveTheScreenFreeForWhoOpensAGameAtOnce) {
    // After 0.2 seconds the spinner is still up, so leaving has to take it down and release the
    // lock.
    play(0.2f);
    EXPECT_TRUE(locator()->getGUIManager()->isOverlaySpinnerShown());
    lobby->removeChild(greetings, false);
    EXPECT_FALSE(locator()->getGUIManager()->isOverlaySpinnerShown());
    const auto* messages = locator()->getControllers()->getDynamicPopupsController();
    EXPECT_FALSE(messages->getPendingLock()->isLocked());
}
