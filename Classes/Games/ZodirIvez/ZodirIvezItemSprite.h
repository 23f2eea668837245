#pragma once

#include "Classes/Play/FallingItems/AnimatedItemSprite.h"

/// A sweet. A wild one sends beams along its row and its column.
class ZodirIvezItemSprite : public AnimatedItemSprite {
public:
    ZodirIvezItemSprite();
    static ZodirIvezItemSprite* createWithName(engine::String* name, const engine::Size& cellSize) {
        return make<ZodirIvezItemSprite>(name, cellSize);
    }
    bool initWithName(engine::String* name, const engine::Size& cellSize) override;

    engine::Action* getRandomizeAction(float duration) override;
    /// It has won: it bursts. The fireworks follow at that speed.
    void highlightBeforeDestruction(float delay, float duration, float speed);
    void addExplodeAnimation();
    /// The beams of a wild one, or what they do to another one.
    void animateWild();

private:
    engine::Sprite* addScaledOverlay(const char* frameFormat = nullptr);

    engine::Sprite* verticalBeamHolder = nullptr;
    engine::Sprite* horizontalBeamHolder = nullptr;
    engine::Sprite* wildOverlay = nullptr;
    engine::Sprite* explosionHolder = nullptr;
    float speedFactor = 1;
};
