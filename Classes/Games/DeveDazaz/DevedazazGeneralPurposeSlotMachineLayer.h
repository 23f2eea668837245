#pragma once

#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineLayer.h"

/// Reels whose middle one can be the last to stop: the others stop together before it.
class DevedazazGeneralPurposeSlotMachineLayer : public GeneralPurposeSlotMachineLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(DevedazazGeneralPurposeSlotMachineLayer)

    /// How much longer the gaps are then; 0 for the usual order.
    virtual float getDeadWhite() const { return deadWhite; }
    virtual void setDeadWhite(float factor) { deadWhite = factor; }

protected:
    void stopNextReelCallback(float dt) override;

private:
    /// Those that run, and follow no other.
    bool stopReels(std::initializer_list<int> reels);

    float deadWhite = 0;
};
