/*
 * Declares the services for friends, gifts, leaderboards and popular games, each with a result
 * type of its own. A public method sends one server method through call(), and read() turns the
 * text of the answer into the result for the delegate. The constructors set emptyIsError to false
 * where an answer without content is acceptable; the others keep the base class's default. The
 * services hold no data of their own between calls.
 */
#pragma once

#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/TypedServerAPIService.h"

// Friends, gifts, leaderboards and the lobby's questions.

class SendGiftRequestService : public TypedServerAPIService<SendGiftRequestResult> {
public:
    // An empty answer is tolerated here, while read() still sets a code for a text that can't be
    // parsed.
    SendGiftRequestService() : TypedServerAPIService({.name = "SendGiftRequestService", .emptyIsError = false}) {}
    /// A gift that the games bundle has no product for isn't sent, and the delegate isn't called.
    void createSendGiftRequest(const engine::Array* receivers, const ZuvPlayer* sender, const String* requestText,
                               GiftType type, Delegate* delegate);

private:
    void read(SendGiftRequestResult* result, const String* text) override;
};

class AcceptGiftService : public TypedServerAPIService<AcceptGiftResult> {
public:
    AcceptGiftService() : TypedServerAPIService({.name = "AcceptGiftService"}) {}
    /// -1 chooses no option.
    void acceptGift(const String* requestId, int optionIndex, const String* /*appKey*/, bool flag, Delegate* delegate) {
        // The app key isn't sent; the parameter is accepted and ignored.
        call(Methods::ACCEPT_GIFT, Factory::createAcceptGiftBody(requestId, optionIndex, flag), delegate);
    }

private:
    void read(AcceptGiftResult* result, const String* text) override;
};

class GetFriendsInGameService : public TypedServerAPIService<GetFriendsInGameResult> {
public:
    // Someone without friends in the game is a normal case, so an empty answer isn't an error.
    GetFriendsInGameService() : TypedServerAPIService({.name = "GetFriendsInGameService", .emptyIsError = false}) {}
    void getFriendsInGame(Delegate* delegate) {
        call(Methods::GET_FRIENDS_IN_GAME, Factory::createGetFriendsInGameBody(), delegate);
    }

private:
    void read(GetFriendsInGameResult* result, const String* text) override;
};

// Asks for the whole list, while DeleteRequestService below gets a single request back.
class GetPendingRequestsService : public TypedServerAPIService<GetPendingRequestsResult> {
public:
    GetPendingRequestsService() : TypedServerAPIService({.name = "GetPendingRequestsService"}) {}
    void getPendingRequests(Delegate* delegate) {
        call(Methods::GET_PENDING_REQUESTS, Factory::createGetPendingRequests(), delegate);
    }

private:
    void read(GetPendingRequestsResult* result, const String* text) override;
};

class DeleteRequestService : public TypedServerAPIService<DeleteRequestResult> {
public:
    DeleteRequestService() : TypedServerAPIService({.name = "DeleteRequestService"}) {}
    void deleteRequest(const String* requestId, Delegate* delegate) {
        call(Methods::DELETE_REQUEST, Factory::createDeleteRequestBody(requestId), delegate);
    }

private:
    // The answer is the pending request concerned, which goes into the result so that the delegate
    // can tell which one it was.
    void read(DeleteRequestResult* result, const String* text) override;
};

class GetTodaySentRequestReceiversService : public TypedServerAPIService<GetTodaySentRequestReceiversResult> {
public:
    GetTodaySentRequestReceiversService()
        : TypedServerAPIService({.name = "GetTodaySentRequestReceiversService", .emptyIsError = false}) {}
    // The kind of request isn't a parameter, because the implementation always asks about gifts.
    void getReceivers(long userId, Delegate* delegate);

private:
    void read(GetTodaySentRequestReceiversResult* result, const String* text) override;
};

class GetTopPlayersService : public TypedServerAPIService<GetTopPlayersResult> {
public:
    // With empty answers allowed, read() can be handed a null text and has to check for it.
    GetTopPlayersService() : TypedServerAPIService({.name = "GetTopPlayersService", .emptyIsError = false}) {}
    // The rank is passed as text and goes to the factory unchanged, like the other arguments.
    void getTopPlayers(int amount, const String* rank, bool isSCNLimited, Delegate* delegate) {
        call(Methods::GET_TOP_PLAYERS, Factory::createGetTopPlayersBody(amount, rank, isSCNLimited), delegate);
    }

private:
    void read(GetTopPlayersResult* result, const String* text) override;
};

class WhoIsTheKingService : public TypedServerAPIService<WhoIsTheKingResult> {
public:
    WhoIsTheKingService() : TypedServerAPIService({.name = "WhoIsTheKingService"}) {}
    void whoIsTheKing(Delegate* delegate) {
        call(Methods::WHO_IS_THE_KING, Factory::createWhoIsTheKingBody(), delegate);
    }

private:
    // An answer without a readable winner is given the EmptyResponse code.
    void read(WhoIsTheKingResult* result, const String* text) override;
};

class MostPopularGamesService : public TypedServerAPIService<MostPopularGamesResult> {
public:
    // An empty answer must get through to read(), which then falls back on the configured default
    // games.
    MostPopularGamesService() : TypedServerAPIService({.name = "MostPopularGamesService", .emptyIsError = false}) {}
    // The method takes no arguments, so its parameters are an empty JSON array.
    void getMostPopularGames(Delegate* delegate) { call("GetPopularGames", String::create("[]"), delegate); }

private:
    void read(MostPopularGamesResult* result, const String* text) override;
};
