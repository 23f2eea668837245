#pragma once

#include "Classes/Utils/Text/JsonFields.h"

/// The text that every answer of a secured method wraps.
class SecuredMethodParser : public TextParser<SecuredMethodParser, engine::String> {
public:
    using TextParser::parse;
    static engine::String* parse(const engine::Dictionary* json) { return getString(json, "d"); }
};
