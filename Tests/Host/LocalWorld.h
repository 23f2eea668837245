#pragma once

#include "Classes/App/IocContainer.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Text/FontLibrary.h"
#include "Host/Phone/Phone.h"
#include "Host/Server/GameServer.h"
#include "Host/World.h"

/// A phone and a game server for the library. Time passes with the frames alone, and with it come the answers.
struct LocalWorld {
    engine::AutoreleasePool pool;
    host::World world;
    host::GameServer server{&world};
    host::Phone phone{server.getPort(), &world};

    LocalWorld() {
        [[maybe_unused]] static const bool hasFonts = (engine::FontLibrary::shared().addFolder("Content/Fonts"), true);
    }
    ~LocalWorld() { host::endLibrary(); }

    /// Plays frames of that length until it holds; false when it doesn't within so many seconds of the world.
    template <class Condition>
    static bool waitFor(Condition condition, float frameSeconds = 0.01f, double patience = 300) {
        for (double passed = 0; passed < patience; passed += frameSeconds) {
            if (condition())
                return true;
            engine::AutoreleasePool frame;
            engine::Director::sharedDirector()->stepFrame(frameSeconds);
        }
        return condition();
    }
};
