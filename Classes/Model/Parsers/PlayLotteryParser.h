#pragma once

#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Engine/Base/Selector.h"

class GameZone;

/// A spin as the server decided it. Absent lists are null; entries that are no objects are skipped.
class PlayLotteryParser : public AbstractJsonParser {
public:
    using Selector = engine::Selector<PlayLotteryCallback*, engine::Dictionary*>;

    static PlayLotteryParser* create() { return engine::autoreleased(new PlayLotteryParser); }

    /// At once; null for what is no JSON object.
    PlayLotteryCallback* parse(const engine::Data* data) { return parse(data ? data->getBytes() : nullptr); }
    PlayLotteryCallback* parse(const engine::String* text) { return parse(text ? text->getCString() : nullptr); }
    PlayLotteryCallback* parse(const char* text);
    PlayLotteryCallback* parse(const engine::Dictionary* json);
    /// Spread over several frames; then the selector gets the spin and null. A call before that replaces this one.
    void parse(const char* text, engine::Object* target, Selector selector);

    // ---- Pieces, each from the object that holds its member

    static Scatter* parseScatter(const char* text) { return parseScatter(jsonObjectFrom(text)); }
    static Scatter* parseScatter(const engine::Dictionary* json);
    static engine::Array* parseSelectionBonus(const char* text) { return parseSelectionBonus(jsonObjectFrom(text)); }
    static engine::Array* parseSelectionBonus(const engine::Dictionary* json);
    static engine::Array* parseWinningLines(const engine::Dictionary* json);
    static engine::Array* parseIcons(const engine::Dictionary* json) { return parsePlayLotteryList(json, "Icons"); }
    static engine::Array* parseWheels(const engine::Dictionary* json);
    static engine::Array* parseCards(const engine::Dictionary* json);
    static engine::Array* parseBingoCards(const engine::Dictionary* json);
    static engine::Array* parseMatrixStates(const engine::Dictionary* json);
    static PlayLotteryData* parsePlayLotteryData(const engine::Dictionary* json);
    static engine::Array* parseSteps(const engine::Dictionary* json);
    static PlayLotteryStep* parseStep(const engine::Dictionary* json);
    static engine::Array* parseDials(const engine::Dictionary* json);
    static engine::Array* parseCells(const engine::Dictionary* json) { return parsePlayLotteryList(json, "Cells"); }

    /// A symbol, option or prize.
    static GameLottery* parseGameLotteryItem(const engine::Dictionary* json);
    static GameLotteryData* parseGameLotteryItemData(const engine::Dictionary* json);
    static engine::Array* parsePlayLotteryList(const engine::Dictionary* json, const char* key);

private:
    static PlayLotteryCallback* parseTopLevel(const engine::Dictionary* json, engine::String* text);
    static void parsePlayerZone(PlayLotteryCallback* spin, const engine::Dictionary* json);
    static void parseJackpots(PlayLotteryCallback* spin, const engine::Dictionary* json);
    static void parseGameSpecificData(PlayLotteryCallback* spin, const engine::Dictionary* json);

    void scheduledParseBytes(float);
    void parseNextPiece(float);
    void returnParsedCallback();

    // Of a parse over several frames.
    StrongPointer<engine::String> waitingText;
    StrongPointer<engine::Dictionary> dictionary;
    StrongPointer<PlayLotteryCallback> result;
    StrongPointer<engine::Object> completionTarget;
    Selector completionSelector;
    int piecesRead = 0;
};

/// What comes with some spins beside their symbols.
class PlayLotteryDataParser : public AbstractJsonParser {
public:
    static PlayLotteryDataParser* create() { return engine::autoreleased(new PlayLotteryDataParser); }
    static PlayLotteryData* parse(engine::Dictionary* json);
    static RespinParameters* parseRespinParameters(const engine::Dictionary* json);
};

// Two games have parsers of their own; they read the same format.
class PlayLotteryDadadoParser : public PlayLotteryParser {
public:
    static PlayLotteryDadadoParser* create() { return engine::autoreleased(new PlayLotteryDadadoParser); }
};
class PlayLotteryVeravuRiDiParser : public PlayLotteryParser {
public:
    static PlayLotteryVeravuRiDiParser* create() { return engine::autoreleased(new PlayLotteryVeravuRiDiParser); }
};

/// Chooses the parser of a game.
class ParsersFactory : public engine::Object {
public:
    PlayLotteryParser* createPlayLotteryParser(const GameZone* zone) const;
};
