#pragma once

#include "Classes/Games/Shared/FallingEggsSceneLayer.h"

/// The pictures of eggs that fall and break, and of the birds that hatch from them. Each is a new node, in the scale of
/// the board's items.
class ZidAdoziZizorozuEggs {
public:
    using BirdInfo = FallingEggsSceneLayer::BirdInfo;

    static const FallingEggsSceneLayer::Birds birds;

    /// What a cell shows.
    struct Symbol {
        const BirdInfo* bird = nullptr;  // an unknown one shows nothing
        bool isWinning = false;
    };

    explicit ZidAdoziZizorozuEggs(float scale) : scale(scale) {}

    engine::Node* createFallingEgg(bool golden) const;
    /// Bursts, and throws its halves to both sides.
    engine::Node* createBreakingEgg(bool golden) const;
    engine::Node* createAppearingBird(const Symbol& symbol) const;
    /// Begins to move after the delay, and goes on for ever.
    engine::Node* createBird(const Symbol& symbol, float delay) const;
    /// The wild card shows itself for that long, and then the bird comes that it stands for.
    engine::Node* createTurningWildCard(const BirdInfo* winner, float pause, float delay) const;
    /// Without motion: of the bonus and the scatter symbol.
    engine::Sprite* createStill(const Symbol& symbol) const;
    engine::Node* createContainer() const;

private:
    void throwConfetti(engine::Node* container, const BirdInfo* bird, float height, float delay) const;

    float scale;
};
