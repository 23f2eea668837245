/*
 * Picks single parts out of the answer to a settled round or a bulk of rounds. The text readers
 * start from the whole text and hand the part, or the text itself, to the parser of its type. They
 * share no state, so they can be called in any order.
 */
#include "Classes/Model/Parsers/SettleParsers.h"

#include "Classes/Model/Parsers/JackpotsParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/PlayerZoneParser.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Classes/Model/Parsers/TournamentsParser.h"
#include "Classes/Model/Results/SpinResults.h"

ZuvPlayer* SettleGameLotteryRewardParser::parse(const engine::Dictionary* json) {
    return hasKey(json, "Player") ? PlayerParser::parse(json, "Player") : nullptr;
}

TournamentInfo* SettleGameLotteryRewardParser::parseTournaments(const char* text) {
    return TournamentsParser::parse(getDictionary(jsonObjectFrom(text), "TournamentInfo"));
}

SocialCashback* SettleGameLotteryRewardParser::parseSocialCashback(const char* text) {
    return SocialCashbackParser::parseCashback(getDictionary(jsonObjectFrom(text), "SocialCashback"));
}

TournamentInfo* SettleQueuedGameLotteryRewardParser::parseTournaments(const char* text) {
    // The tournament sits one level deeper than in a single settlement: "PlayerZone", then
    // "TournamentInfo".
    return TournamentsParser::parse(getDictionary(getDictionary(jsonObjectFrom(text), "PlayerZone"), "TournamentInfo"));
}

PlayerZone* SettleQueuedGameLotteryRewardParser::parsePlayerZone(const char* text) {
    return PlayerZoneParser::parse(text);
}

GetJackpotInfoResult* SettleQueuedGameLotteryRewardParser::parseJackpots(const char* text) {
    // Created before the text is read and returned in any case, so missing data shows in the
    // jackpots and not in a null result.
    auto* result = GetJackpotInfoResult::create(ServerAPIResultInfo::create());
    result->setJackpots(JackpotsParser::parseJackpots(text, nullptr));
    return result;
}
