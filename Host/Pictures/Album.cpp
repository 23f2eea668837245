/*
 * Plays each wanted walk in a freshly built program and has a Tour write the pictures along the
 * way. takePictures picks the walks by the names asked for and hands them one by one to play. That
 * builds a Program, brings the player to the starting point with begin, runs the walk's own
 * function and turns a Tour::Stop into a false result. A walk that stops doesn't keep later ones
 * from being played.
 */
#include "Host/Pictures/Album.h"

#include <algorithm>
#include <cstdio>

#include "Classes/App/AppDelegate.h"
#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Random.h"
#include "Engine/Director/Director.h"
#include "Host/NewPlayer.h"
#include "Host/Phone/Phone.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"
#include "Host/Server/Casino.h"
#include "Host/Server/GameServer.h"
#include "Host/World.h"

namespace host {

namespace {

/// A program that nobody has played yet, with its phone and server.
struct Program {
    Program(const Walk& walk, const std::function<void()>& openScreen) {
        openCasino(server, "Server", 1, walk.guest, walk.occasions);
        world.setConnection({.quickest = 0.05, .slowest = 0.05});  // no request changes when the others are answered
        openScreen();
    }
    // The body runs before the members are destroyed, so the library ends while application, phone
    // and server are still there.
    ~Program() { endLibrary(); }

    // The order matters: server and phone take the address of world, and phone asks server for its
    // port. Members are destroyed in reverse, so the pool goes last.
    engine::AutoreleasePool pool;
    NewPlayer player;
    World world;
    GameServer server{&world};
    Phone phone{server.getPort(), &world};
    AppDelegate application;
};

/// Brings the player to where the walk begins.
void begin(const Walk& walk, const Tour& tour, Program& program) {
    if (walk.from != Walk::From::Start)
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);  // no question in between
    program.application.run();
    if (walk.from == Walk::From::Start)
        return;
    tour.waitFor("the lobby", [] { return gui()->isOnLobby(); });
    SettingsManager::setUserConnectedToFacebook(true, engine::String::create("60982"), engine::String::create("token"));
    // A starting point other than Start and Lobby gets to the lobby too, but its popups are left
    // open.
    if (walk.from == Walk::From::Lobby) {
        tour.waitForPopup("the first greeting");
        tour.closePopups();
        tour.askForPrizes();
        tour.closePopups();
        tour.wait(4);
        tour.closePopups();
    }
    engine::seedRandom(1);  // the way there leaves no traces
}

bool isWanted(const Walk& walk, const std::vector<std::string>& names) {
    // One matching picture is enough to have the whole walk played: "daily-bonus-win" alone brings
    // all the steps before it too.
    return names.empty() || std::any_of(walk.pictures.begin(), walk.pictures.end(), [&](const std::string& picture) {
               return std::find(names.begin(), names.end(), picture) != names.end();
           });
}

/// Says so when there is no such picture.
bool areKnown(const std::vector<std::string>& names, const Walks& walks) {
    for (const auto& name : names)
        if (std::none_of(walks.begin(), walks.end(), [&](const Walk& walk) { return isWanted(walk, {name}); })) {
            std::fprintf(stderr, "There is no picture %s\n", name.c_str());
            return false;
        }
    return true;
}

std::vector<std::string> withWholeGames(std::vector<std::string> names, const Walks& walks) {
    // An empty list stays empty here, so it still means all pictures.
    for (const auto& walk : walks)
        if (!walk.game.empty() && std::ranges::count(names, walk.game) > 0)
            names.insert(names.end(), walk.pictures.begin(), walk.pictures.end());
    return names;
}

}  // namespace

bool play(const Walk& walk, const std::filesystem::path& folder, const std::vector<std::string>& names,
          const std::function<void()>& openScreen, const Tour::Camera& camera) {
    // Declared before the tour, which holds a pointer to its server, and so destroyed after it.
    Program program(walk, openScreen);
    Tour tour(folder, names, &program.server);
    try {
        begin(walk, tour, program);
        // The camera comes after begin, so it gets nothing of the way there.
        tour.film(camera);
        walk.play(tour);
        tour.film(nullptr);
        tour.expectNoFaults();
    } catch (const Tour::Stop& stop) {
        std::fprintf(stderr, "%s: %s\n", walk.pictures.front().c_str(), stop.what());
        tour.film(nullptr);
        // A walk that begins with "daily-bonus" leaves "stopped-daily-bonus".
        tour.write("stopped-" + walk.pictures.front());
        return false;
    }
    return true;
}

bool takePictures(const std::filesystem::path& folder) {
    const Tour tour(folder);
    for (int second = 1; second <= 4; ++second) {
        tour.wait(1);
        tour.write(std::to_string(second));
    }
    return true;
}

bool takePictures(const std::filesystem::path& folder, const std::vector<std::string>& wanted,
                  const std::function<void()>& openScreen) {
    const Walks walks = allWalks();
    bool done = areKnown(wanted, walks);
    const auto names = withWholeGames(wanted, walks);
    for (const auto& walk : walks) {
        if (!isWanted(walk, names))
            continue;
        // play stands on the left of the && so that it also runs after an earlier walk has failed.
        done = play(walk, folder, names, openScreen) && done;
    }
    return done;
}

}  // namespace host
