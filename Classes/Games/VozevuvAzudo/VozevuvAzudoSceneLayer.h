#pragma once

#include <functional>

#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Open Sesame: Ali Baba's cave. In scatter rounds a wild card is chained to the middle of the reels: it flies there
/// before the first one, which waits for it, and turns at the start of each other.
class VozevuvAzudoSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- The chained wild card

    MACHINE_LAYER(StickyLayer, 9, fillStickyLayer(layer))
    /// Answers the seconds until it is there.
    float showStickyAppear(bool show);
    void showStickyRegular();

    void didHandleScatterWelcome() override;
    void didHandleScatterInScatter() override;
    void didStartFreeRound() override;
    void didHandleIncompleteRound(bool skipped) override;
    void handleBeforeFirstCompleteFreeRoundOfAnyKind() override;
    void didStartNewRound() override;
    void setInfoLayerVisible(bool visible) override;
    Nodes getNodesHiddenByInfoLayer() const override;

    // ---- The reels

    /// It has no lines to show.
    engine::Sprite* getLine(const WinningLine* line) override;
    engine::Node* createWildCardAppearedAnimation() override;

    // ---- The control bar

    int getMaxLengthForBet() const override { return 4; }
    float getFontModifierForNumberOfDigits(unsigned digits) override;
    /// Tablets turn the controls over like cards.
    void setAutoplayPanelVisibility(bool visible) override;

protected:
    void configureLayers() override;

private:
    void fillStickyLayer(engine::Layer* layer);
    void afterStickyAppear(std::function<void()> goOn);
    void showNumbers(const engine::Node* layer, int tag, const char* frames) const;
};
