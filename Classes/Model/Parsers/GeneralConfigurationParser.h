#pragma once

#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Text/JsonFields.h"

/// The settings that the server gives to everyone.
class GeneralConfigurationParser : public TextParser<GeneralConfigurationParser, GeneralConfiguration> {
public:
    using TextParser::parse;
    static GeneralConfiguration* parse(const engine::Dictionary* json);
};
