#pragma once

#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Utils/Text/JsonFields.h"

/// The player's state in one game: comes with its opening, every spin and the settlements.
class PlayerZoneParser : public TextParser<PlayerZoneParser, PlayerZone> {
public:
    using TextParser::parse;
    /// From an answer that has a "PlayerZone"; null otherwise.
    static PlayerZone* parse(const engine::Dictionary* answer);
    static PlayerZoneData* parsePlayerZoneData(const engine::Dictionary* zone);
    /// The same values under numbers; 0 for a key that is none.
    static engine::Dictionary* getDictionaryWithIntKeys(const engine::Dictionary* dictionary);
};
