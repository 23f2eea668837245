#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

class ScatterChoice;

/// Safari Climb: a safari. Before free rounds the player picks the animal that leads them.
class VeduzaRaradSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    ~VeduzaRaradSceneLayer() override;

    void showScatterWelcome() override;
    GAME_NODE(engine::Node, ScatterInScatterCCB, ForegroundLayer, "TagPaths", "ScatterInScatterCCB")
    void handleScatterInScatter() override;

    void updateNumLines() override;
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    int getMaxLengthForBet() const override { return 6; }

private:
    StrongPointer<ScatterChoice> scatterChoice;
};
