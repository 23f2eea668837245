#pragma once

#include "Classes/Features/Gifts/GiftsNodeController.h"
#include "Classes/GUI/Widgets/OverlayCoinsAnimationLayer.h"

/// Gifts of free rounds that fly to a copy of the gifts' button, where they wait for the player.
class FreeSpinsAnimationLayer : public OverlayCoinsAnimationLayer<GiftsNodeController> {
public:
    CREATE_WITH_INIT_ARGUMENTS(FreeSpinsAnimationLayer)
    using CollectedCoinsAnimationLayer::init;
    virtual bool init(engine::Rect source, engine::Rect destination, double total, engine::Array* grantedRounds,
                      CollectedCoinsAnimationType type, CollectedCoinsAnimationDelegate* delegate, int giftsCount,
                      bool playSound);

protected:
    void allCoinsArrived() override;

private:
    void fadeBadge(int from, int to) const;
    void closeDelayed(float);

    StrongPointer<engine::Array> grantedRounds;
};
