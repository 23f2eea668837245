/*
 * Changes single symbols of the last result, and keeps others under their former picture until
 * they are revealed. The map disguises holds that picture's name by cell, and getIcon() asks it
 * first, so erasing an entry and calling showSymbol() brings out the real symbol. Delayed changes
 * wait in pendingChanges, where the timer or finishSymbolChanges() takes each out once, whichever
 * comes first. A new result clears both.
 */
#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include <algorithm>
#include <utility>

using engine::Sprite;
using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

/// Without a name the cells are revealed.
struct Scene::Change : engine::Object {
    StrongPointer<Pairs> cells;
    StrongPointer<String> name;
};

// ---- Symbols that change

void Scene::changeSymbol(int reel, int row, String* name) {
    auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (!symbol || !name)
        return;
    symbol->setName(name);
    // The disguise has to go before the cell is shown, or getIcon() would still answer the former
    // picture.
    disguises.erase({reel, row});
    showSymbol(reel, row);
}

void Scene::changeSymbols(const Pairs* cells, String* name) {
    for (const auto& [reel, row] : *cells)
        changeSymbol(reel, row, name);
}

/// The machine fills the cell anew, with all that the game adds to it. Reels that run get the picture when they stop.
void Scene::showSymbol(int reel, int row) {
    setIconInTheLastLotteriesReceived(getIcon(reel, row), reel, row);
    auto* cell = getContainerNode(reel, row);
    if (!cell || getSlotMachineLayer()->isSpinning())
        return;
    cell->removeAllChildren();
    slotMachinePrepareFinalContainerNode(getSlotMachineLayer(), cell, reel, row);
}

Pairs* Scene::getCellsToTurnWild() const {
    return getGrid().select(
        [](const GameLottery* symbol) { return symbol->getData() && symbol->getData()->getTurnToWild(); });
}

Pairs* Scene::getShareOf(const Pairs* cells, int number, int count) {
    // The division rounds down and the last share takes the rest: 8 cells in 3 shares give places
    // 0 to 1, 2 to 3 and 4 to 7.
    const int size = cells->count() / std::max(count, 1);
    return cells->selectPairsBetween(number * size, number + 1 < count ? (number + 1) * size - 1 : cells->count() - 1);
}

// ---- Symbols in disguise

String* Scene::getDisguise(int reel, int row) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto* data = symbol ? symbol->getData() : nullptr;
    // A symbol that turns wild isn't disguised, even when it has a previous one.
    auto* previous = data && !data->getTurnToWild() ? data->getPreviousSymbol() : nullptr;
    return previous && !previous->isEmpty() ? previous : nullptr;
}

Pairs* Scene::getDisguisedCells() const {
    // A separate set, so revealSymbols() can erase from disguises while it walks through this one.
    auto* cells = Pairs::create(getReelsCount(), getVisibleRowsCount());
    for (const auto& [cell, name] : disguises)
        cells->add(cell);
    return cells;
}

void Scene::revealSymbols(const Pairs* cells) {
    for (const auto& cell : *cells)
        if (disguises.erase(cell))
            showSymbol(cell.first, cell.second);
}

void Scene::updateLastLotteriesReceivedSprites() {
    // Timers of the old result may still fire; carryOut() then no longer finds their change and
    // does nothing.
    pendingChanges.clear();
    disguises.clear();
    // Disguises must be known before the sprites are made below, since getIcon() looks them up.
    // They cover the visible rows only, the sprites all rows.
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            if (auto* name = getDisguise(reel, row))
                disguises[{reel, row}] = name;
    lastLotteriesReceivedSprites->removeAllObjects();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getRowsCount(); ++row)
            lastLotteriesReceivedSprites->addObject(getIcon(reel, row));
}

Sprite* Scene::getIcon(int reel, int row) {
    const auto disguise = disguises.find({reel, row});
    if (disguise == disguises.end())
        return getIcon(getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row)));
    return disguise->second->isEmpty() ? Sprite::create() : getIcon(disguise->second);
}

// ---- Later

void Scene::changeSymbolsLater(const Pairs* cells, String* name, float seconds) {
    // A null name would mean "reveal" in a Change, so it is refused here.
    if (name)
        scheduleChange(cells, name, seconds);
}

void Scene::revealSymbolsLater(const Pairs* cells, float seconds) {
    scheduleChange(cells, nullptr, seconds);
}

void Scene::scheduleChange(const Pairs* cells, String* name, float seconds) {
    auto* change = engine::autoreleased(new Change);
    // The union of the set with itself serves as a copy, so the caller's set may change before the
    // timer fires.
    change->cells = cells->unionWith(cells);
    change->name = name;
    pendingChanges.emplace_back(change);
    scheduleOnce(&Scene::carryOut, change, seconds);
}

void Scene::carryOut(engine::Object* object) {
    const auto found = std::find(pendingChanges.begin(), pendingChanges.end(), object);
    if (found == pendingChanges.end())  // it has come earlier, or the result has gone
        return;
    // Keeps the change alive once it has left the list. It leaves before it is carried out, so it
    // can't run twice.
    const StrongPointer<Change> change = *found;
    pendingChanges.erase(found);
    if (change->name)
        changeSymbols(change->cells, change->name);
    else
        revealSymbols(change->cells);
}

void Scene::finishSymbolChanges() {
    // Each call removes the front, so the loop ends, and the changes come in the order in which
    // they were scheduled. Disguises that no change has lifted are revealed last.
    while (!pendingChanges.empty())
        carryOut(pendingChanges.front());
    revealSymbols(getDisguisedCells());
}
