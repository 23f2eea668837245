#pragma once

#include "Classes/Utils/Text/JsonFields.h"

/// How the client shortens numbers, by the name of the policy.
class DisplayPoliciesParser : public TextParser<DisplayPoliciesParser, engine::Array> {
public:
    using TextParser::parse;
    /// An empty list at least.
    static engine::Array* parse(const engine::Dictionary* policies);
};
