#pragma once

#include "Classes/Games/Shared/BaseRezEvaroSceneLayer.h"
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuEggs.h"

class ThrowingBoardsLayer;

/// Royal Roost: Eggs fall into a castle's court, and birds hatch from them. What wins makes room for new eggs, which
/// four trumpeters announce, and coins fly into the win field.
class ZidAdoziZizorozuSceneLayer : public BaseRezEvaroSceneLayer {
public:
    ZidAdoziZizorozuSceneLayer() : BaseRezEvaroSceneLayer(ZidAdoziZizorozuEggs::birds) {}
    const char* getGamePrefix() const override { return "ZidAdoziZizorozu"; }

    // ---- Eggs and birds

    engine::Node* getFlyingItemAnimationNode(const ItemAnimationNodeInfo& info) override;
    engine::Node* getLandingItemAnimationNode(const ItemAnimationNodeInfo& info) override;
    engine::Node* getAppearingItemAnimationNode(const ItemAnimationNodeInfo& info) override;
    engine::Node* getItemActionAnimationNode(const ItemAnimationNodeInfo& info) override;
    engine::String* getBirdMatchSoundName(const engine::String* alias) const override;
    engine::String* getPlayMusicName(bool fast) override;

    // ---- A round

    void didStartNewRound() override;
    void willPlayNextRoundStep() override;
    void roundAnimationFinished() override { showExtraRoundStepLabel(false); }
    void showWinningAnimation(bool hasWin, double previousStepsWin, double stepWin) override;
    /// The steps have counted their wins up already.
    void animateWinUpdate() override;
    engine::Label* getWinDescriptionLabel() const override;
    engine::Label* getWinValueLabel() const override;

    // ---- What a round leads to

    void showBonusAnimation() override;
    void showScatterAnimation() override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    bool hasMultipleInARowWin() const override { return howMuchInARow() >= 5; }
    int howMuchInARow() const override;
    void showMultipleInARowWinPopup() override;

    // ---- The screen

    void setInfoLayerVisible(bool visible) override;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void createGUI() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;

private:
    /// Of a bonus or a scatter symbol: it flies to the middle of the screen, and waits at its place where more steps
    /// follow.
    struct SpecialItem;
    static const SpecialItem bonus, scatter;

    ZidAdoziZizorozuEggs getEggs() const { return ZidAdoziZizorozuEggs(getItemScale()); }
    ZidAdoziZizorozuEggs::Symbol getSymbol(const GameLottery* cell) const;
    void showSpecialItem(const SpecialItem& item, const ItemAnimationNodeInfo& info, engine::Node* symbol);
    void announceSpecialItem(const SpecialItem& item, bool isInStep, const engine::String* sound,
                             QuellarGameEvent* finished);
    engine::Point getMiddleOfScreen() const;
    engine::Point getWinFieldPlace() const;
    void showExtraRoundStepLabel(bool extraStep);
    void sendGuestsAway() const;
    void showTrumpetAnimation() const;
    void showGameControlBarWinFlareAnimation(bool shows);

    WeakPointer<ThrowingBoardsLayer> coins;
    double countedWin = 0;  // of the round
};
