/*
 * Declares static readers for jackpot answers, with a text form that parses first and a dictionary
 * form that does the reading, so a caller who wants several values from one answer can parse it
 * once and use the dictionary forms.
 */
#pragma once

#include "Classes/Utils/Text/JsonFields.h"

/// The progressive jackpots and who won them. The lists are never null.
class JackpotsParser : public AbstractJsonParser {
public:
    static JackpotsParser* create() { return engine::autoreleased(new JackpotsParser); }

    // The text forms have no default for the key, so pass null to get the usual name.
    static engine::Array* parseJackpots(const char* text, const char* key);
    static engine::Array* parseJackpots(const engine::Dictionary* json, const char* key = nullptr);
    static engine::Array* parseJackpotWinners(const char* text, const char* key);
    static engine::Array* parseJackpotWinners(const engine::Dictionary* json, const char* key = nullptr);
    static long long parseEpochTimestamp(const char* text) { return parseEpochTimestamp(jsonObjectFrom(text)); }
    static long long parseEpochTimestamp(const engine::Dictionary* json) { return getLongLong(json, "EpochTime"); }
    static bool parseVisualize(const char* text) { return parseVisualize(jsonObjectFrom(text)); }
    static bool parseVisualize(const engine::Dictionary* json) { return getBool(json, "Visualize"); }
};
