#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Happy Farm: the farm. Its animals move when they win, and the hens lead to the henhouse.
class VovuZoruvaSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    /// Fast rounds have no music of their own.
    engine::String* getBackgroundMusicFreeRound() override;
    void setPayTableVisible(bool visible) override;
    void handleScatterInScatter() override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
};
