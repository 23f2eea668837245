/*
 * Turns JSON into lists of jackpots and of jackpot winners. Both readers come in two forms: the
 * one for text parses it and hands the dictionary to the other, which settles the key and gives
 * listUnder a static function that reads one element. Nothing is stored between calls, so they can
 * be called in any order.
 */
#include "Classes/Model/Parsers/JackpotsParser.h"

#include "Classes/Model/Games/Jackpot.h"
#include "Classes/Model/Games/JackpotWinner.h"

using engine::Array;
using engine::Dictionary;

static Jackpot* parseJackpot(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* jackpot = Jackpot::create();
    jackpot->setKey(json["Key"]);
    jackpot->setCycleId(json["CycleId"]);
    jackpot->setName(json["Name"]);
    jackpot->setPayout(json["Payout"]);
    jackpot->setMinBet(json["MinBet"]);
    jackpot->setMaxBet(json["MaxBet"]);
    jackpot->setWinValue(json["WinValue"]);
    // The server spells the key with an s and the setter has a z; each has to match its own side.
    jackpot->setVizualize(json["Visualize"]);
    return jackpot;
}

// parseWinner applies this whole table, so a further field of a winner needs one line here and no
// other change in the parsing.
static const JsonProperties<JackpotWinner> jackpotWinnerProperties{{"AppId", &JackpotWinner::setAppId},
                                                                   {"CycleId", &JackpotWinner::setCycleId},
                                                                   {"FirstName", &JackpotWinner::setFirstName},
                                                                   {"IconId", &JackpotWinner::setIconId},
                                                                   {"JackpotKey", &JackpotWinner::setJackpotKey},
                                                                   {"JackpotName", &JackpotWinner::setJackpotName},
                                                                   {"SCNMemberKey", &JackpotWinner::setSCNMemberKey},
                                                                   {"UserId", &JackpotWinner::setUserId},
                                                                   {"WinningTime", &JackpotWinner::setWinningTime},
                                                                   {"WinValue", &JackpotWinner::setWinValue},
                                                                   {"ZoneId", &JackpotWinner::setZoneId}};

static JackpotWinner* parseWinner(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* winner = JackpotWinner::create();
    jackpotWinnerProperties.fill(winner, json);
    return winner;
}

Array* JackpotsParser::parseJackpots(const char* text, const char* key) {
    // The dictionary goes on without a test. A text that holds no JSON object arrives at listUnder
    // as null, and the promise of a list that is never null rests on that helper.
    return parseJackpots(jsonObjectFrom(text), key);
}

Array* JackpotsParser::parseJackpots(const Dictionary* json, const char* key) {
    // A null key stands for the usual name: parseJackpots(json) reads "Jackpots", while a call
    // with "Top" as the key reads "Top" and doesn't fall back to "Jackpots".
    return listUnder(json, key ? key : "Jackpots", parseJackpot);
}

Array* JackpotsParser::parseJackpotWinners(const char* text, const char* key) {
    return parseJackpotWinners(jsonObjectFrom(text), key);
}

Array* JackpotsParser::parseJackpotWinners(const Dictionary* json, const char* key) {
    return listUnder(json, key ? key : "JackpotWinners", parseWinner);
}
