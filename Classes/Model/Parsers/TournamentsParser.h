#pragma once

#include "Classes/Model/Social/TournamentInfo.h"
#include "Classes/Utils/Text/JsonFields.h"

/// The tournament of a game, the lobby's list of tournaments and the player's wins.
class TournamentsParser : public TextParser<TournamentsParser, TournamentInfo> {
public:
    using TextParser::parse;
    static TournamentInfo* parse(const engine::Dictionary* json);

    /// Answers the winners. `tournaments` stays as it is when the answer has none.
    static engine::Array* parseTournamentsLobby(const char* text, StrongPointer<engine::Array>& tournaments);
    /// `totalEntries` is set only with entries.
    static void parseWinHistory(const engine::Dictionary* json, StrongPointer<engine::Array>& entries,
                                int& totalEntries);

    static engine::Array* parseWinners(const engine::Array* winners);
    static TournamentPlayer* parseTournamentPlayer(const engine::Dictionary* json);
    static TournamentBaseInfo* parseBaseInfo(const engine::Dictionary* json);
    static TournamentPositionSegment* parsePostionSegment(const engine::Dictionary* json);
    static TournamentSegmentInfo* parseSegmentInfo(const engine::Dictionary* json);
};
