/*
 * Plays a bonus in which one item is picked in each step. itemClicked locks the buttons, takes the
 * option that the server has selected, settles it and starts the timed parts: the item's
 * animation, the rise of the total, the opening of the other items and the end of the step. The
 * next step unlocks the buttons again. The win value rises at once, while "shownTotal" keeps what
 * the label was last set to or sent towards, so that the count can start from there. Buttons and
 * items are matched by their order alone.
 */
#include "Classes/Games/Shared/ItemPickBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Scene = ItemPickBonusSceneLayer;

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    for (const Node* page : {getWelcomeLayer(), getCongratulationsLayer()})
        LabelUtils::adjustChildLabelVisualQuality(page, true, true, false);
}

void Scene::initClickListeners() {
    SimpleBaseSelectionBonusSceneLayer::initClickListeners();
    for (auto* button : getAllItemButtons())
        button->setTarget(this, &Scene::itemClicked);
    // The items stay locked until startGameplay.
    enableAllItems(false);
}

void Scene::startGameplay() {
    showTotal();
    setValueForLevelLabel();
    enableAllItems(true);
}

void Scene::onBonusStepActivated() {
    // Ends a count that may still run from the last step and shows the full total before the next
    // pick.
    showTotal();
    setValueForLevelLabel();
    enableAllItems(true);
}

// ---- Items

std::vector<engine::MenuItem*> Scene::getAllItemButtons() const {
    constexpr int buttonsTag = 303;
    const auto* buttons = getGameLayer() ? getGameLayer()->getChildByTag(buttonsTag) : nullptr;
    return buttons ? buttons->getChildren()->all<engine::MenuItem>() : std::vector<engine::MenuItem*>();
}

int Scene::getItemOfButton(const engine::Object* button) const {
    const auto buttons = getAllItemButtons();
    // An unknown button gives the number of buttons, one past the last. getItemPart and
    // animateUnselectedItems check the range before they use it.
    return static_cast<int>(std::find(buttons.begin(), buttons.end(), button) - buttons.begin());
}

std::vector<Node*> Scene::getItems() const {
    return getItemsContainer() ? getItemsContainer()->getChildren()->all<Node>() : std::vector<Node*>();
}

Node* Scene::getItemPart(int item, int tag) const {
    const auto items = getItems();
    // A negative item turns into a very large place here, so the one comparison below refuses both
    // ends.
    const auto place = static_cast<std::size_t>(item);
    return place < items.size() ? items[place]->getChildByTag(tag) : nullptr;
}

void Scene::enableAllItems(bool enabled) {
    for (auto* button : getAllItemButtons())
        button->setEnabled(enabled);
}

// ---- The pick

void Scene::itemClicked(engine::Object* button) {
    if (refusesPicks())
        return;
    // Locked before anything else happens, so that a second touch cannot pick again in the same
    // step.
    enableAllItems(false);
    selectedItemIndex = getItemOfButton(button);
    const StrongPointer<GameLottery> option = searchSelectedByServerGameLottery(getBonusStep());
    setSelectedLottery(option);
    logSelectedLottery(option);
    sendSettleBonus();
    // Fractions are dropped as in recoverWinValue, so a resumed bonus comes to the same total:
    // 12.7 adds 12.
    if (hasSelectedMultiplier())
        setWinValue(getWinValue() + std::trunc(getSelectedValue()));

    const float seconds = animateItem(selectedItemIndex, option, true);
    showRewardValueLabel(selectedItemIndex, option);
    // With a delay the total rises by the clock. Without one, showRewardValueLabel lets the reward
    // fly, and the total rises when it arrives.
    if (hasSelectedMultiplier() && pace.untilTotal > 0)
        scheduleOnce(&Scene::countTotalUpLater, pace.untilTotal);
    scheduleOnce(&Scene::animateUnselectedItems, pace.untilOthersOpen);
    // After a multiplier the step lasts at least as long as the item's animation: 2 seconds
    // against a pace of 1.5 gives 2. After another option the time until the summary counts alone.
    handleAnimatingResultComplete(hasSelectedMultiplier() ? std::max(seconds, pace.untilNextStep) : pace.untilSummary);
}

void Scene::animateUnselectedItems(float) {
    animateLevelValue();
    // The options left and the picked one must make up all items: 5 items need 4 options left.
    // Otherwise the others stay closed, though the level has already pulsed.
    if (needsOptionForEachItem() && static_cast<int>(getOptionsLeft().size()) + 1 != getItemsCount())
        return;
    auto others = getItems();
    if (const auto touched = static_cast<std::size_t>(selectedItemIndex); touched < others.size())
        others.erase(others.begin() + selectedItemIndex);
    showOptionsLeft(others, [this](const Node* other, const GameLottery* option) {
        // The place among the others is not the item's number, since the touched one was taken
        // out. With item 1 picked, the second of the others is item 2, so it is looked up in the
        // full list.
        const auto items = getItems();
        const int item = static_cast<int>(std::find(items.begin(), items.end(), other) - items.begin());
        const float seconds = animateItem(item, option, false);
        showRewardValueLabel(item, option);
        return seconds;
    });
}

void Scene::showRewardValueLabel(int item, const GameLottery* option) {
    if (!option)
        return;
    setText(getRewardValueLabel(item), getRewardText(option));
    const bool isTouched = item == selectedItemIndex;
    // The counterpart of the check in itemClicked: the total rises either by the clock or after
    // the flight, not by both.
    const bool flies = isTouched && option->isMultiplier() && pace.untilTotal <= 0;
    const auto* timeline = getRewardTimeline(isTouched);
    if (flies)
        TimelineRun::start(getRewardValueNode(item), timeline, this, &Scene::moveSelectedItemRewardLabelToTotalWin);
    else if (timeline)
        CCBUtils::runTimeline(getRewardValueNode(item), timeline, false);
}

// ---- The total

void Scene::recoverWinValue() {
    double win = 0;
    // Adds up the multipliers picked so far, each without its fraction: 10.5 and 4.9 give 14.
    // Steps without a selection and other options add nothing.
    for (int index = 0; index < getStepsCount(); ++index)
        if (const auto* option = getStep(index)->getSelected(); option && option->isMultiplier())
            win += std::trunc(option->getRewardValue());
    setWinValue(win);
    showTotal();
}

void Scene::showTotal() {
    // A count still running would write over the text set below.
    if (getWinLabel())
        getWinLabel()->stopAllActions();
    shownTotal = getWinValue();
    setText(getWinLabel(), convertToWinValueString(shownTotal));
}

String* Scene::convertToWinValueString(double value) {
    return StringUtils::formatAmount(value, {.prefix = getWinPrefix()});
}

void Scene::moveSelectedItemRewardLabelToTotalWin() {
    constexpr float flight = 1.2f, untilFade = 0.84f, rate = 1.5f;
    Label* label = getRewardValueLabel(selectedItemIndex);
    const Label* total = getWinLabel();
    // With either label missing there is no flight, but the total must still rise.
    if (!label || !total)
        return countTotalUp();
    // The label moves within its own parent, so the total's position goes from its parent to the
    // world and from there into the label's parent.
    const engine::Point target =
        label->getParent()->convertToNodeSpace(total->getParent()->convertToWorldSpace(total->getPosition()));
    label->setVisible(true);
    label->runAction(engine::Ease::create(engine::MoveTo::create(flight, target), engine::easing::out, rate));
    // Fading starts at 0.84 and takes 1.2 - 0.84 = 0.36 seconds, so it ends with the flight; then
    // the total starts to rise.
    label->runAction(
        engine::Sequence::create({engine::DelayTime::create(untilFade), engine::FadeOut::create(flight - untilFade),
                                  engine::CallFunction::create(this, &Scene::countTotalUp)}));
}

void Scene::countTotalUp() {
    // Takes the old total and stores the new one in one step. From 100 to a win of 140 it counts
    // 40 up; a second call would count 0.
    const double from = std::exchange(shownTotal, getWinValue());
    countUp(getWinLabel(), from, getWinValue() - from, pace.totalDuration, this, &Scene::convertToWinValueString);
}

// ---- The level

void Scene::setValueForLevelLabel() {
    // Steps are counted from 0 but shown from 1: the first of three is "1/3".
    setText(getLevelLabel(), String::createWithFormat("%d/%d", getStepIndex(getBonusStep()) + 1, getStepsCount()));
}

void Scene::pulse(Node* label, float quarter, float delay) {
    constexpr float growth = 1.5f;
    // The scale found now is the one the label returns to, so a pulse must start while the label
    // is at rest. Two times up and down make four quarters: 0.1 each takes 0.4 seconds after the
    // delay.
    const float scale = label->getScale();
    label->runDelayedAction(
        engine::Repeat::create(engine::Sequence::create({engine::ScaleTo::create(quarter, scale * growth),
                                                         engine::ScaleTo::create(quarter, scale)}),
                               2),
        delay);
}

void Scene::animateLevelValue() {
    Label* label = getLevelLabel();
    // A label still in motion is left alone, since pulse would take its enlarged scale for the
    // normal one. A pace of 0 turns the pulse off.
    if (label && pace.levelPulse > 0 && label->numberOfRunningActions() == 0)
        pulse(label, pace.levelPulse);
}
