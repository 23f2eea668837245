#pragma once

#include "Classes/Features/PunchProgram/PunchProgram.h"

/// Owns the player's punch-card programme.
class PunchProgramController : public engine::Object {
public:
    virtual PunchProgram* getPunchProgram() const = 0;
    /// The level from which the programme is open.
    virtual int getPunchProgramMinRank() const = 0;
    virtual bool isRankSuitable() const = 0;
};
