/*
 * Declares the item that the field of this game is made of. The overrides serve the general course
 * of falling items, while the scene calls highlightBeforeDestruction on this very type.
 */
#pragma once

#include "Classes/Play/FallingItems/AnimatedItemSprite.h"
#include "Classes/Utils/Objects/Properties.h"

/// A plant: it grows in its cell, and the wind carries it away.
class VevuzIzUrevavItemSprite : public AnimatedItemSprite {
public:
    VevuzIzUrevavItemSprite();
    static VevuzIzUrevavItemSprite* createWithName(engine::String* name, const engine::Size& cellSize) {
        return make<VevuzIzUrevavItemSprite>(name, cellSize);
    }

    bool doesItemSpriteSupportFalling() const override { return false; }
    engine::Action* getAdditionalAppearingAction(float duration) override;
    engine::Action* getPostFallingAction(bool appearing, float duration) override;
    void disappear(float delay, float duration) override;

    PLAIN_FLAG(Highlighted, false)  // it has won
    void highlightBeforeDestruction(float delay, float duration);
    // Not an override, so it is reached only through this type.
    void destroy(float delay, float duration);
};
