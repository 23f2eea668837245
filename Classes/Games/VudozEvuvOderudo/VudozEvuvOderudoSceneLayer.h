/*
 * Declares a slot machine scene whose hands carry nodes from one cell to another and report back
 * through four delegate callbacks. Two calculate methods, one for symbols and one for Santas, give
 * the same list type that sendHands() takes, so both kinds of move can go the same way. A reward
 * on the display has its own course, from startSpecial() to finishSpecial(). The work is spread
 * over time, so the private fields carry its state from one callback to the next.
 */
#pragma once

#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoHandController.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Santa's Claws: Santa's factory. Claws carry symbols to other cells, and wild Santas to those that turn wild. In free
/// rounds a display comes down with rewards, which they put on the reels, and a panel shows the symbols that shift.
class VudozEvuvOderudoSceneLayer : public ConfigurableSlotMachineBasedSceneLayer,
                                   public VudozEvuvOderudoHandControllerDelegate {
public:
    using Hand = VudozEvuvOderudoHandController;

    RoundActions getRoundActions() override;

    // ---- The hands at work

    struct IconMoveData {
        // Both cells have the same type and the target comes first. Swapping them in a braced
        // initialiser still compiles, and sends the symbol the wrong way.
        Hand::Cell destination;
        Hand::Cell source;
        // A strong reference, so the node lives on when it is taken from its parent, for as long
        // as the move is held.
        StrongPointer<engine::Node> node;  // what the hand carries
        StrongPointer<engine::String> iconName;
    };
    using Moves = std::vector<IconMoveData>;
    GAME_NODE(engine::Node, LayerArmCCB, ForegroundLayer, "Shifting", "GuiTag", "LayerArmCCB")
    GAME_NODE(engine::Node, WireContainer, ForegroundLayer, "Shifting", "Wires", "WireContainer")
    /// The last one is sent first.
    const std::vector<StrongPointer<Hand>>& getArms();
    // The hands share this one delegate, so the pointer tells which of them reports.
    void onItemGetBeginTime(Hand* hand) override;
    void onItemGetTime(Hand* hand) override;
    void onItemPutTime(Hand* hand) override;
    void onArmFinished(Hand* hand) override;

// Puts "Game" and "Shifting" before the keys, so a path may have any depth. The keys "Display",
// "DisplayAppearTime1" become "Game", "Shifting", "Display", "DisplayAppearTime1".
#define SHIFTING_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Shifting", __VA_ARGS__)
// The fallback is null, so a sound without a setting has no name. The key "FXSantaGet" is read
// from "Game", "Shifting", "Sound", "FXSantaGet".
#define SHIFTING_SOUND(getter, key) SHIFTING_SETTING(engine::String*, getter, getString, nullptr, "Sound", key)
    MACHINE_LAYER(AfterShiftingIconsLayer, 22)
    MACHINE_LAYER(FlyingElementsLayer, 23)
    SHIFTING_SETTING(float, getShiftingIconPlacedAnimationTime, getFloat, 1, "ShiftingIconPlacedAnimationTime")

    // ---- Symbols that differ in the next matrix state come from one of the last two reels

    Moves calculateShiftingIcons();
    /// Those of the player and of the game.
    std::vector<std::string> getShiftingSymbolsCurrent() const;
    // The fallback is null and not an empty array, so a list that is not configured can be told
    // from one that allows nothing.
    SHIFTING_SETTING(engine::Array*, getIconsAllowedModeNormal, getArray, nullptr, "IconsAllowedModeNormal")
    SHIFTING_SETTING(bool, shiftingListsPolicyDisableAnyIconsByAnyListInConfig, getBool, false, "ListsPolicy",
                     "ShiftingListsPolicyDisableAnyIconsByAnyListInConfig")
    SHIFTING_SETTING(bool, shiftingIconsNormalIconsAreAllowedDuringScatterRound, getBool, false, "ListsPolicy",
                     "ShiftingIconsNormalIconsAreAllowedDuringScatterRound")

    // ---- Santas

    Moves calculateShiftingWild();
    // The scene name has no fallback, while the pay rule after it falls back to "WildCard".
    SHIFTING_SETTING(engine::String*, getShiftingSatantaCCBName, getString, nullptr, "ShiftingSatantaCCBName")
    SHIFTING_SETTING(engine::String*, getShiftingSatantaPayrule, getString, engine::String::create("WildCard"),
                     "ShiftingSatantaPayrule")
    SHIFTING_SETTING(engine::String*, getShiftingSantaAnimationGet, getString, nullptr, "ShiftingSantaAnimationGet")
    SHIFTING_SETTING(float, getShiftingSantaAnimationGetTime, getFloat, 0, "ShiftingSantaAnimationGetTime")
    SHIFTING_SETTING(float, getShiftingWildSantaVODelay, getFloat, 0.7f, "ShiftingWildSantaVODelay")
    SHIFTING_SOUND(getFXSantaGet, "FXSantaGet")

    // ---- The display and its rewards

    GAME_NODE(engine::Node, LayerArmDisplayCCB, ForegroundLayer, "Shifting", "GuiTag", "LayerArmDisplayCCB")
    GAME_NODE(engine::Node, LayerArmDisplayContainer, LayerArmDisplayCCB, "Shifting", "GuiTag",
              "LayerArmDisplayContainer")
    // Behind the machine: where it waits, and where it comes over the top.
    GAME_NODE(engine::Node, LayerArmDisplayCCBbg, LayerGame, "Shifting", "GuiTag", "LayerArmDisplayCCBbg")
    GAME_NODE(engine::Node, LayerArmDisplayCCBbg2, LayerGame, "Shifting", "GuiTag", "LayerArmDisplayCCBbg2")
    SHIFTING_SETTING(float, getDisplayAppearTime1, getFloat, 0, "Display", "DisplayAppearTime1")
    SHIFTING_SETTING(float, getDisplayAppearTime2, getFloat, 0, "Display", "DisplayAppearTime2")
    SHIFTING_SETTING(engine::Size, getArmContainerForIconInsideScale, getSize, engine::Size(1, 1), "ArmCorrections",
                     "ArmContainerForIconInsideScale")
    SHIFTING_SETTING(engine::Size, getArmContainerForIconInsideScaleMultiplier, getSize, engine::Size(1, 1),
                     "ArmCorrections", "ArmContainerForIconInsideScaleMultiplier")
    SHIFTING_SETTING(engine::Size, getDisplayContainerForIconInsideScaleScatter, getSize, engine::Size(1, 1),
                     "ArmCorrections", "DisplayContainerForIconInsideScaleScatter")
    SHIFTING_SETTING(engine::Size, getDisplayContainerForIconInsideScaleMultiplier, getSize, engine::Size(1, 1),
                     "ArmCorrections", "DisplayContainerForIconInsideScaleMultiplier")
    SHIFTING_SETTING(int, getShiftingSymbolsMutiplierMaxLengthForResult, getInt, 9,
                     "ShiftingSymbolsMutiplierMaxLengthForResult")
    SHIFTING_SETTING(bool, shiftingSymbolsMutiplierFormatEnabled, getBool, true,
                     "ShiftingSymbolsMutiplierFormatEnabled")
    SHIFTING_SOUND(getFXDisplayIconAppearScatter, "FXDisplayIconAppearScatter")
    SHIFTING_SOUND(getFXScatterExtraRoundSound, "FXScatterExtraRoundSound")

    // ---- The symbols that shift

    GAME_NODE(engine::Node, LayerPanelIconCCBScatter, ForegroundLayer, "Shifting", "GuiTag", "LayerPanelIconCCBScatter")
    SHIFTING_SETTING(engine::Array*, getIconsAllowedModeScatter, getArray, nullptr, "IconsAllowedModeScatter")
    SHIFTING_SETTING(engine::Size, getPanelIconSize, getSize, engine::Size(), "PanelIconSize")
    void updatePanelIcon();
#undef SHIFTING_SETTING
#undef SHIFTING_SOUND

    // ---- Free rounds

    GAME_NODE(engine::Node, FreeSpinsTitleNode, InfoLayer, "InfoLayer", "TagPaths", "FreeSpinsTitleNode")
    GAME_NODE(engine::Node, SantaCCB, InfoLayer, "Shifting", "GuiTag", "SantaCCB")
    GAME_SETTING(float, getStartScatterRoundDelay, getFloat, 0, "Game", "SlotMachine", "StartScatterRoundDelay")
    GAME_SOUND(getSoundEnterGame, nullptr, "sound for enter game")
    GAME_SOUND(getSoundEnterScatter, nullptr, "sound for enter scatter")
    GAME_SOUND(getSoundEnterFreeSpins, nullptr, "sound for enter free spins")
    bool doesCaptionLeave() const override { return true; }
    void showBackground(BackgroundType type) override;
    void setInfoLayerVisible(bool visible) override;
    void didHandleScatterWelcome() override;

    // ---- The round

    GAME_SETTING(float, getLineMarginFromSlotMachineInIcons, getFloat, 0, "Game", "Line",
                 "LineMarginFromSlotMachineInIcons")
    engine::Sprite* getLine(const WinningLine* line) override;
    // Iterations count from 0, so the first showing of a line is heard and its repeats are silent.
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    // The answer is the same for every cell, whatever the two arguments are.
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    bool needToProceedAnimation(int iteration) override;
    int getWelcomePopupShowings() const override { return 5; }
    engine::String* getRoundOptions() override;
    void createGUI() override;
    void updateGUI() override;
    void didStartNewRound() override;
    void didFinishStartNewRound() override;
    // Asked at the moment the reels stand: while the going-crazy mode is off, nothing is silenced.
    bool shouldSilenceWhenReelsStand() const override { return isGoingCrazyModeEnabled(); }
    void doUncommonOperationsAfterSlotMachineStopped() override;

private:
    /// Answers as a round action does. Without enough hands the symbols change at once.
    float sendHands(Moves moves);
    float showShiftedIcons();
    // This and the reward getters below are const, so asking them changes no plain field of the
    // layer.
    bool isShiftingSpecial() const;
    engine::Node* createSanta();
    void removeLater(engine::Node* node, float seconds);

    // None comes first, so a value-initialised Reward means that there is none. The other two each
    // have a showShiftingSymbols method of their own.
    enum class Reward { None, Scatter, Multiplier };
    // The fields below hold no reward, so a caller that needs the same answer over several steps
    // must not change what it is derived from in between.
    Reward getReward() const;
    // As a long long it also holds amounts beyond 2,147,483,647, the limit of a 32-bit int.
    long long getRewardValue() const;
    engine::Node* createLayout(const std::string& name) const;
    engine::Node* createShiftingIconSpececial() const;
    void labelSetScatterInScatterAdded(engine::Node* icon) const;
    void shiftingDisplayShow(bool show);
    void fillDisplay(engine::Node* icon);
    void didShowDisplay();
    float startSpecial();
    void shiftingSymbolsSpecialDelayed();
    void showShiftingSymbols_Scatter();
    void showShiftingSymbols_Multiplier();
    // The unnamed float gives the method the form of a scheduled callback, and its value is not
    // used.
    void scatterValueUpdate(float);
    void finishSpecial(float seconds);
    // The qualified name calls the base's step directly. Without it the call would go to this
    // class's own override of didFinishStartNewRound() and not to the base.
    void startReels(float) { ConfigurableSlotMachineBasedSceneLayer::didFinishStartNewRound(); }

    // Strong references keep the hands alive between rounds. getArms() gives the vector out as
    // const, so callers can use the hands but not add or remove any.
    std::vector<StrongPointer<Hand>> arms;
    // Holds the nodes and names strongly, so clearing it may release the last reference to a
    // carried node.
    Moves moveList;
    // Zero means that no hand is out. It has to stay in step with the hands sent and finished, or
    // the end of the work cannot be told.
    int armsRunning = 0;
    // Empty at first, so no index is valid until it has been filled.
    std::vector<bool> panelShown;
    // A resting place for the display and for each of its two backgrounds. Once a node has moved,
    // its own position no longer tells where it belongs.
    engine::Point displayHome, displayBgHome, displayBg2Home;
    bool displayShown = false;
    // Separate from displayShown, so that a display which is out but not yet ready can be told
    // from one that is.
    bool displayReady = false;
    bool specialPending = false;
    bool firstRoundStarted = false;
};
