#include "Classes/Model/Parsers/TournamentsParser.h"

#include <algorithm>

#include "Classes/Model/Social/TournamentRecords.h"
#include "Classes/Utils/Time/CCDate.h"

using engine::Array;
using engine::Dictionary;

namespace {

/// The local time of the milliseconds since 1970 that the text's digits make.
CCDate* parseDate(const engine::String* text) {
    std::string digits = text ? text->getText() : "";
    std::erase_if(digits, [](char character) { return character < '0' || character > '9'; });
    const long long milliseconds = engine::String(digits).longLongValue();
    return CCDate::createWithTimevalWithLocaltime(
        {.tv_sec = milliseconds / 1000, .tv_usec = milliseconds % 1000 * 1000});
}

TournamentPrize* parsePrize(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* prize = TournamentPrize::create();
    prize->setPlaceFrom(json["FromPlace"]);
    prize->setPlaceTo(json["ToPlace"]);
    prize->setPrize(json["Prize"]);
    return prize;
}

TournamentInfo* parseLobbyEntry(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* positions = TournamentPositionSegment::create();
    positions->setPositions(Array::create());

    auto* segment = TournamentSegmentInfo::create();
    segment->setRankFrom(0);
    segment->setRankTo(2147483647);
    segment->setWinners(Array::create());
    segment->setTournamentId(json["Id"]);
    segment->setJackpot(json["TotalJackpot"]);

    auto* lobby = TournamentLobbyInfo::create();
    lobby->setDefaultGameZoneId(json["DefaultGameZoneId"]);
    lobby->setEntryType(json["EntryType"]);
    lobby->setHasAlreadyJoined(json["HasAlreadyJoined"]);
    lobby->setIsEligible(json["IsEligible"]);
    lobby->setNumberOfWinPlaces(json["NumberOfWinPlaces"]);
    lobby->setPriority(json["Priority"]);
    lobby->setSecondsToStart(json["SecondsToStart"]);
    lobby->setTotalPrizePool(json["TotalPrizePool"]);
    lobby->setMinimumRank(json["MininumRank"]);

    auto* tournament = TournamentInfo::create();
    tournament->setBaseInfo(TournamentsParser::parseBaseInfo(dictionary));
    tournament->setPositionSegment(positions);
    tournament->setSegmentInfo(segment);
    tournament->setLobbyInfo(lobby);
    return tournament;
}

TournamentWinEntry* parseWinEntry(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* entry = TournamentWinEntry::create();
    entry->setIconUrl(json["IconUrl"]);
    entry->setName(json["Name"]);
    entry->setPlace(json["Place"]);
    entry->setPrize(json["Prize"]);
    entry->setScore(json["Score"]);
    entry->setDate(parseDate(json.text("Date")));
    return entry;
}

}  // namespace

TournamentInfo* TournamentsParser::parse(const Dictionary* json) {
    if (!json)
        return nullptr;
    auto* tournament = TournamentInfo::create();
    tournament->setBaseInfo(parseBaseInfo(getDictionary(json, "TournamentBaseInfo")));
    tournament->setPositionSegment(parsePostionSegment(getDictionary(json, "PositionSegment")));
    tournament->setSegmentInfo(parseSegmentInfo(getDictionary(json, "TournamentSegmentInfo")));
    return tournament;
}

TournamentBaseInfo* TournamentsParser::parseBaseInfo(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* info = TournamentBaseInfo::create();
    info->setGameZoneIds(json["GameZoneIds"]);
    info->setNumberOfWinPlaces(json["NumberOfWinPlaces"]);
    info->setName(json["Name"]);
    info->setSecondsToFinish(json["SecondsToFinish"]);
    info->setTotalSeconds(json["TotalSeconds"]);
    return info;
}

TournamentPositionSegment* TournamentsParser::parsePostionSegment(const Dictionary* json) {
    if (!json)
        return nullptr;
    auto* segment = TournamentPositionSegment::create();
    segment->setPositions(parseWinners(getArray(json, "Positions")));
    return segment;
}

TournamentSegmentInfo* TournamentsParser::parseSegmentInfo(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* segment = TournamentSegmentInfo::create();
    segment->setNumberOfParticipants(json["NumberOfParticipants"]);
    segment->setJackpot(json["Jackpot"]);
    segment->setTournamentId(json["TournamentId"]);
    segment->setRankFrom(json["FromRank"]);
    segment->setRankTo(json["ToRank"]);
    segment->setWinners(parseWinners(json.array("Winners")));
    segment->setPrizes(listOf(json.array("Prizes"), parsePrize));
    return segment;
}

Array* TournamentsParser::parseWinners(const Array* winners) {
    return listOf(winners, parseTournamentPlayer);
}

TournamentPlayer* TournamentsParser::parseTournamentPlayer(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* player = TournamentPlayer::create();
    player->setFirstName(json["FirstName"]);
    player->setSCNMemberKey(json["SCNMemberKey"]);
    player->setPlatformId(json["PlatformId"]);
    player->setPlace(json["Place"]);
    player->setPlayerId(json["PlayerId"]);
    player->setPrize(json["Prize"]);
    player->setScore(json["Score"]);
    player->setTypeId(json["TypeId"]);
    player->setCountryId(json["CountryId"]);
    constexpr long long noIcon = -9000;
    if (const long long icon = json("IconId", noIcon); icon != noIcon)
        player->setIconId(engine::String::create(std::to_string(icon)));
    return player;
}

Array* TournamentsParser::parseTournamentsLobby(const char* text, StrongPointer<Array>& tournaments) {
    const auto* json = jsonObjectFrom(text);
    if (const auto* entries = getArray(json, "TournamentsInfo"))
        tournaments = listOf(entries, parseLobbyEntry);
    return parseWinners(getArray(json, "Winners"));
}

void TournamentsParser::parseWinHistory(const Dictionary* json, StrongPointer<Array>& entries, int& totalEntries) {
    entries = Array::create();
    const auto* wins = getArray(json, "WinEntries");
    if (!wins)
        return;
    entries = listOf(wins, parseWinEntry);
    totalEntries = getInt(json, "TotalEntries");
}
