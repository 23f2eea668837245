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

/// How a reward flies to where it is counted.
struct RewardFlight {
    CollectedCoinsAnimationType type = CollectedCoinsAnimationType::RiseAndFly;
    CollectedCoinsAnimationDelegate* delegate = nullptr;
    int count = 0;  // of coins; 0 for a random number
    bool playSound = false;
    bool hideDim = false;
    bool ignoreCollect = false;  // the balance stays as it is
};
