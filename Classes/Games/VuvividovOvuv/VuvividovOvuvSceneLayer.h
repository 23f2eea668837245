#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Professor's Lab: a laboratory. Two coils throw flashes: at all cells before free rounds begin, and in these at
/// symbols that become wild cards.
class VuvividovOvuvSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    // ---- Flashes

    MACHINE_LAYER(LightningLayer, 22)
    enum class Source { Left, Right };
    /// In the machine.
    engine::Point getLightningSourcePosition(Source source) const;
    bool needWildCardAnimation() const override;
    void showWildCardAnimation() override;
    void didFinishScatterAnimation() override;
    void willStartNewRound() override;

    // ---- Bubbles rise beside a reel that may bring more, and fall at its other side

    void startGoingCrazyAnimation(int reel) override;
    void stopGoingCrazyAnimation() override;

    // ---- Popups and the display of free rounds

    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    Nodes getNodesShownWithInfoLayer() const override { return {getChild(getForegroundLayer(), 55)}; }

private:
    using Base = ClassicSlotMachineSceneLayer;

    void strike(Source source, int reel, int row);
    void substituteIconsWithWildCards(float);
    void finishSubstitution(float);
    void setReelsShown(bool shown);
    void flashLights();
    void showScatterCaption();
    void playElectricalBurstSound(float);
    void finishScatterIntroduction(float);
};
