#pragma once

#include "Classes/Model/TopPlayers.h"
#include "Classes/Services/RemoteEngine/Parsers/JsonFields.h"

/// The leaderboards; the answer may wrap them in "d".
class GetTopPlayersParser : public TextParser<GetTopPlayersParser, GameLeaderBoard> {
public:
    using TextParser::parse;
    static GameLeaderBoard* parse(const engine::Dictionary* json);
};
