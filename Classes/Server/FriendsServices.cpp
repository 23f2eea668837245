/*
 * Prepares gift requests and reads the answers about friends, gifts, pending requests,
 * leaderboards and popular games. Most read() methods parse the text, pass the outcome through
 * orFail with an error code and store it in the result. Gifts and popular games also depend on the
 * games bundle's configurations, one for product ids and the other for a default list. Those
 * configurations may be missing, so both check for null.
 */
#include "Classes/Server/FriendsServices.h"

#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/FriendsParsers.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/GetTopPlayersParser.h"
#include "Classes/Model/Parsers/LoginParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/PurchaseParsers.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;
using Code = ServerAPIResultCode;

// Some parsers take characters rather than a String; a missing text becomes a null pointer for
// them.
static const char* charactersOf(const String* text) {
    return text ? text->getCString() : nullptr;
}

// The model and its bundle must exist by now; only the configurations themselves may be null.
static const GameConfigurationsBundle* getConfigurations() {
    return locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
}

void SendGiftRequestService::createSendGiftRequest(const engine::Array* receivers, const ZuvPlayer* sender,
                                                   const String* requestText, GiftType type, Delegate* delegate) {
    struct Gift {
        const char* mappingKey;
        const char* name;
    };
    // Indexed by the gift type less one, so the rows must follow the order of GiftType: type 2
    // gives index 1, Free5Spins.
    static constexpr Gift gifts[] = {
        {"GiftDialogFreeCoins", "FreeCoins"}, {"GiftDialogFreeSpins", "Free5Spins"}, {"ShareFreeSpins", "Free10Spins"}};

    if (type == GiftType::Unknown)
        REPORT_ASSERTION("Gift request should have defined type");
    const int index = static_cast<int>(type) - 1;
    // Covers types without a row, including those newer than the table; a new gift needs a row
    // here before it can be sent.
    if (index < 0 || index >= std::ssize(gifts))
        return;
    const auto* configurations = getConfigurations();
    const auto* mapping = configurations ? configurations->getDictionary("GiftProductsMapping", nullptr) : nullptr;
    const int productId = AbstractJsonParser::getInt(mapping, gifts[index].mappingKey);
    // A negative id means there is no product to give, so the method ends before anything is sent.
    if (productId < 0)
        return;
    // The name lives on the stack, so the factory must take what it needs from it before this
    // method returns.
    const String name(gifts[index].name);
    call(Methods::CREATE_REQUEST, Factory::createSendGiftRequest(receivers, sender, requestText, productId, &name),
         delegate);
}

void SendGiftRequestService::read(SendGiftRequestResult* result, const String* text) {
    // The parsed request itself is dropped; parsing serves only to set the code when the text
    // can't be read.
    orFail(CreateRequestParser::parse(text), result, Code::EmptyResponse);  // which callers take for a success too
}

void AcceptGiftService::read(AcceptGiftResult* result, const String* text) {
    // The text is parsed twice, once for the inventory and once for the product. The inventory
    // decides: without it, neither product nor player is set.
    auto* inventory = orFail(AcceptGiftParser::parse(text), result, Code::EmptyResponse);
    if (!inventory)
        return;
    result->setProduct(GamesBundleParser::parseProduct(charactersOf(text), "Product"));
    result->setGameInventory(inventory);
    result->setPlayer(inventory->getZuvPlayer());
}

void GetFriendsInGameService::read(GetFriendsInGameResult* result, const String* text) {
    result->setFriends(orFail(GetFriendInGameParser::parse(text), result, Code::EmptyResponse));
}

void GetPendingRequestsService::read(GetPendingRequestsResult* result, const String* text) {
    result->setPendingRequests(
        orFail(LoginParser::parsePendingRequests(charactersOf(text)), result, Code::EmptyResponse));
}

void DeleteRequestService::read(DeleteRequestResult* result, const String* text) {
    result->setPendingRequest(
        orFail(LoginParser::parsePendingRequest(charactersOf(text)), result, Code::EmptyResponse));
}

void GetTodaySentRequestReceiversService::getReceivers(long userId, Delegate* delegate) {
    // The kind of request is fixed, so only receivers of gifts are asked for.
    const String gift("Gift");
    call(Methods::GET_TODAY_FRIENDS_REQUEST_RECEIVERS, Factory::createGetTodaySentRequestReceiversBody(userId, &gift),
         delegate);
}

void GetTodaySentRequestReceiversService::read(GetTodaySentRequestReceiversResult* result, const String* text) {
    result->setSCNMemberKeysWithUserIds(
        orFail(GetTodaySentRequestReceiversParser::parse(text), result, Code::EmptyResponse));
}

void GetTopPlayersService::read(GetTopPlayersResult* result, const String* text) {
    // No text leaves the leaderboard unset without an error. A text that can't be parsed gets
    // NotParsed, not the EmptyResponse used elsewhere in this file.
    if (text)
        result->setGameLeaderBoard(orFail(GetTopPlayersParser::parse(text), result, Code::NotParsed));
}

void WhoIsTheKingService::read(WhoIsTheKingResult* result, const String* text) {
    result->setWinner(orFail(WhoIsTheKingParser::parse(text), result, Code::EmptyResponse));
}

void MostPopularGamesService::read(MostPopularGamesResult* result, const String* text) {
    // Reads a list of ids from text; a null or unreadable list gives no ids. An element that isn't
    // a number becomes -1 and still counts as an entry.
    const auto idsIn = [](const String* list) {
        std::vector<int> ids;
        const auto* path = list ? StringUtils::stringToTagPath(list) : nullptr;
        for (unsigned index = 0; path && index < path->count(); ++index)
            ids.push_back(StringUtils::getInt(path->objectAtIndex(index), -1));
        return ids;
    };
    auto ids = idsIn(text);
    const auto* configurations = getConfigurations();
    // The configured default steps in only when the answer gave no entries at all. Without
    // configurations the result gets an empty list.
    if (ids.empty() && configurations)
        ids = idsIn(configurations->getString("PopularGamesDefault", nullptr));
    result->setGameZonesIds(ids);
}
