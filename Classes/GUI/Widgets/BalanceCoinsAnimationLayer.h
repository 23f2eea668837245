#pragma once

#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/GUI/Widgets/OverlayCoinsAnimationLayer.h"

/// Coins that fly to a copy of the balance; meanwhile the player gets them.
class BalanceCoinsAnimationLayer : public OverlayCoinsAnimationLayer<BalanceNodeController> {
public:
    CREATE_WITH_INIT_ARGUMENTS(BalanceCoinsAnimationLayer)
    using CollectedCoinsAnimationLayer::init;
    /// With `ignoreCollect` the player has the coins already.
    bool init(engine::Rect source, engine::Rect destination, double total, CollectedCoinsAnimationType type,
              CollectedCoinsAnimationDelegate* delegate, int coinsCount, bool playSound, bool hideDim,
              bool ignoreCollect) override;

protected:
    void notifyDelegate() override;
    void allCoinsArrived() override;

private:
    void lightUp(bool light);
    void collectDelayed(float);

    StrongPointer<engine::Object> balanceLock;  // until the first coin arrives
};
