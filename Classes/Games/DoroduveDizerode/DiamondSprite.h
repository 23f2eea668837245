#pragma once

#include "Classes/Play/FallingItems/AnimatedItemSprite.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Objects/Properties.h"

/// A diamond. When it wins it lights up and sparkles, and then it bursts.
class DiamondSprite : public AnimatedItemSprite {
public:
    DiamondSprite();
    /// Null without a picture.
    static DiamondSprite* createWithName(engine::String* name, const engine::Size& cellSize,
                                         QuellarGameConfiguration* configuration);
    bool initWithName(engine::String* name, const engine::Size& cellSize) override;

    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    /// What the resource provider makes the sparkles from.
    GAME_SETTING(engine::String*, getLineSparkles, getString, engine::String::create(), "Game", "LineSparkles")

    /// A glint.
    void performIdleAnimation() override;
    void highlightBeforeDestruction(float delay, float duration);
    /// It shakes for that long; the other numbers don't count.
    void destroy(float duration, float = 0, float = 1);

private:
    void sparklesStart(float);

    engine::Sprite* activeSprite = nullptr;  // the lit diamond; null for the bonus and the scatter
};
