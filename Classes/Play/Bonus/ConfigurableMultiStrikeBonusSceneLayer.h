#pragma once

#include "Classes/Play/Bonus/MultiStrikeBonusSceneLayer.h"

/// A bonus game in stages whose configuration says where everything is. A game has the table of what options do.
///
/// Settings by layer are a dictionary with the names of the layer types. For the stages an entry may be an array with
/// an element for each.
class ConfigurableMultiStrikeBonusSceneLayer : public MultiStrikeBonusSceneLayer {
public:
    // ---- By layer

#define BY_LAYER(Name) \
    GAME_SETTING(engine::Dictionary*, get##Name, getDictionary, engine::Dictionary::create(), "Bonus", #Name)
    BY_LAYER(AtlasDescriptorTagsForLayers)
    BY_LAYER(CCBFileNamesForLayers)
    BY_LAYER(BackgroundSoundsForLayers)
    BY_LAYER(AppearanceSoundsForLayers)
    BY_LAYER(TagPathsForLayerContainers)
    BY_LAYER(TagPathsForMenusInLayers)
    BY_LAYER(TagPathsForRewardsContainersInLayers)
    BY_LAYER(TagPathsForRewardAnimationsInLayers)

    // ---- Timelines, by the type of an option's reward

    GAME_SETTING(engine::String*, getTransitionsTimelineNameFormat, getString,
                 engine::String::create("Transition %d-%d Timeline"), "Bonus", "TransitionsTimelineNameFormat")
    BY_LAYER(TimelineNamesForSelectedRewardTypes)
    BY_LAYER(TimelineNamesForUnselectedRewardTypes)
    BY_LAYER(TimelineNamesForSelectedAnimationTypes)
    BY_LAYER(TimelineNamesForUnselectedAnimationTypes)
    // By the same types. A format has a place for the value.
    BY_LAYER(SelectionSoundsForLotteryRewardTypes)
    BY_LAYER(RewardFormatsForLotteryRewardTypes)
#undef BY_LAYER

    // ---- Labels

#define LABEL_PATH(Name) GAME_SETTING(engine::Array*, get##Name, getTagPath, nullptr, "Bonus", #Name)
    LABEL_PATH(WinLabelTagPath)
    LABEL_PATH(LivesLabelTagPath)
    LABEL_PATH(CongratsWinLabelTagPath)
    LABEL_PATH(CongratsWinCalcValsLabelTagPath)
    LABEL_PATH(CongratsWinCalcDescLabelTagPath)
    LABEL_PATH(RewardLabelTagPath)
#undef LABEL_PATH
    engine::Node* getCongratulationsPopup() const { return getSpecificLayer(LayerType::CongratulationsPopup, 0); }
    BONUS_NODE(engine::Label, CongratulationsWinCalculationLabel, CongratulationsPopup,
               "CongratsWinCalcValsLabelTagPath")
    BONUS_NODE(engine::Label, CongratulationsWinCalculationDescriptionLabel, CongratulationsPopup,
               "CongratsWinCalcDescLabelTagPath")

    // The formats are for games that write their labels themselves; the const operations are those of the other games.
#define LABEL_FORMAT(Name, missing) \
    GAME_SETTING(engine::String*, get##Name, getString, engine::String::create(missing), "Bonus", #Name)
    LABEL_FORMAT(WinLabelFormatForUpdate, "%s")
    LABEL_FORMAT(LivesLabelFormatForUpdate, "%d")
    LABEL_FORMAT(FormatForIncreasingCongratsTotalWin, "%s")
#undef LABEL_FORMAT
    using MultiStrikeBonusSceneLayer::livesLabelFormatForUpdate;
    using MultiStrikeBonusSceneLayer::winLabelFormatForUpdate;
    virtual const char* winLabelFormatForUpdate() { return getWinLabelFormatForUpdate()->getCString(); }
    virtual const char* livesLabelFormatForUpdate() { return getLivesLabelFormatForUpdate()->getCString(); }

    GAME_SETTING_OVERRIDE(int, getMaxLengthForResultBonusWinLabel, getInt, 9, "Bonus",
                          "MaxLengthForResultBonusWinLabel")

    // ---- The multiplier that picks have made, for games whose table has one

    BONUS_NODE(engine::Label, AccumulatedMultiplierLabel, TransitionControllerLayer, "TagPaths",
               "AccumulatedMultiplierLabel")
    GAME_SETTING(engine::String*, getAccumulatedMultiplierFormat, getString, engine::String::create("X%s"), "Bonus",
                 "AccumulatedMultiplierFormat")
    void updateMultiplierField();
    void updateWinLabel(bool animated) override;

    // ---- Items

    engine::String* rewardStringLorLottery(GameLottery* option) override;
    engine::String* selectionSoundForLottery(GameLottery* option) override;
    /// Once, with the first of those that the player hasn't picked.
    GAME_SETTING(engine::String*, getUnselectedItemsSoundName, getString, nullptr, "Bonus", "UnselectedItemsSoundName")
    bool openUnselectedItem(engine::MenuItem* item, GameLottery* option, bool attachCallback) override;

    // ---- The win at the end

    /// Seconds; without any the win doesn't count up.
    GAME_SETTING(float, getCongratsPopupWinCountingDuration, getFloat, -1, "Bonus", "CongratsPopupWinCountingDuration")
    virtual double finalCongratsWinValue() { return getCurrentWinValue(); }
    engine::String* formatIncreasingCongratsTotalWin(double value) { return formatWin(value); }
    void activateExitButtons(float = 0) { setExitButtonsEnabled(true); }
    BONUS_TEXT(CalculationsNormal, "")
    BONUS_TEXT(CalculationsScatter, "")
    BONUS_TEXT(CalculationsBonus, "")
    BONUS_TEXT(CalculationsScatterBonus, "")
    BONUS_TEXT(FormulaNormal, "")
    BONUS_TEXT(FormulaScatter, "")
    BONUS_TEXT(FormulaBonus, "")
    BONUS_TEXT(FormulaScatterBonus, "")
    engine::String* constructWinCalculateDescriptionValue() override;

    // ---- Stages

    GAME_SETTING(engine::Array*, getStageIndicesForBonusSteps, getArray,
                 engine::Array::create({engine::String::create("1")}), "Bonus", "StageIndicesForBonusSteps")
    GAME_SETTING(int, getMaxStagesNumber, getInt, 1, "Bonus", "MaxStagesNumber")
    int stageIndexForBonusStepIndex(int step) override;
    int maxStagesNumber() override { return getMaxStagesNumber(); }

    // ---- Answers

    engine::Array* atlasDescriptionTagsForLayer(LayerType type, int index) override;
    engine::String* ccbFileNameForLayer(LayerType type, int index) override;
    engine::String* backgroundSoundForLayer(LayerType type, int index) override;
    engine::String* appearanceSoundForLayer(LayerType type, int index) override;
    engine::Array* tagPathForLayerContainer(LayerType type, int index) const override;
    engine::Array* tagPathForMenuInLayer(LayerType type, int index) override;
    engine::Array* tagPathForRewardsContainerInLayer(LayerType type, int index) override;
    engine::Array* tagPathForRewardAnimationsInLayer(LayerType type, int index) override;
    engine::Array* tagPathForWinLabel() override { return getWinLabelTagPath(); }
    engine::Array* tagPathForLivesLabel() override { return getLivesLabelTagPath(); }
    engine::Array* tagPathForCongratsWinLabel() override { return getCongratsWinLabelTagPath(); }
    engine::Array* tagPathForRewardLabel() override { return getRewardLabelTagPath(); }
    engine::String* timelineNameForTransition(int from, int to) override;
    engine::String* timelineNameForLotteryReward(GameLottery* option, bool selected) override;
    engine::String* timelineNameForLotteryAnimation(GameLottery* option, bool selected) override;

    void loadLayer(LayerType type, int index) override;

private:
    void setExitButtonsEnabled(bool enabled);
    engine::Array* tagPathFor(const engine::Dictionary* paths, LayerType type, int index) const;

    bool haveUnselectedItemsSounded = false;
};
