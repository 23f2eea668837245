#pragma once

#include "Classes/Model/Rounds/SpinsQueue.h"
#include "Classes/Utils/Text/JsonFields.h"

/// Spins that were decided in advance.
class SpinsQueueParser : public AbstractJsonParser {
public:
    static SpinsQueueParser* create() { return engine::autoreleased(new SpinsQueueParser); }

    /// The settings enable the queue by being there.
    static SpinsQueue* parseFromSettingsDict(const engine::Dictionary* settings);
    /// A result for each card; an empty list for null.
    static engine::Array* parseCards(const engine::Array* cards);
};

/// The answer to the call that makes them: the cards alone.
class CreateBulkSpinsParser : public ArrayTextParser<CreateBulkSpinsParser> {
public:
    using ArrayTextParser::parse;
    static engine::Array* parse(const engine::Array* cards) { return SpinsQueueParser::parseCards(cards); }
};
