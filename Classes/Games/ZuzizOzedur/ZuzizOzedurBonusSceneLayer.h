/*
 * Lamp variant of a shared bonus scene, adding its item name, idle movement and total.
 */
#pragma once

#include "Classes/Games/Shared/RererazeVadeBonusSceneLayer.h"

/// The genie's lamps, which move until the player rubs them.
class ZuzizOzedurBonusSceneLayer : public RererazeVadeBonusSceneLayer {
public:
    std::string getItemName() const override { return "Lamp"; }
    GAME_SETTING(engine::String*, getLampMovesTimeline, getString, engine::String::create("LampMoves"), "Bonus",
                 "AnimationParameters", "LampMovesTimeline")
    void onGameplayStarted() override;
    void showAllPrizes(double before, float seconds) override;

private:
    // A member, since countUp gets it with this object; fractions are cut off.
    engine::String* formatTotal(double value);
};
