#pragma once

#include <map>

#include "Classes/Play/SlotMachine/Scene/SlotResultSceneLayer.h"

/// Symbols that become others in their cells. Result, picture and cell change in one step, so that later actions, lines
/// and effects all see the new symbol.
///
/// Some results bring the old symbols, and the game changes them. Others bring the new ones already: their cells are
/// disguised until the game reveals them.
class SlotChangesSceneLayer : public SlotResultSceneLayer {
public:
    // ---- Symbols that change

    void changeSymbol(int reel, int row, engine::String* name);
    void changeSymbols(const Pairs* cells, engine::String* name);
    /// When their animation has come so far; at the latest when the round goes on to its wins.
    void changeSymbolsLater(const Pairs* cells, engine::String* name, float seconds);
    /// Those that the server has marked for it.
    Pairs* getCellsToTurnWild() const;
    /// Where several symbols change some of the cells each: the cells of one of them, by its number from 0 on. The last
    /// one takes what is left over.
    static Pairs* getShareOf(const Pairs* cells, int number, int count);

    // ---- Symbols in disguise

    /// The name of the symbol that the cell shows at first: an empty one for nothing, null for its own symbol. Asked
    /// once for each result.
    virtual engine::String* getDisguise(int reel, int row) const;
    Pairs* getDisguisedCells() const;
    void revealSymbols(const Pairs* cells);
    /// As with changeSymbolsLater().
    void revealSymbolsLater(const Pairs* cells, float seconds);

    using SlotResultSceneLayer::getIcon;
    engine::Sprite* getIcon(int reel, int row) override;
    void updateLastLotteriesReceivedSprites() override;

protected:
    /// All that still waits.
    void finishSymbolChanges();

private:
    struct Change;
    void scheduleChange(const Pairs* cells, engine::String* name, float seconds);
    void carryOut(engine::Object* change);
    void showSymbol(int reel, int row);

    std::vector<StrongPointer<Change>> pendingChanges;
    std::map<Pairs::Pair, StrongPointer<engine::String>> disguises;
};
