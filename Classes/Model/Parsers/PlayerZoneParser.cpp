/*
 * Reads the "PlayerZone" object of an answer into a PlayerZone. Two tables carry the plain values
 * of the zone and of its inner "PlayerZoneData"; the nested parts go to other parsers, the state
 * to PlayLotteryParser and the player to PlayerParser. A nested player brings along what
 * PlayerParser does beside parsing, such as updating the games bundle.
 */
#include "Classes/Model/Parsers/PlayerZoneParser.h"

#include <cstdlib>

#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Player/PlayerZoneData.h"
#include "Classes/Utils/Text/JSONUtils.h"

using engine::Dictionary;

static const JsonProperties<PlayerZone> playerZoneProperties{{"CreationTime", &PlayerZone::setCreationTime},
                                                             {"Credits", &PlayerZone::setCredits},
                                                             {"Rounds", &PlayerZone::setRounds},
                                                             {"ScatterCredits", &PlayerZone::setScatterCredits},
                                                             {"TotalRounds", &PlayerZone::setTotalRounds},
                                                             {"UserId", &PlayerZone::setUserId},
                                                             {"Visits", &PlayerZone::setVisits},
                                                             {"ZoneId", &PlayerZone::setZoneId},
                                                             {"ModeBitmap", &PlayerZone::setModeBitmap},
                                                             {"FreeSpinsBet", &PlayerZone::setFreeSpinsBet}};

// Takes the whole answer, not the zone's object. The parts below are looked up inside the zone,
// except for the serialized text.
PlayerZone* PlayerZoneParser::parse(const Dictionary* answer) {
    const auto* object = getDictionary(answer, "PlayerZone");
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* zone = PlayerZone::create();
    playerZoneProperties.fill(zone, json);
    // The text is that of the whole answer, so it also holds what stands beside "PlayerZone".
    zone->setSerializedJSON(JSONUtils::textOf(answer));
    // The state has the form of a spin. Given a dictionary, the parser reads it at once and not
    // over several frames, so the zone is complete on return.
    if (const auto* state = json.object("State"))
        zone->setState(PlayLotteryParser::create()->parse(state));
    zone->setPlayerZoneData(parsePlayerZoneData(object));
    // This test is needed because PlayerParser::parse falls back to the dictionary itself. Without
    // it, a zone like {"UserId": 7, "Credits": 50} would be read as a player with those values.
    if (hasKey(object, "Player"))
        zone->setPLayer(PlayerParser::parse(object, "Player"));
    zone->setCampaignDataDict(json["CampaignData"]);
    return zone;
}

// Only for values whose key matches the setter's name and that need no conversion; the others are
// set in parsePlayerZoneData.
static const JsonProperties<PlayerZoneData> playerZoneDataProperties{
    {"LastBet", &PlayerZoneData::setLastBet},
    {"LastBetLines", &PlayerZoneData::setLastBetLines},
    {"ScatterMultiplier", &PlayerZoneData::setScatterMultiplier},
    {"ScatterWinsSum", &PlayerZoneData::setScatterWinsSum},
    {"CrossRoundWinValue", &PlayerZoneData::setCrossRoundWinValue},
    {"CrossRoundMultiplier", &PlayerZoneData::setCrossRoundMultiplier},
    {"CrossRoundAccumulator", &PlayerZoneData::setCrossRoundAccumulator},
    {"ScatterIconsCollectedPerTotalBet", &PlayerZoneData::setScatterIconsCollectedPerTotalBet},
    {"ScatterBetLinesMultipliers", &PlayerZoneData::setScatterBetLinesMultipliers},
    {"RoundScatterAggregateCount", &PlayerZoneData::setRoundScatterAggregateCount},
    {"ScatterChangingWildReel", &PlayerZoneData::setScatterChangingWildReel},
    {"UnLockItems", &PlayerZoneData::setUnLockItems},
    {"ScatterMixPay", &PlayerZoneData::setScatterMixPay},
    {"ReelIndicatorLocations", &PlayerZoneData::setReelIndicatorLocations},
    {"ExpandingWildReelLocations", &PlayerZoneData::setExpandingWildReelLocations},
    {"IconTurnHorizontal", &PlayerZoneData::setIconTurnHorizontal},
    {"ShiftingSymbols", &PlayerZoneData::setShiftingSymbols},
    {"ConditionalRoundMultiplier", &PlayerZoneData::setConditionalRoundMultiplier},
    {"ReelIndicatorsProgression", &PlayerZoneData::setReelIndicatorsProgression},
    {"PlayerReelIndicator", &PlayerZoneData::setPlayerReelIndicator},
    {"PlayerProgressionEndStatus", &PlayerZoneData::setPlayerProgressionEndStatus},
    {"ChangingSymbols", &PlayerZoneData::setChangingSymbols},
    {"MainGameChangingSymbols", &PlayerZoneData::setMainGameChangingSymbols}};

PlayerZoneData* PlayerZoneParser::parsePlayerZoneData(const Dictionary* zone) {
    const auto* object = getDictionary(zone, "PlayerZoneData");
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* data = PlayerZoneData::create();
    playerZoneDataProperties.fill(data, json);
    // The keys are turned into integers first; without a "StickyWild" object, null is set.
    data->setStickyWild(getDictionaryWithIntKeys(json.object("StickyWild")));
    // This key and the next differ from their setters' names. The lookup needs them exactly as
    // written here.
    data->setScatterSelectedSubstituteIcon(json["ScatterSelectedSubstitueIcon"]);
    data->setExcludedSymbolsList(json["ExclusionSymbols"]);
    return data;
}

// JSON keys are strings, so "3" becomes 3. atoi stops at the first character that is no digit:
// "12a" gives 12 and "x" gives 0, so different keys can meet under one number. Keys must fit an
// int. The source dictionary isn't changed.
Dictionary* PlayerZoneParser::getDictionaryWithIntKeys(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    auto* numbered = Dictionary::create();
    for (const auto& entry : *dictionary)
        numbered->setObject(entry.value, std::atoi(entry.key.c_str()));
    return numbered;
}
