/*
 * Follows promotion events from the Java layer through the scheme handler to the lobby. open()
 * hands over an event and runs a frame, answer() and fail() play the server, and the lobby
 * delegate writes down which popup it was asked to show. Events that arrive while pending events
 * are disabled wait in the handler, so the order of enabling, checking and opening decides what
 * happens. asked() empties the delegate's notes, while method() names the latest request, or
 * nothing when none was sent.
 */
#include <gtest/gtest.h>

#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct Promotions : testing::Test, SampleContent, GameServer {
    struct Lobby : engine::Object, LobbyEngineDelegate {
        void attemptCollectGiftsPopupShowing() override { asked += "gifts "; }
        void attemptFirstTimeLevelStatusShowing() override {}
        void attemptSpecialBonusPopupShowing() override { asked += "bonus "; }
        bool shouldShowClaimCouponPopup() override { return true; }
        void attemptClaimCouponPopupShowing() override { asked += "coupon "; }
        void attemptOpenGame(long, Optional<GameZoneStatus>) override {}
        std::string asked;
    };

    // The requests are cleared last, so that whatever the setup sends is not counted and a test's
    // own first request has number 0.
    Promotions() {
        locator()->getActivePlayerService()->updateActivePlayer(ZuvPlayer::create(), false);
        locator()->getLobbyEngine()->setDelegate(lobby);
        promotions->listenExternalPromotionEvents();
        java.requests.clear();
    }
    // The event goes into the message as a bare JSON object, not as a quoted string, so it has to
    // be valid JSON itself.
    void open(const std::string& event) {
        JavaLayer::say(R"({"calling_method_name": "handleExternalPromotionEvent", "calling_method_params": )" + event +
                       "}");
        frame();
    }
    std::string asked() { return std::exchange(lobby->asked, ""); }
    std::string method() { return java.requests.empty() ? "" : call(java.requests.size() - 1).method; }

    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
    PromotionsSchemeHandler* promotions = locator()->getPromotionsSchemeHandler();
};

}  // namespace

TEST_F(Promotions, claimCouponsWhenTheLobbyIsReady) {
    open(R"({"type": "2", "couponGuid": "g", "couponId": "12345678901", "action": "a"})");
    // An empty guid is dropped, which is why a single coupon is pending below.
    open(R"({"type": "2", "couponGuid": ""})");
    EXPECT_EQ(method(), "");
    // Checking before events are enabled has no effect, and enabling sends nothing at once either.
    // The claim goes out with the check that follows, and the coupon then moves from pending to
    // being handled.
    promotions->checkForNextPendingCoupon();
    promotions->enablePendingEvents();
    EXPECT_EQ(promotions->getPendingCoupons()->count(), 1u) << "still";
    EXPECT_EQ(method(), "");
    promotions->checkForNextPendingCoupon();
    EXPECT_EQ(method(), "ClaimCouponByGuid");
    EXPECT_TRUE(promotions->getPendingCoupons()->isEmpty());
    EXPECT_TRUE(promotions->isHandlingCoupon());
    // A reply without a Status is shown as "Invalid", with the action "a" carried over from the
    // event.
    answer(0, "{}");
    EXPECT_EQ(asked(), "coupon ");
    const auto* coupon = locator()->getLobbyEngine()->getClaimCouponToDisplayInLobby();
    ASSERT_TRUE(coupon);
    EXPECT_EQ(textOf(coupon->getStatus()), "Invalid");
    EXPECT_EQ(textOf(coupon->getAction()), "a");
    EXPECT_FALSE(promotions->isHandlingCoupon());
}

// A coupon stays with the player who was active when it was opened: the login of player 2 leaves
// the count of claims at 1, and the return of player 1 raises it to 2.
TEST_F(Promotions, keepACouponThatTheServerHasntHeardOfForItsPlayer) {
    const auto login = [this](int userId) {
        auto* player = ZuvPlayer::create();
        player->setUserId(userId);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        promotions->enablePendingEvents();
    };
    // Twelve frames of one second give a waiting claim time to go out. The count covers every
    // request since the start of the test, so the results add up from one call to the next.
    const auto claims = [&] {
        int count = 0;
        for (int second = 0; second < 12; ++second)
            frame(1);
        for (std::size_t number = 0; number < java.requests.size(); ++number)
            count += call(number).method == "ClaimCouponByGuid";
        return count;
    };
    // With a single silent attempt, one failure ends the request, and the test needs no further
    // fail().
    configuration->setRequestRetrySilentAttempts(1);
    login(1);
    open(R"({"type": "2", "couponGuid": "g"})");
    fail(0);
    EXPECT_EQ(asked(), "") << "it isn't invalid";
    EXPECT_FALSE(promotions->isHandlingCoupon()) << "nothing waits for it";
    login(2);
    EXPECT_EQ(claims(), 1);
    login(1);
    EXPECT_EQ(claims(), 2);
    answer(java.requests.size() - 1, R"({"Status": "Accepted"})");
    EXPECT_EQ(asked(), "coupon ");
    EXPECT_EQ(claims(), 2);
    locator()->getLobbyEngine()->setNeedsToDisplayClaimCouponInLobby(false);
    // The guid was accepted before, so it shows as "Claimed" without a new reply being supplied
    // here.
    open(R"({"type": "2", "couponGuid": "g"})");
    EXPECT_EQ(textOf(locator()->getLobbyEngine()->getClaimCouponToDisplayInLobby()->getStatus()), "Claimed");
}

TEST_F(Promotions, takeNoAnswerForARefusalOnceTheSessionIsOver) {
    configuration->setRequestRetrySilentAttempts(1);
    promotions->enablePendingEvents();
    // A null reply to a claim is ambiguous, so the player is pulled to find out whether the
    // session still lives. If that gives null too, nothing is shown. If a player comes back, the
    // claim is sent once more, and a second null is then taken as the server's refusal and shown.
    for (const bool isSessionOver : {true, false}) {
        open(R"({"type": "2", "couponGuid": "g"})");
        answer(java.requests.size() - 1, "null");
        EXPECT_EQ(asked(), "");
        EXPECT_EQ(method(), "PullGamePlayer");
        answer(java.requests.size() - 1, isSessionOver ? "null" : R"({"UserId": 1})");
        if (!isSessionOver) {
            EXPECT_EQ(method(), "ClaimCouponByGuid") << "that one may have been asked in an earlier session";
            answer(java.requests.size() - 1, "null");
        }
        EXPECT_EQ(asked(), isSessionOver ? "" : "coupon ");
    }
}

TEST_F(Promotions, bringGifts) {
    promotions->enablePendingEvents();
    open(R"({"type": "3", "onLaunch": "1", "onNotificationClick": "0"})");
    EXPECT_EQ(asked(), "gifts ");
    EXPECT_EQ(method(), "") << "they came with the login";
    locator()->getLobbyEngine()->setNeedsToDisplayCollectGiftsInLobby(false);

    // The gifts are fetched in all three cases, but the popup is asked for just where the
    // notification was clicked. The flags are strings, and a missing onLaunch works like "0".
    struct {
        const char* event;
        const char* asked;
    } cases[] = {{R"({"type": "3", "onNotificationClick": "1"})", "gifts "},
                 {R"({"type": "3", "onLaunch": "0", "onNotificationClick": "1"})", "gifts "},
                 {R"({"type": "3", "onLaunch": "0", "onNotificationClick": "0"})", ""}};
    for (auto [event, expected] : cases) {
        open(event);
        EXPECT_EQ(method(), "GetPendingRequests");
        EXPECT_TRUE(promotions->isHandlingGift());
        answer(java.requests.size() - 1, R"([{"RequestId": "5"}])");
        EXPECT_EQ(asked(), expected) << event;
        EXPECT_FALSE(promotions->isHandlingGift());
        locator()->getLobbyEngine()->setNeedsToDisplayCollectGiftsInLobby(false);
    }
}

TEST_F(Promotions, waitWhileNothingCanBeShown) {
    // Both events arrive while events are disabled. Enabling lets one of them go, so one of the
    // two is still pending.
    open(R"({"type": "3", "promotion": "a"})");
    open(R"({"type": "7", "promotion": "b"})");
    promotions->checkForNextPendingGifts();
    promotions->enablePendingEvents();
    EXPECT_EQ(promotions->getPendingPromotions()->count(), 1u) << "one at a time";
    EXPECT_EQ(promotions->getLastEventType(), ExternalEventType::None);
    promotions->disablePendingEvents();
    open(R"({"type": "3"})");
    promotions->enablePendingEvents();
    EXPECT_EQ(asked(), "");
    // As with coupons, enabling alone does not bring the gifts popup; it takes this check.
    promotions->checkForNextPendingGifts();
    EXPECT_EQ(asked(), "gifts ");

    promotions->disablePendingEvents();
    // The bonus needs no check of its own: it waits while events are disabled and is asked for as
    // soon as they are enabled, even with the VIP popup flag set.
    locator()->getCurrentSessionDataService()->setOnVIPPopup(true);
    open(R"({"type": "5"})");
    EXPECT_EQ(asked(), "");
    promotions->enablePendingEvents();
    EXPECT_EQ(asked(), "bonus ");
}
