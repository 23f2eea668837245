#pragma once

#include "Classes/Play/SlotMachine/GamePart.h"
#include "Engine/Forward.h"
#include "Engine/Math/Geometry.h"

/// The bar of scatter rounds: when the reels stand, each of its symbols flies to a place there, one after the other,
/// and the round waits. The server counts them; a round that is shown again after a restart starts with what the bar
/// had before it.
class SymbolBar : public GamePart {
public:
    /// What a game has of its own.
    class Game {
    public:
        virtual ~Game() = default;
        /// The server's count; with the round that is played, or before it.
        virtual int readBarCount(bool withThisRound) const = 0;
        /// All of it, without a movement: so many places are full. The nodes may not be there yet.
        virtual void showBar(int count) = 0;
        virtual void hideBar() = 0;
        /// After the delay the cell's symbol flies to the place, which are numbered from 1 on. Answers when the next
        /// one may leave.
        virtual float fillPlace(int place, int reel, int row, float delay) = 0;
        /// It counts as full as the server says, while the last symbols still fly.
        virtual void didCountBar(int /*count*/) {}
    };
    struct Bar {
        const char* symbol;  // its whole name
        int places;
        int atFirst = 0;          // so many are full when the rounds begin
        bool beginsAnew = false;  // once it is full; else it stays so
    };
    SymbolBar(ConfigurableSlotMachineBasedSceneLayer* scene, Game& game, const Bar& bar)
        : GamePart(scene), game(game), bar(bar), count(bar.atFirst) {}

    /// What it shows.
    int getBarCount() const { return count; }
    /// A place in the machine, for children of the layer.
    engine::Point placeOfCell(const engine::Node* layer, int reel, int row) const;

    void showFreeRoundsInfo() override;
    void setInfoLayerVisible(bool visible) override;
    void didStartNewRound() override;
    RoundActions getRoundActions() override;
    const char* getFirstAction() const override;

private:
    int countSavedSymbols() const;
    void updateBarCount();
    float fill();

    Game& game;
    Bar bar;
    int count;
};
