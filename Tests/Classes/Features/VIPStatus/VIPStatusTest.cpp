/*
 * Checks how the membership's remaining time and the player's messages turn into countdown calls,
 * popups, banners and tickers, and how a banner displays the time. The fixture plays the server:
 * report builds a player with seconds left and messages and hands him to the controller, and a
 * listener writes down the calls that come back. Time passes when wait moves the clock and runs a
 * frame, so the order of report and wait decides what is told. The banner test also hands seconds
 * directly to the banner.
 */
#include <gtest/gtest.h>

#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Features/VIPStatus/VIPCounterLayer.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Player/ActiveBenefits.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Tests/Classes/Features/DynamicPopups/MessageQueue.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Array;
using engine::String;
using Type = VIPStatusPopupType;

namespace {

struct VIPStatus : testing::Test, MessageQueue {
    struct Listener : engine::Object, VIPStatusListener {
        void VIPStatusSecondsLeft(long long seconds) override { told += std::to_string(seconds) + " "; }
        void VIPStatusFinished() override { told += "end "; }
        // The type is written as its number, so the popup for the end of the membership appears as
        // popup3.
        void showVIPStatusPopup(Type type, EventMessage*, Product*) override {
            told += "popup" + std::to_string(static_cast<int>(type)) + " ";
        }
        std::string told;
    };

    VIPStatus() { status->addListener(listener); }

    /// The server tells of the player.
    ZuvPlayer* report(long long seconds, std::initializer_list<engine::Object*> messages = {}) {
        auto* player = ZuvPlayer::create();
        // A negative number leaves the player without benefits, as someone who isn't a VIP. Zero
        // is something else: a membership whose time has run out.
        if (seconds >= 0) {
            player->setActiveBenefits(ActiveBenefits::create());
            player->getActiveBenefits()->setVIPMembership(engine::Dictionary::create());
            player->getActiveBenefits()->getVIPMembership()->setObject(engine::CCNumber::create(seconds),
                                                                       "SecondsLeft");
        }
        player->setMessages(Array::create(messages));
        status->updateStatus(player);
        return player;
    }
    // The type matters as much as the content: a reward in a message of type Sale asks for no
    // popup.
    EventMessage* news(const char* name, const char* type = "NewUser") {
        auto* message = make(name);
        message->getData()->setType(String::create(type));
        return message;
    }
    EventMessage* withReward(EventMessage* message) {
        // The reward stays empty, because its presence is enough to ask for the free extension.
        auto* reward = engine::autoreleased(new EventMessageData_::Rewards);
        message->getData()->setDataRewards(Array::create({reward}));
        return message;
    }
    // The sale makes this a paid extension, and the product id is what a later purchase is
    // compared with.
    EventMessage* offer(int productId) {
        auto* message = news("offer");
        message->getData()->setSale(EventMessageSale::create());
        message->getData()->getSale()->setProductId(productId);
        message->getData()->setBanner(EventMessageBanner::create());
        return message;
    }
    EventMessage* end() {
        auto* message = news("end");
        auto* update = engine::autoreleased(new EventMessageData_::UpdateGameUser);
        update->setCustomField(String::create("VipMembershipIsShowEndMessage"));
        message->getData()->setUpdateGameUser(Array::create({update}));
        return message;
    }
    void wait(double seconds) {
        // The clock moves before the frame, so the frame already sees the new time. With 0 seconds
        // this runs just a frame.
        engine::Clock::advance(seconds);
        frame();
    }
    std::string told() { return std::exchange(listener->told, ""); }
    // Counts the recorded requests that mention the end of the status; a request without a body
    // counts as empty text.
    std::size_t endRequests() const {
        return static_cast<std::size_t>(std::count_if(java.requests.begin(), java.requests.end(), [](auto& request) {
            return request.body.value_or("").find("VIPStatusEnded") != std::string::npos;
        }));
    }

    VIPStatusController* status = locator()->getControllers()->getVIPStatusController();
    StrongPointer<Listener> listener = engine::autoreleased(new Listener);
};

}  // namespace

TEST_F(VIPStatus, countsDownToItsEnd) {
    report(-1);
    wait(5);
    EXPECT_EQ(told(), "") << "never a VIP";
    report(3);
    wait(0);
    // The seconds are cut to whole numbers: 2.5 left is told as 2.
    wait(0.5);
    EXPECT_EQ(told(), "3 2 ");
    report(3);
    // Six waits bring the time since the first report to 3.5 seconds. A number is told when it
    // changes and not at each frame, so the six frames give just 1 and 0.
    for (int i = 0; i < 6; ++i)
        wait(0.5);
    EXPECT_EQ(told(), "1 0 ") << "the same value again doesn't begin anew";
    // The end comes about a second after zero: at 3.5 seconds the listener still stands at 0, at
    // 4.1 it hears the end. The report of 0 below behaves alike, with 0 after 0.1 seconds and the
    // end after 1.1.
    wait(0.6);
    EXPECT_EQ(told(), "end ");
    report(3);
    wait(1);
    EXPECT_EQ(told(), "") << "nor after the end";
    EXPECT_EQ(endRequests(), 1u);
    EXPECT_FALSE(status->isVIPStatusActive());
    // A value that differs from the last one starts a new countdown, even after the end.
    report(100);
    wait(0.1);
    EXPECT_EQ(told(), "99 ");
    report(0);
    wait(0.1);
    EXPECT_EQ(told(), "0 ");
    wait(1);
    EXPECT_EQ(told(), "end ");
}

TEST_F(VIPStatus, messagesAskForTheirPopups) {
    // Carries a sale and, in the table below, a reward as well; the reward wins and makes it a
    // free extension.
    auto* both = offer(7);
    struct {
        EventMessage* message;
        Type type;
    } cases[] = {
        {nullptr, Type::None},   {news("NewPlayerBenefits"), Type::None}, {withReward(news("a", "Sale")), Type::None},
        {news("a"), Type::None}, {withReward(both), Type::FreeExtension}, {offer(7), Type::PaidExtension},
        {end(), Type::End}};
    for (auto [message, type] : cases)
        EXPECT_EQ(status->getVIPPopupType(message), type);
}

TEST_F(VIPStatus, keepsItsPopupUntilSomebodyCanShowIt) {
    // While popups are held back, the listener hears nothing and the controller remembers what it
    // would have shown.
    status->setEnabledPendingPopups(false);
    report(-1, {withReward(news("a"))});
    EXPECT_EQ(told(), "");
    EXPECT_TRUE(status->hasPendingPopups());
    status->setEnabledPendingPopups(true);
    status->showExtentionPopupIfNeedTo();
    // One popup comes from enabling and one from the explicit request. Showing doesn't use up the
    // pending popup; it stays until it is cleared.
    EXPECT_EQ(told(), "popup1 popup1 ");
    status->clearPendingPoup();
    status->showExtentionPopupIfNeedTo();
    EXPECT_EQ(told(), "");
    report(-1, {end()});
    // The message alone is enough for the end to be told, though no countdown was running.
    EXPECT_EQ(told(), "end popup3 ");
    // Once the session has this mark, the same message brings neither the end nor its popup.
    locator()->getCurrentSessionDataService()->setVIPEndMessageShown(true);
    report(-1, {end()});
    EXPECT_EQ(told(), "");
}

TEST_F(VIPStatus, offersMoreTimeUntilItIsBought) {
    const auto* banners = locator()->getControllers()->getDynamicBannersController();
    auto* message = offer(7);
    report(-1, {message});
    EXPECT_TRUE(banners->contain(message));
    auto* purchase = PurchaseTransaction::create(PurchaseTransaction::Source::User, nullptr);
    // Another product than the offered one, so this purchase must leave the banner in place.
    purchase->setProductId(8);
    status->onPurchaseComplete(purchase);
    EXPECT_TRUE(banners->contain(message));
    purchase->setProductId(7);
    status->onPurchaseComplete(purchase);
    EXPECT_FALSE(banners->contain(message));
}

TEST_F(VIPStatus, beginsWithAWelcome) {
    auto* welcome = news("NewPlayerBenefits");
    report(-1, {welcome});
    EXPECT_FALSE(status->shouldShowWelcomeMessage());
    // Without this flag the message doesn't lead to a welcome, as the check before it shows.
    welcome->getData()->setShowIntro(true);
    report(-1, {welcome});
    EXPECT_TRUE(status->shouldShowWelcomeMessage());
    status->welcomeMessageWasShown();
    report(-1, {welcome});
    EXPECT_FALSE(status->shouldShowWelcomeMessage()) << "once in a session";
}

TEST_F(VIPStatus, bringsCoinsWithSpins) {
    auto* player = report(50, {withReward(news("a", "FreeCoinsPerSpin"))});
    // The same message comes in a second time with this update and must not add a second ticker.
    status->activePlayerUpdated(nullptr, player, false);  // his balance has changed
    EXPECT_EQ(status->getVIPTickers()->count(), 1u);
    EXPECT_TRUE(status->shouldShowFreeCoinsTicker());
    EXPECT_EQ(status->getVIPTickers()->at<TickerEvent>(0)->getSpinsAmount(), 50);
    status->setVIPTickers(nullptr);
    EXPECT_FALSE(status->shouldShowFreeCoinsTicker());
}

// ---- The banner in a game

TEST_F(VIPStatus, isSeenOnABanner) {
    struct Game : engine::Object {
        void open() { ++opened; }
        int opened = 0;
    };
    const StrongPointer<Game> game = engine::autoreleased(new Game);
    const StrongPointer<VIPCounterLayer> banner =
        VIPCounterLayer::create(false, static_cast<engine::Object*>(game), engine::CallSelector(&Game::open));
    report(1861);
    banner->setPosition(568, 560);
    banner->onEnter();
    // Entering the stage must not move the banner to a place of its own.
    EXPECT_EQ(banner->getPosition(), (engine::Point{568, 560})) << "where the game has put it";
    auto* label = banner->getCounterLabel();
    ASSERT_TRUE(label);
    // 1861 seconds are 31 minutes and 1 second. Between that and 30:59 the label loses its green,
    // and a longer time brings it back. 100,000 seconds are 27 hours, 46 minutes and 40 seconds,
    // so hours run past 24 instead of turning into days.
    struct {
        long long seconds;
        const char* text;
        int green;
    } cases[] = {{1861, "00:31:01", 255}, {1859, "00:30:59", 0}, {100'000, "27:46:40", 255}};
    for (auto [seconds, text, green] : cases) {
        banner->VIPStatusSecondsLeft(seconds);
        EXPECT_STREQ(label->getString(), text);
        EXPECT_EQ(label->getColor().green, green) << text;
    }
    ASSERT_TRUE(banner->getBenefitsBtn());
    banner->getBenefitsBtn()->activate();
    EXPECT_EQ(game->opened, 1);
    banner->show(0);
    // Showing is animated, and ten frames give it a second to finish.
    for (int i = 0; i < 10; ++i)
        frame(0.1f);
    EXPECT_EQ(banner->getAnchorPoint().y, 1);
    // Balances the onEnter above, which was called by hand because the banner has no parent that
    // would do it.
    banner->onExit();
}
