#pragma once

#include "Classes/Games/Shared/JoinedSymbolsFeature.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

class SingleCellsMachineLayer;

/// Tiger Temple: the tiger's temple. Its doors cover the outer reels, and the nine cells between them spin each by
/// itself. For free spins the doors open on five whole reels with more lines, and equal symbols join to large pictures.
class ZadUruzeDuvevSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- Two machines in one place

    void swapToScatterSlotMachine(bool toScatter);
    bool isNarrow() const { return getSlotMachineLayer() != scatterSlotMachine; }
    void createLayers() override;
    void addLayers() override;
    engine::Array* getCustomSlotMachinePositionedLayers() const override;
    bool slotMachineShouldReelsClipToBounds(::SlotMachineLayer*) override { return true; }
    float slotMachineGetReelStoppingGap(Machine* machine, int reel) override;
    engine::String* getSoundReelWillBounce(int reel) const override;
    bool willReelGoCrazy(int reel) const override;

    // ---- The doors

    /// How long the reels wait for them.
    GAME_SETTING(float, getReelsExpandingDuration, getFloat, 1.5f, "Game", "Popup", "ScatterWelcome",
                 "ReelsExpandingDuration")
    engine::Node* lazyBackgroundNode() const override;
    void showBackground(BackgroundType type) override;
    void didFinishStartNewRound() override;
    void showFreeRoundsSummary() override;

    // ---- Lines

    GAME_NODE(engine::Label, LinesCountLabel_L, ForegroundLayer, "ControlBar", "LinesCounter", "LinesCountLabel_L")
    GAME_NODE(engine::Label, LinesCountLabel_R, ForegroundLayer, "ControlBar", "LinesCounter", "LinesCountLabel_R")
#define LINES_COUNTER(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "ControlBar", "LinesCounter", key)
    LINES_COUNTER(float, getLinesCounterAnimationDuration, getFloat, 0, "LinesCounterAnimationDuration")
    LINES_COUNTER(int, getLinesCountForNormalRound, getInt, 8, "LinesCountForNormalRound")
    LINES_COUNTER(int, getLinesCountForScatterRound, getInt, 24, "LinesCountForScatterRound")
    LINES_COUNTER(engine::String*, getSound_LinesCounter, getString, nullptr, "Sound_LinesCounter")
#undef LINES_COUNTER
    /// Those of the nine cells, or of all.
    engine::Array* getLineCoords() const override;
    /// None is drawn.
    engine::Sprite* getLine(const WinningLine*) override;
    bool needToProceedAnimation(int iteration) override;

    // ---- The result: the server sends nine symbols, or all

    void stopRoundAnimation() override;
    engine::String* getPictureName(const GameLottery* symbol) const override;

    // ---- Joined symbols

    MACHINE_LAYER(JoinedIconsLayer, 13)
    RoundActions getRoundActions() override;
    void didFinishBonusAnimation() override;
    void didFinishScatterAnimation() override;

    // ---- The tiger speaks

    GAME_NODE(engine::Node, ScatterTriggerCCB, ForegroundLayer, "Popup", "ScatterTrigger", "ScatterTriggerCCB")
    GAME_NODE(engine::Label, ScatterLabel, ScatterTriggerCCB, "Popup", "ScatterTrigger", "ScatterLabel")
    void showScatterWelcome() override;
    void didHandleScatterWelcome() override;
    void handleScatterInScatter() override;

    // ---- What a line sounds like: by its pay rule, and by how much it is worth

    GAME_SETTING(bool, getPlayPayRuleBasedSounds, getBool, true, "Game", "Audio", "PlayPayRuleBasedSounds")
    GAME_SETTING(bool, getPlayHighnessBasedSounds, getBool, true, "Game", "Audio", "PlayHighnessBasedSounds")
    GAME_SETTING(int, getHighnessBasedSoundsCounts, getInt, 2, "Game", "Audio", "HighnessBasedSoundsCounts")
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    void playLineSound(int line) const override;

    // ---- The autoplay button of a control bar that has a title for either state

    GAME_NODE(engine::Node, AutoPlayPlayButtonTitle, ControlBar, "ControlBar", "Autoplay", "AutoPlayPlayButtonTitle")
    GAME_NODE(engine::Node, AutoPlayStopButtonTitle, ControlBar, "ControlBar", "Autoplay", "AutoPlayStopButtonTitle")
    void setAutoplayEnabled(bool enabled) override;

    void createGUI() override;
    void didStartNewRound() override;

private:
    using Base = ConfigurableSlotMachineBasedSceneLayer;
    bool isBehindDoor(int reel) const;
    engine::String* getDummyName() const;
    engine::Array* fillOuterReels(engine::Array* icons) const;
    JoinedSymbols::Board getWinningBoard() const;
    /// Over the middle reels. Answers how long it takes.
    float showVideo(const engine::String* name, const char* sound);
    void showScatterMessage(const char* kind, engine::CallSelector ended);
    void answerScatterWelcome(float) { Base::didHandleScatterWelcome(); }
    void finishBonusVideo(float) { Base::didFinishBonusAnimation(); }
    void finishScatterVideo(float) { Base::didFinishScatterAnimation(); }
    void startReels(float) { Base::didFinishStartNewRound(); }

    StrongPointer<SingleCellsMachineLayer> normalSlotMachine;
    StrongPointer<::SlotMachineLayer> scatterSlotMachine;
    JoinedSymbolsFeature joinedSymbols{this};
    bool areDoorsMoving = false;
    bool hasWideResult = false;
};
