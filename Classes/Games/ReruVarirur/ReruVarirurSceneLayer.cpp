/*
 * Decides which cells light up when lines win, and which lottery icons are shown and heard as
 * reels stop. One flag carries the state between the line methods: it is off from the start of a
 * round and goes on once the animation proceeds.
 */
#include "Classes/Games/ReruVarirur/ReruVarirurSceneLayer.h"

using Base = StackedAnimalsSceneLayer;
using Scene = ReruVarirurSceneLayer;

// ---- The buffaloes' lines

Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    // While the flag is off, a best line gets its own cells from the base; afterwards any best
    // line yields the union of them all.
    if (!line || !isBestLine(line) || !showsBuffaloesTogether || !zavevirWinningLinesSimultaneouslyAlways())
        return Base::getCoordinatesOfIconsToHighlight(line);
    auto* herd = Pairs::create(getReelsCount(), getVisibleRowsCount());
    for (const auto* other : getWinningLines()->all<WinningLine>())
        if (const auto* cells = isBestLine(other) ? Base::getCoordinatesOfIconsToHighlight(other) : nullptr)
            herd->uniteWith(cells);
    return herd;
}

bool Scene::needToProceedAnimation(int iteration) {
    showsBuffaloesTogether = true;
    return Base::needToProceedAnimation(iteration);
}

void Scene::willStartNewRound() {
    showsBuffaloesTogether = false;
    Base::willStartNewRound();
}

// ---- The reels

void Scene::startGoingCrazyAnimation(int) {
    playSound(getSoundGoingCrazy(), suspenseSounds);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    // The explicit Base call is needed, as the override below drops every kind but the wild card.
    Base::showLotteriesAppearedOnReelAndPlaySound(LotteryKind::Scatter, reel, getSoundScatterIconAppeared());
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) {
    if (kind == LotteryKind::WildCard)
        Base::showLotteriesAppearedOnReelAndPlaySound(kind, reel, sound);
}
