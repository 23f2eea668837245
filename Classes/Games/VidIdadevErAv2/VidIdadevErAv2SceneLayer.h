#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Emerald City: the emerald city. The good witch's kiss is worth some bets. In free rounds a whirlwind covers a reel,
/// which is wild; with each round it goes on to the left.
class VidIdadevErAv2SceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- Kisses

    bool hasKisses() const override { return true; }
    /// The first one.
    float showKisses(const std::vector<WinningLine*>& kisses) override;
#define KISS_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "SlotMachine", key)
    KISS_SETTING(int, getKissFadeLayerTag, getInt, 452, "KissFadeLayerTag")
    KISS_SETTING(int, getKissFadeLayerOpacity, getInt, 180, "KissFadeLayerOpacity")
    KISS_SETTING(float, getKissAnimationDuration, getFloat, 1, "KissAnimationDuration")
    // A kiss is so much larger than a symbol.
    KISS_SETTING(float, getkissWidthMultiplier, getFloat, 0, "kissWidthMultiplier")
    KISS_SETTING(float, getkissHeightMultiplier, getFloat, 0, "kissHeightMultiplier")
#undef KISS_SETTING
    GAME_SOUND(getKissSound, nullptr, "KissSound")

    // ---- The whirlwind

    GAME_SETTING(float, getMovingTornadoAnimationDuration, getFloat, 1, "Game", "SlotMachine",
                 "MovingTornadoAnimationDuration")
    GAME_SETTING(float, getBeforeTornadoIconFadingDuration, getFloat, 0.5f, "Game", "SlotMachine",
                 "BeforeTornadoIconFadingDuration")
    GAME_SOUND(getWildTornadoSound, nullptr, "WildTornadoSound")
    void didStartNewRound() override;
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                              int row) override;
    void slotMachineReelWillStop(::SlotMachineLayer*, int) override {}  // its symbols don't blur

    // ---- All symbols are seen again when something is to be shown on them

    /// What is in the cell: the machine takes new symbols into those that are hidden.
    void setContainerNodeVisible(int reel, int row, bool visible) override;
    void willStartNewRound() override;
    void showMegaWinPopup() override;
    void showBonusAnimation() override;
    void didFinishBonusAnimation() override;
    void showScatterAnimation() override;
    void didFinishScatterAnimation() override;
    void showWinningLinesAnimation() override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

    // ---- Lines, and symbols that land

    engine::Sprite* getLine(const WinningLine* line) override {
        return drawLine(line, {.inset = getIconSize().height / 2});
    }
    GAME_SETTING(engine::String*, getWinningLineWinValueFontName, getString, nullptr, "Game",
                 "WinningLineWinValueFontName")
    GAME_SETTING(float, getWinValueIconFontSize, getFloat, 36, "Game", "SlotMachine", "WinValueIconFontSize")
    GAME_SETTING(float, getWinValueIconStrokeSize, getFloat, 1, "Game", "SlotMachine", "WinValueIconStrokeSize")
    MACHINE_LAYER(WinningLineWinValueAnimationLayer, 22)
    engine::Node* lineDrawerGetWinningLineWinValueAnimationLayer() override {
        return getWinningLineWinValueAnimationLayer();
    }
    engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine* line) override;
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;
    bool shouldSilenceWhenReelsStand() const override { return isGoingCrazyModeEnabled(); }

    // How far the mist reaches beyond the machine; the size has left and right.
    GAME_SETTING(int, getSlotMachineClipsToBoundsInsetsTop, getInt, 0, "Game", "SlotMachine",
                 "SlotMachineClipsToBoundsInsetsTop")
    GAME_SETTING(int, getSlotMachineClipsToBoundsInsetsBottom, getInt, 0, "Game", "SlotMachine",
                 "SlotMachineClipsToBoundsInsetsBottom")
    GAME_SETTING(engine::Size, getSlotMachineClipsToBoundsInsetsLeftRight, getSize, engine::Size(), "Game",
                 "SlotMachine", "SlotMachineClipsToBoundsInsetsLeftRight")
    void setPayTableVisible(bool visible) override;

protected:
    void addLayers() override;
    void configureLayers() override;

private:
    engine::Node* findInForeground(std::initializer_list<int> path) const;
    engine::Node* getKissMainContainerNode() const;
    void showKiss(engine::Node* kiss, int reel, int row);
    engine::String* convertToWinValueString(double value);
    void onKissAnimationFinished(float);

    engine::Node* getWildMainContainerNode() const;
    engine::Node* getWildAnimationCCBFile() const;
    void showMovingWildAnimation(int reel);
    void hideIconsForWild();
    bool isUnderWhirlwind(int reel) const { return reel == movingWildReel; }
    void showFreeSpinsBackground(bool isFree) const;
    void hideContainerNodeForType(int kind) { setContainerNodesVisible(getCoordinates(kind), false); }
    void continueWinningLinesAnimation(float);
    void configureMist() const;
    engine::Sprite* createGameFieldMask() const;

    int movingWildReel = -1;
};
