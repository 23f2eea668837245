#pragma once

#include "Classes/Play/Bonus/EqualItemsBonusSceneLayer.h"

/// The boutiques. The player chooses one for watches, shoes or bags, and opens boxes there until three things are
/// equal.
class VareVidovSelectionBonusSceneLayer : public EqualItemsBonusSceneLayer {
public:
    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void showWelcomePage() override;
    void categoryClicked(engine::Object* button);
    void sendSettleBonus() override;

    float openItem(engine::MenuItem* box, const GameLottery* option, bool isRecovered) override;
    float showEqualItems() override;

    void onCongratulationScreenShown() override;
    engine::String* constructWinCalcDescrValue() override;

private:
    void enterShop(int newCategory);
    void showSelectedItemValueAnimation(const engine::Node* place, const GameLottery* option);
    engine::Label* createPrize(engine::Point place, double value) const;
    void showWinningCombinationAnimation(std::size_t pick);

    std::vector<WeakPointer<engine::Label>> prizes;  // by the picks
    int category = 0;                                // 1 watches, 2 shoes, 3 bags
};
