#pragma once

class CollectedCoinsAnimationLayer;

/// Hears of each coin that reaches its place.
class CollectedCoinsAnimationDelegate {
public:
    virtual ~CollectedCoinsAnimationDelegate() = default;
    /// `index` coins arrived before this one.
    virtual void onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) = 0;
};

enum class CollectedCoinsAnimationType { RiseAndFly, DirectFlight, ArcFlight };
