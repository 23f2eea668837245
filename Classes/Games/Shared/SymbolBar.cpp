/*
 * Fills a bar with symbols during scatter rounds and keeps `count`, the number of places taken as
 * full. While isFirstRound holds, updateBarCount works it out from the server's figure; after that
 * didStartNewRound and fill carry it from round to round. getFirstAction names the action that
 * getRoundActions ties to fill, which sends the symbols off one by one and at the end sets `count`
 * from the server's figure.
 */
#include "Classes/Games/Shared/SymbolBar.h"

#include <algorithm>

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

using engine::String;

static constexpr const char* filling = "FillSymbolBar";

engine::Point SymbolBar::placeOfCell(const engine::Node* layer, int reel, int row) const {
    return layer->convertToNodeSpace(scene->getIconLayer()->convertToWorldSpace(scene->getIconPosition(reel, row)));
}

// ---- What it shows between the rounds

/// Of a round that was interrupted.
int SymbolBar::countSavedSymbols() const {
    const auto* engine = scene->getGameplayEngine();
    const auto* spin = engine->hasIncompleteState() ? engine->getActiveCallback() : nullptr;
    const String name(bar.symbol);
    int found = 0;
    if (spin && spin->getIcons())
        for (const auto* symbol : spin->getIcons()->all<GameLottery>())
            found += name.isEqual(symbol->getName());
    return found;
}

void SymbolBar::updateBarCount() {
    if (!scene->isFirstRound())
        return;  // it has followed the rounds
    // The interrupted round lets its symbols fly again, so they are taken off first. That can go
    // below 0, and % keeps the sign, hence the added `places`: with 5 of them, 1 - 3 = -2 becomes
    // 3.
    const int before = game.readBarCount(false) - countSavedSymbols();
    count =
        bar.beginsAnew ? (before % bar.places + bar.places) % bar.places : std::clamp(before, bar.atFirst, bar.places);
}

void SymbolBar::showFreeRoundsInfo() {
    if (scene->getGameplayEngine()->isFreeRound())
        return game.hideBar();  // they are a gift
    updateBarCount();
    game.showBar(count);
}

void SymbolBar::setInfoLayerVisible(bool visible) {
    if (!visible)
        game.hideBar();
}

void SymbolBar::didStartNewRound() {
    if (!scene->getGameplayEngine()->isScatterRound())
        count = bar.atFirst;
}

// ---- Symbols fly to it

const char* SymbolBar::getFirstAction() const {
    return scene->getGameplayEngine()->isScatterRound() ? filling : nullptr;
}

RoundActions SymbolBar::getRoundActions() {
    return {{filling, [this] { return fill(); }}};
}

float SymbolBar::fill() {
    const int counted = game.readBarCount(true);
    const String name(bar.symbol);
    float seconds = 0;
    auto* cells = scene->getCoordinates(&name);
    for (int index = 0; index < cells->count(); ++index) {
        const auto [reel, row] = cells->at(index);
        // With 5 places, 3 of them full, three symbols go to 4, 5 and 5 if the server counts 5,
        // but to 4, 5 and 1 in a bar that begins anew.
        const int place = bar.beginsAnew ? count + 1 : std::min({count + 1, counted, bar.places});
        seconds = game.fillPlace(place, reel, row, seconds);
        count = bar.beginsAnew ? place % bar.places : place;
    }
    count = bar.beginsAnew ? counted : std::clamp(counted, bar.atFirst, bar.places);
    game.didCountBar(count);
    return seconds > 0 ? seconds : notDue;
}
