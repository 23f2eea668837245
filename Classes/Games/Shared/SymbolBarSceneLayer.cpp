/*
 * Runs a symbol bar within the scene itself, by overriding steps of the classic slot machine.
 * Scatter rounds use the turn of the wild card animation for it: needWildCardAnimation claims that
 * turn, showWildCardAnimation lets the symbols fly and then hands the round on. `count` is kept
 * through these rounds and goes back to `bar.atFirst` when a round of another kind starts.
 */
#include "Classes/Games/Shared/SymbolBarSceneLayer.h"

#include <algorithm>

using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = SymbolBarSceneLayer;

Scene::SymbolBarSceneLayer(const ClassicSlotMachine& look, const Bar& bar) : Base(look), bar(bar), count(bar.atFirst) {}

engine::Point Scene::placeOfCell(const engine::Node* layer, int reel, int row) {
    return layer->convertToNodeSpace(getIconLayer()->convertToWorldSpace(getIconPosition(reel, row)));
}

// ---- What it shows between the rounds

/// Of a round that was interrupted.
int Scene::countSavedSymbols() const {
    const auto* spin = getGameplayEngine()->hasIncompleteState() ? getGameplayEngine()->getActiveCallback() : nullptr;
    const String name(bar.symbol);
    int found = 0;
    if (spin && spin->getIcons())
        for (const auto* symbol : spin->getIcons()->all<GameLottery>())
            found += name.isEqual(symbol->getName());
    return found;
}

void Scene::updateBarCount() {
    if (!isFirstRound())
        return;  // it has followed the rounds
    // With 5 places, a server's count of 4 and 2 saved symbols leave 2 to show. The modulo needs
    // `places` above 0, and std::clamp needs `atFirst` no greater than `places`.
    const int before = readBarCount(false) - countSavedSymbols();
    count =
        bar.beginsAnew ? (before % bar.places + bar.places) % bar.places : std::clamp(before, bar.atFirst, bar.places);
}

void Scene::showFreeRoundsInfo() {
    Base::showFreeRoundsInfo();
    if (getGameplayEngine()->isFreeRound())
        return hideBar();  // they are a gift
    updateBarCount();
    showBar(count);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    if (!visible)
        hideBar();
}

void Scene::didStartNewRound() {
    if (!getGameplayEngine()->isScatterRound())
        count = bar.atFirst;
    Base::didStartNewRound();
}

// ---- Symbols fly to it

bool Scene::needWildCardAnimation() const {
    return getGameplayEngine()->isScatterRound();
}

void Scene::showWildCardAnimation() {
    const int counted = readBarCount(true);
    const String name(bar.symbol);
    float seconds = 0;
    auto* cells = getCoordinates(&name);
    for (int index = 0; index < cells->count(); ++index) {
        const auto [reel, row] = cells->at(index);
        const int place = bar.beginsAnew ? count + 1 : std::min({count + 1, counted, bar.places});
        // What one flight answers is the delay of the next, so the symbols leave in turn.
        seconds = fillPlace(place, reel, row, seconds);
        count = bar.beginsAnew ? place % bar.places : place;
    }
    count = bar.beginsAnew ? counted : std::clamp(counted, bar.atFirst, bar.places);
    // needWildCardAnimation doesn't look for symbols, so a round without one comes here with 0
    // seconds and has to go on at once, or it would stand still.
    if (seconds > 0)
        scheduleOnce(&Scene::goOn, seconds);
    else
        didFinishStoppingRoundAnimation();
}
