#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

class ScatterChoice;

/// Madame Fortuna: a cascade. Some symbols land covered and are turned over. What wins burns, and new symbols fall into
/// its place. Symbols that bring free rounds or the bonus game burn, too, and wait beside the reels until it is their
/// turn.
class ZavazezErivorSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    ZavazezErivorSceneLayer();
    ~ZavazezErivorSceneLayer() override;

    RoundActions getRoundActions() override;

#define MACHINE_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "SlotMachine", key)

    // ---- Covered symbols

    /// Their names after the game's prefix.
    MACHINE_SETTING(engine::Array*, getLotteryNamesHiddenByQuestionMark, getArray, engine::Array::create(),
                    "LotteryNamesHiddenByQuestionMark")
    MACHINE_SETTING(engine::String*, getQuestionMarkFrameName, getString,
                    engine::String::create("ZavazezErivorQuestionMark.png"), "QuestionMarkFrameName")
    MACHINE_SETTING(engine::String*, getGoldenCardFrameName, getString,
                    engine::String::create("ZavazezErivorGoldenCard.png"), "GoldenCardFrameName")
    /// Of a card that only passes by.
    MACHINE_SETTING(engine::String*, getGoldenCardFrameNameBlurred, getString,
                    engine::String::create("ZavazezErivorQuestionMark.png"), "GoldenCardFrameNameBlurred")
    MACHINE_SETTING(int, getQuestionMarkSpriteTag, getInt, 0, "QuestionMarkSpriteTag")
    MACHINE_SETTING(int, getGoldenCardSpriteTag, getInt, 0, "GoldenCardSpriteTag")
    MACHINE_SETTING(float, getQuestionMarkAnimationDuration, getFloat, 0.5f, "QuestionMarkAnimationDuration")
    MACHINE_SETTING(float, getQuestionMarkAnimationInterval, getFloat, 0.5f, "QuestionMarkAnimationInterval")
    bool lotteryIsHiddenByQuestionMark(const engine::String* name) const;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    /// Those that are covered land unheard.
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;

    // ---- Symbols that burn

    MACHINE_SETTING(engine::String*, getBurningAnimationFramePathFormat, getString,
                    engine::String::create("ZavazezErivorQuestionMark"), "BurningAnimationFramePathFormat")
    MACHINE_SETTING(float, getBurningAnimationFramesCount, getFloat, 1, "BurningAnimationFramesCount")
    MACHINE_SETTING(float, getBurningAnimationRefreshRate, getFloat, 1, "BurningAnimationRefreshRate")
    MACHINE_SETTING(float, getBurningAnimationDuration, getFloat, 1, "BurningAnimationDuration")
    bool countsWinOfEachMatrixState() const override { return true; }
    void showWinningLinesAnimationForMatrixState(const engine::String* action) override;
    // Over all boards of the round.
    int howMuchInARow() const override;
    bool hasHighIconsInARowOf(int count) const override;

    // ---- Symbols that wait beside the reels, in the layouts and timelines of the settings "SpecialSaver…"

    void showScatterAnimation() override;
    void showBonusAnimation() override;

    // ---- The player picks a card for his free rounds

    void showScatterWelcome() override;

    // ---- How the reels move

    MACHINE_SETTING(float, getReelSpeedMaxNormal, getFloat, 70, "ReelSpeedMaxNormal")
    MACHINE_SETTING(float, getReelSpeedMaxCollapse, getFloat, 35, "ReelSpeedMaxCollapse")
    MACHINE_SETTING(float, getReelBounceDuration, getFloat, 0.3f, "ReelBounceDuration")
    MACHINE_SETTING(float, getDecelerationOfFirstReel, getFloat, 1,
                    "ReelStoppingGapInNonStoppingMode_NormalReelDecelerationFirstReel")
    MACHINE_SETTING(float, getDecelerationOfOtherReels, getFloat, 1,
                    "ReelStoppingGapInNonStoppingMode_NormalReelDecelerationOtherReel")
    bool willReelGoCrazy(int) const override { return false; }
    float getGoingCrazyModeSpeedFactor(int reel) const override {
        return 2 * ConfigurableSlotMachineBasedSceneLayer::getGoingCrazyModeSpeedFactor(reel);
    }
    float slotMachineGetMaxReelSpeed(Machine* machine, int reel) override;
    float slotMachineGetReelDeceleration(Machine* machine, int reel) override;
    float slotMachineGetReelBounceDuration(Machine*, int) override { return getReelBounceDuration(); }
    float slotMachineGetMaxReelCollapseSpeed(Machine* machine, int reel) override;
    float slotMachineGetReelCollapseAcceleration(Machine* machine, int reel) override;
    float slotMachineGetReelCollapseDecelerationPath(Machine* machine, int reel) override;
    float slotMachineGetReelCollapseBounceDuration(Machine* machine, int reel) override;
    float slotMachineGetReelCollapsingGap(Machine* machine, int reel) override;
#undef MACHINE_SETTING

    void notifyEngineGameInitialized() override;
    void setAutoplayPanelVisibility(bool visible) override;
    void willStartNewRound() override;

private:
    using Base = ConfigurableSlotMachineBasedSceneLayer;

    void addCover(engine::Node* cell, const engine::String* frame, int tag) const;
    void addQuestionMark(engine::Node* cell) const;
    float revealSpecialIcons();
    float burnWinningSymbols();
    float burn(const Pairs* cells);
    float removeBurnedIcons();
    float collapseToNextState();
    /// But those of bonus and scatter symbols.
    std::vector<WinningLine*> getWinningLinesOfAllStates() const;
    struct Saver;  // one for scatters, one for bonus symbols
    engine::Node* find(const Saver& saver) const;
    engine::String* getTimeline(const Saver& saver, const char* key) const;
    float save(const Saver& saver);
    float burn(const Saver& saver);
    float getRatio(const char* normal, const char* inFreeRounds) const;
    void playOwnSound(const char* key) const { playSound(getAudioFileName(key), "SOUND_GROUP_DEFAULT"); }
    void playFlight() { playOwnSound("sound for specialIconFlyToSide"); }
    void finishInitialization(float) { Base::notifyEngineGameInitialized(); }

    StrongPointer<ScatterChoice> scatterChoice;
    StrongPointer<Pairs> burning;
    bool coversSymbols = false;  // until those of the board have been turned over
    bool scatterSaved = false;
};
