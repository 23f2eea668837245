#pragma once

#include "Classes/Play/FallingItems/AnimatedItemSprite.h"
#include "Classes/Utils/Objects/Properties.h"

/// A bauble, which swings when it has won. Ordinary ones have a ring of light.
class DorivaVozudItemSprite : public AnimatedItemSprite {
public:
    DorivaVozudItemSprite();
    static DorivaVozudItemSprite* createWithName(engine::String* name, const engine::Size& cellSize) {
        return make<DorivaVozudItemSprite>(name, cellSize);
    }
    bool initWithName(engine::String* name, const engine::Size& cellSize) override;

    engine::Action* getPostFallingAction(bool appearing, float duration) override;
    engine::Action* getRandomizeAction(float duration) override;

    PLAIN_FLAG(Highlighted, false)  // it has won
    void highlightBeforeDestruction(float delay, float duration);
    void destroy(float delay, float duration);
    // It hangs from its top while it swings.
    void setNeededAnchorPointForShaking() { moveAnchorTo(1); }
    void restoreOriginalAnchorPoint() { moveAnchorTo(0.5f); }

private:
    engine::Sprite* effectHolder = nullptr;
    engine::Sprite* ringSprite = nullptr;  // null for special items
    engine::Sprite* highlightOverlay = nullptr;
};
