#pragma once

#include "Classes/Model/Player/HiddenGift.h"
#include "Classes/Utils/Text/JsonFields.h"

/// A gift that waits somewhere in the lobby.
class HiddenGiftParser : public TextParser<HiddenGiftParser, HiddenGift> {
public:
    using TextParser::parse;
    static HiddenGift* parse(const engine::Dictionary* json);
};
