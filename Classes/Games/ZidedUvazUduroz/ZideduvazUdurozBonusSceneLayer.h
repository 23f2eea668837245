#pragma once

#include "Classes/Play/Bonus/ConfigurableMultiStrikeBonusSceneLayer.h"

/// The tournament of archers. The first stage gives the player his arrows, and he takes those that are left to the next
/// ones. A marksman shoots at each target that the player picks.
class ZideduvazUdurozBonusSceneLayer : public ConfigurableMultiStrikeBonusSceneLayer {
public:
    std::span<const StrikeEffect> getEffects() const override;
    /// Shown without the bet, which comes in at the end. Here the round's multipliers don't count.
    double getWinOf(const GameLottery* option) const override { return option->getRewardValue(); }
    double calculateWinSum() const override { return getCurrentWinValue() * getBetValue(); }
    double finalCongratsWinValue() override { return calculateWinSum(); }
    engine::String* constructWinValue() override { return formatCoins(calculateWinSum()); }

    // ---- Targets that were hit fall; those with arrows stay

    void selectionItemClicked(engine::Object* item) override;
    void updateValues(GameLottery* option, engine::MenuItem* item) override;
    bool openUnselectedItem(engine::MenuItem* item, GameLottery* option, bool attachCallback) override;
    void performGUIRecoveryOnNode(engine::MenuItem* item, GameLottery* option) override;
    void stateRecoveryFinished() override;

    // ---- The marksman; in the layout of a stage

#define MARKSMAN_SETTING(Type, Name, read, missing) \
    GAME_SETTING(Type, get##Name, read, missing, "Bonus", "Marksman", #Name)
    MARKSMAN_SETTING(engine::Array*, MarksmanTagPath, getTagPath, nullptr)
    MARKSMAN_SETTING(engine::Array*, MarksmanArrowFlyingTagPath, getTagPath, nullptr)
    MARKSMAN_SETTING(engine::String*, MarksmanShootTimeline, getString, engine::String::create("Default Timeline"))
    MARKSMAN_SETTING(float, MarksmanArrowFlying_angleHorizontal, getFloat, 0)  // degrees, for the arrow's picture
    MARKSMAN_SETTING(float, MarksmanArrowFlying_Delay, getFloat, 0)
    MARKSMAN_SETTING(float, MarksmanArrowFlying_Time, getFloat, 0)
    MARKSMAN_SETTING(float, MarksmanArrowFlying_TargetNormalScale, getFloat, 1)
#undef MARKSMAN_SETTING
    engine::Node* getMarksman() { return findInStage(getMarksmanTagPath()); }
    engine::Node* getMarksmanArrowFlying() { return findInStage(getMarksmanArrowFlyingTagPath()); }
    void launchedPickedItemAnimation(engine::Node* reward, GameLottery* option, bool waits) override;
    void animationArrowLaunch(const engine::Node* target, engine::Node* arrow);
    void animationMarksman();

private:
    engine::Node* findInStage(const engine::Array* path);
};
