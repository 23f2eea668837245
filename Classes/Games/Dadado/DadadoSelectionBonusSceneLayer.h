#pragma once

#include "Classes/Play/Bonus/BaseSelectionBonusWithFixedOptionsSceneLayer.h"

/// The zodiac's lady is dressed up: in each step the player picks something for her, and a prize comes with it.
class DadadoSelectionBonusSceneLayer : public BaseSelectionBonusWithFixedOptionsSceneLayer {
public:
    PLAIN_OBJECT(engine::Label, CurrentStepTitle)
    PLAIN_OBJECT(engine::Layer, GirlLayer)
    PLAIN_OBJECT(engine::Layer, WinSumLayer)

    // ---- The girl; null where the layout lacks something

    engine::Sprite* getGirl() const;
    /// Where the step's accessory belongs.
    engine::Sprite* getDressedAccessory(int step) const;
    /// An option below 0 brings nothing.
    void putSelectedItemOnGirl(int step, int option);

    // ---- The prizes behind the items

    int getRevardValueNodeTag(int option, int step) const;
    void updateRevardLabelsForCurrentStep();
    void hideRevardValuesForCurrentBonusStep();
    void showRevardValuesForSelectedLottery();

    // ---- The step's title

    void showTitleForCurrentBonusStep();
    void hideTitleForCurrentBonusStep();
    void updateTitleForCurrentBonusStep();

    void inflatePagesToLayers() override;
    void animateSelectionResult() override;
    void animateStepExit() override;
    void animateStepEnter() override;
    void onWellcomeScreenShown() override;
    void onGameplayScreenShown() override;
    void onCongratulationScreenShown() override;
    void onGameCompleted() override;
    engine::String* constructWinValue() override;
    engine::String* constructWinCalculateValue() override { return engine::String::create(); }
    engine::String* constructWinCalculateDescriptionValue() override;

private:
    void addHands();
    void recoverMissedItemsOnGirl();
    void fadeOutUnselectedLotteries();
    /// Null for an option without a label.
    engine::Label* getRevardLabel(int option) const;
    void playMusic(const char* file);
};
