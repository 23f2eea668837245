/*
 * Checks how a lobby banner turns over to a new message, hands a click to its delegate and shows
 * the download of the game that its message opens. The fixture puts one banner on the scene, and
 * the tests drive it with messages, download calls and stepped time. A message first waits as the
 * next one and becomes the active one later in the turn, so tests that need it active step through
 * the whole turn first.
 */
#include "Classes/Lobby/GameSelector/GameSelectorBanner.h"

#include "Engine/Text/Label.h"
#include "Tests/Classes/Lobby/GameSelector/GameIcons.h"

namespace {

struct BannerOwner : engine::Object, GameSelectorBannerDelegate {
    void gameSelectorBannerClicked(EventMessage* message) override { clicked = message; }
    StrongPointer<EventMessage> clicked;
};

struct LobbyBanner : GameIcons {
    LobbyBanner() {
        localize(R"({"GameSelector_Banner_Open_From_Rank": "From level %d",
                     "GameSelector_Banner_Featured_From_Rank": "Yours from level %d"})");
        banner->setDelegate(owner);
        banner->setContentSize(200, 400);
        scene->addChild(banner);
        step();
    }

    /// A banner that opens a game.
    EventMessage* makeMessage(int zoneId) const {
        auto* message = EventMessage::create();
        message->setData(EventMessageData::create());
        message->getData()->setBanner(EventMessageBanner::create());
        message->getData()->getBanner()->setZoneId(zoneId);
        message->setTemplatePath(engine::String::create("offers/game.json"));
        return message;
    }
    void show(EventMessage* message) {
        banner->setCurrentBanner(message, true);
        // Twelve steps of 0.1 make 1.2 seconds, enough for the turn to end and the message to
        // become active.
        step(0.1f, 12);
    }

    StrongPointer<BannerOwner> owner = engine::autoreleased(new BannerOwner);
    GameSelectorBanner* banner = GameSelectorBanner::create();
};

}  // namespace

TEST_F(LobbyBanner, turnsOverToTheNextMessage) {
    const StrongPointer<EventMessage> message = makeMessage(0);
    banner->setCurrentBanner(message, true);
    // After 0.4 seconds the banner is caught in mid-turn: it has narrowed to less than half its
    // width and the message is still waiting.
    step(0.1f, 4);
    EXPECT_LT(banner->getContentNode()->getScaleX(), 0.5f);
    EXPECT_EQ(banner->getNextEventMessage(), message);
    EXPECT_FALSE(banner->getActiveEventMessage());
    step(0.1f, 8);
    EXPECT_EQ(banner->getContentNode()->getScaleX(), 1);
    EXPECT_EQ(banner->getActiveEventMessage(), message);
    EXPECT_TRUE(banner->getDefaultBannerSprite()->isVisible()) << "its pictures aren't there yet";
    // This is the middle of the 200 by 400 banner.
    tap({100, 200});
    EXPECT_EQ(owner->clicked, message);

    show(nullptr);
    EXPECT_FALSE(banner->getActiveEventMessage());
}

TEST_F(LobbyBanner, leavesNothingOfABannerThatEndedMeanwhile) {
    const StrongPointer<GameZone> zone = makeZone(7);
    zone->setFeatured(true);
    setGames({zone});
    show(makeMessage(7));
    banner->onDownloadStarted(zone);
    ASSERT_TRUE(banner->getRibbonSprite());
    // Removing the banner ends the scene's hold on it, so this pointer keeps it alive until it is
    // added again.
    const StrongPointer<GameSelectorBanner> kept = banner;
    scene->removeChild(banner);
    scene->addChild(banner);
    // Even after time for a full turn, the ribbon and the progress of game 7 must not come back.
    step(0.1f, 12);
    EXPECT_FALSE(banner->getRibbonSprite());
    EXPECT_FALSE(banner->getProgressTimer()->isVisible());
    EXPECT_TRUE(banner->getDefaultBannerSprite()->isVisible());
}

TEST_F(LobbyBanner, followsTheDownloadOfItsGame) {
    const StrongPointer<GameZone> zone = makeZone(7);
    const StrongPointer<GameZone> other = makeZone(8);
    setGames({zone, other});
    show(makeMessage(7));
    EXPECT_FALSE(banner->getProgressTimer()->isVisible());
    // Game 8 is in the bundle too, but the message opens game 7. Calls about 8 therefore change
    // nothing, and its 80 percent below leaves the bar at 40.
    banner->onDownloadStarted(other);
    EXPECT_FALSE(banner->getProgressTimer()->isVisible());
    banner->onDownloadStarted(zone);
    banner->onDownloadProgress(zone, 40, nullptr);
    banner->onDownloadProgress(other, 80, nullptr);
    EXPECT_TRUE(banner->getProgressTimer()->isVisible());
    EXPECT_EQ(banner->getProgressTimer()->getPercentage(), 40);
    banner->onDownloadComplete(zone);
    EXPECT_FALSE(banner->getProgressTimer()->isVisible());
}
