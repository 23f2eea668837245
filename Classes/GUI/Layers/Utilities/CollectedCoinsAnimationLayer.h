#pragma once

#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"

class CollectedCoinsAnimationLayer;

/// Hears of each coin that reaches its place.
class CollectedCoinsAnimationDelegate {
public:
    virtual ~CollectedCoinsAnimationDelegate() = default;
    /// `index` coins arrived before this one.
    virtual void onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) = 0;
};

enum class CollectedCoinsAnimationType { RiseAndFly, DirectFlight, ArcFlight };

/// Lets coins fly from one place to another.
class CollectedCoinsAnimationLayer : public BaseLayer {
public:
    /// How many fly.
    virtual int getTotalCoinsCount() const { return totalCoinsCount; }

private:
    int totalCoinsCount = 0;
};
