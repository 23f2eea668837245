/*
 * Sends requests to a local game server and to a port where nobody listens, and checks that
 * failures come back as a reply.
 */
#include "Host/Phone/HttpClient.h"

#include <gtest/gtest.h>

#include "Host/Server/GameServer.h"

using host::sendRequest;

TEST(HttpClient, givesUpOnASilentServer) {
    host::GameServer server;
    server.setDocument("/file", [] { return "content"; });
    const auto ask = [&](int patience, std::stop_token stop = {}) {
        return sendRequest({.url = "http://far.example/file?q=1", .connectTimeout = 60, .readTimeout = patience},
                           server.getPort(), stop);
    };
    EXPECT_EQ(ask(60).body, "content");

    server.setTrouble({.delay = std::chrono::hours(1)});
    const auto late = ask(1);
    EXPECT_FALSE(late.success);
    // The patience is one second, and 900 leaves some room for the clocks.
    EXPECT_GE(late.received - late.sent, 900);

    std::stop_source source;
    // The stop is requested beforehand, so neither the server's hour nor the 60 seconds of
    // patience may be waited out.
    source.request_stop();
    EXPECT_FALSE(ask(60, source.get_token()).success);
}

TEST(HttpClient, saysWhenNobodyListens) {
    const auto reply = sendRequest({.url = "http://far.example/", .connectTimeout = 1, .readTimeout = 1}, 1);
    EXPECT_FALSE(reply.success);
    EXPECT_EQ(reply.code, 0);
}
