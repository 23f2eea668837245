#pragma once

#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Utils/Text/JsonFields.h"

/// What a daily bonus, a dynamic bonus or a roulette gave.
class GameLotteryParser : public TextParser<GameLotteryParser, GameLotteryCallback> {
public:
    using TextParser::parse;
    static GameLotteryCallback* parse(const engine::Dictionary* json);
};

/// A play of a dynamic lottery.
class PlayDynamicLotteryParser : public TextParser<PlayDynamicLotteryParser, PlayDynamicLotteryCallback> {
public:
    using TextParser::parse;
    static PlayDynamicLotteryCallback* parse(const engine::Dictionary* json);
};
