/*
 * Writes the amount in the jackpot popup through the display policy called
 * GameShortCounterFeature, so how the number is shortened is settled by that policy, not here.
 */
#pragma once

#include "Classes/Games/Shared/JackpotPopupLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"

/// The jackpot of the diamonds.
class RavevU3DiamondsJackpotPopupLayer : public JackpotPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RavevU3DiamondsJackpotPopupLayer)

    engine::String* convertToAmountString(double value) override {
        const engine::String policy("GameShortCounterFeature");
        return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
    }
};
