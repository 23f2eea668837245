/*
 * Follows the rotation of lobby banners through an observer that writes down each announcement as
 * name, index and count. Most messages enter through the queue, frames of one second move the time
 * on, and a test then reads what was announced. Index and count refer to the whole rotation,
 * including banners that don't suit the player and are passed over.
 */
#include <gtest/gtest.h>

#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Tests/Classes/Features/DynamicPopups/MessageQueue.h"

using engine::String;

namespace {

struct DynamicBanners : testing::Test, MessageQueue {
    struct Lobby : engine::Object, DynamicBannerObserver {
        void onBannerActivated(EventMessage* message, int index, int count) override {
            if (!message)
                shown += "none ";
            else
                shown += textOf(message->getName()) + std::to_string(index) + "/" + std::to_string(count) + " ";
        }
        std::string shown;
    };

    // The base class is built first and the members next, so the services, the lobby and the
    // controller exist by the time this runs.
    DynamicBanners() { banners->addObsever(lobby); }

    // Each banner gets a turn of two seconds, which is why the tests wait in steps of two. Without
    // further arguments it has no action and suits connected and unconnected players alike.
    EventMessage* add(const char* name, const char* action = nullptr, kSpecificValue connected = kSpecificValue::Any) {
        auto* message = make(name);
        message->getData()->setBanner(EventMessageBanner::create());
        message->getData()->getBanner()->setIntervalSecs(2);
        message->getData()->getBanner()->setActionType(action ? String::create(action) : nullptr);
        message->getData()->setIsFbConnected(connected);
        queue->add(message);
        return message;
    }
    // Empties the record as it returns it, so an expectation covers only what was announced since
    // the last call.
    std::string shown() { return std::exchange(lobby->shown, ""); }
    // Runs one frame for each second instead of a single long one, so turns that end on the way
    // are seen one by one.
    void wait(int seconds) {
        for (int second = 0; second < seconds; ++second)
            frame(1);
    }

    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
    DynamicBannersController* banners = locator()->getControllers()->getDynamicBannersController();
};

}  // namespace

// A banner that is alone isn't announced again when its two seconds are over. With three in the
// list, b at index 1 is passed over, hence c2/3. Removing a moves c from index 2 to 1 and leaves
// two, hence c1/2 at once.
TEST_F(DynamicBanners, takeTurns) {
    auto* first = add("a");
    wait(5);
    EXPECT_EQ(shown(), "a0/1 ") << "it stays";
    add("b", nullptr, kSpecificValue::Yes);
    add("c", "RateUs");
    EXPECT_EQ(shown(), "");
    wait(2);
    EXPECT_EQ(shown(), "c2/3 ") << "the player isn't connected";
    wait(2);
    EXPECT_EQ(shown(), "a0/3 ");
    banners->remove(first);
    EXPECT_EQ(shown(), "c1/2 ");
    EXPECT_FALSE(banners->contain(first));
}

// The observer hears nothing at all here: "none" is announced only when a banner that was showing
// goes away.
TEST_F(DynamicBanners, noneIsShownWhenNoneSuits) {
    add("a", nullptr, kSpecificValue::Yes);
    add("b", "FBGiveSharePermissions");
    EXPECT_EQ(shown(), "");
    EXPECT_FALSE(banners->getCurrentMessage());
}

TEST_F(DynamicBanners, leaveWhenTheyNoLongerSuit) {
    auto* sale = add("a");
    add("b", nullptr, kSpecificValue::Yes);
    EXPECT_EQ(shown(), "a0/1 ");
    // The banner on show stops suiting the player, and the end of its turn brings that to light.
    // With nothing on show, a newcomer that suits doesn't wait for a turn and appears at once.
    sale->getData()->setIsFbConnected(kSpecificValue::Yes);
    wait(2);
    EXPECT_EQ(shown(), "none ");
    auto* other = add("c");
    EXPECT_EQ(shown(), "c2/3 ");
    banners->remove(other);
    EXPECT_EQ(shown(), "none ");
}

TEST_F(DynamicBanners, skippedOnesHoldUpNobody) {
    auto* skipped = add("a", nullptr, kSpecificValue::Yes);
    skipped->getData()->getBanner()->setIntervalSecs(0);  // its time never ends
    auto* lost = make("b");
    lost->getData()->setBanner(EventMessageBanner::create());
    pictures->lost = lost;
    pictures->areQuick = false;
    // Goes straight to the controller, with its pictures held back until bring is called. The
    // banner may then appear although the one before it has an interval of 0.
    banners->add(lost);
    EXPECT_EQ(shown(), "");
    pictures->lost = nullptr;
    pictures->bring(0);
    EXPECT_EQ(shown(), "b1/2 ");
}

TEST_F(DynamicBanners, comeBackWithNewPictures) {
    add("a");
    auto* lost = add("b");
    pictures->lost = lost;
    pictures->areQuick = false;
    wait(2);
    // The turn went to b, whose pictures were gone, so b left the rotation and a was announced
    // again with a count of 1.
    EXPECT_EQ(shown(), "a0/1 ");
    EXPECT_TRUE(pictures->contain(lost));
    pictures->lost = nullptr;
    pictures->bring(0);
    EXPECT_FALSE(queue->hasPendingMessages()) << "only the banner was asked for";
    wait(2);
    EXPECT_EQ(shown(), "b1/2 ");
}

TEST_F(DynamicBanners, areKeptForOtherPlaces) {
    auto* gift = make("gift");
    gift->getData()->setGiftsZoneDialog(EventMessageSale::create());
    banners->add(gift);
    // A message without a banner is filed under its location and stays out of the rotation, which
    // is what contain asks about. A location with no messages gives null, not an empty array.
    EXPECT_EQ(banners->getMessagesForLocation(EventMessageBannerLocationType::GiftsZoneDialog)->count(), 1u);
    EXPECT_FALSE(banners->getMessagesForLocation(EventMessageBannerLocationType::LobbyRightSide));
    EXPECT_FALSE(banners->contain(gift));
}
