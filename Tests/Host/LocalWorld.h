#pragma once

#include <chrono>
#include <thread>

#include "Classes/App/IocContainer.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Host/Phone/Phone.h"
#include "Host/Server/GameServer.h"

/// A phone and a game server for the library, which runs on the test's own thread.
struct LocalWorld {
    engine::AutoreleasePool pool;
    host::GameServer server;
    host::Phone phone{server.getPort()};

    ~LocalWorld() {
        IocContainer::reset();
        engine::Director::reset();
        IocContainer::reset();  // the last scene has taken leave of some
    }

    /// Plays frames of that length until it holds; false when it doesn't within half a minute.
    template <class Condition>
    static bool waitFor(Condition condition, float frameSeconds = 0.01f) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            engine::AutoreleasePool frame;
            engine::Director::sharedDirector()->stepFrame(frameSeconds);
        }
        return condition();
    }
};
