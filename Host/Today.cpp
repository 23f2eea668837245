/*
 * Sets up the casino with the occasions of the date or with a single chosen one, and then opens
 * what that occasion has to show. beginWith leaves the order in toOpen; passFrame, meant to be
 * called again and again, waits for a quiet lobby and has open carry it out. It also registers a
 * debug command for each occasion.
 */
#include "Host/Today.h"

#include <chrono>
#include <random>

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Engine/Director/Director.h"
#include "Host/Phone/Phone.h"
#include "Host/Server/Casino.h"
#include "Host/Server/GameServer.h"

namespace host {

Today::Today(GameServer& server, Phone& phone, std::string serverFolder)
    : server(server), phone(phone), serverFolder(std::move(serverFolder)) {}

void Today::openCasino() {
    const auto day = std::chrono::floor<std::chrono::days>(std::chrono::system_clock::now());
    // The number of the day is the seed, so the same date draws the same occasions at every start.
    // Days change at midnight UTC, not local time.
    std::mt19937 random(static_cast<std::uint32_t>(day.time_since_epoch().count()));
    host::openCasino(server, serverFolder, engine::arc4random(), "", Occasions::draw(serverFolder, random));
}

void Today::beginWith(const std::string& occasion) {
    host::openCasino(server, serverFolder, engine::arc4random(), "greeted", {occasion});
    // Sent after the casino is opened, so that the new one gets it.
    const nlohmann::json refusal = {{"MissionId", "mission-1"}, {"Action", "skip"}};  // it would greet him, too
    server.ask("UpdateBoosterMultiplierMission", nlohmann::json::array({refusal.dump()}));
    toOpen = Occasions(serverFolder, {occasion}).read("start");
}

void Today::passFrame() {
    if (!locator()->getGUIManager()->isOnLobby()) {
        // A game counts as opened only once the player is in it; a message keeps waiting for the
        // lobby.
        if (toOpen.contains("Game") && locator()->getGUIManager()->isInGame())
            toOpen = {};
        return;
    }
    addCommands();
    if (!toOpen.empty() && engine::Director::sharedDirector()->getPopupsQueue()->isEmpty())
        open();
}

void Today::open() {
    if (toOpen.contains("Message")) {
        // Emptied before the message is sent, so it goes out once.
        const auto start = std::exchange(toOpen, {});
        return phone.tell(start["Message"], start["Parameters"]);
    }
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    // toOpen still holds the game while it loads, and this keeps later frames from launching it
    // again.
    if (launcher->getLaunchingGameZone())
        return;
    const std::string game = toOpen["Game"];  // until it is there: the lobby may not be ready yet
    for (auto* zone : locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
        if (zone->getName()->getText() == game)
            launcher->launch(zone, false);
}

/// The panel forgets them with the library's other objects.
void Today::addCommands() {
    auto* commands = locator()->getControllers()->getDebugInfoController();
    // Registers once for each controller: a new address means a new panel without the commands.
    // The old pointer is only compared, never followed.
    if (std::exchange(panel, commands) == commands)
        return;
    for (const auto& occasion : Occasions::all(serverFolder))
        commands->registerDebugAction(("Begin with " + occasion).c_str(), this, [=, this] {
            // The casino is replaced before the new login, which then meets the chosen occasion.
            beginWith(occasion);
            locator()->getApplicationBootstrapper()->reloginToFacebook(false);
        });
}

}  // namespace host
