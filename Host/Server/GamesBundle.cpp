/*
 * Builds the lobby's bundle by laying three descriptions of each game over each other: what its
 * machine reports, what every game shares and what its own file says, where the later one wins.
 * The finished zones must have distinct ids; they are sorted by OrderId and put under one parent
 * zone in games_bundle.json.
 */
#include "Host/Server/GamesBundle.h"

#include <algorithm>
#include <cstdint>
#include <fstream>
#include <set>
#include <stdexcept>

#include "Host/Server/Catalogue.h"
#include "Host/Server/SlotMachine.h"

namespace host {

using Json = nlohmann::json;

namespace {

/// The same for a name whatever other games there are: phones remember games by their ids.
int idOf(const std::string& name) {
    // FNV-1a, whose multiplication is meant to wrap at 32 bits. The remainder brings the id into
    // 1000 to 1000999.
    constexpr std::uint32_t start = 2166136261, prime = 16777619, firstId = 1000, ids = 1000000;
    std::uint32_t hash = start;
    for (const unsigned char letter : name)
        hash = (hash ^ letter) * prime;
    return static_cast<int>(firstId + hash % ids);
}

Json zoneOf(const std::string& name, const Json& own, const Json& every, const SlotMachine& machine) {
    Json zone = {{"ZoneId", idOf(name)}, {"Name", name}};
    zone["ZoneData"] = machine.getZoneData();
    // The order matters: a patch overwrites what stands there, and a null in it removes the key.
    zone.merge_patch(every);
    zone.merge_patch(own);
    return zone;
}

}  // namespace

Json readGamesBundle(const std::string& folder, SlotMachines& machines) {
    constexpr const char* root = "every_game";
    constexpr int behindTheOthers = 10000;
    const Json files = readCatalogue(folder + "/Zones");
    std::vector<Json> zones;
    std::set<int> ids;
    for (const auto& [name, own] : files.items()) {
        if (name == root)
            continue;
        zones.push_back(zoneOf(name, own, files.at(root), machines[name]));
        Json& data = zones.back()["ZoneData"];
        // The size already counts this game, so the first in the folder would get 10001, the
        // second 10002.
        if (!data.contains("OrderId"))
            data["OrderId"] = behindTheOthers + zones.size();
        // Two names may hash to the same id, or a file may set one that is taken.
        if (!ids.insert(zones.back()["ZoneId"].get<int>()).second)
            throw std::runtime_error("Zones/" + name + ".json: another game has its ZoneId");
    }
    std::ranges::sort(zones, {}, [](const Json& zone) { return zone["ZoneData"]["OrderId"].get<int>(); });
    Json bundle = Json::parse(std::ifstream(folder + "/games_bundle.json"));
    bundle["GameZones"] = Json::array({{{"ZoneId", 1}, {"Name", "games"}, {"SubZones", zones}}});
    return bundle;
}

}  // namespace host
