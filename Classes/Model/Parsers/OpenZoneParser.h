#pragma once

#include "Classes/Model/Rounds/Gameplay.h"
#include "Classes/Utils/Text/JsonFields.h"

/// All that a game needs before its first spin.
class OpenZoneParser : public AbstractJsonParser {
public:
    static OpenZoneParser* create() { return engine::autoreleased(new OpenZoneParser); }

    /// Null for what is no JSON object.
    static GameplayData* parse(const engine::Data* data, const GameZone* zone);
    static GameplayData* parse(const engine::String* text, const GameZone* zone);
    static GameplayData* parse(const char* text, const GameZone* zone);

    static engine::Array* parsePayTable(const engine::Dictionary* json);
    static engine::Array* parseBonusOptions(const engine::Dictionary* json);
    /// Under "Settings" for a null key.
    static SpinsQueue* parseSpinsQueue(const engine::Dictionary* json, const char* key);
    static RoundProperties* parseRoundProperties(const engine::Dictionary* json, const GameZone* zone);
};
