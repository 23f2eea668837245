#pragma once

#include <optional>

#include "Classes/Play/SlotMachine/Scene/SlotSymbolsSceneLayer.h"
#include "Classes/Play/SlotMachine/SymbolGrid.h"

/// The kinds of symbols that do more than pay, as the result's queries number them.
namespace LotteryKind {
constexpr int Any = -1, Bonus = 0, Scatter = 1, WildCard = 2, Deleted = 3, DeletedWildCard = 4, Split = 5;
}

/// The result on which the reels stop: its symbols, and where there are those of a name or kind.
///
/// The server sends the symbols row by row from the top; the scene turns that round once, in
/// setLastLotteriesReceivedAndTheirSprites().
class SlotResultSceneLayer : public SlotSymbolsSceneLayer {
public:
    /// Null takes the result away.
    void setLastLotteriesReceivedAndTheirSprites(const engine::Array* symbols);
    virtual void updateLastLotteriesReceivedSprites();
    virtual engine::Array* getIconsFromLastLotteriesReceived() const;
    /// Reel by reel; empty before the first result.
    const engine::Array* getLastLotteriesReceived() const { return getGrid().getSymbols(); }
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;

    // ---- A cell

    GameLottery* getLotteryFromTheLastLotteriesReceived(int reel, int row) const { return getGrid().at(reel, row); }
    bool isLotteryScatterWildCard(int reel, int row) const;
    /// What the symbol's pictures and animations are named after; null for no symbol.
    virtual engine::String* getPictureName(const GameLottery* symbol) const;
    using SlotSymbolsSceneLayer::getIcon;
    virtual engine::Sprite* getIcon(int reel, int row);
    virtual engine::Sprite* getIconFromTheLastLotteriesReceivedSprites(int reel, int row) const;
    void setIconInTheLastLotteriesReceived(engine::Sprite* icon, int reel, int row);

    // ---- The cells with these symbols

    Pairs* getCoordinates(int kind) const override { return getCoordinates(kind, getLotteryToDeleteFlag(kind)); }
    virtual Pairs* getCoordinates(int kind, bool toDeleteOnly) const;
    virtual Pairs* getCoordinates(const engine::String* name) const;
    /// What the name has after the game's prefix; null for every symbol.
    virtual const char* getLotteryName(int kind) const;
    static bool getLotteryToDeleteFlag(int kind);

    // ---- In the log: each cell, and the grid by short names

    virtual void printLastLotteriesReceivedA() const;
    virtual void printLastLotteriesReceivedB() const;

protected:
    SymbolGrid& getGrid() const;

private:
    mutable std::optional<SymbolGrid> grid;
    StrongPointer<engine::Array> lastLotteriesReceivedSprites = engine::Array::create();
};
