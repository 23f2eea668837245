/*
 * Turns the server's JSON about booster missions into entities and picks the popup that a
 * mission's state calls for. parse() reads the mission inside the player's game data and
 * parseCallback() the answer to a call; both pass the mission's dictionary to parseMission(),
 * which turns words into enum values through named(). The word lists follow the order of the enums
 * in the header, so the two must change together.
 */
#include "Classes/Model/Player/BoosterMultiplierModel.h"

#include <cmath>

#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Player/ZuvPlayer.h"

namespace BoosterMultiplier {

// The header only declares ZuvPlayer ahead, so whatever handles the StrongPointer to it is defined
// here, where the full class is included.
APICallback::APICallback() = default;

APICallback::~APICallback() = default;

ZuvPlayer* APICallback::getPlayer() const {
    return player;
}

void APICallback::setPlayer(ZuvPlayer* newPlayer) {
    player = newPlayer;
}

// The objects go through copied(); the result is a plain value and is taken over as it is. A field
// added to the class needs a line here too, or the copy keeps its default.
engine::Object* APICallback::copyWithZone() const {
    auto* copy = create();
    copy->setPlayer(copied(getPlayer()));
    copy->setMission(copied(getMission()));
    copy->setResult(getResult());
    copy->setResultString(copied(getResultString()));
    return copy;
}

engine::Object* Model::Data::copyWithZone() const {
    auto* copy = create();
    copy->setCurrentMission(copied(getCurrentMission()));
    return copy;
}

Model::Data* Model::parse(const engine::Dictionary* json) {
    if (!json)
        return nullptr;
    // Data come back even when they hold no mission, so a caller has to check the mission as well.
    auto* data = Data::create();
    data->setCurrentMission(parseMission(AbstractJsonParser::getDictionary(json, "CurrentMission")));
    return data;
}

Model::Mission* Model::parseMission(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* mission = Mission::create();
    mission->setId(json["Id"]);
    mission->setDurationSeconds(json["DurationSeconds"]);
    mission->setSecondsLeft(json["SecondsLeft"]);
    mission->setConsolationPrize(json["ConsolationPrize"]);
    mission->setCompletedLevels(json["CompletedLevels"]);
    mission->setCompletedSpins(json["CompletedSpins"]);
    mission->setCloseButtonMode(json["CloseButtonMode"]);
    mission->setSegmentId(json["BoosterSegmentId"]);
    // The words are kept beside the enum values set below, so one that named() doesn't know can
    // still be read when the enum says Unknown.
    mission->setTypeString(json["Type"]);
    mission->setStatusString(json["Status"]);
    // Without a multiplier 1 is used, which leaves a win as it is; 0 would wipe it out.
    mission->setMultiplier(json("Multiplier", 1));
    // Win amounts become whole numbers, halves going away from zero: 1250.5 becomes 1251. The cast
    // to double settles which overload of std::round is meant.
    mission->setLastWinAmount(std::round(double(json("LastWinAmount", 0))));
    mission->setWinAmount(std::round(double(json("WinAmount", 0))));
    mission->setBaseWinAmount(std::round(double(json("BaseWinAmount", 0))));
    mission->setType(parseMissionType(dictionary, "Type"));
    mission->setStatus(parseMissionStatus(dictionary, "Status"));
    return mission;
}

Model::MissionType Model::parseMissionType(const engine::Dictionary* json, const char* key) {
    return named(AbstractJsonParser::getString(json, key), {"level_up", "extra_wins"}, MissionType::Unknown);
}

Model::MissionStatus Model::parseMissionStatus(const engine::Dictionary* json, const char* key) {
    // The place in the list becomes the value: "completed_so_close" has place 3, which is
    // CompletedSoClose, as Ready is 0.
    return named(
        AbstractJsonParser::getString(json, key),
        {"ready", "in_progress", "completed_win", "completed_so_close", "completed_not_so_close", "completed_no_win"},
        MissionStatus::Unknown);
}

APIResult Model::parseAPIResult(const engine::Dictionary* json, const char* key) {
    return named(AbstractJsonParser::getString(json, key), {"success", "found", "not_found", "already_started"},
                 APIResult::Unknown);
}

APICallback* Model::parseCallback(const engine::Dictionary* json) {
    if (!json)
        return nullptr;
    auto* callback = APICallback::create();
    callback->setMission(parseMission(AbstractJsonParser::getDictionary(json, "Mission")));
    callback->setResult(parseAPIResult(json, "Result"));
    callback->setResultString(AbstractJsonParser::getString(json, "Result"));
    if (AbstractJsonParser::hasKey(json, "Player"))
        callback->setPlayer(PlayerParser::parse(json, "Player"));
    return callback;
}

// A setting without a line here keeps the default from its ENTITY_VALUE, whatever the server
// sends.
static const JsonProperties<Model::Settings> settingsProperties{
    {"BoostersEnabled", &Model::Settings::setBoostersEnabled},
    {"AlignMissionTimeCounter", &Model::Settings::setAlignMissionTimeCounter},
    {"AlignMissionTimeMaxRetrialAttempts", &Model::Settings::setAlignMissionTimeMaxRetrialAttempts},
    {"AlignMissionTimeSecondsBetweenRetrials", &Model::Settings::setAlignMissionTimeSecondsBetweenRetrials},
    {"FeaturedGameMaskDisplaySeconds", &Model::Settings::setFeaturedGameMaskDisplaySeconds},
    {"LevelUpDontFlipDurationEndDurationSeconds", &Model::Settings::setLevelUpDontFlipDurationEndDurationSeconds},
    {"LevelUpFlipTimeCounterWithWinValueFrequencySeconds",
     &Model::Settings::setLevelUpFlipTimeCounterWithWinValueFrequencySeconds},
    {"MaxRetrialAttemptsOnGet", &Model::Settings::setMaxRetrialAttemptsOnGet},
    {"MaxRetrialAttemptsOnUpdate", &Model::Settings::setMaxRetrialAttemptsOnUpdate},
    {"SecondsBetweenRetrialAttemptsOnGet", &Model::Settings::setSecondsBetweenRetrialAttemptsOnGet},
    {"WinsMissionDurationSeconds", &Model::Settings::setWinsMissionDurationSeconds},
    {"WinsMissionRecurrenceSeconds", &Model::Settings::setWinsMissionRecurrenceSeconds},
    {"WinsMissionConsolationPrize", &Model::Settings::setWinsMissionConsolationPrize},
    {"WinsMissionMultiplier", &Model::Settings::setWinsMissionMultiplier},
    {"LevelUpSummaryAutoCloseDurationSeconds", &Model::Settings::setLevelUpSummaryAutoCloseDurationSeconds},
    {"ExtraWinsSummaryAutoCloseDurationSeconds", &Model::Settings::setExtraWinsSummaryAutoCloseDurationSeconds}};

Model::Settings* Model::parseSettings(const engine::Dictionary* dictionary) {
    // Settings made from an empty dictionary would look like an order to switch the boosters off,
    // as BoostersEnabled is false by default.
    if (!dictionary || dictionary->isEmpty())
        return nullptr;
    const JsonFields json(dictionary);
    auto* settings = Settings::create();
    settingsProperties.fill(settings, json);
    return settings;
}

std::optional<Model::PopupType> Model::getPopupType(MissionStatus status) {
    switch (status) {
        case MissionStatus::Ready:
            return Welcome;
        case MissionStatus::CompletedWin:
        case MissionStatus::CompletedSoClose:
        case MissionStatus::CompletedNotSoClose:
            return Summary;
        // A running mission, one without a win and an unknown state end here. The optional is
        // empty because PopupType has no value for "none".
        default:
            return {};
    }
}

}  // namespace BoosterMultiplier
