#pragma once

#include "Classes/Model/Social/TopPlayers.h"
#include "Classes/Utils/Text/JsonFields.h"

/// The leaderboards; the answer may wrap them in "d".
class GetTopPlayersParser : public TextParser<GetTopPlayersParser, GameLeaderBoard> {
public:
    using TextParser::parse;
    static GameLeaderBoard* parse(const engine::Dictionary* json);
};
