#pragma once

#include "Engine/Nodes/Node.h"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

/// The sign beside the board. It shows what the round can win, and then over it what has come of that.
class RezEvaroWinTable : public engine::Node {
public:
    /// Takes the sign, its labels and its place from the game's layer. Null when the layer lacks one of them.
    static RezEvaroWinTable* create(engine::Node* layer);

    void showWinTableAnimated(double prize);
    void hideWinTableAnimated();
    /// A multiplier above 1 is told, too.
    void showWinTableWinAnimation(bool won, double multiplier);
    void hideWinTableWinAnimation();

private:
    void stayOnScreen(engine::Node* layer, engine::Node* bush);
    void addShine(engine::Size size);

    engine::Sprite* board = nullptr;  // they are children
    engine::Label* amountLabel = nullptr;
    engine::Label* textLabel = nullptr;
    engine::Node* textHolder = nullptr;
};
