#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Swing Town: Gangsters. In scatter rounds the five best symbols stand for all others, and say so.
class ZarAzoroVavuvuSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    // ---- "WILD" on symbols, on the reels and over winning ones

    MACHINE_LAYER(WildCardAnimationLayer, 13)
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                              int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel) override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    void willStartNewRound() override;

    engine::Action* lineDrawerGetBlink() override;
    engine::Action* lineDrawerGetAllLinesBlink(int iteration) override;

    // ---- They make room for the popups of large wins

    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    void displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) override;

    engine::String* getSoundOfLine(const WinningLine* line) const override;

private:
    void addIconLabel(engine::Node* cell) const;
    void setLabelVisible(int reel, int row, bool visible) const;
    void removeAnimatedLabels();
    void showWildLabels(const Pairs* cells);
    engine::Node* createWildLabelAnimated(int reel, int row);
};
