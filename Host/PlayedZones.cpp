/*
 * Lists the zones whose games can be created, by looking into each pack for the game's
 * configuration.
 */
#include "Host/PlayedZones.h"

#include "Classes/Games/GameList.h"

namespace host {

std::vector<std::string> getPlayedZones(const std::filesystem::path& packs) {
    std::vector<std::string> zones;
    for (const auto& game : getGameList()) {
        if (!game.createGame)
            continue;
        const std::string id(game.id);
        // Tells whether a pack was found: two packs with the configuration add two zones, none
        // adds the game's own id.
        const std::size_t before = zones.size();
        for (const auto& pack : std::filesystem::directory_iterator(packs))
            if (std::filesystem::exists(pack.path() / (id + "_quellar_game_configuration.plist")))
                zones.push_back(pack.path().filename());
        if (zones.size() == before)
            zones.push_back(id);  // it needs no pack
    }
    return zones;
}

}  // namespace host
