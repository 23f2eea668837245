#pragma once

#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Utils/Text/JsonFields.h"

/// The player as the server tells of him. An answer may also bring newer tables for the games bundle.
class PlayerParser : public AbstractJsonParser {
public:
    static PlayerParser* create() { return engine::autoreleased(new PlayerParser); }

    // Null for what is no JSON object.
    static ZuvPlayer* parse(const engine::Data* data) { return parse(data ? data->getBytes() : nullptr); }
    static ZuvPlayer* parse(const engine::String* text) { return parse(text ? text->getCString() : nullptr); }
    static ZuvPlayer* parse(const char* text) { return parse(jsonObjectFrom(text), "Player"); }
    /// The object under the key. Without such a key the dictionary itself is the player: where that can't be, test for
    /// the key first.
    static ZuvPlayer* parse(const engine::Dictionary* json, const char* key);
    static ZuvPlayer* parseNode(const engine::Dictionary* player);

    // Pieces, from the player's object.
    static GameData* parseGameData(const engine::Dictionary* player);
    static engine::Array* parseSCNActions(const engine::Dictionary* player);
    static engine::Array* parseTournamentRewards(const engine::Dictionary* player);
    static ActiveBenefits* parseActiveBenefits(const engine::Dictionary* player);
    static void handleGamesBundleRelatedValues(const engine::Dictionary* player);
};

/// An answer that is the player.
class SettleBonusParser : public TextParser<SettleBonusParser, ZuvPlayer> {
public:
    using TextParser::parse;
    static ZuvPlayer* parse(const engine::Dictionary* json) { return PlayerParser::parseNode(json); }
};

class WhoIsTheKingParser : public TextParser<WhoIsTheKingParser, ZuvPlayer> {
public:
    using TextParser::parse;
    static ZuvPlayer* parse(const engine::Dictionary* json) { return PlayerParser::parse(json, "Player"); }
};
