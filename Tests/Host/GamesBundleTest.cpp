/*
 * Writes small zone files into a temporary folder and checks the bundle that the server's reader
 * makes of them. A value comes from the zone's own file, else from every_game, else from the slot
 * machine. Ids are either given in a file or handed out by the reader.
 */
#include "Host/Server/GamesBundle.h"

#include <gtest/gtest.h>

#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotMachine.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

namespace {

using Json = nlohmann::json;

struct GamesBundles : testing::Test {
    GamesBundles() {
        write("games_bundle", "{}");
        write("Zones/every_game", R"({"MinRank": "1", "ZoneData": {"BigWinMult": 10}})");
    }
    void write(const std::string& name, const char* text) const { folder.write(name + ".json", text); }
    Json read() const {
        host::SlotMachines machines(host::readCatalogue("Content/Server/SlotMachines"));
        return host::readGamesBundle(folder.path(""), machines)["GameZones"][0]["SubZones"];
    }

    const TemporaryFolder folder;
};

}  // namespace

TEST_F(GamesBundles, takeFromTheMachineWhatAFileLeavesOut) {
    // The null takes the default away: every_game sets BigWinMult to 10, yet the expected zone has
    // no such key.
    write("Zones/wonderland", R"({"ZoneId": 7, "ZoneData": {"OrderId": 1, "BigWinMult": null}})");
    write("Zones/anew", R"({"ZoneData": {"MaxCards": 3}})");
    const Json before = read();
    ASSERT_EQ(before.size(), 2u);
    EXPECT_EQ(
        before[0],
        Json({{"ZoneId", 7},
              {"Name", "wonderland"},
              {"MinRank", "1"},
              {"ZoneData",
               {{"OrderId", 1}, {"MaxCards", 25}, {"NumOfReels", 5}, {"NumOfStopLines", 3}, {"HasBonus", true}}}}));
    EXPECT_EQ(before[1]["ZoneData"]["MaxCards"], 3);
    write("Zones/abbey", R"({"ZoneData": {}})");
    const Json after = read();
    // The new file moves "anew" from place 1 to place 2, and its id must not follow the place.
    EXPECT_EQ(after[2]["ZoneId"], before[1]["ZoneId"]) << "phones remember it";
}

TEST_F(GamesBundles, nameAGameThatTakesAnothersId) {
    write("Zones/first", R"({"ZoneId": 7, "ZoneData": {}})");
    write("Zones/second", R"({"ZoneId": 7, "ZoneData": {}})");
    EXPECT_THROW(read(), std::runtime_error);
}
