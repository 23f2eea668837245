#include "Host/Server/Casino.h"

#include <fstream>
#include <iterator>

#include "Classes/Utils/BuildSettings.h"
#include "Host/Server/Archive.h"
#include "Host/Server/GameServer.h"

namespace host {

namespace {

using Json = GameServer::Json;

constexpr const char* dataDictionaryVersion = "1";

/// What the server remembers. Its methods share it; one of them runs at a time.
struct Casino {
    Json player;
    Json dataDictionary;  // the games bundle
    Json jackpots;
};
using SharedCasino = std::shared_ptr<Casino>;

std::string readFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

Json generalConfiguration(int port) {
    const std::string here = "//127.0.0.1:" + std::to_string(port);
    return {{"SCNAppUniqueKey", BuildSettings::appUniqueKey},
            {"WebServerURL", here + "/"},
            {"WebServicePath", "service/"},
            {"WebAssetsURL", here + "/web/"},
            {"MobieAssetsURL", here + "/mobile/"},
            {"DataDictionaryVersion", dataDictionaryVersion},
            {"CompressionType", 3},
            {"AppVersions", Json::array({{{"Platform", 2}, {"Latest", "9.0.0"}, {"Required", "9.0.0"}}})}};
}

void addStartUp(GameServer& server, const SharedCasino& casino) {
    server.setDocument("/general_configuration.live",
                       [port = server.getPort()] { return generalConfiguration(port).dump(); });
    server.setDocument("/web/games_bundle.zip", [casino] {
        return makeArchive({{"games_bundle.json", casino->dataDictionary.dump()}});
    });
    for (const char* method : {"Login", "LoginDevice", "LoginQuick"})
        server.setMethod(method, [casino](const Json&) -> Json {
            return {{"Player", casino->player},
                    {"PendingRequest", casino->player["PendingRequests"]},
                    {"SessionData", "session"},
                    {"DeviceSettings", R"({"AllowNotifications":true})"},
                    {"DataDictionary", casino->dataDictionary}};
        });
}

/// Between two questions other players have played for them.
void addJackpots(GameServer& server, const SharedCasino& casino) {
    server.setMethod("GetJackpotInfo", [casino](const Json&) -> Json {
        for (auto& jackpot : casino->jackpots)
            jackpot["Payout"] = jackpot["Payout"].get<long long>() * 1003 / 1000;
        return {{"JackpotsState", casino->jackpots}, {"JackpotWinners", Json::array()}};
    });
}

}  // namespace

void openCasino(GameServer& server, const std::string& folder) {
    const auto casino = std::make_shared<Casino>();
    casino->player = Json::parse(readFile(folder + "/player.json"));
    casino->dataDictionary = Json::parse(readFile(folder + "/games_bundle.json"));
    casino->jackpots = Json::parse(readFile(folder + "/jackpots.json"));
    addStartUp(server, casino);
    addJackpots(server, casino);
}

}  // namespace host
