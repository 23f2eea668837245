/*
 * Plays through sending and collecting gifts as a player would, by tapping texts and buttons and
 * reading the screen. Counts of friends on the screen tell who can still get a gift, and the coins
 * tell whether a collected gift was paid once. Some tests start from the lobby's buttons, while
 * others open a popup through the GUI manager with a delegate that counts closings. The fixture
 * connects the player to Facebook for the length of a test.
 */
#include "Classes/Features/Gifts/FriendsGiftsPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Tests/Host/Visit.h"

namespace {

/// A player in the lobby with friends and gifts.
struct Gifts : Visit {
    Gifts() {
        enterQuietLobby();
        SettingsManager::setUserConnectedToFacebook(true, engine::String::create("1"), engine::String::create("t"));
    }
    // The connection is set through static calls, so it is undone here lest it outlast the
    // fixture.
    ~Gifts() override { SettingsManager::setUserConnectedToFacebook(false, nullptr, nullptr); }

    // Waits until exactly two texts equal the count, so one place that lags behind the other isn't
    // enough.
    bool areLeft(const char* count) const {
        return soon([&] { return std::ranges::count(player.read(), count) == 2; });  // in the lobby and in the popup
    }
};

// The tests look at closings alone, so the other calls of the delegate do nothing.
struct Owner : engine::Object, GiftsPopupDelegate {
    void giftsPopupSentGift(engine::Array*, ServerAPIResultCode) override {}
    void giftsPopupWillSendGift(engine::Array*) override {}
    void giftsPopupCollectedGift(PendingRequest*) override {}
    void giftsPopupCanceledGift(PendingRequest*) override {}
    void giftsPopupGiftedBack() override {}
    void giftsPopupDidClose() override { ++closed; }
    int closed = 0;
};

}  // namespace

TEST_F(Gifts, goToTheChosenFriendsOnceADay) {
    ASSERT_TRUE(taps("GIFTS"));
    ASSERT_TRUE(taps("Free coins"));
    EXPECT_TRUE(sees("11 of 11 friends get your gift")) << "all of them at first";
    // All 11 friends are chosen at first, so this tap takes Ida out. The gift goes to the other
    // 10, and she is the one left for the second round.
    EXPECT_TRUE(tapsBeside("Ida"));
    EXPECT_TRUE(sees("10 of 11 friends get your gift"));
    EXPECT_TRUE(taps("Send"));
    EXPECT_TRUE(sees("1 of 1 friends get your gift")) << "the others have had one";
    EXPECT_TRUE(taps("Send"));
    EXPECT_TRUE(sees("All your friends have got a gift today."));
    EXPECT_FALSE(player.tap("Send"));
}

TEST_F(Gifts, goToAGivenFriendAtOnce) {
    constexpr long long oskar = 108;
    ASSERT_TRUE(taps("FRIENDS"));
    ASSERT_TRUE(tapsBeside("Oskar Holm"));
    EXPECT_TRUE(taps("5 free spins"));
    EXPECT_TRUE(soon([&] { return !player.findText("5 free spins"); })) << "and the popup closes";
    EXPECT_TRUE(soon([&] { return findBeside("Oskar Holm").empty(); })) << "he has had one";

    locator()->getGUIManager()->presentGiftsPopup(engine::autoreleased(new Owner), oskar);
    // Oskar has had his gift already, so the popup can't send to him at once and offers the 10
    // others instead.
    EXPECT_TRUE(taps("5 free spins"));
    EXPECT_TRUE(sees("10 of 10 friends get your gift")) << "the player chooses others";
}

TEST_F(Gifts, areCollectedAndAnsweredOnce) {
    ASSERT_TRUE(taps("GIFTS"));
    ASSERT_TRUE(taps("Collect gifts"));
    EXPECT_TRUE(areLeft("4"));
    const double before = coins();
    ASSERT_TRUE(soon([&] { return findBeside("Vera L.").size() == 2; }));
    // Both taps of the pair land on the same button, but the gift must count once: 4 gifts become
    // 3 and the coins grow by 7500, not 15000.
    EXPECT_TRUE(player.doubleTap(findBeside("Vera L.")[1].node));
    EXPECT_TRUE(areLeft("3"));
    EXPECT_TRUE(endsWith(before + 7500));
    EXPECT_TRUE(findBeside("Vera L.").empty());
}

TEST_F(Gifts, areAllCollectedWhenTheirAnswersComeQuickly) {
    ASSERT_TRUE(taps("GIFTS"));
    ASSERT_TRUE(taps("Collect gifts"));
    const double before = coins();
    EXPECT_TRUE(tapsBeside("Vera L.", 1));
    // Follows without waiting for the first gift to be settled. Both must still be paid: 4 gifts
    // become 2, and the coins grow by 2 × 7500.
    EXPECT_TRUE(tapsBeside("Ida F.", 1));
    EXPECT_TRUE(areLeft("2"));
    EXPECT_TRUE(endsWith(before + 15000));
    EXPECT_TRUE(closesAll());
    ASSERT_TRUE(taps("GIFTS"));
    ASSERT_TRUE(taps("Free coins"));
    // Collecting from Vera and Ida has also sent a gift to each, so 11 friends less 2 remain.
    EXPECT_TRUE(sees("9 of 9 friends get your gift")) << "two have got one back";
}

TEST_F(Gifts, reachTheServerFromTheLeaderboardsToo) {
    ASSERT_TRUE(taps("FRIENDS"));
    ASSERT_TRUE(tapsBeside("Oskar Holm"));
    ASSERT_TRUE(taps("Collect gifts"));
    const double before = coins();
    EXPECT_TRUE(tapsBeside("Vera L."));
    EXPECT_TRUE(endsWith(before + 7500));
}

TEST_F(Gifts, canBeOfferedInAGame) {
    // Held by the test, since the count is read after the popup has gone.
    const StrongPointer<Owner> owner = engine::autoreleased(new Owner);
    auto* manager = locator()->getGUIManager();
    manager->presentGiftSendingPopup(owner, true, GiftType::Free10Spins);
    EXPECT_TRUE(sees("11 of 11 friends get your gift"));
    EXPECT_FALSE(player.findText("Collect gifts"));
    EXPECT_TRUE(closesAll());
    EXPECT_EQ(owner->closed, 1);

    // With no friends in the answer the popup closes by itself, and the delegate must still hear
    // of it: the count goes from 1 to 2.
    server.setMethod("GetFriendsInGame", [](const Json&) { return Json::array(); });
    manager->presentGiftSendingPopup(owner, true, GiftType::Free10Spins);
    EXPECT_TRUE(soon([&] { return owner->closed == 2; })) << "nobody to send it to";
}

TEST_F(Gifts, haveAPageForEachTabInTheOtherPopup) {
    const StrongPointer<Owner> owner = engine::autoreleased(new Owner);
    auto* manager = locator()->getGUIManager();
    // The factory's result is cast because the tab and the gift are set on the concrete layer,
    // before it is presented.
    const StrongPointer<FriendsGiftsPopupLayer> popup =
        dynamic_cast<FriendsGiftsPopupLayer*>(manager->getNodeFactory()->createFriendsGiftsPopup(owner));
    popup->disableCollectGiftsTab();
    popup->setSelectedGift(GiftType::Free5Spins);
    manager->presentPopupLayer(popup, true);
    EXPECT_TRUE(sees("Choose who gets them:"));
    EXPECT_FALSE(player.findText("Collect gifts"));
    EXPECT_TRUE(taps("Send"));
    EXPECT_TRUE(sees("All your friends have got a gift today."));
    EXPECT_FALSE(player.findText("Choose who gets them:"));
}
