#pragma once

#include "Classes/Play/SlotMachine/Scene/AnimatedSymbolsSceneLayer.h"
#include "Engine/Actions/ValueActions.h"

/// Symbols that show by their names that they have landed, as soon as their reel bounces.
class LandedSymbolsSceneLayer : public AnimatedSymbolsSceneLayer {
public:
    struct LandedSymbol {
        const engine::String* name;   // null is left out
        const engine::String* sound;  // one for all of them on a reel
    };
    /// Without any, symbols show by their kind, when their reel has stopped.
    virtual std::vector<LandedSymbol> getLandedSymbols() const { return {}; }
    /// One of them, which swells here.
    virtual void showLandedSymbol(const engine::String* name, int reel, int row);
    GAME_SETTING(float, getLandingScaleFactor, getFloat, 1.2f, "Game", "SlotMachine", "LandingScaleFactor")

    void showLotteriesAppearedOnReelAndPlaySound(const engine::String* name, int reel, const engine::String* sound);
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;

protected:
    /// Grows or shrinks, and returns to the size that it had.
    struct Swelling {
        engine::PerAxis factor;
        float seconds = 0.2f;  // each way
        float easingRate = 2;
        int faintest = 255;  // opacity
    };
    /// All that is in the cell.
    void swellSymbol(int reel, int row, const Swelling& swelling) const;
    /// A picture as large as a symbol that lights up, and goes; each takes half of the seconds.
    engine::Sprite* createFlash(const engine::String* picture, float seconds) const;
};
