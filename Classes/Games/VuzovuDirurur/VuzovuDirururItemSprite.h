#pragma once

#include "Classes/Play/FallingItems/AnimatedItemSprite.h"

/// A fluffy creature, which lands softly on its bottom.
class VuzovuDirururItemSprite : public AnimatedItemSprite {
public:
    VuzovuDirururItemSprite();
    static VuzovuDirururItemSprite* createWithName(engine::String* name, const engine::Size& cellSize) {
        return make<VuzovuDirururItemSprite>(name, cellSize);
    }
    bool initWithName(engine::String* name, const engine::Size& cellSize) override;

    engine::Action* getPostFallingAction(bool appearing, float duration) override;
    using AnimatedItemSprite::performIdleAnimation;
    void performIdleAnimation() override;

    /// It has won: it hops in a light.
    void highlightBeforeDestruction(float delay, float duration);
    /// A lightning strikes it.
    void animateWild();
    /// A flash.
    void destroy();
    void setNeededAnchorPointForBouncing() { moveAnchorTo(0); }

private:
    engine::Sprite* flashHolder = nullptr;
    engine::Sprite* lightningHolder = nullptr;
    engine::Sprite* lightSprite = nullptr;
};
