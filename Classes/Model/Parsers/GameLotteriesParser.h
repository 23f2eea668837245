#pragma once

#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Utils/Text/JsonFields.h"

/// A zone's cross-reward and scatter lotteries.
class GameLotteriesParser : public AbstractJsonParser {
public:
    static GameLotteriesParser* create() { return engine::autoreleased(new GameLotteriesParser); }

    /// From the object under the key, "GameLotteries" for null.
    static GameLotteries* parse(const char* text, const char* key) { return parse(jsonObjectFrom(text), key); }
    static GameLotteries* parse(const engine::Dictionary* json, const char* key);
    static engine::Array* parseGameLotteriesJSON(const engine::Object* array);
    static engine::Array* parseGameLotteries(const engine::Array* array);
};
