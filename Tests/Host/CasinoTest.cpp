#include "Host/Server/Casino.h"

#include <gtest/gtest.h>

#include "Host/Phone/HttpClient.h"
#include "Host/Server/GameServer.h"

namespace {

std::string download(const host::GameServer& server, const std::string& url) {
    return host::sendRequest({.url = url, .connectTimeout = 5, .readTimeout = 5}, server.getPort()).body;
}

}  // namespace

TEST(Casino, hasWhatTheStartNeeds) {
    host::GameServer server;
    openCasino(server, "Content/Server");
    const auto configuration =
        host::GameServer::Json::parse(download(server, "http://games.example/general_configuration.live?timestamp=1"));
    const std::string bundle = configuration.at("WebAssetsURL").get<std::string>() + "games_bundle.zip";
    EXPECT_TRUE(download(server, "http:" + bundle + "?dataDictionaryVersion=1").starts_with("PK"));
}
