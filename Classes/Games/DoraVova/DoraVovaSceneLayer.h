#pragma once

#include "Classes/Games/Shared/ScatterStages.h"

/// Crystal Sledge: the land of ice. Wild cards explode, and the ice breaks from others. Before scatter rounds the
/// player picks their number and their multiplier.
class DoraVovaSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- Wild cards that explode

    RoundActions getRoundActions() override;
    GAME_SETTING(float, getWildConvertionDelay, getFloat, 0.3f, "Game", "SlotMachine", "ExplodingWilds",
                 "WildConvertionDelay")
    GAME_SETTING(engine::String*, getBreakingIceAnimation, getString, nullptr, "Game", "SlotMachine", "ExplodingWilds",
                 "BreakingIceAnimation")
    GAME_SOUND(getSound_ExplodingWild, nullptr, "Sound_ExplodingWild")
    MACHINE_LAYER(ExplodingWildsLayer, 12)

    // ---- Picks before scatter rounds

    void scatterRoundsWelcomePopupDidClose() override;

    engine::Sprite* getLine(const WinningLine* line) override;
    bool shouldSilenceWhenReelsStand() const override { return false; }
    void createGUI() override;
    void updateGUI() override;

private:
    float explodeWilds();
    void animateExplodingWilds();
    void animateConvertedWilds(const Pairs* cells);
    /// Over the cell, after the delay; it leaves when the lines' blink is over.
    void showOver(int reel, int row, engine::Sprite* effect, float delay);

    WeakPointer<ScatterStages> scatterStages;
};
