/*
 * Reads lists of jackpots and of their winners. The overloads that take a text parse it and pass
 * the object on to those that take a dictionary, which run one function over each element of the
 * array under a key.
 */
#include "Classes/Server/Parsers/JackpotsParser.h"

#include "Classes/Model/Games/Jackpot.h"
#include "Classes/Model/Games/JackpotWinner.h"

using engine::Array;
using engine::Dictionary;

// "Visualize" is set apart from the FILL list because the model spells its member differently.
static Jackpot* parseJackpot(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* jackpot = Jackpot::create();
    FILL(jackpot, json, Key, CycleId, Name, Payout, MinBet, MaxBet, WinValue)
    jackpot->setVizualize(json["Visualize"]);
    return jackpot;
}

static JackpotWinner* parseWinner(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* winner = JackpotWinner::create();
    FILL(winner, json, AppId, CycleId, FirstName, IconId, JackpotKey, JackpotName, SCNMemberKey, UserId, WinningTime,
         WinValue, ZoneId)
    return winner;
}

Array* JackpotsParser::parseJackpots(const char* text, const char* key) {
    return parseJackpots(jsonObjectFrom(text), key);
}

// A null key means the usual name, "Jackpots"; another key is for answers that name the list
// otherwise.
Array* JackpotsParser::parseJackpots(const Dictionary* json, const char* key) {
    return listUnder(json, key ? key : "Jackpots", parseJackpot);
}

Array* JackpotsParser::parseJackpotWinners(const char* text, const char* key) {
    return parseJackpotWinners(jsonObjectFrom(text), key);
}

Array* JackpotsParser::parseJackpotWinners(const Dictionary* json, const char* key) {
    return listUnder(json, key ? key : "JackpotWinners", parseWinner);
}
