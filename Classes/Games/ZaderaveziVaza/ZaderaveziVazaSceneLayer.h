#pragma once

#include "Classes/Games/Shared/SymbolBar.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Rainbow's End: the end of the rainbow. In scatter rounds pots of gold fly to a bar, and each of them raises the
/// multiplier. Tablets have a step for each multiplier there, phones a number.
class ZaderaveziVazaSceneLayer : public ClassicSlotMachineSceneLayer, public SymbolBar::Game {
public:
    ZaderaveziVazaSceneLayer();

    // ---- The bar

    int readBarCount(bool withThisRound) const override;
    void showBar(int multiplier) override;
    void hideBar() override;
    float fillPlace(int multiplier, int reel, int row, float delay) override;
    void didCountBar(int multiplier) override;
    void scatterRoundsWelcomePopupDidClose() override;

    // ---- Symbols stay within their cells when they win

    engine::Sprite* lineDrawerGetIcon(const Pairs* cells, bool animated) override;
    engine::Node* createWildCardAppearedAnimation() override;

    engine::String* getSoundReelWillBounce(int reel) const override;
    float getSoundBonusAnimationDelay() const override { return 0.4f; }
    bool needToShowFramesDuringBonusAnimation() const override { return false; }
    void didHandleFreeRoundsSummary(bool withShareCheckBox) override;
    bool getIsTotalWinLabelIncreasedBy() const override { return true; }

private:
    enum class Step { Dark, Lit };
    engine::Node* getStep(Step look, int multiplier) const;
    engine::Node* getTarget(int multiplier) const;
    void setBarVisible(bool visible);
    float runLight();
    void writeMultiplier(int multiplier);
    void flyPot(int multiplier, int reel, int row, float delay);
    void burst(const engine::Node* target, float delay);
    SymbolBar& bar;
};
