#pragma once

#include "Classes/Games/Shared/StackedAnimalsSceneLayer.h"

/// Prairie Thunder: the prairie. When its buffaloes win, all their lines show together.
class ReruVarirurSceneLayer : public StackedAnimalsSceneLayer {
public:
    ReruVarirurSceneLayer()
        : StackedAnimalsSceneLayer({.best = "Zavevir", .high = {"Eagle", "Cougar"}, .medium = {"Wolf", "Reindeer"}}) {}

    // ---- The buffaloes' lines; at first each win shows as a whole

    GAME_SETTING(bool, zavevirWinningLinesSimultaneouslyAlways, getBool, true, "Game", "Features",
                 "StackedZaveviresFeature", "ZavevirWinningLinesSimultaneouslyAlways")
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    bool needToProceedAnimation(int iteration) override;
    void willStartNewRound() override;

    // ---- The reels

    Film getWildCardFilm() const override { return {.framesCount = 120, .framesPerSecond = 25}; }
    /// Suspense is only heard.
    void startGoingCrazyAnimation(int reel) override;
    /// Scatters show as soon as they bounce.
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;

private:
    bool showsBuffaloesTogether = false;
};
