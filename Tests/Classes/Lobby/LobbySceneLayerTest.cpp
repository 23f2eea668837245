/*
 * Plays through an entry into the lobby scene against a fake game server and checks when the login
 * sequence ends, which popups it waits for and which games get opened. The fixture sets up the
 * games, the active player and a launch observer; enter then builds the scene and runs its first
 * frames. From there a test moves time with play, acts on popups or on the lobby layer, and
 * answers or fails the recorded requests. State set before enter, such as visits, a pending event
 * or a VIP status, decides what the sequence has to show.
 */
#include "Classes/Lobby/LobbySceneLayer.h"

#include <gtest/gtest.h>

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/VIPStatus/NPEExpirationEnds.h"
#include "Classes/Features/VIPStatus/NPEWelcomeBonusPopupLayer.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/BottomBarLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::String;
using Priority = kLobbyPopupPriority;

namespace {

/// Notes which games the player chose.
struct Launches : engine::Object, GameZoneLauncherObserver {
    void onLaunchStarted(GameZone* zone) override { games.push_back(zone->getZoneId()); }
    std::vector<int> games;
};

/// The lobby with two games.
struct LobbyScene : testing::Test, SampleContent, GameServer {
    LobbyScene() {
        // Zones 7 and 8 are all the games there are, so an id such as 99 belongs to none.
        auto* room = GameZone::createZeroRoom();
        room->setSubZones(Array::create({zone, makeZone(8)}));
        locator()->getGamesModel()->getGamesBundle()->setGameZones(Array::create({room}));
        auto* player = ZuvPlayer::create();
        player->setUserId(60982);
        player->setGameData(GameData::create());
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        locator()->getControllers()->getGameZoneLauncher()->addObsever(launches);
    }
    static GameZone* makeZone(int id) {
        auto* zone = GameZone::create();
        zone->setZoneId(id);
        zone->setName(String::create(id == 7 ? "zavevir" : "ravaravo"));  // known to the application
        return zone;
    }

    void enter() {
        // The lobby layer is the first child of its scene. The pointer kept here is a plain one,
        // so it holds good only as long as the scene does.
        auto* scene = LobbySceneLayer::scene();
        lobby = engine::cast<LobbySceneLayer>(scene->getChildren()->objectAtIndex(0));
        engine::Director::sharedDirector()->runWithScene(scene);
        // 0.1 seconds are two frames, so a test finds the sequence begun but not yet over.
        play(0.1f);
    }
    static void play(float seconds) {
        for (float left = seconds; left > 0; left -= 0.05f)
            frame(0.05f);
    }
    /// The calls of that name, with what they asked for.
    std::vector<std::string> callsOf(const char* method) const {
        std::vector<std::string> found;
        // A name counts wherever it occurs in the body; requests without a body are passed over.
        for (std::size_t i = 0; i < java.requests.size(); ++i)
            if (java.requests[i].body && java.requests[i].body->find(method) != std::string::npos)
                found.push_back(call(i).parameters);
        return found;
    }
    void answerLast(const char* method, const char* text) {
        // The check comes before the decrement, so the unsigned index runs from size - 1 down to 0
        // and an empty list is never read. If no request matches, nothing is answered.
        for (std::size_t i = java.requests.size(); i-- > 0;)
            if (java.requests[i].body && java.requests[i].body->find(method) != std::string::npos)
                return answer(i, text);
    }
    static PendingRequest* makeGift(const char* parameters) {
        auto* gift = PendingRequest::create();
        gift->setRequestId(String::create("gift-1"));
        // The parameters are JSON kept as text; the gift's name in them decides whether a game has
        // to be chosen first.
        gift->setParams(String::create(parameters));
        return gift;
    }

    // Member initialisers run before the constructor body, which puts this zone into the room.
    // Tests hand the same object to the lobby as the chosen game.
    GameZone* zone = makeZone(7);
    GUIManager* manager = locator()->getGUIManager();
    LobbyEngine* lobbyEngine = locator()->getLobbyEngine();
    StrongPointer<Launches> launches = engine::autoreleased(new Launches);
    LobbySceneLayer* lobby = nullptr;
};

}  // namespace

TEST_F(LobbyScene, letsMessagesComeWhenNothingElseIsDue) {
    const auto* messages = locator()->getControllers()->getDynamicPopupsController();
    enter();
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    EXPECT_TRUE(messages->getPendingLock()->isLocked());
    EXPECT_TRUE(lobbyEngine->getIsLoginSequence());
    play(1);
    // With nothing to show, the spinner, the lock and the login sequence all go within the second.
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
    EXPECT_FALSE(messages->getPendingLock()->isLocked());
    EXPECT_FALSE(lobbyEngine->getIsLoginSequence());
    EXPECT_EQ(lobby->getLobbyPopupPriority(), Priority::None);
}

TEST_F(LobbyScene, goesOnWhenThePopupThatWasDueIsGone) {
    locator()->getActivePlayerService()->getActivePlayer()->setVisits(2);
    enter();
    play(0.4f);
    // This popup gets in before the status popup is due, so the sequence has to hold back until it
    // is dismissed and only then show its own.
    auto* other = BasePopupLayer::create();
    manager->presentPopupLayer(other, false);
    play(1);
    EXPECT_TRUE(lobbyEngine->getIsLoginSequence()) << "another popup came first";
    other->dismissSelf();
    play(1);
    ASSERT_TRUE(BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::StatusUpgrade));
    // The back key closes the status popup, and that too has to let the sequence go on.
    engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked();
    play(1);
    EXPECT_FALSE(lobbyEngine->getIsLoginSequence());
}

TEST_F(LobbyScene, goesOnWithoutTheGiftsOfAnEmptyLink) {
    // An event of type Gift is pending, but no gifts come with it. The sequence must drop the wish
    // to collect them and not wait for a popup that has nothing to show.
    locator()->getPromotionsSchemeHandler()->enablePendingEvents();
    locator()->getPromotionsSchemeHandler()->setLastEventType(ExternalEventType::Gift);
    enter();
    play(4);
    EXPECT_FALSE(lobbyEngine->getIsLoginSequence());
    EXPECT_FALSE(lobbyEngine->getNeedsToDisplayCollectGiftsInLobby());
}

TEST_F(LobbyScene, showsEveryCouponInItsTurnAndPaysItHoweverItsPopupGoes) {
    // Each coupon brings a whole player whose credits are the balance after that coupon, so the
    // balance read later tells which coupon was applied last.
    const auto claim = [this](double coins, double balance, const char* status = "Accepted",
                              const char* kind = "Credits") {
        auto* player = ZuvPlayer::create();
        player->setUserId(60982);
        player->setGameData(GameData::create());
        player->setCredits(balance);
        player->setPunchProgram(PunchProgram::create());
        auto* coupon = ::GameCoupon::create();
        coupon->setStatus(String::create(status));
        coupon->setRewardTypeString(String::create(kind));
        coupon->setRewardType(RewardProtocol::getRewardTypeFromString(coupon->getRewardTypeString()));
        coupon->setRewardValue(coins);
        coupon->setPlayer(player);
        lobbyEngine->displayClaimedCoupon(coupon);
    };
    const auto balance = [] { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); };
    enter();  // in the login sequence
    claim(100, 1100);
    claim(0, 1101);
    claim(50, 1151);
    claim(2, 1152, "Accepted", "Punches");
    claim(0, 0, "Expired");
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1) << "the others wait";
    manager->dismissTopPopupLayer();
    // Closing the first pays it, which makes 1100. The second is worth 0 coins, so it is applied
    // without a popup, which makes 1101, and the third opens its own.
    EXPECT_EQ(balance(), 1101) << "nothing to see of the second";
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1);
    manager->dismissAllPopupLayers(0);
    // Closing the third pays it, 1151, and the punches are applied without waiting for their
    // popup, 1152. The expired coupon carries a balance of 0, which must not reach the player.
    EXPECT_EQ(balance(), 1152) << "nothing to collect of the punches";
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 2) << "the punches, and the refusal of the last one";
}

TEST_F(LobbyScene, goesOnAfterTheNewsOfTheVIPStatus) {
    auto* session = locator()->getCurrentSessionDataService();
    // While the special bonus is on, the news is held back and the sequence stays open with it.
    session->setOnSpecialBonus(true);
    locator()->getControllers()->getVIPStatusController()->showVIPPopup(VIPStatusPopupType::End, nullptr, nullptr);
    enter();
    play(1.5f);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0) << "it has to wait";
    EXPECT_TRUE(lobbyEngine->getIsLoginSequence());
    session->setOnSpecialBonus(false);
    play(1.5f);
    auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<NPEExpirationEnds>(0);
    ASSERT_TRUE(popup);
    EXPECT_TRUE(lobbyEngine->getIsLoginSequence());
    // Collecting is not the end: another popup follows, and it has to go too before the sequence
    // is over.
    popup->getCollectBtn()->activate();
    play(1);
    manager->dismissTopPopupLayer();  // what the status is good for
    play(1);
    EXPECT_FALSE(lobbyEngine->getIsLoginSequence());
}

TEST_F(LobbyScene, welcomesANewPlayerBeforeAnythingElse) {
    auto* benefits = EventMessage::create();
    benefits->setName(String::create("NewPlayerBenefits"));
    benefits->setData(EventMessageData::create());
    benefits->getData()->setType(String::create("NewUser"));
    benefits->getData()->setShowIntro(true);
    // This player only carries the message to the status controller; he is not made the active
    // one.
    auto* player = ZuvPlayer::create();
    player->setMessages(Array::create({benefits}));
    locator()->getControllers()->getVIPStatusController()->updateStatus(player);
    enter();
    play(12);
    auto* bonus = engine::Director::sharedDirector()->getPopupsQueue()->at<NPEWelcomeBonusPopupLayer>(0);
    ASSERT_TRUE(bonus);
    bonus->getCollectBtn()->activate();
    play(2.5f);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    EXPECT_TRUE(lobbyEngine->getIsLoginSequence()) << "the curtain is still there";
    play(3);
    EXPECT_FALSE(lobbyEngine->getIsLoginSequence());
}

TEST_F(LobbyScene, opensOnlyGamesThatAreOpenToThePlayer) {
    enter();
    play(1);
    // A coming game does nothing, one that needs an update brings a popup, and neither launches.
    // Further down the unknown id 99 is ignored, so 7 is the one launch.
    lobby->gameSelectorLayerSelectedGameZone(zone, GameZoneStatus::ComingSoon, -1);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    lobby->gameSelectorLayerSelectedGameZone(zone, GameZoneStatus::UpdateRequired, -1);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1);
    EXPECT_TRUE(launches->games.empty());
    lobby->attemptOpenGame(99, GameZoneStatus::Available);
    lobby->attemptOpenGame(7, GameZoneStatus::Available);
    EXPECT_EQ(launches->games, std::vector{7});
}

TEST_F(LobbyScene, acceptsAGiftOfCoinsAtOnce) {
    enter();
    // Coins need no game, so the request goes out without the choosing mode, even while the login
    // sequence is running.
    lobby->giftsPopupCollectedGift(makeGift(R"({"giftName": "FreeCoins"})"));
    EXPECT_FALSE(lobby->getIsFreeRoundsGameModeEnabled());
    EXPECT_EQ(callsOf("AcceptGift").size(), 1u);
}

TEST_F(LobbyScene, asksForWhichGameFreeRoundsAre) {
    enter();
    play(1);
    // Free rounds need a game first: the mode goes on, messages are locked out and no coupon popup
    // may come in between.
    lobby->giftsPopupCollectedGift(makeGift(R"({"giftName": "Free5Spins"})"));
    EXPECT_TRUE(lobby->getIsFreeRoundsGameModeEnabled());
    EXPECT_TRUE(locator()->getControllers()->getDynamicPopupsController()->getPendingLock()->isLocked());
    EXPECT_FALSE(lobby->shouldShowClaimCouponPopup());

    // The choice ends the mode and sends the zone id with the request, but the launch has to wait
    // for the server's answer.
    lobby->gameSelectorLayerSelectedGameZone(zone, GameZoneStatus::Available, -1);
    EXPECT_FALSE(lobby->getIsFreeRoundsGameModeEnabled());
    EXPECT_TRUE(launches->games.empty());
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    ASSERT_EQ(callsOf("AcceptGift").size(), 1u);
    EXPECT_NE(callsOf("AcceptGift")[0].find("7"), std::string::npos) << callsOf("AcceptGift")[0];

    answerLast("AcceptGift", R"({"Id": 4})");
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
    EXPECT_EQ(launches->games, std::vector{7});
}

TEST_F(LobbyScene, aGiftThatCannotBeAcceptedLeavesThePlayerFree) {
    enter();
    play(1);
    lobby->setFreeRoundsGift(makeGift("{}"));
    lobby->enableChooseFreeRoundsGameMode(true);
    lobby->gameSelectorLayerSelectedGameZone(zone, GameZoneStatus::Available, -1);
    // Start from the request that the choice has just sent. Each round fails whatever is open and
    // then gives 30 seconds for a retry. The size is read anew each time since more requests may
    // have come, and five rounds are the limit, so that endless retries fail the test instead of
    // hanging it.
    std::size_t next = java.requests.size() - 1;
    for (int tries = 0; tries < 5 && manager->isOverlaySpinnerShown(); ++tries) {
        while (next < java.requests.size())
            fail(next++);
        play(30);
    }
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
    EXPECT_TRUE(launches->games.empty());
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1) << "he is told";
    EXPECT_TRUE(lobby->getIsFreeRoundsGameModeEnabled()) << "and can try again";
}

TEST_F(LobbyScene, asksWhatThePlayerHasAfterALostAnswer) {
    enter();
    play(10);
    EXPECT_TRUE(callsOf("PullGamePlayer").empty());
    // The ten seconds before brought no pull, so it is the failure of this call that makes the
    // lobby ask for the player.
    lobbyEngine->whoIsTheKing(nullptr);
    fail(java.requests.size() - 1);
    play(10);
    ASSERT_EQ(callsOf("PullGamePlayer").size(), 1u);
    answerLast("PullGamePlayer", R"({"UserId": 60982, "Credits": 500})");
    EXPECT_EQ(locator()->getActivePlayerService()->getActivePlayer()->getCredits(), 500);
    // The answer settles it: ten more seconds bring no second pull.
    play(10);
    EXPECT_EQ(callsOf("PullGamePlayer").size(), 1u);
}
