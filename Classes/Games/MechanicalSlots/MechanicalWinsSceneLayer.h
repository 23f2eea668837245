#pragma once

#include "Classes/Games/MechanicalSlots/CabinetAnimation.h"
#include "Classes/Games/MechanicalSlots/LedLines.h"
#include "Classes/Games/MechanicalSlots/MechanicalReelsSceneLayer.h"
#include "Classes/Games/MechanicalSlots/SpecialSymbols.h"

/// How a mechanical machine shows wins: lines are drawn, lamps light up beside the symbols, the other symbols are
/// dimmed or hidden, and the machine itself celebrates.
class MechanicalWinsSceneLayer : public MechanicalReelsSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- Lines

    GAME_SETTING(bool, drawsLines, getBool, false, "Game", "Use Line coordinates")
    MECHANICAL_SETTING(float, getWinLineWidthDelta, getFloat, 0, "WinLineWidthDelta")
    engine::Sprite* getLine(const WinningLine* line) override { return drawsLines() ? getLineDrawing(line) : nullptr; }
    /// From edge to edge, less the delta; null when the line isn't known.
    engine::Sprite* getLineDrawing(const WinningLine* line);
    MECHANICAL_SETTING(bool, needAnimateWinningLinesOnce, getBool, false, "NeedAnimateWinningLinesOnce")
    bool needToProceedAnimation(int iteration) override;
    float getDidFinishWinningLinesAnimationDelay() const override;

    // ---- The lamps beside the reels

    MECHANICAL_SETTING(bool, useWinLineIndicators, getBool, false, "UseWinLineIndicators")
    MACHINE_LAYER(StaticLedsLayer, 3)
    MACHINE_LAYER(AnimatedLedsLayer, 3)
    /// Null for a machine without lamps.
    WiningLineLedDrawer* getWiningLineLedDrawer() const;

    // ---- Winning symbols

    /// By pay rule: the symbols that win on a line where others may stand between them.
    MECHANICAL_SETTING(engine::Dictionary*, getBuildWinlineWithoutAllIconsInLinePayrules, getDictionary, nullptr,
                       "BuildWinlineWithoutAllIconsInLinePayrules")
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    /// In place of those that are animated.
    MECHANICAL_SETTING(bool, shouldHideStaticIconsDuringAnimation, getBool, false,
                       "ShouldHideStaticIconsDuringAnimation")
    MECHANICAL_SETTING(bool, shouldHideBonusStaticIconsDuringAnimation, getBool, false,
                       "ShouldHideBonusStaticIconsDuringAnimation")
    MECHANICAL_SETTING(float, getAdditionalDelayForShowingStaticIcons, getFloat, 0,
                       "AdditionalDelayForShowingStaticIcons")
    MECHANICAL_SETTING(bool, shouldShadeIconsOnWin, getBool, false, "ShouldShadeIconsOnWin")
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    void willClearLineDrawer() override;
    using MechanicalReelsSceneLayer::createScatterAnimation;
    engine::Node* createScatterAnimation(int reel, int row) override;
    void showBonusAnimation() override;

    // ---- Sounds of lines

    GAME_SETTING(engine::Array*, getLineHighPayrules, getArray, nullptr, "Game", "Audio", "line high payrules")
    bool isHighPayRule(const engine::String* name) const;
    GAME_SOUND(getSound_LineHigh, nullptr, "sound for line with high icons")
    GAME_SOUND(getSoundWinCounterExtended, nullptr, "sound for win value extended")

    // ---- The win field, which waits for the lines

    GAME_SETTING_OVERRIDE(float, getUpdateWinDelayIfMegawinAppeares, getFloat, 2, "Game", "SlotMachine",
                          "MechanicalConfiguration", "UpdateWinDelayIfMegawinAppeares")
    MECHANICAL_SETTING(float, getWinFieldUpdateAnimationDelay, getFloat, 0, "WinFieldUpdateAnimationDelay")
    MECHANICAL_SETTING(float, getCustomSlotMachineWinAnimationDelay, getFloat, 0, "CustomSlotMachineWinAnimationDelay")
    /// Whether the win of a bonus belongs to the free rounds in which it is won.
    MECHANICAL_SETTING(bool, bonusIsExtraScatterReward, getBool, std::string_view(getZoneName()) == "triplediamond",
                       "BonusIsExtraScatterReward")
    void animateWinUpdate() override;
    virtual void animateWinUpdateDelayed(float = 0);
    bool shouldPlayExtendedSound() const;
    void startWinFieldUpdateAnimation() override {}  // it waits, too
    engine::Node* lazyWinFieldUpdateCCB() const override;

    // ---- The course of a round

    void createGUI() override;
    void deleteGUI() override;
    void onExit() override;
    void willStartNewRound() override;
    void didStartNewRound() override;
    void stop() override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    MECHANICAL_SETTING(bool, shouldAnimateSpecialLotteryOnBounce, getBool, false, "ShouldAnimateSpecialLotteryOnBounce")
    void showWinningLinesAnimation() override;
    void stopAllAnimations() override;

protected:
    engine::Color4 chooseLineColor(const Colors& configured) const override;
    /// Makes a part of the scene that lives as long as the scene.
    template <class Part, class... Arguments>
    Part* addPart(Arguments... arguments) {
        auto* part = engine::autoreleased(new Part(*this, arguments...));
        addChild(part);
        return part;
    }

private:
    void showAllStaticIcons(float = 0) { setAllContainerNodesVisible(true); }
    void hideStaticIcons(const Pairs* cells);
    void clearLandedSymbols();
    bool isAnyWhereSequenceWin() const;
    const engine::String* chooseLinesSound() const;
    void stopLeds();
    void startWinFieldUpdateAnimationDelayed(float) { MechanicalReelsSceneLayer::startWinFieldUpdateAnimation(); }
    void startCustomSlotMachineWinAnimationDelayed(float);

    StrongPointer<SpecialSymbols> specialSymbols;
    StrongPointer<CabinetAnimation> cabinet;
    StrongPointer<LedLines> ledLines;
    bool spinning = false;
};
