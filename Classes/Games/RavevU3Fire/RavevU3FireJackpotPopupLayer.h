#pragma once

#include "Classes/Games/Shared/JackpotPopupLayer.h"

/// The jackpot of the fire: a long amount is written smaller, never shortened.
class RavevU3FireJackpotPopupLayer : public JackpotPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RavevU3FireJackpotPopupLayer)

    bool shouldAutoadjustWinAmauntLabel() const override { return true; }
    engine::String* convertToAmountString(double value) override { return formatInFull(value); }
};
