#pragma once

#include "Classes/Games/Shared/StickyReelsSceneLayer.h"

/// All American: the American game. Flags wave beside its reels.
class DazEvovazivSceneLayer : public StickyReelsSceneLayer {
public:
    /// The cells' lower left corners, with the rest of the machine's size between them.
    engine::Point getFramePosition(int reel, int row) override;

protected:
    void configureLayers() override;
};
