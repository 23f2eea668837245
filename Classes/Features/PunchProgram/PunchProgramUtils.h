#pragma once

#include "Classes/Features/PunchProgram/PunchProgram.h"

/// What the punch-card programme means for the player.
class PunchProgramUtils {
public:
    /// Of the first collection that is completed but not settled; null when there is none.
    static engine::Array* getCollectionRewards(const PunchProgram* program);
};
