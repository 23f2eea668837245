/*
 * Declares a loading screen that is at once the picture source and the delegate of the machine it
 * shows. The GUI methods create, start and drop the machine; the slotMachine... methods are its
 * questions about cells, speed and braking. Two private timer callbacks keep it turning in
 * between.
 */
#pragma once

#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineLayer.h"
#include "Classes/Games/Shared/MotivationPreloadSceneLayer.h"

/// The loading screen of the diamonds: a small machine plays by itself and always wins.
class RavevU3DiamondsPreloadSceneLayer : public MotivationPreloadSceneLayer,
                                         public GeneralPurposeSlotMachineDataSource,
                                         public SlotMachineDelegate {
public:
    RavevU3DiamondsPreloadSceneLayer();

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void updateMotivationLabelString() override;

    // ---- The machine. Its reels show one symbol each

    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int, int) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int) override;
    int slotMachineGetVisibleItemsNumber(::SlotMachineLayer*, int) override { return 1; }
    float slotMachineGetMaxReelSpeed(Machine*, int) override { return 50; }
    float slotMachineGetReelAcceleration(Machine*, int) override { return 2; }
    float slotMachineGetReelDeceleration(Machine*, int) override { return 3; }
    // Reel 0 has no gap; reels 1 and 2 have a quarter of a second each.
    float slotMachineGetReelStoppingGap(Machine*, int reel) override { return reel == 0 ? 0 : 0.25f; }

private:
    void runTimeline(const char* tagPath, const char* name);
    void runStarsAnimation(float = 0);
    void runSlotMachine(float);
    void brakeSlotMachine(float);

    // Set in createGUI and cleared in deleteGUI. No timer may outlive it.
    StrongPointer<GeneralPurposeSlotMachineLayer> slotMachine;
    // Spins started since createGUI; it picks the row of the next outcome.
    int spins = 0;
};
