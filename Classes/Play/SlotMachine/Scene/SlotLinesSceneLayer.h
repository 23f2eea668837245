#pragma once

#include "Classes/Play/SlotMachine/LineDrawer.h"
#include "Classes/Play/SlotMachine/Scene/SlotChangesSceneLayer.h"

/// The pay lines, those of them that win, and their presentation by the line drawer.
class SlotLinesSceneLayer : public SlotChangesSceneLayer, public LineDrawerLayerContainer, public LineDrawerDelegate {
public:
    // ---- All lines

    GAME_SETTING(engine::Array*, getLineCoords, getArray, nullptr, "Game", "Line coordinates")
    virtual void generatePairsOfCoordinates();
    /// Of the lines from 1 on.
    const std::vector<StrongPointer<Pairs>>& getPairsOfCoordinates() const { return pairsOfCoordinates; }
    void increaseLines() override;
    void decreaseLines() override;

    // ---- The lines that win

    engine::Array* getWinningLines() const override;
    virtual WinningLine* getWinningLine(int index) const;
    bool isSingleWinningLine() const override;
    virtual void printWinningLinesB() const;
    using SlotChangesSceneLayer::getCoordinates;
    /// The cells of the whole line; null when they aren't known.
    virtual Pairs* getCoordinates(const WinningLine* line) const;
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    GAME_SETTING(bool, needBonusPayRuleCheck, getBool, false, "Game", "Line drawer", "need bonus pay rule check")
    GAME_SETTING(bool, needScatterPayRuleCheck, getBool, false, "Game", "Line drawer", "need scatter pay rule check")

    // ---- How many symbols win in a row

    virtual int getSequenceStartIndex(const WinningLine* line) const;
    virtual int getSequenceCounter(const WinningLine* line) const { return line->getSequenceCounter(); }
    /// The length of the longest win.
    int howMuchInARow() const override;
    virtual bool hasHighIconsInARowOf(int count) const;
    virtual bool isHighIcon(const engine::String* /*payRule*/) const { return false; }
    // On the reels of the longest win.
    virtual Pairs* getActiveWildCardCoordinates() const;
    Pairs* getCoordinatesOfLotteriesWithRewardType(const engine::String* type) const;

    // ---- The line drawer

    PLAIN_OBJECT(::LineDrawer, LineDrawer)
    virtual void createLineDrawer();
    PLAIN_VALUE(bool, ClearSubstratesEnabled, true)
    PLAIN_VALUE(bool, HideMistEnabled, true)
    bool isClearSubstratesEnabled() override { return getClearSubstratesEnabled(); }
    bool isHideMistEnabled() override { return getHideMistEnabled(); }
    bool allowSkipBlinkingOnSingleWinningLineFeature() override;
    engine::Sprite* lineDrawerGetIcon(const Pairs* cells, bool animated) override;
    virtual engine::Sprite* getFrameAnimationIcon(int /*reel*/, int /*row*/) { return nullptr; }
    engine::Action* lineDrawerGetBlink() override;
    bool needToProceedAnimation(int) override { return !shouldNextRoundBeAnyKindOfFreeOrAutoplayRound(); }
    bool needToAnimateIconsDuringAllWinningLinesAnimation() override;
    bool showForegroundAnimationForLottery(int kind) override;
    engine::Node* lineDrawerGetLineLayer() override { return getLineLayer(); }
    engine::Node* lineDrawerGetIconLayer() override { return getIconLayer(); }
    engine::Node* lineDrawerGetFrameLayer() override { return getFrameLayer(); }
    engine::Node* lineDrawerGetMistLayer() override { return getMistLayer(); }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;

    // ---- Symbols under their animations

    /// Whether the animation takes the symbol's place as long as it shows.
    virtual bool shouldHideSymbolUnderAnimation(int /*reel*/, int /*row*/) const { return false; }
    /// Until the line drawer clears.
    void hideSymbolUnderAnimation(int reel, int row);
    void showAllIcons(float = 0) { setAllContainerNodesVisible(true); }
    void willClearLineDrawer() override;

    // ---- When the lines show

    void showWinningLinesAnimation() override;
    void didFinishWinningLinesAnimation() override { SlotChangesSceneLayer::didFinishWinningLinesAnimation(); }
    virtual bool shouldNextRoundBeAnyKindOfFreeOrAutoplayRound() const;
    void stopAllAnimations() override;
    void pauseAnimations() override;
    void resumeAnimations(float = 0) override;
    void deleteGUI() override;
    void onExit() override;
    void stopWinningLines();

protected:

private:
    void updateLines();

    std::vector<StrongPointer<Pairs>> pairsOfCoordinates;
    bool hidesSymbols = false;
};
