/*
 * Checks when extra experience points are on and how often listeners hear of a change. The fixture
 * registers a counting listener, chooses the device family and offers helpers that load a games
 * bundle or replace the active player. A FakeGame supplies the bets and the zone that the service
 * looks at. Updating the player makes the service compare its modes again, so the tests change the
 * game first and then call updatePlayer().
 */
#include "Classes/Model/Player/ExtraXpService.h"

#include <gtest/gtest.h>

#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Tests/Classes/Features/OpeningGames/FakeGame.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct ExtraXpServiceTest : testing::Test, SampleContent, GameServer {
    struct Listener : engine::Object, ExtraXpServiceListener {
        int updates = 0;
        void onExtraXpModeUpdated() override { ++updates; }
        // Returns the count and sets it to zero, so each check sees only the calls since the one
        // before.
        int take() { return std::exchange(updates, 0); }
    };
    StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    // Base classes are constructed before members, so GameServer is ready by the time the
    // container is asked for the service.
    ExtraXpService* service = IocContainer::sharedInstance()->getExtraXpService();

    ExtraXpServiceTest() {
        service->addListener(listener);
        IocContainer::sharedInstance()->getDeviceTypeRulePolicy()->setDeviceFamily(DeviceFamily::Android);
    }

    /// A platform map of 4 is this device's.
    static void configure() {
        // Two entries fit this device, and the 20 is taken, not the 10; the 30 belongs to another
        // platform map. The list is JSON text inside a JSON string, hence the escaped quotes.
        auto* bundle = GamesBundleParser::parse(R"({"GameConfigurations": [
            {"Key": "SuggestedBetEnabled", "Value": "true"},
            {"Key": "XPMaxTotalBetMultiplierConfig", "Value": "[
                {\"PlatformBitMap\": \"4\", \"XPSuggetedBetExtraPercentage\": \"10\"},
                {\"PlatformBitMap\": \"4\", \"XPSuggetedBetExtraPercentage\": \"20\"},
                {\"PlatformBitMap\": \"2\", \"XPSuggetedBetExtraPercentage\": \"30\"}]"}]})");
        auto* profile = EconomyProfile::create();
        profile->setMaxBetExtraXp(50);
        bundle->setEconomyProfile(profile);
        IocContainer::sharedInstance()->getGamesModel()->updateGamesBundle(bundle);
    }
    static void updatePlayer(long long premiumSeconds = 0) {
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setPremiumXPRationSecondsLeft(premiumSeconds);
        IocContainer::sharedInstance()->getActivePlayerService()->updateActivePlayer(player, false);
    }
};

}  // namespace

TEST_F(ExtraXpServiceTest, followsTheBetOfTheOpenGame) {
    configure();
    // 50 percent extra from the economy profile make a factor of 1 + 50 / 100 = 1.5.
    EXPECT_FLOAT_EQ(service->getMaxBetExtraXpMultiplier(), 1.5f);
    EXPECT_EQ(service->getSuggetedBetExtraXpPercentage(), 20);
    EXPECT_EQ(service->getMaxBetExtraXpPercentage(), -1);
    updatePlayer(60);
    EXPECT_EQ(listener->take(), 0) << "in the lobby";

    auto* game = FakeGame::open(GameZone::create());
    game->suggestedBet = true;
    updatePlayer();
    EXPECT_TRUE(service->isSuggestedBetExtraXpOn());
    EXPECT_EQ(listener->take(), 1);
    game->maxBet = true;
    service->setMaxBetExtraXpOn(true);
    EXPECT_EQ(listener->take(), 2) << "one ends, the other begins";
    game->freeRound = true;
    // No player update comes between the free round and these checks, so the getters must answer
    // for the game as it is now.
    EXPECT_FALSE(service->isMaxBetExtraXpOn());
    EXPECT_FALSE(service->isSuggestedBetExtraXpOn());
}

TEST_F(ExtraXpServiceTest, doublesForTheGameOrThePlayer) {
    auto* zone = GameZone::create();
    zone->setZoneData(ZoneData::create());
    FakeGame::open(zone);
    updatePlayer();
    EXPECT_FALSE(service->isDoubleXpOn());
    // An update that switches no mode on or off stays silent.
    EXPECT_EQ(listener->take(), 0);
    zone->getZoneData()->setRoundXPRatio(2);
    updatePlayer();
    EXPECT_EQ(listener->take(), 1);
    // The ratio goes back to 1 before the player gets premium seconds, so that each of the two
    // sources is shown to double by itself.
    zone->getZoneData()->setRoundXPRatio(1);
    updatePlayer(60);
    EXPECT_TRUE(service->isDoubleXpOn());
}
