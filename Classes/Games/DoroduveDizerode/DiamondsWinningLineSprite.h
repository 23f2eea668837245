#pragma once

#include "Engine/Base/String.h"
#include "Engine/Nodes/Sprite.h"

/// A win on the card: how many of which diamond, and what they have brought.
class DiamondsWinningLineSprite : public engine::Sprite {
public:
    static DiamondsWinningLineSprite* create(const std::string& frameName, int sequenceCount, double winValue,
                                             const engine::Size& rowSize);

private:
    bool init(const std::string& frameName, int sequenceCount, double winValue, const engine::Size& rowSize);
};
