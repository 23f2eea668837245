#pragma once

#include "Classes/Games/Shared/JackpotPopupLayer.h"

/// What a game has collected for the player counts up. It does so in silence unless the section names a sound.
class CashbackPopupLayer : public JackpotPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(CashbackPopupLayer)

    const char* getSection() const override { return "Cashback"; }
    GAME_SETTING_OVERRIDE(bool, shouldPlayCounterSound, getBool, true, "ShouldPlayCounterSound")
    GAME_SETTING_OVERRIDE(engine::String*, getCounterSoundFileName, getString, nullptr, "CounterSoundFileName")
};
