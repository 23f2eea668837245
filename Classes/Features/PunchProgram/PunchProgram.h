/*
 * Holds the flags of a punch-card programme in a reference-counted object.
 */
#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Utils/JsonConvertible.h"

/// The player's punch-card programme as the server sees it.
class PunchProgram : public engine::Object, public JsonReadable {
public:
    // The result is autoreleased: whoever wants to keep it must hold it.
    static PunchProgram* create() { return engine::autoreleased(new PunchProgram); }
    SHALLOW_COPY(PunchProgram)
    void readFromJson(const engine::Dictionary* dictionary) override;

    // All three start as false, so a new object grants nothing until they are set.
    PLAIN_FLAG(DrawEligible, false)
    PLAIN_FLAG(ComboPrizeEligible, false)
    PLAIN_FLAG(ComboPrizeSettled, false)
};
