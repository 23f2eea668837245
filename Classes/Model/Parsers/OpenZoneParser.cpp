/*
 * Builds the GameplayData of a game from its JSON answer. The parse overloads for bytes and
 * strings narrow down to the one for a C string, which parses the text once and then has each
 * section read from that dictionary by a method here or by another parser. Pay tables come in
 * several shapes, and parsePayTable brings them all to lists of PayTableItem. The section methods
 * are public and depend on no earlier call, so they can be used without parse.
 */
#include "Classes/Model/Parsers/OpenZoneParser.h"

#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Parsers/GameLotteriesParser.h"
#include "Classes/Model/Parsers/JackpotsParser.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Parsers/PlayerZoneParser.h"
#include "Classes/Model/Parsers/RoundPropertiesParser.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Classes/Model/Parsers/SpinsQueueParser.h"
#include "Classes/Model/Parsers/TournamentsParser.h"
#include "Classes/Model/Rounds/RoundProperties.h"
#include "Classes/Model/Social/SocialCashback.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

namespace {

PayTableItem* parsePayTableItem(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* item = PayTableItem::create();
    item->setId(json["Id"]);
    item->setCount(json["Count"]);
    item->setItem(json["Item"]);
    item->setName(json["Name"]);
    item->setValue(json["Value"]);
    item->setUnLockItems(json["UnLockItems"]);
    // "ExtraData" is JSON packed into a string. The item gets the parsed object, or null when the
    // text doesn't parse.
    if (const auto* extraData = json.text("ExtraData"))
        item->setExtraData(jsonObjectFrom(extraData->getCString()));
    return item;
}

// A wheel's option borrows PayTableItem with other meanings: the count holds "LotteryTypeId", the
// item holds "RewardType" and the value holds "RewardValue". Code that reads a pay table has to
// know which shape it came from.
PayTableItem* parseWheelOption(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* item = PayTableItem::create();
    item->setId(json["Id"]);
    item->setName(json["Name"]);
    item->setCount(json["LotteryTypeId"]);
    item->setItem(json["RewardType"]);
    item->setValue(json["RewardValue"]);
    return item;
}

// Kind and name come from the caller and not from the entry. {"Ball":7,"Multiplier":20} with the
// kind "Ball" and the name "Ball0" gives an item with count 7 and value 20.
PayTableItem* parseBall(const Dictionary* dictionary, const char* kind, const std::string& name) {
    const JsonFields json(dictionary);
    auto* item = PayTableItem::create();
    item->setItem(String::create(kind));
    item->setName(String::create(name));
    item->setCount(json["Ball"]);
    item->setValue(json["Multiplier"]);
    return item;
}

}  // namespace

GameplayData* OpenZoneParser::parse(const engine::Data* data, const GameZone* zone) {
    return parse(data ? data->getBytes() : nullptr, zone);
}

GameplayData* OpenZoneParser::parse(const String* text, const GameZone* zone) {
    return parse(text ? text->getCString() : nullptr, zone);
}

GameplayData* OpenZoneParser::parse(const char* text, const GameZone* zone) {
    const auto* dictionary = jsonObjectFrom(text);
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* data = GameplayData::create();
    data->setMinBonusMultiplier(json["MinBonusMultiplier"]);
    data->setMaxBonusMultiplier(json["MaxBonusMultiplier"]);
    data->setPayTable(parsePayTable(dictionary));
    data->setPlayerZone(PlayerZoneParser::parse(dictionary));
    data->setTournamentInfo(TournamentsParser::parse(json.object("TournamentInfo")));
    data->setBonusOptions(parseBonusOptions(dictionary));
    data->setJackpots(JackpotsParser::parseJackpots(dictionary));
    data->setGameLotteries(GameLotteriesParser::parse(dictionary, "GameLotteries"));
    data->setSpinsQueue(parseSpinsQueue(dictionary, "Settings"));
    data->setRoundProperties(parseRoundProperties(dictionary, zone));
    data->setSocialCashback(SocialCashbackParser::parseCashback(json.object("SocialCashback")));
    return data;
}

// The shapes are tried in order: "PayTable", then the options of the first wheel, then balls
// together with scatters. A "PayTable" array ends the search even when it is empty, while empty
// "Wheels" let it go on.
Array* OpenZoneParser::parsePayTable(const Dictionary* json) {
    if (const auto* items = getArray(json, "PayTable"))
        return listOf(items, parsePayTableItem);
    if (const auto* wheels = getArray(json, "Wheels"); wheels && !wheels->isEmpty())
        return listOf(getArray(getDictionaryValueAtIndex(wheels, 0), "Options"), parseWheelOption);

    const auto* balls = getArray(json, "BallsMultipliers");
    const auto* scatters = getArray(json, "ScatterOptions");
    // Both lists must have entries; balls without scatters give null and not half a table.
    if (!balls || !scatters || balls->isEmpty() || scatters->isEmpty())
        return nullptr;
    auto* payTable = Array::create();
    // Balls are walked by index because it goes into the name: "Ball0", "Ball1" and so on. A
    // skipped entry still uses up its number, so the names keep matching the positions in the
    // answer. The scatters below all share one name.
    for (unsigned index = 0; index < balls->count(); ++index)
        if (const auto* ball = balls->at<Dictionary>(index))
            payTable->addObject(parseBall(ball, "Ball", "Ball" + std::to_string(index)));
    for (const auto* scatter : scatters->all<Dictionary>())
        payTable->addObject(parseBall(scatter, "Scatter", "Scatter"));
    return payTable;
}

Array* OpenZoneParser::parseBonusOptions(const Dictionary* json) {
    const auto* options = getArray(json, "BonusOptions");
    if (!options)
        return nullptr;
    auto* lists = Array::create();
    // No count limits this loop: it stops at the first index that yields no array. An element of
    // another type in the middle therefore ends it too, and the lists behind it are not read.
    for (unsigned index = 0; const auto* list = options->at<Array>(index); ++index)
        lists->addObject(listOf(leadingObjects(list), PlayLotteryParser::parseGameLotteryItem));
    return lists;
}

SpinsQueue* OpenZoneParser::parseSpinsQueue(const Dictionary* json, const char* key) {
    // The settings are a string with JSON inside, while "Cards" lies beside them in the outer
    // dictionary. Without the string a new queue is returned at once and the cards aren't looked
    // at; with a string that doesn't parse, the queue starts out new but still gets the cards.
    const auto* settings = engine::cast<String>(getObject(json, key ? key : "Settings"));
    if (!settings)
        return SpinsQueue::create();
    const auto* read = jsonObjectFrom(settings->getCString());
    auto* queue = read ? SpinsQueueParser::parseFromSettingsDict(getDictionary(read, "SemiOfflineSettings"))
                       : SpinsQueue::create();
    queue->setAvailableCards(SpinsQueueParser::parseCards(getArray(json, "Cards")));
    return queue;
}

RoundProperties* OpenZoneParser::parseRoundProperties(const Dictionary* json, const GameZone*) {
    // "SpinConfgiuration" has to match the answer letter for letter, so leave its spelling alone.
    auto* properties =
        RoundPropertiesParser::parse(getDictionary(getDictionary(json, "SpinConfgiuration"), "Configuration"));
    // Values that have just been read count as unchanged, so the flag is cleared after the parser
    // has filled them in.
    if (properties)
        properties->setDirty(false);
    return properties;
}
