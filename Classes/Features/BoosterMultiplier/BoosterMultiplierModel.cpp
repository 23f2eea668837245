/*
 * Turns the server's JSON into missions, settings and answers to requests. The functions that
 * build an object return null when they get no dictionary, so a missing mission can be told from
 * one full of zeros. Both the player's data and the answers get their mission from parseMission().
 * Words from a fixed set go through named(), which turns their place in a list into an enumerator.
 */
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierModel.h"

#include <algorithm>
#include <string_view>

#include "Classes/Model/ZuvPlayer.h"
#include "Classes/Services/RemoteEngine/Parsers/PlayerParser.h"

namespace BoosterMultiplier {

namespace {

using Parser = AbstractJsonParser;

/// The place of the text under `key` among the names, as an enumerator; -1 for any other text.
template <class Enum, std::size_t count>
Enum named(const engine::Dictionary* json, const char* key, const std::string_view (&names)[count]) {
    const auto* text = Parser::getString(json, key);
    // A missing text is treated like an unknown one: both end up at the end of the list.
    const auto* name = text ? std::find(std::begin(names), std::end(names), text->getText()) : std::end(names);
    // The place is the value: "not_found", third in its list, becomes 2. The lists below must
    // therefore keep the order of the enumerators, and a new name must go where its enumerator
    // stands.
    return static_cast<Enum>(name == std::end(names) ? -1 : name - std::begin(names));
}

}  // namespace

APICallback::APICallback() = default;

APICallback::~APICallback() = default;

ZuvPlayer* APICallback::getPlayer() const {
    return player;
}

void APICallback::setPlayer(ZuvPlayer* newPlayer) {
    player = newPlayer;
}

Model::Data* Model::parse(const engine::Dictionary* json) {
    if (!json)
        return nullptr;
    auto* data = Data::create();
    // Without a current mission the data object is still returned, with null in this field.
    data->setCurrentMission(parseMission(Parser::getDictionary(json, "CurrentMission")));
    return data;
}

Model::Mission* Model::parseMission(const engine::Dictionary* json) {
    if (!json)
        return nullptr;
    auto* entity = Mission::create();
    entity->setSegmentId(Parser::getLongLong(json, "BoosterSegmentId"));
    entity->setId(Parser::getString(json, "Id"));
    entity->setTypeString(Parser::getString(json, "Type"));
    entity->setStatusString(Parser::getString(json, "Status"));
    // A missing multiplier counts as 1, which leaves a win as it is, where 0 would wipe it out.
    entity->setMultiplier(Parser::getDouble(json, "Multiplier", 1));
    entity->setDurationSeconds(Parser::getLongLong(json, "DurationSeconds"));
    entity->setSecondsLeft(Parser::getLongLong(json, "SecondsLeft"));
    entity->setConsolationPrize(Parser::getDouble(json, "ConsolationPrize"));
    entity->setCompletedLevels(Parser::getLongLong(json, "CompletedLevels"));
    entity->setCompletedSpins(Parser::getLongLong(json, "CompletedSpins"));
    entity->setLastWinAmount(Parser::getDouble(json, "LastWinAmount", 0));
    entity->setWinAmount(Parser::getDouble(json, "WinAmount", 0));
    entity->setBaseWinAmount(Parser::getDouble(json, "BaseWinAmount", 0));
    entity->setCloseButtonMode(Parser::getInt(json, "CloseButtonMode"));
    // Type and status are kept both as text and as enumerator. A word that isn't in the lists
    // becomes -1 here and survives only in the text; the controller's switches meet it with their
    // default case.
    entity->setType(parseMissionType(json, "Type"));
    entity->setStatus(parseMissionStatus(json, "Status"));
    return entity;
}

Model::MissionType Model::parseMissionType(const engine::Dictionary* json, const char* key) {
    return named<MissionType>(json, key, {"level_up", "extra_wins"});
}

Model::MissionStatus Model::parseMissionStatus(const engine::Dictionary* json, const char* key) {
    // Runs from 0 for "ready" to 5 for "completed_no_win".
    return named<MissionStatus>(
        json, key,
        {"ready", "in_progress", "completed_win", "completed_so_close", "completed_not_so_close", "completed_no_win"});
}

APIResult Model::parseAPIResult(const engine::Dictionary* json, const char* key) {
    // The controller singles out "success" and "not_found"; with the other two it goes by the
    // mission's status.
    return named<APIResult>(json, key, {"success", "found", "not_found", "already_started"});
}

APICallback* Model::parseCallback(const engine::Dictionary* json) {
    if (!json)
        return nullptr;
    auto* callback = APICallback::create();
    // An answer without a mission still gives a callback, with null here; the controller takes a
    // null mission as the end of the one it follows.
    callback->setMission(parseMission(Parser::getDictionary(json, "Mission")));
    callback->setResult(parseAPIResult(json, "Result"));
    callback->setResultString(Parser::getString(json, "Result"));
    // Without the key no player is parsed, and the controller pays nothing out for a null player.
    if (Parser::hasKey(json, "Player"))
        callback->setPlayer(PlayerParser::parse(json, "Player"));
    return callback;
}

Model::Settings* Model::parseSettings(const engine::Dictionary* json) {
    // Null for an empty dictionary too: the controller then keeps looking at later calls, instead
    // of holding on to settings without content.
    if (!json || json->isEmpty())
        return nullptr;
    auto* entity = Settings::create();
    entity->setBoostersEnabled(Parser::getBool(json, "BoostersEnabled"));
    // Unless this is true, the controller never corrects a running countdown by the server's
    // seconds.
    entity->setAlignMissionTimeCounter(Parser::getBool(json, "AlignMissionTimeCounter"));
    entity->setAlignMissionTimeMaxRetrialAttempts(Parser::getInt(json, "AlignMissionTimeMaxRetrialAttempts"));
    entity->setAlignMissionTimeSecondsBetweenRetrials(Parser::getInt(json, "AlignMissionTimeSecondsBetweenRetrials"));
    entity->setFeaturedGameMaskDisplaySeconds(Parser::getInt(json, "FeaturedGameMaskDisplaySeconds"));
    entity->setLevelUpDontFlipDurationEndDurationSeconds(
        Parser::getInt(json, "LevelUpDontFlipDurationEndDurationSeconds"));
    entity->setLevelUpFlipTimeCounterWithWinValueFrequencySeconds(
        Parser::getInt(json, "LevelUpFlipTimeCounterWithWinValueFrequencySeconds"));
    entity->setMaxRetrialAttemptsOnGet(Parser::getInt(json, "MaxRetrialAttemptsOnGet"));
    entity->setMaxRetrialAttemptsOnUpdate(Parser::getInt(json, "MaxRetrialAttemptsOnUpdate"));
    entity->setSecondsBetweenRetrialAttemptsOnGet(Parser::getInt(json, "SecondsBetweenRetrialAttemptsOnGet"));
    entity->setWinsMissionDurationSeconds(Parser::getInt(json, "WinsMissionDurationSeconds"));
    entity->setWinsMissionRecurrenceSeconds(Parser::getInt(json, "WinsMissionRecurrenceSeconds"));
    entity->setWinsMissionConsolationPrize(Parser::getDouble(json, "WinsMissionConsolationPrize"));
    entity->setWinsMissionMultiplier(Parser::getDouble(json, "WinsMissionMultiplier"));
    // This and the next value become the delay after which a summary closes: 8 means after 8
    // seconds, 0 means that it waits for the player.
    entity->setLevelUpSummaryAutoCloseDurationSeconds(Parser::getInt(json, "LevelUpSummaryAutoCloseDurationSeconds"));
    entity->setExtraWinsSummaryAutoCloseDurationSeconds(
        Parser::getInt(json, "ExtraWinsSummaryAutoCloseDurationSeconds"));
    return entity;
}

}  // namespace BoosterMultiplier
