/*
 * Holds what bonus games with welcome, game and summary pages share. A game fills its page slots
 * through inflatePagesToLayers(), or through addWholeLayout() and takePages() where one layout has
 * them all; showing the welcome or the summary page then calls a hook for the game's own effects.
 * The step in play and the selected option are the common state, from which settling, the counted
 * win and the options left are derived.
 */
#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Label;

// ---- The pages

void PagedBonusSceneLayer::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 12));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    // Lets the opacity of the game page reach the nodes within it, so that they fade together with
    // it.
    NodeUtils::enableCascadeOpacityInTree(getGameLayer(), true);
    hidePage(getWelcomeLayer());
    hidePage(getGameLayer());
}

BaseLayer* PagedBonusSceneLayer::addWholeLayout() {
    constexpr int belowTheBars = 2;
    auto* layout = BaseLayer::create();
    if (auto* provider = getInterfaceProvider())
        provider->layoutAsSinglePage(layout, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    addChild(layout, belowTheBars);
    return layout;
}

engine::Layer* PagedBonusSceneLayer::findPage(const engine::Node* layout, const char* name) const {
    auto* page = findNode<engine::Layer>(layout, "InterfaceRootNode", "TagPaths", "Pages", name);
    // The empty layer stands in for a missing page, so callers can show, hide or search the result
    // without a null check.
    return page ? page : engine::Layer::create();
}

void PagedBonusSceneLayer::takePages(const std::function<engine::Layer*(const char*)>& find) {
    setBackgroundLayer(find("Background"));
    setWelcomeLayer(find("Welcome"));
    setGameLayer(find("Game"));
    setGameplayOverlayLayer(find("GameplayOverlay"));
    setAnimationLayer(find("Animation"));
    setCongratulationsLayer(find("Congratulations"));
}

void PagedBonusSceneLayer::showWelcomePage() {
    showPage(getWelcomeLayer());
    onWelcomeScreenShown();
}

void PagedBonusSceneLayer::showCongratulationsPage() {
    showPage(getCongratulationsLayer());
    // The texts are written before the hook runs, so a game can replace them there, for instance
    // by starting countSummaryUp().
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
    // On the last of three steps, index 2, this asks for index 3 and gets null. The step in play
    // then stays the last one, and the answer is false.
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

void PagedBonusSceneLayer::countSummaryUp(float seconds) {
    const engine::String nothing("0");
    // The label may already show the full win from showCongratulationsPage(), which would be
    // visible until the counting begins.
    setText(getCongratulationsWinLabel(), &nothing);
    countUp(getCongratulationsWinLabel(), 0, calculateWinSum(), seconds, static_cast<BaseGameBonusSceneLayer*>(this),
            &BaseGameBonusSceneLayer::formatWin);
}

float PagedBonusSceneLayer::flyToCounter(Label* reward, const engine::Node* counter, const Flight& flight,
                                         engine::CallSelector arrived) {
    constexpr int abovePages = 900;
    constexpr float rate = 2;
    float seconds = 0;
    if (reward && counter && counter->getParent()) {
        auto* copy = NodeUtils::cloneLabelIntoAncestor(reward, this);
        // The counter's position is relative to its parent, while the copy moves in this scene's
        // space, so the target goes through world space. That is why a counter without a parent
        // can't be flown to.
        const auto target = convertToNodeSpace(counter->getParent()->convertToWorldSpace(counter->getPosition()));
        // At a speed of 600, a distance of 300 points takes 0.5 seconds; a speed of 0 leaves the
        // fixed duration.
        seconds = flight.speed > 0 ? copy->getPosition().distance(target) / flight.speed : flight.duration;
        reorderChild(copy, abovePages);
        copy->setVisible(true);
        // Only the copy is seen flying, and it removes itself at the end. The reward stays hidden,
        // so a caller that needs it again has to show it.
        reward->setVisible(false);
        copy->runAction(engine::Sequence::create(
            {engine::Spawn::create(
                 {engine::Ease::create(engine::MoveTo::create(seconds, target), engine::easing::inOut, rate),
                  engine::ScaleBy::create(seconds, flight.scale),
                  flight.fades ? engine::FadeOut::create(seconds) : nullptr}),
             engine::RemoveSelf::create()}));
    }
    // This runs on the scene and not on the copy, so the callback also comes when there was
    // nothing to fly, then with a delay of 0.
    runDelayedAction(engine::CallFunction::create(this, arrived), seconds);
    return seconds;
}

std::vector<GameLottery*> PagedBonusSceneLayer::getOptionsLeft() const {
    auto left = searchUnselectedLotteries(getBonusStep() ? getBonusStep()->getOptions() : nullptr)->all<GameLottery>();
    // The current pick may not be marked yet and would then still be among the unselected ones.
    // With A, B and C unmarked and B picked, A and C remain, in their order.
    std::erase(left, getSelectedLottery());
    return left;
}

// ---- After a restart

bool PagedBonusSceneLayer::shouldRecoverState() const {
    // The welcome page comes before the first pick, so a played first step shows that the player
    // has left it.
    return wasPlayed(getStep(0));
}
