#pragma once

#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineLayer.h"
#include "Classes/Play/SlotMachine/DynamicSlotMachineBasedGameSceneLayer.h"

/// A speed-driven machine goes crazy when its first reels have brought enough bonus or scatter symbols: the others spin
/// faster and stop one by one.
class GoingCrazyModeDataSource {
public:
    virtual ~GoingCrazyModeDataSource() = default;

    virtual bool isGoingCrazyModeEnabled() const = 0;
    virtual void setGoingCrazyModeEnabled(bool enabled) = 0;
    // Types are kinds of symbols, as LotteryKind has them.
    virtual bool canLotteryTypeInitiateGoingCrazyMode(int type) const = 0;
    virtual bool willLotteryTypeInitiateGoingCrazyMode(int type) const = 0;
    virtual bool canBeLotteryOnReel(int type, int reel) const = 0;
    virtual bool willReelGoCrazy(int reel) const = 0;
    /// -1 for none.
    virtual int getLotteryTypeForGoingCrazyModeInitiation() const = 0;
    virtual int getSufficientLotteriesCountForGoingCrazyModeInitiation(int type) const = 0;
    virtual float getGoingCrazyModeSpeedFactor(int reel) const = 0;
    virtual float getGoingCrazyModeAccelerationFactor(int reel) const = 0;
};

/// Reels that move as the server says, or by the game's own figures when it says nothing. It plays the music of rounds
/// too, unless that follows states.
class SlotMachineBasedGameSceneLayer : public DynamicSlotMachineBasedGameSceneLayer,
                                       public GeneralPurposeSlotMachineDataSource,
                                       public GoingCrazyModeDataSource {
public:
    /// Whether the game's own figures count.
    bool isSlotMachineGeneralPurpose() const;

    // ---- How the reels move

    float getSpeedFactor(int reel) const;
    float slotMachineGetMaxReelSpeed(Machine*, int reel) override { return getSpeedFactor(reel) * 90; }
    float slotMachineGetReelAcceleration(Machine*, int reel) override {
        return getSpeedFactor(reel) * 12 * getGoingCrazyModeAccelerationFactor(reel);
    }
    float slotMachineGetReelDeceleration(Machine*, int reel) override { return getSpeedFactor(reel) * 20; }
    float slotMachineGetReelStoppingGap(Machine* machine, int reel) override {
        return isStopping() ? 0 : getReelStoppingGapInNonStoppingMode(machine, reel);
    }
    virtual float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const;
    bool slotMachineIsStoppageAllowed(Machine*, int reel) override {
        return isStopping() || isGoingCrazyModeEnabled() || !willReelGoCrazy(reel);
    }
    engine::Point getIconPosition(int reel, int row) override;
    engine::Point getFramePosition(int reel, int row) override;

    // ---- Going crazy

    bool isGoingCrazyModeEnabled() const override { return goingCrazyModeEnabled; }
    void setGoingCrazyModeEnabled(bool enabled) override;
    bool canLotteryTypeInitiateGoingCrazyMode(int type) const override {
        return type == LotteryKind::Bonus || type == LotteryKind::Scatter;
    }
    bool willLotteryTypeInitiateGoingCrazyMode(int type) const override;
    bool canBeLotteryOnReel(int, int) const override { return true; }
    bool willReelGoCrazy(int reel) const override;
    int getLotteryTypeForGoingCrazyModeInitiation() const override;
    int getSufficientLotteriesCountForGoingCrazyModeInitiation(int) const override { return 2; }
    float getGoingCrazyModeSpeedFactor(int reel) const override;
    float getGoingCrazyModeAccelerationFactor(int reel) const override;

    // ---- Music that goes on from round to round, or ends with each

    virtual bool enableStoppingBackgroundMusic() const;
    DECLARE_SETTING_FIXED(bool, enableStoppingBackgroundMusicDuringAutoPlayRounds)
    DECLARE_SETTING_FIXED(bool, enableStoppingBackgroundMusicDuringFreeRounds)
    DECLARE_SETTING(bool, enableStoppingBackgroundMusicDuringScatterRounds)
    DECLARE_SETTING_FIXED(bool, enableStoppingSoundGoingCrazy)
    DECLARE_SETTING_FIXED(bool, disableStoppingBackgroundMusicDuringFreeRounds)
    DECLARE_SETTING_FIXED(bool, disableStoppingSoundGoingCrazy)
    /// Of the present round.
    engine::String* getBackgroundMusic();
    engine::String* getBackgroundMusicAmbiance() const { return getAudioFileName("music for ambiance"); }
    engine::String* getBackgroundMusicGoingCrazy() const;

    void createGUI() override;
    void didStartNewRound() override;
    void showFreeRoundsSummary() override;
    void didHandleJackpotWin() override;
    void doCommonOperationsAfterSlotMachineStopped() override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

protected:
    ::SlotMachineLayer* createSlotMachine(int reelsCount) override;

private:
    GeneralPurposeSlotMachineLayer* getGeneralPurposeMachine() const;
    engine::Point getReelOffset(int reel);
    void playRoundMusic();
    void stopRoundMusic();

    bool goingCrazyModeEnabled = false;
    bool musicStarted = false;  // by this scene
};
