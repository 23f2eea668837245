/*
 * Declares the bonus round in which the player opens eggs. It ties layout nodes, sounds and
 * timings to configuration keys, and overrides the hooks through which the base class runs the
 * welcome page, the picks and the congratulation page. The start button is looked up in the
 * welcome layer, the eggs with their rewards, animations and counter in the game layer. The base
 * class reaches the counter and the lives through getWinLabel and getLivesLabel.
 */
#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// A meadow of eggs. Each that the player opens sends its prize to the counter; the best one is golden.
class RediveZevoradudoBonusSceneLayer : public PicksBonusSceneLayer {
public:
    // ---- The pages lie in one layout

    void inflatePagesToLayers() override;
    BONUS_NODE(engine::Node, StartButton, WelcomeLayer, "TagPaths", "StartButton")
    /// Each egg has a place in the other two.
    BONUS_NODE(engine::Node, EggsMenu, GameLayer, "TagPaths", "EggsMenu")
    BONUS_NODE(engine::Node, EggRewardsNode, GameLayer, "TagPaths", "EggRewardsNode")
    BONUS_NODE(engine::Node, EggAnimationsNode, GameLayer, "TagPaths", "EggAnimationsNode")
    /// Where prizes fly to, and how small they are there.
    BONUS_NODE(engine::Node, ArrivalSampleCCB, GameLayer, "TagPaths", "ArrivalSampleCCB")
    BONUS_NODE(engine::Node, TotalWinLabelCCB, GameLayer, "TagPaths", "TotalWinLabelCCB")
    BONUS_NODE(engine::Label, TotalWinLabelTTF, TotalWinLabelCCB, "TagPaths", "TotalWinLabelTTF")
    BONUS_NODE(engine::Label, OwnLivesLabel, GameLayer, "TagPaths", "LivesLabel")
    engine::Label* getWinLabel() const override { return getTotalWinLabelTTF(); }
    // The node is registered as OwnLivesLabel though its layout key is LivesLabel, which leaves
    // the name getLivesLabel to this override.
    engine::Label* getLivesLabel() const override { return getOwnLivesLabel(); }

    BONUS_SOUND(getSoundBackgroundMusic, "BackgroundMusic")
    BONUS_SOUND(getSoundEggPicked, "EggPicked")
    BONUS_SOUND(getSoundEggWin, "EggWin")
    BONUS_SOUND(getSoundGoldenEgg, "GoldenEgg")
    BONUS_SOUND(getSoundSummaryPopup, "SummaryPopup")
    BONUS_SOUND(getSoundWelcomePopup, "WelcomePopup")
    BONUS_SOUND(getSoundWinUpdate, "WinUpdate")

    // ---- Eggs

    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* egg, const GameLottery* option, Opening opening) override;
    // Eggs need not wait for one another, so code that opens one must not assume that the egg
    // before it has finished.
    bool opensOneAtATime() const override { return false; }
    // Twice the configured delay: 1.5 gives 3 seconds, and without the setting 2 * 2 gives 4.
    float getMissedItemsDuration() const override { return 2 * getSeconds("CongratulationsPopupDelay", 2); }
    engine::String* formatEggReward(double value);

    // ---- The course

    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;
    void updateWinValue() override;
    /// When the prize has arrived.
    void increaseAndUpdateWinValue() override {}
    engine::String* constructWinCalculateDescriptionValue() override { return describeMultipliersAsConfigured(); }

private:
    // The key is read directly under "Bonus"; the second argument is the answer when the
    // configuration has no such key.
    float getSeconds(const char* key, float missing) const {
        return getConfiguration()->getFloat(missing, "Bonus", key);
    }
    float play(engine::Node* node, const char* timelineKey) const;
    engine::Node* getPartOf(const engine::Node* egg, const engine::Node* parts) const;
    bool isGolden(const GameLottery* option) const;
    void startButtonClicked(engine::Object* button);
    void openEgg(engine::Node* egg, const char* timelineKey);
    float sendReward(engine::Node* reward, double value, float delay);
    void rewardArrived(double value);
    void highlightNextEgg(float);

    double shownWin = 0;
};
