#pragma once

#include "Classes/Play/SlotMachine/Scene/DrawnLinesSceneLayer.h"

/// The animation of a symbol.
struct IconAnimationAssociationData {
    StrongPointer<engine::String> framePathFormat;  // with a place for the number, from 1 on
    int framesCount = 0;
    bool isIgnored = false;  // on winning lines
};

/// The symbols' animations, which the configuration lists, and the frames around them.
class AnimatedSymbolsSceneLayer : public DrawnLinesSceneLayer {
public:
    using IconAnimations = std::map<std::string, IconAnimationAssociationData, std::less<>>;
    const IconAnimations& getIconAnimationAssociation() const;
    /// Comes first in free rounds.
    const IconAnimations& getIconScatterAnimationAssociation() const;
    /// Null when the symbol has none, or one of the other kind.
    const IconAnimationAssociationData* getFrameDataForLottery(const engine::String* name, bool isIgnored) const;
    GAME_SETTING(engine::Size, getAnimatedIconSize, getSize, getIconSize(), "Game", "SlotMachine", "AnimatedIconSize")
    /// The symbol's animation, one run in `duration`; null when it has none of the kind.
    engine::Sprite* createSymbolAnimation(const engine::String* name, bool isIgnored, float duration, unsigned repeats);
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    /// The best symbols, where the configuration names them; otherwise those with an animation that aren't special.
    GAME_SETTING(engine::Array*, getHighIconPayRules, getArray, nullptr, "Game", "SlotMachine", "HighIconPayRules")
    bool isHighIcon(const engine::String* payRule) const override;

    // ---- Bonus and scatter symbols

    engine::String* getBonusIconName() const;
    engine::String* getScatterIconName() const;
    using ConfiguredLinesSceneLayer::createBonusAnimation;
    using ConfiguredLinesSceneLayer::createScatterAnimation;
    engine::Node* createBonusAnimation() override;
    engine::Node* createScatterAnimation() override;
    GAME_SETTING(bool, allowBonusBlinkAnimationDuration, getBool, false, "Game", "SlotMachine",
                 "AllowBonusBlinkAnimationDuration")
    GAME_SETTING(float, getBonusBlinkAnimationDuration, getFloat, 1, "Game", "SlotMachine",
                 "BonusBlinkAnimationDuration")

    // ---- Frames

    /// Animations, with "#" between them.
    GAME_SETTING(engine::String*, getLineDrawerFrameName, getString, engine::String::create(), "Game", "SlotMachine",
                 "LineDrawerFrameName")
    GAME_SETTING(int, getLineDrawerFrameBlinkCount, getInt, 3, "Game", "SlotMachine", "LineDrawerFrameBlinkCount")
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    /// See ResourceProvider::createSpriteWithOptions(); it blinks as often as the game's frames do.
    virtual engine::Sprite* makeAnimationWithString(const engine::String* descriptor, engine::Size size,
                                                    engine::Size animatedSize, unsigned repeats);

protected:
    /// A table of the section "SlotMachine".
    IconAnimations readIconAnimations(const char* key) const;
    virtual IconAnimations lazyIconAnimationAssociation() const {
        return readIconAnimations("IconAnimationAssociation");
    }

private:
    IconAnimations lazyIconScatterAnimationAssociation() const {
        return readIconAnimations("IconScatterAnimationAssociation");
    }
    engine::String* lazyBonusIconName() const { return findSpecialIconName("Bonus"); }
    engine::String* lazyScatterIconName() const { return findSpecialIconName("Scatter"); }
    engine::String* findSpecialIconName(const char* payRule) const;

    LazyWrapper<IconAnimations> iconAnimationAssociation;
    LazyWrapper<IconAnimations> iconScatterAnimationAssociation;
    LazyWrapper<StrongPointer<engine::String>> bonusIconName;
    LazyWrapper<StrongPointer<engine::String>> scatterIconName;
};
