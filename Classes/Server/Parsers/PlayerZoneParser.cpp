/*
 * Builds a player's zone from a server answer: its plain members, the saved game state, the
 * detailed zone data and, if sent along, the player. The zone is looked up under "PlayerZone", and
 * the nested parts are then read from that object, not from the answer. Without it the result is
 * null.
 */
#include "Classes/Server/Parsers/PlayerZoneParser.h"

#include <cstdlib>

#include "Classes/Model/Player/PlayerZoneData.h"
#include "Classes/Server/Parsers/PlayLotteryParser.h"
#include "Classes/Server/Parsers/PlayerParser.h"
#include "Classes/Utils/Text/JSONUtils.h"

using engine::Dictionary;

PlayerZone* PlayerZoneParser::parse(const Dictionary* answer) {
    const auto* object = getDictionary(answer, "PlayerZone");
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* zone = PlayerZone::create();
    FILL(zone, json, CreationTime, Credits, Rounds, ScatterCredits, TotalRounds, UserId, Visits, ZoneId, ModeBitmap,
         FreeSpinsBet)
    zone->setSerializedJSON(JSONUtils::textOf(answer));
    // The state is optional and goes through the parser for played rounds. The JSON text kept just
    // above is that of the whole answer, not only of the zone.
    if (const auto* state = json.object("State"))
        zone->setState(PlayLotteryParser::create()->parse(state));
    zone->setPlayerZoneData(parsePlayerZoneData(object));
    // The setter is called only when the key is there, so a zone without a player keeps its
    // initial value.
    if (hasKey(object, "Player"))
        zone->setPLayer(PlayerParser::parse(object, "Player"));
    zone->setCampaignDataDict(json["CampaignData"]);
    return zone;
}

PlayerZoneData* PlayerZoneParser::parsePlayerZoneData(const Dictionary* zone) {
    const auto* object = getDictionary(zone, "PlayerZoneData");
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* data = PlayerZoneData::create();
    FILL(data, json, LastBet, LastBetLines, ScatterMultiplier, ScatterWinsSum, CrossRoundWinValue, CrossRoundMultiplier,
         CrossRoundAccumulator, ScatterIconsCollectedPerTotalBet, ScatterBetLinesMultipliers,
         RoundScatterAggregateCount, ScatterChangingWildReel, UnLockItems, ScatterMixPay, ReelIndicatorLocations,
         ExpandingWildReelLocations, IconTurnHorizontal, ShiftingSymbols, ConditionalRoundMultiplier,
         ReelIndicatorsProgression, PlayerReelIndicator, PlayerProgressionEndStatus, ChangingSymbols,
         MainGameChangingSymbols)
    data->setStickyWild(getDictionaryWithIntKeys(json.object("StickyWild")));
    // The JSON name lacks a letter that the setter has. It must stay as it is to match the data.
    data->setScatterSelectedSubstituteIcon(json["ScatterSelectedSubstitueIcon"]);
    data->setExcludedSymbolsList(json["ExclusionSymbols"]);
    return data;
}

// Makes a new dictionary with the same values under numbers, as JSON keys are always texts: "3"
// becomes 3. A key that does not start with a number becomes 0.
Dictionary* PlayerZoneParser::getDictionaryWithIntKeys(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    auto* numbered = Dictionary::create();
    for (const auto& entry : *dictionary)
        numbered->setObject(entry.value, std::atoi(entry.key.c_str()));
    return numbered;
}
