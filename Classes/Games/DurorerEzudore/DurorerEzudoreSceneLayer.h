#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Riviera Romance: the Riviera. A message consoles the player for a free spin that has won nothing.
class DurorerEzudoreSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The message

    GAME_NODE(engine::Node, MessageExtraSpinCCB, ForegroundLayer, "Popup", "Messages", "MessageExtraSpinCCB")
    GAME_SETTING(float, getMessageExtraSpinDuration, getFloat, 0.1f, "Game", "Popup", "Messages",
                 "MessageExtraSpinDuration")
    GAME_SETTING(float, getMessageExtraSpinHideDelay, getFloat, 0.1f, "Game", "Popup", "Messages",
                 "MessageExtraSpinHideDelay")
    GAME_SOUND(getSound_MessageExtraSpin, nullptr, "Sound_MessageExtraSpin")
    GAME_SOUND(getSound_MessageExtraSpinHide, nullptr, "Sound_MessageExtraSpinHide")
    RoundActions getRoundActions() override;
    void showMessageExtraSpin();

    // ---- The win

    GAME_NODE(engine::Node, WinAnimationCCB, ForegroundLayer, "WinAnimation", "WinAnimationCCB")
    void animateWinUpdate() override;
    using ConfigurableSlotMachineBasedSceneLayer::createScatterAnimation;
    engine::Node* createScatterAnimation() override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }

    // ---- The screen

    /// Gives way to the display of free rounds.
    GAME_SETTING(int, getHeaderTag, getInt, 0, "Game", "HeaderTag")
    Nodes getNodesHiddenByInfoLayer() const override { return {getChild(getForegroundLayer(), getHeaderTag())}; }
    /// Lies over the symbols and their lines, and under the frames of those that win.
    GAME_SETTING(int, getSlotMachineOverlayerTag, getInt, 0, "Game", "SlotMachine", "SlotMachineOverlayerTag")
    void addLayers() override;
    void setPayTableVisible(bool visible) override;
};
