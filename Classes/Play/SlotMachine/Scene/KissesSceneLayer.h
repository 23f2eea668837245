#pragma once

#include "Classes/Play/SlotMachine/Scene/StickyIconsSceneLayer.h"

/// Kisses, and other wins of single cells. The server sends them as lines with a negative number and the numbers of
/// their cells. They aren't drawn: the round action "AnimateKiss" shows them.
class KissesSceneLayer : public StickyIconsSceneLayer {
public:
    /// Whether the game has them. In other games a line with a negative number is read from the right.
    virtual bool hasKisses() const { return false; }
    /// Shows them, and answers the seconds until the round goes on. There is at least one.
    virtual float showKisses(const std::vector<WinningLine*>& /*kisses*/) { return 0; }

    /// Of the last result, or its present matrix state.
    std::vector<WinningLine*> getKisses() const;
    /// By reel and row, in the line's order.
    Pairs* getKissCells(const WinningLine* kiss) const;

    engine::Array* getWinningLines() const override;
    void executeRoundAction(const engine::String* name) override;
};
