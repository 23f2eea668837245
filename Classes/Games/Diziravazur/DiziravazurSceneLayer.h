#pragma once

#include "Classes/Games/Shared/StickyReelsSceneLayer.h"

/// Beer Festival: the beer festival. A wild card fills its reel with beer.
class DiziravazurSceneLayer : public StickyReelsSceneLayer {
public:
    /// The mug pours, and the beer rises, while the round goes on.
    engine::Node* createWildCardAnimation(int reel, int row) override;
    void doUncommonOperationsAfterSlotMachineStopped() override;

    // ---- What free rounds bring with them

    void didStartNewRound() override;
    void showFreeRoundsInfo() override;
    void showFreeRoundsSummary() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

    void onGoingCrazyAnimationLayerCreated(engine::Layer* layer) override { layer->setZOrder(0); }
    void shareMultipleInARowWinCoupon(const engine::String* name, double value) override;

private:
    void setFestivalVisible(bool visible);
    engine::Node* getFreeRoundsPanel() const;
};
