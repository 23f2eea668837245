#pragma once

#include "Classes/Games/Shared/CollectedScatters.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Golden Dive: the divers. Each scatter brings a pearl to the row above the reels, and the last one opens a shell with
/// free rounds. Water rises over the screen on the way to the bonus game.
class RuzeruZuzaSceneLayer : public ClassicSlotMachineSceneLayer, public CollectedScatters::Game {
public:
    static constexpr int pearlsCount = 8;

    RuzeruZuzaSceneLayer();

    // ---- Pearls

    void showCollectedScatters(int count) override;
    float collectScatters(const std::vector<engine::Node*>& animations) override;
    /// The shell flies to the middle, and stays until the free rounds begin.
    void showScatterAnimation() override;
    void scatterRoundsWelcomePopupDidClose() override;
    void handleScatterInScatter() override;

    // ---- Reels and lines

    /// They are read from both sides.
    bool hasSeparateSpritesForNegativeLines() override { return true; }
    engine::String* getSoundAnimateAllWinningLines() const override;
    bool canLotteryTypeInitiateGoingCrazyMode(int kind) const override { return kind == LotteryKind::Bonus; }
    int getSufficientLotteriesCountForGoingCrazyModeInitiation(int) const override { return 1; }
    void startGoingCrazyAnimation(int reel) override;
    void stopGoingCrazyAnimation() override;

    // ---- The way to the bonus game, and back

    void showBonusAnimation() override;
    /// Until the water covers everything.
    float getBonusAnimationDuration() const override;
    void didFinishBonusAnimation() override;
    void onEnterTransitionDidFinish() override;
    void roundFinished() override;

    void createGUI() override;
    void willStartNewRound() override;

private:
    engine::Node* getPart(int tag) const;
    std::vector<engine::Node*> getPearls() const;
    void animatePearlAccumulationForIcon(const engine::Node* scatter, engine::Node* pearl) const;
    /// Answers whether there is something to tell.
    bool showScatterMotivationLabelIfNeedTo(float delay);
    void showScatterMotivationLabel(const std::string& text, float delay);
    engine::Label* getMessageLabel() const;
    void hideShell();
    void openCurtain();
    void enterGame() { ClassicSlotMachineSceneLayer::onEnterTransitionDidFinish(); }

    StrongPointer<engine::Layer> curtainLayer;
    WeakPointer<engine::Node> suspense;
    bool isCurtainClosed = false;
    bool hasSeenIntro = false;
    CollectedScatters& scatters;
};
