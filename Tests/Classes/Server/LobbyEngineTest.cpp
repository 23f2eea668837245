/*
 * Drives the lobby engine from both sides: as the lobby, which receives its callbacks, and as the
 * game server and the social network, which answer it. The recording lobby turns what it hears
 * into words in one string, so a single comparison covers which calls came, how often and in what
 * order. Answers of the game server go through answer(), those of the social network through
 * reply(). Several operations need answers from both, and these have to be given in the order in
 * which the engine asks.
 */
#include "Classes/Server/LobbyEngine.h"

#include <gtest/gtest.h>

#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::String;

namespace {

struct LobbyEngineTest : testing::Test, SampleContent, GameServer {
    // Stands in for the lobby and is also the target of the result callbacks. Each noted call adds
    // a word and a space to the string, and take() hands the string over and empties it, so a
    // check sees just what has come since the last one.
    struct Lobby : engine::Object, LobbyEngineDelegate, UpdatingTodaySentRequestReceiversNecessityObserver {
        std::string heard;
        bool canShowCoupon = false;
        void attemptCollectGiftsPopupShowing() override { heard += "gifts "; }
        void attemptFirstTimeLevelStatusShowing() override {}
        void attemptSpecialBonusPopupShowing() override { heard += "bonus "; }
        bool shouldShowClaimCouponPopup() override { return canShowCoupon; }
        void attemptClaimCouponPopupShowing() override { heard += "coupon "; }
        void attemptOpenGame(long zoneId, Optional<GameZoneStatus> status) override {
            // The exclamation mark tells that a status was given along with the zone.
            heard += "game " + std::to_string(zoneId) + (status.hasValue() ? "! " : " ");
        }
        void timeToUpdateTodaySentRequestReceivers() override { heard += "time "; }

        void gotFriends(GetFriendsInGameResult* result) {
            heard += "friends " + std::to_string(result->getFriends() ? result->getFriends()->count() : 0) + " ";
        }
        void gotList(SocialServiceCompleteCode code, Array* list) {
            // A plus stands for a list, even an empty one, and a minus for null.
            heard += "list " + std::to_string(static_cast<int>(code)) + (list ? "+ " : "- ");
        }
        void sent(GiftType type, ServerAPIResultCode code) {
            heard += engine::format("sent %d:%d ", static_cast<int>(type), static_cast<int>(code));
        }
        void claimed(ClaimCouponResult*) {
            // Reads the active player at the moment of the callback, not the one in the result, to
            // show whether the player has been replaced by then.
            const auto* player = IocContainer::sharedInstance()->getActivePlayerService()->getActivePlayer();
            heard += "claimed " + std::to_string(player->getUserId()) + " ";
        }
        std::string take() { return std::exchange(heard, {}); }
    };
    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
    IocContainer* locator = IocContainer::sharedInstance();
    LobbyEngine* lobbyEngine = locator->getLobbyEngine();

    LobbyEngineTest() {
        auto* player = ZuvPlayer::create();
        player->setUserId(5);
        locator->getActivePlayerService()->updateActivePlayer(player, false);
        lobbyEngine->setDelegate(lobby);
    }

    static GameUserShort* user(long long id, const char* key) {
        auto* user = GameUserShort::create();
        user->setUserId(id);
        // Without a key the member key stays unset, which makes a user whom the social network
        // can't address.
        if (key)
            user->setSCNMemberKey(String::create(key));
        return user;
    }
    // Speaks as the Java layer. The parameters are pasted in unquoted and so have to be valid JSON
    // themselves; the frame afterwards lets the message take effect.
    void reply(const std::string& message, const std::string& parameters) {
        JavaLayer::say(R"({"calling_method_name":")" + message + R"(","calling_method_params":)" + parameters + "}");
        frame();
    }
};

}  // namespace

TEST_F(LobbyEngineTest, popupsAreShownWhenTheyBecomeDue) {
    lobbyEngine->setNeedsToDisplayCollectGiftsInLobby(true);
    // The flag is set already, so this second call brings no second popup: "gifts" is heard once.
    lobbyEngine->setNeedsToDisplayCollectGiftsInLobby(true);
    lobbyEngine->setNeedsToDisplaySpecialBonusInLobby(true);
    lobbyEngine->setNeedsToDisplayClaimCouponInLobby(true);
    EXPECT_EQ(lobby->take(), "gifts bonus ");
    EXPECT_FALSE(lobbyEngine->getNeedsToDisplayClaimCouponInLobby()) << "the lobby can't show it";
    lobby->canShowCoupon = true;
    // The refused request left the flag down, so raising it again counts as a change and reaches
    // the lobby, which can now show the coupon.
    lobbyEngine->setNeedsToDisplayClaimCouponInLobby(true);
    lobbyEngine->attemptOpenGame(7, {});
    lobbyEngine->attemptOpenGame(8, GameZoneStatus::Available);
    EXPECT_EQ(lobby->take(), "coupon game 7 game 8! ");
}

TEST_F(LobbyEngineTest, friendsComeWithTodaysGifts) {
    // Both calls are served by one pair of answers: request 0 brings the friends and request 1
    // those who have had a gift today. Neither caller hears anything until the second answer is
    // there.
    for (int time = 0; time < 2; ++time)
        lobbyEngine->getFriendsInGame(DELEGATE(lobby.getObject(), gotFriends));
    answer(0, R"([{"UserId": 1, "SCNMemberKey": "11"}, {"UserId": 2, "SCNMemberKey": "x"}, {"UserId": 33}])");
    EXPECT_EQ(lobby->take(), "");
    // The first entry finds friend 1 by the member key. The second finds the friend without a key,
    // whose user id is 33. The null entry must match nobody.
    answer(1, R"([{"SCNMemberKey": "11"}, {"SCNMemberKey": "33"}, {"SCNMemberKey": null}])");
    EXPECT_EQ(lobby->take(), "friends 3 friends 3 ");
    EXPECT_TRUE(lobbyEngine->hasUserReceivedGiftToday(1));
    EXPECT_FALSE(lobbyEngine->hasUserReceivedGiftToday(2)) << "no key equals none";
    EXPECT_TRUE(lobbyEngine->hasUserReceivedGiftToday(33)) << "known by the user id";
    lobbyEngine->handleUserReceivedGiftToday(2);
    EXPECT_TRUE(lobbyEngine->hasUserReceivedGiftToday(2));
}

TEST_F(LobbyEngineTest, giftsGoThroughTheSocialNetwork) {
    // The product for the gift comes from this mapping, whose value is a text that holds JSON
    // itself, hence the escaped quotes.
    locator->getGamesModel()->updateGamesBundle(GamesBundleParser::parse(
        R"({"GameConfigurations": [{"Key": "GiftProductsMapping", "Value": "{\"GiftDialogFreeCoins\": 9}"}]})"));
    auto* had = user(1, "11");
    had->setGiftState(GiftReceiverState::ReceivedToday);
    lobbyEngine->setFriendsInGame(Array::create({had, user(2, "22")}));
    lobbyEngine->sendCoinsGift(Array::create(), lobby, &Lobby::sent);
    // One more message follows the one about the gift, so the latter is the last but one.
    const auto& asked = java.messages[java.messages.size() - 2];
    EXPECT_NE(asked.find(R"("todaysGiftReceivers":["11"])"), std::string::npos) << asked;
    reply("sendGiftToFacebookFriends", R"({"cancelled":"1"})");
    EXPECT_EQ(lobby->take(), "sent 1:4 ");

    auto* request = PendingRequest::create();
    request->setSCNSenderMemberKey(String::create("44"));
    // User 3 has no member key and drops out; the pending request counts with the key of its
    // sender. That leaves 22 and 44.
    lobbyEngine->sendCoinsGift(Array::create({user(2, "22"), user(3, nullptr), request}), lobby, &Lobby::sent);
    const auto& chosen = java.messages[java.messages.size() - 2];
    EXPECT_NE(chosen.find(R"("friendsIds":["22","44"])"), std::string::npos) << chosen;
    reply("sendGiftToFacebookFriends", R"({"requestId":"r1","friendIs":["22","44"]})");
    // The network's confirmation isn't the end: the game server has to answer as well before the
    // gift counts as sent.
    answer(java.requests.size() - 1, "{}");
    EXPECT_EQ(lobby->take(), "sent 1:1 ");
}

TEST_F(LobbyEngineTest, allFriendsAreMarkedForTheGiftPicker) {
    lobbyEngine->getFriendsToSendGift(lobby, &Lobby::gotList);
    // The list needs three answers in turn: the friends who can be invited, those who play
    // already, and the keys of today's receivers from the game server.
    reply("invitableFacebookFriends", R"({"result":{"data":[{"first_name":"Ann","id":"7"}]}})");
    reply("getFacebookFriends", "{}");
    answer(java.requests.size() - 1, R"([{"SCNMemberKey": "7"}])");
    EXPECT_EQ(lobby->take(), "list 1+ ");
}

TEST_F(LobbyEngineTest, aClaimedCouponBringsThePlayerLast) {
    auto* coupon = GameCouponPublish::create();
    coupon->setGuid(String::create("g"));
    lobbyEngine->claimCouponAndUpdatePlayer(coupon, DELEGATE(lobby.getObject(), claimed));
    answer(java.requests.size() - 1, R"({"Status": "Accepted", "Player": {"UserId": 6}})");
    // The callback still sees player 5, although the answer carries player 6: the new player is
    // put in place after the caller has been told.
    EXPECT_EQ(lobby->take(), "claimed 5 ");
    EXPECT_EQ(locator->getActivePlayerService()->getActivePlayer()->getUserId(), 6);
    lobbyEngine->updateAllowNotificationsSettings(false, nullptr);
    // The settings travel as a JSON text inside the list of parameters, with the value as a string
    // too, hence the two layers of quotes.
    EXPECT_EQ(call(java.requests.size() - 1).parameters, R"(["{\"AllowNotifications\":\"false\"}"])");
}

TEST_F(LobbyEngineTest, theLobbyIsRemindedOfTheGifts) {
    lobbyEngine->addUpdatingTodaySentRequestReceiversNecessityObserver(lobby);
    // After 19 seconds nothing is due yet; at 20.5 seconds in all the reminder has come once. The
    // 21 seconds after the removal would be enough for another.
    frame(19);
    EXPECT_EQ(lobby->take(), "");
    frame(1.5f);
    EXPECT_EQ(lobby->take(), "time ");
    lobbyEngine->removeUpdatingTodaySentRequestReceiversNecessityObserver(lobby);
    frame(21);
    EXPECT_EQ(lobby->take(), "");
}
