/*
 * Declares the calls for tournaments, their rewards and jackpots. Each public method has the
 * Factory build a request body and passes it to call together with the method's identifier and the
 * caller's delegate. The answer comes back through the private read, which fills the typed result.
 */
#pragma once

#include "Classes/Model/Results/CallResults.h"
#include "Classes/Model/Results/SpinResults.h"
#include "Classes/Server/TypedServerAPIService.h"

// Tournaments and jackpots. None of these calls counts towards a new login.

class TournamentsService : public TypedServerAPIService<TournamentsServiceResult> {
public:
    TournamentsService() : TypedServerAPIService({.name = "TournamentsService", .hasPostActions = false}) {}
    void getTournamentsGameZoneInfo(int zoneId, Delegate* delegate) {
        call(Methods::TOURNAMENTS_GAME_ZONE_INFO, Factory::createGetTournamentsGameZoneInfoRequestBody(zoneId),
             delegate);
    }

private:
    void read(TournamentsServiceResult* result, const String* text) override;
};

// The lobby call takes no arguments, while its answer must hold both winners and tournaments to
// count as parsed.
class TournamentsLobbyService : public TypedServerAPIService<TournamentsLobbyServiceResult> {
public:
    TournamentsLobbyService() : TypedServerAPIService({.name = "TournamentsLobbyService", .hasPostActions = false}) {}
    void getTournamentsLobbyInfo(Delegate* delegate) {
        call(Methods::TOURNAMENTS_LOBBY_INFO, Factory::createGetTournamentsLobbyInfoRequestBody(), delegate);
    }

private:
    void read(TournamentsLobbyServiceResult* result, const String* text) override;
};

class TournamentsWinHistoryService : public TypedServerAPIService<TournamentsWinHistoryResult> {
public:
    TournamentsWinHistoryService()
        : TypedServerAPIService({.name = "TournamentsWinHistoryService", .hasPostActions = false}) {}
    void getPlayerWinHistory(int first, int second, Delegate* delegate) {
        call(Methods::TOURNAMENTS_WINS_HISTORY, Factory::createGetTournamentsWinHistoryRequestBody(first, second),
             delegate);
    }

private:
    void read(TournamentsWinHistoryResult* result, const String* text) override;
    // Reports failures other than an empty response, which it can judge only after read has set
    // the result code.
    void complete(TournamentsWinHistoryResult* result, const String* text) override;
};

// A plain ServerAPIResult is enough here, since the player is all that read takes from the answer.
class SettleTournamentRewardService : public TypedServerAPIService<ServerAPIResult> {
public:
    SettleTournamentRewardService()
        : TypedServerAPIService({.name = "SettleTournamentRewardService", .hasPostActions = false}) {}
    /// Nothing happens without a token.
    void settleTournamentRewardToken(const String* token, Delegate* delegate) {
        // For a null or empty token the delegate isn't called either, so a caller must not wait
        // for it.
        if (token && !token->isEmpty())
            call(Methods::TOURNAMENTS_SETTLE_REWARD, Factory::createSettleTournamentRewardBody(token), delegate);
    }

private:
    void read(ServerAPIResult* result, const String* text) override;
};

// Has to live on between polls, because it remembers where the last answer ended. A new instance
// starts from the beginning.
class GetJackpotInfoService : public TypedServerAPIService<GetJackpotInfoResult> {
public:
    GetJackpotInfoService() : TypedServerAPIService({.name = "GetJackpotInfoService", .hasPostActions = false}) {}
    /// What has changed since the last answer.
    void pollJackpotsInfo(const engine::Array* zoneIds, Delegate* delegate) {
        call(Methods::GET_JACKPOT_INFO, Factory::createGetJackpotInfoBody(lastTimestamp, zoneIds), delegate);
    }

private:
    void read(GetJackpotInfoResult* result, const String* text) override;

    // Zero until the first readable answer, so the first poll sends 0; after that it is the
    // timestamp the server gave last.
    long long lastTimestamp = 0;
};
