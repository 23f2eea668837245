#pragma once

#include "Classes/Features/PunchProgram/PunchProgram.h"

class Product;

/// What the punch-card programme means for the player.
class PunchProgramUtils {
public:
    /// Of the first collection that is completed but not settled; null when there is none.
    static engine::Array* getCollectionRewards(const PunchProgram* program);
    /// Whether the draw of the next card comes before the server's messages.
    static bool shouldShowPunchProgramRaffleBeforePromotions();
    /// The punches that come with a product; 0 for null.
    static int getPunchAmount(const Product* product);
};
