#include "Host/Phone/HttpClient.h"

#include <gtest/gtest.h>

#include "Host/Server/GameServer.h"

using host::sendRequest;

TEST(HttpClient, givesUpOnASilentServer) {
    host::GameServer server;
    server.setDocument("/file", [] { return "content"; });
    const auto ask = [&](std::stop_token stop = {}) {
        return sendRequest({.url = "http://far.example/file?q=1", .connectTimeout = 1, .readTimeout = 1},
                           server.getPort(), stop);
    };
    EXPECT_EQ(ask().body, "content");

    server.setTrouble({.delay = std::chrono::seconds(60)});
    const auto late = ask();
    EXPECT_FALSE(late.success);
    EXPECT_GE(late.received - late.sent, 900);
    EXPECT_LT(late.received - late.sent, 5000);

    std::stop_source source;
    source.request_stop();
    EXPECT_FALSE(ask(source.get_token()).success);
}

TEST(HttpClient, saysWhenNobodyListens) {
    const auto reply = sendRequest({.url = "http://far.example/", .connectTimeout = 1, .readTimeout = 1}, 1);
    EXPECT_FALSE(reply.success);
    EXPECT_EQ(reply.code, 0);
}
