#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// Limbo: in each step the player picks one of four dancers, who passes below a bar or knocks it down. The next bar is
/// lower.
class ZuraraDevorUdeveBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void startGameplay() override;
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateDescriptionValue() override;
    engine::Label* getWinLabel() const override { return getWin(); }

    void limboPlayerClicked(engine::Object* button);

    // In the same order.
    BONUS_NODE(engine::Node, LimboPlayersMenu, BackgroundLayer, "TagPaths", "LimboPlayersMenu")
    BONUS_NODE(engine::Node, LimboPlayersCCBs, BackgroundLayer, "TagPaths", "LimboPlayersCCBs")
    BONUS_NODE(engine::Node, WalkingPlayersCCBs, BackgroundLayer, "TagPaths", "WalkingPlayersCCBs")
    /// What the others would have brought.
    BONUS_NODE(engine::Node, UnselectedRewardsContainer, RewardsCCB, "TagPaths", "UnselectedRewardsContainer")

    BONUS_NODE(engine::Node, GateCCB, BackgroundLayer, "TagPaths", "GateCCB")
    BONUS_NODE(engine::Node, RewardsCCB, BackgroundLayer, "TagPaths", "RewardsCCB")
    BONUS_NODE(engine::Label, SelectedRewardLabel, RewardsCCB, "TagPaths", "SelectedRewardLabel")
    BONUS_NODE(engine::Label, PickPlayerLabel, BackgroundLayer, "TagPaths", "PickPlayerLabel")
    BONUS_NODE(engine::Label, Win, BackgroundLayer, "TagPaths", "Win")

private:
    void setLimboPlayersEnabled(bool enabled);
    void prepareRewards(int place);
    void runGate(const char* timeline, float delay = 0);
    void attempt();
    void walkingSkeletonStopped();
    void showReward(float);
    void countReward();
    void animatingRewardsFinished() { handleAnimatingResultComplete(0); }

    WeakPointer<engine::Node> walker;
};
