/*
 * Turns the answers to tournament and jackpot calls into results. Each read parses the text, marks
 * the result as failed where a needed part is missing, and otherwise fills it in. Only the jackpot
 * service carries something over from one answer to the next: its timestamp.
 */
#include "Classes/Server/TournamentServices.h"

#include "Classes/Model/Parsers/JackpotsParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/TournamentsParser.h"

using engine::String;
using Code = ServerAPIResultCode;

// Takes a null text as well, passing null on to the JSON reader.
static const engine::Dictionary* jsonOf(const String* text) {
    return jsonObjectFrom(text ? text->getCString() : nullptr);
}

void TournamentsService::read(TournamentsServiceResult* result, const String* text) {
    result->setTournamentInfo(TournamentsParser::parse(text));
}

void TournamentsLobbyService::read(TournamentsLobbyServiceResult* result, const String* text) {
    StrongPointer<engine::Array> tournaments;
    auto* winners = TournamentsParser::parseTournamentsLobby(text ? text->getCString() : nullptr, tournaments);
    // Winners are returned and tournaments come back through the reference; if either is missing,
    // neither is stored.
    if (!winners || !tournaments)
        return fail(result, Code::NotParsed);
    result->setWinners(winners);
    result->setTournaments(tournaments);
}

void TournamentsWinHistoryService::read(TournamentsWinHistoryResult* result, const String* text) {
    const auto* json = jsonOf(text);
    if (!json)
        return fail(result, Code::WrongJSON);
    StrongPointer<engine::Array> entries;
    int totalEntries = 0;
    TournamentsParser::parseWinHistory(json, entries, totalEntries);
    // Tells an absent list from an empty one: without "WinEntries" the answer counts as NotParsed.
    if (!AbstractJsonParser::getArray(json, "WinEntries"))
        return fail(result, Code::NotParsed);
    result->setWinEntries(entries);
    result->setTotalEntries(totalEntries);
}

void TournamentsWinHistoryService::complete(TournamentsWinHistoryResult* result, const String*) {
    // An empty response is a failure too, but isn't worth a report to the server.
    if (!result->isSuccess() && result->getResultCode() != Code::EmptyResponse)
        writeErrorToServer("get player win history failed", result);
}

void SettleTournamentRewardService::read(ServerAPIResult* result, const String* text) {
    result->setPlayer(PlayerParser::parseNode(jsonOf(text)));
}

void GetJackpotInfoService::read(GetJackpotInfoResult* result, const String* text) {
    const auto* json = jsonOf(text);
    if (!json)
        return fail(result, Code::WrongJSON);
    result->setJackpots(JackpotsParser::parseJackpots(json, "JackpotsState"));
    result->setJackpotWinners(JackpotsParser::parseJackpotWinners(json));
    result->setEpochTimestamp(JackpotsParser::parseEpochTimestamp(json));
    result->setVisualize(JackpotsParser::parseVisualize(json));
    // Moves on only after readable JSON, so after a failed poll the next one asks from the same
    // point again.
    lastTimestamp = result->getEpochTimestamp();
}
