#pragma once

#include <vector>

#include "Engine/Base/Weak.h"
#include "Engine/Nodes/Sprite.h"

class DiamondsWinningLineSprite;
class WinningLine;

/// The card beside the field with the last three wins of the round, the newest one above.
class DiamondsWinLinesCardSprite : public engine::Sprite {
public:
    /// Takes the places of the card's picture and of the node with its content, which have no parent any more. Null
    /// when one of them is missing.
    static DiamondsWinLinesCardSprite* create(engine::Sprite* cardSprite, engine::Node* contentNode);

    /// At a speed of 1 it needs a quarter of a second.
    void addWinLine(const WinningLine* line, float speed);
    void clearLines();

private:
    bool init(engine::Sprite* cardSprite, engine::Node* contentNode);
    float getRowHeight() const;

    std::vector<engine::Weak<DiamondsWinningLineSprite>> lines;  // the newest one first
};
