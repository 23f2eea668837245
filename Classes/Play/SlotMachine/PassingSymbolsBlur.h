#pragma once

#include <vector>

#include "Engine/Nodes/Sprite.h"

/// How far a reel is in its spin.
enum BluringState {
    BluringStateNone = 0,
    BluringStateStart = 1,     // the reel gathers speed
    BluringStateProgress = 2,  // the result comes into view
    BluringStateFastStop = 4,
};

/// The symbols that pass by on running reels: they become blurred as a reel gathers speed, and sharp as it stops.
class PassingSymbolsBlur {
public:
    /// From now on.
    void enter(int reel, BluringState state);
    BluringState getState(int reel) const;

    // Symbols are blurred as long as the result isn't on its way.

    void setResultRequested(int reel, bool requested) { reelAt(reel).isResultRequested = requested; }
    bool isResultRequested(int reel) const;

    struct Fade {
        float delay;             // after the state has begun
        float progressDuration;  // how long the result is in view before that
        float duration;
        float blurredDuration;  // of the blurred picture
        int startOpacity;       // what is left of it as the reel starts, and as it stops
        int endOpacity;
    };
    /// Shows a symbol that comes into view now. Both of its pictures lie in the cell.
    void fade(int reel, engine::Sprite* sharp, engine::Sprite* blurred, const Fade& fade) const;

private:
    struct Reel {
        bool isResultRequested = true;
        BluringState state = BluringStateNone;
        double since = 0;
    };
    Reel& reelAt(int reel);
    Reel read(int reel) const;

    std::vector<Reel> reels;
};
