/*
 * Turns the answer to a spin into a PlayLotteryCallback, in one call or spread over several
 * scheduler steps. Both ways do the same work in the same order: parseTopLevel creates the object,
 * then the player zone, the jackpots and the game's own data are added. The spread form keeps its
 * text, target, result and progress in members, so one parser object serves one such request at a
 * time. The smaller readers further down work on plain dictionaries and are shared between
 * sections. ParsersFactory picks the parser for a game.
 */
#include "Classes/Model/Parsers/PlayLotteryParser.h"

#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Parsers/JackpotsParser.h"
#include "Classes/Model/Parsers/PlayerZoneParser.h"
#include "Classes/Model/Parsers/RewardProtocolParser.h"
#include "Classes/Model/Parsers/RoundPropertiesParser.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

// The wait before each scheduled step. A spin read this way takes four steps, one for the text and
// three for the pieces, so at least 4 * 0.005 = 0.02 seconds pass before the callback.
constexpr float pieceInterval = 0.005f;  // seconds

// ---- At once

PlayLotteryCallback* PlayLotteryParser::parse(const char* text) {
    return parse(jsonObjectFrom(text));
}

PlayLotteryCallback* PlayLotteryParser::parse(const Dictionary* json) {
    if (!json)
        return nullptr;
    // No text is passed on here, so a spin read at once has just the fallback text as its encoded
    // response. The scheduled form hands over the original.
    auto* spin = parseTopLevel(json, nullptr);
    parsePlayerZone(spin, json);
    parseJackpots(spin, json);
    parseGameSpecificData(spin, json);
    return spin;
}

// ---- Over several frames

void PlayLotteryParser::parse(const char* text, engine::Object* target, Selector selector) {
    auto* scheduler = engine::Director::sharedDirector()->getScheduler();
    // A request still under way is dropped first, or its next step would run on the members that
    // are overwritten below. The target of the dropped request gets no callback.
    scheduler->unscheduleAllForTarget(this);
    waitingText = String::create(text);
    completionTarget = target;
    completionSelector = selector;
    // Reading starts one interval later, so this method returns before anything is parsed and the
    // callback doesn't come from within the call.
    scheduler->scheduleSelectorOnce(&PlayLotteryParser::scheduledParseBytes, this, pieceInterval, false);
}

// The first step: it parses the waiting text and creates the spin that the later steps add to. A
// text that is no JSON object ends the work here, and the target is called with a null spin, so it
// hears of a failure too.
void PlayLotteryParser::scheduledParseBytes(float) {
    dictionary = jsonObjectFrom(waitingText->getCString());
    result = dictionary ? parseTopLevel(dictionary, waitingText) : nullptr;
    // A finished run leaves the counter at 3 and a dropped one somewhere below, so it has to go
    // back to zero before the pieces start.
    piecesRead = 0;
    if (!result)
        return returnParsedCallback();
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&PlayLotteryParser::parseNextPiece, this,
                                                                             pieceInterval, false);
}

// Reads one piece per call and schedules itself again until the table is used up. The counter
// stands at 1, 2 and 3 after the three calls, and the third one sends the result.
void PlayLotteryParser::parseNextPiece(float) {
    // The order is that of the parse that runs at once. A further piece has to be added in both
    // places, or the two ways would give different spins.
    static constexpr decltype(&parseJackpots) pieces[] = {&parsePlayerZone, &parseJackpots, &parseGameSpecificData};
    pieces[piecesRead++](result, dictionary);
    if (piecesRead == std::ssize(pieces))
        returnParsedCallback();
    else
        engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&PlayLotteryParser::parseNextPiece,
                                                                                 this, pieceInterval, false);
}

// The members are emptied before the call because the target may start the next request from
// inside its callback. Clearing them afterwards would wipe out the target of that new request.
void PlayLotteryParser::returnParsedCallback() {
    const auto target = std::exchange(completionTarget, nullptr);
    const auto spin = std::exchange(result, nullptr);
    dictionary = nullptr;
    if (target)
        completionSelector.call(target, spin, nullptr);
}

// ---- The spin

static const JsonProperties<PlayLotteryCallback> playLotteryCallbackProperties{
    {"Bet", &PlayLotteryCallback::setBet},
    {"WinValue", &PlayLotteryCallback::setWinValue},
    {"BonusWinValue", &PlayLotteryCallback::setBonusWinValue},
    {"BetLines", &PlayLotteryCallback::setBetLines},
    {"BonusCounter", &PlayLotteryCallback::setBonusCounter},
    {"BonusMultiplier", &PlayLotteryCallback::setBonusMultiplier},
    {"GenVersion", &PlayLotteryCallback::setGenVersion},
    {"GameBetMultiplier", &PlayLotteryCallback::setGameBetMultiplier},
    {"Guid", &PlayLotteryCallback::setGuid},
    {"IsFreeTurn", &PlayLotteryCallback::setIsFreeTurn},
    {"IsRewardSetteled", &PlayLotteryCallback::setIsRewardSetteled},
    {"IsBonusSetteled", &PlayLotteryCallback::setIsBonusSetteled},
    {"IsScatterTurn", &PlayLotteryCallback::setIsScatterTurn},
    {"RoundMultiplier", &PlayLotteryCallback::setRoundMultiplier},
    {"ScatterFreeGames", &PlayLotteryCallback::setScatterFreeGames},
    {"Source", &PlayLotteryCallback::setSource},
    {"CrossReward", &PlayLotteryCallback::setCrossReward},
    {"AdditionalPrice", &PlayLotteryCallback::setAdditionalPrice}};

// Creates the spin and fills in what lies directly on the answer, so it has to run before the
// steps that add to the object. The text is the answer as it was received, or null when the caller
// has just the dictionary.
PlayLotteryCallback* PlayLotteryParser::parseTopLevel(const Dictionary* dictionary, String* text) {
    const JsonFields json(dictionary);
    auto* spin = PlayLotteryCallback::create();
    playLotteryCallbackProperties.fill(spin, json);
    spin->setCrossRoundItems(parsePlayLotteryList(dictionary, "CrossRoundItems"));
    // The points pass through a 64-bit integer and end as a double, which is exact for whole
    // numbers up to 9007199254740992. One more than that would be stored as the same value.
    spin->setPoints(static_cast<double>(static_cast<long long>(json("XpPoints", 0))));
    // One String serves as the fallback for the texts below, so a missing "LuckyBean" or
    // "LuckySauce" gives an object and not null. The custom options start with it in every case,
    // since no key is read for them here.
    auto* none = String::create();
    spin->setCustomOptions(none);
    spin->setLuckyBean(getString(dictionary, "LuckyBean", none));
    spin->setLuckySauce(getString(dictionary, "LuckySauce", none));
    spin->setBoosterWinValue(json("BoosterWinValue", 0));
    spin->setBoosterBonusWinValue(json("BoosterBonusWinValue", 0));
    // The fallback is 1 because that leaves a product unchanged, just as the 0 of the two win
    // values above leaves a sum unchanged.
    spin->setBoosterMultiplier(json("BoosterMultiplier", 1));
    spin->setEncodedResponse(text ? text : none);
    return spin;
}

// This method and the next two share one signature, which lets parseNextPiece keep them in its
// table. They add to an existing spin and return nothing.
void PlayLotteryParser::parsePlayerZone(PlayLotteryCallback* spin, const Dictionary* json) {
    spin->setPlayerZone(PlayerZoneParser::parse(json));
}

void PlayLotteryParser::parseJackpots(PlayLotteryCallback* spin, const Dictionary* json) {
    spin->setJackpots(JackpotsParser::parseJackpots(json));
}

// The readers run on the whole answer without asking which game it belongs to. "Cards" is read
// twice, into cards and into bingo cards, so an answer with that array fills both lists.
void PlayLotteryParser::parseGameSpecificData(PlayLotteryCallback* spin, const Dictionary* json) {
    spin->setWinningLines(parseWinningLines(json));
    spin->setIcons(parseIcons(json));
    spin->setSelectionBonus(parseSelectionBonus(json));
    spin->setScatter(parseScatter(json));
    spin->setWheels(parseWheels(json));
    spin->setCards(parseCards(json));
    // The array is handed over as it came, without turning its elements into objects of their own.
    spin->setWinningBalls(getArray(json, "WinningBalls"));
    spin->setBingoCards(parseBingoCards(json));
    spin->setMatrixStates(parseMatrixStates(json));
    spin->setData(parsePlayLotteryData(json));
    // "Cells" without "Steps" marks an answer that is itself a single step. With neither key the
    // setter isn't called, and the steps stay as the spin was created with; the dials below work
    // the same way.
    if (hasKey(json, "Steps") || hasKey(json, "Cells"))
        spin->setSteps(parseSteps(json));
    if (hasKey(json, "Dials"))
        spin->setDials(parseDials(json));
}

// ---- Its pieces

Array* PlayLotteryParser::parseWinningLines(const Dictionary* json) {
    // The dictionary may be the whole spin or a single matrix state; both keep their lines under
    // the same key.
    return listOf(getArray(json, "WinningLines"), [](const Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* line = WinningLine::create();
        line->setLineIndex(json["LineIndex"]);
        line->setSequenceCounter(json["SequenceCounter"]);
        line->setSequenceStartIndex(json["SequenceStartIndex"]);
        line->setWinValue(json["WinValue"]);
        line->setWithWild(json["WithWild"]);
        line->setIsAnywhereSequence(json["IsAnywhereSequence"]);
        line->setPayRule(json["PayRule"]);
        line->setLineCoords(json["LineCoords"]);
        return line;
    });
}

// An element pairs the option that was selected with the list of options. Without a "Selected"
// object the selection is null, since parseGameLotteryItem answers null with null.
Array* PlayLotteryParser::parseSelectionBonus(const Dictionary* json) {
    return listOf(getArray(json, "SelectionBonus"), [](const Dictionary* dictionary) {
        auto* step = BonusStep::create();
        step->setSelected(parseGameLotteryItem(getDictionary(dictionary, "Selected")));
        step->setOptions(parsePlayLotteryList(dictionary, "Options"));
        step->setGroupLength(getInt(dictionary, "GroupLength"));
        return step;
    });
}

Scatter* PlayLotteryParser::parseScatter(const Dictionary* dictionary) {
    const auto* object = getDictionary(dictionary, "Scatter");
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* scatter = Scatter::create();
    scatter->setRoundChosenMultiplier(json["RoundChosenMultiplier"]);
    scatter->setScatterStatus(json["ScatterStatus"]);
    scatter->setRoundsAmountValues(json["RoundsAmountValues"]);
    scatter->setRoundMultiplierValues(json["RoundMultiplierValues"]);
    return scatter;
}

// Just the first wheel is read, and what comes back are its options. Null means that there is no
// wheel, while an empty list means a wheel without an array of options, so callers can tell the
// two apart.
Array* PlayLotteryParser::parseWheels(const Dictionary* json) {
    const auto* wheel = getDictionaryValueAtIndex(getArray(json, "Wheels"), 0);
    if (!wheel)
        return nullptr;
    auto* options = parsePlayLotteryList(wheel, "Options");
    return options ? options : Array::create();
}

Array* PlayLotteryParser::parseCards(const Dictionary* json) {
    return listOf(getArray(json, "Cards"), [](const Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* card = Card::create();
        card->setName(json["Name"]);
        card->setType(json["Type"]);
        card->setMatches(json["Matches"]);
        card->setWinValue(json["WinValue"]);
        card->setIsBonus(json["IsBonus"]);
        card->setIsSpecial(json["IsSpecial"]);
        card->setMultiplier(json["Multiplier"]);
        // The cells belong to this card, so they are read from its own dictionary and not from the
        // answer around it.
        card->setCells(parseCells(dictionary));
        return card;
    });
}

// Reads the same array as parseCards but takes the rows, and leaves out the name, the type and the
// cells.
Array* PlayLotteryParser::parseBingoCards(const Dictionary* json) {
    return listOf(getArray(json, "Cards"), [](const Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* card = BingoCard::create();
        card->setMultiplier(json["Multiplier"]);
        card->setWinValue(json["WinValue"]);
        card->setRows(json["Rows"]);
        return card;
    });
}

Array* PlayLotteryParser::parseMatrixStates(const Dictionary* json) {
    return listOf(getArray(json, "MatrixStates"), [](const Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* state = MatrixState::create();
        state->setIsBonus(json["IsBonus"]);
        state->setScatterFreeGames(json["ScatterFreeGames"]);
        state->setWinValue(json["WinValue"]);
        state->setScatterWon(json["ScatterWon"]);
        // A matrix state is laid out like a small spin, so its icons and lines go through the
        // readers that serve the top level. A change to those readers affects both.
        state->setIcons(parseIcons(dictionary));
        state->setWinningLines(parseWinningLines(dictionary));
        return state;
    });
}

PlayLotteryData* PlayLotteryParser::parsePlayLotteryData(const Dictionary* json) {
    return PlayLotteryDataParser::parse(getDictionary(json, "Data"));
}

// Without "Steps" the dictionary itself is read as the one step: {"Cells":[],"WinValue":5} gives a
// list with a single step that has the win value 5. Check for one of the two keys before calling,
// as parseGameSpecificData does, or the list holds a step with nothing read into it.
Array* PlayLotteryParser::parseSteps(const Dictionary* json) {
    if (hasKey(json, "Steps"))
        return listOf(getArray(json, "Steps"), parseStep);
    return Array::create({parseStep(json)});
}

PlayLotteryStep* PlayLotteryParser::parseStep(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* step = PlayLotteryStep::create();
    step->setMatchType(json["MatchType"]);
    step->setMatches(json["Matches"]);
    step->setMultiplier(json["Multiplier"]);
    step->setWinValue(json["WinValue"]);
    step->setScatterFreeGames(json["ScatterFreeGames"]);
    step->setCells(parseCells(dictionary));
    return step;
}

// Null means that the key is missing; a key without a usable array gives an empty list.
// parseGameSpecificData has already tested the key, so the test matters to other callers.
Array* PlayLotteryParser::parseDials(const Dictionary* json) {
    if (!hasKey(json, "Dials"))
        return nullptr;
    auto* dials = parsePlayLotteryList(json, "Dials");
    return dials ? dials : Array::create();
}

// The common element of the selection bonus, the wheel options, the dials, the cross round items
// and the bonus options of OpenZoneParser, so a change here reaches them all. The reward's fields
// lie beside the item's own, which is why RewardProtocolParser gets the whole dictionary, while
// the additional data sits in a nested object.
GameLottery* PlayLotteryParser::parseGameLotteryItem(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* item = GameLottery::create();
    item->setId(json["Id"]);
    item->setIsSelected(json["IsSelected"]);
    item->setLotteryTypeId(json["LotteryTypeId"]);
    item->setName(json["Name"]);
    item->setToDelete(json["ToDelete"]);
    item->setIsSticky(json["IsSticky"]);
    item->setGameLotteryData(json["GameLotteryData"]);
    item->setExtraData(json["ExtraData"]);
    RewardProtocolParser::parseRewardProtocol(dictionary, item);
    item->setData(parseGameLotteryItemData(dictionary));
    return item;
}

static const JsonProperties<GameLotteryData> gameLotteryDataProperties{
    {"FeatureOrigination", &GameLotteryData::setFeatureOrigination},
    {"TurnToWild", &GameLotteryData::setTurnToWild},
    {"Duplicated", &GameLotteryData::setDuplicated},
    {"IconNewName", &GameLotteryData::setIconNewName},
    {"PreviousSymbol", &GameLotteryData::setPreviousSymbol},
    {"IconType", &GameLotteryData::setIconType},
    {"HorizontalMatchingPairIcons", &GameLotteryData::setHorizontalMatchingPairIcons},
    {"Multiplier", &GameLotteryData::setMultiplier},
    {"FallingIconOrientation", &GameLotteryData::setFallingIconOrientation},
    {"IconFalled", &GameLotteryData::setIconFalled}};

// Takes the item and looks for "Data" inside it. Without that object the result is null and not a
// blank GameLotteryData, so users of an item have to test for it.
GameLotteryData* PlayLotteryParser::parseGameLotteryItemData(const Dictionary* dictionary) {
    const auto* object = getDictionary(dictionary, "Data");
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* data = GameLotteryData::create();
    gameLotteryDataProperties.fill(data, json);
    return data;
}

// The result can be null, which is why parseWheels and parseDials put an empty list in its place.
Array* PlayLotteryParser::parsePlayLotteryList(const Dictionary* json, const char* key) {
    return listOf(getArray(json, key), parseGameLotteryItem);
}

// The dictionary isn't const because it is also handed to the result as the raw dictionary.
// Through it a game can reach keys that have no setter here.
PlayLotteryData* PlayLotteryDataParser::parse(Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* data = PlayLotteryData::create();
    data->setRawDictionary(dictionary);
    data->setRespinParams(parseRespinParameters(json.object("RespinParams")));
    data->setTestGroup(json["TestGroup"]);
    data->setShiftingSymbols(json["ShiftingSymbols"]);
    data->setRivivUzEdovedoRewardType(json["RivivUzEdovedoRewardType"]);
    data->setPlayerActivatedFeature(json["PlayerActivatedFeature"]);
    data->setPlayerWonFeature(json["PlayerWonFeature"]);
    data->setExclusionSymbols(json["ExclusionSymbols"]);
    data->setReelIndicatorLocations(json["ReelIndicatorLocations"]);
    // Goes through a 64-bit integer to a double, with the same limit on exact values as the points
    // in parseTopLevel.
    data->setRivivUzEdovedoRewardValue(static_cast<double>(static_cast<long long>(json["RivivUzEdovedoRewardValue"])));
    data->setBooster(json("Booster", 0));
    // The space is part of the key.
    data->setBoardWinLineIndexes(json["Board Win"]);
    return data;
}

RespinParameters* PlayLotteryDataParser::parseRespinParameters(const Dictionary* json) {
    return RespinPropertiesParser::parse(json);
}

// Chooses the parser by the name of the zone. A null zone, a zone without a name and a name that
// isn't listed all end at the plain parser, so a game needs a branch here just when it has a
// parser of its own.
PlayLotteryParser* ParsersFactory::createPlayLotteryParser(const GameZone* zone) const {
    // With the name in a std::string, the comparisons below look at the characters and not at
    // pointers. They respect case, so the names have to match exactly.
    const std::string name = zone && zone->getName() ? zone->getName()->getText() : "";
    if (name == "vididadeverav")
        return PlayLotteryVeravuRiDiParser::create();
    if (name == "dadado")
        return PlayLotteryDadadoParser::create();
    return PlayLotteryParser::create();
}
