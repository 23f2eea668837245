/*
 * Recognises the methods of the tournaments server by their exact names, compared by content; a
 * null name is none of them, and a new one has to be listed here.
 */
#include "Classes/Server/SecuredMethods/SecuredMethods.h"

bool SecuredMethods::isTournamentsCall(const engine::String* methodName) {
    static constexpr std::string_view names[] = {TOURNAMENTS_GAME_ZONE_INFO, TOURNAMENTS_LOBBY_INFO,
                                                 TOURNAMENTS_PLAYER_RESULT, TOURNAMENTS_WINS_HISTORY,
                                                 TOURNAMENTS_SETTLE_REWARD};
    return methodName && std::find(std::begin(names), std::end(names), methodName->getText()) != std::end(names);
}
