/*
 * Declares two parsers that make model arrays from JSON arrays, with further parse() overloads
 * inherited from ArrayTextParser.
 */
#pragma once

#include "Classes/Server/Parsers/JsonFields.h"

/// The player's timed bonuses.
class DynamicBonusesParser : public ArrayTextParser<DynamicBonusesParser> {
public:
    using ArrayTextParser::parse;
    // Would hide the inherited overloads without the using line above.
    static engine::Array* parse(const engine::Array* bonuses);
};

/// Their settings.
class DynamicBonusConfigurationParser : public ArrayTextParser<DynamicBonusConfigurationParser> {
public:
    using ArrayTextParser::parse;
    static engine::Array* parse(const engine::Array* configurations);
};
