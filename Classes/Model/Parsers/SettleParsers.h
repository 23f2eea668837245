#pragma once

#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Model/Social/SocialCashback.h"
#include "Classes/Model/Social/TournamentInfo.h"
#include "Classes/Utils/Text/JsonFields.h"

class GetJackpotInfoResult;

// Each reader takes the whole text of the answer. What isn't there is null.

/// The settlement of one round's reward.
class SettleGameLotteryRewardParser : public TextParser<SettleGameLotteryRewardParser, ZuvPlayer> {
public:
    using TextParser::parse;
    /// The updated player.
    static ZuvPlayer* parse(const engine::Dictionary* json);
    static TournamentInfo* parseTournaments(const char* text);
    static SocialCashback* parseSocialCashback(const char* text);
};

/// The settlement of a bulk of queued spins.
class SettleQueuedGameLotteryRewardParser : public TextParser<SettleQueuedGameLotteryRewardParser, ZuvPlayer> {
public:
    using TextParser::parse;
    static ZuvPlayer* parse(const engine::Dictionary* json) { return SettleGameLotteryRewardParser::parse(json); }
    static TournamentInfo* parseTournaments(const char* text);
    static PlayerZone* parsePlayerZone(const char* text);
    static GetJackpotInfoResult* parseJackpots(const char* text);
    static int parseStatusCode(const char* text) { return getInt(jsonObjectFrom(text), "StatusCode", 0); }
};
