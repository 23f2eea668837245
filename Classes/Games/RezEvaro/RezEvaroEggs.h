#pragma once

#include "Classes/Games/Shared/FallingEggsSceneLayer.h"

/// The pictures of eggs that hang from parachutes, land and break, and of what hatches from them. Each is a new node,
/// which ends by itself where its motion ends.
class RezEvaroEggs {
public:
    using BirdInfo = FallingEggsSceneLayer::BirdInfo;

    static const FallingEggsSceneLayer::Birds birds;

    /// What a cell shows. Without a bird it shows nothing.
    struct Symbol {
        const BirdInfo* bird;
        bool isWinning;
    };
    enum class Side { Left = -1, Right = 1 };

    explicit RezEvaroEggs(float scale) : scale(scale) {}

    /// Of an egg that falls so far.
    engine::Node* getEggShadowAnimationSprite(float height, float duration) const;
    engine::Node* getFlyingEggAnimationSprite(float duration, bool golden, bool fadesOut) const;
    /// Sheds its parachute to that side.
    engine::Node* getFallenEggAnimationSprite(bool golden, Side side) const;
    /// Sheds its lid to that side.
    engine::Node* getBreakingEggAnimationSprite(bool golden, Side side, float delay) const;
    engine::Node* getBirdAppearingAnimationSprite(const Symbol& symbol, float delay) const;
    /// Moves again and again; a wild card moves once and goes in a cloud where a match has taken its place.
    engine::Node* getBirdAnimationSprite(const Symbol& symbol, float delay) const;

private:
    engine::Sprite* createContainer() const;

    float scale;
};
