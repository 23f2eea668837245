/*
 * Offers two list parsers, each bringing in the inherited parse with a using declaration, since
 * its own static overload would otherwise hide it.
 */
#pragma once

#include "Classes/Utils/Text/JsonFields.h"

/// The player's timed bonuses.
class DynamicBonusesParser : public ArrayTextParser<DynamicBonusesParser> {
public:
    using ArrayTextParser::parse;
    static engine::Array* parse(const engine::Array* bonuses);
};

/// Their settings.
class DynamicBonusConfigurationParser : public ArrayTextParser<DynamicBonusConfigurationParser> {
public:
    using ArrayTextParser::parse;
    static engine::Array* parse(const engine::Array* configurations);
};
