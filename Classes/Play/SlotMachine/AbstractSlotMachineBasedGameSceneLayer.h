#pragma once

#include "Classes/Play/SlotMachine/Scene/SlotEffectsSceneLayer.h"

/// The base of all games with reels. It spins them when a round starts, stops them on the result, and shows on them
/// what has won.
///
/// What a game can ask and change stands in its bases in Classes/Play/SlotMachine/Scene, a subject each:
///
/// | subject | base |
/// |---|---|
/// | sounds | SlotSoundsSceneLayer |
/// | reels, cells and layers | SlotGridSceneLayer |
/// | names, pictures and blur of symbols | SlotSymbolsSceneLayer |
/// | the result, and symbols in it | SlotResultSceneLayer |
/// | symbols that become others | SlotChangesSceneLayer |
/// | pay lines and their presentation | SlotLinesSceneLayer |
/// | effects of special symbols and long wins | SlotEffectsSceneLayer |
/// | rounds, popups, controls, bars | those of QuellarGameSceneLayer |
class AbstractSlotMachineBasedGameSceneLayer : public SlotEffectsSceneLayer {
public:
    AbstractSlotMachineBasedGameSceneLayer();
    ~AbstractSlotMachineBasedGameSceneLayer() override;

    PLAIN_FLAG(Playing, false)      // until the result is there
    PLAIN_FLAG(Stopping, false)     // the player hurries the reels
    PLAIN_FLAG(StopClicked, false)  // in this round
    bool lineDrawerIsRoundPlaying() const override { return isPlaying(); }
    bool isResponseReceived() const { return responseReceived; }
    virtual void setResponseReceived(bool received) { responseReceived = received; }

    void didStartNewRound() override;
    void didFinishStartNewRound() override;
    void stopRoundAnimation() override;
    void giveUpRound() override;
    void didFinishStoppingRoundAnimation() override;
    /// The player wants to see the result at once.
    void stop() override;
    /// Hurries the reels once the player wants it and the result is there.
    virtual void _stop();
    virtual void doCommonOperationsAfterSlotMachineStopped();
    virtual void doUncommonOperationsAfterSlotMachineStopped();
    void showFreeRoundsSummary() override;

    void slotMachineReelWillStop(::SlotMachineLayer*, int reel) override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer*, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer*, int reel) override;
    void slotMachineStopped(::SlotMachineLayer*) override;

    void createGUI() override;
    void onEnterTransitionDidFinish() override;

protected:
    virtual bool shouldRestoreContainerNodesVisibilityOnEnterTranstition() const;

private:
    /// On the result, or on what was there before.
    void stopReels();

    bool responseReceived = false;
    bool givesUpRound = false;
};
