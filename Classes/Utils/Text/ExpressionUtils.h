#pragma once

#include "Engine/Forward.h"

/// The conditions that configuration texts may hold in brackets: "[android==ios?a:b]".
class ExpressionUtils {
public:
    /// Replaces each bracket by its result, those inside it first. A malformed one is logged and leaves nothing.
    ///
    /// Operands are compared letter for letter, blanks too. "&&" and "||" are taken from left to right. "?a" gives
    /// nothing when the condition doesn't hold, "?:b" when it does. False when something was malformed.
    static bool performExpressions(engine::String* text);
};
