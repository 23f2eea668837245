#pragma once

#include "Classes/Play/FallingItems/AnimatedItemSprite.h"

/// A mask of stone, which breaks into pieces.
class VoriraVuzadiItemSprite : public AnimatedItemSprite {
public:
    VoriraVuzadiItemSprite();
    static VoriraVuzadiItemSprite* createWithName(engine::String* name, const engine::Size& cellSize) {
        return make<VoriraVuzadiItemSprite>(name, cellSize);
    }
    bool initWithName(engine::String* name, const engine::Size& cellSize) override;

    void disappear(float delay, float duration) override;

    void highlightBeforeDestruction(float delay, float duration);
    /// It shakes, cracks and bursts; the last number doesn't count.
    void destroy(float delay, float duration, float = 1);
    /// Stones that fly off.
    void addExplodeAnimation();
    /// What a wild one does, or what its flame does to another one.
    void animateWild();

private:
    engine::Sprite* highlightHolder = nullptr;
    // Null for special items.
    engine::Sprite* pieceSprite = nullptr;
    engine::Sprite* explosionHolder = nullptr;
};
