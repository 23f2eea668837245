#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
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

Label* PagedBonusSceneLayer::findSummaryLabel(int tag) const {
    auto* page = getCongratulationsLayer();
    return page ? engine::cast<Label>(NodeUtils::getChildByUniqueTag(page, tag)) : nullptr;
}

void PagedBonusSceneLayer::moveBoard(const engine::Node* page, const char* timeline) {
    CCBUtils::runTimeline(page ? page->getChildByTag(1) : nullptr, timeline);
}

void PagedBonusSceneLayer::runTimelineDelayed(engine::Node* node, engine::String* name, float delay) {
    if (node)
        runDelayedAction(engine::CallClosure::create([node = WeakPointer(node), name = StrongPointer(name)] {
                             if (node)
                                 CCBUtils::runTimeline(node, name, false);
                         }),
                         delay);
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
