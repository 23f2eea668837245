#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachine.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The base of games with films of their own for symbols, frames and reels that go crazy. The section "Look" of the
/// configuration says how it looks; see ClassicSlotMachine. A game answers the hooks for what no other one has.
///
/// Where a reel may bring the second bonus or scatter symbol, it runs on with suspense. The reels' layers lie in the
/// game layer: 1 behind the symbols, 9 behind winning ones, 11 and 16 above.
class ClassicSlotMachineSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- The machine

    /// Without a width it is the cell's.
    engine::Size getIconSize() const override;
    /// The middle of a cell, or its lower left corner in games with frames.
    engine::Point getFramePosition(int reel, int row) override;

    // ---- The lines of a win

    engine::Sprite* getLine(const WinningLine* line) override;
    engine::Action* lineDrawerGetBlink() override { return createBlink(look.lines.seconds); }
    engine::Action* lineDrawerGetAllLinesBlink(int) override;
    engine::Action* lineDrawerGetSinglelineBlink() override;
    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override {
        return iteration == 0 && !(look.lines.onlySeveralShowTogether && isSingleWinningLine());
    }
    bool needToShowWinningIconsWhileAnimatingAllWinningLinesSimultaneously(int) override { return true; }
    bool needToUseFramesInAllWinningLinesSimultaneousAnimation() override { return look.lines.framesShowTogether; }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    bool shouldHideSymbolUnderAnimation(int, int) const override { return look.lines.hideSymbolsBelow; }
    bool isAnimatingAllWinningLinesSimultaneously() const { return allLinesShow; }
    bool shouldRemoveSpecialWinningLines() const override { return !look.lines.bonusLineShows; }
    /// That of the bonus.
    bool isSpecialWinningLine(const WinningLine* line) const override;
    bool shouldDisableMistBlink() const override { return true; }
    void showWinningLinesAnimation() override;
    float getDidFinishWinningLinesAnimationDelay() const override {
        return SlotMachineBasedGameSceneLayer::getDidFinishWinningLinesAnimationDelay();
    }

    // ---- Winning cells

    MACHINE_LAYER(SubstrateLayer, 9)
    MACHINE_LAYER(WinningLineWinValueAnimationLayer, 16)
    engine::Node* lineDrawerGetSubstrateLayer() override { return getSubstrateLayer(); }
    engine::Node* lineDrawerGetWinningLineWinValueAnimationLayer() override {
        return getWinningLineWinValueAnimationLayer();
    }
    engine::Sprite* getFrame(const WinningLine* line) override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs*) override { return createEffect(look.foreground); }
    engine::Sprite* getIconBackgroundAnimationSprite(const Pairs*) override { return createEffect(look.background); }
    engine::Point getIconBackgroundAnimationPosition(int reel, int row) override;
    engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine* line) override;

    // ---- Bonus and scatter symbols

    using ConfigurableSlotMachineBasedSceneLayer::createBonusAnimation;
    using ConfigurableSlotMachineBasedSceneLayer::createScatterAnimation;
    engine::Node* createBonusAnimation() override;
    engine::Node* createScatterAnimation() override;
    engine::Node* createBonusAppearedAnimation() override { return createLandedAnimation(look.bonus.landed); }
    engine::Node* createScatterAppearedAnimation() override { return createLandedAnimation(look.scatter.landed); }
    float getBonusAnimationDuration() const override { return look.bonus.seconds; }
    float getScatterAnimationDuration() const override { return look.scatter.seconds; }
    bool needToShowFramesDuringScatterAnimation() const override { return look.framesShowWithScatter; }

    // ---- Reels that go crazy

    MACHINE_LAYER(GoingCrazyGradientsLayer, 1)
    MACHINE_LAYER(GoingCrazyAnimationLayer, 11)
    bool canBeLotteryOnReel(int kind, int reel) const override;
    bool willReelGoCrazy(int reel) const override;
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    void startGoingCrazyAnimation(int reel) override;
    void stopGoingCrazyAnimation() override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

    // ---- What a win leads to

    bool hasBigWin() const override;
    bool hasMegaWin() const override;
    bool hasEpicWin() const override;
    int getWinPopupTag(WinSize size) const override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    void displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) override;
    float getWinPopupFadeDuration(WinSize) const override { return look.winPopups.fade; }
    /// Wild cards show something before the round goes on: showWildCardAnimation() does, and ends with
    /// didFinishWildCardAnimation().
    void slotMachineStopped(::SlotMachineLayer* machine) override;

    // ---- Sounds

    const char* getAutoplayPanelOpenSoundName() const override;
    const char* getAutoplayPanelCloseSoundName() const override;
    engine::String* getBackgroundMusicNormalRound() override;
    engine::String* getBackgroundMusicFreeRound() override;
    void play() override;

    // ---- Only on tablets

    void startTabletWinFieldAnimation();
    void stopTabletWinFieldAnimation();
    engine::Node* lazyLogoHintsContainerNode() const override;
    LogoHintsData lazyLogoHintsData() const override;
    /// Remembered over all visits.
    LogoHints& getLogoHints() override;
    void animateWinUpdate() override;
    void animateBonusWinUpdate() override;
    void setAutoplayPanelVisibility(bool visible) override;

    void willStartNewRound() override;
    Nodes getNodesHiddenByInfoLayer() const override;

protected:
    template <class T>
    static T choose(const ByDevice<T>& value) {
        return isTablet() ? value.tablet : value.phone;
    }
    const ClassicSlotMachine& getLook() const { return look; }
    /// Null for a film without frames in the sheets.
    engine::Sprite* createFilm(const Film& film, engine::Size place) const;
    engine::Action* createFilmAction(const Film& film) const;
    /// Appears and goes again.
    static engine::Action* blinkAction(float seconds);

    void configureLayers() override;

private:
    /// The height of the control bar in the scene.
    float getControlBarHeight() const;
    void fitBetweenBars();
    engine::Action* createBlink(float seconds) const;
    engine::Sprite* createEffect(const ClassicSlotMachine::CellEffect& effect) const;
    engine::Sprite* createLandedAnimation(const Film& film) const;
    void addCrazyEffects(int reel);
    void setCrazyEffectsVisible(int reel, bool visible);
    engine::Node* getWinFieldHighlight() const;

    ClassicSlotMachine look;
    bool allLinesShow = false;
};
