/*
 * Checks three kinds of decision behind preloading game resources: whether a zone's minimum rank
 * is near enough to the player's, whether a zone may be downloaded unasked, and whether a player's
 * rank has risen. Players and zones are built by hand with fixed ids, and the settings are changed
 * through the fixture's configuration. The zone id 7 ties the zone under test to the removal time
 * saved for it.
 */
#include "Classes/Features/OpeningGames/PlayerServiceResourcesQueueMediator.h"

#include <gtest/gtest.h>

#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;
using Mediator = PlayerServiceResourcesQueueMediator;

namespace {

struct PreloadingTest : testing::Test, SampleContent, GameServer {
    static StrongPointer<ZuvPlayer> playerOfRank(const char* rank) {
        auto* player = ZuvPlayer::create();
        player->setUserId(5);
        player->setRank(rank ? String::create(rank) : nullptr);
        return player;
    }
    static StrongPointer<GameZone> zoneFrom(int rank) {
        auto* zone = GameZone::create();
        zone->setZoneId(7);
        zone->setMinRank(String::create(std::to_string(rank)));
        zone->setZoneData(ZoneData::create());
        return zone;
    }
};

}  // namespace

TEST_F(PreloadingTest, looksAheadOfTheRank) {
    const auto player = playerOfRank("10");
    const auto isNear = [&](int rank) {
        return Mediator::isGameZoneRankProperForResourcesPackPreloading(zoneFrom(rank), player);
    };
    EXPECT_FALSE(isNear(11)) << "the server allows it";
    configuration->setAutoDownloadNextUnlockedGames(true);
    // For a player of rank 10 the window reaches from 10 to 12, so 9 is already behind and 13
    // still too far.
    struct {
        int rank;
        bool near;
    } cases[] = {{0, false}, {9, false}, {10, true}, {12, true}, {13, false}};
    for (auto [rank, near] : cases)
        EXPECT_EQ(isNear(rank), near) << rank;
    EXPECT_FALSE(Mediator::isGameZoneRankProperForResourcesPackPreloading(zoneFrom(1), nullptr));
}

TEST_F(PreloadingTest, leavesRemovedPacksAloneForAWhile) {
    const auto zone = zoneFrom(0);
    configuration->setIgnoreAutoDownloadAfterRemoveMinutes(60);
    EXPECT_FALSE(Mediator::isGameZoneProperForAutoDownload(zone));
    zone->getZoneData()->setAutoDownload(true);
    EXPECT_TRUE(Mediator::isGameZoneProperForAutoDownload(zone)) << "never removed";
    // The removal was just now, well within the 60 minutes, so the zone is refused. A setting of
    // -1 lifts the wait although the saved time is still there.
    SettingsManager::saveGameRemovalTimestamp(7);
    EXPECT_FALSE(Mediator::isGameZoneProperForAutoDownload(zone));
    configuration->setIgnoreAutoDownloadAfterRemoveMinutes(-1);
    EXPECT_TRUE(Mediator::isGameZoneProperForAutoDownload(zone));
}

TEST_F(PreloadingTest, onlyAHigherRankCounts) {
    // "9" to "10" must count as a rise, which a comparison as text would miss. A missing rank on
    // either side counts as no change.
    struct {
        const char *previous, *current;
        bool changed;
    } cases[] = {
        {"9", "10", true}, {"10", "10", false}, {"10", "9", false}, {nullptr, "3", false}, {"3", nullptr, false}};
    for (auto [previous, current, changed] : cases)
        EXPECT_EQ(Mediator::isPlayerRankChanged(playerOfRank(previous), playerOfRank(current)), changed);
    EXPECT_FALSE(Mediator::isPlayerRankChanged(nullptr, playerOfRank("3")));
}
