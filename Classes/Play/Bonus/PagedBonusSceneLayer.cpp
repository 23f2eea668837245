#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

#include "Engine/Text/Label.h"

using engine::Label;

// ---- The pages

void PagedBonusSceneLayer::showWelcomePage() {
    showPage(getWelcomeLayer());
    onWelcomeScreenShown();
}

void PagedBonusSceneLayer::showCongratulationsPage() {
    showPage(getCongratulationsLayer());
    setText(getCongratulationsWinLabel(), constructWinValue());
    setText(getCongratulationsWinCalculationLabel(), constructWinCalculateValue());
    setText(getCongratulationsWinCalculationDescriptionLabel(), constructWinCalculateDescriptionValue());
    onCongratulationScreenShown();
}

Label* PagedBonusSceneLayer::findLabel(const engine::Node* page, int tag) {
    return page ? engine::cast<Label>(page->getChildByTag(tag)) : nullptr;
}

// ---- The pick

void PagedBonusSceneLayer::initCurrentBonusStep() {
    auto* next = searchNextUnplayedStep();
    setBonusStep(next ? next : getStep(getStepsCount() - 1));
}

bool PagedBonusSceneLayer::activateNextStep() {
    auto* next = getStep(getStepIndex(getBonusStep()) + 1);
    if (next)
        setBonusStep(next);
    return next;
}

void PagedBonusSceneLayer::sendSettleBonus() {
    if (getSelectedLottery())
        settleBonus(getSelectedLottery()->getId(), getStepIndex(getBonusStep()));
}

void PagedBonusSceneLayer::countWinUp(double from, float delay) {
    constexpr float seconds = 0.3f;
    countUp(getWinLabel(), from, getSelectedValue(), seconds, delay);
}

// ---- After a restart

bool PagedBonusSceneLayer::shouldRecoverState() const {
    return getStep(0) && getStep(0)->getSelected();
}
