/*
 * Joins the scene to a machine driven by motion graphs, as its data source and its delegate. The
 * scene answers the machine's questions about spin modes and stopping from the round properties,
 * and starts the animation when told that a reel went crazy. The stopping data is worked out once
 * per received response and kept until the next, so the machine's question costs no new
 * evaluation.
 */
#pragma once

#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"
#include "Classes/Play/SlotMachine/MotionGraphBasedSlotMachineLayer.h"

/// Reels that move as the server says. Some may run on with suspense, when the reels before them have brought enough of
/// what counts.
class DynamicSlotMachineBasedGameSceneLayer : public AbstractSlotMachineBasedGameSceneLayer,
                                              public MotionGraphBasedSlotMachineDataSource,
                                              public MotionGraphBasedSlotMachineDelegate {
public:
    using ReelsStoppingData = std::vector<MotionGraphBasedSlotMachineLayer::ReelStoppingInfo>;

    /// Null when the server has sent none.
    virtual RoundProperties* getRoundProperties() const;
    RoundProperties* lazyRoundProperties() const;
    ReelRoundProperties* getReelRoundProperties(int reel) const;
    /// In these modes; null for none.
    RoundModeProperties* getRoundModeProperties(int reel, const engine::Array* modes) const;

    engine::Array* slotMachineGetSpinModes(::SlotMachineLayer* machine) override;
    // Gives a copy, which later evaluations don't change.
    ReelsStoppingData slotMachineGetReelsStoppingData(::SlotMachineLayer*) override { return reelsStoppingData; }
    void slotMachineReelWentCrazy(::SlotMachineLayer*, int reel) override { startGoingCrazyAnimation(reel); }

    void setResponseReceived(bool received) override;
    float getProgressDuration(int reel) const override;
    // Delay and duration are looked up separately, each by the reel's blurring state at the time
    // of the call.
    float getIconBlurFadeDelay(int reel) const override { return getIconBluredFade(reel).delay; }
    float getIconBlurFadeDuration(int reel) const override { return getIconBluredFade(reel).duration; }

protected:
    ::SlotMachineLayer* createSlotMachine(int reelsCount) override;
    const ReelsStoppingData& getReelsStoppingData() const { return reelsStoppingData; }

private:
    // Zeros stand for no fade, as when the reel has no properties or no mode.
    struct Fade {
        float delay = 0;
        float duration = 0;
    };
    Fade getIconBluredFade(int reel) const;
    engine::Array* getSpinModes(bool spinning) const;

    void evaluateReelsStoppingData();
    bool isAnticipated(int reel, const engine::Array* modes) const;
    Pairs* getCoordinatesOfPayRules(const engine::Array* payRules) const;
    int countOnReels(const AnticipationPayrule* rule, const Pairs* cells, const std::vector<int>& reels) const;
    int countOnLines(const AnticipationPayrule* rule, const Pairs* cells, const std::vector<int>& reels) const;

    // One entry per reel, indexed by reel; empty until the first response is evaluated.
    ReelsStoppingData reelsStoppingData;
    LazyWrapper<StrongPointer<RoundProperties>> roundProperties;
};
