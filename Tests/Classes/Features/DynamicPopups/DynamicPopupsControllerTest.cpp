/*
 * Drives the popup queue from the arrival of a message to its dismissal and checks what is shown,
 * in which order, and what is dropped or kept waiting. The shared fixture supplies the queue, a
 * screen that records popups and spinners, pictures that can be held back, and a Java layer whose
 * requests are recorded and whose answers the tests send. Tests that depend on order add their
 * messages under a lock and release it afterwards, because an unlocked queue shows the first
 * suitable message at once. Several end by checking that the queue is free again or that no
 * spinner is left.
 */
#include <gtest/gtest.h>

#include "Classes/Features/DynamicPopups/EventMessageExpirationController.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Tests/Classes/Features/DynamicPopups/MessageQueue.h"

using engine::Array;
using engine::String;

namespace {

struct DynamicPopups : testing::Test, MessageQueue {
    struct Observer : engine::Object, DynamicPopupObserver {
        void onMessageDismissed(EventMessage*) override { heard += "dismissed "; }
        void onAllPendingMessagesDisplayed() override { heard += "all "; }
        std::string heard;
    };

    /// The methods and parameters that the server was asked since the last call.
    std::string asked() {
        // The counter lives in the fixture, so each call starts where the last one stopped;
        // calling it once and ignoring the result discards what came before.
        std::string calls;
        for (; reported < java.requests.size(); ++reported)
            calls += call(reported).method + call(reported).parameters + " ";
        return calls;
    }

    /// The Java layer tells how it went.
    static void reply(const std::string& message, const std::string& parameters) {
        JavaLayer::say(R"({"calling_method_name":")" + message + R"(","calling_method_params":)" + parameters + "}");
        frame();
    }

    std::size_t reported = 0;
};

}  // namespace

TEST_F(DynamicPopups, comeOneAfterTheOther) {
    const StrongPointer<Observer> observer = engine::autoreleased(new Observer);
    queue->addObsever(observer);
    auto lock = queue->lockPendingMessages(false);
    // Its order number 0 would put it first, but a sale for the payment page goes last. Among the
    // others the lower number wins, and equal numbers keep the order of arrival: first, second,
    // late.
    auto* coins = makeSale("coins", 0);
    coins->getData()->getSale()->setIsPaymentPage(true);
    for (auto* message : {coins, make("late", 7), make("first", 2), make("second", 2)})
        queue->add(message);
    EXPECT_EQ(shown(), "") << "locked";
    lock = nullptr;
    std::string order = shown();
    while (queue->isDisplayed()) {
        // Nothing further may appear while a popup is open; only the dismissal brings the next
        // one.
        EXPECT_EQ(shown(), "");
        queue->dismiss();
        order += shown();
    }
    EXPECT_EQ(order, "first second late coins ");
    EXPECT_EQ(observer->heard, "dismissed dismissed dismissed dismissed all ");
    EXPECT_EQ(screen->spinners, 0);
}

TEST_F(DynamicPopups, giveADistributionOnce) {
    // The pending list is emptied after each look, so the second call isn't influenced by the
    // first.
    const auto arrives = [this](const char* key) {
        auto* message = make("thanks");
        message->getData()->setType(String::create("BonusDistribution"));
        message->getData()->setDistributionKey(String::create(key));
        queue->add(message);
        const bool isWanted = queue->getPendingMessages()->containsObject(message);
        queue->getPendingMessages()->removeAllObjects();
        return isWanted;
    };
    // Holds messages in the pending list; without the lock a wanted one would be shown at once and
    // the look into the list would come too late.
    const auto lock = queue->lockPendingMessages(false);
    auto* claims = locator()->getLobbyEngine()->getRewardClaims();
    // Ending the claim with success marks the key as used, so a message that brings the same key
    // again must not be taken.
    claims->begin("one");
    claims->end("one", true);
    EXPECT_FALSE(arrives("one")) << "an answer that was under way has brought it again";
    EXPECT_TRUE(arrives("two"));
}

TEST_F(DynamicPopups, areNamedInReportsOfCrashes) {
    queue->add(make("sale"));
    // Clears what adding the sale has sent, so the name must come with the report that the
    // player's update causes.
    java.messages.clear();
    locator()->getActivePlayerService()->updateActivePlayer(ZuvPlayer::create(), false);
    EXPECT_THAT(java.messages, testing::Contains(testing::HasSubstr(R"("CurrentMessageName":"sale")")));
}

TEST_F(DynamicPopups, goOnWithoutAPopupThatCannotBeMade) {
    screen->hasPopups = false;
    queue->add(make("broken"));
    // The screen was asked for the popup but could not make one; the queue must count neither as
    // occupied nor as waiting, or later messages would be stuck.
    EXPECT_EQ(shown(), "broken ");
    EXPECT_FALSE(queue->isDisplayed());
    EXPECT_FALSE(queue->hasPendingMessages());
}

TEST_F(DynamicPopups, ofOtherFeaturesDontHoldUpTheNext) {
    auto lock = queue->lockPendingMessages(false);
    queue->add(make("LocalNotificationInstant", 1));  // there is nothing to see
    queue->add(make("sale", 2));
    lock = nullptr;
    EXPECT_EQ(shown(), "sale ");
    // A dismissal that names a different message must leave the open popup alone.
    queue->dismissCurrentPopup(make("other"), false);
    EXPECT_TRUE(queue->isDisplayed()) << "not its own popup";
}

TEST_F(DynamicPopups, ofACampaignsBannerAreShownOnce) {
    auto* campaign = make("campaign");
    // Being silent, the message isn't shown by its arrival; it takes the explicit request below,
    // made on behalf of the lobby banner.
    campaign->getData()->setIsSilent(true);
    campaign->getData()->setPopupType(String::create("PopupTypeCampaign"));
    queue->add(campaign);
    queue->showMessageWithReason(campaign, EventMessageShowReason::LobbyBanner, false);
    EXPECT_EQ(shown(), "");
    // The popup doesn't come with the request itself but within the next three seconds.
    for (int second = 0; second < 3; ++second)
        frame(1);
    EXPECT_EQ(shown(), "campaign ");
    EXPECT_EQ(campaign->getTimesShown(), 1) << "its turn is played the first time";
}

TEST_F(DynamicPopups, goOnAfterAGiftThatThePlayerHas) {
    auto* player = ZuvPlayer::create();
    player->setGameData(GameData::create());
    player->getGameData()->setRawJson(engine::Dictionary::create());
    // The key is "FbPromo_" followed by the bonus key of the gift, here "coins"; its presence
    // tells that the player already has it.
    player->getGameData()->getRawJson()->setObject(String::create("true"), "FbPromo_coins");
    locator()->getActivePlayerService()->updateActivePlayer(player, false);
    auto lock = queue->lockPendingMessages(false);
    auto* gift = make("gift", 1);
    gift->getData()->setType(String::create("DynamicGift"));
    gift->getData()->setDynamicBonusKey(String::create("coins"));
    queue->add(gift);
    queue->add(make("sale", 2));
    // Both messages are waiting now and the gift comes first by number. It is dropped when its
    // turn comes, and the sale follows without a dismissal.
    lock = nullptr;
    EXPECT_EQ(shown(), "sale ");
    EXPECT_FALSE(queue->contain(gift));
}

TEST_F(DynamicPopups, areTakenOnce) {
    auto* message = make("sale");
    queue->add(message);
    auto* again = make("sale");
    // The id decides whether a message is already known, although these are two separate objects.
    again->setIdValue(message->getIdValue());
    queue->add(again);
    EXPECT_EQ(queue->getCachedMessages()->count(), 1u);
    // The same id is accepted again once the message is bound to this event, so both objects are
    // now cached.
    again->setEvent(String::create("LevelUp"));
    queue->add(again);
    EXPECT_EQ(queue->getCachedMessages()->count(), 2u) << "it comes with each level";
}

TEST_F(DynamicPopups, areForTheRightPlayers) {
    auto* player = ZuvPlayer::create();
    player->setUserId(5);
    // Three days and five seconds count as three whole days: a limit of 3 still admits the player
    // and a limit of 2 doesn't. The fourth visit fits an interval of 2, but not one of 3.
    player->setSecondsFromCreation(3 * 86400 + 5);
    player->setVisits(4);
    locator()->getActivePlayerService()->updateActivePlayer(player, false);
    using Data = EventMessageData;
    struct {
        const char* what;
        void (*change)(Data*);
        bool valid;
    } cases[] = {
        {"plain", [](Data*) {}, true},
        {"young enough", [](Data* data) { data->setDaysFromPlayerCreation(3); }, true},
        {"too old", [](Data* data) { data->setDaysFromPlayerCreation(2); }, false},
        {"every second visit", [](Data* data) { data->setVisitInterval(2); }, true},
        {"every third visit", [](Data* data) { data->setVisitInterval(3); }, false},
        {"for developers", [](Data* data) { data->setSandbox(true); }, false},
        {"a test", [](Data* data) { data->setSandbox(true), data->setType(String::create("Test")); }, true},
    };
    for (auto [what, change, valid] : cases) {
        auto* message = make("one");
        change(message->getData());
        EXPECT_EQ(queue->validate(message), valid) << what;
    }
    // A message without a template path has nothing to build a popup from and is refused, whoever
    // the player is.
    auto* bare = make("bare");
    bare->setTemplatePath(nullptr);
    EXPECT_FALSE(queue->validate(bare));
}

TEST_F(DynamicPopups, waitForTheLobby) {
    auto* bound = make("bound", 1);
    // Although it is first by number, it is passed over during a game and doesn't hold up the free
    // one.
    bound->getData()->setBindBackToLobby(true);
    screen->setUIState(UIState::Game);
    queue->add(bound);
    queue->add(make("free", 2));
    EXPECT_EQ(shown(), "free ");
    queue->dismiss();
    EXPECT_EQ(shown(), "");
    // The two calls belong together in this order: the waiting messages are updated first and then
    // activated, and only after that does the popup come.
    queue->updateBackToLobbyMessages();
    queue->activateBackToLobbyMessages();
    EXPECT_EQ(shown(), "bound ");
}

TEST_F(DynamicPopups, showTheCoinStoreWhenItsPicturesHaveCome) {
    pictures->areQuick = false;
    auto* coins = makeSale("coins");
    coins->getData()->setIsSilent(true);
    coins->getData()->getSale()->setIsPaymentPage(true);
    queue->add(coins);
    // False means that the store can't be shown yet, as its pictures are still on the way. The
    // second request must not add another spinner, since one arrival has to clear them all.
    EXPECT_FALSE(queue->showSaleMessageForPaymentPage());
    EXPECT_FALSE(queue->showSaleMessageForPaymentPage()) << "an impatient player";
    EXPECT_EQ(screen->spinners, 1);
    pictures->bring(0);
    EXPECT_EQ(shown(), "coins ");
    EXPECT_EQ(screen->spinners, 0);
}

TEST_F(DynamicPopups, forgetTheCoinStoreWithANewLogin) {
    pictures->areQuick = false;
    auto* sale = makeSale("sale");
    sale->getData()->setIsSilent(true);
    queue->add(sale);
    queue->showSaleMessageForPaymentPage();
    EXPECT_EQ(screen->spinners, 1);
    // Removes the spinner together with the pending wish. Pictures that arrive later must neither
    // open the store nor take the spinner count below zero.
    queue->clearAllMessages();
    EXPECT_EQ(screen->spinners, 0);
    pictures->bring(0);
    EXPECT_EQ(shown(), "");
    EXPECT_EQ(screen->spinners, 0);
}

TEST_F(DynamicPopups, tellTheServerThatTheStoreWasClosed) {
    auto* coins = makeSale("coins");
    coins->getData()->setIsSilent(true);
    coins->getData()->getSale()->setIsPaymentPage(true);
    queue->add(coins);
    // Discards the requests made so far, so that only those caused by opening and closing are
    // searched.
    asked();
    queue->showSaleMessageForPaymentPage();
    queue->dismiss();
    EXPECT_NE(asked().find("PaymentPageClose"), std::string::npos);
    // The same message and the same popup, but not opened as the payment page, so closing it isn't
    // reported as such.
    queue->showMessage(coins);
    queue->dismiss();
    EXPECT_EQ(asked().find("PaymentPageClose"), std::string::npos) << "another way led there";
}

TEST_F(DynamicPopups, runOut) {
    auto* sale = makeSale("sale");
    // Two frames of one second use up the timer: after the first the sale is still there, after
    // the second it is gone.
    setTimer(sale, 2);
    sale->getData()->setIsSilent(true);
    queue->add(sale);
    frame(1);
    EXPECT_TRUE(queue->contain(sale));
    frame(1);
    EXPECT_FALSE(queue->contain(sale));

    auto* missed = makeSale("missed");
    setTimer(missed, 100);
    missed->getData()->setIsSilent(true);
    queue->add(missed);
    // Takes the whole absence of 100 seconds off the cached timers in one go, which ends this one
    // without a single frame.
    queue->tickCachedMessageTimers(engine::Integer::create(100));
    EXPECT_FALSE(queue->contain(missed)) << "the player was away";

    auto* other = makeSale("other");
    setTimer(other, 100);
    queue->add(other);
    // Cancelling stops what is pending or on show but keeps the message cached, unlike its running
    // out.
    queue->cancelAllMessages();
    frame(1);
    EXPECT_TRUE(queue->contain(other)) << "a new login decides";
}

TEST_F(DynamicPopups, comeAgainWithNewPictures) {
    auto* message = make("sale");
    message->getData()->setIsSilent(true);
    queue->add(message);
    pictures->lost = message;
    pictures->areQuick = false;
    // The popup can't be shown without its pictures, so the message leaves the queue and is handed
    // to the picture loader instead.
    queue->showMessage(message);
    EXPECT_EQ(shown(), "");
    EXPECT_TRUE(pictures->contain(message));
    EXPECT_FALSE(queue->contain(message));
}

TEST_F(DynamicPopups, nothingComesDuringTheSpecialBonus) {
    locator()->getCurrentSessionDataService()->setOnSpecialBonus(true);
    auto* message = make("sale");
    queue->add(message);
    EXPECT_EQ(shown(), "");
    // Holding a message back doesn't count as showing it, so its counter stays at 0 and it remains
    // pending.
    EXPECT_EQ(message->getTimesShown(), 0);
    EXPECT_TRUE(queue->hasPendingMessages());
}

TEST_F(DynamicPopups, comeBetweenRoundsOnly) {
    auto* policy = locator()->getDynamicPopupsGameplayVisualPolicy();
    using ProcessType = DynamicPopupsGameplayVisualPolicy::ProcessType;
    // From here on the policy holds popups back until it is told which kind of play allows them.
    policy->subscribe();
    auto* patient = make("patient", 2);
    patient->getData()->setPopupWhileInAutoSpin(true);
    queue->add(make("sale", 1));
    queue->add(patient);
    EXPECT_EQ(shown(), "");
    EXPECT_TRUE(queue->hasPendingMessages());
    // Autoplay admits only messages marked for it, so the patient one overtakes the sale despite
    // its higher number. Enabling alone shows nothing in this test; the check that follows picks
    // the message.
    policy->enablePendingMessages(ProcessType::AutoPlay);
    queue->checkPendingMessages();
    EXPECT_EQ(shown(), "patient ");
    queue->dismiss();
    EXPECT_EQ(shown(), "");
    policy->enablePendingMessages(ProcessType::Normal);
    queue->checkPendingMessages();
    EXPECT_EQ(shown(), "sale ");
    EXPECT_EQ(screen->spinners, 0);
}

TEST_F(DynamicPopups, mayBeAdvertisements) {
    struct Lobby : engine::Object, DynamicPopupsAdListener {
        void onAdStarted(EventMessage*) override { heard += "started "; }
        void onAdCompleted(EventMessage*) override { heard += "completed "; }
        std::string heard;
    };
    const StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
    queue->addAdListener(lobby.getObject());
    // The channel decides how an advertisement is presented; these go through the same queue as
    // ordinary popups.
    const auto add = [&](const char* name, const char* channel) {
        auto* ad = make(name);
        ad->getData()->setType(String::create("DynamicAd"));
        ad->getData()->setAdChannelTypeName(String::create(channel));
        queue->add(ad);
    };
    add("film", "Interstitial");
    queue->add(make("sale", 2));
    EXPECT_EQ(shown(), "sale ") << "until the film is ready";
    // The film's answer arrives only after this dismissal, so it finds the queue free and can
    // start at once.
    queue->dismiss();
    reply("checkVideoAd", R"({"result":"success"})");
    EXPECT_TRUE(queue->isInterstitialPlaying());
    reply("showAd", R"({"result":"success"})");
    EXPECT_EQ(lobby->heard, "started completed ");
    EXPECT_FALSE(queue->isInterstitialPlaying());

    add("offer", "PopupOffers");
    EXPECT_EQ(shown(), "");
    reply("checkVideoAd", R"({"result":"success"})");
    EXPECT_EQ(shown(), "offer ");
    queue->dismiss();
    add("late", "PopupOffers");
    // A refusal must release the queue as well; otherwise the offer would block it without ever
    // being seen.
    reply("checkVideoAd", R"({"result":"failure"})");
    EXPECT_EQ(shown(), "");
    EXPECT_FALSE(queue->isDisplayed());
    EXPECT_EQ(screen->spinners, 0);

    add("unanswered", "PopupOffers");
    // The queue counts as occupied while the answer is outstanding, so clearing has to end the
    // wait before news can be shown.
    EXPECT_TRUE(queue->isDisplayed());
    queue->clearAllMessages();
    queue->add(make("news"));
    EXPECT_EQ(shown(), "news ") << "a new login waits for nothing";
}

TEST_F(DynamicPopups, mayBeAnIconForAWhile) {
    struct Bar : engine::Object, DynamicAdServiceDelegate {
        void onDynamicAdFloatingIconStarted(EventMessage* message) override {
            heard += "+" + textOf(message->getName());
        }
        void onDynamicAdFloatingIconEnds(EventMessage* message) override { heard += "-" + textOf(message->getName()); }
        std::string heard;
    };
    const StrongPointer<Bar> bar = engine::autoreleased(new Bar);
    auto* ads = locator()->getDynamicAdService();
    ads->setDynamicAdServiceDelegate(bar.getObject());
    // Only the first icon starts; the second neither replaces it nor waits for its end, as the
    // record after two minutes shows. Neither of them occupies the popup queue.
    for (const char* name : {"one", "two"}) {
        auto* ad = make(name);
        ad->getData()->setType(String::create("DynamicAd"));
        ad->getData()->setAdChannelTypeName(String::create("FloatingIcon"));
        queue->add(ad);
    }
    EXPECT_EQ(bar->heard, "+one");
    EXPECT_FALSE(queue->isDisplayed() || queue->hasPendingMessages());
    // An icon lasts 120 seconds. After 70 of them 50 are left, and the second that passes during
    // the pause isn't counted.
    for (int second = 0; second < 70; ++second)
        frame(1);
    ads->pauseFloatingIconTicker();
    frame(1);
    EXPECT_EQ(ads->getTickerTimeLeft(), 50);
    ads->runFloatingIconTicker();
    for (int second = 0; second < 50; ++second)
        frame(1);
    EXPECT_EQ(bar->heard, "+one-one");
    EXPECT_FALSE(ads->isActive());
}

TEST_F(DynamicPopups, goAwayWithWhatWasBought) {
    auto* sale = makeSale("sale");
    sale->getData()->getSale()->setRemoveAfterPurchase(true);
    queue->add(sale);
    auto* product = Product::create();
    // The payload leads from the bought product back to its sale; that is how the queue knows
    // which message to remove.
    product->setPayload(sale);
    queue->onSetOrderConsumedComplete(PurchaseTransaction::create(PurchaseTransaction::Source::User, product));
    EXPECT_FALSE(queue->isDisplayed());
    EXPECT_FALSE(queue->contain(sale));
}

// The player's hour starts at 1000 and ends at 4600, so 3000 seconds are left at 1600 and none at
// 5000. The server's end stays at 87400 throughout: 1000 + 86400, 1600 + 85800 and 5000 + 82400.
TEST_F(DynamicPopups, haveATimeOfThePlayersOwn) {
    auto* times = locator()->getControllers()->getEventMessageExpirationController();
    const auto arrive = [&](double time, long long serverSeconds, long long playerSeconds = 3600) {
        engine::Clock::freeze(time);
        auto* message = make("sale");
        // The fixed id makes each new object count as the same message, so the time already used
        // carries over.
        message->setIdValue(1);
        setTimer(message, static_cast<int>(serverSeconds));
        message->getData()->setUserDurationSeconds(playerSeconds);
        times->updateExpiration(message);
        return message->getSecondsLeftToExpiration();
    };
    EXPECT_EQ(arrive(1000, 86400), 3600);
    EXPECT_EQ(arrive(1600, 85800), 3000);
    EXPECT_EQ(arrive(5000, 82400), 0);
    // The former end at 87400 has passed, so the player's time starts anew, but the 500 seconds
    // left on the server are fewer than 3600 and limit it.
    EXPECT_EQ(arrive(87401, 500), 500) << "a new one";
    // Without a duration for the player the server's time applies unchanged.
    EXPECT_EQ(arrive(87402, 777, 0), 777);
}
