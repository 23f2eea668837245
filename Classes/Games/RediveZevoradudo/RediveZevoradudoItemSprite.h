#pragma once

#include "Classes/Games/Shared/ConfiguredItemSprite.h"
#include "Engine/Forward.h"

/// An egg. Some can turn wild, and some fly away before they vanish; those that give cash back fly as butterflies.
class RediveZevoradudoItemSprite : public ConfiguredItemSprite {
public:
    /// Null without a configuration or a picture.
    static RediveZevoradudoItemSprite* createWithName(engine::String* name, const engine::Size& cellSize,
                                                      QuellarGameConfiguration* configuration) {
        return make<RediveZevoradudoItemSprite>(name, cellSize, configuration);
    }

    /// An empty text makes every egg with a name one of them.
    ITEM_SETTING(engine::String*, getCashBackCriteriaString, getString, engine::String::create("CashBack"),
                 "CashBackCriteriaString")
    bool isCashbackItem() const;
    bool isSpecialItem() const override { return MatrixItemSprite::isSpecialItem() || isCashbackItem(); }
    /// For an item that the game doesn't know.
    void setUnknownName(const engine::String* name);
    engine::Label* getUnknownNameLabel();

    void highlightBeforeDestruction(float delay, float duration);

    // ---- What ends it. All answer the seconds that it takes

    ITEM_SETTING(float, getSpecialsFadeOutDuration, getFloat, 0, "SpecialsFadeOutDuration")
    ITEM_SETTING(float, getSpecialsFadeOutDelay, getFloat, 0, "SpecialsFadeOutDelay")
    float performSpecialDestroy();

    // Points a second, and that again squared.
    ITEM_SETTING(float, getButterflyLaunchDelay, getFloat, 1, "ButterflyLaunchDelay")
    ITEM_SETTING(float, getButterflyMaxVelocity, getFloat, 0, "ButterflyMaxVelocity")
    ITEM_SETTING(float, getButterflyAcceleration, getFloat, 0, "ButterflyAcceleration")
    ITEM_SETTING(float, getFlyingEggMaxVelocity, getFloat, 0, "FlyingEggMaxVelocity")
    ITEM_SETTING(float, getFlyingEggAcceleration, getFloat, 0, "FlyingEggAcceleration")
    ITEM_SETTING(engine::String*, getTrailSpriteNamesFormat, getString, engine::String::create("%s.png"),
                 "TrailSpriteNamesFormat")
    ITEM_SETTING(engine::Point, getTrailSpriteAnchorPoint, getPoint, engine::Point(0.5f, 0.5f),
                 "TrailSpriteAnchorPoint")
    /// To a place in the parent.
    float calculateFlightDuration(engine::Point target) const;
    /// The key names the trail; null for none.
    float flyToAndDestroy(engine::Point target, const engine::String* trailKey);

    // ---- Golden eggs

    ITEM_SETTING(float, getGoldenWildFadeInDuration, getFloat, 0, "GoldenWildFadeInDuration")
    ITEM_SETTING(engine::String*, getGoldenCoreSpriteFrameName, getString, engine::String::create("o.png"),
                 "GoldenCoreSpriteFrameName")
    ITEM_SETTING(engine::String*, getGoldenWildSpriteFrameName, getString, engine::String::create("w.png"),
                 "GoldenWildSpriteFrameName")
    bool isTurnedToWild() const { return turnedToWild; }
    /// After the delay. Answers how long it turns golden before.
    float turnToWildDelayed(const engine::String* wildName, float delay);

    // ---- Eggs whose pictures move while they go

    ITEM_SETTING(engine::Array*, getAnimatedItems, getArray, nullptr, "AnimatedItems")
    /// What the resource provider makes the pictures from, with a place for the item's name.
    ITEM_SETTING(engine::String*, getIconsAnimationFormat, getString, nullptr, "IconsAnimationFormat")
    bool isAnimatedItem() const;
    /// Shows the item by a child that can fade apart from its trail. After that long the item leaves its parent.
    engine::Sprite* placeAnimatedSelf(float duration);

private:
    /// It speeds up, and then keeps its speed.
    struct Flight {
        float launchDelay;
        float accelerationTime;
        float cruiseTime;
        engine::Point accelerationWay;
        float getDuration() const { return launchDelay + accelerationTime + cruiseTime; }
    };
    Flight calculateFlightParams(engine::Point target) const;
    void addTrail(const engine::String* key, engine::Point target, const Flight& flight);
    void logEggArrived();

    bool turnedToWild = false;
    WeakPointer<engine::Label> unknownNameLabel;
};
