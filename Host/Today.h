#pragma once

#include <nlohmann/json.hpp>
#include <string>

#include "Engine/Base/Object.h"

namespace host {

class GameServer;
class Phone;

/// What the casino has on the day that the program is played. A developer begins with an occasion of his choice, at the
/// start or by a command of the panel: nothing else greets him, and what it has to be seen in opens by itself.
class Today : public engine::Object {
public:
    Today(GameServer& server, Phone& phone, std::string serverFolder);

    /// With the occasions of the date.
    void openCasino();
    void beginWith(const std::string& occasion);
    void passFrame();

private:
    void addCommands();
    void open();

    GameServer& server;
    Phone& phone;
    const std::string serverFolder;
    nlohmann::json toOpen;  // once the lobby is quiet
    const void* panel = nullptr;
};

}  // namespace host
