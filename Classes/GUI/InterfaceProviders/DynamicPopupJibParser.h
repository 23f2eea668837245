#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Classes/GUI/InterfaceProviders/JibModel.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"

/// Reads the template of a server popup as a page of a JSON layout.
class DynamicPopupJibParser : public AbstractJsonParser {
public:
    /// Adds the page, and the names of its pictures. False for a text without elements; one that is no JSON leaves the
    /// model as it is.
    static bool parseJibInterface(const char* text, JibModel& model, std::vector<std::string>& pictures);

    /// Hexadecimal digits, the last one lowest; any other character counts as 0.
    static std::uint32_t stringToHex2(const std::string& text);
    static int parseIntFromInt(const engine::Dictionary* dictionary, const char* key, int missing);
    static int parseIntFromObject2(const engine::Dictionary* dictionary, const char* key, int missing);
    static JibItemType parseItemTypeFromString2(const engine::String* text);
    static bool sortItemByZIndex(const JibItem& one, const JibItem& other) { return one.zIndex < other.zIndex; }
};
