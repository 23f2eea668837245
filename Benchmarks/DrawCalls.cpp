// How many calls to a phone's GPU a frame takes in the lobby, in the daily bonus and in a game, and its CPU time here,
// software rendering and all. Phones pay for each call: no screen may need more than 40.
//
// To be run from the project's folder.

#include <cstdio>
#include <filesystem>

#include "Benchmarks/Frames.h"
#include "Classes/App/AppDelegate.h"
#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Render/GLRenderer.h"
#include "Engine/Render/GLView.h"
#include "Host/NewPlayer.h"
#include "Host/Phone/Phone.h"
#include "Host/Pictures/Tour.h"
#include "Host/Server/Casino.h"
#include "Host/Server/GameServer.h"
#include "Host/World.h"

using engine::Director;

namespace {

constexpr unsigned mostCalls = 40;

/// False when it takes too many.
bool measure(const char* screen) {
    const auto drawFrame = [] {
        const engine::AutoreleasePool frame;
        Director::sharedDirector()->stepFrame(1 / 60.0f);
    };
    auto renderer = engine::GLRenderer::create();
    renderer->setTexturesPerCall(engine::GLRenderer::mostTextures);
    Director::sharedDirector()->setRenderer(std::move(renderer));
    drawFrame();
    const unsigned calls = Director::sharedDirector()->getRenderer()->getDrawCalls();
    Director::sharedDirector()->setRenderer(engine::GLRenderer::create());
    drawFrame();
    const double time = timeOfFrame(drawFrame);
    Director::sharedDirector()->getRenderer()->setScreenSeen(false);
    std::printf("%s: %u calls, %.2f ms a frame\n", screen, calls, time);
    return calls <= mostCalls;
}

}  // namespace

int main() {
    std::filesystem::current_path("Content");
    const auto view = engine::GLView::open("Draw calls", {1136, 640});
    if (!view)
        return 1;
    const engine::AutoreleasePool pool;
    const host::NewPlayer newPlayer;
    host::World world;
    host::GameServer server(&world);
    const host::Phone phone(server.getPort(), &world);
    AppDelegate application;
    host::openCasino(server, "Server", 1);
    Director::sharedDirector()->setFrameSize(view->getPixels());
    Director::sharedDirector()->setRenderer(engine::GLRenderer::create());
    SettingsManager::setLaunchesSinceLastFBConnectDialog(1);  // no question in between
    application.run();

    const host::Tour tour(std::filesystem::temp_directory_path(), {}, &server);  // it takes no pictures
    tour.waitFor("the lobby", [] { return locator()->getGUIManager()->isOnLobby(); });
    tour.waitForPopup("the first greeting");
    tour.closePopups();
    bool isGood = measure("Lobby");
    tour.getLobby()->onDailyBonusBtnClicked(nullptr);
    tour.waitForPopup("the daily bonus");
    isGood &= measure("Daily bonus");
    tour.closePopups();
    tour.openGame("wonderland");
    isGood &= measure("Wonderland");
    host::endLibrary();
    return isGood ? 0 : 1;
}
