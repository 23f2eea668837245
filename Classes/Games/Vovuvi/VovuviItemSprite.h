#pragma once

#include "Classes/Games/Shared/ConfiguredItemSprite.h"

/// A round creature. In the formats of its frames the item's name comes twice, before the frame's number.
class VovuviItemSprite : public ConfiguredItemSprite {
public:
    /// Null without a configuration or a picture.
    static VovuviItemSprite* createWithName(engine::String* name, const engine::Size& cellSize,
                                            QuellarGameConfiguration* configuration) {
        return make<VovuviItemSprite>(name, cellSize, configuration);
    }

    ITEM_SETTING(engine::String*, getBlowIconsAnimationFormat, getString, nullptr, "BlowIconsAnimationFormat")
    ITEM_SETTING(engine::String*, getDropIconsAnimationFormat, getString, nullptr, "DropIconsAnimationFormat")
    ITEM_SETTING(engine::String*, getWaitIconsAnimationFormat, getString, nullptr, "WaitIconsAnimationFormat")
    ITEM_SETTING(int, getWildBlowAnimationFramesCount, getInt, 39, "WildBlowAnimationFramesCount")
    ITEM_SETTING(int, getTwistIdleAnimationFramesCount, getInt, 25, "TwistIdleAnimationFramesCount")
    ITEM_SETTING(int, getWaitIdleAnimationFramesCount, getInt, 24, "WaitIdleAnimationFramesCount")
    ITEM_SETTING(int, getBlowAnimationFramesCount, getInt, 15, "BlowAnimationFramesCount")
    ITEM_SETTING(int, getDropAnimationFramesCount, getInt, 15, "DropAnimationFramesCount")
    GAME_SOUND(getSoundIdleAnimationFormat, engine::String::create("%s.wav"), "SoundIdleAnimationFormat")

    bool isWildCard() const override { return hasInName("wild"); }
    engine::Action* getPostFallingAction(bool appearing, float duration) override;
    void performIdleAnimation() override;
    void disappear(float delay, float duration) override;

    void highlightBeforeDestruction(float /*delay*/, float /*duration*/) {}
    /// It blows up.
    void destroy(float delay);
    void destroyWithFading(float delay, float duration);

private:
    /// Null without a format or a name.
    engine::Action* animate(const engine::String* format, int count) const;
};
