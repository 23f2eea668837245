#pragma once

#include "Host/Phone/Store.h"
#include "Tests/Host/Visit.h"

/// Two players with one phone: the one is here, the other comes when the connection has failed. Each has his own
/// casino, and the server takes every call for one of him who has logged in last.
struct SharedPhone : Visit {
    enum Name { Ada, Robin };
    host::GameServer casinos[2];
    Name next = Ada;
    // On the server's threads:
    std::atomic<Name> present = Ada;
    std::atomic<bool> isDeaf = false;  // until the next login

    explicit SharedPhone(const host::Occasions::Names& occasions = {}) {
        constexpr std::uint32_t seed = 1;
        host::openCasino(casinos[Ada], "Content/Server", seed, "", occasions);
        host::openCasino(casinos[Robin], "Content/Server", seed, "neighbour", occasions);
        host::openCasino(server, "Content/Server");
        server.setReview([this](const std::string& name, const Json& parameters, const auto&) {
            if (name.starts_with("Login")) {
                present = next;
                isDeaf = false;
            }
            return isDeaf ? Json() : answerTo(present, name, parameters);
        });
        start();
        EXPECT_TRUE(taps("COLLECT"));
        EXPECT_TRUE(closesAll());
    }

    /// On the server's threads.
    virtual Json answerTo(Name player, const std::string& method, const Json& parameters) {
        return casinos[player].ask(method, parameters);
    }

    /// In place of who is here, as the settings do. The connection is back before the login.
    void logIn(Name player) {
        next = player;
        auto* bootstrapper = locator()->getApplicationBootstrapper();
        bootstrapper->reloginToFacebook(false);
        server.setTrouble({});
        ASSERT_TRUE(waitFor([=] { return bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
    }
    /// The program ends, and another player starts it.
    void restartAs(Name player) {
        next = player;
        host::endLibrary();
        server.setTrouble({});
        start();
    }
    void loseConnection() {
        server.setTrouble({.status = 503});
        isDeaf = true;
    }
    double coinsOf(Name player) { return casinos[player].ask("PullGamePlayer", Json::array())["Credits"]; }
};
