#pragma once

#include <string_view>

struct JibModel;

/// Reads the text of a JSON layout. Its numbers and flags are texts: `"x": "120"`; whatever has another type counts as
/// missing.
class PayTableInterfaceParser {
public:
    /// False, and the model stays as it is, for a text without a layout; also false when only the size is missing.
    static bool parseJibInterface(std::string_view text, JibModel& model);
};
