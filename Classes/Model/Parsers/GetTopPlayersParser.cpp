/*
 * Builds a GameLeaderBoard out of four player lists that share one layout, so parseList reads them
 * all and a period that the answer lacks is set to null.
 */
#include "Classes/Model/Parsers/GetTopPlayersParser.h"

#include "Classes/Model/Parsers/FriendsParsers.h"

static TopPlayers* parseList(const engine::Dictionary* json) {
    if (!json)
        return nullptr;
    auto* list = TopPlayers::create();
    list->setExpiredAt(AbstractJsonParser::getLongLong(json, "ExpiredAt"));
    // A missing or empty list leaves the players as create() set them; the expiry time is filled
    // in all the same.
    if (const auto* players = AbstractJsonParser::getArray(json, "Players"); players && !players->isEmpty())
        list->setPlayers(GetFriendInGameParser::parse(players));
    return list;
}

GameLeaderBoard* GetTopPlayersParser::parse(const engine::Dictionary* json) {
    if (!json)
        return nullptr;
    // From here on json is the inner object, so the reads below work for both shapes.
    if (const auto* wrapped = getDictionary(json, "d"))
        json = wrapped;
    auto* board = GameLeaderBoard::create();
    board->setToday(parseList(getDictionary(json, "Today")));
    board->setHallOfFame(parseList(getDictionary(json, "HallOfFame")));
    board->setWeekly(parseList(getDictionary(json, "Weekly")));
    board->setYesterday(parseList(getDictionary(json, "Yesterday")));
    board->setLastUpdateTime(getString(json, "LastUpdateTime"));
    return board;
}
