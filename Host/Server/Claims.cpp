/*
 * Wraps a giving function so that its last answer for each set of parameters is kept inside the
 * server method and repeated once it gives null.
 */
#include "Host/Server/Claims.h"

#include <map>

namespace host {

using Json = GameServer::Json;

void setClaim(GameServer& server, const std::string& name, std::function<Json()> describePlayer,
              GameServer::Method give) {
    server.setMethod(name, [=, answers = std::map<Json, Json>()](const Json& parameters) mutable -> Json {
        if (const Json answer = give(parameters); !answer.is_null())
            return answers[parameters] = answer;
        const auto known = answers.find(parameters);
        if (known == answers.end())
            return nullptr;
        // Changes a copy; an answer without a Player is itself the player.
        Json answer = known->second;
        (answer.contains("Player") ? answer["Player"] : answer) = describePlayer();
        return answer;
    });
}

}  // namespace host
