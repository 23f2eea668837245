/*
 * Checks that a tournament prize is paid once, and only when the server has settled it, whatever
 * happens to the popup meanwhile. The fixture puts a player with 1000 coins into a scene, and
 * present() shows a reward of 500, so a paid prize makes 1500. Requests pile up in java.requests
 * until a test answers or fails them by index, which lets it close or cover popups in between. The
 * last test is about the popup that tells of a tournament's end.
 */
#include <gtest/gtest.h>

#include "Classes/Features/Tournaments/TournamentHasEndedPopupLayer.h"
#include "Classes/Features/Tournaments/TournamentWinnerPopupLayer.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::String;

namespace {

// Stands for the owner of both popups and counts how often it hears of a closing.
struct Owner : engine::Object, TournamentWinnerPopupLayerDelegate, TournamentHasEndedPopupLayerDelegate {
    void onTournamentWinnerDismissed() override { ++told; }
    void onTournamentHasEndedPopupClosed() override { ++told; }
    int told = 0;
};

struct TournamentPopups : testing::Test, SampleContent, GameServer {
    TournamentPopups() {
        // Popups need a running scene to lie over.
        engine::Director::sharedDirector()->runWithScene(engine::Scene::createAround(BaseSceneLayer::create()));
        locator()->getLocalizer()->initialize();
        auto* player = ZuvPlayer::create();
        // The same id as in the answers below that bring a player.
        player->setUserId(7);
        player->setCredits(1000);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        // Off by default, since sharing puts the offer to connect over the winner popup; tests
        // that want the offer switch it on.
        SettingsManager::setTournamentShareSelection(false);
    }

    static TournamentReward* makeReward(const char* token, int kind = 1) {
        auto* reward = TournamentReward::create();
        reward->setToken(String::create(token));
        reward->setTournamentName(String::create("Gold Rush"));
        reward->setPrize(500);
        reward->setWinningPlace(2);
        reward->setPrizeTypeId(kind);
        return reward;
    }
    // Lets the popup open for a second, in which the settlement is also requested. Returns null if
    // no popup was shown.
    TournamentWinnerPopupLayer* present(TournamentReward* reward, bool closesItself = false) {
        manager->presentTournamentWinnerPopupLayer(reward, owner, closesItself);
        play(1);
        return engine::Director::sharedDirector()->getPopupsQueue()->at<TournamentWinnerPopupLayer>(0);
    }
    // Many short frames instead of a long one, so that animations and delays run one after the
    // other as in the game.
    static void play(float seconds) {
        for (float left = seconds; left > 0; left -= 0.05f)
            frame(0.05f);
    }
    static void pressBack() { engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked(); }
    std::size_t settlements() const {
        std::size_t count = 0;
        // The body is checked first, because call() reads the method out of it.
        for (std::size_t i = 0; i < java.requests.size(); ++i)
            count += java.requests[i].body && call(i).method == "SettleTournamentReward";
        return count;
    }
    /// Says no as often as it is asked.
    void refuse() {
        // The size is read anew in each turn, so attempts made during play() are refused too. It
        // ends when five seconds bring no further request.
        for (std::size_t refused = 0; refused < java.requests.size(); ++refused) {
            fail(refused);
            play(5);
        }
    }
    static double coins() { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); }
    int popups() const { return manager->getPopupsInQueueNumber(); }

    GUIManager* manager = locator()->getGUIManager();
    StrongPointer<Owner> owner = engine::autoreleased(new Owner);
};

}  // namespace

TEST_F(TournamentPopups, payAPrizeThatIsSettled) {
    auto* popup = present(makeReward("a"));
    ASSERT_TRUE(popup);
    EXPECT_STREQ(popup->getWinNameLabel()->getString(), "Gold Rush");
    EXPECT_TRUE(popup->getRankLabel()->isVisible());
    EXPECT_FALSE(popup->getJackpotWinLabel()->isVisible());
    pressBack();
    // The second press must do no harm: one closing and one settlement are counted at the end.
    pressBack();
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    play(3);
    // Still open after three seconds, because the settlement hasn't been answered.
    EXPECT_EQ(popups(), 1);
    answer(0, "{}");
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
    EXPECT_EQ(coins(), 1500);
    play(3);
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(coins(), 1500);
    EXPECT_EQ(owner->told, 1);
    EXPECT_EQ(settlements(), 1u);
}

TEST_F(TournamentPopups, payNothingThatAnotherAnswerHasBrought) {
    present(makeReward("a"));
    // The answer brings a player who already has 1500 coins. Adding the prize of 500 to that would
    // make 2000.
    answer(0, R"({"UserId": 7, "Credits": 1500})");
    locator()->getLobbyEngine()->pullPlayer();
    frame();
    // The player just pulled is the latest request; he has the prize in his balance as well.
    answer(java.requests.size() - 1, R"({"UserId": 7, "Credits": 1500})");
    pressBack();
    play(3);
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(coins(), 1500);
}

TEST_F(TournamentPopups, payNothingThatCannotBeSettled) {
    present(makeReward("a"));
    pressBack();
    refuse();
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
    EXPECT_EQ(popups(), 0);

    // Refused attempts are in this count too, so it is compared with later, when the second popup
    // must have added none.
    const auto asked = settlements();
    present(makeReward(""));
    pressBack();
    play(3);
    EXPECT_EQ(popups(), 0) << "it has nothing to wait for";
    EXPECT_EQ(settlements(), asked);
    EXPECT_EQ(coins(), 1000);
    // The owner hears of both closings, although neither prize was paid.
    EXPECT_EQ(owner->told, 2);
    EXPECT_FALSE(present(makeReward("b", 3))) << "a kind of prize that nobody knows";
}

TEST_F(TournamentPopups, outlastTheOfferToConnect) {
    SettingsManager::setTournamentShareSelection(true);
    present(makeReward("a", 2));
    // Settled before the player closes the popup, so just the offer to connect is left to hold it
    // up.
    answer(0, "{}");
    pressBack();  // he isn't connected, so he can't tell his friends
    ASSERT_EQ(popups(), 2);
    play(1);
    // Goes to the offer in front; the winner popup below then closes without another press.
    pressBack();
    play(4);
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(coins(), 1500);
    EXPECT_EQ(settlements(), 1u);
}

TEST_F(TournamentPopups, leaveBehindTheOfferToConnect) {
    SettingsManager::setTournamentShareSelection(true);
    present(makeReward("a"));
    pressBack();
    ASSERT_EQ(popups(), 2);
    // The answer comes while the offer still lies in front. The winner popup goes and pays at
    // once, and the offer stays until it is closed itself.
    answer(0, "{}");
    EXPECT_EQ(popups(), 1);
    EXPECT_EQ(coins(), 1500);
    play(1);
    pressBack();
    play(0.1f);
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(coins(), 1500);
    EXPECT_EQ(owner->told, 1);
}

TEST_F(TournamentPopups, leaveTheScreenToWhatLiesOverThem) {
    SettingsManager::setTournamentShareSelection(true);
    // Not through present(), whose second of play would be enough for the request to go out.
    manager->presentTournamentWinnerPopupLayer(makeReward("a"), owner, false);
    frame(0.05f);
    pressBack();  // before the server is asked
    ASSERT_EQ(popups(), 2);
    play(1);
    pressBack();
    ASSERT_EQ(popups(), 1);
    // Another popup now covers the one that waits for the server. The spinner must stay away until
    // the front is free again.
    manager->presentNotificationPopupLayer(true, NotificationPopupLayerInfo::create(), nullptr);
    play(3);
    EXPECT_FALSE(manager->isOverlaySpinnerShown()) << "nobody could press the popup in front";
    manager->dismissTopPopupLayer();
    play(1);
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    answer(java.requests.size() - 1, "{}");
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
    play(3);
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(coins(), 1500);
}

TEST_F(TournamentPopups, canCloseThemselves) {
    // Nobody presses anything here; the popup has to leave by its own timer.
    present(makeReward("a"), true);
    answer(0, "{}");
    play(4 + 2);  // as the sample has it, and the coins
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(coins(), 1500);
}

TEST_F(TournamentPopups, losePrizesToNobody) {
    present(makeReward("a"));
    answer(0, "{}");
    manager->presentTournamentWinnerPopupLayer(makeReward("b"), nullptr, false);
    // Takes both popups away before their coins have been shown. Prize "a" is settled and still
    // counts, while "b" has had no answer and must not be paid.
    manager->dismissAllPopupLayers(0);
    EXPECT_EQ(coins(), 1500) << "the first one is settled, the second one comes again";

    auto* controller = locator()->getControllers()->getTournamentsController();
    // Tells of the same rewards twice. "a" is left out as settled, and "b" is shown once, which
    // makes one popup.
    for (int answers = 0; answers < 2; ++answers) {
        locator()->getActivePlayerService()->updatePlayerTournamentRewards(
            Array::create({makeReward("a"), makeReward("b")}));
        controller->showTournamentResultsIfAvailable(nullptr);
    }
    EXPECT_EQ(popups(), 1) << "the server told of both twice, but one is settled";
}

TEST_F(TournamentPopups, countDownToTheNextGame) {
    auto* device = locator()->getDeviceTypeRulePolicy();
    const engine::Size screen = device->getOriginalScreenSize();
    // 4680 by 2160 pixels, set just while the popup is created and then put back for whatever
    // comes after.
    device->setOriginalScreenSize({2 * 2340, 2 * 1080});
    manager->presentTournamentHasEndedPopupLayer(String::create("Gold Rush"), owner);
    device->setOriginalScreenSize(screen);
    const auto* popup =
        engine::cast<ScalePopupLayer>(engine::Director::sharedDirector()->getPopupsQueue()->lastObject());
    ASSERT_TRUE(popup);
    EXPECT_LT(popup->getResolutionScaleFactor(), 2) << "a fine screen isn't a large one";
    // The popup closes by itself between 5 and 6.5 seconds, and tells its owner then and not
    // before.
    play(5);
    EXPECT_EQ(popups(), 1);
    EXPECT_EQ(owner->told, 0);
    play(1.5f);
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(owner->told, 1);
}
