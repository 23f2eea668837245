#pragma once

#include "Engine/Math/Geometry.h"

class GameLottery;
namespace engine {
class Layer;
class Node;
}  // namespace engine

/// A card after a pick: it tells what it held, and falls. All that happens on a page above it.
class CroquetCard {
public:
    // Seconds after the pick.
    static constexpr float hit = 1.2f, over = 5;

    CroquetCard(engine::Node* card, int round, engine::Layer* page);

    /// The hedgehog hits it. It turns round and round, and stands for a while.
    void showPicked(const GameLottery* option) const;
    void showOther(const GameLottery* option) const;

private:
    struct Act;
    struct Value;

    void hide(float delay) const;
    void show(const Act& act) const;
    void show(const GameLottery* option, const Value& value) const;

    engine::Node* card;
    engine::Layer* page;
    engine::Point place;  // on the page
    int suit;
};
