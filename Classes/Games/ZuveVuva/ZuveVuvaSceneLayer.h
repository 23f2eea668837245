#pragma once

#include "Classes/Games/Shared/CollectedScatters.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

class GoldDepot;

/// Family Gold: the gold miners. Each scatter fills a plate of their depot, and ten plates bring free rounds.
class ZuveVuvaSceneLayer : public ClassicSlotMachineSceneLayer, public CollectedScatters::Game {
public:
    ZuveVuvaSceneLayer();
    ~ZuveVuvaSceneLayer() override;

    // ---- The depot

    void showCollectedScatters(int count) override;
    float collectScatters(const std::vector<engine::Node*>& animations) override;
    void showScatterAnimation() override;

    // ---- Reels and lines

    engine::Point getFramePosition(int reel, int row) override;
    void didFinishStoppingRoundAnimation() override;
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }
    bool canLotteryTypeInitiateGoingCrazyMode(int kind) const override { return kind == LotteryKind::Bonus; }

    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    engine::Node* lazyLogoHintsContainerNode() const override { return getChild(getForegroundLayer(), 0); }

private:
    GoldDepot* getGoldDepot();
    /// How much gold there is, or how much is missing; empty when there is nothing to tell.
    std::string describeDepot() const;
    void emptyGoldDepot(float);
    void finishEmptying(float) { didFinishScatterAnimation(); }

    StrongPointer<GoldDepot> depot;
    CollectedScatters& scatters;
};
